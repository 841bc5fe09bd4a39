/*
 * Drives the terms screen through "Create account" and checks the credential that is sent, the
 * alerts, the events and the moment the sign-up ends. Provider dialogs, sign-in and HTTP are
 * mocked, while the screen and its hooks run as they are. createAccount opens the screen and
 * presses once; a test that needs another attempt presses again on the same screen, with its
 * answers queued beforehand.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { loginWithApple } from '@/auth/login/appleLogin';
import { login } from '@/auth/login/login';
import { t } from '@/core/i18n/translate';
import { httpRequest } from '@/core/request/cancellable';
import { accountEpics } from '@/data/account/epics';
import { googleLogout, loginWithFacebook, loginWithGoogle } from '@/data/account/socialSignIn';
import { signedUp } from '@/data/general/selectors';
import { pressBack } from '@/tools/jest/backButton';
import { openInFirstRun, pass, press } from '@/tools/jest/firstRun';
import { LayerHost } from '@/ui/layers/LayerHost';
import { GeneralTermsScreen } from './GeneralTermsScreen';

jest.mock('@/auth/login/login');
jest.mock('@/auth/login/appleLogin');
jest.mock('@/core/request/cancellable');
jest.mock('@/data/account/socialSignIn');
jest.useFakeTimers();

type Props = Parameters<typeof GeneralTermsScreen>[0];
type Params = Props['route']['params'];

const AS_NEW = { acceptTerms: true, acceptPrivacy: true, checkHomeInvites: true, signUpFlow: true };
const APPLE = {
  authorizationCode: 'code',
  email: 'anna@example.com',
  fullName: { givenName: 'Anna', familyName: 'Lind' },
};
const DIALOGS = { facebook: loginWithFacebook, google: loginWithGoogle, apple: loginWithApple };
const signIn = jest.mocked(login);

const WithOverlays = (props: Props) => (
  <LayerHost>
    <GeneralTermsScreen {...props} />
  </LayerHost>
);

/**
 * Only Facebook and Google get an answer, because Apple's credential goes to the sign-in without a
 * server check. `validation` is a fixed answer or, as in the retry test, a function that gives a
 * new one for each request.
 */
async function createAccount(params: Params, validation: unknown = { validateSignUpData: true }) {
  const answers = { validateFacebookSignUpData: validation, validateGoogleSignUpData: validation };
  const app = openInFirstRun(WithOverlays, { params, epic: accountEpics, answers });
  await press('Create account');
  return app;
}

beforeEach(() => {
  // This forgets calls but keeps implementations, so the defaults are set again below; otherwise
  // the lasting rejection in the test of Apple's address would reach the next test.
  jest.clearAllMocks();
  signIn.mockResolvedValue();
  jest.mocked(loginWithFacebook).mockResolvedValue({ accessToken: 'f' });
  jest.mocked(loginWithGoogle).mockResolvedValue({ accessToken: 'g' });
  jest.mocked(httpRequest).mockResolvedValue({ data: { shareHomeInvites: [] } });
});
afterEach(() => pass(1000));

