import { Platform } from 'react-native';

/** The number on the app's icon. Android counts the messages itself. */
export async function setIconBadge(count: number): Promise<void> {
  if (Platform.OS !== 'ios') return;
  const { setBadgeCountAsync } = await import('expo-notifications');
  await setBadgeCountAsync(count).catch(() => false);
}
