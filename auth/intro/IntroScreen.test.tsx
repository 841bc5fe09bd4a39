/*
 * Runs the whole intro screen, from its opening panel to the sign-in and sign-up choices, with the
 * providers, the account requests, analytics and the credential storage mocked. A test says
 * through `mockSetUp` which providers the build has, renders the screen at a flow, presses buttons
 * by their accessible names, and then compares the calls that navigation, analytics and alerts
 * have recorded. Recorded calls are cleared and the store is started before each test, so the
 * exact lists of calls hold only for what that test did.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { EMPTY } from 'rxjs';
import { Analytics } from '@/core/analytics/analytics';
import { RequestError } from '@/core/request/query';
import { getToken, saveToken } from '@/core/request/token';
import { appFirstInitTime } from '@/core/session/selectors';
import { REHYDRATE } from '@/core/store/rehydrate';
import { getState } from '@/core/store/storeRef';
import { loginRequest } from '@/data/account/requests';
import { initialDLParams } from '@/data/analytics/actions';
import { captureError } from '@/platform/services/reporting';
import { signInWithApple } from '@/platform/signIn/appleSignIn';
import { signInWithFacebook } from '@/platform/signIn/facebookSignIn';
import { pressBack } from '@/tools/jest/backButton';
import { startEpics } from '@/tools/jest/epics';
import { screenProps } from '@/tools/jest/screenProps';
import type { FlowType } from './constants';
import { IntroScreen } from './IntroScreen';

// The film asks whether its screen has the focus. There is no navigation container in these tests,
// so the answer is given here.
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('@/core/analytics/analytics');
jest.mock('@/data/account/requests');
jest.mock('@/platform/services/reporting');
jest.mock('@/platform/persistence/credentials', () => ({
  writeCredentials: async () => {},
  readCredentials: async () => null,
  deleteCredentials: async () => {},
}));
/**
 * Jest lifts the `jest.mock` calls above this line and lets their factories refer to outer
 * variables only if the name begins with `mock`. The getters below read it when a screen asks, by
 * which time it has its value.
 */
let mockSetUp: string[] = [];
jest.mock('@/platform/signIn/facebookSignIn', () => ({
  // A getter, as the tests change `mockSetUp` after the module has loaded. A plain value would
  // stay what it was at loading.
  get isFacebookSignInSetUp() {
    return mockSetUp.includes('Facebook');
  },
  currentFacebookToken() {},
  signInWithFacebook: jest.fn(),
}));
// All but the one flag is the real module, so a sign-in runs through the real wrappers. The spread
// makes a copy whose property may be redefined as a getter.
jest.mock('@/data/account/socialSignIn', () =>
  Object.defineProperty({ ...jest.requireActual('@/data/account/socialSignIn') }, 'isGoogleSignInSetUp', {
    get: () => mockSetUp.includes('Google'),
  }),
);
jest.mock('@/platform/signIn/appleSignIn', () => ({
  get isAppleSignInSupported() {
    return mockSetUp.includes('Apple');
  },
  signInWithApple: jest.fn(),
}));

/**
 * `clearAllMocks` forgets the calls but keeps the implementation, so alerts stay silent in every
 * test.
 */
const alert = jest.spyOn(Alert, 'alert').mockImplementation();
const navigation = { navigate: jest.fn(), setParams: jest.fn() };
const events = () => jest.mocked(Analytics.logEvent).mock.calls;

const intro = (flowType?: FlowType | null) => (
  <IntroScreen {...screenProps<'Intro'>(navigation, { flowType })} />
);
/**
 * The asynchronous `act` lets promises that the press has started go on before the test looks at
 * the result.
 */
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

beforeEach(() => {
  jest.clearAllMocks();
  mockSetUp = ['Facebook', 'Google', 'Apple'];
  // The campaign given here has to turn up again in the two events that the intro logs when it
  // opens.
  startEpics(() => EMPTY, {}, [
    { type: REHYDRATE, payload: {} },
    initialDLParams.set({ campaign: 'spring' }),
  ]);
});

test('the first showing is counted once, and a token without a session is dropped', async () => {
  await saveToken({ token: 'left-behind' });
  render(intro()).unmount();
  render(intro());
  // Opening the intro does not wait for the token check. This gives the check time to finish
  // before the token is read below.
  await act(async () => {});

  const shown = ['scr_intro', { is_first_session: true, campaign: 'spring' }];
  const first = ['fs_scr_intro_after_first_init', { source: 'IntroScreen', campaign: 'spring' }];
  // Both showings log the screen, and both still belong to the first session. The `first` event is
  // logged only by the first of them, since it also stores the time that holds back the second.
  expect(events()).toEqual([shown, first, shown]);
  expect(appFirstInitTime(getState())).toBeGreaterThan(0);
  expect(await getToken()).toBeNull();
});

