/*
 * Asks React Native whether the on-screen keyboard is showing at the moment of the call.
 */
import { Keyboard } from 'react-native';

export const isKeyboardUp = () => Keyboard.isVisible();
