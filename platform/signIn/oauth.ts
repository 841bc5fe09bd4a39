import { AuthRequest, ResponseType, type TokenResponse } from 'expo-auth-session';
import { maybeCompleteAuthSession } from 'expo-web-browser';
import { Platform } from 'react-native';

// In a browser the provider sends its window back to the app's own page, which hands the answer to its opener.
if (Platform.OS === 'web' && window.opener) maybeCompleteAuthSession();

type Provider = {
  authorizationEndpoint: string;
  clientId: string;
  scopes: string[];
  /** Where the provider sends a phone back to. A browser always returns to the page's origin. */
  appRedirect?: string;
};

/** Shows a provider's sign-in page. Gives null when the person closes it or says no. */
export async function askForAccess({
  authorizationEndpoint,
  clientId,
  scopes,
  appRedirect,
}: Provider): Promise<TokenResponse | null> {
  const redirectUri = (Platform.OS !== 'web' && appRedirect) || `${location.origin}/`;
  const request = new AuthRequest({
    clientId,
    scopes,
    redirectUri,
    responseType: ResponseType.Token,
    usePKCE: false,
  });
  const result = await request.promptAsync({ authorizationEndpoint });
  if (result.type === 'success' && result.authentication) return result.authentication;
  if (result.type !== 'success' && result.type !== 'error') return null;
  if (result.params.error === 'access_denied') return null;
  throw result.error ?? new Error('The provider gave no access token');
}
