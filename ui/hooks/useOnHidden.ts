import { useEffect } from 'react';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { watchPresence } from '@/platform/lifecycle/presence';
import { useLatest } from './useLatest';

/** Calls `save` when the app goes out of sight, where the system may end it without a word, and as the session ends. */
export function useOnHidden(save: () => unknown, isEnabled = true) {
  const latest = useLatest(save);
  useEffect(() => {
    if (!isEnabled) return;
    const ends = [watchPresence((inFront) => inFront || void latest()), beforeSessionEnds(latest)];
    return () => {
      for (const end of ends) end();
    };
  }, [isEnabled, latest]);
}
