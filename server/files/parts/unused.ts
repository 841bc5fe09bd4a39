import type { Services } from '../../context.ts';
import { log } from '../../log.ts';

const DAY = 24 * 3600_000;
const KEPT_DAYS = 30;

/** Uploads that were never put anywhere, and files that were taken out of their pion, unless something shows them. */
const UNUSED = `pion_id IS NULL AND parent_id IS NULL AND (home_id IS NULL OR released)
  AND NOT EXISTS (SELECT 1 FROM users WHERE image_id = files.id)
  AND NOT EXISTS (SELECT 1 FROM homes WHERE image_id = files.id)
  AND NOT EXISTS (SELECT 1 FROM cards WHERE image_id = files.id)
  AND NOT EXISTS (SELECT 1 FROM task_lists WHERE image_id = files.id)
  AND NOT EXISTS (SELECT 1 FROM home_images WHERE file_id = files.id)`;

/**
 * Counts in `released` the days on which a file was found unused. Its age would not do: when a clock is set right, what
 * was sent a minute ago, and is about to be put into its pion, can look years old.
 */
function removeUnused({ db, now }: Services) {
  try {
    db.run(
      `UPDATE files SET released = released + 1, updated_at = ?1
       WHERE ${UNUSED} AND substr(updated_at, 1, 10) <> substr(?1, 1, 10)`,
      now().toISOString(),
    );
    db.run(`DELETE FROM files WHERE ${UNUSED} AND released > ?`, KEPT_DAYS);
  } catch (error) {
    log.error('Unused files could not be removed; it is tried again tomorrow.', error);
  }
}

export function removeUnusedDaily(services: Services) {
  removeUnused(services);
  const timer = setInterval(() => removeUnused(services), DAY).unref();
  return () => clearInterval(timer);
}
