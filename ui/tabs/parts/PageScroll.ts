import { Animated } from 'react-native';
import { NATIVE_DRIVER } from '@/ui/hooks/animatedValues';
import type { PageList, ScrollEvent } from '../types';
import { collapseOffset, type Heights } from './heights';

function scroll(list: PageList, y: number, animated: boolean) {
  if (list.scrollTo) list.scrollTo({ y, animated });
  else if (list.scrollToOffset) list.scrollToOffset({ offset: y, animated });
  else (list.getScrollResponder?.() as PageList | undefined)?.scrollTo?.({ y, animated });
}

/**
 * How far one page is scrolled. Each page has a value of its own and the header follows the current page's, so a
 * page that is still gliding, or is reset out of sight, never moves the header over another.
 */
export class PageScroll {
  /** Written by the list itself, on a phone without a round trip through the script. */
  readonly offset = new Animated.Value(0);
  readonly onScroll: (event: ScrollEvent) => void;
  list: PageList | null = null;
  /** The last offset. */
  private actual = 0;
  /** Where a switch to this page takes it. */
  private remembered = 0;
  private lastList: PageList | undefined;

  constructor(onScroll: (offset: number) => void) {
    this.onScroll = Animated.event([{ nativeEvent: { contentOffset: { y: this.offset } } }], {
      ...NATIVE_DRIVER,
      listener: ({ nativeEvent }: ScrollEvent) => {
        this.actual = this.remembered = nativeEvent.contentOffset.y;
        onScroll(this.actual);
      },
    });
  }

  /** A list that takes the place of another begins at its top, and says nothing of it. */
  readonly ref = (list: PageList | null) => {
    this.list = list;
    if (!list) return;
    if (this.lastList && list !== this.lastList) this.placeAt(0);
    this.lastList = list;
  };

  /** The remembered position, but no further down than where the header is collapsed. */
  position(heights: Heights) {
    return Math.min(this.remembered, collapseOffset(heights));
  }

  /** Leaves the page where it is, until the next switch to it. */
  forget() {
    this.remembered = 0;
  }

  /** Takes the page to be there, without moving it. */
  private placeAt(y: number) {
    this.actual = this.remembered = y;
    this.offset.setValue(y);
  }

  scrollTo(y: number, animated = false) {
    if (!this.move(y, animated)) return;
    // A page that glides takes the header along by its own events.
    if (animated) this.remembered = y;
    else this.placeAt(y);
  }

  /** For a list that could not be scrolled while its screen was hidden. */
  catchUp() {
    this.move(this.actual, false);
  }

  private move(y: number, animated: boolean) {
    try {
      if (this.list) scroll(this.list, y, animated);
      return true;
    } catch {
      // The page is on its way out.
      return false;
    }
  }
}
