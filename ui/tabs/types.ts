import type { ReactElement, ReactNode } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** What the bar needs of a tab. */
export type TabTitle<Tag = unknown> = {
  /** Told to the screen; it also chooses the badge. */
  id: string;
  /** Stands for the content, and is unique among the tabs. A change of any key resets the view. */
  key: string;
  renderTitle: (active?: boolean) => ReactNode;
  /** What a long press reports. */
  tag?: Tag;
};

export type Tab<Tag = unknown> = TabTitle<Tag> & {
  /** `distance` counts tabs from the current one; `viewSelectorHeight` is always 0. */
  render?: (
    scrollViewProps: PageScrollProps,
    distance: number,
    index: number,
    headerMaxHeight: number,
    viewSelectorHeight: number,
    onScrollEnd: (value?: unknown) => void,
  ) => ReactNode;
};

type ScrollTo = (to: { y: number; animated: boolean }) => void;

/** A scroll view or a list, each with its own way to be scrolled. */
export type PageList = {
  scrollTo?: ScrollTo;
  scrollToOffset?: (to: { offset: number; animated: boolean }) => void;
  getScrollResponder?: () => unknown;
  getScrollableNode?: () => unknown;
};

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** To be spread over a page's vertical list, which must be an `Animated` one. */
export type PageScrollProps = {
  scrollEventThrottle: number;
  style: { width: number };
  ListHeaderComponent?: ReactElement;
  onScroll: (event: ScrollEvent) => void;
  ref: (list: PageList | null) => void;
  resetTabScroll: (index: number, animated?: boolean) => void;
};

/** What a screen can ask of the view through its `ref`. */
export type TabViewHandle = {
  /** Shows that tab on the next frame. `onTabChange` gets the id that is given here. */
  handleTabPress: (index: number, id?: string, fromSwipe?: boolean) => void;
  /** Shows the tab with that id on the next frame, and does nothing when there is none. */
  moveToTabId: (id: string) => void;
  resetTab: (index: number, animated?: boolean) => void;
  resetCurrentTabScroll: (animated?: boolean) => void;
  getCurrentTabId: () => string | undefined;
  toggleStickyHeader: (index: number) => void;
};
