import type { KeyboardEvent, MouseEvent } from 'react';
import type { ViewProps } from 'react-native';
import { isWeb } from '@/core/config';

type Steps = {
  label?: string;
  min: number;
  max: number;
  now: number;
  /** What is said for `now`. */
  text: string;
  onChange: (next: number) => void;
};

const LEAP = 10;
const STEP_BY_KEY: Partial<Record<string, number>> = {
  ArrowUp: 1,
  ArrowRight: 1,
  ArrowDown: -1,
  ArrowLeft: -1,
  PageUp: LEAP,
  PageDown: -LEAP,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** The properties by which keys and screen readers step a value that others drag. */
export function steppable(
  role: 'slider' | 'spinbutton',
  { label, min, max, now, text, onChange }: Steps,
): ViewProps {
  const step = (by: number) => {
    const next = Math.min(max, Math.max(min, now + by));
    if (next !== now) onChange(next);
  };
  const onKeyDown = (event: KeyboardEvent) => {
    const by = STEP_BY_KEY[event.key];
    if (!by) return;
    event.preventDefault();
    step(by);
  };
  // The control keeps the focus itself: the part that was clicked may scroll away and be removed.
  const onMouseDown = (event: MouseEvent<HTMLElement>) => {
    event.preventDefault();
    event.currentTarget.focus({ preventScroll: true });
  };
  const inBrowser: object = { role, tabIndex: 0, onKeyDown, onMouseDown };

  return {
    accessible: true,
    'aria-label': label,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': now,
    'aria-valuetext': text,
    ...(isWeb
      ? inBrowser
      : {
          accessibilityRole: 'adjustable',
          accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
          onAccessibilityAction: ({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1),
        }),
  };
}
