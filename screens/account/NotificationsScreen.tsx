/*
 * Draws the notification switches and saves a press at once. The settings come from the store into
 * useOwnSettings, which keeps a local copy where a press shows before the server has answered. A
 * press logs its event if the row has one, changes the copy and dispatches an update with the
 * changes that the store does not hold yet. When the stored settings change, the copy is rebuilt
 * on them with the pending changes laid over. Two remote flags decide whether a line above the
 * rows says what the server does not send.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { changedFields, rebase } from '@/core/changes';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { useRemoteFlag } from '@/core/remoteConfig';
import { dispatch } from '@/core/store/storeRef';
import { updatePushNotificationSettings } from '@/data/general/actions';
import { pushNotificationsSettingsJS } from '@/data/general/selectors';
import { hasSharedHomes } from '@/data/homes/selectors';
import { NotificationTypes } from '@/data/notification/constants';
import { BackButton } from '@/ui/headers/BackButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, FontStyle, NAVIGATION_BAR_HEIGHT, Padding, rowType, tableHeaderSize } from '@/ui/tokens';

type Kind = keyof typeof NotificationTypes;
/**
 * The id is both the key of the row and the field of the settings it switches. Without an event a
 * press is not reported, as for the e-mail row. Rows with forSharedHomes are left out for a person
 * who has no shared homes.
 */
type Row = { id: Kind; title: TextKey; event?: string; forSharedHomes?: boolean };

const SECTIONS: { title: TextKey; rows: Row[] }[] = [
  {
    title: 'settings.receiveNotifications',
    rows: [
      {
        id: NotificationTypes.receivePushInfoAddedByUser,
        title: 'settings.addedByUser',
        event: EVENTS.NOTIFICATION_INFO_ADDED_BY_USER,
        forSharedHomes: true,
      },
      {
        id: NotificationTypes.receivePushInfoUpdatedByUser,
        title: 'settings.updatedByUser',
        event: EVENTS.NOTIFICATION_INFO_UPDATED_BY_USER,
        forSharedHomes: true,
      },
      {
        id: NotificationTypes.receivePushInfoProvidedByVorla,
        title: 'settings.vorlaInfo',
        event: EVENTS.NOTIFICATION_INFO_BY_VORLA,
      },
      {
        id: NotificationTypes.receivePushNewTodoAndTip,
        title: 'settings.todos',
        event: EVENTS.NOTIFICATION_TODO_TIPS,
      },
      {
        id: NotificationTypes.receivePushActivityReminder,
        title: 'settings.reminder',
        event: EVENTS.NOTIFICATION_UNFINISHED_ACTIVITIES,
      },
    ],
  },
  {
    title: 'settings.sendNotifications',
    rows: [
      {
        id: NotificationTypes.sendPushInfoAddedByMe,
        title: 'settings.addedByCurrentUser',
        event: EVENTS.NOTIFICATION_INFO_ADDED_BY_ME,
        forSharedHomes: true,
      },
      {
        id: NotificationTypes.sendPushInfoUpdatedByMe,
        title: 'settings.updatedByCurrentUser',
        event: EVENTS.NOTIFICATION_INFO_UPDATED_BY_ME,
        forSharedHomes: true,
      },
    ],
  },
  {
    title: 'settings.receiveEmails',
    rows: [{ id: NotificationTypes.sendEmailInfoAddedByVorla, title: 'settings.whenAddSomething' }],
  },
];

/** What this server cannot send, whatever is switched on here. */
function useNotSent() {
  const push = useRemoteFlag('push');
  const mail = useRemoteFlag('mail');
  // As long as the push flag has its default source nothing is claimed, whatever the two values
  // are. After that, push on with mail off gives the mail text, push off with mail on the push
  // text, and both off the text for either. With both on there is nothing to say.
  if (push.source === 'default') return null;
  if (push.value) return mail.value ? null : t('notSent.mail');
  return t(mail.value ? 'notSent.push' : 'notSent.either');
}

