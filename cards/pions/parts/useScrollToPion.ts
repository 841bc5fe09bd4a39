import { type RefObject, useCallback, useEffect, useRef } from 'react';
import type { ImmutablePion } from '@/data/records';
import type { LongListHandle } from '@/ui/lists/types';

/** Lets the rows that have just come find their places. */
export const SCROLL_DELAY = 75;
/** How far below the top of the list the row comes to rest. */
const ROOM_ABOVE = 150;

/**
 * Brings an item into view once, as soon as the list has its row. A person who has begun to scroll is left alone.
 * The result is for the list's `onScrollStart`.
 */
export function useScrollToPion(
  list: RefObject<LongListHandle | null>,
  pion: ImmutablePion | null | undefined,
  isListed: (id: string) => boolean,
) {
  const settled = useRef<ImmutablePion>(null);
  const id = pion?.get('id');
  const isDue = Boolean(id && isListed(id));

  useEffect(() => {
    if (!pion || !isDue || settled.current === pion) return;
    const timer = setTimeout(() => {
      if (settled.current === pion) return;
      settled.current = pion;
      list.current?.scrollToItem(pion.get('id'), { viewOffset: ROOM_ABOVE });
    }, SCROLL_DELAY);
    return () => clearTimeout(timer);
  }, [pion, isDue, list]);

  return useCallback(() => {
    settled.current = pion ?? null;
  }, [pion]);
}
