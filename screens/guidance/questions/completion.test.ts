/*
 * Pins down what the question functions give for each kind of reply, with the network and the
 * stored credentials mocked. A table of replies drives the filter and another the completion, and
 * the last test plays two overlapping calls. Failures must come out as plain values, so no case
 * expects a throw.
 */
import { HttpError, send } from '@/platform/connection/http';
import { completionRequest, completionServiceRequest, contentFilter } from './completion';

// Only send is replaced. The real HttpError and the real check of the status stay, so the 401 case
// runs through them.
jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/platform/persistence/credentials', () => ({
  readCredentials: async () => ({ username: '{}', password: 'session-token' }),
}));

/**
 * Without a text there is no choice at all, which differs from a choice that lacks its text.
 */
const reply = (text?: string) => ({ choices: text === undefined ? [] : [{ text }] });
/**
 * Status 0 stands for a request that gets no reply: its answer rejects.
 */
const answerWith = (status: number, body?: unknown) =>
  jest.mocked(send).mockReturnValue({
    answer: status
      ? Promise.resolve({ status, statusText: '', body })
      : Promise.reject(new HttpError('Gone')),
    cancel: () => {},
  });

// The label must be exactly "0": even "0 " with a blank gives false, while a failed check gives
// null.
test.each([
  ['the label of a harmless one', 200, reply('0'), true],
  ['another label', 200, reply('1'), false],
  ['a label with a blank', 200, reply('0 '), false],
  ['no choice', 200, reply(), false],
  ['an unauthorised answer', 401, reply('0'), null],
  ['no answer', 0, undefined, null],
])('a question may be answered only after %s: %i', async (_, status, body, expected) => {
  answerWith(status, body);
  expect(await contentFilter({ promptText: 'Clean the oven?' })).toBe(expected);
});

test.each([
  ['a text', 200, reply('\n\nUse soap. '), 'Use soap.'],
  ['no choice', 200, reply(), ''],
  ['a choice without a text', 200, { choices: [{}] }, undefined],
  ['no answer', 0, undefined, null],
])('%s gives its own kind of answer', async (_, status, body, expected) => {
  answerWith(status, body);
  expect(await completionRequest({ promptText: ' Clean the oven?' })).toBe(expected);

  const [url, options] = jest.mocked(send).mock.lastCall ?? [];
  expect(url).toMatch(/\/outside\/completion\/v1\/engines\/text-davinci-002\/completions$/);
  expect(JSON.parse(String(options?.body))).toMatchObject({ prompt: ' Clean the oven?', max_tokens: 256 });
  // The headers are passed to send as a promise, so they are awaited here.
  expect(await options?.headers).toMatchObject({ Authorization: 'Bearer session-token' });
});

test('a call that a later one replaces ends without failing', async () => {
  // The promise below puts its own reject in place of this at once, before the mock hands it out.
  let cancel = (_: string) => {};
  const answer = new Promise<never>((_, reject) => {
    cancel = (reason) => reject(new Error(reason));
  });
  jest.mocked(send).mockReturnValue({ answer, cancel });
  // Not awaited, as it must still be running when the next call cancels it. It has called send by
  // the time it returns, so the mock set next serves the second call alone.
  const first = completionServiceRequest({ url: '/', variables: {} });
  answerWith(200, reply('0'));
  expect(await completionServiceRequest({ url: '/', variables: {}, cancelPrevious: true })).toEqual(
    reply('0'),
  );
  expect(await first).toEqual({ waitForNextRequest: true });
});
