/*
 * Counts how a sign-in or sign-up ended. `login` calls `recordSuccess` after saving the token and
 * before dispatching the session, or `recordFailure` before it throws the failure on. The
 * attempt's `signUpFlow` decides between sign-up and sign-in names.
 */
import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS, USER_TYPES } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { AUTH_ERRORS } from '@/core/session/actions';
import { isFirstAppInit } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { getInitialDLParams } from '@/data/analytics/selectors';
import { errorText, failureType } from '../failures';

/** Apple counts as "GENERAL", like e-mail. */
export type Method = keyof typeof AUTH.FB_EVENTS;
export type Attempt = { method: Method; signUpFlow: boolean };

type Person = { id: string; email?: string | null; createdAt?: string };

/**
 * Logs the sign-up, then the created account, then a further event on a first run, and last the
 * Facebook registration. A throw at one step skips those after it.
 */
function recordSignUp(method: Method, { id, email, createdAt }: Person) {
  Analytics.logSignUp(method, AUTH.STATUSES.SUCCESS, { id, email });

  const isFirstRun = isFirstAppInit(getState());
  const link = getInitialDLParams(getState());
  const account = { user_id: id, dateCreated: createdAt, source: method };
  // Without an e-mail address both flags are false, not undefined.
  const kind = {
    isTestID: Boolean(email?.includes(USER_TYPES.TEST)),
    isVorlaID: Boolean(email?.includes(USER_TYPES.VORLA)),
  };
  void Analytics.logEvent(EVENTS.CREATED_ACCOUNT, {
    ...account,
    is_first_session: isFirstRun,
    ...kind,
    ...link,
  });
  // Here the flags go along only in the Vorla app, whereas the event above has them in any case.
  // The link's fields are spread last and win over equal names.
  if (isFirstRun)
    void Analytics.logEvent(EVENTS.FS_ACCOUNT_CREATED, { ...account, ...(isVorlaApp && kind), ...link });

  Analytics.logFBCompletedRegistration(AUTH.FB_EVENTS[method]);
}

/** Never throws: nobody is kept out because they could not be counted. */
export function recordSuccess({ method, signUpFlow }: Attempt, person: Person) {
  // A throw from here would land in the `catch` of `login`, which would record a failure and never
  // dispatch the session.
  try {
    if (signUpFlow) recordSignUp(method, person);
    else Analytics.logLogin(method, AUTH.STATUSES.SUCCESS, { id: person.id, email: person.email });
  } catch (error) {
    logError('[Signin:analyticsFailed]', error);
  }
}

/** A mistyped password is no fault of the app's. */
const SLIPS: string[] = [
  AUTH_ERRORS.WRONG_COMBINATION,
  AUTH_ERRORS.ACCOUNT_LOCK_WARNING,
  AUTH_ERRORS.WRONG_PASSWORD,
];

const SIGN_IN = {
  name: ERRORS.SIGN_IN.REQUEST_ERROR,
  errorType: ERRORS.SIGN_IN.REQUEST_ERROR,
  event: EVENTS.ERR_ACCOUNT_LOGIN,
  tag: TAGS.SIGN_IN,
};
/**
 * Unlike at a sign-in, `name` and `errorType` come from different constants.
 */
const SIGN_UP = {
  name: ERRORS.SIGN_UP.REQUEST_ERROR,
  errorType: ERRORS.SIGN_UP.LOGIN_REQUEST_ERROR,
  event: EVENTS.ERR_ACCOUNT_CREATION,
  tag: TAGS.SIGN_UP,
};

/**
 * A slip is neither reported nor counted; any other failure is both, with the same text from
 * `errorText`.
 */
export function recordFailure({ method, signUpFlow }: Attempt, failure: unknown) {
  if (SLIPS.includes(failureType(failure))) return;
  const { name, errorType, event, tag } = signUpFlow ? SIGN_UP : SIGN_IN;
  const error = errorText(failure);
  logError(name, new Error([name, event, error].join(':')), {
    report: true,
    tag: { name: tag, value: error },
  });
  void Analytics.logEvent(event, { method, errorType, error });
}
