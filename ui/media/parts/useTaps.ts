import { useRef } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Point } from './zoom';

const DOUBLE_TAP_INTERVAL = 250;
/** How far the second tap may land from the first. */
const DOUBLE_TAP_DRIFT = 40;

type Handlers<At> = { onTap: (at: At) => void; onDoubleTap: (at: At) => void };

/** Tells double taps from single ones. Two quick taps on different places are two single ones, and neither is lost. */
export function useTaps<At extends Point>(handlers: Handlers<At>) {
  const onTap = useLatest(handlers.onTap);
  const waiting = useRef<{ at: At; timer: ReturnType<typeof setTimeout> }>(undefined);

  return (at: At) => {
    const first = waiting.current;
    waiting.current = undefined;
    clearTimeout(first?.timer);
    if (first && Math.hypot(at.x - first.at.x, at.y - first.at.y) <= DOUBLE_TAP_DRIFT)
      return handlers.onDoubleTap(at);

    if (first) onTap(first.at);
    const timer = setTimeout(() => {
      waiting.current = undefined;
      onTap(at);
    }, DOUBLE_TAP_INTERVAL);
    waiting.current = { at, timer };
  };
}
