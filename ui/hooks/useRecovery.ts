import { useEffect } from 'react';
import { watchActions } from '@/core/store/actionLog';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { useLatest } from './useLatest';

/** While `enabled`, asks again as soon as the line to the server is back, which is when the lists are outdated. */
export function useRecovery(enabled: boolean, ask: () => void) {
  const askAgain = useLatest(ask);
  useEffect(
    () =>
      enabled
        ? watchActions(({ type }) => type === CardsActionTypes.CACHE.OUTDATE_LISTS && askAgain())
        : undefined,
    [enabled, askAgain],
  );
}
