/*
 * Drives `httpRequest`, `createRequestFuncs`, `postForm` and `query` against a `send` that touches
 * no network. Each call of it lands in `calls` in the order of sending and stays open until the
 * test answers it through `reply` or the tested code cancels it. The list starts empty for every
 * test, so an index is a position within that test.
 */
import { type HttpAnswer, HttpError, send } from '@/platform/connection/http';
import { createRequestFuncs, httpRequest } from './cancellable';
import { postForm } from './multipart';
import { query } from './query';

// Only `send` is replaced: the real `HttpError`, `requireSuccess` and `requireBody` still judge
// the answers.
jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/platform/persistence/credentials', () => ({
  readCredentials: async () => ({ username: '{}', password: 'long-enough' }),
}));

type Call = { headers: Record<string, string>; reply: (status: number, body?: unknown) => void };
let calls: Call[];

beforeEach(() => {
  calls = [];
  jest.mocked(send).mockImplementation((_, options) => {
    let reply: Call['reply'] = () => {};
    let cancel = (_reason: string) => {};
    // The executor runs at once, so `reply` and `cancel` are the working ones before the call is
    // recorded.
    const answer = new Promise<HttpAnswer>((resolve, reject) => {
      reply = (status, body) => resolve({ status, statusText: '', body });
      cancel = (reason) => reject(new Error(reason));
    });
    calls.push({ headers: options?.headers as Call['headers'], reply });
    return { answer, cancel };
  });
});

const superseded = { waitForNextRequest: true };
const search = () => httpRequest({ query: '{ search }', cancelPrevious: true });

test('a search replaces the one before it, and nothing else', async () => {
  // The check is `calls[0]`, the searches are 1 to 3 and the newest is 4. When the check ends it
  // must leave `replaceable` alone, which holds search 3; otherwise the newest could not cancel
  // that one and its promise would stay open.
  const passwordCheck = httpRequest({ query: '{ check }' });
  const searches = [search(), search(), search()];
  calls[0]?.reply(200, { data: 'checked' });
  expect(await passwordCheck).toEqual({ data: 'checked' });
  // The check is answered, and the newest search can still be replaced.
  const newest = search();
  calls[4]?.reply(200, { data: 'found' });
  expect(await Promise.all([...searches, newest])).toEqual([
    superseded,
    superseded,
    superseded,
    { data: 'found' },
  ]);
});

test('a refusal carries its status and body', async () => {
  const check = httpRequest({ query: '{ check }' });
  const body = { errors: [{ details: [{ reason: 'wrongPassword' }] }] };
  calls[0]?.reply(400, body);
  const failure = await check.catch((error) => error);
  expect(failure).toBeInstanceOf(HttpError);
  expect(failure).toMatchObject({ status: 400, body });
});

test.each([
  ['a request', () => httpRequest({ query: '{ check }' })],
  ['an upload', () => postForm('/graphql', { operations: '{}', files: {} }).answer],
])('%s that is answered with a page in place of data has failed', async (_, ask) => {
  const asking = ask();
  calls[0]?.reply(200, undefined);
  await expect(asking).rejects.toBeInstanceOf(HttpError);
});

test('a prepared request can be given up', async () => {
  const { fetchRequest, cancelRequest } = await createRequestFuncs({ query: '{ signUp }' });
  const fetching = fetchRequest();
  // `fetchRequest` runs as far as `send` before it returns its promise, so there is a request to
  // cancel by now.
  cancelRequest();
  await expect(fetching).rejects.toThrow('Aborted');
});

test.each([
  [200, { data: null, errors: [{ message: 'x' }] }, { data: null, errors: [{ message: 'x' }] }],
  [400, { errors: [] }, { message: 'Error occurred' }],
  [400, { errors: [{ message: 'No' }] }, { name: 'RequestError', message: 'No', type: null, status: 400 }],
  [
    403,
    { errors: [{ message: 'No', details: [{ reason: 'wrongPassword' }] }] },
    { type: 'wrongPassword', status: 403 },
  ],
  [502, undefined, { name: 'HttpError', status: 502 }],
])('query, answered %i', async (status, body, expected) => {
  const asking = query('{ homes }', {}, status !== 200);
  // Lets pending promise callbacks run, so that the request has reached `send`. Were `calls[0]`
  // still missing, `?.` would drop the reply silently and the test would hang.
  await new Promise(setImmediate);
  calls[0]?.reply(status, body);
  // A failure is caught into a value, so one partial match serves the answered row and the refused
  // ones.
  expect(await asking.catch((error) => error)).toMatchObject(expected);
  expect(calls[0]?.headers.Authorization).toBe(status === 200 ? undefined : 'Bearer long-enough');
});
