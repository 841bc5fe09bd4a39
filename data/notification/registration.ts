import { Platform } from 'react-native';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { isAuthenticated } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { askToNotify, getPushToken, hasPush } from '@/platform/notifications/push';
import { updateMessagingUser } from '@/platform/services/messaging';
import { getDeviceId } from '@/platform/system/device';
import { setDevice } from './actions';

const QUIET_TIME = 2500;

/** Tells the server where this phone's messages go. Signed out there is nobody to tell it for. */
export function handleNotificationRegister(deviceToken: string) {
  if (!isAuthenticated(getState())) return;
  dispatch(setDevice.set({ deviceId: getDeviceId(), deviceType: Platform.OS, deviceToken }));
  updateMessagingUser({ deviceToken });
}

async function registerPushTokenAndroid(): Promise<void> {
  // A no keeps words off the screen, but the silent messages still come.
  await askToNotify(t('settings.notificationsTitle')).catch(() => {});
  try {
    handleNotificationRegister(await getPushToken());
  } catch (error) {
    const key = ERRORS.NOTIFICATIONS.GET_TOKEN;
    logError(key, new Error(`${key}:${(error as Error).message}`), { report: true });
  }
}

let lastRun = Number.NEGATIVE_INFINITY;

/** A call that follows a registration too closely is dropped. */
export function registerForPushNotifications(): void {
  if (!hasPush() || Date.now() - lastRun < QUIET_TIME) return;
  lastRun = Date.now();
  void registerPushTokenAndroid();
}
