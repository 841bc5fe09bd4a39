import { combineEpics } from 'redux-observable';
import { catchError, first, map, mergeMap, of, retry, throwError, timer } from 'rxjs';
import { showPlainAlert } from '@/core/alerts/alerts';
import { setCustomLocale, t } from '@/core/i18n/translate';
import { type Failure, requestEpic, requireRecord, showLeft } from '@/core/request/epics';
import { failureOf } from '@/core/request/failure';
import { RequestError } from '@/core/request/query';
import { renewing, saveToken } from '@/core/request/token';
import { AUTH_ERRORS, CREATE_EVENT, createEvent } from '@/core/session/actions';
import { currentUser } from '@/core/session/selectors';
import type { AppAction } from '@/core/store/types';
import { restartOtherWindows } from '@/platform/persistence/storage';
import * as actions from '../../general/actions';
import { homesCache } from '../../homes/actions';
import * as socket from '../../socket/client';
import { tellNotSaved } from '../../tellNotSaved';
import * as documents from '../documents';
import { loginRequest } from '../requests';

const fetchUserEpic = requestEpic({
  on: actions.FETCH_USER.FETCH,
  document: documents.FetchUser,
  done: ({ user }) => actions.fetchUser.success(requireRecord(user)),
  failed: actions.fetchUser.error,
});

const updateUserEpic = requestEpic({
  on: actions.UPDATE_USER.FETCH,
  document: documents.UpdateUser,
  done: ({ user }) => actions.updateUser.success(requireRecord(user)),
  failed: actions.updateUser.error,
});

/** A name that an ended app has left shows again before the server has it. */
const showLeftName = showLeft(documents.UpdateUserNamesMutation, (names, state) => {
  const { firstName, lastName } = { ...currentUser(state), ...names };
  return actions.updateUserName.success({ firstName, lastName });
});

const updateUserImageEpic = requestEpic({
  on: actions.UPDATE_USER_IMAGE.FETCH,
  document: documents.UpdateUserImage,
  variables: ({ id, image, known }) => ({ id, image, known }),
  done: ({ user }, { requestId }) => {
    const { id, image } = requireRecord(user);
    return [
      actions.updateUserImage.success({ id, image, requestId }),
      homesCache.updateUserImageInUsers({ id, image }),
    ];
  },
  failed: ({ error }, { requestId }) => actions.updateUserImage.error({ error, requestId }),
});

const setLanguageEpic = requestEpic({
  on: actions.SET_LANGUAGE.REQUEST,
  document: documents.UpdateUser,
  variables: ({ userId, language }) => ({ id: userId, language }),
  done: ({ user }, { language }) => {
    requireRecord(user);
    setCustomLocale(language);
    return actions.setLanguage.success({ language });
  },
  failed: tellNotSaved(actions.setLanguage.error),
});

const updatePushNotifications = requestEpic({
  on: actions.UPDATE_PUSH_NOTIFICATION_SETTINGS.UPDATE,
  document: documents.UpdateUserSettings,
  // A switch that is turned back at once must end so.
  options: { turn: [actions.UPDATE_PUSH_NOTIFICATION_SETTINGS.UPDATE] },
  done: ({ updateUserSettings }) =>
    actions.updatePushNotificationSettings.success(updateUserSettings.settings),
  failed: tellNotSaved(actions.updatePushNotificationSettings.error),
});

/** The old token has ended: the next request is signed with the new one, and so are the socket and other windows. */
function renewSession(id: string, email: string, issued?: string | null) {
  const token = requireRecord(issued, 'The answer lacks the new token');
  void saveToken({ id, email, token }).then(restartOtherWindows);
  void socket.init(token);
}

type Credentials = { id: string; email: string; password: string };
type Texts = 'settings.changePassword' | 'settings.changeEmail';

/** With these reasons the server says that the new credentials are not the account's. */
const NOT_CHANGED: (string | null)[] = [AUTH_ERRORS.WRONG_COMBINATION, AUTH_ERRORS.ACCOUNT_LOCK_WARNING];
/** In milliseconds. By then the server has ended what it was doing when the line broke. */
const PAUSE = 2000;

