/** A copy is a file of its own, so that turning, writing on or deleting the one leaves the other as it is. */
import type { Services } from '../context.ts';
import { newId } from '../db/ids.ts';
import type { FileRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';
import { indexNextLater } from '../search/moved.ts';
import { readDocumentLater } from './documentText.ts';

/** The bytes are in place under `key`; the row, with the new `id`, is still to be written. */
export interface Copy {
  id: string;
  key: string;
  of: FileRow;
}

async function prepareCopy({ files }: Services, of: FileRow): Promise<Copy> {
  const key = await files.copy(of.key).catch((error) => {
    throw error.code === 'ENOENT' ? refuse(404, 'gone') : error; // deleted while it was being copied
  });
  return { id: newId(), key, of };
}

/** Adds several to those that are `prepared` already, if there are any: when one fails, all are given up. */
export async function prepareCopies(services: Services, of: readonly FileRow[], prepared: Copy[] = []) {
  const first = prepared.length;
  await services.files.orDiscard(prepared, async () => {
    for (const file of of) prepared.push(await prepareCopy(services, file));
  });
  return prepared.slice(first);
}

/** Writes the row of a copy, with the words that were read off it. Does not wait, so it fits into a transaction. */
export function addCopy(services: Services, { id, key, of }: Copy, changes: Partial<FileRow>) {
  const { db, now } = services;
  const time = now().toISOString();
  const unbound = { row: undefined, pion_id: null, parent_id: null, page: null, released: false };
  indexNextLater(services, 'files');
  db.insert('files', { ...of, ...unbound, id, key, created_at: time, updated_at: time, ...changes });
  const wasRead = db.run(
    'INSERT INTO file_words (file_id, words, text) SELECT ?, words, text FROM file_words WHERE file_id = ?',
    id,
    of.id,
  );
  if (of.kind === 'pdf' && !wasRead) readDocumentLater(services, id);
}

/** A JSON text that names the copies wherever it named the files, by id or by address. */
export const pointAtCopies = (text: string, copies: readonly Copy[]) =>
  copies.reduce((now, { id, key, of }) => now.replaceAll(of.id, id).replaceAll(of.key, key), text);
