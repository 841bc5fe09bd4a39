import type { Context } from '../../context.ts';
import { invitationsTo, offerInvitation } from './invitations.ts';

// Anybody can sign up with any address, so only a confirmed one may answer invitations. An opened link shows that
// somebody reads the mailbox, not that the account is theirs: the link's page asks for the account's password.
// Where a request comes from proves nothing, since a proxy or a shared network gives many people one address.

/** The address is this person's own: what was waiting for it is offered now. */
export function confirmAddress(context: Context, userId: string) {
  context.db.update('users', userId, { email_confirmed: true });
  for (const invitation of invitationsTo(context, context.db.row('users', userId).email))
    offerInvitation(context, invitation);
}
