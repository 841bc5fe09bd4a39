/** The words in stored pictures. Each picture is read once; what was read is kept, and the search finds it. */
import type { Services } from '../context.ts';
import type { Database } from '../db/database.ts';
import type { FileRow } from '../db/rows.ts';
import { openPicture } from '../files/parts/pictures.ts';
import { log } from '../log.ts';
import { Readers } from './parts/readers.ts';
import { type Reading, readPicture } from './parts/readPicture.ts';

/** Milliseconds that one picture may take, and that a request waits for it: the app gives up after 30 seconds. */
const PATIENCE = 60_000;
const LONGEST_WAIT = 20_000;

const NOTHING: Reading = { words: [], text: '' };

const readers = new WeakMap<Database, Readers>();
/** By the key of the file: a page is asked for by its upload, its screen and a job, often all at once. */
const underway = new Map<string, Promise<Reading>>();

export function startReading({ db, settings }: Services) {
  const own = new Readers(settings.dataDir);
  readers.set(db, own);
  return () => own.close();
}

async function readAndKeep({ db, files }: Services, file: FileRow): Promise<Reading> {
  const picture = openPicture(files.path(file.key, file.original));
  const reading = await (readers.get(db) as Readers).use(PATIENCE, (read) => readPicture(picture, read));
  // Meanwhile it may have been deleted, or turned, which gives it another key.
  db.run(
    'INSERT INTO file_words (file_id, words, text) SELECT id, ?, ? FROM files WHERE key = ? ON CONFLICT DO NOTHING',
    reading.words,
    reading.text,
    file.key,
  );
  return reading;
}

/** What stands in a picture. Never fails: where it cannot be read, nothing is found, and it is tried again next time. */
async function readingOf(services: Services, file: FileRow): Promise<Reading> {
  if (file.kind !== 'image' || file.width === null) return NOTHING;
  const kept = services.db.get<{ words: string; text: string }>(
    'SELECT * FROM file_words WHERE file_id = ?',
    file.id,
  );
  if (kept) return { words: JSON.parse(kept.words), text: kept.text };
  const reading =
    underway.get(file.key) ??
    readAndKeep(services, file)
      .catch((error) => {
        log.error('The text in a picture could not be read.', error);
        return NOTHING;
      })
      .finally(() => underway.delete(file.key));
  underway.set(file.key, reading);
  return reading;
}

/** The same for somebody who waits. Null when it takes too long: the reading goes on, and they may ask again. */
export function readNow(services: Services, file: FileRow): Promise<Reading | null> {
  let timer: NodeJS.Timeout;
  const late = new Promise<null>((resolve) => {
    timer = setTimeout(resolve, LONGEST_WAIT, null);
  });
  return Promise.race([readingOf(services, file), late]).finally(() => clearTimeout(timer));
}

export function readLater({ jobs }: Services, pictures: readonly Pick<FileRow, 'id'>[]) {
  for (const { id } of pictures) jobs.add('readWords', { fileId: id }, { subject: id });
}

export async function readWords({ fileId }: { fileId: string }, services: Services) {
  const file = services.db.find('files', fileId);
  if (file) await readingOf(services, file);
}
