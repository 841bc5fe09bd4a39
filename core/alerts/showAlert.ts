import { Alert, type AlertOptions, AppState } from 'react-native';
import { isWeb } from '@/core/config';
import { pauseTyping } from '@/platform/input/keyboard';
import { type Dialog, type DialogButton, openDialog } from './dialog';

const SYSTEM_LIMIT = 3;
const OK: DialogButton = { text: 'OK' };

/** Each root of the app that may be covered counts. */
let avoiders = 0;

/** Until the result is called the app draws every alert itself: one of the system's cannot be hidden once it shows. */
export function avoidSystemAlerts(): () => void {
  avoiders += 1;
  return () => {
    avoiders -= 1;
  };
}

/** What back and Escape do: what the caller says, else the press of the button that changes nothing. */
const dismissal = (buttons: DialogButton[], { cancelable, onDismiss }: AlertOptions) => {
  if (cancelable) return () => onDismiss?.();
  const harmless = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  return cancelable === false || !harmless ? undefined : () => harmless.onPress?.();
};

function showSystemAlert(title: string, message: string, buttons: DialogButton[], options: AlertOptions) {
  const resume = pauseTyping(null);
  if (!resume) return Alert.alert(title, message, buttons, options);
  const answer = (call?: () => void) => () => {
    resume();
    call?.();
  };
  const answers = buttons.map((button) => ({ ...button, onPress: answer(button.onPress) }));
  Alert.alert(title, message, answers, { ...options, onDismiss: answer(options.onDismiss) });
}

/**
 * Tells or asks something. The phone's own alert shows at most three buttons, and never shows if it comes while the app
 * is out of sight; the browser has none at all. There the app draws the dialog itself.
 */
export const showAlert = (
  title = '',
  message = '',
  buttons: DialogButton[] = [OK],
  options: AlertOptions = {},
): void => {
  const shown = buttons.length ? buttons : [OK];
  const hasSystemAlert = !isWeb && !avoiders && AppState.currentState !== 'background';
  if (hasSystemAlert && shown.length <= SYSTEM_LIMIT) showSystemAlert(title, message, shown, options);
  else openDialog({ title, message, buttons: shown, onDismiss: dismissal(shown, options) });
};

export type OnceAsked = Pick<Dialog, 'onHidden' | 'opensForm'>;

/**
 * Asks what becomes of words or files that may be kept nowhere else. The phone's own alert is dismissed, unanswered, by
 * the next one. The app's dialog waits for its turn, and until a button is pressed.
 */
export const askUntilAnswered = (
  title: string,
  message: string,
  buttons: DialogButton[],
  once?: OnceAsked,
): void => openDialog({ title, message, buttons, ...once });

type ActionSheet = {
  title?: string;
  options: string[];
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
  handleSelection: (index: number) => void;
};

/** A choice from a list of texts. Leaving it without a choice calls nothing. */
export const multiplatformActionSheet = async ({ title, options, handleSelection }: ActionSheet) =>
  openDialog({
    title,
    list: true,
    buttons: options.map((text, index) => ({ text, onPress: () => handleSelection(index) })),
    onDismiss: () => {},
  });
