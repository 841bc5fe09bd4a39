/*
 * Gives the fields of tasks, lists and assets as functions of their rows. What stands in the row
 * is read directly. What lies in other tables goes through the helpers of related.ts, whose
 * queries take a JSON array of ids, so that one query can serve many rows.
 */
import type { AssetRow } from '../db/rows.ts';
import type { Types } from '../operations.ts';
import { belonging, json, keyBy, reference, related, valueFor } from '../related.ts';
import type { StatusUpdate } from './assets.ts';

/**
 * Table, column and order go into the SQL as text, because identifiers cannot be bound; they must
 * stay literals like those below. `thing` is the id by which the cards find their task or asset
 * again.
 */
const cardsBy = (table: 'task_cards' | 'asset_cards', column: 'task_id' | 'asset_id', order: string) =>
  belonging(
    'thing',
    `SELECT cards.*, link.${column} AS thing FROM ${table} link JOIN cards ON cards.id = card_id
     WHERE link.${column} IN (SELECT value FROM json_each(?)) ORDER BY ${order}`,
  );

const tasksOf = belonging(
  'list_id',
  'SELECT * FROM tasks WHERE list_id IN (SELECT value FROM json_each(?)) ORDER BY list_id, position',
);

/** With the pictures that are still in the asset's home. */
const statusUpdatesOf = related<AssetRow, object[]>((assets, { db }) => {
  // Called twice for an asset: first to gather ids, then to build the answer.
  const updates = (asset: AssetRow): StatusUpdate[] => json(asset, 'status_updates');
  const named = assets.flatMap(updates).flatMap(({ images }) => images);
  // One look-up for the pictures of all these assets. An id without a file gives undefined, which
  // the filter below drops: of "a" and "b" with "b" gone, "a" is left.
  const byId = keyBy(db.rows('files', named), 'id');
  return new Map(
    assets.map((asset) => [
      asset.id,
      updates(asset).map((update) => ({
        ...update,
        images: update.images
          .map((id) => byId.get(id))
          .filter((file) => file?.kind === 'image' && file.home_id === asset.home_id),
      })),
    ]),
  );
});

const common: Types[string] = {
  home: reference('homes', 'home_id'),
  owner: reference('users', 'owner_id'),
};

export const types: Types = {
  CrowTask: {
    ...common,
    type: () => 'task',
    cards: cardsBy('task_cards', 'task_id', 'link.position'),
    // Answers the id of the list, not the list itself; null for a task without one.
    tasksList: (task) => task.list_id,
    order: (task) => task.position,
    payload: (task) => json(task),
    /** The task before it in its list. */
    prevTask: valueFor(
      `SELECT id, (SELECT id FROM tasks before WHERE before.home_id = tasks.home_id AND before.list_id IS tasks.list_id
         AND before.position < tasks.position ORDER BY before.position DESC LIMIT 1) AS value
       FROM tasks WHERE id IN (SELECT value FROM json_each(?))`,
    ),
  },
  TasksList: {
    ...common,
    type: () => 'tasksList',
    image: reference('files', 'image_id'),
    // Among what is new, a list brings its own choice of tasks.
    tasks: (list, args, context) => list.tasks ?? tasksOf(list, args, context),
  },
  KavloCrowAsset: {
    ...common,
    type: () => 'asset',
    cards: cardsBy('asset_cards', 'asset_id', 'cards.sort_key'),
    space: reference('cards', 'space_id'),
    product: reference('cards', 'product_card_id'),
    events: (asset) => json(asset, 'events'),
    statusUpdates: statusUpdatesOf,
    payload: (asset) => json(asset),
  },
};
