/*
 * Opens the account page over an empty screen with a real store and checks what reaches the server
 * and what stays on the page. The tests cover deleting the account, saving a name, the end of a
 * session and the security rows. Requests succeed unless a test queues a failure for the next
 * call, and store actions stand in for news from the server.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { httpRequest } from '@/core/request/cancellable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { isAuthenticated } from '@/core/session/selectors';
import { updateUserNameRequest } from '@/data/account/requests';
import { AUTHENTICATE, fetchUser, toggleAppLock, updateUserName } from '@/data/general/actions';
import { APP_LOCK_STATE } from '@/data/general/constants';
import { HttpError } from '@/platform/connection/http';
import { pressBack } from '@/tools/jest/backButton';
import { answerDialog } from '@/tools/jest/dialogs';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { stateAfter } from '@/tools/jest/state';
import { openSettingsPage, registerSettingsPages } from '@/ui/settings/pages';
import { AccountSettingsScreen } from './AccountSettingsScreen';

jest.mock('@/core/request/cancellable', () => ({ httpRequest: jest.fn(async () => ({})) }));
jest.mock('@/data/account/requests', () => ({ updateUserNameRequest: jest.fn(async () => {}) }));
jest.mock('@/auth/invites/CheckInvitesOverlay', () => ({ CheckInvitesOverlay: () => null }));

/**
 * There is no last name and no word of a password, which the delete question and the first
 * security rows depend on.
 */
const BO = { userId: 'u1', token: 'secret', firstName: 'Bo' };

/**
 * Clears the name request's earlier calls, since the mock outlives a single test, and registers
 * the page before opening it by name.
 */
function openAccount() {
  jest.useFakeTimers();
  jest.mocked(updateUserNameRequest).mockClear();
  registerSettingsPages({ account: () => AccountSettingsScreen });
  const { store } = renderScreen(null, stateAfter({ type: AUTHENTICATE.REQUEST, payload: BO }));
  act(() => openSettingsPage('account', screenProps<'HomeStart'>()));
  return store;
}

test('the account is deleted only by the exact word, in any letter case, typed in this opening of the dialog, while the server answers', async () => {
  const store = openAccount();
  const type = (text: string) =>
    fireEvent.changeText(screen.getByTestId('Settings.SettingsModal.DeleteHomeName'), text);
  // Presses "Delete", gives the request half a second, and tells whether the session has ended.
  // That is the sign of a deleted account used here.
  const deletes = async () => {
    fireEvent.press(screen.getByText('Delete'));
    await act(async () => wait(500));
    return !isAuthenticated(store.getState());
  };

  press('Delete account');
  expect(screen.getByText('Are you sure you want to delete the user Bo?')).toBeTruthy();
  type('delete');
  // Back closes the dialog with the right word still in it. The next opening must start empty, so
  // "Delete" does nothing there.
  act(() => void pressBack());
  press('Delete account');
  expect(await deletes()).toBe(false);
  // A trailing space, a longer word that begins correctly and the Swedish word are each refused,
  // so the text is neither trimmed nor matched by its start.
  for (const wrong of ['delete ', 'deleted', 'radera']) {
    type(wrong);
    expect(await deletes()).toBe(false);
  }
  type('DeLeTe');
  // Replaces the system dialog with a recorder, so its title and text can be compared.
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  jest.mocked(httpRequest).mockRejectedValueOnce(new HttpError('The server could not be reached'));
  expect(await deletes()).toBe(false);
  expect(alert.mock.calls).toEqual([
    ['Your account was not deleted', expect.stringContaining('cannot be reached'), expect.anything(), {}],
  ]);

  // The page is opened anew because confirming a deletion closes it before the server has
  // answered.
  act(() => openSettingsPage('account', screenProps<'HomeStart'>()));
  press('Delete account');
  type('delete');
  expect(await deletes()).toBe(true);
});

test('a name without an answer is offered again, and gives way to a newer one of the account', async () => {
  const store = openAccount();
  // Only the first try fails; "Try again" gets the mock's default success.
  jest.mocked(updateUserNameRequest).mockRejectedValueOnce(new HttpError('The answer was lost'));
  const lastName = screen.getByLabelText('Last name');
  fireEvent(lastName, 'focus');
  fireEvent.changeText(lastName, 'Ek');
  await act(async () => void fireEvent(lastName, 'submitEditing'));
  expect(screen.getByText('Bo Ek')).toBeTruthy();

  // A newer name arrives while the dialog about the lost answer is open. The retry still sends
  // 'Ek', but the page keeps 'Lind'.
  act(() => void store.dispatch(updateUserName.success({ firstName: 'Bo', lastName: 'Lind' })));
  await act(async () => answerDialog('Try again'));
  expect(screen.getByText('Bo Lind')).toBeTruthy();
  // Under one key, so that the server knows what came in between.
  const [first, again] = jest.mocked(updateUserNameRequest).mock.calls;
  // The second argument is the key. The retry has to repeat it along with the same variables.
  expect(first).toEqual([{ id: 'u1', lastName: 'Ek' }, expect.any(String)]);
  expect(again).toEqual(first);
});

test('a typed name is not sent once the session has ended', () => {
  const store = openAccount();
  fireEvent.changeText(screen.getByLabelText('Last name'), 'Ek');
  // The field disappears with text in it that was never submitted, and its removal must not
  // trigger a save.
  act(() => void store.dispatch({ type: DEAUTHENTICATE.REQUEST }));
  expect(screen.queryByLabelText('Last name')).toBeNull();
  expect(updateUserNameRequest).not.toHaveBeenCalled();
});

test('the security rows follow the account’s password and the lock', () => {
  const store = openAccount();
  // Reads the labels in screen order, limited to those that begin with "Change" or "App lock".
  const rows = () =>
    screen.getAllByLabelText(/^(Change|App lock)/).map((row) => row.props.accessibilityLabel);
  expect(rows()).toEqual(['App lock, Read more']);

  act(() => {
    store.dispatch(fetchUser.success({ id: 'u1', hasPassword: true }));
    store.dispatch(toggleAppLock(APP_LOCK_STATE.ON_START, true));
  });
  // A known password brings the two "Change" rows. One of the two lock settings reads "Partial",
  // and both together read "Active".
  expect(rows()).toEqual(['Change password', 'Change e-mail', 'App lock, Partial']);

  act(() => void store.dispatch(toggleAppLock(APP_LOCK_STATE.ON_SWITCH, true)));
  expect(rows()).toContain('App lock, Active');
});
