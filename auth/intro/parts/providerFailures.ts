/*
 * Turns a failed sign-in with a provider into records and into an alert. The two are separate, so
 * that a failure can be recorded after the person has left the screen, without an alert. Both
 * treat a cancellation apart from real failures, and both look up the provider's names and texts
 * in `PROVIDERS`.
 */
import { errorText, failureMessage, failureType } from '@/auth/login/failures';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS } from '@/core/analytics/events';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { AUTH_ERRORS } from '@/core/session/actions';

/**
 * `as const` keeps the text keys as literals, which `t` can then check.
 */
export const PROVIDERS = {
  facebook: {
    method: AUTH.METHODS.FACEBOOK,
    errorType: ERRORS.SIGN_IN.FB_ERROR,
    title: 'loginScreen.facebookLoginFailModalTitle',
    message: 'loginScreen.facebookLoginFailModalDescription',
  },
  google: {
    method: AUTH.METHODS.GOOGLE,
    errorType: ERRORS.SIGN_IN.GOOGLE_TOKEN_ERROR,
    title: 'loginScreen.googleLoginFailModalTitle',
    message: 'loginScreen.googleLoginFailModalDescription',
  },
  apple: {
    method: AUTH.METHODS.APPLE,
    errorType: ERRORS.SIGN_IN.APPLE_ERROR,
    title: 'loginScreen.loginFailModalTitle',
    message: 'loginScreen.appleLoginFailModalDescription',
  },
} as const;
export type Provider = keyof typeof PROVIDERS;

const NO_ACCOUNT = {
  title: 'loginScreen.errors.noAccountTitle',
  message: 'loginScreen.errors.noAccountMessage',
} as const;

const isCancellation = (failure: unknown) => failureType(failure) === AUTH_ERRORS.CANCELED_BY_USER;

/**
 * A cancellation is counted in analytics with an empty error, and is not reported as one.
 */
export function recordProviderFailure(provider: Provider, failure: unknown) {
  const { method, errorType } = PROVIDERS[provider];
  const event = EVENTS.ERR_ACCOUNT_LOGIN;
  if (isCancellation(failure)) {
    void Analytics.logEvent(event, { errorType: AUTH_ERRORS.CANCELED_BY_USER, method, error: '' });
    return;
  }
  const error = errorText(failure);
  const tag = { name: TAGS.SIGN_IN, value: error };
  // The message joins its parts with colons, in the order error type, event, method, error text,
  // so one provider's failures begin alike.
  logError(errorType, new Error([errorType, event, method, error].join(':')), { report: true, tag });
  void Analytics.logEvent(event, { errorType, method, error });
}

export function showProviderFailure(provider: Provider, failure: unknown) {
  if (isCancellation(failure)) return;
  // For Apple alone, the server's message `UNAUTHORIZED` also means that there is no account. From
  // Facebook or Google the same message leads to the provider's general text.
  const hasNoAccount =
    failureType(failure) === AUTH_ERRORS.NO_ACCOUNT ||
    (provider === 'apple' && failureMessage(failure) === AUTH_ERRORS.UNAUTHORIZED);
  const { title, message } = hasNoAccount ? NO_ACCOUNT : PROVIDERS[provider];
  showPlainAlert({ title: t(title), message: t(message) });
}
