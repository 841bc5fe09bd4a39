import { Alert, type AlertOptions } from 'react-native';
import { isWeb } from '@/core/config';
import { beforeSessionEnds } from '@/core/session/presence';
import { pauseTyping } from '@/platform/input/keyboard';
import { watchPresence } from '@/platform/lifecycle/presence';
import { type DialogButton, openDialog } from './dialog';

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

type Shown = [title: string, message: string, buttons: DialogButton[], options: AlertOptions];

const drawAlert = (...[title, message, buttons, options]: Shown) =>
  openDialog({ title, message, buttons, onDismiss: dismissal(buttons, options) });

let newest: Shown | undefined;

/**
 * The toolkit loses alerts: a new one dismisses the one before it, and one that comes as the app leaves the front never
 * shows. So the app draws what is dismissed without an answer. On return the newest is asked again, which also replaces
 * it where it does show, and the app draws the others. None of that outlasts the session, as the app's own dialogs.
 */
function showSystemAlert(...alert: Shown) {
  const [title, message, buttons, options] = alert;
  const resume = pauseTyping(null);
  newest = alert;
  /** Only what the last alert for it says counts. */
  let last: object | undefined;
  let draw: (() => void) | undefined = () => drawAlert(...alert);

  const stopWatching = () => {
    for (const stop of watches) stop();
  };
  const end = (answer?: () => void) => {
    stopWatching();
    resume?.();
    answer?.();
  };
  const ask = () => {
    const asked = {};
    last = asked;
    const answerWith = (answer?: () => void) => () => {
      if (last === asked) end(answer);
    };
    const answers = buttons.map((button) => ({ ...button, onPress: answerWith(button.onPress) }));
    const onDismiss = answerWith(options.cancelable ? options.onDismiss : () => draw?.());
    Alert.alert(title, message, answers, { ...options, onDismiss });
  };
  const askAgain = () => {
    if (newest === alert) return ask();
    last = undefined;
    end(draw);
  };
  const watches = [
    watchPresence((inFront) => inFront && askAgain()),
    beforeSessionEnds(() => {
      draw = undefined;
      stopWatching();
    }),
  ];
  ask();
}

/**
 * Tells or asks something. The phone's own alert shows at most three buttons and the browser has none at all: there
 * the app draws the dialog itself.
 */
export const showAlert = (
  title = '',
  message = '',
  buttons: DialogButton[] = [OK],
  options: AlertOptions = {},
): void => {
  const shown = buttons.length ? buttons : [OK];
  const show = isWeb || avoiders || shown.length > SYSTEM_LIMIT ? drawAlert : showSystemAlert;
  show(title, message, shown, options);
};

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
