import { useEffect, useRef } from 'react';
import { StatusBar, type StatusBarProps } from 'react-native';
import { isWeb } from '@/core/config';
import { useHasFocus } from './useHasFocus';

/**
 * Gives the status bar's icons this style while the screen has the focus; then the style before it returns, at last
 * the app's own dark one. Of several that ask, the one that came last holds. Use this in place of
 * `StatusBar.setBarStyle`, which nothing takes back and any other change of the bar undoes.
 */
export function useStatusBarStyle(barStyle: 'light-content' | 'dark-content', { enabled = true } = {}) {
  const isActive = useHasFocus() && enabled && !isWeb;
  const entry = useRef<StatusBarProps>(null);

  useEffect(() => {
    if (!isActive) return;
    entry.current = StatusBar.pushStackEntry({});
    return () => {
      if (entry.current) StatusBar.popStackEntry(entry.current);
      entry.current = null;
    };
  }, [isActive]);

  // A new style keeps the entry's place, so that it stays below a layer that was opened over the screen.
  useEffect(() => {
    if (isActive && entry.current) entry.current = StatusBar.replaceStackEntry(entry.current, { barStyle });
  }, [isActive, barStyle]);
}
