/*
 * Runs `useClock` on fake timers to check both things that make it read again: the minute interval
 * and a change of presence.
 */
import { act, renderHook } from '@testing-library/react-native';
import { getLocaleCreatedTimeAgo } from '@/core/dates/dates';
import { tellPresence } from '@/tools/jest/presence';
import { useClock } from './useClock';

test('a text follows the clock while nothing else happens, and at once when the app returns to the front', () => {
  jest.useFakeTimers();
  const made = Date.now();
  const { result } = renderHook(() => useClock(() => getLocaleCreatedTimeAgo(made)));
  expect(result.current).toBe('a few seconds ago');
  act(() => jest.advanceTimersByTime(5 * 60_000));
  expect(result.current).toBe('5 minutes ago');
  // This moves the clock without firing a timer, so only the presence signal can bring the new
  // text.
  jest.setSystemTime(made + 3 * 3_600_000);
  act(() => tellPresence(true));
  expect(result.current).toBe('3 hours ago');
});
