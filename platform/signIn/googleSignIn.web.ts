import type { GoogleClient } from './googleSignIn';
import { askForAccess } from './oauth';

export async function signInWithGoogle({ webClientId, scopes }: GoogleClient): Promise<string | null> {
  const authorizationEndpoint = 'https://accounts.google.com/o/oauth2/v2/auth';
  const access = await askForAccess({ authorizationEndpoint, clientId: webClientId, scopes });
  return access?.accessToken ?? null;
}

/** The page keeps nothing of a sign-in, and the browser's own session with Google is not the app's to end. */
export async function signOutOfGoogle(_client: GoogleClient): Promise<void> {}
