import type { BlurEvent, ScrollView, View } from 'react-native';
import { dismissKeyboard } from './keyboard';

/** Turns the keys to a view that has just covered the screen. On a phone that means putting the keyboard away. */
export function takeFocus(_view: View | null): (() => void) | undefined {
  dismissKeyboard();
  return undefined;
}

/** Keeps the keys from a covered view until the result is called. A phone needs nothing for that. */
export const keepFocusOut = (_view: View | null): (() => void) | undefined => undefined;

/** A dialog that has no name is called by its first heading. A phone's screen reader begins with what is in it. */
export const nameByHeading = (_dialog: View | null, _id: string) => {};

/** Hears Escape for a view that covers the screen. A phone has Back for that. */
export const listenToEscape = (_view: View | null, _onEscape: () => void): (() => void) | undefined =>
  undefined;

/** `takeFocus` for a view beside which typing goes on: a text field keeps the focus. A phone's keys are only for typing. */
export const offerFocus = (_view: View | null): (() => void) | undefined => undefined;

/** Has a view that other screens may cover get back the focus that it had before. A phone needs nothing for that. */
export const rememberFocus = (_view: View | null): { recall: () => void; forget: () => void } | undefined =>
  undefined;

/** Properties for a control whose ring must lie within it. A phone shows none. */
export const RING_INSIDE: object = {};
export const RING_OF_ROW: object = {};

/** Properties for a view that comes into sight when the Tab key of a computer reaches something in it. */
export const whenTabReaches = (_show: () => void): object => ({});

/** Keeps what the Tab key of a computer reaches in sight, and has its other keys scroll the page. */
export const showFocus = (): (() => void) | undefined => undefined;

/** Scrolls the view into sight if the focus is within it. A phone does that by itself. */
export const revealFocus = (_view: View | null) => {};

/** Gives an empty field that has just opened in a list room below it. A phone's list does that for every field. */
export const showNewField = (_list: ScrollView | null | undefined, _room: number) => {};

/** Properties for a view that a mouse can press without taking the focus from a text field. */
export const KEEPS_TYPING: object = {};

/** Properties for a control whose double click must not select a word. */
export const SELECTS_NOTHING: object = {};

/** Asked of the event by which a field loses the focus: whether the person has done with the field. */
export const isLeavingField = (_event: BlurEvent): boolean => true;
