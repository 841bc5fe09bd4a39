import { useInsertionEffect, useRef, useState } from 'react';

/** A function that never changes and always calls the newest `callback`: for memoised children and late calls. */
export function useSteady<Args extends unknown[], Result>(callback: (...args: Args) => Result) {
  const latest = useRef(callback);
  // Before any effect of a child, which may call it.
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useState(
    () =>
      (...args: Args) =>
        latest.current(...args),
  )[0];
}
