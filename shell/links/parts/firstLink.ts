/*
 * Two halves that can be chained: one asks the platform for the first link and hands it to a
 * handler, the other is such a handler and stores the link's query. Chained, a failure in either
 * ends in the error log.
 */
import { parseQueryParams } from '@/core/deepLinks/parseQueryParams';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { debugLog } from '@/core/store/debugLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { initialDLParams } from '@/data/analytics/actions';
import { getInitialDLParams } from '@/data/analytics/selectors';
import { whenRestored } from '@/data/general/whenRestored';
import { getFirstLink } from '@/platform/lifecycle/incomingLinks';
import { isSecretPage } from './linkKinds';

const DEFAULT_LINK_HANDLER = (url: string) => debugLog('First link', url);

export async function readInitialDynamicLink(handler: (url: string) => unknown = DEFAULT_LINK_HANDLER) {
  try {
    const url = await getFirstLink();
    // Awaited, so that a handler that rejects also lands in the catch below.
    if (url) await handler(url);
  } catch (error) {
    logError(ERRORS.DEEP_LINKING.HANDLE_ERROR, error);
  }
}

/** Keeps the query of the first link that ever reached this device. It is sent with later events, so never a secret one. */
export async function onInitialDynamicLink(url: string) {
  // Checked before the stored state is back, an earlier link could seem absent and be overwritten.
  await whenRestored();
  if (getInitialDLParams(getState()) || isSecretPage(url)) return;
  try {
    dispatch(initialDLParams.set(parseQueryParams(url)));
  } catch (error) {
    logError(ERRORS.DYNAMIC_LINKS.PARSE_ERROR, error);
  }
}
