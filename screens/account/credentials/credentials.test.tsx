/*
 * Drives the two credential screens through a real store, with only the request layer and the
 * remote flag mocked. Server checks are answered by queuing one result on httpRequest before the
 * press or blur that asks. The final changes are answered by dispatching their success or error
 * action by hand. Timers are fake throughout, so a test has to move the clock itself before a
 * popup that waits for the loading overlay can be found.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { httpRequest } from '@/core/request/cancellable';
import { AUTHENTICATE, changePassword, completeChangeEmail, fetchUser } from '@/data/general/actions';
import { HttpError } from '@/platform/connection/http';
import { renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { ChangeEmailScreen } from './ChangeEmailScreen';
import { ChangePasswordScreen } from './ChangePasswordScreen';

jest.mock('@/core/request/cancellable');
// The flag is on for whatever reads it through useRemoteFlag, so these tests cover only that
// branch.
jest.mock('@/core/remoteConfig', () => ({ useRemoteFlag: () => ({ value: true, source: 'remote' }) }));

const goBack = jest.fn();
/**
 * The signed-in person. The userId comes back as id in the expected actions, and the email is what
 * the first step shows.
 */
const BO = {
  type: AUTHENTICATE.REQUEST,
  payload: { userId: 'u1', email: 'bo@example.com', token: 'secret' },
};
/**
 * Queues one failure for the next request only. jest.clearAllMocks forgets recorded calls but not
 * queued answers, so a test has to use up what it queues or the next one receives it.
 */
const refuse = (error: object) =>
  jest.mocked(httpRequest).mockRejectedValueOnce(new HttpError('', 400, { errors: [error] }));
/**
 * checkPassword reads the reason from details[0].reason and returns it as a string, so no alert is
 * shown for this failure.
 */
const wrongPassword = () => refuse({ details: [{ reason: 'wrongPassword' }] });
const accept = (field: string) => jest.mocked(httpRequest).mockResolvedValueOnce({ data: { [field]: true } });
/**
 * The variables of the requests so far, oldest first. The list grows within a test, which is why
 * the expected lengths run 1, 2, 3.
 */
const asked = () => jest.mocked(httpRequest).mock.calls.map(([{ variables }]) => variables);

const settle = (task: () => void) =>
  act(async () => {
    task();
    // Zero milliseconds still runs the timers that are due and lets promise callbacks follow, so a
    // mocked answer has reached the screen when settle returns.
    await jest.advanceTimersByTimeAsync(0);
  });
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const press = (name: string) => settle(() => fireEvent.press(screen.getByRole('button', { name })));
const field = (name: string) => screen.getByLabelText(name);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

describe('changing the password', () => {
  const OLD = 'Enter old password';
  const NEW = 'Enter new password';
  // Leaving the old password field is what starts its check, so a blur stands for the request.
  const leave = (name: string) => settle(() => fireEvent(field(name), 'blur', { nativeEvent: {} }));

  // The store already holds a successful change before the screen mounts, as if left from an
  // earlier visit.
  function open() {
    const props = screenProps<'ChangePasswordScreen'>({ goBack });
    return renderScreen(<ChangePasswordScreen {...props} />, stateAfter(BO, changePassword.success())).store;
  }

  test('a refused password is sent again only by "Next" or after a change, and takes back what was typed meanwhile', async () => {
    open();
    expect(field(OLD).props.secureTextEntry).toBe(true);
    await leave(OLD);
    expect(asked()).toEqual([]);

    // The leading space is deliberate: the request below must carry ' wrong 1' untrimmed.
    fireEvent.changeText(field(OLD), ' wrong 1');
    fireEvent.changeText(field(NEW), 'new');
    wrongPassword();
    // Not awaited yet, so the next line types while the answer is still outstanding. Awaiting here
    // would let the check finish first and test nothing.
    const check = leave(OLD);
    fireEvent.changeText(field(NEW), 'new 123');
    await check;
    expect(screen.getByDisplayValue('new')).toBe(field(NEW));
    // The same refused text sends nothing on a second blur, so the count stays at one.
    await leave(OLD);
    expect(asked()).toEqual([{ password: ' wrong 1' }]);
    expect(screen.getByText(/That password is incorrect/)).toBeTruthy();
    wrongPassword();
    await press('Next');
    expect(asked()).toHaveLength(2);

    fireEvent.changeText(field(OLD), 'right 1');
    accept('checkPassword');
    await leave(OLD);
    expect(asked()).toHaveLength(3);
    expect(field(OLD).props.editable).toBe(false);
  });

  test('a success from an earlier visit is forgotten, a failure ends the wait, and the next success is told', async () => {
    const store = open();
    const dispatch = jest.spyOn(store, 'dispatch');
    // Long enough for a popup to appear if the old success were still taken for a new one.
    await pass(1000);
    expect(screen.queryByText('Password changed')).toBeNull();

    fireEvent.changeText(field(OLD), 'old 123');
    fireEvent.changeText(field(NEW), 'new 123');
    const submit = async () => {
      await press('Done');
      await press('Confirm');
      expect(screen.getByLabelText('Loading')).toBeTruthy();
    };
    await submit();
    expect(dispatch).toHaveBeenCalledWith(
      changePassword.fetch({
        id: 'u1',
        email: 'bo@example.com',
        oldPassword: 'old 123',
        newPassword: 'new 123',
        newPasswordConfirm: 'new 123',
      }),
    );
    await settle(() => store.dispatch(changePassword.error({ error: null })));
    await pass(1000);
    expect(screen.queryByLabelText('Loading')).toBeNull();

    // The same change goes out again, which works because a failure clears the one useSubmission
    // remembers as sent.
    await submit();
    await settle(() => store.dispatch(changePassword.success()));
    await pass(1000);
    expect(screen.getByText('Password changed')).toBeTruthy();
    await press('Confirm');
    expect(goBack).toHaveBeenCalledTimes(1);
  });
});

