import { type GestureResponderEvent, Keyboard, type ScrollView, TextInput, type View } from 'react-native';
import { AndroidSoftInputModes, KeyboardController } from 'react-native-keyboard-controller';

/** `height` is 0 while it is hidden, and may be 0 while it is shown: a floating keyboard takes no room. */
export type KeyboardState = { shown: boolean; height: number };

export const isKeyboardUp = () => Keyboard.isVisible();

export const getKeyboard = (): KeyboardState => ({
  shown: isKeyboardUp(),
  height: Keyboard.metrics()?.height ?? 0,
});

/** The longest that Android takes to bring the keyboard back, once the window that has put it away is closed. */
const RETURN_TIME = 1000;
const HIDDEN: KeyboardState = { shown: false, height: 0 };

const listeners = new Set<(keyboard: KeyboardState) => void>();
/** Each alert that came in the midst of typing counts. */
let pauses = 0;

/** Tells when the keyboard has come, has changed its height or has gone, until the result is called. */
export function watchKeyboard(listener: (keyboard: KeyboardState) => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      listener({ shown: true, height: endCoordinates.height }),
    ),
    Keyboard.addListener('keyboardDidHide', () => pauses || listener(HIDDEN)),
  ];
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    for (const subscription of subscriptions) subscription.remove();
  };
}

/**
 * An alert may come in the midst of typing, and that must not end it. Call this when one opens, with its view if the app
 * draws it, and the result when it has gone. Here its window puts the keyboard away: that is told only if the keyboard
 * stays away after the alert.
 */
export function pauseTyping(_alert: View | null): (() => void) | undefined {
  if (!pauses && !isKeyboardUp()) return undefined;
  pauses += 1;
  const resume = () => {
    pauses -= 1;
    if (!pauses && !isKeyboardUp()) for (const listener of [...listeners]) listener(HIDDEN);
  };
  return () => void setTimeout(resume, RETURN_TIME);
}

/** Takes the focus from the field that has it, which puts the keyboard away. */
export const dismissKeyboard = (): void => Keyboard.dismiss();

/** Properties for a bar on the keyboard, which then counts as shown while the focus is on one of the bar's buttons. */
export const PART_OF_KEYBOARD: object = {};

/** Whether Android slides the window up when the keyboard would cover the focused field, or lets the app make way. */
export const setSoftInputMode = (mode: 'pan' | 'resize'): void =>
  KeyboardController.setInputMode(
    mode === 'pan'
      ? AndroidSoftInputModes.SOFT_INPUT_ADJUST_PAN
      : AndroidSoftInputModes.SOFT_INPUT_ADJUST_RESIZE,
  );

/** The tapped line of a text, with some air below it. */
const LINE = 40;

/**
 * Scrolls until the focused field, if it lies in this view, has `gap` free below it. Of one that is too tall the top stays
 * in sight, or else the line that was tapped: Android shows the cursor only once something is typed.
 */
export function revealFocusedField(
  scrollView: ScrollView,
  gap: number,
  lastTap?: GestureResponderEvent,
): void {
  const field = TextInput.State.currentlyFocusedInput();
  const view = scrollView.getNativeScrollRef();
  const content = view?.lastElementChild;
  if (!field || !view || !content?.contains(field)) return;

  const { top, bottom } = view.getBoundingClientRect();
  const place = field.getBoundingClientRect();
  const tapped = lastTap?.target === field ? lastTap.nativeEvent.locationY + LINE : 0;
  const tappedLine = Math.min(place.top + tapped, place.bottom);
  const distance = Math.max(Math.min(place.bottom + gap - bottom, place.top - top), tappedLine - bottom);
  if (distance > 0) scrollView.scrollTo({ y: top - content.getBoundingClientRect().top + distance });
}
