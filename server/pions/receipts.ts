/** A receipt is shown as pictures with words on them. Of a document these are made after the answer. */
import type { Services } from '../context.ts';
import type { Database } from '../db/database.ts';
import type { FileRow, PionRow } from '../db/rows.ts';
import { addPages, preparePages } from '../files/pages.ts';
import { commitFiles } from '../files/storeFile.ts';
import { readLater } from '../recognition/words.ts';
import { announceReady } from './announce.ts';

const CONVERTING = 'convert';
export const CANCEL = 'convertionCancel';
const FAILED = 'convertionError';

/** So many pictures of a pion are read unasked; the others when somebody looks at them. */
const READ_AHEAD = 10;

const setStatus = (db: Database, pionId: string, status: string | null) =>
  db.run('UPDATE pions SET payload = json_patch(payload, ?) WHERE id = ?', { status }, pionId);

const documentWithoutPages = (db: Database, pionId: string) =>
  db.get<FileRow>(
    `SELECT files.* FROM files JOIN pions ON pions.id = pion_id AND type = 'receipt'
     WHERE pion_id = ? AND kind = 'pdf' AND NOT EXISTS (SELECT 1 FROM files page WHERE page.parent_id = files.id)`,
    pionId,
  );

/** The pictures of a pion, or of one file in it, whose words are not known yet. */
export const unreadPictures = (db: Database, pionId: string, fileId?: string) =>
  db.all<FileRow>(
    `SELECT picture.* FROM files JOIN files picture ON picture.id = files.id OR picture.parent_id = files.id
     WHERE files.pion_id = ?1 AND files.id = coalesce(?2, files.id) AND picture.kind = 'image'
       AND NOT EXISTS (SELECT 1 FROM file_words WHERE file_id = picture.id)
     ORDER BY files.position, picture.page LIMIT ${READ_AHEAD}`,
    pionId,
    fileId,
  );

/** Starts what a receipt or a type plate still lacks after its files have changed: pages, and words. */
export function completeLater(services: Services, { id, type }: Pick<PionRow, 'id' | 'type'>) {
  if (type !== 'receipt' && type !== 'typePlate') return;
  const { db, jobs } = services;
  if (documentWithoutPages(db, id)) {
    setStatus(db, id, CONVERTING);
    jobs.add('makeReceiptPages', { pionId: id }, { subject: id });
  }
  readLater(services, unreadPictures(db, id));
}

/** The receipt is its document again. */
export function dropPages({ db, jobs }: Services, pionId: string) {
  jobs.cancel('makeReceiptPages', pionId);
  db.run('DELETE FROM files WHERE parent_id IN (SELECT id FROM files WHERE pion_id = ?)', pionId);
  setStatus(db, pionId, null);
}

export async function makeReceiptPages({ pionId }: { pionId: string }, services: Services) {
  const { db } = services;
  const document = documentWithoutPages(db, pionId);
  const pages = document ? await preparePages(services, document) : [];
  commitFiles(services, pages, () => {
    // Meanwhile it may have been cancelled or deleted.
    const pion = db.get<PionRow>(`SELECT * FROM pions WHERE id = ? AND type = 'receipt'`, pionId);
    if (!pion) return;
    if (document && documentWithoutPages(db, pionId)?.id === document.id) addPages(services, document, pages);
    setStatus(db, pionId, null);
    completeLater(services, pion);
    announceReady(services, pion);
  });
}

/** Or it would be shown as under way for ever. */
export function giveUpReceiptPages({ pionId }: { pionId: string }, services: Services) {
  const { db } = services;
  const pion = db.get<PionRow>(`SELECT * FROM pions WHERE id = ? AND type = 'receipt'`, pionId);
  if (!pion) return;
  setStatus(db, pionId, FAILED);
  announceReady(services, pion);
}
