import { canOpen, openOutside, openPageInApp } from '@/platform/viewers/browser';

/** The in-app browser's bar, in the white and the blue of the app's own controls. */
const BROWSER_LOOK = { barColor: '#FFFFFF', controlColor: '#037AFF' };

const SEARCH_PAGE = process.env.EXPO_PUBLIC_SEARCH_PAGE || 'https://www.google.com/search';

const LABEL = '[\\w\\u00a1-\\uffff-]+';
const DOMAIN = `(?:${LABEL}\\.)+[a-z\\u00a1-\\uffff]{2,}`;
/** Without a protocol only a full domain is a link; with one, so is a machine at home or an address in numbers. */
const LINK = new RegExp(
  `^(?:https?://(?:[^\\s/?#@<>]+@)?${LABEL}(?:\\.${LABEL})*|${DOMAIN})(?::\\d{1,5})?(?:[/?#][^\\s<>]*)?$`,
  'i',
);

export const isURL = (text?: string | null): boolean => Boolean(text) && LINK.test(text ?? '');

const isLinkEndingIn = (ending: RegExp) => (text?: string | null) => isURL(text) && ending.test(text ?? '');
export const isPdfURL = isLinkEndingIn(/\.pdf$/);
export const isImageURL = isLinkEndingIn(/\.(png|jpe?g|bmp|tiff)$/);
export const isVideoUrl = isLinkEndingIn(/\.(mp4|mov)$/);

/** A film of the video site, by the whole of its address; the group is the film's id. */
export const YT_REGEXP =
  /^(?:https?:\/\/)?(?:www\.)?(?:youtu\.be\/|youtube\.com\/(?:embed\/|v\/|watch\?v=|watch\?.+&v=))([\w-]{11})\S*$/;

export const youtubeId = (address?: string | null): string | null =>
  YT_REGEXP.exec(address ?? '')?.[1] ?? null;
export const isYT = (address?: string | null): boolean => youtubeId(address) !== null;

const YOUTUBE_SITE = process.env.EXPO_PUBLIC_VIDEO_SITE || 'https://www.youtube.com';

export const hasWebScheme = (text: string): boolean => /^https?:\/\//i.test(text);

export const ensureURLProtocol = <Text extends string | null | undefined>(text: Text): Text | string =>
  !text || hasWebScheme(text) ? text : `http://${text}`;

/** Opens a page without leaving the app, or in the device's browser where that is not possible. */
export const openInAppBrowser = async (url?: string | null): Promise<void> => {
  if (!url) return;
  const address = ensureURLProtocol(url);
  try {
    await openPageInApp(address, BROWSER_LOOK);
  } catch {
    await openOutside(address);
  }
};

export const openLinkInBrowser = async (url: string): Promise<void> => {
  if (await canOpen(url)) await openOutside(url);
};

/** Where people look for a film, to copy its address. */
export const openYouTube = () => openLinkInBrowser(YOUTUBE_SITE);

/**
 * Opens a link that somebody wrote, and tells whether that worked: a page in the app or `outside` it, a mail address
 * or a phone number in the device's app for those. No other scheme opens: it could run a script or steer an app.
 */
export async function openLink(url: string, { outside }: { outside: boolean }): Promise<boolean> {
  const isPage = hasWebScheme(url);
  if (!isPage && !/^(mailto|tel):/i.test(url)) return false;
  // Android finds no app for a scheme with a capital, which is how a keyboard begins a sentence.
  const address = url.replace(/^\w+/, (scheme) => scheme.toLowerCase());
  try {
    await (isPage && !outside ? openInAppBrowser(address) : openOutside(address));
    return true;
  } catch {
    return false;
  }
}

export const createGoogleSearchQuery = (text: string): string =>
  `${SEARCH_PAGE}?q=${encodeURIComponent(text)}`;

/** "https://www.ikea.com/se?x=1" gives "ikea.com". */
export const getLinkHostName = (url: string): string =>
  url.replace('http://', '').replace('https://', '').replace('www.', '').split(/[/?#]/, 1)[0] ?? '';
