import { Readable } from 'node:stream';
import type { Services } from '../context.ts';
import { newId } from '../db/ids.ts';
import type { FileRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';
import type { FileKind } from './parts/kinds.ts';
import { type Measured, measure } from './parts/measure.ts';
import { Upload } from './store.ts';

/** Bytes on the disk with all their sizes, without a row yet: within a day `addFile` must give them one. */
export interface PreparedFile extends Measured {
  key: string;
  name: string | null;
  size: number;
  md5: string | null;
}

export interface PrepareOptions {
  /** Kept letter for letter; an upload brings its own. */
  name?: string | null;
  /** What it may be. Told by the bytes; anything else is refused. */
  only?: readonly FileKind[];
}

/** Where the file belongs and what people wrote about it. */
export interface FileDetails {
  /** Who sent it; the file is theirs until it lies in a home. */
  ownerId?: string | null;
  homeId?: string | null;
  /** The pion that it lies in, which also says the home. */
  pionId?: string | null;
  position?: number;
  caption?: string | null;
  description?: string | null;
  notes?: unknown;
  recordedDate?: string | null;
}

/** The first half of `storeFile`, for those who write its row together with others in one transaction. */
export async function prepareFile(
  services: Services,
  content: Upload | Uint8Array | Readable,
  { name, only }: PrepareOptions = {},
): Promise<PreparedFile> {
  const { files } = services;
  const given =
    content instanceof Upload
      ? content
      : await files.receive(
          Readable.from(content instanceof Uint8Array ? [content] : content),
          name ?? '',
          '',
        );
  const key = files.newKey();
  try {
    const measured = await measure(files, key, given, only);
    return { ...measured, key, name: (name ?? given.name) || null, size: given.size, md5: given.md5 };
  } catch (error) {
    files.discard(key);
    throw error;
  } finally {
    await files.forget(given);
  }
}

/** Writes the row of a prepared file. Does not wait, so it fits into a transaction. */
export function addFile({ db, now }: Services, prepared: PreparedFile, details: FileDetails): FileRow {
  const id = newId();
  const time = now().toISOString();
  db.insert('files', {
    ...prepared,
    id,
    owner_id: details.ownerId,
    home_id: details.homeId,
    pion_id: details.pionId,
    position: details.position ?? 0,
    caption: details.caption,
    description: details.description,
    notes: details.notes as object | undefined,
    recorded_date: details.recordedDate,
    created_at: time,
    updated_at: time,
  });
  const row = db.get<FileRow>('SELECT * FROM files WHERE id = ?', id);
  if (!row) throw refuse(404, 'gone');
  return row;
}

/**
 * Stores bytes as an image, a document, a video or another file, with all its sizes, and answers its row.
 * What cannot be read as what it is, is refused with 400.
 */
export async function storeFile(
  services: Services,
  content: Upload | Uint8Array | Readable,
  { name, only, ...details }: PrepareOptions & FileDetails = {},
): Promise<FileRow> {
  const prepared = await prepareFile(services, content, { name, only });
  return services.db.transaction(() => addFile(services, prepared, details));
}