test('an address is changed step by step, with the password as it was typed', async () => {
  const props = screenProps<'ChangeEmailScreen'>({ goBack });
  const { store } = renderScreen(<ChangeEmailScreen {...props} />, stateAfter(BO));
  const dispatch = jest.spyOn(store, 'dispatch');
  expect(screen.getByText('bo@example.com')).toBeTruthy();
  await press('Continue');
  await press('Confirm');

  // The trailing space must survive both the check and the final change three steps later.
  fireEvent.changeText(field('First, enter your password'), 'secret 1 ');
  accept('checkPassword');
  await press('Continue');
  expect(asked()).toEqual([{ password: 'secret 1 ' }]);

  fireEvent.changeText(field('Enter new e-mail'), ' new@example.com ');
  // Only the exact text 'The email is already in use' gives the first title; another message gives
  // the general one. Neither refusal leaves the step, so "Continue" can be pressed again.
  for (const [message, title] of [
    ['The email is already in use', 'E-mail already in use'],
    ['Resting', 'Something went wrong'],
  ] as const) {
    refuse({ message });
    await press('Continue');
    expect(screen.getByText(title)).toBeTruthy();
    await press('Ok');
  }
  accept('changeEmail');
  await press('Continue');
  // The last of four requests: one password check, two refusals and this one. The spaces typed
  // around the address are gone.
  expect(asked().at(-1)).toEqual({ newEmail: 'new@example.com' });
  await press('Confirm');

  fireEvent.changeText(field('Enter validation code'), '123456');
  await press('Continue');
  const change = { newEmail: 'new@example.com', confirmationCode: '123456', password: 'secret 1 ', id: 'u1' };
  expect(dispatch).toHaveBeenCalledWith(completeChangeEmail.fetch(change));
  // Told by whoever found it out.
  await settle(() => store.dispatch(completeChangeEmail.error({ error: new HttpError('No answer') })));
  await pass(1000);
  // An HttpError gets no popup here, while the undefined error below is shown as a wrong code.
  expect(screen.queryByText('Incorrect code')).toBeNull();
  await press('Continue');
  await settle(() => store.dispatch(completeChangeEmail.error({ error: undefined })));
  await pass(1000);
  expect(screen.getByText('Incorrect code')).toBeTruthy();
  await press('Confirm');

  await press('Continue');
  await settle(() => store.dispatch(completeChangeEmail.success()));
  // Checked before the clock moves, because the account is fetched at once and not after the
  // popup.
  expect(dispatch).toHaveBeenCalledWith(fetchUser.fetch({ id: 'u1' }));
  // What a second press has sent.
  await settle(() => store.dispatch(completeChangeEmail.error({ error: undefined })));
  // The first outcome has already settled the wait, so a late failure cannot replace the success.
  expect(screen.queryByText('Incorrect code')).toBeNull();
  await pass(1000);
  expect(screen.getByText('E-mail changed')).toBeTruthy();
  await press('Confirm');
  expect(goBack).toHaveBeenCalledTimes(1);
});
