import { useState } from 'react';
import { login } from '@/auth/login/login';
import { requestAction } from '@/core/actions/toolkit';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { LoginVariables } from '@/data/account/requests';
import { SIGNED_UP } from '@/data/general/actions';
import { useIsMounted } from '@/ui/hooks/useIsMounted';

/** From the sign-in of a new account until `endSignUp`, the person is signed in but stays on the sign-up's screens. */

const AS_NEW_ACCOUNT = { acceptTerms: true, acceptPrivacy: true, checkHomeInvites: true, signUpFlow: true };

export const endSignUp = () => void dispatch(requestAction(SIGNED_UP)());

/**
 * `login` for a screen that creates an account. A slow answer may find that screen gone, and then ends the sign-up
 * itself; or it may find that a later attempt has signed somebody in, and then leaves that session alone.
 */
export function useSignUpLogin() {
  const [userAtStart] = useState(() => userId(getState()));
  const isMounted = useIsMounted();

  return async (credential: LoginVariables) => {
    const overtaken = {
      get aborted() {
        return userId(getState()) !== userAtStart;
      },
    };
    await login({ ...credential, ...AS_NEW_ACCOUNT }, overtaken);
    if (!isMounted.current) endSignUp();
  };
}
