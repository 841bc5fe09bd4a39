import { AppState } from 'react-native';
import { SETTINGS_PAGE_TYPES } from '@/core/constants/lists';
import { toImmutable } from '@/core/immutable';
import { getAppState } from '@/core/navigation/NavigationService';
import { dispatch } from '@/core/store/storeRef';
import { notificationReceived } from '@/data/notification/actions';
import type { PushMessage } from '@/platform/notifications/push';
import {
  navigateToActivity,
  navigateToPionInCard,
  navigateToSettingsPage,
  navigateToTimeline,
} from '../links/navigation';
import { openNewContent } from './parts/newContent';
import { type Payload, readPayload, NOTIFICATION_TYPES as TYPES } from './parts/payload';
import { refresh } from './parts/refresh';

/** The remembered state lags, so that the tap which brings the app forward does not find it in use. */
const isAppActive = () => AppState.currentState === 'active' && getAppState() === 'active';

/** Messages that are nothing but a way to a place. */
const PLACES: Record<number, (payload: Payload) => unknown> = {
  [TYPES.NAVIGATION]: (payload) => {
    dispatch(notificationReceived({ payload }));
    return navigateToPionInCard({
      cardId: payload.cardId,
      pion: payload.pion && toImmutable(payload.pion),
    });
  },
  [TYPES.SHOW_ACTIVITY]: () => navigateToActivity(),
  [TYPES.FETCH_TIMELINE]: ({ id, homeId }) => navigateToTimeline({ timelineId: id, homeId }),
};

/** A message that the person has tapped. `initial` when that started the app. */
export async function handleNotification(message?: PushMessage | null, initial = false): Promise<void> {
  const active = isAppActive();
  const payload = message && (await readPayload(message));
  if (!payload) return;
  const { type, homeId, updatedFields } = payload;

  refresh(payload);
  if (type === TYPES.NEW_HOME_CONTENT) await openNewContent(payload, { initial, active });
  else if (type === TYPES.PREFETCH_HOME && homeId && updatedFields)
    await navigateToSettingsPage(SETTINGS_PAGE_TYPES.PROPERTIES, {}, homeId);
  else if (initial || !active) await PLACES[type]?.(payload);
}

/** A message that arrives while the app is in front. Of all but an invitation the socket has told already. */
export async function handleNotificationForeground(message: PushMessage): Promise<void> {
  const payload = await readPayload(message);
  if (payload?.type === TYPES.SHARED_HOME_NOTIFICATION && AppState.currentState === 'active')
    refresh(payload);
}
