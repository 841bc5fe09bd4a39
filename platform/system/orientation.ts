import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { Dimensions } from 'react-native';

export type Orientation = 'PORTRAIT' | 'LANDSCAPE';

/** Some tablets refuse, and then the app turns with them. */
export const lockToPortrait = () => void lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});

/** The app turns with the phone, if its owner allows that, until `lockToPortrait`. */
export const unlockAllOrientations = () => void unlockAsync().catch(() => {});

/** The app stays as it is drawn now, upright or lying, until one of the other two is called. */
export const lockAsDrawn = () =>
  void lockAsync(
    getOrientation() === 'LANDSCAPE' ? OrientationLock.LANDSCAPE : OrientationLock.PORTRAIT_UP,
  ).catch(() => {});

/** How the app is drawn, not how the phone is held: while it is locked, a turn of the phone changes nothing. */
export function getOrientation(): Orientation {
  const { width, height } = Dimensions.get('screen');
  return width > height ? 'LANDSCAPE' : 'PORTRAIT';
}

/** Tells of each turn until the result is called. */
export function listenToOrientation(listener: (orientation: Orientation) => void): () => void {
  let last = getOrientation();
  const subscription = Dimensions.addEventListener('change', () => {
    if (getOrientation() === last) return;
    last = getOrientation();
    listener(last);
  });
  return () => subscription.remove();
}
