import { combineEpics, ofType } from 'redux-observable';
import { ignoreElements, mergeMap, take, tap } from 'rxjs';
import { failure, success } from '@/core/actions/toolkit';
import { notSaved, showPlainAlert } from '@/core/alerts/alerts';
import { Analytics, logAppOpenEvent } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { setCustomLocale, setDeviceLocale, t } from '@/core/i18n/translate';
import { client } from '@/core/request/client';
import { followEpic, requireRecord, toActions } from '@/core/request/epics';
import { isAlreadyShown } from '@/core/request/failure';
import { endSession } from '@/core/request/outbox';
import { records, sendAhead } from '@/core/request/records';
import { getToken, isOutdated, resetToken } from '@/core/request/token';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { currentUser, isAuthenticated, language } from '@/core/session/selectors';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import { clearImageFiles, clearImageMemory } from '@/platform/persistence/imageCache';
import { clearPdfCache } from '@/platform/viewers/pdfView';
import { AUTHENTICATE } from '../../general/actions';
import * as socket from '../../socket/client';
import { DeleteUser, LogoutUser } from '../documents';
import { forgetServiceUser, setupServices } from '../services';
import { facebookLogout, googleLogout } from '../socialSignIn';
import { failureText } from './failures';

/** What the reducers cannot do at the edges of a session. They have always had the action first. */

/** A step that fails holds back neither the next one nor the other epics. */
const attempt = async (step: () => unknown) => {
  try {
    await step();
  } catch (error) {
    logError('[Session:stepFailed]', error);
  }
};

async function resumeSession(state$: { value: RootState }) {
  const token = await getToken();
  // Read after the wait: the server may have ended the session meanwhile.
  const state = state$.value;
  const { id, email, firstName, lastName } = currentUser(state);
  if (language(state)) setCustomLocale(language(state));
  else setDeviceLocale();
  if (!id || !email || !token || !isAuthenticated(state)) return;
  setupServices({ id, email, language: language(state), firstName, lastName });
  logAppOpenEvent();
  await socket.init(token);
}

const initializationEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType<AppAction, string>(REHYDRATE),
    tap(({ payload }) => payload?.general?.has('token') && attempt(() => resumeSession(state$))),
    ignoreElements(),
  );

/** Whoever signed the person in has stored the token and started the socket. */
const authenticationEpic = followEpic(AUTHENTICATE.REQUEST, (login) => {
  setCustomLocale(login.language);
  setupServices({ ...login, id: login.userId });
  return null;
});

/** The socket does not wait for the server's answer: a notice would fill the emptied store again. */
const letGo = () => {
  sendAhead();
  records.startAnew();
  endSession();
  socket.disconnect();
  forgetServiceUser();
};

const report = (name: string, error: unknown) => {
  if (error === null) return;
  const value = failureText(error);
  logError(name, new Error(`${name}:${value}`), { report: true, tag: { name: TAGS.LOGOUT, value } });
};

const deAuthenticationEpic: AppEpic = (action$, _, { request }) =>
  action$.pipe(
    ofType(DEAUTHENTICATE.REQUEST),
    tap(letGo),
    mergeMap(() =>
      request(LogoutUser).pipe(
        toActions({
          done: () => success(DEAUTHENTICATE)(),
          failed: ({ error }) => {
            report(ERRORS.LOG_OUT.REQUEST_ERROR, error);
            return failure(DEAUTHENTICATE)(error);
          },
        }),
      ),
    ),
  );

const deleteUserEpic: AppEpic = (action$, _, { request }) =>
  action$.pipe(
    ofType(DELETE_USER.REQUEST),
    tap(letGo),
    mergeMap(({ payload }) =>
      request(DeleteUser, payload).pipe(
        toActions({
          done: (answer) => {
            requireRecord(answer?.deleteUser, 'The account was not deleted');
            void Analytics.logEvent(EVENTS.DELETED_ACCOUNT);
            return success(DELETE_USER)();
          },
          // The person is signed out by now, and would take the account for deleted.
          failed: ({ error }) => {
            report(ERRORS.LOG_OUT.DELETE_USER, error);
            if (!isAlreadyShown(error))
              showPlainAlert({ ...notSaved(error), title: t('settings.accountNotDeleted') });
            return failure(DELETE_USER)(error);
          },
        }),
      ),
    ),
  );

const CLEAN_UP = [
  () => resetToken(),
  () => client.clearStore(),
  () => facebookLogout(),
  () => googleLogout(),
  () => clearImageMemory(),
  () => clearImageFiles(),
  () => clearPdfCache(),
];

/**
 * The token signs the last request, and goes when that has ended in any way. By then the next person may have
 * signed in, and what there is belongs to them.
 */
const resetTokenAfterLogoutDeleteEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType(DEAUTHENTICATE.REQUEST, DELETE_USER.REQUEST),
    mergeMap(({ type }) => {
      const { SUCCESS, FAILURE } = type === DELETE_USER.REQUEST ? DELETE_USER : DEAUTHENTICATE;
      const leaving = getToken();
      return action$.pipe(
        ofType(SUCCESS, FAILURE),
        take(1),
        mergeMap(async () => {
          if ((await isOutdated(await leaving)) || isAuthenticated(state$.value)) return;
          for (const step of CLEAN_UP) await attempt(step);
        }),
      );
    }),
    ignoreElements(),
  );

export const sessionEpics = combineEpics(
  // First, so that it is waiting before the request can end.
  resetTokenAfterLogoutDeleteEpic,
  deAuthenticationEpic,
  deleteUserEpic,
  authenticationEpic,
  initializationEpic,
);
