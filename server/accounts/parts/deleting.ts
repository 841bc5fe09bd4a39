/**
 * An account is closed at once, in the transaction of the request, and then deleted in steps: a small one within that
 * same transaction, a large one by a job. Until then its row stays, without anything that names or admits a person.
 */
import type { Context } from '../../context.ts';
import { deletionInSteps } from '../../db/steps.ts';
import { deleteSomeOfHome, leaveAllHomes } from '../../homes/deleting.ts';
import { endSessions } from '../sessions.ts';

/** What the person added to a home that others go on living in stays there, as nobody's. */
const LEFT_BEHIND = ['files', 'pions', 'cards', 'tasks', 'task_lists'];

export function closeAccount(context: Context) {
  const { db, userId } = context;
  leaveAllHomes(context);
  endSessions(context, userId);
  db.run('DELETE FROM providers WHERE user_id = ?', userId);
  db.run('DELETE FROM codes WHERE user_id = ?', userId);
  db.run('DELETE FROM invitations WHERE inviter_id = ?', userId);
  db.update('users', userId, {
    blocked: true,
    email: userId, // frees the address, and is none that somebody else could have taken
    password_hash: null,
    first_name: null,
    last_name: null,
    image_id: null,
  });
}

export const accountDeletion = deletionInSteps(
  'deleteAccount',
  'userId',
  (step, userId, db) =>
    // First the portrait and the other files that no closed home hides.
    step.delete('files', 'owner_id = ? AND home_id IS NULL', userId) &&
    db.list('SELECT id FROM homes WHERE owner_id = ?', userId).every((id) => deleteSomeOfHome(step, id)) &&
    step.delete('events', 'user_id = ?', userId) &&
    LEFT_BEHIND.every((table) => step.clear(table, 'owner_id', userId)) &&
    step.delete('users', 'id = ?', userId),
);
