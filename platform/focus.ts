import { Keyboard, type View } from 'react-native';

/** Turns the keys to a view that has just covered the screen. On a phone that means putting the keyboard away. */
export function takeFocus(_view: View | null): (() => void) | undefined {
  Keyboard.dismiss();
  return undefined;
}

/** Keeps the keys from a covered view until the result is called. A phone needs nothing for that. */
export const keepFocusOut = (_view: View | null): (() => void) | undefined => undefined;

/** Hears Escape for a view that covers the screen. A phone has Back for that. */
export const listenToEscape = (_view: View | null, _onEscape: () => void): (() => void) | undefined =>
  undefined;
