import { watchPresence } from '@/platform/lifecycle/presence';
import { externalState } from '../externalState';

export type DialogButton = {
  text?: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: (text?: string) => void;
};

/**
 * The app's own dialogs: for whatever the system has no alert for. They are asked for here and drawn by
 * `DialogHost`, one at a time, in the order in which they came.
 */
export type Dialog = {
  title?: string;
  message?: string;
  buttons: DialogButton[];
  /** A choice from a list: the buttons are its rows. */
  list?: boolean;
  /** One line of text to fill in, with what it holds at first. Whatever ends the dialog is handed the text. */
  input?: string;
  /** What was typed is handed to the last button also when the app goes out of sight: only where that does no harm. */
  savesUnasked?: boolean;
  /** Takes the place of an answer when the app goes out of sight, where it may be ended before there is one. */
  onHidden?: () => void;
  /** An answer opens a form. It waits while a sheet or another form is open, whose place that would take. */
  opensForm?: boolean;
  /** Leaving without a button: back, Escape or a touch outside. Without it only a button closes the dialog. */
  onDismiss?: DialogButton['onPress'];
};

export type OpenDialog = Dialog & { id: number };

let opened = 0;
const waiting = externalState<readonly OpenDialog[]>([]);

const firstOf = (dialogs: readonly OpenDialog[], isFormOpen = false) =>
  dialogs.find(({ opensForm }) => !opensForm || !isFormOpen);

export const currentDialog = (): OpenDialog | undefined => firstOf(waiting.get());
export const useCurrentDialog = (isFormOpen: boolean): OpenDialog | undefined =>
  firstOf(waiting.useValue(), isFormOpen);

export const openDialog = (dialog: Dialog) => {
  opened += 1;
  waiting.set([...waiting.get(), { ...dialog, id: opened }]);
};

/** Closes first and answers then, so that an answer may open the next dialog. A second answer says nothing. */
export const closeDialog = (dialog: OpenDialog, answer?: DialogButton['onPress'], text = '') => {
  if (!waiting.get().includes(dialog)) return;
  waiting.set(waiting.get().filter((other) => other !== dialog));
  answer?.(text);
};

watchPresence((inFront) => {
  if (inFront) return;
  for (const dialog of waiting.get()) if (dialog.onHidden) closeDialog(dialog, dialog.onHidden);
});

/** Closes them all, unanswered. */
export const dropDialogs = () => waiting.set([]);
