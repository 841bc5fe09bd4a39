import type { TokenResponse } from 'expo-auth-session';
import { askForAccess } from './oauth';

/** Facebook's own sign-in page, on the phone too: its kit would report to Facebook from every start of the app. */

const APP_ID = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID;

export const isFacebookSignInSetUp = Boolean(APP_ID);

let access: TokenResponse | null = null;

/** The token of an earlier sign-in in this run, while it is valid. */
export const currentFacebookToken = (): string | null => {
  if (!access) return null;
  // The lifetime is read from an address, and is a text whatever its type says.
  return Date.now() / 1000 < access.issuedAt + Number(access.expiresIn) ? access.accessToken : null;
};

/** Gives the access token, or null when the person cancels. */
export async function signInWithFacebook(permissions: string[]): Promise<string | null> {
  if (!APP_ID) throw new Error('Signing in with Facebook is not set up in this app');
  access = await askForAccess({
    authorizationEndpoint: 'https://www.facebook.com/dialog/oauth',
    clientId: APP_ID,
    scopes: permissions,
    appRedirect: `fb${APP_ID}://authorize`,
  });
  return access?.accessToken ?? null;
}

export const signOutOfFacebook = () => {
  access = null;
};
