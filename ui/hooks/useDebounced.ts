import { useEffect, useMemo } from 'react';
import { useLatest } from './useLatest';

type Timer = ReturnType<typeof setTimeout>;

/** Asks for `callback` to run after a pause of `wait` milliseconds; if no pause comes, after `maxWait` all the same. */
export function useDebounced(callback: () => void, { wait, maxWait }: { wait: number; maxWait: number }) {
  const call = useLatest(callback);

  const { ask, cancel } = useMemo(() => {
    let pause: Timer | undefined;
    let limit: Timer | undefined;
    const cancel = () => {
      clearTimeout(pause);
      clearTimeout(limit);
      limit = undefined;
    };
    const run = () => {
      cancel();
      call();
    };
    const ask = () => {
      clearTimeout(pause);
      pause = setTimeout(run, wait);
      limit ??= setTimeout(run, maxWait);
    };
    return { ask, cancel };
  }, [call, wait, maxWait]);

  useEffect(() => cancel, [cancel]);
  return ask;
}
