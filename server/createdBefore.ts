import type { Context } from './context.ts';
import { refuse } from './errors.ts';

/** The column that says in which home a row is. */
const HOME_ID = {
  homes: 'id',
  cards: 'home_id',
  pions: 'home_id',
  tasks: 'home_id',
  task_lists: 'home_id',
} as const;

/** All that this person's earlier request with the same key has made, if it is still there and theirs to see. */
export const allCreatedBefore = <Row extends object>(
  { db, access, userId, idempotencyKey }: Context,
  table: keyof typeof HOME_ID,
) =>
  db.all<Row>(
    `SELECT * FROM ${table} WHERE owner_id = ? AND creation_key = ?
       AND ${HOME_ID[table]} IN (SELECT value FROM json_each(?))`,
    userId,
    idempotencyKey,
    access.homes(),
  );

/** The same for a request that makes one thing. What has been deleted since is not made again. */
export function createdBefore<Row extends object>(context: Context, table: keyof typeof HOME_ID) {
  const [first] = allCreatedBefore<Row>(context, table);
  if (!first && context.isRepeated) throw refuse(404, 'gone');
  return first;
}
