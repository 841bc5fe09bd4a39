import * as Application from 'expo-application';
import * as Device from 'expo-device';

/** What the phone says of itself. Values that it does not tell are empty. */
export const getDeviceId = (): string => Application.getAndroidId() ?? '';
export const getBrand = (): string => Device.brand ?? '';
export const getModel = (): string => Device.modelName ?? '';
/** On many Android phones the toolkit's name for the system is the whole fingerprint of its build. */
export const getSystemName = (): string => 'Android';
export const getSystemVersion = (): string => Device.osVersion ?? '';
export const getAppVersion = (): string => Application.nativeApplicationVersion ?? '';
export const getBuildNumber = (): string => Application.nativeBuildVersion ?? '';
export const getApplicationName = (): string => Application.applicationName ?? '';
export const getBundleId = (): string => Application.applicationId ?? '';
export const getReadableVersion = (): string => [getAppVersion(), getBuildNumber()].filter(Boolean).join('.');
