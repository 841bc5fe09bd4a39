import { HttpError } from '@/platform/http';

// biome-ignore lint/suspicious/noExplicitAny: the details differ from operation to operation
type ServerError = { message?: string; details?: any };

/** The first error that the server sent with a refused request; an empty one when it sent none. */
export const serverError = (failure: unknown): ServerError =>
  (failure instanceof HttpError && failure.body?.errors?.[0]) || {};

export const serverMessage = (failure: unknown): string => {
  const { message } = serverError(failure);
  return typeof message === 'string' ? message : '';
};

/**
 * Whether the person has been told of a failed `request` already. Epics get `null` for a failure that the request
 * layer settled itself, and the failure as received when it has only shown an overlay.
 */
export const isAlreadyShown = (failure: unknown): boolean =>
  failure === null || (failure instanceof HttpError && failure.status > 409);
