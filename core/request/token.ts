import { defer, finalize, from, type MonoTypeOperatorFunction, mergeMap, tap } from 'rxjs';
import { getKeychainKey, getKeychainServiceKey } from '@/core/config';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { deleteCredentials, readCredentials, writeCredentials } from '@/platform/persistence/credentials';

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

/** Fulfilled once no change of password or address is under way. */
let renewal = Promise.resolve();
export const untilRenewed = () => renewal;

const askWhileRenewing = (isRenewing: boolean) => askBeforeClosing(isRenewing, 'session token');

/**
 * For such a change: the server ends the token that signs it, and its answer brings the next. Refusals wait until the
 * stream has ended, by `untilRenewed`. So does the next change, which needs that token.
 */
export const renewing =
  <Answer>(): MonoTypeOperatorFunction<Answer> =>
  (change$) =>
    defer(() => {
      const earlier = renewal;
      let end = () => {};
      renewal = new Promise((resolve) => {
        end = resolve;
      });
      return from(earlier).pipe(
        tap(() => askWhileRenewing(true)),
        mergeMap(() => change$),
        finalize(() => {
          askWhileRenewing(false);
          end();
        }),
      );
    });

/** Whether a newer token has taken the place of the one given: a refusal of that one then says nothing. */
export const isOutdated = async (used: string | null): Promise<boolean> => {
  const current = await getToken();
  return Boolean(current) && current !== used;
};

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
