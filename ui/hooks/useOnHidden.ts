import { useEffect } from 'react';
import { watchPresence } from '@/platform/lifecycle/presence';
import { useLatest } from './useLatest';

/** Calls `save` when the app goes out of sight, where the system may end it without a word. */
export function useOnHidden(save: () => unknown, isEnabled = true) {
  const latest = useLatest(save);
  useEffect(() => {
    if (isEnabled) return watchPresence((inFront) => inFront || void latest());
  }, [isEnabled, latest]);
}
