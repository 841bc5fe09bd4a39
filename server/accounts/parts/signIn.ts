/*
 * Creates accounts and signs people in and out, with a password or through a provider. In
 * `loginUser`, `identify` picks the way: an identity goes through `enterThrough`, which may create
 * the account on the spot, and null leads to the password. Both ways end in `letIn`, which opens
 * the session. `createUser` opens none, so a new account still has to sign in.
 */
import type { Context } from '../../context.ts';
import { tryDailyUse } from '../../dailyLimits.ts';
import type { UserRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import type { Operations } from '../../operations.ts';
import { endSession, endSessions, openSession } from '../sessions.ts';
import { dropCodes } from './codes.ts';
import { confirmAddress } from './confirmation.ts';
import { invitationsTo, mailInvitation } from './invitations.ts';
import { hashPassword, provePassword, requireGoodPassword } from './passwords.ts';
import { type Credentials, type Identity, identify, PROVIDER_NAMES } from './providers.ts';
import { addUser, caller, cleanEmail, type Given, userByEmail, userExists } from './users.ts';

/**
 * Signing in takes the same fields as signing up, because a provider's sign-in can turn into a new
 * account.
 */
interface SignUpData extends Credentials {
  email?: Given;
  password?: Given;
  firstName?: Given;
  lastName?: Given;
  acceptTerms?: Given<boolean>;
  acceptPrivacy?: Given<boolean>;
  source?: Given;
}

/**
 * A consent that is missing or null counts as refused.
 */
const consents = (data: SignUpData) => data.acceptTerms === true && data.acceptPrivacy === true;

/** The account that the identity was used with before, else the one of its address. */
function accountOf(context: Context, { provider, subject, email }: Identity): UserRow | undefined {
  // The provider's own id goes first, so a person whose address has changed there still reaches
  // the same account.
  const id = context.db.value(
    'SELECT user_id FROM providers WHERE provider = ? AND subject = ?',
    provider,
    subject,
  );
  return id ? context.db.row('users', id) : userByEmail(context, email);
}

/** Only the address that the provider confirms is believed, never the one that comes beside its credential. */
function addressOf({ provider, email }: Identity) {
  if (email) return cleanEmail(email);
  throw refuse(
    400,
    'providerWithoutEmail',
    { reason: 'noEmailProvidedByUser' },
    { provider: PROVIDER_NAMES[provider] },
  );
}

/**
 * Reached when neither the identity nor its address has an account. Names sent by the app fill in
 * where the provider gives none, as with Apple.
 */
function signUpThrough(context: Context, identity: Identity, data: SignUpData): UserRow {
  if (!consents(data)) throw refuse(400, 'noAccount', { reason: 'noAccount' });
  return addUser(context, {
    email: addressOf(identity),
    firstName: identity.firstName ?? data.firstName,
    lastName: identity.lastName ?? data.lastName,
    source: identity.provider,
  });
}

function enterThrough(context: Context, identity: Identity, data: SignUpData): UserRow {
  const { db } = context;
  const user = accountOf(context, identity) ?? signUpThrough(context, identity, data);
  db.run(
    'INSERT OR IGNORE INTO providers (provider, subject, user_id) VALUES (?, ?, ?)',
    identity.provider,
    identity.subject,
    user.id,
  );
  if (!user.email_confirmed) {
    // Anybody can have made this account. Now that the owner of the address is here, their way in must close.
    db.update('users', user.id, { password_hash: null });
    // This must come before `letIn` opens the new session, or that one would be ended as well.
    endSessions(context, user.id);
    dropCodes(context, user.id);
    confirmAddress(context, user.id);
  }
  return user;
}

/**
 * A blocked account is refused before a session exists. On the provider's way the refusal also
 * rolls back what `enterThrough` wrote, as both share one transaction.
 */
function letIn(context: Context, user: UserRow) {
  if (user.blocked) throw refuse(400, 'blockedAccount', { reason: 'blockedAccount' });
  return {
    ...user,
    token: context.sealToken(openSession(context, user.id)),
    homesCount: context.db.value<number>('SELECT count(*) FROM home_members WHERE user_id = ?', user.id),
  };
}

export const signIn: Operations = {
  'Query.validateSignUpData': {
    access: 'open',
    // A check that writes nothing. A password is judged only if one was sent, since a provider's
    // account needs none.
    async perform(data: SignUpData, context) {
      const identity = await identify(context, data);
      if (identity && accountOf(context, identity)) throw userExists();
      if (userByEmail(context, identity ? addressOf(identity) : cleanEmail(data.email))) throw userExists();
      if (typeof data.password === 'string') requireGoodPassword(data.password);
      return true;
    },
  },

  'Mutation.createUser': {
    access: 'open',
    async perform(data: SignUpData, context) {
      const email = cleanEmail(data.email);
      requireGoodPassword(data.password);
      if (!consents(data)) throw refuse(400, 'consentsNeeded');
      const passwordHash = await hashPassword(data.password);
      return context.db.transaction(() => {
        // `email` follows the spread, so the cleaned address wins over the one sent. `addUser`
        // looks for the address again in here: of two requests that hashed at the same time, the
        // second finds the account of the first and is refused.
        const user = addUser(context, { ...data, email, passwordHash });
        // The link confirms the new account, and the first mail may be long gone.
        for (const invitation of invitationsTo(context, email))
          if (tryDailyUse(context, 'invitationsReceived', email)) mailInvitation(context, invitation);
        return user;
      });
    },
  },

  'Mutation.loginUser': {
    access: 'open',
    async perform(data: SignUpData, context) {
      const identity = await identify(context, data);
      if (identity)
        return context.db.transaction(() => letIn(context, enterThrough(context, identity, data)));
      const user = userByEmail(context, data.email);
      return letIn(context, await provePassword(context, user, data.password, 'wrongCombination'));
    },
  },

  'Mutation.logoutUser': {
    access: 'session',
    resolve(_, context) {
      // Ends the session of this request and no other, unlike `endSessions`.
      if (context.session) endSession(context, context.session.id);
      return caller(context);
    },
  },
};
