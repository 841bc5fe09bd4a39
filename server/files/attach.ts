import type { Services } from '../context.ts';
import { refuse } from '../errors.ts';

/**
 * Makes an uploaded file a home's own, as a cover or for the gallery: from then on every member may use it, and it
 * goes with the home. Whoever names it must have been checked by an `access` rule. A file of another home is refused.
 */
export function attachToHome(
  { db }: Services,
  fileId: string,
  homeId: string,
  only: readonly string[] = ['image'],
) {
  const file = db.row('files', fileId);
  if (!only.includes(file.kind)) throw refuse(400, 'badFile');
  if (file.home_id !== null && file.home_id !== homeId) throw refuse(403, 'notYours');
  db.update('files', fileId, { home_id: homeId, released: false });
}
