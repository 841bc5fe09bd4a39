import { randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from 'node:crypto';
import type { Services } from '../../context.ts';
import type { LoginTriesRow, UserRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { passwordWork } from '../../threads.ts';

const TRIES = 10;
/** The refusal names it, and so do the app's texts. */
const LOCKED_FOR = 15 * 60_000;
const LONGEST = 500;

/**
 * What a new hash costs: 32 MB and some tenths of a second. Each hash names its own, so this can grow. Only tests make
 * it less, by `test/quickPasswords.ts`.
 */
export const COST = { N: 2 ** 15, r: 8, p: 3 };

const derive = (password: string, salt: Buffer, { N, r, p }: ScryptOptions) =>
  passwordWork(
    () =>
      new Promise<Buffer>((resolve, reject) =>
        // The same letter can be typed in more than one way.
        scrypt(password.normalize('NFKC'), salt, 32, { N, r, p, maxmem: 2 ** 28 }, (error, key) =>
          error ? reject(error) : resolve(key),
        ),
      ),
  );

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  const key = await derive(password, salt, COST);
  return ['scrypt', COST.N, COST.r, COST.p, salt.toString('base64'), key.toString('base64')].join('$');
}

/** Takes as long for an account without a password, and for no account at all. */
async function matches(password: string, stored: string | null): Promise<boolean> {
  const [, N = COST.N, r = COST.r, p = COST.p, salt = '', key = ''] = stored?.split('$') ?? [];
  const found = await derive(password, Buffer.from(salt, 'base64'), {
    N: Number(N),
    r: Number(r),
    p: Number(p),
  });
  const wanted = Buffer.from(key, 'base64');
  return wanted.length === found.length && timingSafeEqual(wanted, found);
}

/** The rule for new passwords; the app holds the same one. */
export function requireGoodPassword(password: string | null | undefined): asserts password is string {
  const good =
    password &&
    password.length >= 6 &&
    password.length <= LONGEST &&
    /[a-z]/i.test(password) &&
    /[\d!@#$%^&*()\-_=+{};:,<.>]/.test(password);
  if (!good) throw refuse(400, 'weakPassword');
}

/** Counts a try before it is made, so that many at the same time cannot pass for one. */
function countTry({ db, now }: Services, userId: string): number {
  return db.transaction(() => {
    const before = db.get<LoginTriesRow>('SELECT * FROM login_tries WHERE user_id = ?', userId);
    const time = now().toISOString();
    const latest = new Date(now().getTime() + LOCKED_FOR).toISOString();
    // One that would last longer is from before the clock was set back.
    if (before?.locked_until && before.locked_until > time && before.locked_until <= latest)
      throw wrong('accountIsLocked');
    const tries = (before?.locked_until ? 0 : (before?.tries ?? 0)) + 1;
    db.run(
      'INSERT OR REPLACE INTO login_tries (user_id, tries, locked_until) VALUES (?, ?, ?)',
      userId,
      tries,
      tries >= TRIES ? latest : null,
    );
    return tries;
  });
}

export const unlock = ({ db }: Services, userId: string) =>
  db.run('DELETE FROM login_tries WHERE user_id = ?', userId);

const wrong = (reason: 'wrongCombination' | 'wrongPassword' | 'accountLockWarning' | 'accountIsLocked') =>
  refuse(400, reason, { reason });

/**
 * Refuses unless this is the person's password. Ten wrong ones in a row lock the account for 15 minutes, wherever
 * they were typed; the ninth brings a warning.
 */
export async function provePassword(
  services: Services,
  user: UserRow | undefined,
  password: string | null | undefined,
  reason: 'wrongCombination' | 'wrongPassword' = 'wrongPassword',
): Promise<UserRow> {
  const tries = user ? countTry(services, user.id) : 0;
  const right = await matches(password ?? '', user?.password_hash ?? null);
  // The password may have been changed while it was compared.
  const { db } = services;
  if (
    right &&
    user &&
    db.value('SELECT password_hash FROM users WHERE id = ?', user.id) === user.password_hash
  ) {
    unlock(services, user.id);
    return user;
  }
  throw wrong(tries >= TRIES ? 'accountIsLocked' : tries === TRIES - 1 ? 'accountLockWarning' : reason);
}
