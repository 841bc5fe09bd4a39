import { fromJS } from 'immutable';
import { EMPTY, lastValueFrom, NEVER, Subject } from 'rxjs';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import * as alerts from '@/core/alerts/showAlert';
import { handleAppError } from '@/core/errors/appError';
import { logError } from '@/core/errors/report';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { setStore } from '@/core/store/storeRef';
import { type HttpAnswer, HttpError, send } from '@/platform/connection/http';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { tellPresence } from '@/tools/jest/presence';
import { gql } from './document';
import { wordsToShow } from './failure';
import { LINE } from './line';
import { records } from './records';
import { request } from './request';
import { renewing, resetToken, saveToken } from './token';

jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/platform/persistence/credentials', () => ({
  readCredentials: async () => null,
  writeCredentials: async () => {},
  deleteCredentials: async () => {},
}));
jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));
jest.mock('@/core/errors/appError', () => ({
  ...jest.requireActual('@/core/errors/appError'),
  handleAppError: jest.fn(),
}));

const dispatch = jest.fn();
const signedIn = (token: true | null, id = 'u1') => {
  const state = fromJS({ general: { token, userId: token && id } });
  setStore({ getState: () => state, dispatch } as never);
};

const answer = (status: number, body?: unknown) =>
  jest.mocked(send).mockReturnValue({
    answer: status
      ? Promise.resolve({ status, statusText: '', body } as HttpAnswer)
      : Promise.reject(new HttpError('No answer')),
    cancel: jest.fn(),
  });
const refusal = (message: string) => ({ errors: [{ message }] });

/** What the caller is left with: the data, "nothing", or what failed. */
const outcome = (operation = 'Card') =>
  lastValueFrom(request(gql`query ${operation} { a }`), { defaultValue: 'nothing' }).catch((error) =>
    error instanceof HttpError ? `HTTP ${error.status}` : error instanceof Error ? error.message : error,
  );

const shown = () => jest.mocked(handleAppError).mock.calls.map(([, , options]) => options?.viewType);
const reported = () => [
  ...jest
    .mocked(logError)
    .mock.calls.filter(([, , options]) => options?.report)
    .map(([key]) => key),
  ...jest
    .mocked(handleAppError)
    .mock.calls.filter(([, , options]) => options?.report)
    .map(([key]) => key),
];

beforeEach(async () => {
  jest.clearAllMocks();
  signedIn(true);
  await saveToken({ id: 'u1', token: 'first-token' });
});

const UNEXPECTED = '[ERROR:Unexpected]';
const SERVER = '[ERROR:Server]';
const MISSING = '[ERROR:badRequest]';

test.each([
  // status, message, operation, what the caller gets, what is shown, what is reported
  [0, '', 'Card', 'HTTP 0', [], ['[REQUEST_ERROR:noResponseOr0]']],
  [400, 'Cannot query field "x"', 'Card', 'nothing', [], ['[ERROR:graphqlQueryFieldError]']],
  [400, 'Too long', 'CreateCard', 'nothing', ['alert'], [UNEXPECTED]],
  [400, 'Wrong code', 'completeChangeEmail', undefined, [], []],
  [400, 'User already exists', 'validateGoogleSignUpData', 'User already exists', [], []],
  [400, 'No such account', 'validateFacebookSignUpData', 'No such account', ['alert'], [UNEXPECTED]],
  [404, 'Gone', 'Card', 'HTTP 404', ['silent'], [MISSING]],
  [404, 'Gone', 'CardTipPions', 'HTTP 404', ['silent'], []],
  [404, 'Gone', 'AssetDetails', undefined, [], []],
  [409, 'Title taken', 'UpdateCard', 'HTTP 409', [], []],
  [410, 'Gone', 'Card', 'HTTP 410', ['overlay'], [UNEXPECTED]],
  [500, 'Oops', 'Card', 'HTTP 500', ['overlay'], [SERVER]],
  [401, 'Something else', 'Card', 'HTTP 401', [], []],
])('status %i "%s" to %s', async (status, message, operation, expected, views, reports) => {
  answer(status, refusal(message));
  expect(await outcome(operation)).toBe(expected);
  expect([shown(), reported()]).toEqual([views, reports]);
  // Without an answer, what is shown may be old.
  expect(dispatch.mock.calls.map(([action]) => action.type)).toEqual(status ? [] : [LINE.ANSWER_LOST]);
});

