/** The public web site, as a host name: it ends the text with which people recommend the app. */
export const VORLA_RECOMMEND_LINK = process.env.EXPO_PUBLIC_RECOMMEND_LINK || 'vorla.example';
export const HAS_RECOMMEND_LINK = Boolean(process.env.EXPO_PUBLIC_RECOMMEND_LINK);
