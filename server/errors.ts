import { type Language, type MessageKey, message } from './messages.ts';

/**
 * - 400: refused input; the person reads the message
 * - 401: only for a dead session: the app signs out
 * - 403: not allowed here; 404: the thing is gone; 409: the title is taken, or somebody else was faster
 */
export type RefusalStatus = 400 | 401 | 403 | 404 | 409;

/** An expected "no". Everything else that is thrown is a fault: it is logged and answered with 500. See `errorAnswer`. */
export class Refusal extends Error {
  constructor(
    readonly status: RefusalStatus,
    readonly key: MessageKey,
    readonly details?: object,
    readonly values?: Record<string, string>,
  ) {
    super(message(key, 'en', values));
  }

  /** The entry of `errors` in the answer. */
  toBody(language: Language) {
    return {
      message: message(this.key, language, this.values),
      ...(this.details && { details: this.details }),
    };
  }
}

/** `throw refuse(404, 'gone')`, `throw refuse(400, 'wrongPassword', { reason: 'wrongPassword' })`. */
export const refuse = (
  status: RefusalStatus,
  key: MessageKey,
  details?: { reason: string } | object,
  values?: Record<string, string>,
) => new Refusal(status, key, details && 'reason' in details ? [details] : details, values);

/** The server cannot start, and whoever runs it can mend that. The message is one sentence that says how. */
export class SetupError extends Error {}

const FULL_DISK = ['ENOSPC', 'EDQUOT', 'SQLITE_FULL', 'SQLITE_IOERR_SHMSIZE'];

/** As the file system, the database or a library that writes says it; the last has no code. */
export const isDiskFull = (error: unknown) =>
  error instanceof Error &&
  (FULL_DISK.includes(String((error as { code?: unknown }).code)) ||
    /no space left on device|disk quota exceeded/i.test(error.message));

/** Another program has the database to itself, such as one that copies it. The same request succeeds once it is done. */
export const isDatabaseHeld = (error: unknown) =>
  /^SQLITE_BUSY/.test(String((error as { code?: unknown } | undefined)?.code));

/** The database has damaged places, and one of them was read. */
export const isDamaged = (error: unknown) =>
  /^SQLITE_(CORRUPT|NOTADB)/.test(String((error as { code?: unknown } | undefined)?.code));

/** A full or failing disk, which is not the fault of what was sent. */
export const isDiskFault = (error: unknown) =>
  isDiskFull(error) || (error instanceof Error && 'syscall' in error);

/** The schema lets nearly every argument be left out, because the app's documents do. This one is needed. */
export function required<T>(value: T | null | undefined, what: string): T {
  if (value === null || value === undefined || value === '')
    throw refuse(400, 'missing', undefined, { what });
  return value;
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** An argument that is free JSON, which must be a record. None says the same as an empty one. */
export function recordOf(value: unknown): Record<string, unknown> {
  const record = value ?? {};
  if (!isRecord(record)) throw refuse(400, 'badRequest');
  return record;
}
