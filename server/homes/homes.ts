import type { Context, Services } from '../context.ts';
import type { UserRow } from '../db/rows.ts';
import { giveFirstShortcuts } from './parts/shortcuts.ts';

// Who lives in a home. Its owner is always one of them.

const HOME_CHANGED = 13;

/** Tells those who are members at this moment, so call it before they go. */
export function homeChanged({ notify }: Services, homeId: string) {
  const members = notify.members(homeId);
  for (const id of members) notify.user(id, 'prefetchHome', { homeId });
  notify.push(members, { payload: { type: HOME_CHANGED, homeId } });
}

/** What others see of the caller has changed. */
export function homesChanged(context: Context) {
  for (const id of context.access.homes()) homeChanged(context, id);
}

/** The home comes last among the person's homes. */
export function addMember(services: Services, homeId: string, user: UserRow) {
  services.db.run(
    `INSERT INTO home_members (home_id, user_id, joined_at, position)
     SELECT ?1, ?2, ?3, coalesce(max(position), 0) + 1 FROM home_members WHERE user_id = ?2`,
    homeId,
    user.id,
    services.now().toISOString(),
  );
  giveFirstShortcuts(services, homeId, user);
}

/** The public links that the caller made go too: they would be a way back in. */
export function leaveHome(context: Context, homeId: string) {
  const { db, userId } = context;
  homeChanged(context, homeId);
  db.run('DELETE FROM home_members WHERE home_id = ? AND user_id = ?', homeId, userId);
  db.run(
    `DELETE FROM share_links WHERE owner_id = ?1 AND ?2 IN (
       (SELECT home_id FROM cards WHERE id = card_id), (SELECT home_id FROM task_lists WHERE id = task_list_id))`,
    userId,
    homeId,
  );
}
