import type { Context, Services } from '../../context.ts';
import { LOST_ADDRESS, newId } from '../../db/ids.ts';
import type { UserRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import type { Language } from '../../messages.ts';

/** An argument that may be left out or cleared. */
export type Given<T = string> = T | null | undefined;

/** One plain address: nothing that a mail program could read as a name or as a list. */
const EMAIL = /^[a-z0-9._%+'-]+@[a-z0-9-]+(\.[a-z0-9-]+)+$/;
const LONGEST_EMAIL = 254;
const LONGEST_NAME = 100;

const asKept = (email: Given) => (email ?? '').trim().toLowerCase();

export function cleanEmail(email: Given): string {
  const clean = asKept(email);
  if (clean.length > LONGEST_EMAIL || !EMAIL.test(clean) || clean.endsWith(LOST_ADDRESS))
    throw refuse(400, 'badEmail', { reason: 'emailIsEmpty' });
  return clean;
}

/** On one line, since names go into the subjects of mails. */
export const cleanName = (name: Given) =>
  name
    ?.replace(/[\s\p{Cc}]+/gu, ' ')
    .trim()
    .slice(0, LONGEST_NAME);

export const nameOf = (user: UserRow) =>
  [user.first_name, user.last_name].filter(Boolean).join(' ') || user.email;

export const languageSpokenBy = (user: UserRow) => user.language as Language;

export const userByEmail = ({ db }: Services, email: Given) =>
  db.get<UserRow>('SELECT * FROM users WHERE email = ?', asKept(email));

export const caller = (context: Context) => context.db.row('users', context.userId);

export const userExists = () => refuse(400, 'userExists', { reason: 'accountAlreadyExists' });

export interface NewUser {
  email: string;
  passwordHash?: string;
  firstName?: Given;
  lastName?: Given;
  source?: Given;
}

/** An account in the language of the request. Check first that both consents were given: nobody is let in without. */
export function addUser(context: Context, { email, passwordHash, firstName, lastName, source }: NewUser) {
  if (userByEmail(context, email)) throw userExists();
  const id = newId();
  context.db.insert('users', {
    id,
    email,
    password_hash: passwordHash,
    first_name: cleanName(firstName),
    last_name: cleanName(lastName),
    // A plain word only: the app hides members whose source ends in ":bot".
    source: /^[\w-]{1,40}$/.test(source ?? '') ? source : null,
    language: context.language,
    accept_terms: true,
    accept_privacy: true,
    created_at: context.now().toISOString(),
  });
  return context.db.row('users', id);
}
