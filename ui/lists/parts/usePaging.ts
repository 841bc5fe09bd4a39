import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';
import { useScrollRest } from '@/ui/hooks/useScrollRest';

type Options = { count: number; width: number; initialPage: number; onPageChange?: (page: number) => void };

/** Which page of a paging scroll view is the current one, and keeps the view on it. `scrollProps` are for the view. */
export function usePaging({ count, width, initialPage, onPageChange }: Options) {
  const clamp = (index: number) => Math.max(0, Math.min(index, count - 1));
  const pageAt = (offset: number) => clamp(Math.round(offset / width) || 0);

  const [page, setPage] = useState(initialPage === clamp(initialPage) ? initialPage : 0);
  /** The page that fills most of the view. It runs ahead of `page` during swipes. */
  const [inSight, setInSight] = useState(page);
  const [contentOffset] = useState({ x: page * width, y: 0 });
  // `isUnderWay`: the view was sent to `page` and has not come there. Where it stands until then means nothing.
  const now = useRef({ page, inSight, isUnderWay: false, contentWidth: 0 }).current;

  const settleOn = (index: number) => {
    now.page = index;
    setPage(index);
  };

  const scroll = useScrollRest({
    horizontal: true,
    // The view would snap from under the mouse.
    mouseDrags: false,
    restsAfterAnyMove: true,
    restsAtTouchElsewhere: true,
    onMove(offset) {
      now.inSight = pageAt(offset);
      setInSight(now.inSight);
      if (now.inSight === now.page) now.isUnderWay = false;
    },
    onRelease() {
      now.isUnderWay = false;
    },
    onRest(offset) {
      const index = pageAt(offset);
      if (now.isUnderWay) return;
      if (Math.abs(offset - index * width) > 1) scroll.ref.current?.scrollTo({ x: index * width });
      if (index === now.page) return;
      settleOn(index);
      onPageChange?.(index);
    },
  });

  const scrollToPage = useLatest((index: number, animated: boolean = true) => {
    settleOn(clamp(index));
    now.isUnderWay = now.page !== now.inSight;
    scroll.ref.current?.scrollTo({ x: now.page * width, animated });
  });

  /** Goes so many pages on, and tells of it. */
  const turn = useLatest((step: number, animated: boolean = true) => {
    const index = clamp(now.page + step);
    if (index === now.page) return;
    scrollToPage(index, animated);
    onPageChange?.(index);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the page lies elsewhere when the width changes
  useLayoutEffect(() => scrollToPage(now.page, false), [width]);

  // When the current page is taken away, the last one takes its place.
  useEffect(() => {
    if (count) turn(0, false);
  }, [count, turn]);

  return {
    page: clamp(page),
    inSight,
    scrollToPage,
    turn,
    scrollProps: {
      ...scroll,
      contentOffset,
      // A view can be scrolled only as far as it is laid out, and not at all on a hidden screen.
      onContentSizeChange(contentWidth: number) {
        if (contentWidth && contentWidth !== now.contentWidth) scrollToPage(now.page, false);
        now.contentWidth = contentWidth;
      },
    },
  };
}