/** The settings as they are stored, but for what was switched here and is not saved yet: that goes along each time. */
function useOwnSettings() {
  const stored = useSelector(pushNotificationsSettingsJS);
  const [before, setBefore] = useState(stored);
  const [settings, setSettings] = useState(stored);
  // Set during rendering, so React draws again with the new values before anything is shown; an
  // effect would first show the old switches. setBefore must go along, or the condition would stay
  // true and React would stop with too many renders. Say a switch was turned off here while the
  // store says true, and a new stored object turns another one off: rebase keeps the first off and
  // takes over the second.
  if (before !== stored) {
    setBefore(stored);
    setSettings(rebase(settings, before, stored));
  }

  // The pressed field is added by hand, since settings in this closure still holds the value from
  // before the press. It stands last, so it wins over an older unsaved value of the same field. If
  // the reminder is turned off while the store still says true for a switch turned off earlier,
  // both go out as false; once the store has caught up, the pressed field goes alone.
  const change = (id: Kind, value: boolean) => {
    setSettings({ ...settings, [id]: value });
    dispatch(updatePushNotificationSettings.update({ ...changedFields(stored, settings), [id]: value }));
  };
  return { settings, change };
}

/** What the person is told of, and whether others are told of what the person does. Each switch is saved at once. */
export function NotificationsScreen({ navigation }: ScreenProps<'Notifications'>) {
  const isSharing = useSelector(hasSharedHomes);
  const { settings, change } = useOwnSettings();
  const notSent = useNotSent();
  useStatusBarStyle('dark-content');

  const toggle = ({ id, title, event }: Row) => {
    // A missing field counts as on, as undefined !== false is true. So a setting that the store
    // knows nothing of is drawn as on, and its first press saves false.
    const isEnabled = settings[id] !== false;
    // Takes no argument: the new value is the opposite of the one that was drawn.
    const onValueChange = () => {
      // The value before the press, as the reports have always had it.
      if (event) void Analytics.logEvent(event, { action: isEnabled ? ACTIONS.YES : ACTIONS.NO });
      change(id, !isEnabled);
    };
    return { id, type: rowType.toggle, title: t(title), value: isEnabled, onValueChange };
  };

  // Rows are filtered before sections, so that a section left without rows loses its header too.
  // Without shared homes the first section keeps three of its five rows, the second has none left
  // and goes, and the e-mail section stays with its one.
  const sections = SECTIONS.map(({ title, rows }) => ({
    tableHeader: t(title).toUpperCase(),
    tableHeaderSize: tableHeaderSize.small,
    content: rows.filter(({ forSharedHomes }) => isSharing || !forSharedHomes).map(toggle),
  })).filter(({ content }) => content.length > 0);

  return (
    <View testID="NotificationsScreen" style={styles.screen}>
      <TransparentHeader
        withShadow={false}
        backgroundColor={Color.VORLA_BACKGROUND_GREY}
        title={
          <Text role="heading" numberOfLines={1} allowFontScaling={false} style={FontStyle.TITLE_SMALL}>
            {t('settings.notificationsTitle')}
          </Text>
        }
        left={
          <BackButton
            title={t('header.back')}
            onPress={() => navigation.goBack()}
            testID="NotificationsScreenBackButton"
          />
        }
      />
      <ScrollView overScrollMode="never" contentContainerStyle={styles.content}>
        {notSent && <Text style={styles.notSent}>{notSent}</Text>}
        <RowsList layoutType="list" data={sections} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BACKGROUND_GREY },
  content: {
    paddingTop: NAVIGATION_BAR_HEIGHT + 2 * Padding.SMALL,
    paddingHorizontal: 2 * Padding.SMALL,
    paddingBottom: Padding.BIG,
  },
  notSent: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60, marginBottom: 2 * Padding.SMALL },
});