test('Cancel leaves the terms, and Back does not', async () => {
  const { navigation } = openInFirstRun(WithOverlays, { params: { authType: 'google' } });
  expect(pressBack()).toBe(true);
  expect(navigation.goBack).not.toHaveBeenCalled();
  await press('Cancel');
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test.each<[Params, object]>([
  [{ authType: 'facebook' }, { facebookToken: 'f' }],
  [{ authType: 'google' }, { googleTokens: { access_token: 'g' } }],
  [
    { authType: 'apple', authData: APPLE },
    { appleCode: 'code', email: APPLE.email, firstName: 'Anna', lastName: 'Lind' },
  ],
])('%j signs in with both consents, welcomes, and then ends the sign-up', async (params, credential) => {
  const { state, events } = await createAccount(params);
  expect(signIn.mock.calls.map(([sent]) => sent)).toEqual([{ ...credential, ...AS_NEW }]);
  expect(loginWithApple).not.toHaveBeenCalled();
  expect(events).toContainEqual([`fs_btn_signup_method_${params.authType}`, {}]);

  // The end comes exactly 3000 ms on from here: at 2999 the welcome is shown and signedUp is still
  // false, and one more millisecond turns it true.
  await pass(2999);
  expect([Boolean(screen.queryByText(/Welcome/)), signedUp(state())]).toEqual([true, false]);
  await pass(1);
  expect(signedUp(state())).toBe(true);
});

test.each([
  ['facebook', 'FACEBOOK', '[Signup:fbSDKError]'],
  ['google', 'GOOGLE', '[Signup:googleSDKError]'],
  ['apple', 'APPLE', '[Signup:appleSDKError]'],
] as const)(
  'a dialog of %s says nothing when it is cancelled, and something when it fails',
  async (authType, method, errorType) => {
    // One rejection is queued for each press: the first dialog is cancelled, the second breaks.
    // Hence no alert after the first press, one after the second, and an event for both.
    jest
      .mocked(DIALOGS[authType])
      .mockRejectedValueOnce({ type: 'canceledByUser' })
      .mockRejectedValueOnce('broken');
    const { alerts, events } = await createAccount({ authType });
    expect(alerts).toEqual([]);
    await press('Create account');

    expect(alerts).toEqual([['Oops!', t(`signUpScreen.${authType}RegisterFailModalDescription`)]]);
    expect(googleLogout).toHaveBeenCalledTimes(authType === 'google' ? 1 : 0);
    expect(events.filter(([name]) => name === 'err_account_creation').map(([, values]) => values)).toEqual([
      { errorType: 'canceledByUser', method, error: '' },
      { errorType, method, error: 'broken' },
    ]);
  },
);

test('after a refused token, and after a failed sign-in, the next press tries all of it again', async () => {
  // Each check takes one verdict. The first press gets false and stops at 'Validation failed'; the
  // second gets true but meets the rejected sign-in; the third gets true, signs in and reaches the
  // welcome.
  const verdicts = [false, true, true];
  signIn.mockRejectedValueOnce(new Error('Error occurred'));
  const { alerts } = await createAccount({ authType: 'facebook' }, () => ({
    validateSignUpData: verdicts.shift(),
  }));
  await press('Create account');
  await pass(1000);
  await press('Create account');

  expect(alerts).toEqual([
    ['Oops!', 'Validation failed'],
    ['Oops.', 'Something went wrong'],
  ]);
  expect(screen.getByText(/Welcome/)).toBeTruthy();
});

test('two presses sign in once, and a dialog that ends after the person has left signs nobody in', async () => {
  openInFirstRun(WithOverlays, {
    params: { authType: 'google' },
    epic: accountEpics,
    answers: { validateGoogleSignUpData: { validateSignUpData: true } },
  });
  const button = screen.getByRole('button', { name: 'Create account' });
  // Both presses share one act, so the second starts before the first check is answered.
  // useValidation goes on only with the latest check, so the first gives false and one sign-in
  // remains.
  await act(async () => [fireEvent.press(button), fireEvent.press(button)]);
  expect(signIn).toHaveBeenCalledTimes(1);
  screen.unmount();

  let endDialog = (_: { accessToken: string }) => {};
  jest.mocked(loginWithFacebook).mockReturnValue(new Promise((resolve) => (endDialog = resolve)));
  await createAccount({ authType: 'facebook' });
  screen.unmount();
  // The dialog answers after the unmount, so the validation gives false. The count is still the 1
  // from the first half of the test.
  await act(async () => endDialog({ accessToken: 'f' }));
  expect(signIn).toHaveBeenCalledTimes(1);
});

test.each([
  [null, 'loginScreen.appleLoginFailNoEmail'],
  [APPLE.email, 'signUpScreen.appleRegisterFailModalDescription'],
] as const)('a failed sign-in with the address %s from Apple says %s', async (email, text) => {
  // Both rows carry an authorization code, so the address alone decides: null gives the text about
  // the missing e-mail, an address the general one.
  jest.mocked(loginWithApple).mockResolvedValue({ ...APPLE, email });
  signIn.mockRejectedValue(new Error('Unauthorized'));
  const { alerts } = await createAccount({ authType: 'apple' });
  expect(alerts).toEqual([['Oops!', t(text)]]);
});

test('a slow sign-in is told once, and ends the sign-up by itself when the person has left meanwhile', async () => {
  let answer = () => {};
  signIn.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const { alerts, state } = await createAccount({ authType: 'google' });
  await pass(20_000);
  expect(alerts.map(([title]) => title)).toEqual(['Slow connection']);

  screen.unmount();
  // With the screen gone there is no welcome to lead to the end, so useSignUpLogin dispatches it
  // as soon as the login resolves.
  await act(async () => answer());
  expect(signedUp(state())).toBe(true);
});
