import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';

/** Only iOS has it, and the app is not built for that. */
export const isAppleSignInSupported: boolean = false;

/** Name and address are told only the first time that somebody signs in to this app. */
export type AppleCredential = {
  fullName: { givenName: string | null; familyName: string | null } | null;
  email: string | null;
  authorizationCode: string | null;
};

export const signInWithApple = (): Promise<AppleCredential | undefined> =>
  signInAsync({ requestedScopes: [AppleAuthenticationScope.EMAIL, AppleAuthenticationScope.FULL_NAME] });

/** The system's own code for it, or the library's. */
export const isAppleCancellation = (failure: unknown): boolean =>
  ['1001', 'ERR_REQUEST_CANCELED'].includes(String((failure as { code?: unknown } | null)?.code));