test('a full server is told of by whoever asked, or else here, and once for what is sent again', async () => {
  jest.useFakeTimers();
  answer(507, refusal('No room'));
  const save = (options: object = {}) =>
    lastValueFrom(request(gql`mutation Save { a }`, {}, options)).catch((error) => error);
  const alerts = async (failing: Promise<unknown>) => {
    await failing;
    jest.clearAllMocks();
    jest.runAllTimers();
    return shown();
  };
  expect(await alerts(save().then(wordsToShow))).toEqual([]);
  expect(await alerts(save({ isApart: true }))).toEqual([]);
  const waiting = { headers: { 'Idempotency-Key': 'task' } };
  for (const [options, expected] of [
    [{}, ['alert']],
    [{}, ['alert']],
    [waiting, ['alert']],
    [waiting, []],
  ] as const)
    expect(await alerts(save(options))).toEqual(expected);
  jest.useRealTimers();
});

test('whoever presses again after a fault of the server is told again, and what is sent again by itself is quiet', async () => {
  const showAlert = jest.spyOn(alerts, 'showAlert').mockImplementation(() => {});
  answer(500, refusal('Oops'));
  const save = () =>
    lastValueFrom(request(gql`mutation Save { a }`, {}, { headers: { 'Idempotency-Key': 'home' } }));
  for (const alertsShown of [0, 1]) {
    await save().catch(showNotSavedAlert);
    expect(showAlert).toHaveBeenCalledTimes(alertsShown);
  }
  expect(shown()).toEqual(['overlay', 'silent']);
});

test('an answer without data is shown and still yields; one that cannot be read fails', async () => {
  answer(200, { data: { card: 1 }, errors: [{ message: 'beside the data' }] });
  expect(await outcome()).toEqual({ card: 1 });
  expect(shown()).toEqual([]);
  answer(200, { data: null });
  expect(await outcome()).toBe(null);
  answer(200);
  expect(await outcome()).toBe('HTTP 200');
  expect(shown()).toEqual(['overlay', 'overlay']);
});

test('an expired session signs out and says so once, however many requests it refuses', async () => {
  answer(500, refusal('Unauthorized'));
  dispatch.mockImplementation(() => signedIn(null));
  expect(await Promise.all([outcome(), outcome()])).toEqual(['HTTP 401', 'HTTP 500']);
  expect(dispatch.mock.calls.map(([action]) => action.type)).toEqual([DEAUTHENTICATE.REQUEST]);
  expect(shown()).toEqual(['overlay', 'alert', 'overlay']);
});

/** The server knows only this token. */
const acceptOnly = (token: string) =>
  jest.mocked(send).mockImplementation((_, { headers } = {}) => {
    const isKnown = (headers as Record<string, string>).Authorization === `Bearer ${token}`;
    const answer = isKnown
      ? { status: 200, statusText: '', body: { data: { a: 1 } } }
      : { status: 401, statusText: '', body: refusal('Unauthorized') };
    return { answer: Promise.resolve(answer), cancel: jest.fn() };
  });

test.each([
  ['the new token has come, and asks again with it', 'second-token', { a: 1 }, []],
  ['it is known that none will, and signs out', undefined, 'HTTP 401', [DEAUTHENTICATE.REQUEST]],
])('while the password is changed, a refusal waits until %s', async (_, token, expected, actions) => {
  const change = new Subject<never>();
  change.pipe(renewing(() => EMPTY)).subscribe();
  acceptOnly('second-token');
  const asked = outcome();
  await new Promise(setImmediate);
  expect([jest.mocked(send).mock.calls.length, dispatch.mock.calls]).toEqual([1, []]);
  expect(hasUnsavedWork()).toBe(true);

  await saveToken({ id: 'u1', token });
  change.complete();
  expect(hasUnsavedWork()).toBe(false);
  expect(await asked).toEqual(expected);
  expect(dispatch.mock.calls.map(([action]) => action.type)).toEqual(actions);
});

test('nobody waits for long when the change stays unanswered: what became of it is found out at once', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  NEVER.pipe(renewing(() => EMPTY)).subscribe();
  acceptOnly('second-token');
  const asked = outcome();
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  expect(await asked).toBe('HTTP 401');
  expect(dispatch.mock.calls.map(([action]) => action.type)).toEqual([DEAUTHENTICATE.REQUEST]);
});

