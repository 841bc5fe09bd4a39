/*
 * Lets the caller read, change and delete their own account. `updateUser` passes names and picture
 * through `stillDue`, together with the stored values and `known`, and writes what that leaves;
 * settings are merged into the stored ones instead. Both changes answer with the row read again
 * after the write, whereas `deleteUser` answers with the one read before the account is closed.
 */
import type { Context } from '../../context.ts';
import { isDoneAgain } from '../../doneBefore.ts';
import { refuse } from '../../errors.ts';
import { homesChanged } from '../../homes/homes.ts';
import { mergeFields } from '../../homes/mergeFields.ts';
import { stillDue } from '../../lateChanges.ts';
import type { Operations } from '../../operations.ts';
import { json } from '../../related.ts';
import { accountDeletion, closeAccount } from './deleting.ts';
import { caller, cleanName, type Given } from './users.ts';

interface Profile {
  firstName?: Given;
  lastName?: Given;
  /** What a name or a picture that comes late may replace. */
  known?: unknown;
  language?: Given;
  image?: Given;
  acceptTerms?: Given<boolean>;
  acceptPrivacy?: Given<boolean>;
}

/** It is shown in all the person's homes, so it lies in none of them. The one before it has no other use. */
function setPicture(context: Context, id: string | null) {
  const { db, userId } = context;
  if (id && !db.get(`SELECT 1 FROM files WHERE id = ? AND kind = 'image' AND home_id IS NULL`, id))
    throw refuse(400, 'pictureNeeded');
  const before = caller(context).image_id;
  db.update('users', userId, { image_id: id });
  // A picture chosen a second time must keep its file. One that lies in a home by now stays too,
  // and with no earlier picture `id = NULL` matches no row.
  if (before !== id) db.run('DELETE FROM files WHERE id = ? AND home_id IS NULL', before);
}

export const profile: Operations = {
  'Query.user': { access: { self: 'id' }, resolve: (_, context) => caller(context) },

  'Mutation.updateUser': {
    access: { self: 'id', file: 'image' },
    resolve({ known, language, acceptTerms, acceptPrivacy, ...shown }: Profile, context) {
      const user = caller(context);
      if (isDoneAgain(context, user.id, true)) return user;
      const stored = { firstName: user.first_name, lastName: user.last_name, image: user.image_id };
      const { firstName, lastName, image } = stillDue(stored, shown, known);
      // Without them the app would have no way on. Who takes them back deletes the account.
      if (acceptTerms === false || acceptPrivacy === false) throw refuse(400, 'consentsNeeded');
      if (language && language !== 'en' && language !== 'sv') throw refuse(400, 'badRequest');
      // An undefined field leaves its column alone, and an empty one passes `&&` as it is: ' Ann '
      // is stored as 'Ann', '' as ''.
      context.db.update('users', context.userId, {
        first_name: firstName && cleanName(firstName),
        last_name: lastName && cleanName(lastName),
        language: language || undefined,
      });
      // Null and an empty text both remove the picture; undefined leaves it.
      if (image !== undefined) setPicture(context, image || null);
      if ([firstName, lastName, image].some((field) => field !== undefined)) homesChanged(context);
      return caller(context);
    },
  },

  'Mutation.updateUserSettings': {
    access: 'session',
    resolve({ settings }: { settings?: unknown }, context) {
      const before = json(caller(context), 'settings');
      context.db.update('users', context.userId, { settings: mergeFields(before, settings) });
      return caller(context);
    },
  },

  'Mutation.deleteUser': {
    access: { self: 'id' },
    resolve(_, context) {
      // Read first, since the answer needs the row as it was before `closeAccount`.
      const user = caller(context);
      closeAccount(context);
      accountDeletion.begin(context, user.id);
      return user;
    },
  },
};
