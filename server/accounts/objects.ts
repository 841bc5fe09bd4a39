/*
 * Fills in the fields of accounts, sessions and invitations that their rows do not hold under that
 * name, or that not everybody may see. Resolvers wrapped in own run when the session belongs to
 * the user being resolved, and give null to the session of another user. Pictures, homes and
 * inviters are found through the id columns of the row.
 */
import type { Context } from '../context.ts';
import type { UserRow } from '../db/rows.ts';
import { largeUrlOf } from '../files/objects.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { belonging, json, reference } from '../related.ts';

/** Of other members people see only id, names, e-mail, image, role and source. */
const own =
  (resolve: FieldResolver): FieldResolver =>
  (user: UserRow, args, context: Context) =>
    !context.session || context.session.userId === user.id ? resolve(user, args, context) : null;

/**
 * The stored code serves as both id and label, so a row with language 'sv' gives { id: 'sv',
 * label: 'sv' }.
 */
export const languageOf = (row: { language: string }) => ({ id: row.language, label: row.language });

/** Stands for the service where it made something by itself. */
export const SERVICE = { id: 'vorla', first_name: 'Vorla', last_name: '', email: '', role: 4 };

export const types: Types = {
  User: {
    image: reference('files', 'image_id'),
    createdAt: own((user) => user.created_at),
    language: own(languageOf),
    acceptTerms: own((user) => user.accept_terms),
    acceptPrivacy: own((user) => user.accept_privacy),
    hasPassword: own((user) => user.password_hash !== null),
    settings: own((user) => json(user, 'settings')),
    homes: own(
      belonging(
        'user_id',
        `SELECT homes.*, user_id FROM home_members JOIN homes ON homes.id = home_id
         WHERE user_id IN (SELECT value FROM json_each(?)) ORDER BY position, joined_at`,
      ),
    ),
  },
  /** The row of a user with its new `token` and `homesCount`. */
  Session: {
    language: languageOf,
    image: reference('files', 'image_id'),
  },
  HomeInvite: {
    // The push that offerInvitation sends gives this column the same name.
    expirationTime: (invitation) => invitation.expires_at,
    home: reference('homes', 'home_id'),
    inviteOwner: reference('users', 'inviter_id'),
  },
  InvitedHome: { image: reference('files', 'image_id') },
  InvitedHomeImage: { largeUrl: (file, _, context) => largeUrlOf(file, context) },
};
