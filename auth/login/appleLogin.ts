import { withProps } from '@/core/withProps';
import { cancelledByUser } from '@/data/account/socialSignIn';
import { type AppleCredential, isAppleCancellation, signInWithApple } from '@/platform/signIn/appleSignIn';

/** Records nothing: that is up to the caller. Without a result it fails with a text, not an error. */
export async function loginWithApple(): Promise<AppleCredential> {
  const credential = await signInWithApple().catch((failure) => {
    throw isAppleCancellation(failure) ? cancelledByUser() : failure;
  });
  if (!credential) return Promise.reject('Apple Auth Error');
  const { fullName, email, authorizationCode } = credential;
  return { fullName, email, authorizationCode };
}

export type AppleLoginProps = { loginWithApple: typeof loginWithApple };
export const withAppleLogin = withProps<AppleLoginProps>({ loginWithApple });
