// A HEIC without sizes was stored before the server could decode it, or at a moment when that took too long. Then came a
// version that overlooked the turn that some phones state only in the camera's notes: what it stored lies on its side.
import { createReadStream } from 'node:fs';
import type { Services } from '../../context.ts';
import type { FileRow } from '../../db/rows.ts';
import { Refusal } from '../../errors.ts';
import { announceReady } from '../../pions/announce.ts';
import { completeLater } from '../../pions/receipts.ts';
import { readLater } from '../../recognition/words.ts';
import { pictureWork } from '../../threads.ts';
import { refreshCovers } from '../covers.ts';
import { commitFiles, prepareFile } from '../storeFile.ts';
import { turnInNotes } from './heic.ts';
import { openPicture } from './pictures.ts';

export function decodeStoredHeicsLater({ db, jobs }: Services) {
  const undecoded = db.list(
    `SELECT id FROM files WHERE mime = 'image/heic' AND width IS NULL
       AND NOT EXISTS (SELECT 1 FROM jobs WHERE jobs.kind = 'decodeStoredHeic' AND subject = files.id)`,
  );
  db.transaction(() => {
    for (const fileId of undecoded) jobs.add('decodeStoredHeic', { fileId }, { subject: fileId });
  });
}

/** Quarter turns to the right that were overlooked; null for a picture that needs nothing. */
async function overlookedTurns({ width, turns }: FileRow, upload: string) {
  const stated = await pictureWork(() => openPicture(upload).metadata());
  const turn = await pictureWork(() => turnInNotes(upload, stated));
  if (turn === 1) return null;
  // The size does not tell of a square, or of one upside down. Storing them anew does no harm if nobody has turned them.
  const isTold = turn > 4 && stated.width !== stated.height;
  const isRight = isTold ? width === (turns % 2 ? stated.width : stated.height) : turns > 0;
  return isRight ? null : ({ 6: 1, 8: 3 }[turn] ?? 0);
}

/** Stores it anew, as if it came now. One that still cannot be decoded stays as it is. */
export async function decodeStoredHeic({ fileId }: { fileId: string }, services: Services) {
  const { db, files } = services;
  const stored = db.find('files', fileId);
  if (!stored) return;
  const upload = files.path(stored.key, stored.source ?? stored.original);
  if (stored.width !== null) {
    const overlooked = await overlookedTurns(stored, upload);
    if (overlooked === null) return;
    if (stored.turns > 0) {
      // Somebody has turned it until it looked right. It stays so, and is turned on from there.
      const turns = (stored.turns + 4 - overlooked) % 4;
      db.run('UPDATE files SET turns = ? WHERE id = ? AND key = ?', turns, fileId, stored.key);
      return;
    }
  }
  const prepared = await prepareFile(services, createReadStream(upload), { name: stored.name }).catch(
    (error) => {
      if (error instanceof Refusal) return null;
      throw error;
    },
  );
  if (!prepared) return;
  commitFiles(services, [prepared], () => {
    // Meanwhile it may have been deleted, moved or turned.
    const file = db.get<FileRow>('SELECT * FROM files WHERE id = ? AND key = ?', fileId, stored.key);
    if (!file || !prepared.width) return;
    db.update('files', file.id, { ...prepared });
    if (db.run('DELETE FROM file_words WHERE file_id = ?', file.id) > 0) readLater(services, [file]);
    refreshCovers(services, [file.id]);
    if (!file.pion_id) return;
    const pion = db.row('pions', file.pion_id);
    completeLater(services, pion);
    announceReady(services, pion);
  });
}
