import { getInstallReferrerAsync } from 'expo-application';
import { Linking } from 'react-native';

/** The link that started the app. */
export const getLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

/** The link that led to the installation: the store keeps its query. Fails on a phone without the store. */
export const getFirstLink = (): Promise<string | null> => getInstallReferrerAsync();

/** Hears the links that are handed to the running app, until the result is called. */
export function listenToLinks(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
