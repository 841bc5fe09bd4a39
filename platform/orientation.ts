import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** Some tablets refuse, and then the app turns with them. */
export const lockToPortrait = () => void lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
