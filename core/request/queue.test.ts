import { defer, map, Subject, timer } from 'rxjs';
import { HttpError } from '@/platform/connection/http';
import { isInFront$, RequestQueue } from './queue';

jest.useFakeTimers();

/** A request to a server that answers when it is told to: `sent` has a stream for each time it was sent. */
function wire() {
  const sent: Subject<string>[] = [];
  const request$ = defer(() => {
    const answer$ = new Subject<string>();
    sent.push(answer$);
    return answer$;
  });
  const answer = (text: string, time = sent.length - 1) => {
    sent[time]?.next(text);
    sent[time]?.complete();
  };
  return { sent, request$, answer };
}

function change(queue: RequestQueue, ...[turn, options]: [readonly string[] | 'now', { isSlow: true }?]) {
  const { request$, ...rest } = wire();
  queue.take(turn, () => request$, options).subscribe();
  return rest;
}

/** How often the queue has said that what is shown may be old. */
function outdated(queue: RequestQueue) {
  const told = jest.fn();
  queue.outdated$.subscribe(() => told());
  return () => told.mock.calls.length;
}

function read(queue: RequestQueue, question?: string) {
  const { request$, ...rest } = wire();
  const seen: string[] = [];
  queue.read(request$, question).subscribe((answer) => seen.push(answer));
  return { seen, ...rest };
}

test('changes of one record go one after the other, those of others at once', () => {
  const queue = new RequestQueue();
  const [first, second, other] = [change(queue, ['a']), change(queue, ['a', 'b']), change(queue, ['c'])];
  expect([first, second, other].map(({ sent }) => sent.length)).toEqual([1, 0, 1]);
  first.answer('done');
  const third = change(queue, ['b']);
  expect([second, third].map(({ sent }) => sent.length)).toEqual([1, 0]);
});

test('what goes on from a change that has failed fails with it, and nothing else does', () => {
  const queue = new RequestQueue();
  const requests = [wire(), wire(), wire()];
  const failed: number[] = [];
  for (const [index, { request$ }] of requests.entries())
    queue
      .take(['a'], () => request$, { buildsOnPrevious: index < 2 })
      .subscribe({ error: () => void failed.push(index) });
  requests[0]?.sent[0]?.error(new HttpError('lost'));
  expect([failed, requests.map(({ sent }) => sent.length)]).toEqual([
    [0, 1],
    [1, 0, 1],
  ]);
});

test('an answer that crossed a change is asked for again once the change has ended', () => {
  const queue = new RequestQueue();
  const early = read(queue);
  const rename = change(queue, ['a']);
  const late = read(queue);
  early.answer('old');
  rename.answer('done');
  late.answer('perhaps old');
  expect([early.seen, late.seen, early.sent.length, late.sent.length]).toEqual([[], [], 2, 2]);
  early.answer('new');
  queue.note();
  late.answer('older than what another has just changed');
  late.answer('new');
  expect([early.seen, late.seen]).toEqual([['new'], ['new']]);
});

test('a slow upload holds up no answers, but once it is done and somebody is looking, they may be old', () => {
  const queue = new RequestQueue();
  const told = outdated(queue);
  const upload = change(queue, 'now', { isSlow: true });
  const [folder, tasks] = [read(queue), read(queue)];
  for (const { answer } of [folder, tasks]) answer('without the photo');
  expect(folder.seen).toEqual(['without the photo']);
  jest.runAllTimers();
  isInFront$.next(false);
  upload.answer('done');
  jest.runAllTimers();
  expect(told()).toBe(0);
  isInFront$.next(true);
  jest.runAllTimers();
  expect([told(), folder.sent.length]).toEqual([1, 1]);
});

test('a change that does not end holds up an answer for some seconds only', () => {
  const queue = new RequestQueue();
  change(queue, ['a']);
  const folder = read(queue);
  folder.answer('perhaps old');
  jest.advanceTimersByTime(11_000);
  folder.answer('perhaps old');
  expect([folder.seen, folder.sent.length]).toEqual([['perhaps old'], 2]);
});

test('of one question the newest answer stays, and somebody is answered however much happens', () => {
  const queue = new RequestQueue();
  const [first, second] = [read(queue, 'folders'), read(queue, 'folders')];
  second.answer('new');
  first.answer('old');
  first.answer('new');
  expect([first.seen, second.seen]).toEqual([['new'], ['new']]);

  const told = outdated(queue);
  const busy = read(queue);
  for (let time = 1; time <= 4; time += 1) {
    queue.note();
    busy.answer(`${time}`);
  }
  jest.runAllTimers();
  expect([busy.seen, told()]).toEqual([['4'], 1]);
});

test('questions leave connections to the changes, and what was just opened is asked for first', () => {
  const queue = new RequestQueue();
  const start = [read(queue), read(queue), read(queue), read(queue)];
  jest.advanceTimersByTime(5000);
  const folder = [read(queue), read(queue)];
  const rename = change(queue, ['a']);
  const timesSent = () => [...start, ...folder, rename].map(({ sent }) => sent.length);
  expect(timesSent()).toEqual([1, 1, 1, 0, 0, 0, 1]);
  start[0]?.answer('all homes');
  rename.answer('done');
  start[1]?.answer('old');
  expect(timesSent()).toEqual([1, 1, 1, 0, 1, 1, 1]);
  folder[1]?.answer('asked after the change');
  expect(folder[1]?.seen).toEqual(['asked after the change']);
});

test('while things change all the time, what is shown is not said to be old without end', () => {
  const queue = new RequestQueue();
  const seen: number[] = [];
  let asked = 0;
  const slow$ = defer(() => timer(2000).pipe(map(() => (asked += 1))));
  const told = outdated(queue);
  queue.read(slow$).subscribe((answer) => seen.push(answer));
  for (let second = 0; second < 60; second += 1) {
    jest.advanceTimersByTime(1000);
    queue.note();
  }
  expect([asked, seen, told()]).toEqual([4, [4], 0]);
  jest.advanceTimersByTime(5000);
  expect(told()).toBe(1);
});
