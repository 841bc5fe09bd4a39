import { useEffect, useState } from 'react';

/** Wraps work so that it gives null as soon as the component is removed, whatever becomes of the work itself. */
export function useUntilUnmount() {
  const [waiting] = useState(() => new Set<(nothing: null) => void>());

  useEffect(
    () => () => {
      for (const resolve of waiting) resolve(null);
    },
    [waiting],
  );

  return <Result>(work: Promise<Result>) =>
    new Promise<Result | null>((resolve, reject) => {
      waiting.add(resolve);
      work.then(resolve, reject).finally(() => waiting.delete(resolve));
    });
}
