import { useEffect, useRef, useState } from 'react';

/**
 * Runs one task at a time: a press while it is `pending` does nothing. The task's signal is aborted when the
 * component goes, and the task must then neither show nor change anything.
 */
export function usePending() {
  const [pending, setPending] = useState(false);
  const running = useRef<AbortController>(null);
  useEffect(() => () => running.current?.abort(), []);

  const run = async (task: (left: AbortSignal) => Promise<void>) => {
    if (running.current) return;
    running.current = new AbortController();
    setPending(true);
    try {
      await task(running.current.signal);
    } finally {
      running.current = null;
      setPending(false);
    }
  };

  return [pending, run] as const;
}
