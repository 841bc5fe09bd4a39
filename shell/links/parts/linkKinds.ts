import appConfig from '@/app.json';
import { API_HOST } from '@/core/config';
import { URL_PARAM_NAMES } from '@/core/deepLinks/grammar';
import { actionLink } from '@/core/guidance/build';

const SCHEME = `${appConfig.expo.scheme}:`;

const pageOf = (url: string) => url.replace(/\/?([?#].*)?$/, '');

/** A new password, an invitation, something shared: pages of the server, whose address is their only key. */
export const isSecretPage = (url: string) =>
  url.includes(URL_PARAM_NAMES.COMPLETE_RESET) || url.includes(URL_PARAM_NAMES.PUBLIC_URL);

/** A link to the app itself. The home server has other pages too, such as its articles. */
export const isOwnLink = (url: string) =>
  url.toLowerCase().startsWith(SCHEME) || [API_HOST, pageOf(actionLink(''))].includes(pageOf(url));
