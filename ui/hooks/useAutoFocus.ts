import { useEffect } from 'react';
import { isWeb } from '@/core/config';
import { AUTO_FOCUS_DELAY } from '@/ui/tokens';
import { useLatest } from './useLatest';

/**
 * Calls what gives a field that opens the focus. On a phone that waits until all is at rest, since the keyboard rises with
 * it. In a browser the field has the focus before the next key, or whoever types at once would lose the first letters.
 * The result cancels it.
 */
export function focusOnceOpen(focus: () => void, delay = AUTO_FOCUS_DELAY): (() => void) | undefined {
  if (isWeb) {
    // Not before what covers the screen has taken the focus itself.
    queueMicrotask(focus);
    return undefined;
  }
  const timer = setTimeout(focus, delay);
  return () => clearTimeout(timer);
}

/** The same for a component that draws the field. Without a delay, so `null`, it is not open yet. */
export function useAutoFocus(focus: () => void, delay: number | null) {
  const call = useLatest(focus);
  useEffect(() => (delay === null ? undefined : focusOnceOpen(call, delay)), [delay, call]);
}
