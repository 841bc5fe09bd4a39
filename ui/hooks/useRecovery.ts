import { useEffect } from 'react';
import { watchActions } from '@/core/store/actionLog';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { useLatest } from './useLatest';

/** Tries again by itself as soon as the line to the server is back, which is when the lists are outdated. */
export function useRecovery(hasFailed: boolean, retry: () => void) {
  const tryAgain = useLatest(retry);
  useEffect(
    () =>
      hasFailed
        ? watchActions(({ type }) => type === CardsActionTypes.CACHE.OUTDATE_LISTS && tryAgain())
        : undefined,
    [hasFailed, tryAgain],
  );
}
