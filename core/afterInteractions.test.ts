import { afterInteractions } from './afterInteractions';
import { logError } from './errors/report';

jest.mock('./errors/report');

const idle: (() => void)[] = [];
const done: string[] = [];
const later = (name: string) => afterInteractions(() => done.push(name));

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { requestIdleCallback: (callback: () => void) => idle.push(callback) });
  idle.length = 0;
  done.length = 0;
});

test('tasks run once and in the order of the calls, whichever of them is due first', () => {
  for (const name of ['a', 'b', 'c']) later(name);
  jest.advanceTimersByTime(100);
  expect(done).toEqual([]);
  idle[1]?.();
  expect(done).toEqual(['a', 'b']);
  for (const callback of idle) callback();
  jest.runAllTimers();
  expect(done).toEqual(['a', 'b', 'c']);
});

test('an app that is never idle runs them after half a second, past one that fails and one that is cancelled', () => {
  afterInteractions(() => {
    later('nested');
    throw new Error('broken');
  });
  later('cancelled')();
  later('last');
  jest.advanceTimersByTime(500);
  expect([done, jest.mocked(logError).mock.calls.length]).toEqual([['last'], 1]);
  jest.advanceTimersByTime(500);
  expect(done).toEqual(['last', 'nested']);
});
