import type { Context } from './context.ts';

/** Counted, not dated: a clock that is set right must not have them forgotten. */
const KEPT = 100_000;
/** In place of a record, for a request as a whole. */
const REQUEST = '';

const isKnown = ({ db, userId }: Context, key: string, recordId: string) =>
  db.get(
    'SELECT 1 FROM done_changes WHERE user_id = ? AND key = ? AND record_id = ?',
    userId,
    key,
    recordId,
  ) !== undefined;

/** Gives whether it is new. */
function remember({ db, userId }: Context, key: string, recordId: string) {
  const added = db.run(
    'INSERT OR IGNORE INTO done_changes (user_id, key, record_id) VALUES (?, ?, ?)',
    userId,
    key,
    recordId,
  );
  db.run('DELETE FROM done_changes WHERE id <= (SELECT max(id) FROM done_changes) - ?', KEPT);
  return added > 0;
}

/**
 * Whether this person's change of this record has been done already, and only its answer was lost. Its words would come
 * in twice. Where one key may stand for several changes, only one that says what it `replaces` is known by it.
 */
export const doneBefore = (context: Context, recordId: string, replaces: unknown) =>
  Boolean(replaces && context.idempotencyKey) && isKnown(context, context.idempotencyKey ?? '', recordId);

/** The same, but if not it counts as done from now on. Call it in the transaction of the change. */
export const isDoneAgain = (context: Context, recordId: string, replaces: unknown) =>
  Boolean(replaces && context.idempotencyKey) && !remember(context, context.idempotencyKey ?? '', recordId);

/** Whether this person's request has been done already, under the same id. */
export const requestDoneBefore = (context: Context) =>
  context.requestId !== null && isKnown(context, context.requestId, REQUEST);

/** Call it in the transaction of each change that the request makes. */
export function rememberRequest(context: Context) {
  if (context.requestId !== null && context.session) remember(context, context.requestId, REQUEST);
}

/** The home that this person has joined by an invitation, which is gone since then, and where they still are. */
export const homeJoinedBy = ({ db, userId }: Context, invitationId: string | null | undefined) =>
  db.value(
    `SELECT home_id FROM home_members JOIN done_changes USING (user_id)
     WHERE user_id = ? AND key = ? AND record_id = home_id`,
    userId,
    invitationId,
  );

/** Call it in the transaction that accepts the invitation. */
export const rememberJoined = (context: Context, invitationId: string, homeId: string) =>
  remember(context, invitationId, homeId);
