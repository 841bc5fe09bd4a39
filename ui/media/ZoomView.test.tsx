/*
 * Draws a ZoomView, sends it taps and checks what reaches `onMove` and `onTap`. Both sizes are
 * laid out before the first tap, as taps are converted with them. The mocks outlive a test, so the
 * second one clears them.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { ZoomView } from './ZoomView';

const onMove = jest.fn();
const onTap = jest.fn();

const view = (width: number) => (
  <ZoomView label="Receipt" height={600} contentHeight={400} {...{ width, onMove, onTap }}>
    {null}
  </ZoomView>
);
const layOut = (testID: string, height: number) =>
  fireEvent(screen.getByTestId(testID), 'layout', { nativeEvent: { layout: { width: 300, height } } });

/** One right after the other. */
function tap(...places: [x: number, y: number][]) {
  for (const [x, y] of places) {
    const events = [State.BEGAN, State.ACTIVE, State.END].map((state) => ({
      state,
      x,
      y,
      absoluteY: y + 80,
    }));
    act(() => fireGestureHandler(getByGestureTestId('tap'), events));
  }
  // Outlasts the 250 ms in which a second tap may follow, so a single tap gets reported and the
  // next call starts afresh.
  wait(1000);
}

test('a tap is measured in the content, however it is zoomed, and a turn of the phone ends the zoom', () => {
  jest.useFakeTimers();
  renderScreen(view(300));
  layOut('root', 600);
  layOut('child', 400);

  tap([110, 310], [100, 300]);
  expect(onMove).toHaveBeenLastCalledWith(2.5);
  expect(onTap).not.toHaveBeenCalled();
  tap([200, 400]);
  // The double tap at (100, 300) left scale 2.5 and translateX 75: x is (200 - 150 - 75) / 2.5 +
  // 150 = 140, y is (400 - 300) / 2.5 + 200 = 240.
  expect(onTap.mock.calls).toEqual([[{ x: 140, y: 240, pageY: 480 }]]);

  redrawScreen(view(600));
  wait(1000);
  expect(onMove).toHaveBeenLastCalledWith(1);
});

test('two quick taps on different places are two taps, and zoom nothing', () => {
  jest.useFakeTimers();
  onTap.mockClear();
  onMove.mockClear();
  renderScreen(view(300));
  layOut('root', 600);
  layOut('child', 400);

  // 70 apart, over the 40 allowed: the second tap reports the first at once, then waits for its
  // own timer.
  tap([50, 300], [120, 300]);
  expect(onTap.mock.calls.map(([{ x }]) => x)).toEqual([50, 120]);
  expect(onMove).not.toHaveBeenCalled();
});
