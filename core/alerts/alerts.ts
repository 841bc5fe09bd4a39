import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import {
  failureOf,
  fileOf,
  isAlreadyShown,
  isConflict,
  isGone,
  isRepeated,
  isServerFull,
  isSessionOver,
  wordsToShow,
} from '@/core/request/failure';
import { WrongKindError } from '@/platform/pictures/localFile';
import type { DialogButton } from './dialog';
import { askUntilAnswered, type OnceAsked, showAlert } from './showAlert';

type Answer = () => unknown;
type Plain = { title?: string; message?: unknown };
type WithAction = Plain & { onAccept?: Answer; confirmText?: string };
type WithActions = WithAction & { onDismiss?: Answer; dismissText?: string } & OnceAsked;

const textOf = (message: unknown) => (typeof message === 'string' ? message : '');
const accept = ({ confirmText, onAccept }: WithAction): DialogButton => ({
  text: confirmText || 'OK',
  onPress: () => onAccept?.(),
});
const remove = (text: string, onPress?: Answer): DialogButton => ({
  text,
  style: 'destructive',
  onPress: () => onPress?.(),
});

export const showPlainAlert = ({ title, message }: Plain) => showAlert(title, textOf(message));

/** Something hangs on the answer, as with the next ones. */
export const showPlainAlertWithAction = ({ title = '', message, ...action }: WithAction) =>
  askUntilAnswered(title, textOf(message), [accept(action)]);

/** What was typed or taken is kept or given up. */
export const showPlainAlertWithActions = ({ onHidden, opensForm, ...alert }: WithActions) =>
  askUntilAnswered(
    alert.title ?? '',
    textOf(alert.message),
    [accept(alert), remove(alert.dismissText || t('activity.skipAlert.cancel'), alert.onDismiss)],
    { onHidden, opensForm },
  );

/** That it is full, or that somebody was faster, the server says itself: also where a screen has one text for all failures. */
export const reasonOr = (error: unknown, text: TextKey) =>
  ((isServerFull(error) || isConflict(error)) && wordsToShow(error)) || t(text);

/** Why something failed, in words for the person. */
export const reasonFor = (error: unknown) => {
  if (isGone(error)) return t('pion.gone');
  const isOffline = failureOf(error) === 'offline';
  return reasonOr(error, isOffline ? 'request.notReached' : 'authErrors.somethingWentWrong');
};

/** The words for a change that was not made. */
export const notSaved = (error: unknown) => ({
  title: t('request.notSaved'),
  message: reasonFor(error),
});

/** Tells that a change was not made, unless the request has told so itself. */
export function showNotSavedAlert(error: unknown) {
  if (!isAlreadyShown(error) || isRepeated(error)) showPlainAlert(notSaved(error));
}

/** The same for a request that was not to save anything. */
export function showFailedAlert(error: unknown) {
  if (!isAlreadyShown(error)) showPlainAlert({ message: reasonFor(error) });
}

/**
 * Offers once more what was not saved. It shows also where the reason has been told, and then gives none. Only what the end
 * of a session leaves unsaved is not asked about: it waits on the device. Out of sight the app may be ended before there is
 * an answer, and `onHidden` takes its place. The `words` say what it is.
 */
export const offerUnsaved = (error: unknown, { words, ...alert }: WithActions & { words?: string }) =>
  isSessionOver(error) ||
  showPlainAlertWithActions({
    title: t('request.notSaved'),
    message: [words, isAlreadyShown(error) ? '' : reasonFor(error)].filter(Boolean).join('\n\n'),
    dismissText: t('request.discard'),
    ...alert,
  });

type OfForm = {
  discard?: Answer;
  sendAgain?: Answer;
  /** What was typed in it: the person may have gone on to others. */
  words?: string;
};

/** For a form that has closed meanwhile. */
export const showFormNotSavedAlert = (error: unknown, openAgain: Answer, of: OfForm = {}) =>
  offerUnsaved(error, {
    words: of.words,
    confirmText: t('request.openAgain'),
    onAccept: openAgain,
    onDismiss: of.discard,
    onHidden: of.sendAgain,
    opensForm: true,
  });

/** For what can be sent again as it is. */
export const showTextNotSavedAlert = (error: unknown, tryAgain: Answer, discard?: Answer) =>
  offerUnsaved(error, {
    confirmText: t('request.retry'),
    onAccept: tryAgain,
    onDismiss: discard,
    onHidden: tryAgain,
  });

export const showSlowConnectionAlert = () =>
  showAlert(t('network.slowConnection'), t('network.tryReconnecting'));

/** Offers files again that did not arrive, since no other copy may be left. Gives whether they are to go again. */
export const offerUpload = (error: unknown) =>
  new Promise<boolean>((resolve) =>
    showPlainAlertWithActions({
      title: 'Ooops',
      message: wordsToShow(error) || t('request.generalError'),
      confirmText: t('request.retry'),
      onAccept: () => resolve(true),
      dismissText: t('request.discard'),
      onDismiss: () => resolve(false),
    }),
  );

/** Says which file is not stored. Each of several is told of. Resolves once that is read. */
export const showRefusedFile = (name: string, reason = t('capture.unreadable')) =>
  new Promise<void>((resolve) => askUntilAnswered(name, reason, [{ text: 'OK', onPress: () => resolve() }]));

/** Says why files are not stored, in the server's own words where it has refused them. */
export const showUploadErrorAlert = async (error?: unknown) => {
  if (isSessionOver(error)) return; // they wait for the next one
  const words = wordsToShow(error);
  if (words) await showRefusedFile(fileOf(error) ?? 'Ooops', words);
  else showAlert('Ooops', t('request.generalError'));
};

/** A browser's dialog only suggests which kinds of file to choose. Whatever else went wrong there, the device has said. */
export function showWrongKindAlert(error: unknown) {
  if (error instanceof WrongKindError) showPlainAlert({ message: t('capture.wrongKind') });
}

export const showCancelUploadAlert = (onNo?: Answer, onCancelUpload?: Answer, text?: string) =>
  showAlert('', text || t('uploading.cancel'), [
    { text: t('pion.action.no'), onPress: () => onNo?.() },
    remove(t('activity.skipAlert.cancel'), onCancelUpload),
  ]);

export const confirmRemoveAllTodosAlert = (onCancel?: Answer, onRemove?: Answer) =>
  showAlert(t('activity.skipAlert.title'), t('activity.skipAlert.content'), [
    { text: t('activity.skipAlert.cancel'), onPress: () => onCancel?.() },
    remove(t('activity.skipAlert.remove'), onRemove),
  ]);

export const sendTryDesktopAlert = () =>
  showAlert(t('settings.mailTitle'), t('settings.mailText'), [{ text: 'OK' }], { cancelable: false });
