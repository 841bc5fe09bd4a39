import { useEffect } from 'react';
import { externalState } from '@/core/externalState';
import { setSoftInputMode } from '@/platform/input/keyboard';

/** Counted, since one screen may ask for it before the last has let go. */
const requests = externalState(0);

function count(change: 1 | -1) {
  requests.set(requests.get() + change);
  setSoftInputMode(requests.get() > 0 ? 'pan' : 'resize');
}

/** While `enabled`, the keyboard lies over the screen, which keeps its height. A screen passes `useIsFocused()`. */
export function usePanMode(enabled: boolean) {
  useEffect(() => {
    if (!enabled) return;
    count(1);
    return () => count(-1);
  }, [enabled]);
}

/** For the `Frame`, which then does not make way. */
export const useIsPanMode = () => requests.useValue() > 0;
