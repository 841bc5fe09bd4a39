import { showPlainAlert } from '@/core/alerts/alerts';
import { canHandleDeepLink, handleDeepLink } from '@/core/deepLinks/deepLinks';
import { t } from '@/core/i18n/translate';
import { ensureURLProtocol, isURL, openLink } from '@/core/links';
import { getState } from '@/core/store/storeRef';
import { getExternalLinkingStatus } from '@/data/general/selectors';

/**
 * Opens a page in the app, or in the device's browser for those who prefer it; a mail address or a phone number in its
 * own app. Call it in the press itself: a browser blocks what comes later.
 */
export async function openPage(url: string) {
  const address = isURL(url) ? ensureURLProtocol(url) : url;
  const isOpened = await openLink(address, { outside: getExternalLinkingStatus(getState()) });
  if (!isOpened) showPlainAlert({ title: t('controls.linkNotOpened'), message: address });
}

/** Goes where an address leads: to its place in the app, else to its page. Call it in the press itself, too. */
export function openAddress(url: string): void {
  if (canHandleDeepLink(url)) void handleDeepLink({ url });
  else void openPage(url);
}
