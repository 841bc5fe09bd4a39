import { useEffect, useRef } from 'react';
import { useLatest } from './useLatest';

/** Calls back after `value` has become another one, with the one before. */
export function useOnChange<Value>(value: Value, callback: (before: Value) => void) {
  const last = useRef(value);
  const call = useLatest(callback);
  useEffect(() => {
    const before = last.current;
    last.current = value;
    if (!Object.is(before, value)) call(before);
  }, [value, call]);
}
