import type { Context, Services } from '../../context.ts';
import { countDailyUse } from '../../dailyLimits.ts';
import { newId, newSecret } from '../../db/ids.ts';
import type { InvitationRow } from '../../db/rows.ts';
import { homeJoinedBy, rememberJoined } from '../../doneBefore.ts';
import { refuse } from '../../errors.ts';
import { largeUrlOf } from '../../files/objects.ts';
import { addMember, homeChanged } from '../../homes/homes.ts';
import type { Operations } from '../../operations.ts';
import { letter, withoutLinks } from '../letter.ts';
import { INVITATION_LASTS, keepCode } from './codes.ts';
import { TEXTS } from './texts.ts';
import { caller, cleanEmail, cleanName, type Given, languageSpokenBy, nameOf, userByEmail } from './users.ts';

const INVITED = 9;
const INVITATIONS_CHANGED = 14;

/** The app opens addresses with "public" in them in its own browser. */
export const INVITATION_PATH = '/public/invitation';

export const invitationsTo = ({ db, now }: Services, email: string) =>
  db.all<InvitationRow>(
    'SELECT * FROM invitations WHERE email = ? AND expires_at > ? ORDER BY created_at',
    email,
    now().toISOString(),
  );

export const openInvitation = ({ db, now }: Services, id: Given) =>
  db.get<InvitationRow>('SELECT * FROM invitations WHERE id = ? AND expires_at > ?', id, now().toISOString());

/** Who invites, and to what. */
export const aboutInvitation = (services: Services, invitation: InvitationRow) => ({
  inviter: nameOf(services.db.row('users', invitation.inviter_id)),
  home: services.db.row('homes', invitation.home_id).title,
});

/** The account that may answer it. */
function inviteeOf(services: Services, { email }: InvitationRow) {
  const user = userByEmail(services, email);
  return user?.email_confirmed ? user : undefined;
}

/** In the language of the invited person, or of the inviter while there is no account to tell it. */
export function mailInvitation(services: Services, invitation: InvitationRow) {
  const { id, email, first_name: name } = invitation;
  const secret = newSecret();
  keepCode(services, 'confirm', secret, { email, invitation_id: id });
  const reader = userByEmail(services, email) ?? services.db.row('users', invitation.inviter_id);
  const { inviter, home } = aboutInvitation(services, invitation);
  const words = TEXTS[languageSpokenBy(reader)].invitationMail({
    inviter: withoutLinks(inviter),
    home: withoutLinks(home),
    name: name && withoutLinks(name),
    url: `${services.publicUrl()}${INVITATION_PATH}/${secret}`,
    until: new Date(invitation.expires_at),
  });
  services.mail.send(letter(email, words));
}

/** Brings it up in the app of the invited person. */
export function offerInvitation(context: Context, invitation: InvitationRow) {
  const invitee = inviteeOf(context, invitation);
  if (!invitee) return;
  const home = context.db.row('homes', invitation.home_id);
  const cover = context.db.find('files', home.image_id);
  const inviter = context.db.row('users', invitation.inviter_id);
  const about = aboutInvitation(context, invitation);
  // The push goes to another device than the one that asks.
  const image = cover
    ? { largeUrl: largeUrlOf(cover, { files: context.files, origin: context.publicUrl() }) }
    : null;
  const homeInvite = {
    id: invitation.id,
    firstName: invitation.first_name,
    email: invitation.email,
    expirationTime: invitation.expires_at,
    home: { id: home.id, title: home.title, image },
    inviteOwner: { email: inviter.email, firstName: inviter.first_name, lastName: inviter.last_name },
  };
  // Also the session that has just confirmed its address knows nothing of it yet.
  const notify = context.notify.except(null);
  notify.user(invitee.id, 'prefetchShareHomeInvites', {});
  notify.push(invitee.id, {
    payload: { type: INVITED, homeInvite },
    title: { en: TEXTS.en.invited, sv: TEXTS.sv.invited },
    body: { en: TEXTS.en.invitation(about), sv: TEXTS.sv.invitation(about) },
  });
}

