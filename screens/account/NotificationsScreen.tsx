import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { pushNotificationsSettingsJS } from '@/data/general/selectors';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useAccount } from './useAccount';

const TITLES = {
  receivePushInfoAddedByUser: 'settings.addedByUser',
  receivePushInfoUpdatedByUser: 'settings.updatedByUser',
  receivePushInfoProvidedByVorla: 'settings.vorlaInfo',
  receivePushNewTodoAndTip: 'settings.todos',
  receivePushActivityReminder: 'settings.reminder',
  sendPushInfoAddedByMe: 'settings.addedByCurrentUser',
  sendPushInfoUpdatedByMe: 'settings.updatedByCurrentUser',
  sendEmailInfoAddedByVorla: 'settings.whenAddSomething',
};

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
