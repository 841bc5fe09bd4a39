/** The public web site, as a host name: it ends the text with which people recommend the app. */
export const VORLA_RECOMMEND_LINK = process.env.EXPO_PUBLIC_RECOMMEND_LINK || 'vorla.example';

/**
 * The key of the map services. A web page cannot keep a key, so there it is empty and the home server adds its own;
 * the platform is known while the page is built, which leaves the key out of it altogether.
 */
export const GOOGLE_API_TOKEN =
  process.env.EXPO_OS === 'web' ? '' : process.env.EXPO_PUBLIC_GOOGLE_API_TOKEN || '';
