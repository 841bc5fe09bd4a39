import {
  catchError,
  delay,
  finalize,
  lastValueFrom,
  type MonoTypeOperatorFunction,
  map,
  type Observable,
  raceWith,
  Subject,
} from 'rxjs';
import { getKeychainKey, getKeychainServiceKey } from '@/core/config';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { HttpError } from '@/platform/connection/http';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { deleteCredentials, readCredentials, writeCredentials } from '@/platform/persistence/credentials';
import { RequestQueue } from './queue';

/**
 * The session token as this run knows it: not yet looked for, a text, or null after signing out. Once signed
 * out, the device's store is not asked again: what could not be deleted there must not sign another request.
 */
let token: string | null | undefined;

const isValid = (value?: string | null): value is string => typeof value === 'string' && value.length > 7;

const reportFailure = (step: 'SET' | 'GET' | 'RESET') => (error: unknown) => {
  const name = ERRORS.REQUEST.KEYCHAIN_ERROR;
  const reason = error instanceof Error ? { name: error.name, message: error.message } : error;
  logError(name, new Error(`${name}:${step}:${JSON.stringify(reason)}`), { report: true });
};

type Session = { id?: string; email?: string | null; token?: string | null };

export const saveToken = async ({ id, email, token: issued }: Session): Promise<void> => {
  if (!issued) return;
  token = issued;
  const username = JSON.stringify({ id, email: email ?? undefined });
  await writeCredentials(getKeychainServiceKey(), { username, password: issued }).catch(reportFailure('SET'));
};

/** Older versions kept the token under another name. A move that fails is tried again at the next start. */
const moveOldToken = async () => {
  const old = await readCredentials(getKeychainKey());
  if (token !== undefined || !isValid(old?.password) || !old?.username) return;
  token = old.password;
  try {
    const { id, email } = JSON.parse(old.username);
    await saveToken({ id, email, token: old.password });
    await deleteCredentials(getKeychainKey());
  } catch {}
};

export const getToken = async (): Promise<string | null> => {
  if (token !== undefined) return token;
  try {
    const stored = await readCredentials(getKeychainServiceKey());
    if (!stored) await moveOldToken();
    // Somebody may have signed in or out while the store was read: that counts, not what was read.
    else if (token === undefined && isValid(stored.password)) token = stored.password;
    return token ?? null;
  } catch (error) {
    reportFailure('GET')(error);
    return null;
  }
};

/** Whether a newer token has taken the place of the one given: a refusal of that one then says nothing. */
export const isOutdated = async (used: string | null): Promise<boolean> => {
  const current = await getToken();
  return Boolean(current) && current !== used;
};

/** Each change of password or address, and each refusal that waits for it. */
const renewals = new RequestQueue();
const refusal$ = new Subject<void>();

/** Whether a newer token takes the place of a refused one. A change under way is waited for, as it brings one. */
export const isReplaced = async (refused: string | null): Promise<boolean> => {
  if (await isOutdated(refused)) return true;
  refusal$.next();
  return lastValueFrom(renewals.take('alone', () => isOutdated(refused)));
};

/** How long the answer may stay out, in milliseconds, once the server has ended the token. */
const PATIENCE = 2000;
const answerLost$ = refusal$.pipe(
  delay(PATIENCE),
  map(() => {
    throw new HttpError('The answer with the new token did not come');
  }),
);

const askWhileRenewing = (isRenewing: boolean) => askBeforeClosing(isRenewing, 'session token');

/**
 * For a change of password or address: the server ends the token that signs it, and its answer brings the next. Refusals
 * wait until the stream has ended, by `isReplaced`. So does the next change, which needs that token. `recover` finds out
 * what became of a change that failed or was not answered.
 */
export const renewing =
  <Answer>(recover: (failure: unknown) => Observable<NoInfer<Answer>>): MonoTypeOperatorFunction<Answer> =>
  (change$) =>
    renewals.take('alone', () => {
      askWhileRenewing(true);
      return change$.pipe(
        raceWith(answerLost$),
        catchError(recover),
        finalize(() => askWhileRenewing(false)),
      );
    });

export const resetToken = async (): Promise<void> => {
  token = null;
  const services = [getKeychainServiceKey(), getKeychainKey()];
  await Promise.all(services.map((service) => deleteCredentials(service).catch(reportFailure('RESET'))));
};

/** The token as the device keeps it now, for code that may run beside the app and shares no memory with it. */
export const readKeychainToken = async (): Promise<string | null> => {
  try {
    return (await readCredentials(getKeychainServiceKey()))?.password ?? null;
  } catch {
    return null;
  }
};
