/*
 * Plays a person's presses against answers from the server, for someone without shared homes, and
 * compares the saves, the drawn switches and the logged events. Presses go through the screen,
 * while what happens elsewhere is dispatched straight into the store. The order matters: what a
 * save holds depends on what the store held before it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Analytics } from '@/core/analytics/analytics';
import type { AppAction } from '@/core/store/types';
import {
  fetchUser,
  UPDATE_PUSH_NOTIFICATION_SETTINGS,
  updatePushNotificationSettings,
} from '@/data/general/actions';
import { redrawScreen, renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { NotificationsScreen } from './NotificationsScreen';

jest.mock('@/core/analytics/analytics');
jest.mock('@/core/remoteConfig', () => ({
  // The flag is on for 'push' and off for 'mail', and neither has the source 'default', so the
  // screen has to say that no e-mails are sent.
  useRemoteFlag: (key: string) => ({ value: key === 'push', source: 'remote' }),
}));

test('a switch is saved with those that are not saved yet, and follows what was set elsewhere', () => {
  const { store } = renderScreen(null);
  const dispatch = jest.spyOn(store, 'dispatch');
  redrawScreen(<NotificationsScreen {...screenProps<'Notifications'>()} />);
  // The spy also catches the actions that the test dispatches itself, hence the filter on the
  // UPDATE type.
  const saved = () =>
    dispatch.mock.calls
      .map(([action]) => action as unknown as { type: string; payload: { settings: object } })
      .filter(({ type }) => type === UPDATE_PUSH_NOTIFICATION_SETTINGS.UPDATE)
      .map(({ payload }) => payload.settings);
  const turn = (title: string) => {
    const toggle = screen.getByLabelText(title);
    fireEvent(toggle, 'valueChange', !toggle.props.value);
  };
  expect(screen.queryByLabelText('Information added by user')).toBeNull();
  expect(screen.getByText('This home server sends no e-mails.')).toBeTruthy();

  turn('Information provided by Vorla');
  const happen = (action: AppAction) => act(() => void store.dispatch(action));
  // The first value is news from elsewhere. The second contradicts the press above, which has no
  // answer yet and must survive.
  const settings = { receivePushNewTodoAndTip: false, receivePushInfoProvidedByVorla: true };
  happen(fetchUser.success({ id: 'u1', settings }));
  turn('Reminder of unfinished activities');

  const first = { receivePushInfoProvidedByVorla: false };
  const both = { ...first, receivePushActivityReminder: false };
  happen(updatePushNotificationSettings.success({ ...both, receivePushNewTodoAndTip: true }));
  expect(screen.getByLabelText("New Todo's and Tips").props.on).toBe(true);
  turn('Reminder of unfinished activities');
  // The second save repeats the first switch because the store still says true for it. After the
  // success both are stored, so the third save holds one field.
  expect(saved()).toEqual([first, both, { receivePushActivityReminder: true }]);
  expect(jest.mocked(Analytics.logEvent).mock.calls.map(([, params]) => params)).toEqual([
    { action: 'yes' },
    { action: 'yes' },
    { action: 'no' },
  ]);
});
