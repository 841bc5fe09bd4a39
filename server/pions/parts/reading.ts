/*
 * Answers reads of one pion or a filtered list, and clears the calling person's marks of what is
 * unseen. A listing turns its arguments into one SQL condition that serves both the count and the
 * rows, while the order comes from a small set of fixed phrases. The mutations here differ only in
 * how they gather ids, and then share one DELETE. Reading changes no marks: the app has to send a
 * mutation for that.
 */
import type { Context } from '../../context.ts';
import type { Operations } from '../../operations.ts';
import { INFORMATION } from './kinds.ts';

interface Listing {
  homeId?: string | null;
  type?: string | null;
  cardless?: boolean | null;
  orderBy?: string | null;
  orderDirection?: string | null;
  limit?: number | null;
  offset?: number | null;
}

/** Newest first unless asked otherwise. As with folders, "recent" ascending means the most recent first. */
function orderOf({ orderBy, orderDirection }: Listing) {
  // Each branch tests only for the direction that is not its default, so a missing or unknown word
  // gives the default. "alphabetical" with "desc" runs backwards, and with "up" it runs from A.
  const asked = orderDirection?.toUpperCase();
  // Column and direction cannot be bound as parameters, so only literals from this function go
  // into the SQL. `row` settles ties, which keeps the pages cut by LIMIT and OFFSET from
  // overlapping.
  if (orderBy === 'alphabetical')
    return `payload ->> 'title' COLLATE NOCASE ${asked === 'DESC' ? 'DESC' : 'ASC'}, row`;
  if (orderBy === 'recent') return asked === 'DESC' ? 'updated_at, row' : 'updated_at DESC, row DESC';
  return asked === 'ASC' ? 'created_at, row' : 'created_at DESC, row DESC';
}

/**
 * The marks belong to one user, so others keep theirs. An id without a mark matches no row, and
 * the answer is true all the same.
 */
function markSeen({ db, userId }: Context, pionIds: readonly unknown[]) {
  db.run(
    'DELETE FROM unseen_pions WHERE user_id = ? AND pion_id IN (SELECT value FROM json_each(?))',
    userId,
    pionIds,
  );
  return true;
}

export const reading: Operations = {
  'Query.pion': {
    access: { pion: 'id' },
    resolve: ({ id }: { id?: string | null }, { db }) => db.row('pions', id),
  },

  'Query.pions': {
    access: { home: 'homeId' },
    resolve(listing: Listing, { db, access }) {
      const { homeId, type, cardless, limit, offset } = listing;
      const matching = `FROM pions WHERE home_id IN (SELECT value FROM json_each(?))
        AND type IN (SELECT value FROM json_each(?)) ${cardless ? 'AND card_id IS NULL' : ''}`;
      // Without a type the list takes the kinds in INFORMATION. The count leaves out LIMIT and
      // OFFSET, so it tells of all matches and not of the page; a limit of -1 means no limit in
      // SQLite.
      const values = [access.chosenHomes(homeId), type ? [type] : INFORMATION];
      return {
        count: db.value<number>(`SELECT count(*) ${matching}`, ...values),
        items: db.all(
          `SELECT * ${matching} ORDER BY ${orderOf(listing)} LIMIT ? OFFSET ?`,
          ...values,
          limit ?? -1,
          offset ?? 0,
        ),
      };
    },
  },

  /** False tells that the pion is gone: the app has opened an old copy of it. */
  'Mutation.pionView': {
    access: { pion: 'id?' },
    // `markSeen` returns true whatever it deletes, so the id alone decides the answer.
    resolve: ({ id }: { id?: string | null }, context) => markSeen(context, [id]) && Boolean(id),
  },

  'Mutation.pionsView': {
    access: { pion: 'ids?' },
    resolve: ({ ids }: { ids?: string[] | null }, context) => markSeen(context, ids ?? []),
  },

  /** The content of the folder. Its to-dos and tips have badges of their own. */
  'Mutation.setAllCardPionsViewed': {
    access: { card: 'cardId' },
    resolve: ({ cardId }: { cardId?: string | null }, context) =>
      markSeen(
        context,
        context.db.list(`SELECT id FROM pions WHERE card_id = ? AND type NOT IN ('action', 'tip')`, cardId),
      ),
  },
};
