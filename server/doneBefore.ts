import type { Context } from './context.ts';

const KEPT_DAYS = 60;
const DAY = 24 * 3600_000;

/**
 * Whether this person's change of this record has been done already, and only its answer was lost. Its words would come
 * in twice. Only a change that says what it `replaces` is known by its key: others use one key for several changes.
 */
export const doneBefore = ({ db, userId, idempotencyKey }: Context, recordId: string, replaces: unknown) =>
  Boolean(replaces && idempotencyKey) &&
  db.get(
    'SELECT 1 FROM done_changes WHERE user_id = ? AND key = ? AND record_id = ?',
    userId,
    idempotencyKey,
    recordId,
  ) !== undefined;

/** Call it in the transaction of the change. */
export function rememberDone(
  { db, now, userId, idempotencyKey }: Context,
  recordId: string,
  replaces: unknown,
) {
  if (!replaces || !idempotencyKey) return;
  const oldest = new Date(now().getTime() - KEPT_DAYS * DAY).toISOString();
  db.run('DELETE FROM done_changes WHERE done_at < ?', oldest);
  db.insert('done_changes', {
    user_id: userId,
    key: idempotencyKey,
    record_id: recordId,
    done_at: now().toISOString(),
  });
}
