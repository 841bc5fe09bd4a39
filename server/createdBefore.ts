import type { Context } from './context.ts';

/** What this person's earlier request with the same key has made, if it is still there and theirs to see. */
export const createdBefore = <Row extends object>(
  { db, access, userId, idempotencyKey }: Context,
  table: 'pions' | 'tasks' | 'task_lists',
) =>
  db.get<Row>(
    `SELECT * FROM ${table} WHERE owner_id = ? AND creation_key = ? AND home_id IN (SELECT value FROM json_each(?))`,
    userId,
    idempotencyKey,
    access.homes(),
  );
