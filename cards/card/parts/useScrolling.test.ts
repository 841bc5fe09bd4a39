/*
 * Runs `useScrolling` without a screen and feeds it positions of the list's own button, checking
 * what becomes of the floating one and how often the hook renders.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useScrolling } from './useScrolling';

test('the floating button takes no press where the list shows its own, also before anybody scrolls', () => {
  const { result } = renderHook(useScrolling);
  // The far position returns at the end to show that the button also comes back.
  for (const [buttonTop, isGone] of [
    [5000, false],
    [100, true],
    [5000, false],
  ] as const) {
    act(() => result.current.handleAddInformationPosition(buttonTop));
    expect(result.current.fab).toMatchObject({ isGone });
  }
});

test('rows that push the list’s own button further down do not draw the screen again', () => {
  // Wrapping the hook in a mock makes each render count as a call.
  const draw = jest.fn(useScrolling);
  const { result } = renderHook(draw);
  act(() => result.current.handleAddInformationPosition(5000));
  const before = draw.mock.calls.length;
  // Nine reports, from 5100 to 5900, may together cost one render at most.
  for (let top = 5100; top < 6000; top += 100) act(() => result.current.handleAddInformationPosition(top));
  // React may look once more before it knows that nothing has changed.
  expect(draw.mock.calls.length - before).toBeLessThanOrEqual(1);
});
