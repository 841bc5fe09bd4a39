import type { KeyboardEvent } from 'react-native';

/** The height of the keyboard as last seen, so that an editor can make room before it shows. 0 until then. */
export let CAPTURED_KEYBOARD_HEIGHT = 0;

export function saveDeviceKeyboardHeight({ endCoordinates }: KeyboardEvent) {
  CAPTURED_KEYBOARD_HEIGHT = endCoordinates.height || CAPTURED_KEYBOARD_HEIGHT;
}
