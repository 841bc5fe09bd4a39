import type { Services } from '../../context.ts';
import { hash, newId } from '../../db/ids.ts';
import type { CodeRow } from '../../db/rows.ts';

// Secrets that go out by mail. They are kept as hashes and run out by themselves.

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

export const INVITATION_LASTS = 30 * 24 * HOUR;

/** The mails name them (`texts.ts`). */
const LASTS = {
  reset: HOUR,
  changeEmail: 15 * MINUTE,
  /** The link in an invitation, which also confirms the address. */
  confirm: INVITATION_LASTS,
};
type Kind = keyof typeof LASTS;

/** How many of a kind one address is sent while they last. */
const MOST_AT_A_TIME = 5;

type Holder = Pick<CodeRow, 'email'> & Partial<Pick<CodeRow, 'user_id' | 'invitation_id'>>;

export function keepCode({ db, now }: Services, kind: Kind, secret: string, holder: Holder) {
  const time = now();
  db.run('DELETE FROM codes WHERE expires_at <= ?', time.toISOString());
  db.insert('codes', {
    ...holder,
    id: newId(),
    kind,
    secret_hash: hash(secret),
    created_at: time.toISOString(),
    expires_at: new Date(time.getTime() + LASTS[kind]).toISOString(),
  });
}

export const findCode = ({ db, now }: Services, kind: Kind, secret: string) =>
  db.get<CodeRow>(
    'SELECT * FROM codes WHERE secret_hash = ? AND kind = ? AND expires_at > ?',
    hash(secret),
    kind,
    now().toISOString(),
  );

/**
 * More would flood a mailbox, and give whoever guesses fresh tries without end. Those from a clock that ran ahead do not
 * count once it is set back, or they would keep a person out for years.
 */
export const hasEnoughCodes = ({ db, now }: Services, kind: Kind, email: string) =>
  db.list(
    'SELECT id FROM codes WHERE email = ? AND kind = ? AND ? BETWEEN created_at AND expires_at',
    email,
    kind,
    now().toISOString(),
  ).length >= MOST_AT_A_TIME;

/** What was sent before a password or an address changed must not work after it. */
export const dropCodes = ({ db }: Services, userId: string) =>
  db.run('DELETE FROM codes WHERE user_id = ?', userId);
