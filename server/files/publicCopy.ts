// What a public link shows of a file. Cameras write down where they were, so strangers never get what was uploaded, nor
// the key of its folder: they get one of its sizes, or a copy without the position that is made when first asked for.
import path from 'node:path';
import { Readable } from 'node:stream';
import type { FileRow } from '../db/rows.ts';
import { json } from '../related.ts';
import { atMost } from '../threads.ts';
import { decode, openPicture, type Sizes } from './parts/pictures.ts';
import { type Blank, NotUnderstood, withBlanks } from './parts/position/blanks.ts';
import { matroskaBlanks } from './parts/position/matroska.ts';
import { mp4Blanks } from './parts/position/mp4.ts';
import { pdfBlanks } from './parts/position/pdf.ts';
import { type ReadAt, readParts } from './parts/readParts.ts';
import type { FileStore } from './store.ts';

type FindBlanks = (read: ReadAt, size: number) => Promise<Blank[]>;

const FINDERS: Record<string, FindBlanks> = {
  '.mp4': mp4Blanks,
  '.mov': mp4Blanks,
  '.3gp': mp4Blanks,
  '.webm': matroskaBlanks,
  '.mkv': matroskaBlanks,
  '.pdf': pdfBlanks,
  '.bmp': async () => [], // has no place for a position
};

const inTurn = atMost(2);
/** By the key of the file: a player asks for several pieces at once. */
const underway = new Map<string, Promise<boolean>>();

const isDecoded = (file: FileRow) => file.kind === 'image' && file.width !== null;

/** Whether files of its kind can be rid of their position. */
export const hasPublicCopy = (file: FileRow) => isDecoded(file) || path.extname(file.original) in FINDERS;

const blanksOf = (source: string) => readParts(source, FINDERS[path.extname(source)] as FindBlanks);

async function makeCopy(files: FileStore, file: FileRow, name: string): Promise<boolean> {
  const source = files.path(file.key, file.original);
  try {
    // A picture that is written anew keeps nothing but its points.
    const content = isDecoded(file)
      ? await decode(openPicture(source), (picture, coding) =>
          (name.endsWith('.jpg') ? picture.jpeg({ quality: 90, ...coding }) : picture.png()).toBuffer(),
        )
      : await inTurn(async () =>
          files.receive(Readable.from(withBlanks(source, await blanksOf(source))), name, file.mime),
        );
    await files.keepBeside(file.key, name, content);
    return true;
  } catch (error) {
    if (error instanceof NotUnderstood || !files.isLive(file.key, file.original)) return false;
    throw error;
  }
}

/** The name of the whole file without its position, in the file's folder; null when there can be none. */
export async function publicCopy(files: FileStore, file: FileRow): Promise<string | null> {
  if (!hasPublicCopy(file)) return null;
  const drawn = file.mime === 'image/jpeg' ? '.jpg' : '.png';
  const name = `public${isDecoded(file) ? drawn : path.extname(file.original)}`;
  if (files.isLive(file.key, name)) return name;
  const making =
    underway.get(file.key) ?? makeCopy(files, file, name).finally(() => underway.delete(file.key));
  underway.set(file.key, making);
  return (await making) ? name : null;
}

/** The same for the picture that stands for it on the page. Sizes never hold a position. */
export async function publicPreview(files: FileStore, file: FileRow): Promise<string | null> {
  const { medium } = json(file, 'sizes') as Sizes;
  return medium?.name ?? (file.kind === 'image' ? publicCopy(files, file) : null);
}
