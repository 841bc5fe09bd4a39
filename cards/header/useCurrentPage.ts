import { useLayoutEffect, useRef, useState } from 'react';
import { CAPTURE_ITEM_ID } from '@/data/tiles';
import type { CarouselHandle } from '@/ui/lists/PagedCarousel';
import { CAPTURE_PLACEHOLDER_ID } from './CapturePlaceholder';

const ADDS_PHOTOS = [CAPTURE_PLACEHOLDER_ID, CAPTURE_ITEM_ID];

/**
 * The page in view. A photo stays in view when others before it come or go. The page that adds photos does not: the
 * first new one takes its place.
 */
export function useCurrentPage(ids: readonly string[], firstId?: string | null) {
  const carousel = useRef<CarouselHandle>(null);
  const [currentPage, setCurrentPage] = useState(() => Math.max(0, ids.indexOf(firstId ?? '')));
  const shownId = useRef(ids[currentPage]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when other pages are there
  useLayoutEffect(() => {
    const shown = shownId.current ?? '';
    const place = ADDS_PHOTOS.includes(shown) ? -1 : ids.indexOf(shown);
    if (place < 0) shownId.current = ids[currentPage];
    if (place < 0 || place === currentPage) return;
    carousel.current?.scrollToPage(place, false);
    setCurrentPage(place);
  }, [ids.join()]);

  const turnTo = (page: number) => {
    shownId.current = ids[page];
    setCurrentPage(page);
  };
  return { carousel, currentPage, turnTo };
}
