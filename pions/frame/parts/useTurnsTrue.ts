import { useEffect, useRef } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';

/** Calls back when the flag changes to true, not when it is true from the start. */
export function useTurnsTrue(flag: boolean, callback: () => void) {
  const call = useLatest(callback);
  const before = useRef(flag);
  useEffect(() => {
    if (flag && !before.current) call();
    before.current = flag;
  }, [flag, call]);
}
