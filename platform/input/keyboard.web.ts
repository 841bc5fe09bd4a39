import type { ScrollView, View } from 'react-native';
import { isTextField, takeFocus } from './focus.web';
import type { KeyboardState } from './keyboard';

/**
 * A browser says nothing of its keyboard. It counts as shown as soon as a text field has the focus, and as hidden a
 * moment after none has it: the focus may be on its way to a field that is still being drawn.
 */
const HIDE_DELAY = 100;

const listeners = new Set<(keyboard: KeyboardState) => void>();
let keyboard: KeyboardState = { shown: false, height: 0 };
let hiding: ReturnType<typeof setTimeout> | undefined;

/** A switch is an input too, and some fields are only for reading or bring a keypad of their own. */
export const isKeyboardUp = () =>
  Boolean(document.activeElement?.matches(':read-write:not([inputmode="none"])'));

/** The Tab key must be able to reach tools that are drawn only while the keyboard is shown. */
const isInBar = () => keyboard.shown && Boolean(document.activeElement?.closest('[data-keyboard-bar]'));

/** A phone's browser lays its keyboard over the page, and shows that much less of it. */
const coveredHeight = () =>
  visualViewport
    ? Math.max(0, Math.round(innerHeight - visualViewport.height - visualViewport.offsetTop))
    : 0;

function tell(next: KeyboardState) {
  if (next.shown === keyboard.shown && next.height === keyboard.height) return;
  keyboard = next;
  for (const listener of [...listeners]) listener(next);
}

/** No event tells that the focused field was taken off the page, locked or unlocked. */
const pageChanges = new MutationObserver(update);
const FIELD_CHANGES = {
  subtree: true,
  childList: true,
  attributeFilter: ['readonly', 'disabled', 'contenteditable'],
};

function update() {
  if (isTextField(document.activeElement) || isInBar()) pageChanges.observe(document.body, FIELD_CHANGES);
  else pageChanges.disconnect();

  if (isKeyboardUp() || isInBar()) {
    clearTimeout(hiding);
    hiding = undefined;
    tell({ shown: true, height: coveredHeight() });
  } else if (keyboard.shown) {
    hiding ??= setTimeout(() => tell({ shown: false, height: 0 }), HIDE_DELAY);
  }
}

for (const name of ['focusin', 'focusout']) addEventListener(name, update, true);
for (const name of ['resize', 'scroll']) visualViewport?.addEventListener(name, update);
update();

export const getKeyboard = (): KeyboardState => keyboard;

export function watchKeyboard(listener: (keyboard: KeyboardState) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const silence = (event: Event) => event.stopPropagation();

/**
 * The field of a person who has turned to another window. It does not hear that the window has lost the focus, as on a phone:
 * they come back to it and type on. If it is not focused any more by then, it hears so.
 */
let resting: EventTarget | null = null;

function letRest(event: FocusEvent) {
  if (event.target !== document.activeElement || !isTextField(event.target)) return;
  resting = event.target;
  silence(event);
}

function endRest(event: FocusEvent) {
  const field = resting;
  if (event.target === window && field === document.activeElement) return;
  resting = null;
  if (event.target === field) silence(event);
  else field?.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
}

addEventListener('focusout', letRest, true);
addEventListener('focusin', endRest, true);
addEventListener('focus', endRest);

/**
 * The alert takes the keys, so that none of them presses a button. The field does not hear that it has lost the focus,
 * unless it does not get it back, and the keyboard counts as shown.
 */
export function pauseTyping(alert: View | null): (() => void) | undefined {
  const field = document.activeElement;
  if (!(alert instanceof HTMLElement) || !isTextField(field) || alert.contains(field))
    return takeFocus(alert);
  alert.dataset.keyboardBar = 'true';
  addEventListener('focusout', silence, true);
  const giveBack = takeFocus(alert);
  removeEventListener('focusout', silence, true);
  return () => {
    giveBack?.();
    if (document.activeElement !== field) field?.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
  };
}

/** The toolkit's own way knows only its own fields, and would leave the focus in one for styled text. */
export function dismissKeyboard(): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && (isTextField(focused) || isInBar())) focused.blur();
}

export const PART_OF_KEYBOARD: object = { dataSet: { keyboardBar: true } };

export const setSoftInputMode = (_mode: 'pan' | 'resize'): void => {};

/** A browser does that by itself. */
export const revealFocusedField = (_scrollView: ScrollView, _gap: number): void => {};
