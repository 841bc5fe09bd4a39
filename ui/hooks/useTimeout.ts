import { useEffect } from 'react';
import { useLatest } from './useLatest';

/** Calls back `delay` milliseconds after the component appeared, unless it is gone by then. `null` is never. */
export function useTimeout(callback: () => void, delay: number | null) {
  const call = useLatest(callback);
  useEffect(() => {
    if (delay === null) return;
    const timer = setTimeout(call, delay);
    return () => clearTimeout(timer);
  }, [delay, call]);
}
