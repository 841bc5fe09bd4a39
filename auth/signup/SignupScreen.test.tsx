/*
 * Takes the sign-up screen through its three steps with the requests mocked, mostly to pin down
 * what happens when answers come late, twice or after a retry. reachTerms walks the ordinary way
 * to the terms, and hold keeps a single answer back until the test gives it. Time is faked, so the
 * limits on waiting and greeting are checked to the millisecond.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RequestError } from '@/core/request/query';
import { createAccountRequests, loginRequest, validateSignUpDataRequest } from '@/data/account/requests';
import { AUTHENTICATE } from '@/data/general/actions';
import { pressBack } from '@/tools/jest/backButton';
import { openInFirstRun, pass, press } from '@/tools/jest/firstRun';
import { ChangeEmailTabs } from './SignUpTabs';
import { SignupScreen } from './SignupScreen';

jest.mock('@/data/account/requests');
jest.mock('@/data/socket/client');
jest.mock('@/core/request/token');
jest.useFakeTimers();

const ANNA = { id: 'u1', token: 'secret' };
const validate = jest.mocked(validateSignUpDataRequest);
const signIn = loginRequest as jest.Mock;
const [fetchRequest, cancelRequest] = [jest.fn(), jest.fn()];

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

/** Keeps the next call waiting, and gives the function that answers it. */
function hold(request: jest.Mock | typeof validate) {
  // A placeholder until the Promise below is built. Its executor runs at once, so the real resolve
  // is in place before hold returns.
  let answer = (_value: unknown) => {};
  (request as jest.Mock).mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  // The async act lets the promise callbacks and the state updates they cause finish before the
  // test goes on.
  return (value: unknown) => act(async () => answer(value));
}

async function reachTerms() {
  const app = openInFirstRun(SignupScreen);
  type('Enter e-mail', ' anna@example.com ');
  await press('Continue');
  type('Create a password', 'birch1 ');
  await press('Continue');
  return app;
}

beforeEach(() => {
  // mockReset also drops answers queued with mockReturnValueOnce, so one that a test never used
  // cannot leak into the next. It removes the defaults too, which is why they are set again
  // afterwards.
  for (const request of [validate, signIn, fetchRequest, cancelRequest]) request.mockReset();
  validate.mockResolvedValue({ isValid: true });
  signIn.mockResolvedValue(ANNA);
  fetchRequest.mockResolvedValue({});
  jest.mocked(createAccountRequests).mockResolvedValue({ fetchRequest, cancelRequest });
});

test('the server is asked at each step, and the steps are counted, the creation only once', async () => {
  const { events, navigation } = await reachTerms();
  expect(validate.mock.calls).toEqual([
    [{ email: 'anna@example.com' }],
    [{ email: 'anna@example.com', password: 'birch1 ' }],
  ]);
  fetchRequest.mockRejectedValue(new Error('Error occurred'));
  await press('Create account');
  // The retry fails as well, yet 'btn-terms-signup' is expected once below, because createAccount
  // logs only its first attempt.
  await press('Create account');
  // Leaving is possible again because the creation has failed; while it was running, cancel would
  // do nothing.
  act(() => void pressBack());

  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(events.filter(([name]) => name?.startsWith('fs_'))).toEqual([
    ['fs_btn_signup_method_general', { tab: 'email' }],
    ['fs_btn_signup_method_general', { tab: 'password' }],
    ['fs_btn_signup_method_general', { tab: 'terms' }],
    ['fs_scr_tc_and_privacy_summary', { source: 'general' }],
    ['fs_btn_signup_method_general', { tab: 'btn-terms-signup' }],
    ['fs_btn_signup_cancel_method_general', { tab: 'terms' }],
  ]);
});

test('an answer about an address that has been changed since, or a second answer, moves nothing', async () => {
  openInFirstRun(SignupScreen);
  // The held answers are handed out in the order of the calls: one to the first "Continue", the
  // other two to the double press further down.
  const [answerOld, answerFirst, answerSecond] = [hold(validate), hold(validate), hold(validate)];
  type('Enter e-mail', 'anna@example.co');
  await press('Continue');
  type('Enter e-mail', 'anna@example.com');
  // Typing the longer address has raised the round from 1 to 2, so this answer to a question of
  // round 1 is dropped.
  await answerOld({ isValid: true });
  await press('Continue');
  await press('Continue');
  await answerFirst({ isValid: true });
  type('Create a password', 'birch1');
  // Both presses asked in round 2. The first answer and the typing after it have raised the round
  // to 4, so this refusal neither shows an alert nor moves the step.
  await answerSecond({ errorType: 'noInternet' });
  await press('Continue');
  expect(screen.getByLabelText('Password, Done')).toBeTruthy();
});

test('after a while the request is given up, and that is not blamed on the server', async () => {
  await reachTerms();
  const answer = hold(fetchRequest);
  await press('Create account');
  await pass(27_999);
  expect(cancelRequest).not.toHaveBeenCalled();
  // The millisecond that completes the 28,000 of LONGEST_WAIT.
  await pass(1);
  expect(cancelRequest).toHaveBeenCalled();
  // Resolving with a rejected promise makes the held request fail. That late failure must not
  // replace the message about the connection which giving up has already set.
  await answer(Promise.reject(new Error('Aborted')));
  expect(screen.getByText(/connection to internet is weak/)).toBeTruthy();
});

test.each([
  ['by its reason', new RequestError('No', 'accountAlreadyExists', 400)],
  ['by its text', new RequestError('User already exists', null, 400)],
])(
  'an account that exists, told %s, fails the first attempt and is signed in to by the next',
  async (_, refusal) => {
    const { navigation } = await reachTerms();
    fetchRequest.mockRejectedValue(refusal);
    await press('Create account');
    // On a first attempt "already exists" is a real refusal, so no sign-in is tried. Only a retry
    // takes it as a sign that the account may be there from before.
    expect(signIn).not.toHaveBeenCalled();
    await press('Create account');
    // The welcome stays for 3000 ms before it leads on: after 2999 nothing has moved, and one more
    // is enough.
    await pass(2999);
    expect(navigation.navigate).not.toHaveBeenCalled();
    await pass(1);
    expect(navigation.navigate).toHaveBeenCalledWith('SignUpUserInfo');
  },
);

test.each([
  ['succeeds', () => ANNA],
  ['fails', () => Promise.reject(new Error('Error occurred'))],
])('a sign-in that %s after a later one has succeeded changes nothing', async (_, outcome) => {
  const { actions } = await reachTerms();
  const answerFirst = hold(signIn);
  await press('Create account');
  // The wait runs out and the attempt counts as failed, which brings the button back for a second
  // one. The first sign-in is still held.
  await pass(28_000);
  await press('Create account');
  await answerFirst(outcome());
  expect(screen.getByText(/Welcome/)).toBeTruthy();
  // However the older sign-in ends, the session has been asked for only once.
  expect(actions.filter(({ type }) => type === AUTHENTICATE.REQUEST)).toHaveLength(1);
});

// The expected labels show that 'newEmail' reads as "E-mail", and that the current step carries no
// "Done".
test('the bar for a change of address marks what is done and where one is', () => {
  render(<ChangeEmailTabs tabbarType="verify" checkedButtons={['password', 'newEmail']} />);
  expect(
    screen.getAllByRole('listitem').map(({ props }) => [props['aria-label'], props['aria-current']]),
  ).toEqual([
    ['Password, Done', undefined],
    ['E-mail, Done', undefined],
    ['Validation', 'step'],
  ]);
});
