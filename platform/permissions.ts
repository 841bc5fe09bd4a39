// biome-ignore lint/correctness/useReactNativePlatformComponents: asked on Android only; the browser has its own file
import { Linking, PermissionsAndroid, Platform, type Rationale } from 'react-native';

export type Permission = 'CAMERA' | 'READ_EXTERNAL_STORAGE' | 'WRITE_EXTERNAL_STORAGE';

/** Asks ahead of need, which only Android allows, and waits for the answer. */
export async function askForPermission(permission: Permission, rationale: Rationale): Promise<void> {
  if (Platform.OS !== 'android') return;
  await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS[permission], rationale);
}

/** The app's own page of the system settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
