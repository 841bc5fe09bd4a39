/*
 * Lists a person's homes, puts them in order, and ends a membership or a whole home. The order
 * belongs to the membership, so one member's sorting leaves the others' alone. Deleting and
 * leaving read the row first, to have it for the answer.
 */
import { refuse } from '../../errors.ts';
import type { Operations } from '../../operations.ts';
import { arranged } from '../../order.ts';
import { closeHome, homeDeletion } from '../deleting.ts';
import { leaveHome } from '../homes.ts';

type OfHome = { id?: string | null };

export const membership: Operations = {
  'Query.homes': {
    access: 'session',
    resolve: (_, { db, access }) => db.rows('homes', access.homes()),
  },

  'Query.home': {
    access: { home: 'id?' },
    resolve: ({ id }: OfHome, { db }) => db.find('homes', id),
  },

  /** Homes that are not named follow behind. */
  'Mutation.reorderHomes': {
    access: { home: 'homeIds?' },
    resolve({ homeIds }: { homeIds?: string[] | null }, { db, access, userId }) {
      // Places count from 0 without gaps: three homes get 0, 1 and 2, and `addMember` gives the
      // next one 3.
      for (const [place, id] of arranged(access.homes(), homeIds).entries())
        db.run('UPDATE home_members SET position = ? WHERE home_id = ? AND user_id = ?', place, id, userId);
      return true;
    },
  },

  'Mutation.deleteHome': {
    access: { ownedHome: 'id' },
    resolve({ id }: OfHome, context) {
      const home = context.db.row('homes', id);
      closeHome(context, home.id);
      homeDeletion.begin(context, home.id);
      return home;
    },
  },

  'Mutation.removeUserFromHome': {
    access: { home: 'id', self: 'userId' },
    resolve({ id }: OfHome, context) {
      const home = context.db.row('homes', id);
      // Keeps the rule that the owner is always a member.
      if (home.owner_id === context.userId) throw refuse(400, 'ownerCannotLeave');
      leaveHome(context, home.id);
      return home;
    },
  },
};