test('what the last person asked is not asked again for the next one', async () => {
  acceptOnly('next-person');
  const asked = outcome();
  await saveToken({ id: 'u2', token: 'next-person' });
  signedIn(true, 'u2');
  expect(await asked).toBe('HTTP 401');
  expect([jest.mocked(send).mock.calls.length, dispatch.mock.calls]).toEqual([1, []]);
});

test('after a sign-out nothing is sent for the next person: neither again, nor once its turn comes', async () => {
  let lose = (_: Error) => {};
  const running = new Promise<HttpAnswer>((_, reject) => {
    lose = reject;
  });
  jest.mocked(send).mockReturnValue({ answer: running, cancel: jest.fn() });
  const ignore = { error: () => {} };
  request(gql`mutation Tick { a }`, { id: 't1' }, { retries: 2 }).subscribe(ignore);
  request(gql`mutation TickAll { a }`, {}, { turn: 'alone' }).subscribe(ignore);
  await new Promise(setImmediate);
  records.startAnew();
  await saveToken({ id: 'u2', token: 'next-person' });
  signedIn(true, 'u2');
  lose(new HttpError('No answer'));
  await new Promise(setImmediate);
  expect(send).toHaveBeenCalledTimes(1);
});

test('each request is signed with the token of its moment; leaving early does not abort it', async () => {
  answer(200, { data: {} });
  await outcome();
  await resetToken();
  await outcome();
  const headers = jest
    .mocked(send)
    .mock.calls.map(([, options]) => options?.headers as Record<string, string>);
  expect(headers.map(({ Authorization }) => Authorization)).toEqual(['Bearer first-token', undefined]);
  expect(headers[0]?.['X-Amzn-Trace-Id']).toMatch(/;UserId=u1;ReqName=Card$/);

  request(gql`mutation Rename { a }`).subscribe().unsubscribe();
  await new Promise(setImmediate);
  expect(send).toHaveBeenCalledTimes(3);
  expect(jest.mocked(send).mock.results[2]?.value.cancel).not.toHaveBeenCalled();
});

test('changes of one record go one after the other; what waits goes ahead with the earlier ones when the app may end', async () => {
  const sent = () => jest.mocked(send).mock.calls.map(([, options]) => JSON.parse(String(options?.body)));
  jest.mocked(send).mockReturnValue({ answer: new Promise(() => {}), cancel: jest.fn() });
  for (const variables of [{ id: 'p1' }, { pionIds: ['p1', 'p2'] }, { ids: ['p2'] }])
    request(gql`mutation Move { a }`, variables).subscribe();
  await new Promise(setImmediate);
  // As text: several must fit into what may outlive a browser's page.
  const query = expect.stringContaining('mutation Move');
  expect(sent()).toMatchObject([{ query, variables: { id: 'p1' } }]);
  tellPresence(false);
  await new Promise(setImmediate);
  const [{ requestId }, ahead] = sent();
  expect(ahead.before).toMatchObject([
    { query, variables: { id: 'p1' }, requestId },
    { query, variables: { pionIds: ['p1', 'p2'] } },
    { query, variables: { ids: ['p2'] } },
  ]);
  tellPresence(true);
  records.startAnew();
});

test('a change that nobody answered is sent again under the same id, before the next of its record', async () => {
  answer(0);
  for (const id of ['first', 'second'])
    request(gql`mutation Move { a }`, { id: 'p1', to: id }, { retries: 1 }).subscribe({ error: () => {} });
  await new Promise(setImmediate);
  const sent = jest.mocked(send).mock.calls.map(([, options]) => JSON.parse(String(options?.body)));
  expect(sent.map(({ variables }) => variables.to)).toEqual(['first', 'first', 'second', 'second']);
  expect(new Set(sent.map(({ requestId }) => requestId)).size).toBe(2);
});

test('a question that never gets an answer does not have everything fetched again without end', async () => {
  answer(0);
  const question = gql`query TooLarge { a }`;
  const told = async (times: number) => {
    dispatch.mockClear();
    for (let time = 0; time < times; time += 1)
      await lastValueFrom(request(question), { defaultValue: null }).catch(() => {});
    return dispatch.mock.calls.length;
  };
  expect(await told(10)).toBe(5);
  answer(200, { data: {} });
  await told(1);
  answer(0);
  expect(await told(1)).toBe(1);
});
