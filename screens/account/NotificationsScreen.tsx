import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { pushNotificationsSettingsJS } from '@/data/general/selectors';
import { NotificationTypes } from '@/data/notification/constants';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useAccount } from './useAccount';

const TITLES = {
  [NotificationTypes.receivePushInfoAddedByUser]: 'settings.addedByUser',
  [NotificationTypes.receivePushInfoUpdatedByUser]: 'settings.updatedByUser',
  [NotificationTypes.receivePushInfoProvidedByVorla]: 'settings.vorlaInfo',
  [NotificationTypes.receivePushNewTodoAndTip]: 'settings.todos',
  [NotificationTypes.receivePushActivityReminder]: 'settings.reminder',
  [NotificationTypes.sendPushInfoAddedByMe]: 'settings.addedByCurrentUser',
  [NotificationTypes.sendPushInfoUpdatedByMe]: 'settings.updatedByCurrentUser',
  [NotificationTypes.sendEmailInfoAddedByVorla]: 'settings.whenAddSomething',
} as const;

export function NotificationsScreen() {
  const settings = useSelector(pushNotificationsSettingsJS);
  const lines = Object.entries(TITLES)
    .filter(([id]) => id in settings)
    .map(([id, title]) => ({
      id,
      title: t(title),
      value: t(settings[id] ? 'plainPage.on' : 'plainPage.off'),
    }));
  return (
    <PlainPage
      title={t('settings.notificationsTitle')}
      note={t('plainPage.noChanging')}
      lines={lines}
      load={useAccount()}
    />
  );
}
