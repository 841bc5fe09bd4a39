import type { DocumentNode } from 'graphql';
import { API_URL, APP_TARGET_NAME, FILES_API_URL, isWeb } from '@/core/config';
import { API_VERSION } from '@/core/constants/app';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import * as device from '@/platform/system/device';
import { operationName } from './document';
import { getToken } from './token';

export type Headers = Record<string, string>;

/**
 * A page on plain http cannot seal its token, and asks the server for one that is sealed with a cookie. Browsers send
 * that cookie only to the page's own origin.
 */
const needsSealedToken =
  isWeb &&
  globalThis.isSecureContext === false &&
  [API_URL, FILES_API_URL].every((url) => url.startsWith(`${location.origin}/`));

/**
 * The windows of a browser are one session. By this name the server tells the others what one has changed, and spares that
 * one the notice of its own change. On a phone the session is enough.
 */
export const WINDOW = isWeb ? makeUID() : undefined;

/** Who is asking. The language is the one of the start; requests that need today's set it again. */
export const basicHeaders: Headers = {
  'Accept-Language': getShortenedCurrentLocale(),
  'X-Vorla-App-Version': device.getAppVersion(),
  'X-Vorla-Api-Version': API_VERSION,
  'X-Vorla-Partner': APP_TARGET_NAME,
  'X-Vorla-Device': `${device.getBrand()} ${device.getModel()}; ${device.getSystemName()} ${device.getSystemVersion()}`,
  ...(WINDOW && { 'X-Vorla-Window': WINDOW }),
  ...(needsSealedToken && { 'X-Vorla-Session': 'cookie' }),
};

const JSON_HEADERS: Headers = { Accept: 'application/json', 'Content-Type': 'application/json' };

const currentHeaders = (): Headers => ({
  ...basicHeaders,
  ...JSON_HEADERS,
  'Accept-Language': getShortenedCurrentLocale(),
});

export const authorization = (token?: string | null): Headers =>
  token ? { Authorization: `Bearer ${token}` } : {};

/** Lets the server's log follow one call. `user` is left out by code that runs without the store. */
const trace = (operation: string, user = ''): Headers => ({
  'X-Amzn-Trace-Id': `Root=${device.getDeviceId()};App=${device.getApplicationName()}-v${device.getReadableVersion()}${user};ReqName=${operation}`,
});

export const traceHeader = (document: DocumentNode): Headers =>
  trace(operationName(document), `;UserId=${userId(getState())}`);

export const getHeaders = (document: DocumentNode): Headers => ({
  ...currentHeaders(),
  ...traceHeader(document),
});

export const getAuthorizedHeaders = async (): Promise<Headers> => ({
  ...currentHeaders(),
  ...authorization(await getToken()),
});

/** For `query`, which works without the store. */
export const getStoreFreeHeaders = (document: DocumentNode | string): Headers => ({
  ...basicHeaders,
  ...JSON_HEADERS,
  ...trace(typeof document === 'string' ? 'undefined' : operationName(document)),
});
