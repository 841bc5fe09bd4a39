import type { Services } from '../../context.ts';
import { log } from '../../log.ts';

const DAY = 24 * 3600_000;
const KEPT_DAYS = 30;

/** Uploads that were never put anywhere, and files that were taken out of their pion, unless something shows them. */
function removeUnused({ db, now }: Services) {
  try {
    db.run(
      `DELETE FROM files
       WHERE pion_id IS NULL AND parent_id IS NULL AND (home_id IS NULL OR released) AND updated_at < ?
         AND NOT EXISTS (SELECT 1 FROM users WHERE image_id = files.id)
         AND NOT EXISTS (SELECT 1 FROM homes WHERE image_id = files.id)
         AND NOT EXISTS (SELECT 1 FROM cards WHERE image_id = files.id)
         AND NOT EXISTS (SELECT 1 FROM task_lists WHERE image_id = files.id)
         AND NOT EXISTS (SELECT 1 FROM home_images WHERE file_id = files.id)`,
      new Date(now().getTime() - KEPT_DAYS * DAY).toISOString(),
    );
  } catch (error) {
    log.error('Unused files could not be removed; it is tried again tomorrow.', error);
  }
}

export function removeUnusedDaily(services: Services) {
  removeUnused(services);
  const timer = setInterval(() => removeUnused(services), DAY).unref();
  return () => clearInterval(timer);
}
