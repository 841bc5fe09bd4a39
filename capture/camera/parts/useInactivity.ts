import { useCallback, useEffect, useRef } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';

/** Calls back after `seconds`, and never without them. The result starts the time anew. */
export function useInactivity(onInactive: () => void, seconds?: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const call = useLatest(onInactive);
  const restart = useCallback(() => {
    clearTimeout(timer.current);
    if (seconds) timer.current = setTimeout(call, seconds * 1000);
  }, [call, seconds]);

  useEffect(() => {
    restart();
    return () => clearTimeout(timer.current);
  }, [restart]);
  return restart;
}
