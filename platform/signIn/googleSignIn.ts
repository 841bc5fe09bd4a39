export type GoogleClient = { webClientId: string; iosClientId?: string; scopes: string[] };

/** Loaded when it is first needed: most builds have no client id and never need it. */
async function configured(client: GoogleClient) {
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
  GoogleSignin.configure({ ...client, offlineAccess: true });
  return GoogleSignin;
}

/** Gives the access token, or null when the person cancels. */
export async function signInWithGoogle(client: GoogleClient): Promise<string | null> {
  const google = await configured(client);
  await google.hasPlayServices();
  const { type } = await google.signIn();
  return type === 'cancelled' ? null : (await google.getTokens()).accessToken;
}

export async function signOutOfGoogle(client: GoogleClient): Promise<void> {
  const google = await configured(client);
  if (google.hasPreviousSignIn()) await google.signOut();
}
