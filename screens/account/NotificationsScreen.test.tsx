import { act, fireEvent, screen } from '@testing-library/react-native';
import { Analytics } from '@/core/analytics/analytics';
import { fetchUser, UPDATE_PUSH_NOTIFICATION_SETTINGS } from '@/data/general/actions';
import { redrawScreen, renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { NotificationsScreen } from './NotificationsScreen';

jest.mock('@/core/analytics/analytics');
jest.mock('@/core/remoteConfig', () => ({
  useRemoteFlag: (key: string) => ({ value: key === 'push', source: 'remote' }),
}));

test('a switch is saved with all others, also with those that the server tells of only later', () => {
  const { store } = renderScreen(null);
  const dispatch = jest.spyOn(store, 'dispatch');
  redrawScreen(<NotificationsScreen {...screenProps<'Notifications'>()} />);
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
  const settings = { receivePushNewTodoAndTip: false, receivePushInfoProvidedByVorla: true, other: 1 };
  act(() => void store.dispatch(fetchUser.success({ id: 'u1', settings })));
  turn('Reminder of unfinished activities');
  turn('Reminder of unfinished activities');

  const first = { receivePushInfoProvidedByVorla: false };
  expect(saved()).toEqual([
    first,
    { ...settings, ...first, receivePushActivityReminder: false },
    { ...settings, ...first, receivePushActivityReminder: true },
  ]);
  expect(jest.mocked(Analytics.logEvent).mock.calls.map(([, params]) => params)).toEqual([
    { action: 'yes' },
    { action: 'yes' },
    { action: 'no' },
  ]);
});
