import type { Orientation } from './orientation';

// A page has no say in how the screen is held, and the app is a phone's width in however wide a window.
export const lockToPortrait = () => {};
export const unlockAllOrientations = () => {};
export const lockAsDrawn = () => {};
export const getOrientation = (): Orientation => 'PORTRAIT';
export const listenToOrientation = (_listener: (orientation: Orientation) => void) => () => {};
