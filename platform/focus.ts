import { Keyboard, type View } from 'react-native';

/** Turns the keys to a view that has just covered the screen. On a phone that means putting the keyboard away. */
export function takeFocus(_view: View | null): (() => void) | undefined {
  Keyboard.dismiss();
  return undefined;
}
