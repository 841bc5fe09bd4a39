/*
 * Checks how `send` turns what happens on the line into an answer or an error, without a network.
 * A fake request takes the place of `XMLHttpRequest`, and a test plays the server by calling the
 * handlers that `send` has set on it. Headers and body may be promises, so a test has to let them
 * settle before it looks at what was sent. The last test spies on `fetch`, which carries the
 * requests that outlive the page.
 */
import { send } from './http';

class FakeRequest {
  /**
   * The request built most recently. `send` keeps its own to itself, so this is how a test reaches
   * it, and it must be read before another one is built.
   */
  static last: FakeRequest;
  headers: Record<string, string> = {};
  upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {};
  status = 0;
  responseText = '';
  timeout = 0;
  onload = () => {};
  onerror = () => {};
  ontimeout = () => {};
  open = jest.fn();
  send = jest.fn();
  abort = jest.fn();
  constructor() {
    FakeRequest.last = this;
  }
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value;
  }
}

globalThis.XMLHttpRequest = FakeRequest as never;

/**
 * `setImmediate` runs after the waiting promise callbacks, so headers and body that are ready have
 * been passed on by then. It needs real timers.
 */
const settled = () => new Promise(setImmediate);

// A status outside 200 to 299 still resolves. The 503 counts as the server's own answer because
// its body has `errors`; an empty list is enough.
test.each([
  [409, '{"data":1}', { body: { data: 1 } }],
  [500, '<html>', { body: undefined }],
  [503, '{"errors":[]}', { body: { errors: [] } }],
])('answers with status %s, and %s as its body', async (status, text, expected) => {
  const progress = jest.fn();
  const { answer } = send('/a', { headers: Promise.resolve({ A: 'b' }), body: 'x', onProgress: progress });
  await settled();
  const { last } = FakeRequest;
  expect([last.headers, last.send.mock.calls]).toEqual([{ A: 'b' }, [['x']]]);
  last.upload.onprogress?.({ loaded: 1, total: 4 });
  expect(progress).toHaveBeenCalledWith(1, 4);
  Object.assign(last, { status, responseText: text }).onload();
  expect(await answer).toMatchObject({ status, ...expected });
});

test('fails without an answer or a form, or with the reason it was cancelled for', async () => {
  const late = send('/a', { timeout: 30_000 });
  FakeRequest.last.ontimeout();
  await expect(late.answer).rejects.toMatchObject({
    status: 0,
    message: expect.stringContaining('30 seconds'),
  });

  const behindProxy = send('/a');
  Object.assign(FakeRequest.last, { status: 502, responseText: '<html>' }).onload();
  // A 502 without `errors` comes from a proxy, so its status is dropped and the error says 0.
  await expect(behindProxy.answer).rejects.toMatchObject({ name: 'HttpError', status: 0 });

  const unread = send('/a', { body: Promise.reject(new Error('The file could not be read')) });
  await expect(unread.answer).rejects.toThrow('could not be read');

  // Cancelled while the form is still in the making: nothing may leave the device.
  const { answer, cancel } = send('/a', { body: settled().then(() => new FormData()) });
  cancel('Changed my mind');
  await expect(answer).rejects.toThrow('Changed my mind');
  await settled();
  // The form takes one round to be made, and the second leaves time for `send` to receive it. With
  // a shorter wait the next check would pass even if the form were sent later.
  await settled();
  expect(FakeRequest.last.send).not.toHaveBeenCalled();
});

test('a line that has died ends the request, however long one takes on which something moves', async () => {
  jest.useFakeTimers();
  const { answer } = send('/a', { longestSilence: 60_000 });
  const ended = jest.fn();
  answer.catch(ended);
  const { last } = FakeRequest;
  for (let minute = 0; minute < 3; minute++) {
    await jest.advanceTimersByTimeAsync(59_000);
    // A total of -1 is unknown and not reported as progress, but it still restarts the silence.
    // Three steps of 59 seconds make 177, well past the limit of 60, and the request lives.
    last.upload.onprogress?.({ loaded: 1, total: -1 });
  }
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(ended).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
  expect(last.abort).toHaveBeenCalled();
  jest.useRealTimers();
});

test('a request that must outlive the page goes as such, unless a browser would refuse it for its size', async () => {
  // Only the presence of `keepalive` on the prototype is looked at, so its value does not matter.
  globalThis.Request = { prototype: { keepalive: false } } as never;
  const fetch = jest.spyOn(globalThis, 'fetch');
  fetch.mockResolvedValueOnce({ status: 200, text: async () => '{"data":1}' } as Response);
  const { answer } = send('/a', { headers: { A: 'b' }, body: 'x', keepalive: true, timeout: 30_000 });
  expect(await answer).toMatchObject({ status: 200, body: { data: 1 } });
  expect(fetch.mock.calls).toMatchObject([['/a', { headers: { A: 'b' }, body: 'x', keepalive: true }]]);

  fetch.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const failed = send('/a', { keepalive: true }).answer;
  const told = jest.fn();
  failed.catch(told);
  // The page may be closing, and its own "pagehide" comes first.
  for (let step = 0; step < 100; step += 1) await null;
  // A hundred turns of promise callbacks let no timer fire, and the failure is held back by one.
  expect(told).not.toHaveBeenCalled();
  await expect(failed).rejects.toMatchObject({ name: 'HttpError', status: 0 });

  // This `fetch` never ends, so its bytes stay counted against the limit of 65,536.
  fetch.mockReturnValueOnce(new Promise(() => {}));
  // 'å' takes two bytes, which makes 80,000 and too many by itself. The 40,000 of 'x' fit and go
  // through `fetch`; 'y' would bring the sum to 80,000, so it goes as an ordinary request.
  for (const body of ['å'.repeat(40_000), 'x'.repeat(40_000), 'y'.repeat(40_000)])
    send('/a', { body, keepalive: true });
  await settled();
  expect(fetch.mock.calls.slice(2)).toMatchObject([['/a', { body: expect.stringContaining('x') }]]);
  expect(FakeRequest.last.send.mock.lastCall).toEqual([expect.stringContaining('y')]);
});
