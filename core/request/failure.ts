import { HttpError } from '@/platform/connection/http';

// biome-ignore lint/suspicious/noExplicitAny: the details differ from operation to operation
type ServerError = { message?: string; details?: any };

/** The first error that the server sent with a refused request; an empty one when it sent none. */
export const serverError = (failure: unknown): ServerError =>
  (failure instanceof HttpError && failure.body?.errors?.[0]) || {};

export const serverMessage = (failure: unknown): string => {
  const { message } = serverError(failure);
  return typeof message === 'string' ? message : '';
};

/** Whether the server has no room left, and says so. A proxy has reasons of its own. */
export const isServerFull = (error: unknown): boolean =>
  error instanceof HttpError && error.status === 507 && Boolean(serverMessage(error));

/** Failures that whoever asked tells of, or has told of before. */
const told = new WeakSet<object>();
export const isTold = (failure: HttpError): boolean => told.has(failure);
export const markTold = (failure: unknown): void => {
  if (failure instanceof HttpError) told.add(failure);
};

/** The keys of changes that were told of. They are sent again by themselves, with each visit. */
const toldChanges = new Set<string>();
/** Their later failures. Nothing shows of them, unless the person has pressed again. */
const repeated = new WeakSet<object>();
export const isRepeated = (failure: unknown): boolean => repeated.has(failure as object);
/** True once for each change. */
export function isNews(failure: HttpError, key?: string): boolean {
  if (!key || toldChanges.size < toldChanges.add(key).size) return true;
  repeated.add(failure);
  return false;
}

/** The server's words, for whoever shows them. */
export function wordsToShow(failure: unknown): string {
  markTold(failure);
  return serverMessage(failure);
}

/** What the files are called that failures are about. */
const fileNames = new WeakMap<object, string>();
export const fileOf = (failure: unknown): string | undefined =>
  failure instanceof HttpError ? fileNames.get(failure) : undefined;

/** The same failure, which from now on names its file. */
export function aboutFile(failure: unknown, name?: string): unknown {
  if (failure instanceof HttpError && name) fileNames.set(failure, name);
  return failure;
}

/** Whether the server has looked at what was sent, and cannot take it. */
export const isRefused = (failure: unknown): boolean =>
  failure instanceof HttpError && failure.status === 400 && Boolean(serverMessage(failure));

/**
 * Whether the person has been told of a failed `request` already. Epics get `null` for a failure that the request
 * layer settled itself, and the failure as received when an overlay has been shown: for a fault of the server, and
 * for an answer that looked like a success but could not be read.
 */
export const isAlreadyShown = (failure: unknown): boolean => {
  if (!(failure instanceof HttpError)) return failure === null;
  if (isSessionOver(failure)) return true;
  if (isServerFull(failure)) return false;
  return failure.status > 409 || (failure.status >= 200 && failure.status < 300);
};

/** Whether what was asked for is no longer this person's: it was deleted, or lies in a home that is not theirs. */
export const isGone = (failure: unknown): boolean =>
  failure instanceof HttpError && (failure.status === 403 || failure.status === 404);

/** Whether somebody else was faster: they have written there meanwhile, or taken the title. */
export const isConflict = (failure: unknown): boolean =>
  failure instanceof HttpError && failure.status === 409;

/** Whether the server could not be reached at all, or the request failed in another way. */
export const failureOf = (error: unknown): 'offline' | 'failed' =>
  error instanceof HttpError && error.status === 0 ? 'offline' : 'failed';

export const sessionOver = () => new HttpError('The session has ended', 401);
/** Whoever asked has been signed out. What the server lacks stands on the device until they are back: nobody is told. */
export const isSessionOver = (error: unknown): boolean => error instanceof HttpError && error.status === 401;

const HELD_BACK = 'The change before it has failed';
export const heldBack = () => new HttpError(HELD_BACK);
/** Whether a change was not sent, since it goes on from one that has failed. */
export const isHeldBack = (error: unknown): boolean =>
  error instanceof HttpError && error.message === HELD_BACK;

/** Whether the server has failed at this one request, and says so. It may still take others. */
export const isFault = (error: unknown): boolean =>
  error instanceof HttpError && error.status === 500 && Boolean(serverMessage(error));

/** Whether the server has not said what becomes of a change, and may still make it as it is. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpError && (error.status === 0 || error.status >= 500 || isSessionOver(error));

type Described = {
  message?: string;
  status?: number;
  errors?: ServerError[];
  body?: { errors?: ServerError[] };
};

/** What a report may hold of a failure. Its other fields can carry the request, and so the session token. */
export function describeFailure(failure: unknown): string {
  const { message, status, body, errors = body?.errors } = (failure ?? {}) as Described;
  return JSON.stringify({ message, status, errors: errors?.map((error) => error.message) });
}
