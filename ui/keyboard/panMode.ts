import { useEffect, useSyncExternalStore } from 'react';
import { setSoftInputMode } from '@/platform/input/keyboard';

/** Counted, since one screen may ask for it before the last has let go. */
let requests = 0;
const listeners = new Set<() => void>();

function count(change: 1 | -1) {
  requests += change;
  setSoftInputMode(requests > 0 ? 'pan' : 'resize');
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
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
export const useIsPanMode = () => useSyncExternalStore(subscribe, () => requests > 0);