function tellOfChange({ notify }: Context, userIds: string[]) {
  for (const id of userIds) notify.user(id, 'prefetchShareHomeInvites', {});
  notify.push(userIds, { payload: { type: INVITATIONS_CHANGED } });
}

function closeInvitation(context: Context, invitation: InvitationRow) {
  context.db.run('DELETE FROM invitations WHERE id = ?', invitation.id);
  const invitee = inviteeOf(context, invitation);
  tellOfChange(context, [...context.notify.members(invitation.home_id), ...(invitee ? [invitee.id] : [])]);
}

export const invitations: Operations = {
  'Mutation.shareHome': {
    access: { ownedHome: 'homeId' },
    resolve(args: { homeId?: Given; email?: Given; firstName?: Given }, context) {
      const { db, now, notify, userId } = context;
      const { id: homeId } = context.db.row('homes', args.homeId);
      const email = cleanEmail(args.email);
      const members = notify.members(homeId);
      if (members.includes(userByEmail(context, email)?.id ?? '')) throw refuse(400, 'alreadyMember');
      countDailyUse(context, 'mailsToOthers', userId);
      countDailyUse(context, 'invitationsReceived', email);
      db.run('DELETE FROM invitations WHERE expires_at <= ?', now().toISOString());
      // Inviting somebody again renews their invitation, so that the link of the first mail goes on working.
      const invitation = db.get<InvitationRow>(
        `INSERT INTO invitations (id, home_id, inviter_id, email, first_name, created_at, expires_at)
         VALUES (?, ?, ?, ?, ?, ?, ?)
         ON CONFLICT (home_id, email) DO UPDATE SET first_name = excluded.first_name, expires_at = excluded.expires_at
         RETURNING *`,
        newId(),
        homeId,
        userId,
        email,
        cleanName(args.firstName),
        now().toISOString(),
        new Date(now().getTime() + INVITATION_LASTS).toISOString(),
      ) as InvitationRow;
      mailInvitation(context, invitation);
      offerInvitation(context, invitation);
      tellOfChange(context, members);
      return invitation;
    },
  },

  /** Those that went out from the person's homes. */
  'Query.pendingShareHomeInvites': {
    access: 'session',
    resolve: (_, { db, now, access }) =>
      db.all(
        `SELECT * FROM invitations WHERE home_id IN (SELECT value FROM json_each(?)) AND expires_at > ?
         ORDER BY created_at`,
        access.homes(),
        now().toISOString(),
      ),
  },

  /** Those that wait for the person. */
  'Query.shareHomeInvites': {
    access: 'session',
    resolve(_, context) {
      const user = caller(context);
      return user.email_confirmed ? invitationsTo(context, user.email) : [];
    },
  },

  'Mutation.acceptShareHomeInvite': {
    // It belongs to an address, not to a member.
    access: { checked: 'inviteId' },
    resolve({ inviteId }: { inviteId?: Given }, context) {
      const invitation = openInvitation(context, inviteId);
      // The answer may have been lost, or they accept on two devices.
      if (!invitation) return { home: context.db.row('homes', homeJoinedBy(context, inviteId)) };
      const invitee = inviteeOf(context, invitation);
      if (invitee?.id !== context.userId) throw refuse(403, 'notYours');
      closeInvitation(context, invitation);
      if (!context.access.isMember(invitation.home_id)) addMember(context, invitation.home_id, invitee);
      rememberJoined(context, invitation.id, invitation.home_id);
      homeChanged(context, invitation.home_id);
      return { home: context.db.row('homes', invitation.home_id) };
    },
  },

  'Mutation.declineShareHomeInvite': {
    // The invited person declines it, or the home recalls it.
    access: { checked: 'inviteId' },
    resolve({ inviteId }: { inviteId?: Given }, context) {
      const invitation = openInvitation(context, inviteId);
      // What was asked for holds already, and the app takes its tile away only after a yes.
      if (!invitation) return true;
      if (
        inviteeOf(context, invitation)?.id !== context.userId &&
        !context.access.isMember(invitation.home_id)
      )
        throw refuse(403, 'notYours');
      closeInvitation(context, invitation);
      return true;
    },
  },
};
