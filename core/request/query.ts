import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { type HttpAnswer, requireBody, send } from '@/platform/connection/http';
import { type Document, isChange, operationText, type Variables } from './document';
import { authorization, getStoreFreeHeaders, type Headers } from './headers';
import { readKeychainToken } from './token';

/** A refusal of the server. `type` is the reason it gives, one of `AUTH_ERRORS` for a sign-in or sign-up. */
export class RequestError extends Error {
  name = 'RequestError';

  constructor(
    message: string,
    readonly type: string | null,
    readonly status: number,
  ) {
    super(message);
  }
}

export type Body<Answer> = { data: Answer; errors?: { message: string }[] };

/** A body that can be read and has a status below 400; errors beside the data are the caller's business. */
export const readBody = <Answer>(answer: HttpAnswer): Body<Answer> => {
  const { status } = answer;
  const body = requireBody(answer);
  if (status < 400) return body;
  const [first] = body.errors ?? [];
  if (!first) throw new Error('Error occurred');
  throw new RequestError(first.message, first.details?.[0]?.reason ?? null, status);
};

/** For a question that somebody is waiting in front of: as long as the epics wait for theirs. */
export const DEFAULT_TIMEOUT = { timeout: 30_000 };

/** Asks the server without the store: nothing is reported or shown, each caller deals with failures itself. */
export const query = async <Answer>(
  document: Document<Answer> | string,
  variables: Variables = {},
  withAuth = true,
  { timeout, headers }: { timeout?: number; headers?: Headers } = {},
): Promise<Body<Answer>> => {
  const token = withAuth ? await readKeychainToken() : null;
  const { answer } = send(API_URL || DEFAULT_API_URL, {
    headers: { ...getStoreFreeHeaders(document), ...authorization(token), ...headers },
    body: operationText(document, variables),
    timeout,
    keepalive: typeof document !== 'string' && isChange(document),
  });
  return readBody(await answer);
};
