/*
 * Ties the events of the push service to their handlers while the calling component is mounted.
 * Each effect hands back what its listener returns, so React can end the listening on unmount.
 */
import { useEffect } from 'react';
import { getState } from '@/core/store/storeRef';
import { whenRestored } from '@/data/general/whenRestored';
import { handleNotificationRegister } from '@/data/notification/registration';
import { getDeviceInfo } from '@/data/notification/selectors';
import {
  hasPush,
  listenToForegroundMessages,
  listenToOpenedMessages,
  listenToPushTokens,
} from '@/platform/notifications/push';
import { handleNotification, handleNotificationForeground } from './handleNotification';

async function handleTokenRefresh(token: string) {
  // Before the restore there is no saved token to compare with, and an unchanged one would be
  // registered again.
  await whenRestored();
  if (token !== getDeviceInfo(getState()).deviceToken) handleNotificationRegister(token);
}

/** Hears the push service. A tapped message waits with the system until the app is `ready`. */
export function usePushMessages(ready: boolean) {
  useEffect(() => (hasPush() ? listenToPushTokens(handleTokenRefresh) : undefined), []);
  useEffect(() => (hasPush() ? listenToForegroundMessages(handleNotificationForeground) : undefined), []);
  // Runs anew when `ready` turns true.
  useEffect(() => (ready && hasPush() ? listenToOpenedMessages(handleNotification) : undefined), [ready]);
}
