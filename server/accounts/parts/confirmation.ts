import type { Context } from '../../context.ts';
import type { UserRow } from '../../db/rows.ts';
import { findCode, keepCode } from './codes.ts';
import { invitationsTo, mailInvitation, offerInvitation } from './invitations.ts';
import { userById } from './users.ts';

// Anybody can sign up with any address, so only a confirmed one may answer invitations. An opened link shows that
// somebody reads the mailbox, not that the account is theirs. The two are taken for one person when link and sign-up
// come from the same network address within an hour; otherwise the link's page asks for the account's password.

const fromHere = ({ address }: Context, email: string) => `${email} ${address}`;

/** The address is this person's own: what was waiting for it is offered now. */
export function confirmAddress(context: Context, userId: string) {
  context.db.update('users', userId, { email_confirmed: true });
  for (const invitation of invitationsTo(context, userById(context, userId).email))
    offerInvitation(context, invitation);
}

export function noteSignUp(context: Context, { id, email }: UserRow) {
  const place = fromHere(context, email);
  if (findCode(context, 'opened', place)) return confirmAddress(context, id);
  keepCode(context, 'signedUp', place, { email, userId: id });
  for (const invitation of invitationsTo(context, email)) mailInvitation(context, invitation);
}

/** The link of an invitation was opened; `user` is the account of its address, if there is one. */
export function noteOpenedLink(context: Context, email: string, user: UserRow | undefined) {
  const place = fromHere(context, email);
  if (!user) keepCode(context, 'opened', place, { email });
  else if (!user.email_confirmed && findCode(context, 'signedUp', place)) confirmAddress(context, user.id);
}
