/*
 * Holds one row of names and text keys for each provider, and records failed attempts to create an
 * account. The screen takes its sources and button events from a row, while useProviderSignUp
 * takes the method, the error name and the alert texts, and passes the first two on to logErrors.
 */
import { SIGN_UP_BUTTON_TYPES } from '@/auth/intro/constants';
import { errorText } from '@/auth/login/failures';
import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS, TERMS_AND_PRIVACY_SOURCE_SCREEN } from '@/core/analytics/events';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { AUTH_ERRORS } from '@/core/session/actions';

/** How each provider is named in events, reports and alerts. */
export const PROVIDERS = {
  [SIGN_UP_BUTTON_TYPES.FACEBOOK]: {
    source: TERMS_AND_PRIVACY_SOURCE_SCREEN.FACEBOOK,
    method: AUTH.METHODS.FACEBOOK,
    createEvent: EVENTS.BTN_SIGNUP_METHOD_FACEBOOK,
    cancelEvent: EVENTS.BTN_SIGNUP_CANCEL_METHOD_FACEBOOK,
    errorName: ERRORS.SIGN_UP.FB_ERROR,
    failureTitle: 'signUpScreen.facebookRegisterFailModalTitle',
    failureText: 'signUpScreen.facebookRegisterFailModalDescription',
  },
  [SIGN_UP_BUTTON_TYPES.GOOGLE]: {
    source: TERMS_AND_PRIVACY_SOURCE_SCREEN.GOOGLE,
    method: AUTH.METHODS.GOOGLE,
    createEvent: EVENTS.BTN_SIGNUP_METHOD_GOOGLE,
    cancelEvent: EVENTS.BTN_SIGNUP_CANCEL_METHOD_GOOGLE,
    errorName: ERRORS.SIGN_UP.GOOGLE_ERROR,
    failureTitle: 'signUpScreen.googleRegisterFailModalTitle',
    failureText: 'signUpScreen.googleRegisterFailModalDescription',
  },
  [SIGN_UP_BUTTON_TYPES.APPLE]: {
    source: TERMS_AND_PRIVACY_SOURCE_SCREEN.APPLE,
    method: AUTH.METHODS.APPLE,
    createEvent: EVENTS.BTN_SIGNUP_METHOD_APPLE,
    cancelEvent: EVENTS.BTN_SIGNUP_CANCEL_METHOD_APPLE,
    errorName: ERRORS.SIGN_UP.APPLE_ERROR,
    failureTitle: 'loginScreen.loginFailModalTitle',
    failureText: 'signUpScreen.appleRegisterFailModalDescription',
  },
} as const;

/**
 * useProviderSignUp looks up its own steps with the same name, so a provider added to the table
 * needs a step under the same key there.
 */
export type ProviderName = keyof typeof PROVIDERS;

/** A change of mind is counted but not reported. Neither holds an address, a name or a token. */
export function logErrors(errorType: string, method: string, failure?: unknown) {
  // Without a `failure`, as after a cancelled dialog, the event carries an empty text.
  const error = errorText(failure);
  if (errorType !== AUTH_ERRORS.CANCELED_BY_USER) {
    // A Google dialog that rejects with 'broken' is reported as
    // "[Signup:googleSDKError]:err_account_creation:GOOGLE:broken".
    const report = new Error([errorType, EVENTS.ERR_ACCOUNT_CREATION, method, error].join(':'));
    logError(errorType, report, { report: true, tag: { name: TAGS.SIGN_UP, value: error } });
  }
  // Stands outside the condition, so a cancelled attempt reaches the analytics too.
  void Analytics.logEvent(EVENTS.ERR_ACCOUNT_CREATION, { errorType, method, error });
}
