import { ensureURLProtocol, openLink } from '@/core/links';
import { getState } from '@/core/store/storeRef';
import { getExternalLinkingStatus } from '@/data/general/selectors';

/**
 * Opens a page in the app, or in the device's browser for those who prefer it. Call it in the press itself: a browser
 * blocks what comes later.
 */
export const openPage = (url: string) =>
  void openLink(ensureURLProtocol(url), { outside: getExternalLinkingStatus(getState()) });
