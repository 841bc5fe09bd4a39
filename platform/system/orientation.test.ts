/*
 * Feeds sizes through `Dimensions` and compares the calls that the listener received.
 */
import { Dimensions } from 'react-native';
import { listenToOrientation } from './orientation';

function resize(width: number, height: number) {
  const size = { width, height, scale: 1, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
}

test('tells of turns, not of other changes of size, until it is stopped', () => {
  resize(400, 800);
  const listener = jest.fn();
  const stop = listenToOrientation(listener);
  // Still upright at 400 by 700, so no call. The next two sizes are turns, and the last follows
  // the stop.
  resize(400, 700);
  resize(800, 400);
  resize(400, 800);
  stop();
  resize(800, 400);
  expect(listener.mock.calls).toEqual([['LANDSCAPE'], ['PORTRAIT']]);
});
