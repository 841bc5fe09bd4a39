import { requestAction } from '@/core/actions/toolkit';
import { AUTH } from '@/core/analytics/events';
import { logError } from '@/core/errors/report';
import { getShortenedCurrentLocale, setCustomLocale } from '@/core/i18n/translate';
import { client } from '@/core/request/client';
import { saveToken } from '@/core/request/token';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { type LoginVariables, loginRequest } from '@/data/account/requests';
import { AUTHENTICATE } from '@/data/general/actions';
import * as socket from '@/data/socket/client';
import { type Method, recordFailure, recordSuccess } from './parts/records';

export type LoginArguments = LoginVariables & {
  /** Keeps the signed-out screens in place until the sign-up has looked for invitations. */
  checkHomeInvites?: boolean;
  /** Counts the outcome as that of a sign-up. */
  signUpFlow?: boolean;
};

function methodOf({ facebookToken, googleTokens }: LoginVariables): Method {
  if (facebookToken) return AUTH.METHODS.FACEBOOK;
  return googleTokens ? AUTH.METHODS.GOOGLE : AUTH.METHODS.GENERAL;
}

/**
 * The end of every road into a session. A failure is recorded and thrown again: what the person sees is up to the
 * caller. An answer that comes after `givenUp` was aborted signs nobody in.
 */
export async function login(
  { checkHomeInvites, signUpFlow = false, ...variables }: LoginArguments,
  givenUp?: Pick<AbortSignal, 'aborted'>,
): Promise<void> {
  const attempt = { method: methodOf(variables), signUpFlow };
  try {
    const { id, token, ...user } = await loginRequest(variables);
    if (givenUp?.aborted) return;

    client.resetStore().catch((error) => logError('[Signin:resetStoreFailed]', error));
    // Also when one is connected: it would be listening for whoever was here before.
    await socket.init(token);
    await saveToken({ id, token, email: variables.email });
    const language = user.language?.label ?? getShortenedCurrentLocale();
    setCustomLocale(language);

    recordSuccess(attempt, { id, email: variables.email || user.email, createdAt: user.createdAt });
    dispatch(requestAction(AUTHENTICATE)({ ...user, token, userId: id, language, checkHomeInvites }));
  } catch (failure) {
    recordFailure(attempt, failure);
    throw failure;
  }
}

export type LoginProps = { login: typeof login };
export const withLogin = withProps<LoginProps>({ login });
