/*
 * Renders both login screens against a mocked login request and checks which button is offered,
 * what is sent and how a failure is told. The first test drives the screen with both fields; the
 * others run once for each screen, since the two share useSignIn. Failures are told from a timer,
 * so the clock has to be moved before a message can be looked for.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { EMPTY } from 'rxjs';
import { RequestError } from '@/core/request/query';
import { loginRequest } from '@/data/account/requests';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { screenProps } from '@/tools/jest/screenProps';
import { LayerHost } from '@/ui/layers/LayerHost';
import { LoginScreen } from './LoginScreen';
import { LoginWithEmailScreen } from './LoginWithEmailScreen';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('@/core/analytics/analytics');
jest.mock('@/data/account/requests');
jest.mock('@/platform/services/reporting');
jest.useFakeTimers();

/**
 * Silenced as well as watched. clearAllMocks forgets the calls between tests but leaves this empty
 * implementation in place.
 */
const alert = jest.spyOn(Alert, 'alert').mockImplementation();

const type = (field: string, text: string) => {
  fireEvent(screen.getByLabelText(field), 'focus');
  fireEvent.changeText(screen.getByLabelText(field), text);
};
/**
 * getByText throws unless exactly one element matches, so each use also proves that the three
 * labels never stand side by side at that moment.
 */
const offered = () => screen.getByText(/^(Sign in|Next|Forgot password\?)$/).props.children;

beforeEach(() => {
  jest.clearAllMocks();
  startEpics(() => EMPTY);
});
// Timers left over from one test run out here, inside act, so that their state updates do not
// reach the next test.
afterEach(() => act(() => jest.runOnlyPendingTimers()));

test('the one button follows what has been typed, and a second press sends nothing more', () => {
  // A promise that never settles keeps the first sign-in running, so the second press meets one
  // under way.
  jest.mocked(loginRequest).mockReturnValue(new Promise(() => {}));
  render(<LoginScreen {...screenProps<'Login'>()} />);
  expect(offered()).toBe('Forgot password?');
  type('E-mail', ' ann@example.com ');
  expect(offered()).toBe('Next');
  type('Password', 'birch');
  expect(offered()).toBe('Forgot password?');
  expect(screen.getByText('At least 6 letters and numbers')).toBeTruthy();

  type('Password', 'birch1234 ');
  fireEvent.press(screen.getByText('Sign in'));
  fireEvent.press(screen.getByText('Sign in'));
  // The address has lost its outer spaces, while the space at the end of the password is kept.
  expect(jest.mocked(loginRequest).mock.calls).toEqual([
    [{ email: 'ann@example.com', password: 'birch1234 ' }],
  ]);
});

describe.each([
  ['with both fields', () => <LoginScreen {...screenProps<'Login'>()} />],
  [
    'with the address known',
    () => <LoginWithEmailScreen {...screenProps<'LoginWithEmail'>({}, { email: 'ann@example.com' })} />,
  ],
])('the screen %s', (_, Screen) => {
  async function failWith(failure: Error) {
    jest.mocked(loginRequest).mockRejectedValue(failure);
    render(
      <LayerHost>
        <Screen />
      </LayerHost>,
    );
    await act(async () => fireEvent(screen.getByLabelText('Password'), 'submitEditing'));
    // useSignIn tells the failure from a setTimeout without a delay. Under fake timers it fires
    // only when the clock is advanced, even by 0.
    act(() => jest.advanceTimersByTime(0));
  }

  test('warns of the lock', async () => {
    await failWith(new RequestError('No', 'accountLockWarning', 400));
    expect(screen.getByRole('alert')).toHaveTextContent(/will be locked/);
    expect(alert).not.toHaveBeenCalled();
  });

  test.each([
    [new RequestError('No', 'noAccount', 400), "Couldn't find an account"],
    [new RequestError('Too many tries', 'tooMany', 429), 'Too many tries'],
    [new HttpError('Timed out'), 'The server does not answer'],
  ])('puts %s into words', async (failure, words) => {
    await failWith(failure);
    // Only title and message are compared. The HttpError is built without a status and so becomes
    // "does not answer", while 'Too many tries' is the failure's own message passed on.
    expect(alert.mock.lastCall?.slice(0, 2)).toEqual(['Oops!', expect.stringContaining(words)]);
  });
});
