import { AUTH_ERRORS } from '@/core/session/actions';
import { withProps } from '@/core/withProps';
import {
  currentFacebookToken,
  signInWithFacebook,
  signOutOfFacebook,
} from '@/platform/signIn/facebookSignIn';
import { type GoogleClient, signInWithGoogle, signOutOfGoogle } from '@/platform/signIn/googleSignIn';

/**
 * Each sign-in yields the provider's access token, which the home server then checks. In a build without the
 * provider's client id it fails with a message that says so. Signing out never fails.
 */

export type ProviderAccess = { accessToken: string };

/** Callers show and report nothing for an error of this type. */
export const cancelledByUser = () =>
  Object.assign(new Error('Cancelled'), { type: AUTH_ERRORS.CANCELED_BY_USER });

const orCancelled = (accessToken: string | null): ProviderAccess => {
  if (accessToken) return { accessToken };
  throw cancelledByUser();
};

const askFacebook = () =>
  signInWithFacebook(['public_profile', 'email']).catch((failure) =>
    Promise.reject(`Login fail with error: ${failure}`),
  );

/** An earlier sign-in is used again without showing anything. A failure is a text, not an error. */
export const loginWithFacebook = async (): Promise<ProviderAccess> =>
  orCancelled(currentFacebookToken() ?? (await askFacebook()));

export const facebookLogout = async (): Promise<void> => signOutOfFacebook();

const GOOGLE: GoogleClient = {
  webClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '',
  iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
  // The address of the scope "/auth/plus.me", for a project to which Google still grants it.
  scopes: ['profile', 'email', process.env.EXPO_PUBLIC_GOOGLE_EXTRA_SCOPE ?? ''].filter(Boolean),
};

export const isGoogleSignInSetUp = Boolean(GOOGLE.webClientId);

export async function loginWithGoogle(): Promise<ProviderAccess> {
  if (!isGoogleSignInSetUp) throw new Error('Signing in with Google is not set up in this app');
  return orCancelled(await signInWithGoogle(GOOGLE));
}

export async function googleLogout(): Promise<void> {
  if (isGoogleSignInSetUp) await signOutOfGoogle(GOOGLE).catch(() => {});
}

export type FacebookLoginProps = { loginWithFacebook: typeof loginWithFacebook };
export type GoogleLoginProps = { loginWithGoogle: typeof loginWithGoogle };

export const withFacebookLogin = withProps<FacebookLoginProps>({ loginWithFacebook });
export const withGoogleLogin = withProps<GoogleLoginProps>({ loginWithGoogle });
