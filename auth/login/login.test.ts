/*
 * Runs `login` and `loginWithApple` against a started store, while HTTP, the socket, the stored
 * credentials, analytics and error reports are replaced. A test first queues what the server will
 * say, then signs in, and then looks at three places: the dispatched actions, the token that is
 * kept and the analytics calls. A session counts as opened when AUTHENTICATE.REQUEST was
 * dispatched and the token saved; a failed or abandoned attempt must leave no action and a null
 * token. The store and the token are set up anew before each test.
 */
import { EMPTY } from 'rxjs';
import { Analytics } from '@/core/analytics/analytics';
import { getCurrentLocale } from '@/core/i18n/translate';
import { getToken, resetToken, saveToken } from '@/core/request/token';
import { REHYDRATE } from '@/core/store/rehydrate';
import { initialDLParams } from '@/data/analytics/actions';
import { AUTHENTICATE } from '@/data/general/actions';
import { send } from '@/platform/connection/http';
import { connect } from '@/platform/connection/socket';
import { captureError } from '@/platform/services/reporting';
import { signInWithApple } from '@/platform/signIn/appleSignIn';
import { startEpics } from '@/tools/jest/epics';
import { loginWithApple } from './appleLogin';
import { login } from './login';

jest.mock('@/core/analytics/analytics');
jest.mock('@/platform/services/reporting');
// Only `send` is replaced; the rest of the module stays real, so the request is built and its
// answer read by the app's own code.
jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/platform/signIn/appleSignIn', () => ({
  ...jest.requireActual('@/platform/signIn/appleSignIn'),
  signInWithApple: jest.fn(),
}));
jest.mock('@/platform/connection/socket', () => ({
  connect: jest.fn(() => ({ isConnected: () => true, close: jest.fn() })),
}));
// This store still offers a token after `resetToken`, yet the failure tests below expect
// `getToken` to give null. They would notice an old token coming back.
jest.mock('@/platform/persistence/credentials', () => ({
  readCredentials: async () => ({ username: '{}', password: 'an-older-token' }),
  writeCredentials: async () => {},
  deleteCredentials: async () => {},
}));

const user = {
  id: 'u1',
  email: 'ann.qqq@example.com',
  token: 'token-of-ann',
  language: { id: 'l1', label: 'sv' },
  createdAt: '2024-05-01',
};
const credentials = { email: user.email, password: 'birch1234' };

/**
 * Queues one reply for one `send`. Two sign-ins in a test need two calls, in the order of the
 * sign-ins.
 */
const answer = (status: number, body?: object) =>
  jest
    .mocked(send)
    .mockReturnValueOnce({ answer: Promise.resolve({ status, statusText: '', body }), cancel() {} });
/**
 * The `reason` in the details is what comes out as the failure's `type`.
 */
const refusal = (reason: string) => ({ errors: [{ message: 'No', details: [{ reason }] }] });

let app: ReturnType<typeof startEpics>;

// `clearAllMocks` forgets calls but keeps implementations, so `connect` goes on returning its fake
// socket. The campaign set here is the link that the sign-up test expects in its events.
beforeEach(async () => {
  jest.clearAllMocks();
  await resetToken();
  app = startEpics(() => EMPTY, {}, [
    { type: REHYDRATE, payload: {} },
    initialDLParams.set({ campaign: 'spring' }),
  ]);
});

test('a sign-in sends only the credential, with no token and a time limit, and opens the session', async () => {
  await saveToken({ token: 'an-older-token' });
  answer(200, { data: { user } });
  await login({ facebookToken: 'granted', acceptTerms: false, checkHomeInvites: true, signUpFlow: false });

  // The second argument of `send` holds the request's options. `checkHomeInvites` and `signUpFlow`
  // steer the app alone and must not be among the variables.
  const { body, headers, timeout } = jest.mocked(send).mock.calls[0]?.[1] ?? {};
  expect(JSON.parse(String(body)).variables).toEqual({ facebookToken: 'granted', acceptTerms: false });
  expect(headers).not.toHaveProperty('Authorization');
  expect(timeout).toBe(30_000);

  // The action carries `id` as `userId`, and the label 'sv' in place of the language object.
  const { id, ...rest } = user;
  expect(app.actions.map(({ type, payload }) => [type, payload])).toEqual([
    [AUTHENTICATE.REQUEST, { ...rest, userId: id, language: 'sv', checkHomeInvites: true }],
  ]);
  // The short 'sv' from the user has become the full locale 'sv-SE'.
  expect([await getToken(), getCurrentLocale()]).toEqual([user.token, 'sv-SE']);
  expect(Analytics.logLogin).toHaveBeenCalledWith('FACEBOOK', true, { id, email: user.email });
});

