import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { listenToEscape, takeFocus } from '@/platform/input/focus';
import { useLatest } from './useLatest';

/** The ref for a view that covers the screen: the keys go to it while it is mounted, and Escape leaves it. */
export function useKeyboardFocus(onEscape?: () => void) {
  const view = useRef<View>(null);
  const leave = useLatest(() => onEscape?.());
  useEffect(() => takeFocus(view.current), []);
  useEffect(() => listenToEscape(view.current, leave), [leave]);
  return view;
}
