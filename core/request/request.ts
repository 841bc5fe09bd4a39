import { print } from '@apollo/client/utilities';
import { defer, mergeAll, type Observable } from 'rxjs';
import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { appErrorViewTypes, handleAppError } from '@/core/errors/appError';
import { ERRORS } from '@/core/errors/names';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { requireBody, requireSuccess, send } from '@/platform/connection/http';
import { type Document, isChange, operationName, operationText, type Variables } from './document';
import { serverMessage } from './failure';
import { authorization, getHeaders } from './headers';
import { settleFailure } from './parts/errorMapping';
import { DEFAULT_TIMEOUT } from './query';
import { type Delivery, inOrder, type Order } from './records';
import { getToken, isOutdated, isReplaced } from './token';

export type RequestOptions = {
  /** It goes through `renewing`, and so cannot wait for the end of that. */
  renewsToken?: boolean;
} & Order;

const ask = async <Answer>(
  document: Document<Answer>,
  variables: Variables,
  token: string | null,
  delivery: Delivery,
  { headers }: RequestOptions,
) => {
  // What is still being typed is saved as a browser's page closes. All that outlives it may weigh 64 kB together, and a
  // document's text is a sixth of its tree.
  const keepalive = isChange(document);
  const { answer } = send(API_URL || DEFAULT_API_URL, {
    headers: { ...getHeaders(document), ...headers, ...authorization(token) },
    body: operationText(keepalive ? print(document) : document, variables, delivery),
    ...DEFAULT_TIMEOUT,
    keepalive,
  });
  const received = requireSuccess(await answer);
  const { body } = received;
  if (body?.data == null) {
    const options = { report: true, viewType: appErrorViewTypes.OVERLAY };
    handleAppError(ERRORS.REQUEST.RESPONSE_NULLABLE, body, options);
  }
  return requireBody(received).data as Answer;
};

const askRenewing = async <Answer>(
  document: Document<Answer>,
  variables: Variables,
  delivery: Delivery,
  options: RequestOptions,
): Promise<[Answer] | []> => {
  const asker = userId(getState());
  const token = await getToken();
  try {
    return [await ask(document, variables, token, delivery, options)];
  } catch (failure) {
    const isRefused = serverMessage(failure) === ERRORS.REQUEST.UNAUTHORIZED;
    const outdated = isRefused && (await (options.renewsToken ? isOutdated : isReplaced)(token));
    // The server has done nothing yet, and knows the same person by the new token.
    if (outdated && userId(getState()) === asker) return askRenewing(document, variables, delivery, options);
    const operation = operationName(document);
    return settleFailure(failure, { ...options, operation, withToken: Boolean(token), outdated });
  }
};

/**
 * Asks the server, once for each subscriber, in the order that `inOrder` keeps. The stream yields the answer's data,
 * fails, or completes without a value when the failure has been dealt with here.
 */
export const request = <Answer>(
  document: Document<Answer>,
  variables: Variables = {},
  options: RequestOptions = {},
): Observable<Answer> =>
  inOrder(
    document,
    variables,
    (delivery) =>
      defer(() => askRenewing(document, variables, delivery, options)).pipe(mergeAll()) as Observable<Answer>,
    options,
  );
