/*
 * Has the server check sign-up data for e-mail, Facebook or Google and answers with a success or
 * error action. The e-mail check passes a no on as a success with a false flag, while the other
 * two turn it into an error. Those two share helpers that return the input marked as valid or
 * supply an error where there is none. Failed requests are logged, a plain no is not.
 */
import { combineEpics } from 'redux-observable';
import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS } from '@/core/analytics/events';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { requestEpic, requireRecord } from '@/core/request/epics';
import { AUTH_ERRORS } from '@/core/session/actions';
import * as actions from '../../general/actions';
import * as documents from '../documents';
import { failureText } from './failures';

const { validateFacebookSignUpData, validateGoogleSignUpData, validateSignUpData } = actions;
const { VALIDATE_EMAIL, VALIDATE_FB, VALIDATE_GOOGLE } = ERRORS.SIGN_UP;
const { FACEBOOK, GENERAL, GOOGLE } = AUTH.METHODS;

/** Neither the report nor the event holds the person's address. Null is a failure that has been reported. */
function logErrors(errorType: string, method: string, failure: unknown) {
  if (failure === null) return;
  const error = failureText(failure);
  // The parts are joined with colons, so the same failure reads differently for each method.
  logError(errorType, new Error([errorType, EVENTS.ERR_ACCOUNT_CREATION, method, error].join(':')), {
    report: true,
    tag: { name: TAGS.SIGN_UP, value: error },
  });
  void Analytics.logEvent(EVENTS.ERR_ACCOUNT_CREATION, { errorType, method, error });
}

const validateSignUpDataEpic = requestEpic({
  on: actions.VALIDATE_SIGN_UP_DATA.FETCH,
  document: documents.ValidateSignUpData,
  done: (answer, { email, password }) =>
    validateSignUpData.success({
      isSignUpDataValidated: Boolean(answer.validateSignUpData),
      email,
      password,
    }),
  failed: ({ error }) => {
    logErrors(VALIDATE_EMAIL, GENERAL, error);
    return validateSignUpData.error({ error });
  },
});

/** An identity that has an account counts as valid: the screen goes on to sign it in. */
const hasAccount = (failure: unknown) => failureText(failure) === AUTH_ERRORS.USER_ALREADY_EXISTS;
/** The screen shows its message, so there always is an error. */
const refused = (error?: unknown) => ({ error: error ?? new Error('Validation failed') });
/**
 * The flag is spread last and wins over one already in the input.
 */
const valid = <Input>(input: Input) => ({ ...input, isSignUpDataValidated: true });

const validateFacebookSignUpDataEpic = requestEpic({
  on: actions.VALIDATE_FACEBOOK_SIGN_UP_DATA.FETCH,
  document: documents.ValidateFacebookSignUpDataQuery,
  done: (answer, input) =>
    answer?.validateSignUpData
      ? validateFacebookSignUpData.success(valid(input))
      : validateFacebookSignUpData.error(refused()),
  failed: ({ error }, input) => {
    // Must come before the logging, or an existing account would be reported as a failure.
    if (hasAccount(error)) return validateFacebookSignUpData.success(valid(input));
    logErrors(VALIDATE_FB, FACEBOOK, error);
    // A request that ends without an answer arrives as null: `logErrors` skips it and `refused`
    // puts "Validation failed" in its place.
    return validateFacebookSignUpData.error(refused(error));
  },
});

const validateGoogleSignUpDataEpic = requestEpic({
  on: actions.VALIDATE_GOOGLE_SIGN_UP_DATA.FETCH,
  document: documents.ValidateGoogleSignUpDataQuery,
  // A missing answer throws here and goes on to `failed`, whereas an answer of false is refused
  // without a log entry.
  done: (answer, input) =>
    requireRecord(answer).validateSignUpData
      ? validateGoogleSignUpData.success(valid(input))
      : validateGoogleSignUpData.error(refused()),
  failed: ({ error }, input) => {
    if (hasAccount(error)) return validateGoogleSignUpData.success(valid(input));
    // The statistics get this one twice, the first time with an empty address.
    const event = { method: GOOGLE, errorType: VALIDATE_GOOGLE, email: '', error: failureText(error) };
    void Analytics.logEvent(EVENTS.ERR_ACCOUNT_CREATION, event);
    // Only this call reports the error, so the doubled event still leaves a single report.
    logErrors(VALIDATE_GOOGLE, GOOGLE, error);
    return validateGoogleSignUpData.error(refused(error));
  },
});

export const signUpEpics = combineEpics(
  validateSignUpDataEpic,
  validateFacebookSignUpDataEpic,
  validateGoogleSignUpDataEpic,
);
