import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { print } from '@apollo/client/utilities';
import { defer } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { API_URL, FILES_API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { FormFile } from '@/platform/connection/formFile';
import { requireBody, requireSuccess, send } from '@/platform/connection/http';
import { getDeviceId } from '@/platform/system/device';
import { isSessionOver } from './failure';
import { authorization, basicHeaders } from './headers';
import { postForm } from './multipart';
import { possibleTypes } from './possibleTypes';
import { DEFAULT_TIMEOUT } from './query';
import { type Delivery, inOrder, type Order } from './records';
import { getToken, isReplaced } from './token';

const FILE_OPERATIONS = ['CreateFile', 'CreateAndAssociateFile', 'CreatePDF'];

type Files = Record<string, FormFile>;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

const isFile = (value: unknown): value is FormFile =>
  isRecord(value) && typeof value.uri === 'string' && 'type' in value && 'name' in value;

/** The value with each file in it replaced by null; `files` gets them by their place. */
const takeFiles = (value: unknown, place: string, files: Files): unknown => {
  if (isFile(value)) {
    files[place] = value;
    return null;
  }
  if (Array.isArray(value)) return value.map((item, index) => takeFiles(item, `${place}.${index}`, files));
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, takeFiles(item, `${place}.${key}`, files)]),
  );
};

const ask = async (operation: ApolloLink.Operation, delivery: Delivery): Promise<ApolloLink.Result> => {
  const asker = userId(getState());
  const { operationName = '', operationType, query, variables, getContext } = operation;
  const token = await getToken();
  const headers = {
    ...basicHeaders,
    'Accept-Language': getShortenedCurrentLocale(),
    'X-Vorla-Device-Id': getDeviceId(),
    ...authorization(token),
    ...getContext().headers,
  };
  const isOfFile = FILE_OPERATIONS.includes(operationName);
  const url = isOfFile ? FILES_API_URL : API_URL || DEFAULT_API_URL;
  const files: Files = {};
  const operations = JSON.stringify({
    operationName,
    variables: takeFiles(variables, 'variables', files),
    query: print(query),
    ...delivery,
  });
  try {
    if (Object.keys(files).length)
      return await postForm<Record<string, unknown>>(url, { operations, files, headers }).answer;
    const json = { ...headers, 'Content-Type': 'application/json' };
    // Later changes of the same record wait for this one. The server may take its time over a file.
    const isShort = operationType === 'mutation' && !isOfFile;
    const rules = isShort ? { ...DEFAULT_TIMEOUT, keepalive: true } : {};
    return requireBody(requireSuccess(await send(url, { headers: json, body: operations, ...rules }).answer));
  } catch (error) {
    if (!isSessionOver(error)) throw error;
    if (!(await isReplaced(token))) dispatch(requestAction(DEAUTHENTICATE)());
    else if (userId(getState()) === asker) return ask(operation, delivery);
    throw error;
  }
};

/** What tells two records of a type apart. All others have an id. */
const KEY_FIELDS: Record<string, string[]> = {
  Cards: ['homeId', 'orderBy', 'tags', 'untagged'],
  Card: ['id', 'title'],
  Suggestion: ['type', 'name'],
  PDFAnnotation: ['page'],
};

type AnyRecord = Readonly<{ __typename?: string; [field: string]: unknown }>;

export const dataIdFromObject = (record: AnyRecord): string | undefined => {
  const { __typename: type } = record;
  if (!type) return undefined;
  const fields = type === 'ImageFile' && record.id == null ? ['url'] : (KEY_FIELDS[type] ?? ['id']);
  return [type, ...fields.map((field) => String(record[field]))].join(':');
};

/** A component gets one answer to its question, and judges that itself. Its changes wait for their turn like all others. */
const order = ({ operationType, operationName = '', getContext }: ApolloLink.Operation): Order => {
  const { turn, headers, retries, isApart = operationType === 'query', known } = getContext() as Order;
  return { turn, headers, retries, isApart, known, isSlow: FILE_OPERATIONS.includes(operationName) };
};

const NOT_KEPT = { fetchPolicy: 'no-cache' } as const;

/**
 * For the operations that components run themselves, above all those that carry files. What `Order` says of a change
 * can stand in its `context`.
 */
export const client = new ApolloClient({
  link: new ApolloLink((operation) =>
    inOrder(
      operation.query,
      operation.variables,
      (delivery) => defer(() => ask(operation, delivery)),
      order(operation),
    ),
  ),
  cache: new InMemoryCache({ dataIdFromObject, possibleTypes }),
  // Records without an id share one place in the cache, so everybody gets what was answered, not what is kept.
  defaultOptions: { query: NOT_KEPT, watchQuery: NOT_KEPT, mutate: NOT_KEPT },
  devtools: { enabled: false },
});
