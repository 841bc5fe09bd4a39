import type { Document } from '@/core/request/document';
import { DEFAULT_TIMEOUT, query, RequestError } from '@/core/request/query';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';

/** Null when the server has no such thing, and when whoever asked has signed out meanwhile. Other failures are thrown. */
export async function fetchRecord<Answer>(document: Document<Answer>, id: string): Promise<Answer | null> {
  const asker = userId(getState());
  try {
    const { data } = await query(document, { id }, true, DEFAULT_TIMEOUT);
    return userId(getState()) === asker ? data : null;
  } catch (error) {
    if (error instanceof RequestError && error.status === 404) return null;
    throw error;
  }
}
