import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS } from '@/core/analytics/events';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { createRequestFuncs } from '@/core/request/cancellable';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { getConnectionInfo } from '@/core/request/network';
import { knownAtFirst, knownFields } from '@/core/request/outbox';
import { type Body, DEFAULT_TIMEOUT, query, type RequestError } from '@/core/request/query';
import { AUTH_ERRORS } from '@/core/session/actions';
import { currentUser, userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { NetworkState } from '@/platform/connection/network';
import { updateMessagingUser } from '@/platform/services/messaging';
import { updateUserName } from '../general/actions';
import {
  LoginUser,
  ResetPassword,
  SignupUser,
  UpdateUserNamesMutation,
  ValidateSignUpData,
} from './documents';
import { failureText } from './parts/failures';

/** What screens wait for themselves. The request layer shows none of these failures: that is up to the caller. */

/** The types of failures that carry none of their own. The server's are `AUTH_ERRORS`. */
const LOCAL_AUTH_ERRORS = { NO_INTERNET: 'noInternet', UNDEFINED: 'undefined' } as const;

export type SignUpValidation = { isValid?: boolean | null; errorType?: string; errorMessage?: string };

const REFUSAL_TEXTS = new Map<string, TextKey>([
  [AUTH_ERRORS.EMAIL_IS_EMPTY, 'authErrors.emailIsEmpty'],
  [AUTH_ERRORS.ACCOUNT_ALREADY_EXISTS, 'authErrors.emailIsAlreadyUsed'],
  [LOCAL_AUTH_ERRORS.NO_INTERNET, 'authErrors.noInternet'],
]);

const refusal = (errorType: string): SignUpValidation => ({
  isValid: false,
  errorType,
  errorMessage: t(REFUSAL_TEXTS.get(errorType) ?? 'authErrors.somethingWentWrong'),
});

function typeOf(failure: unknown, { isConnected, isInternetReachable }: Partial<NetworkState>): string {
  if (failure && typeof failure === 'object') return (failure as RequestError).type || failureText(failure);
  return isConnected && isInternetReachable ? LOCAL_AUTH_ERRORS.UNDEFINED : LOCAL_AUTH_ERRORS.NO_INTERNET;
}

async function explain(failure: unknown): Promise<SignUpValidation> {
  const connection = await getConnectionInfo().catch(() => ({}));
  const type = typeOf(failure, connection);
  const errorType = ERRORS.SIGN_UP.VALIDATE_EMAIL;
  const method = AUTH.METHODS.GENERAL;
  const error = failureText(failure);
  const netInfo = JSON.stringify(connection);
  void Analytics.logEvent(EVENTS.ERR_ACCOUNT_CREATION, { errorType, method, error, netInfo });
  logError(errorType, new Error([EVENTS.ERR_ACCOUNT_CREATION, errorType, method, error, netInfo].join(':')), {
    report: type !== AUTH_ERRORS.ACCOUNT_ALREADY_EXISTS,
    tag: { name: TAGS.SIGN_UP, value: error },
  });
  return refusal(type);
}

/** Whether a new account can be made with these. Never fails: a refusal comes with its text for the person. */
export async function validateSignUpDataRequest({
  email,
  password,
}: {
  email?: string | null;
  password?: string;
}): Promise<SignUpValidation> {
  if (!email) return refusal(AUTH_ERRORS.EMAIL_IS_EMPTY);
  try {
    const { data } = await query(ValidateSignUpData, { email, password }, false, DEFAULT_TIMEOUT);
    return { isValid: data?.validateSignUpData };
  } catch (failure) {
    return explain(failure);
  }
}

/** Has no time-out: the screen gives the request up when it has waited long enough. */
export const createAccountRequests = ({ email, password }: { email: string; password: string }) =>
  createRequestFuncs({
    query: SignupUser,
    variables: { email, password, acceptTerms: true, acceptPrivacy: true },
  });

/** Also an answer with a good status may be a refusal. */
function dataOf<Answer>({ data, errors }: Body<Answer>): Answer {
  if (errors?.length) throw new Error(errors[0]?.message);
  return requireRecord(data, t('authErrors.somethingWentWrong'));
}

export type LoginVariables = {
  email?: string | null;
  password?: string;
  facebookToken?: string;
  googleTokens?: { access_token: string };
  appleCode?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  acceptTerms?: boolean;
  acceptPrivacy?: boolean;
};

/** The person and the token of their new session. Screens do not call this but `login`, which opens the session. */
export async function loginRequest(variables: LoginVariables) {
  const { user } = dataOf(await query(LoginUser, variables, false, DEFAULT_TIMEOUT));
  if (!user?.id || !user.token) throw new Error(t('authErrors.somethingWentWrong'));
  return { ...user, token: user.token };
}

type Names = { id: string | null; firstName?: string; lastName?: string };

/** A name that is left out stays as it is. Whoever sends one again does so under the same `key`. */
export async function updateUserNameRequest(names: Names, key = makeUID()): Promise<void> {
  const signedIn = userId(getState());
  const { firstName, lastName } = currentUser(getState());
  const context = {
    headers: { 'Idempotency-Key': key },
    known: knownFields(names.id, { firstName, lastName }),
  };
  // Sent again, it leaves what the account is called by then.
  const variables = { ...names, known: knownAtFirst(key) };
  const { data } = await client.mutate({ mutation: UpdateUserNamesMutation, variables, context });
  const stored = requireRecord(data?.user, 'The name was not saved');
  // After a sign-out the name is not that of whoever uses the device now.
  if (userId(getState()) !== signedIn) return;
  const saved = { firstName: stored.firstName ?? '', lastName: stored.lastName ?? '' };
  dispatch(updateUserName.success(saved));
  updateMessagingUser({ name: `${saved.firstName} ${saved.lastName}` });
}

export async function resetPassword({ email }: { email: string }): Promise<void> {
  dataOf(await query(ResetPassword, { email }, false, DEFAULT_TIMEOUT));
}
