/*
 * Mails reset links, changes passwords and moves accounts to another address. A move takes two
 * requests: changeEmail mails a code to the new address and leaves the account as it is, and
 * completeChangeEmail asks for that code and the password before it writes. Both changes prove the
 * password first, then write the user, drop the mailed codes and renew the session in one
 * transaction. The invitation page sends its reset links through here too.
 */
import { randomInt } from 'node:crypto';
import type { Context } from '../../context.ts';
import { countDailyUse } from '../../dailyLimits.ts';
import { hash, newSecret } from '../../db/ids.ts';
import type { CodeRow, UserRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { homesChanged } from '../../homes/homes.ts';
import type { Operations } from '../../operations.ts';
import { letter } from '../letter.ts';
import { renewSession } from '../sessions.ts';
import { dropCodes, hasEnoughCodes, keepCode } from './codes.ts';
import { confirmAddress } from './confirmation.ts';
import { hashPassword, provePassword, requireGoodPassword } from './passwords.ts';
import { TEXTS } from './texts.ts';
import { caller, cleanEmail, type Given, languageSpokenBy, userByEmail } from './users.ts';

// Changing the password or the address signs every other device out and ends what was mailed before.

const CODE_DIGITS = 6;
const CODE_TRIES = 5;

/** The app opens addresses with these words in them in its own browser. */
export const RESET_PATH = '/complete-reset';

export function mailResetLink(context: Context, user: UserRow) {
  // Returns without a word, so passwordReset still answers true and does not give away that the
  // address has an account.
  if (hasEnoughCodes(context, 'reset', user.email)) return;
  const secret = newSecret();
  keepCode(context, 'reset', secret, { email: user.email, user_id: user.id });
  const url = `${context.publicUrl()}${RESET_PATH}/${secret}`;
  context.mail.send(letter(user.email, TEXTS[languageSpokenBy(user)].resetMail(url)));
}

function freeAddress(context: Context, given: Given): string {
  const email = cleanEmail(given);
  if (userByEmail(context, email)) throw refuse(400, 'emailInUse');
  return email;
}

/** Only the newest code counts. Call it outside a transaction: a wrong try must stay counted. */
function proveCode({ db, now, userId }: Context, email: string, code: Given) {
  const sent = db.get<CodeRow>(
    `SELECT * FROM codes WHERE user_id = ? AND kind = 'changeEmail' AND expires_at > ? ORDER BY rowid DESC LIMIT 1`,
    userId,
    now().toISOString(),
  );
  // Counts 0 to 4 go on and 5 is refused, so after five wrong tries even the right code fails.
  if (!sent || sent.tries >= CODE_TRIES) throw refuse(400, 'wrongCode');
  db.update('codes', sent.id, { tries: sent.tries + 1 });
  // The code counts only for the address it was mailed to, so it cannot confirm another one typed
  // in the second request.
  if (sent.email !== email || sent.secret_hash !== hash(code ?? '')) throw refuse(400, 'wrongCode');
}

export const credentials: Operations = {
  /** Answers alike whether or not the address is known. */
  'Mutation.passwordReset': {
    access: 'open',
    resolve({ email }: { email?: Given }, context) {
      const user = userByEmail(context, email);
      if (user && !user.blocked) mailResetLink(context, user);
      return true;
    },
  },

  'Mutation.checkPassword': {
    access: 'session',
    async perform({ password }: { password?: Given }, context) {
      await provePassword(context, caller(context), password);
      return true;
    },
  },

  'Mutation.changePassword': {
    access: 'session',
    async perform(args: { oldPassword?: Given; newPassword?: Given; newPasswordConfirm?: Given }, context) {
      requireGoodPassword(args.newPassword);
      if (args.newPassword !== args.newPasswordConfirm) throw refuse(400, 'passwordsDiffer');
      const { id } = await provePassword(context, caller(context), args.oldPassword);
      // Hashing is slow and asynchronous, so it is finished before the transaction, whose callback
      // does not wait for anything.
      const passwordHash = await hashPassword(args.newPassword);
      return context.db.transaction(() => {
        context.db.update('users', id, { password_hash: passwordHash });
        // This goes by user_id, so reset links and address codes end, while the links in
        // invitations, kept without one, go on working.
        dropCodes(context, id);
        return { token: renewSession(context) };
      });
    },
  },

  'Mutation.changeEmail': {
    access: 'session',
    resolve({ newEmail }: { newEmail?: Given }, context) {
      const email = freeAddress(context, newEmail);
      if (hasEnoughCodes(context, 'changeEmail', email)) throw refuse(400, 'tooManyCodes');
      countDailyUse(context, 'mailsToOthers', context.userId);
      // randomInt stays below 1000000, and a small number is filled up with zeros: 42 is mailed as
      // 000042.
      const code = String(randomInt(10 ** CODE_DIGITS)).padStart(CODE_DIGITS, '0');
      keepCode(context, 'changeEmail', code, { email, user_id: context.userId });
      context.mail.send(letter(email, TEXTS[languageSpokenBy(caller(context))].codeMail(code)));
      return true;
    },
  },

  'Mutation.completeChangeEmail': {
    access: 'session',
    async perform(args: { newEmail?: Given; confirmationCode?: Given; password?: Given }, context) {
      const { id } = await provePassword(context, caller(context), args.password);
      // Checked again, since somebody may have taken the address after the code was mailed.
      const email = freeAddress(context, args.newEmail);
      proveCode(context, email, args.confirmationCode);
      return context.db.transaction(() => {
        context.db.update('users', id, { email });
        dropCodes(context, id);
        // Reads the address back from the user's row, so the update must come before it; otherwise
        // invitations to the old address would be offered.
        confirmAddress(context, id);
        homesChanged(context);
        return { token: renewSession(context) };
      });
    },
  },
};
