import type { KeyboardState } from '@/platform/keyboard';

/** The height of the keyboard as last seen, so that an editor can make room before it shows. 0 until then. */
export let CAPTURED_KEYBOARD_HEIGHT = 0;

export function saveDeviceKeyboardHeight({ height }: KeyboardState) {
  CAPTURED_KEYBOARD_HEIGHT = height || CAPTURED_KEYBOARD_HEIGHT;
}
