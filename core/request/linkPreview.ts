import { API_HOST } from '@/core/config';
import { requireBody, requireSuccess, send } from '@/platform/connection/http';
import { getAuthorizedHeaders } from './headers';
import { DEFAULT_TIMEOUT } from './query';

/** Addresses, where it is a picture. What is no page has only the icon of its site. */
export type LinkPreview = Partial<Record<'title' | 'description' | 'siteName' | 'image' | 'icon', string>>;

/** What stands behind a web address. The home server looks, as a browser lets no page read another site. */
export const fetchLinkPreview = async (url: string): Promise<LinkPreview> => {
  const question = `${API_HOST}/links/preview?url=${encodeURIComponent(url)}`;
  const options = { method: 'GET', headers: getAuthorizedHeaders(), ...DEFAULT_TIMEOUT } as const;
  return requireBody(requireSuccess(await send(question, options).answer));
};
