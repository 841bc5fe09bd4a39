import { useCallback, useInsertionEffect, useRef } from 'react';

/** A function that never changes and always runs the latest `callback`: for timers, and for those who keep it. */
export function useLatest<Given extends unknown[], Result>(callback: (...given: Given) => Result) {
  const latest = useRef(callback);
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...given: Given) => latest.current(...given), []);
}
