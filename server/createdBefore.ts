import type { Context } from './context.ts';
import type { Tables } from './db/rows.ts';
import { refuse } from './errors.ts';

type Made = 'homes' | 'cards' | 'pions' | 'tasks' | 'task_lists';

/** All that this person's earlier request with the same key has made, if it is still there and theirs to see. */
export const allCreatedBefore = <Table extends Made>(
  { db, access, userId, idempotencyKey }: Context,
  table: Table,
) =>
  db.all<Tables[Table]>(
    `SELECT * FROM ${table} WHERE owner_id = ? AND creation_key = ?
       AND ${table === 'homes' ? 'id' : 'home_id'} IN (SELECT value FROM json_each(?))`,
    userId,
    idempotencyKey,
    access.homes(),
  );

/** The same for a request that makes one thing. What has been deleted since is not made again. */
export function createdBefore<Table extends Made>(context: Context, table: Table) {
  const [first] = allCreatedBefore(context, table);
  if (!first && context.isRepeated) throw refuse(404, 'gone');
  return first;
}
