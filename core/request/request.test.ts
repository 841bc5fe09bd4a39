import { fromJS } from 'immutable';
import { lastValueFrom } from 'rxjs';
import { handleAppError } from '@/core/errors/appError';
import { logError } from '@/core/errors/report';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { setStore } from '@/core/store/storeRef';
import { type HttpAnswer, HttpError, send } from '@/platform/connection/http';
import { gql } from './document';
import { LINE } from './line';
import { sendWaiting } from './queue';
import { request } from './request';
import { resetToken, saveToken } from './token';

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
const signedIn = (token: true | null) => {
  const state = fromJS({ general: { token, userId: token && 'u1' } });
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
  expect(await Promise.all([outcome(), outcome()])).toEqual(['nothing', 'HTTP 500']);
  expect(dispatch.mock.calls.map(([action]) => action.type)).toEqual([DEAUTHENTICATE.REQUEST]);
  expect(shown()).toEqual(['overlay', 'alert', 'overlay']);
});

test('the refusal of a token that has been renewed meanwhile signs nobody out', async () => {
  jest.mocked(send).mockImplementation(() => ({
    answer: saveToken({ id: 'u1', token: 'second-token' }).then(() => ({
      status: 401,
      statusText: '',
      body: refusal('Unauthorized'),
    })),
    cancel: jest.fn(),
  }));
  expect(await outcome()).toBe('HTTP 401');
  expect(dispatch).not.toHaveBeenCalled();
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

test('changes of one record go one after the other, and at once when the session ends', async () => {
  const sent = () => jest.mocked(send).mock.calls.length;
  let end = (_: HttpAnswer) => {};
  const running = new Promise<HttpAnswer>((resolve) => {
    end = resolve;
  });
  jest.mocked(send).mockReturnValue({ answer: running, cancel: jest.fn() });
  for (const variables of [{ id: 'p1' }, { pionIds: ['p1', 'p2'] }, { ids: ['p2'] }])
    request(gql`mutation Move { a }`, variables).subscribe();
  await new Promise(setImmediate);
  expect(sent()).toBe(1);
  sendWaiting();
  await new Promise(setImmediate);
  expect(sent()).toBe(3);
  end({ status: 200, statusText: '', body: { data: {} } });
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
