// A HEIC without sizes was stored before the server could decode it, or at a moment when that took too long.
import { createReadStream } from 'node:fs';
import type { Services } from '../../context.ts';
import type { FileRow } from '../../db/rows.ts';
import { Refusal } from '../../errors.ts';
import { announceReady } from '../../pions/announce.ts';
import { pionById } from '../../pions/pions.ts';
import { completeLater } from '../../pions/receipts.ts';
import { refreshCovers } from '../covers.ts';
import { commitFiles, prepareFile } from '../storeFile.ts';

const UNDECODED = `mime = 'image/heic' AND width IS NULL`;

export function decodeStoredHeicsLater({ db, jobs }: Services) {
  db.transaction(() => {
    for (const fileId of db.list(`SELECT id FROM files WHERE ${UNDECODED}`))
      jobs.add('decodeStoredHeic', { fileId }, { subject: fileId });
  });
}

/** Stores it anew, as if it came now. One that still cannot be decoded stays as it is. */
export async function decodeStoredHeic({ fileId }: { fileId: string }, services: Services) {
  const { db, files } = services;
  const find = () => db.get<FileRow>(`SELECT * FROM files WHERE id = ? AND ${UNDECODED}`, fileId);
  const stored = find();
  if (!stored) return;
  const sent = createReadStream(files.path(stored.key, stored.original));
  const prepared = await prepareFile(services, sent, { name: stored.name }).catch((error) => {
    if (error instanceof Refusal) return null;
    throw error;
  });
  if (!prepared) return;
  commitFiles(services, [prepared], () => {
    const file = find(); // meanwhile it may have been deleted, moved or turned
    if (!file || !prepared.width) return;
    db.update('files', file.id, { ...prepared });
    refreshCovers(services, [file.id]);
    if (!file.pion_id) return;
    const pion = pionById(db, file.pion_id);
    completeLater(services, pion);
    announceReady(services, pion);
  });
}
