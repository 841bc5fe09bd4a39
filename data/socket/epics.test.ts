/*
 * Tests how gaps in the line are ended and when screens are marked as outdated, with fake time and
 * a mocked network and client. The tests dispatch lost answers or returns of the line, move the
 * clock, and count the LINE.IS_BACK and LINE.OUTDATED actions that the epics send.
 * isServerReachable and isInitialized stand for the two conditions of a return: the server answers
 * and the socket is connected. The counts run over a whole test, so later expectations include
 * earlier actions.
 */
import { defer, of, Subject } from 'rxjs';
import { LINE, line } from '@/core/request/line';
import { forgetLostChanges, noteLostChange } from '@/core/request/losses';
import { isServerReachable } from '@/core/request/network';
import { records } from '@/core/request/records';
import { watchActions } from '@/core/store/actionLog';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { tellPresence } from '@/tools/jest/presence';
import { isInitialized } from './client';
import { socketEpics } from './epics';

jest.mock('@/core/request/network');
jest.mock('./client');

// The socket counts as connected unless a test says otherwise. isServerReachable gets no answer
// here, so tests that reach the question set one.
beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(isInitialized).mockReturnValue(true);
});

const start = () => {
  const app = startEpics(socketEpics);
  const count = (type: string) => app.actions.filter((action) => action.type === type).length;
  return { ...app, count };
};

test('a burst of lost answers counts as one gap, which ends when the server answers again', async () => {
  const app = start();
  jest.mocked(isServerReachable).mockResolvedValue(false);
  // All three fall into one round of questions, because the epic ignores further losses while it
  // is still asking.
  for (let lost = 0; lost < 3; lost++) app.dispatch(line.answerLost());
  await jest.advanceTimersByTimeAsync(60_000);
  expect(app.count(LINE.IS_BACK)).toBe(0);
  jest.mocked(isServerReachable).mockResolvedValue(true);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([app.count(LINE.IS_BACK), app.count(LINE.OUTDATED)]).toEqual([1, 1]);

  // Later ones count anew.
  app.dispatch(line.answerLost());
  await jest.advanceTimersByTimeAsync(2000);
  expect(app.count(LINE.IS_BACK)).toBe(2);
});

// The waits grow as 4, 8 and 16 seconds. The first two give up before the twelve seconds are over,
// and the third gets its answer. Together that is 4 + 8 + 12 = 24 seconds plus the pauses, which
// fits into the thirty. With a fixed wait of 4 seconds the gap would never end.
test('a gap ends on a slow line too, where each answer takes twelve seconds', async () => {
  const app = start();
  jest
    .mocked(isServerReachable)
    .mockImplementation(
      (timeout) =>
        new Promise((resolve) => setTimeout(() => resolve(timeout > 12_000), Math.min(timeout, 12_000))),
    );
  app.dispatch(line.answerLost());
  await jest.advanceTimersByTimeAsync(30_000);
  expect(app.count(LINE.IS_BACK)).toBe(1);
});

test('what was answered during an upload counts as old after it, unless its answer is lost: that ends with a gap', async () => {
  const app = start();
  jest.mocked(isServerReachable).mockResolvedValue(false);
  // The expected total is 1 in both rounds: the first adds it and the second adds nothing. There
  // the lost answer leaves the telling to the end of the gap, which does not come while the server
  // is unreachable.
  for (const isLost of [false, true]) {
    const upload$ = new Subject<void>();
    records.take('now', () => upload$, { isSlow: true }).subscribe();
    records.read(of('without the photo')).subscribe();
    if (isLost) app.dispatch(line.answerLost());
    upload$.complete();
    await jest.advanceTimersByTimeAsync(1000);
    expect(app.count(LINE.OUTDATED)).toBe(1);
  }
});

test('a change that never gets an answer is sent ever more rarely, and goes on anew when the line comes up', async () => {
  const app = start();
  jest.mocked(isServerReachable).mockResolvedValue(true);
  // Deferred, so each subscription is a new attempt that fails again, all noted under the same
  // key.
  const unanswered$ = defer(async () => Promise.reject(new HttpError(''))).pipe(noteLostChange('key'));
  let sent = 0;
  const send = () => {
    sent += 1;
    unanswered$.subscribe({ error: () => {} });
  };
  // Closes the circle: each return of the line sends the change again, and its failure leads to
  // the next return.
  const stop = watchActions(({ type }) => type === LINE.IS_BACK && send());
  send();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent).toBe(6);

  // Forgetting comes before the return is announced, as in the client, so that the new attempts
  // start with short waits again. The first of the three extra attempts is caused by this isBack
  // itself: 6 + 3 = 9.
  forgetLostChanges();
  app.dispatch(line.isBack());
  await jest.advanceTimersByTimeAsync(5000);
  expect(sent).toBe(9);
  // The watcher would otherwise go on sending in the tests that follow.
  stop();
});

// The server would answer, but no question is put while the socket is down, so nothing is told
// here.
test('while the socket is down too, its return tells, and not the answer', async () => {
  const app = start();
  jest.mocked(isServerReachable).mockResolvedValue(true);
  jest.mocked(isInitialized).mockReturnValue(false);
  app.dispatch(line.answerLost());
  await jest.advanceTimersByTimeAsync(60_000);
  expect(app.count(LINE.IS_BACK)).toBe(0);
});

// The rounds go on while the socket is down. Once it is connected, the next tick asks the server,
// and two seconds are enough for that.
test('what was asked for at the start, just before there was a network, is asked for again', async () => {
  const app = start();
  jest.mocked(isServerReachable).mockResolvedValue(true);
  jest.mocked(isInitialized).mockReturnValue(false);
  app.dispatch(line.answerLost());
  await jest.advanceTimersByTimeAsync(3000);
  // So soon, the socket tells of no gap.
  jest.mocked(isInitialized).mockReturnValue(true);
  await jest.advanceTimersByTimeAsync(2000);
  expect([app.count(LINE.IS_BACK), app.count(LINE.OUTDATED)]).toEqual([1, 1]);
});

// Each new return replaces the wait of the one before, so three gaps leave a single wait. It ends
// with the first look, and the second tellPresence(true) adds nothing.
test('the gaps of a night outdate the screens once, when somebody looks', () => {
  const app = start();
  tellPresence(false);
  for (let gap = 0; gap < 3; gap++) app.dispatch(line.isBack());
  expect(app.count(LINE.OUTDATED)).toBe(0);
  tellPresence(true);
  tellPresence(true);
  expect(app.count(LINE.OUTDATED)).toBe(1);
});