test('the next person does not inherit a socket that is still connected', async () => {
  answer(200, { data: { user } });
  answer(200, { data: { user: { ...user, id: 'u2', token: 'token-of-bo' } } });
  await login(credentials);
  await login(credentials);
  // The first result of `connect` is the first person's socket; the last call must carry the
  // second person's token.
  expect(jest.mocked(connect).mock.results[0]?.value.close).toHaveBeenCalled();
  expect(jest.mocked(connect).mock.lastCall?.[1].credentials).toEqual({ token: 'token-of-bo' });
});

test('a sign-up is counted with the link that brought it, and succeeds even if the counting breaks', async () => {
  // The counting breaks at its last step, so both events below have already been logged.
  jest.mocked(Analytics.logFBCompletedRegistration).mockImplementationOnce(() => {
    throw new Error('Broken');
  });
  answer(200, { data: { user } });
  await login({ appleCode: 'code', signUpFlow: true });

  // An Apple code is neither a Facebook nor a Google credential, hence the source 'GENERAL'.
  const account = { user_id: 'u1', dateCreated: '2024-05-01', source: 'GENERAL', campaign: 'spring' };
  const kind = { isTestID: true, isVorlaID: false };
  expect(jest.mocked(Analytics.logEvent).mock.calls).toEqual([
    ['created_account', { ...account, ...kind, is_first_session: true }],
    ['fs_created_account', { ...account, ...kind }],
  ]);
  expect(Analytics.logFBCompletedRegistration).toHaveBeenCalledWith('Email');
  expect(app.actions).toHaveLength(1);
});

// The columns are name, status, body, sign-up or not, the failure's type and the names of the
// expected reports. A wrong password is expected to leave no report.
test.each([
  ['a wrong password', 400, refusal('wrongCombination'), false, 'wrongCombination', []],
  ['no account', 400, refusal('noAccount'), false, 'noAccount', ['[Signin:requestFailed]']],
  [
    'a user without a token',
    200,
    { data: { user: { id: 'u1' } } },
    false,
    undefined,
    ['[Signin:requestFailed]'],
  ],
  ['no user, at a sign-up', 200, { data: { user: null } }, true, undefined, ['[Signup:requestFailed]']],
])('%s opens no session', async (_, status, body, signUpFlow, type, reports) => {
  answer(status, body);
  // The `catch` turns the rejection into a value. Had `login` succeeded, `failure` would be
  // undefined and the next line would throw.
  const failure = await login({ ...credentials, signUpFlow }).catch((thrown) => thrown);
  expect(failure.type).toBe(type);
  expect([app.actions, await getToken()]).toEqual([[], null]);
  expect(jest.mocked(captureError).mock.calls.map(([name]) => name)).toEqual(reports);
  // Each report goes with one analytics event, so the counts match: 0 for the wrong password, 1
  // for the other rows.
  expect(Analytics.logEvent).toHaveBeenCalledTimes(reports.length);
});

test('an answer to a sign-in that was given up opens no session', async () => {
  answer(200, { data: { user } });
  const screen = new AbortController();
  const signingIn = login(credentials, screen.signal);
  // Aborted before the answer has been handled: `login` is still waiting for its request. It then
  // resolves quietly instead of throwing.
  screen.abort();
  await signingIn;
  expect([app.actions, await getToken()]).toEqual([[], null]);
});

test('Apple’s dialog may be cancelled, fail or give nothing', async () => {
  const broken = { code: '1000' };
  jest
    .mocked(signInWithApple)
    .mockRejectedValueOnce({ code: '1001' })
    .mockRejectedValueOnce(broken)
    .mockResolvedValueOnce(undefined);
  // Code '1001' is turned into the app's own cancellation, '1000' passes through as the same
  // object, and an empty result becomes a plain text.
  await expect(loginWithApple()).rejects.toMatchObject({ type: 'canceledByUser', message: 'Cancelled' });
  await expect(loginWithApple()).rejects.toBe(broken);
  await expect(loginWithApple()).rejects.toBe('Apple Auth Error');
});
