import { useEffect } from 'react';
import { LINE } from '@/core/request/line';
import { watchActions } from '@/core/store/actionLog';
import { useLatest } from './useLatest';

/**
 * While `enabled`, asks again as soon as the line to the server is back, in view or not: for what has failed, and for
 * what every screen shows.
 */
export function useRecovery(enabled: boolean, ask: () => void) {
  const askAgain = useLatest(ask);
  useEffect(
    () => (enabled ? watchActions(({ type }) => type === LINE.OUTDATED && askAgain()) : undefined),
    [enabled, askAgain],
  );
}
