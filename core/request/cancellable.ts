import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { ERRORS } from '@/core/errors/names';
import { type RunningRequest, requireBody, requireSuccess, send } from '@/platform/connection/http';
import { type Document, operationText, type Variables } from './document';
import { getAuthorizedHeaders } from './headers';
import { type Body, DEFAULT_TIMEOUT, readBody } from './query';

export const REQUEST_ERRORS = { ABORTED: 'Aborted' } as const;

type Operation<Answer> = { query: Document<Answer> | string; variables?: Variables };

/** Prepares one request: a function that sends it and one that gives it up, which fails it with "Aborted". */
export const createRequestFuncs = async <Answer>({ query, variables }: Operation<Answer>) => {
  const headers = await getAuthorizedHeaders();
  let running: RunningRequest | undefined;
  let cancelled = false;
  return {
    fetchRequest: async (): Promise<Body<Answer>> => {
      if (cancelled) throw new Error(REQUEST_ERRORS.ABORTED);
      running = send(API_URL || DEFAULT_API_URL, { headers, body: operationText(query, variables) });
      return readBody<Answer>(await running.answer);
    },
    cancelRequest: () => {
      cancelled = true;
      running?.cancel(REQUEST_ERRORS.ABORTED);
    },
  };
};

/** The running search, if any: the only kind of request that a newer one replaces. */
let replaceable: RunningRequest | undefined;

export type Superseded = { waitForNextRequest: true };

/**
 * Sends a request at once. With `cancelPrevious` it takes the place of the last one sent so, which then gives
 * `{waitForNextRequest: true}`. Requests sent without it are never cancelled.
 */
export const httpRequest = async <Answer>({
  query,
  variables,
  cancelPrevious = false,
}: Operation<Answer> & { cancelPrevious?: boolean }): Promise<Body<Answer> & Partial<Superseded>> => {
  const running = send(API_URL, {
    headers: getAuthorizedHeaders(),
    body: operationText(query, variables),
    ...DEFAULT_TIMEOUT,
  });
  if (cancelPrevious) {
    replaceable?.cancel(ERRORS.SEARCH.CANCEL_PREVIOUS_REQUEST);
    replaceable = running;
  }
  try {
    return requireBody(requireSuccess(await running.answer));
  } catch (error) {
    if ((error as Error).message !== ERRORS.SEARCH.CANCEL_PREVIOUS_REQUEST) throw error;
    return { waitForNextRequest: true } as Body<Answer> & Superseded;
  } finally {
    if (replaceable === running) replaceable = undefined;
  }
};
