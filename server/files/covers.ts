import type { Services } from '../context.ts';

/**
 * Has the folders and homes that show these files fetched again. Call it before the files go or move, in the same
 * transaction. Also the phone that asked is told: its answer says nothing of covers.
 */
export function refreshCovers({ db, notify }: Services, fileIds: readonly string[]) {
  const everybody = notify.except(null);
  const cards = db.all<{ id: string; home_id: string }>(
    'SELECT id, home_id FROM cards WHERE image_id IN (SELECT value FROM json_each(?))',
    fileIds,
  );
  for (const card of cards) everybody.home(card.home_id, 'prefetchCard', { cardId: card.id });
  const homes = db.list(
    `SELECT id FROM homes WHERE image_id IN (SELECT value FROM json_each(?1))
     UNION SELECT home_id FROM home_images WHERE file_id IN (SELECT value FROM json_each(?1))`,
    fileIds,
  );
  for (const homeId of homes) everybody.home(homeId, 'prefetchHome', { homeId });
}
