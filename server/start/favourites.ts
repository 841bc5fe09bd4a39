import type { Context } from '../context.ts';
import { newId } from '../db/ids.ts';
import type { Operations } from '../operations.ts';
import { arranged } from '../order.ts';

/** What can be a favourite: its table, and the column that names it. */
const KINDS = [
  { table: 'cards', column: 'card_id' },
  { table: 'pions', column: 'pion_id' },
  { table: 'task_lists', column: 'task_list_id' },
] as const;

/** A favourite is in the home that its thing is in now. */
function favouritesOf({ db, userId, access }: Context, homeId: string | null | undefined) {
  const homes = access.chosenHomes(homeId);
  return KINDS.flatMap(({ table, column }) =>
    db.all<{ id: string; place: number }>(
      `SELECT thing.*, favourites.position AS place FROM favourites CROSS JOIN ${table} thing ON thing.id = favourites.${column}
       WHERE user_id = ? AND thing.home_id IN (SELECT value FROM json_each(?))`,
      userId,
      homes,
    ),
  ).sort((a, b) => a.place - b.place);
}

const remove = ({ db, userId }: Context, objectId: string | null | undefined) =>
  db.run('DELETE FROM favourites WHERE user_id = ? AND object_id = ?', userId, objectId);

export const favouriteOperations: Operations = {
  'Query.favorites': {
    access: { home: 'homeId' },
    resolve({ homeId }: { homeId?: string | null }, context) {
      const items = favouritesOf(context, homeId);
      return { items, count: items.length };
    },
  },

  /** The kind is found by the id, since the app does not name it for every thing. Added again, it goes to the end. */
  'Mutation.addToFavorites': {
    access: { favourite: 'objectId' },
    resolve({ objectId }: { objectId?: string | null }, context) {
      const { db, now, userId } = context;
      const kind = KINDS.find(({ table }) => db.get(`SELECT 1 FROM ${table} WHERE id = ?`, objectId));
      // The tasks without a list have no id: they are a favourite on that phone only.
      if (!kind) return false;
      remove(context, objectId);
      db.insert('favourites', {
        id: newId(),
        user_id: userId,
        [kind.column]: objectId,
        position: db.value<number>(
          'SELECT coalesce(max(position) + 1, 0) FROM favourites WHERE user_id = ?',
          userId,
        ),
        created_at: now().toISOString(),
      });
      return true;
    },
  },

  'Mutation.deleteFromFavorites': {
    access: { favourite: 'objectId?' },
    resolve({ objectId }: { objectId?: string | null }, context) {
      remove(context, objectId);
      return true;
    },
  },

  'Mutation.reorderFavorites': {
    access: { home: 'homeId', favourite: 'reorderData.id?' },
    resolve(
      { homeId, reorderData }: { homeId?: string | null; reorderData?: ({ id?: string } | null)[] | null },
      context,
    ) {
      const order = arranged(
        favouritesOf(context, homeId).map(({ id }) => id),
        reorderData?.map((entry) => entry?.id),
      );
      context.db.run(
        `UPDATE favourites SET position = place.key FROM json_each(?) place WHERE user_id = ? AND object_id = place.value`,
        order,
        context.userId,
      );
      return true;
    },
  },
};
