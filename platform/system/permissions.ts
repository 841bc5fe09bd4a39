// biome-ignore lint/correctness/useReactNativePlatformComponents: asked on Android only; the browser has its own file
import { Linking, PermissionsAndroid, Platform, type Rationale } from 'react-native';

export type Permission = 'CAMERA' | 'READ_EXTERNAL_STORAGE' | 'WRITE_EXTERNAL_STORAGE';

/** Android 13 refuses the storage permissions unasked, but still sends the app to the background for a moment. */
const isAbolished = (permission: Permission) => permission !== 'CAMERA' && Number(Platform.Version) >= 33;

/** Asks ahead of need, and waits for the answer. */
export async function askForPermission(permission: Permission, rationale: Rationale): Promise<void> {
  if (isAbolished(permission)) return;
  await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS[permission], rationale);
}

/** The app's own page of the system settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