/**
 * The answer to a change of address or password can be lost after the server has made it, and the new token with it.
 * If so, the new credentials open a session, as soon as the server can be reached. Fails with their refusal when nothing
 * was changed, and with the request's own failure when that is not known.
 */
const signInAnew = (failure: unknown, { id, ...credentials }: Credentials, texts: Texts) => {
  if (failureOf(failure) !== 'offline') return throwError(() => failure);
  const tryAgain = (refusal: unknown, attempt: number) => {
    if (failureOf(refusal) !== 'offline') throw refusal;
    if (attempt === 1) showPlainAlert({ message: t(`${texts}.noAnswer`) });
    return of(null);
  };
  return timer(PAUSE).pipe(
    mergeMap(() => loginRequest(credentials)),
    retry({ delay: tryAgain }),
    first((user) => user.id === id),
    catchError((refusal) => {
      throw refusal instanceof RequestError && NOT_CHANGED.includes(refusal.type) ? refusal : failure;
    }),
  );
};

/** The request layer tells of every answer, but not that none came. The screen may have been left by now. */
const tellNotAnswered =
  (texts: Texts, failed: (failure: Failure) => AppAction) =>
  ({ error }: Failure) => {
    if (error instanceof RequestError) showPlainAlert({ message: t(`${texts}.notChanged`) });
    else if (failureOf(error) === 'offline') showPlainAlert({ message: t(`${texts}.notKnown`) });
    return failed({ error });
  };

const changePasswordEpic = requestEpic({
  on: actions.CHANGE_PASSWORD.FETCH,
  document: documents.ChangePasswordMutation,
  variables: ({ oldPassword, newPassword, newPasswordConfirm }) => ({
    oldPassword,
    newPassword,
    newPasswordConfirm,
  }),
  options: { renewsToken: true },
  through: ({ id, email, newPassword: password }) =>
    renewing((failure) =>
      signInAnew(failure, { id, email, password }, 'settings.changePassword').pipe(
        map((changePassword) => ({ changePassword })),
      ),
    ),
  done: ({ changePassword }, { id, email }) => {
    renewSession(id, email, changePassword?.token);
    return actions.changePassword.success();
  },
  failed: tellNotAnswered('settings.changePassword', actions.changePassword.error),
});

const completeChangeEmailEpic = requestEpic({
  on: actions.COMPLETE_CHANGE_EMAIL.FETCH,
  document: documents.CompleteChangeEmailMutation,
  variables: ({ newEmail, confirmationCode, password }) => ({ newEmail, confirmationCode, password }),
  options: { renewsToken: true },
  through: ({ id, newEmail: email, password }) =>
    renewing((failure) =>
      signInAnew(failure, { id, email, password }, 'settings.changeEmail').pipe(
        map((completeChangeEmail) => ({ completeChangeEmail })),
      ),
    ),
  done: ({ completeChangeEmail }, { id, newEmail }) => {
    renewSession(id, newEmail, completeChangeEmail?.token);
    return actions.completeChangeEmail.success();
  },
  failed: tellNotAnswered('settings.changeEmail', actions.completeChangeEmail.error),
});

const createEventEpic = requestEpic({
  on: CREATE_EVENT.FETCH,
  document: documents.CreateEvent,
  options: { isApart: true },
  variables: ({ event }) => event,
  done: (answer) => createEvent.success(answer.createEvent),
  failed: createEvent.error,
});

/** Nobody waits for these two, and their failures pass as those of usage events. */
const unanswered = { done: () => null, failed: createEvent.error };
const deleteFileEpic = requestEpic({
  on: actions.DELETE_FILE.REQUEST,
  document: documents.DeleteFile,
  ...unanswered,
});
const sendEmailEpic = requestEpic({
  on: actions.SEND_EMAIL.REQUEST,
  document: documents.sendEmail,
  options: { isApart: true },
  ...unanswered,
});

export const userEpics = combineEpics(
  fetchUserEpic,
  updateUserEpic,
  showLeftName,
  updateUserImageEpic,
  setLanguageEpic,
  updatePushNotifications,
  changePasswordEpic,
  completeChangeEmailEpic,
  createEventEpic,
  deleteFileEpic,
  sendEmailEpic,
);
