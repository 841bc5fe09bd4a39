/**
 * A home is closed at once, so that nobody sees it half deleted, and then deleted in steps. Closed means without members:
 * what reaches a home without a session, as mail and the addresses of files do, must ask whether it has any.
 */
import type { Context, Services } from '../context.ts';
import { deletionInSteps, type Step } from '../db/steps.ts';
import { homeChanged, leaveHome } from './homes.ts';

/** What a home may hold very many of, each before what it lies in. The home's own row takes the rest along. */
const CONTENTS = ['files', 'pions', 'tasks', 'task_lists', 'assets', 'cards', 'events'];

export function closeHome(services: Services, homeId: string) {
  const { db } = services;
  homeChanged(services, homeId);
  db.run('DELETE FROM home_members WHERE home_id = ?', homeId);
  db.run('DELETE FROM invitations WHERE home_id = ?', homeId);
  db.run(
    `DELETE FROM share_links WHERE ? IN (
       (SELECT home_id FROM cards WHERE id = card_id), (SELECT home_id FROM task_lists WHERE id = task_list_id))`,
    homeId,
  );
}

/** Homes that others live in go to their longest member. The rest are closed, and stay the caller's to delete. */
export function leaveAllHomes(context: Context) {
  const { db, access, userId } = context;
  for (const homeId of access.homes()) {
    const longest = db.value(
      'SELECT user_id FROM home_members WHERE home_id = ? AND user_id <> ? ORDER BY joined_at LIMIT 1',
      homeId,
      userId,
    );
    if (!longest) {
      closeHome(context, homeId);
      continue;
    }
    if (access.isOwner(homeId)) db.update('homes', homeId, { owner_id: longest });
    leaveHome(context, homeId);
  }
}

/** Answers whether the home is gone. */
export const deleteSomeOfHome = (step: Step, homeId: string) =>
  CONTENTS.every((table) => step.delete(table, 'home_id = ?', homeId)) &&
  step.delete('homes', 'id = ?', homeId);

export const homeDeletion = deletionInSteps('deleteHome', 'homeId', deleteSomeOfHome);
