import { parseQueryParams } from '@/core/deepLinks/parseQueryParams';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { isURL, openInAppBrowser } from '@/core/links';
import { getToken } from '@/core/request/token';
import { isOwnLink, isSecretPage } from './parts/linkKinds';
import { logLink, takeSteps } from './parts/steps';

type Link = {
  url?: string | null;
  /** The system handed it to the app, and would do so again if the app passed it on to a browser. */
  incoming?: boolean;
};

function queryOf(url: string) {
  try {
    return parseQueryParams(url);
  } catch {
    return null;
  }
}

async function follow(url: string, mayOpenPage: boolean) {
  const isSecret = isSecretPage(url);
  if (isSecret && mayOpenPage) return openInAppBrowser(url);
  if (!(await getToken())) return;

  const query = queryOf(url);
  if (query) {
    logLink({ state: 'loaded', ...(!isSecret && { url }), source: query.source || 'unknown' });
    if (await takeSteps(query)) return;
  }
  // An ordinary page, with a key somewhere in its address: "/kitchen-table".
  if (mayOpenPage && isURL(url)) await openInAppBrowser(url);
}

/** What stands behind `handleDeepLink`: opens the place or starts the action that a link names. It never fails. */
export async function followLink({ url, incoming = false }: Link): Promise<void> {
  try {
    if (url) await follow(url, !incoming && !isOwnLink(url));
  } catch (error) {
    logError(ERRORS.DEEP_LINKING.HANDLE_ERROR, error);
  }
}
