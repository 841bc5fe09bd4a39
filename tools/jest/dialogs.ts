import { closeDialog, currentDialog } from '@/core/alerts/dialog';

/** The buttons of the app's own dialog in front, for tests that do not draw it. */
export const dialogButtons = () => currentDialog()?.buttons.map(({ text }) => text);

/** Presses one of them. */
export function answerDialog(label: string) {
  const dialog = currentDialog();
  const button = dialog?.buttons.find(({ text }) => text === label);
  if (!dialog || !button) throw new Error(`No dialog with "${label}", but ${dialogButtons()}`);
  closeDialog(dialog, button.onPress);
}