test('the route’s parameter applies once; Back closes the chooser and never the app', () => {
  render(intro('signUp'));
  expect(navigation.setParams).toHaveBeenCalledWith({ flowType: null });
  // `setParams` is a mock and changes nothing, so the cleared parameter is passed in by hand. The
  // sign-up panel must outlast it, because the screen has copied the choice into its own state.
  screen.rerender(intro(null));
  expect(screen.getByText('Let’s create your account')).toBeTruthy();

  act(() => void pressBack());
  expect(screen.getByText('Learn more')).toBeTruthy();
  // `true` means that the press was handled. It must be so even with the opening panel already
  // showing, or the system would leave the app.
  act(() => expect(pressBack()).toBe(true));
});

// The last column lists the expected calls to `navigate`. With a provider the chooser opens in
// place and the list is empty; without one the button goes straight to the e-mail screen.
test.each([
  ['Create account', ['Google'], []],
  ['Log in', ['Facebook'], []],
  ['Create account', [], [['SignUp']]],
  ['Log in', [], [['Login']]],
])(
  '%s, in a build with ids for %j, offers just those, or goes on to %j',
  async (opener, providers, opened) => {
    mockSetUp = providers;
    render(intro());
    await press(opener);
    const offered = ['Facebook', 'Google'].filter((name) => screen.queryByRole('button', { name }));
    expect(offered).toEqual(providers);
    expect(navigation.navigate.mock.calls).toEqual(opened);
  },
);

test.each([
  ['signUp', 'E-mail', ['SignUp'], 'btn_signup_method', 'is_first_session', 'general'],
  [
    'signUp',
    'Google',
    ['GeneralTerms', { authType: 'google' }],
    'btn_signup_method',
    'is_first_session',
    'google',
  ],
  ['login', 'E-mail', ['Login'], 'btn_signin_method', 'is_fisrt_session', 'GENERAL'],
] as const)('at %s, %s leads on and is counted', async (flowType, name, target, event, flag, method) => {
  render(intro(flowType));
  await press(name);
  expect(navigation.navigate.mock.calls).toEqual([target]);
  // Only the last two count here, because showing the intro has already logged events of its own.
  expect(events().slice(-2)).toEqual([
    [event, { [flag]: true, method }],
    [`fs_${event}`, { method }],
  ]);
});

// A `null` token stands for a closed provider dialog, which gives neither alert nor report. In the
// other rows the provider agrees and the server refuses: the type `noAccount` picks the text about
// a missing account, and no type leaves the provider's own text.
test.each([
  ['is cancelled', null, undefined, [], 'canceledByUser', 0],
  ['finds no account', 'granted', 'noAccount', ['Account not found'], '[Signin:fbSDKError]', 2],
  ['fails', 'granted', null, ['Oops!'], '[Signin:fbSDKError]', 2],
])('a sign-in with a provider that %s', async (_, token, type, titles, errorType, reports) => {
  jest.mocked(signInWithFacebook).mockResolvedValue(token);
  jest.mocked(loginRequest).mockRejectedValue(new RequestError('No', type ?? null, 400));
  render(intro('login'));
  await press('Facebook');
  expect(alert.mock.calls.map(([title]) => title)).toEqual(titles);
  expect(events().at(-1)).toEqual([
    'err_account_login',
    expect.objectContaining({ errorType, method: 'FACEBOOK' }),
  ]);
  expect(captureError).toHaveBeenCalledTimes(reports);
});

// The first press gets an address and leads to the terms without asking the server. The second
// gets none, so the code is sent to the server, whose `Unauthorized` is shown as a missing
// account. Hence one navigation and one request from two presses.
test('somebody whom Apple names by address is new, and is shown the terms first', async () => {
  const authData = { fullName: null, email: 'ann@example.com', authorizationCode: 'code' };
  jest
    .mocked(signInWithApple)
    .mockResolvedValueOnce(authData)
    .mockResolvedValueOnce({ ...authData, email: null });
  jest.mocked(loginRequest).mockRejectedValue(new Error('Unauthorized'));
  render(intro('login'));
  await press('Sign in with Apple');
  await press('Sign in with Apple');
  expect(navigation.navigate.mock.calls).toEqual([['GeneralTerms', { authType: 'apple', authData }]]);
  expect(jest.mocked(loginRequest).mock.calls).toEqual([[{ appleCode: 'code' }]]);
  expect(alert.mock.lastCall?.[0]).toBe('Account not found');
});
