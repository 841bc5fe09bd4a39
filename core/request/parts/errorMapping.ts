import { requestAction } from '@/core/actions/toolkit';
import { getKeychainServiceKey } from '@/core/config';
import { appErrorViewTypes, handleAppError } from '@/core/errors/appError';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { AUTH_ERRORS, DEAUTHENTICATE } from '@/core/session/actions';
import { isAuthenticated } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { HttpError } from '@/platform/connection/http';
import { readCredentials } from '@/platform/persistence/credentials';
import { getModel, getSystemVersion } from '@/platform/system/device';
import { failureOf, isNews, isServerFull, isTold, serverMessage, sessionOver } from '../failure';
import type { Order } from '../records';

const { REQUEST } = ERRORS;
const { ALERT, OVERLAY, SILENT } = appErrorViewTypes;

/** The failed request: its operation, and whether it carried the token that is still in use. */
type Sent = { operation: string; withToken: boolean; outdated: boolean } & Pick<Order, 'headers' | 'isApart'>;

/** No value: the person has been told, or need not be, and the caller has nothing left to do. */
const SETTLED: [] = [];

const SOCIAL_VALIDATIONS = ['validateFacebookSignUpData', 'validateGoogleSignUpData'];

/** Cards without actions or tips are common: their absence is no news. */
const shouldReport = (operation: string) => !['CardActionPions', 'CardTipPions'].includes(operation);

const withMessage = (...parts: unknown[]) => ({ errors: [{ message: parts.join(':') }] });

const reportUnauthorized = async (operation: string) => {
  const name = REQUEST.REQUEST_UNAUTHORIZED;
  const tagValue = await readCredentials(getKeychainServiceKey()).then(
    () => `${name}:${operation}`,
    () => 'keychain_error',
  );
  logError(name, new Error([name, operation, getModel(), getSystemVersion()].join(':')), {
    report: true,
    tag: { name: TAGS.UNAUTHORIZED, value: tagValue },
  });
};

const signOut = ({ operation, withToken }: Sent) => {
  void reportUnauthorized(operation);
  dispatch(requestAction(DEAUTHENTICATE)());
  handleAppError(
    REQUEST.REQUEST_UNAUTHORIZED,
    withMessage(REQUEST.REQUEST_UNAUTHORIZED, operation, 'withToken', withToken),
    { report: false, viewType: ALERT, message: t('request.unauthorizedError') },
  );
};

/** The server refused the input. Its message is written for the person. */
const refuseInput = (failure: HttpError, message: string, operation: string): [] => {
  if (operation === 'completeChangeEmail') throw undefined;
  if (message !== AUTH_ERRORS.USER_ALREADY_EXISTS) {
    const shown = { viewType: ALERT, alertTitle: t('appError.generalError'), message };
    handleAppError(REQUEST.ERROR_UNEXPECTED, failure.body, { report: true, ...shown });
  }
  if (SOCIAL_VALIDATIONS.includes(operation)) throw new Error(message);
  return SETTLED;
};

const reportMissing = (message: string, operation: string) =>
  handleAppError(REQUEST.BAD_REQUEST, withMessage(REQUEST.BAD_REQUEST, operation, message), {
    report: shouldReport(operation),
    viewType: SILENT,
    message,
  });

const MOMENT_MS = 500;

/** Whoever asked may tell of it, and offer to try again. What nobody tells of is told here. */
const tellOfFullServer = (failure: HttpError) => {
  setTimeout(() => {
    if (isTold(failure)) return;
    const shown = { alertTitle: t('request.notSaved'), message: serverMessage(failure) };
    handleAppError(REQUEST.ERROR_SERVER, failure.body, { viewType: ALERT, ...shown });
  }, MOMENT_MS);
};

/**
 * Decides what becomes of a failed request: reported, shown, both or neither. Either the failure is thrown on to
 * the caller, at times without a value, or nothing is left to do.
 */
export const settleFailure = (failure: unknown, sent: Sent): [] => {
  const { operation } = sent;
  const message = serverMessage(failure);

  if (failureOf(failure) === 'offline') {
    logError(REQUEST.NO_RESPONSE, new Error(`${operation}:${message}`), { report: true });
  }
  if (message.includes('Cannot query field')) {
    const name = REQUEST.GRAPHQL_QUERY_FIELD_ERROR;
    logError(name, new Error([name, operation, message].join(':')), { report: true });
    return SETTLED;
  }
  if (failure instanceof HttpError) {
    const { body } = failure;
    const key = sent.headers?.['Idempotency-Key'];
    if (isServerFull(failure)) {
      if (!sent.isApart && isNews(failure, key)) tellOfFullServer(failure);
    } else if (failure.status > 409) {
      const name = failure.status >= 500 ? REQUEST.ERROR_SERVER : REQUEST.ERROR_UNEXPECTED;
      handleAppError(name, body, { report: true, viewType: isNews(failure, key) ? OVERLAY : SILENT });
    }
    if (failure.status === 400) return refuseInput(failure, message, operation);
    if (failure.status === 404) {
      if (operation === 'AssetDetails') throw undefined;
      reportMissing(message, operation);
      throw failure;
    }
  }
  if (message !== REQUEST.UNAUTHORIZED || sent.outdated || !isAuthenticated(getState())) throw failure;
  signOut(sent);
  throw sessionOver();
};
