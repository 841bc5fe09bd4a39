import appConfig from '@/app.json';

const ID_KEY = 'vorla.deviceId';

/** A browser has no id of its own: it gets a random one at the first visit and keeps it. */
export const getDeviceId = (): string => {
  try {
    const known = localStorage.getItem(ID_KEY);
    if (known) return known;
    const made = crypto.randomUUID?.() ?? `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`;
    localStorage.setItem(ID_KEY, made);
    return made;
  } catch {
    return 'browser';
  }
};
export const getBrand = (): string => 'Browser';
export const getModel = (): string => 'Web';
export const getSystemName = (): string => 'Web';
export const getSystemVersion = (): string => '1';
export const getAppVersion = (): string => appConfig.expo.version;
export const getBuildNumber = (): string => String(appConfig.expo.android.versionCode);
export const getApplicationName = (): string => appConfig.expo.name;
export const getBundleId = (): string => appConfig.expo.android.package;
export const getReadableVersion = (): string => `${getAppVersion()}.${getBuildNumber()}`;
