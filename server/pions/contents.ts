/**
 * Which files lie in a pion. The table of files alone knows it: `payload.files` and `payload.file` are taken from a
 * request and put into an answer, but never stored, so the two cannot come apart.
 */
import type { Services } from '../context.ts';
import type { Database } from '../db/database.ts';
import type { FileRow } from '../db/rows.ts';
import type { FileKind } from '../files/parts/kinds.ts';

/** The kinds of file that a pion can hold, and the key of the payload that names them: a list, or one. */
export const HOLDS: Record<string, { kinds: FileKind[]; key: 'files' | 'file' }> = {
  photo: { kinds: ['image'], key: 'files' },
  receipt: { kinds: ['image', 'pdf'], key: 'files' },
  note: { kinds: ['image'], key: 'files' },
  pdf: { kinds: ['pdf'], key: 'file' },
  typePlate: { kinds: ['image'], key: 'file' },
  brand: { kinds: ['image'], key: 'file' },
  youtube: { kinds: ['video'], key: 'file' },
  arNote: { kinds: ['scene'], key: 'file' },
};

export const filesIn = (db: Database, pionIds: readonly string[]) =>
  db.all<FileRow>(
    'SELECT * FROM files WHERE pion_id IN (SELECT value FROM json_each(?)) ORDER BY pion_id, position, row',
    pionIds,
  );

/** The app gives a new photo the place after the last by counting them, so places have no gaps. */
export function renumberFiles(db: Database, pionId: string | null) {
  if (!pionId) return;
  for (const [position, file] of filesIn(db, [pionId]).entries())
    if (file.position !== position) db.update('files', file.id, { position });
}

/** The pictures of a scene's notes lie in the scene's pion, to move, be copied and go with it. */
export function takeNotePictures(db: Database, scene: FileRow) {
  if (!scene.pion_id || !scene.notes) return;
  db.run(
    `UPDATE files SET pion_id = ?, released = 0, position = 1
     WHERE id IN (SELECT value ->> 'file' FROM json_each(?)) AND kind = 'image'
       AND pion_id IS NULL AND parent_id IS NULL AND coalesce(home_id, ?3) = ?3`,
    scene.pion_id,
    scene.notes,
    scene.home_id,
  );
}

/** From now on exactly these lie in the pion, in this order. The others are not deleted, but kept for a while. */
export function setFiles({ db, now }: Services, pionId: string, fileIds: readonly string[]) {
  db.run(
    `UPDATE files SET pion_id = NULL, released = 1, updated_at = ?
     WHERE pion_id = ? AND id NOT IN (SELECT value FROM json_each(?))`,
    now().toISOString(),
    pionId,
    fileIds,
  );
  for (const [position, id] of fileIds.entries())
    db.update('files', id, { pion_id: pionId, position, released: false });
  for (const file of filesIn(db, [pionId])) takeNotePictures(db, file);
}
