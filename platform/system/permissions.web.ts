import type { Rationale } from 'react-native';
import type { Permission } from './permissions';

/** A browser asks by itself, when a thing is first used. */
export async function askForPermission(_permission: Permission, _rationale: Rationale): Promise<void> {}

export const openAppSettings = (): Promise<void> =>
  Promise.reject(new Error('A page cannot open the settings of its browser'));
