import { URL_PARAM_NAMES } from './grammar';

/** How a screen follows a link. Links are carried out far above the screens, by whoever says so here at start. */
type Handler = (link: { url?: string | null }) => Promise<void>;

let handler: Handler | undefined;

export const setDeepLinkHandler = (next: Handler) => {
  handler = next;
};

export const handleDeepLink: Handler = async (link) => handler?.(link);

/** Only a first look: a key inside any word counts. The handler opens the web pages that get through. */
export const canHandleDeepLink = (url: string): boolean =>
  Object.values(URL_PARAM_NAMES).some((key) => url.includes(key));

let inAction = false;

/** True from a move link until its screen is done. Meanwhile, news of other items does not take the screen. */
export const getDeepLinkInAction = () => inAction;
export const setDeepLinkInAction = (value: boolean) => {
  inAction = value;
};
