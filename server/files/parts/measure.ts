import { open } from 'node:fs/promises';
import sharp from 'sharp';
import { refuse } from '../../errors.ts';
import type { FileStore, Upload } from '../store.ts';
import { type FileKind, HEAD, type Kind, kindOf } from './kinds.ts';
import { LockedDocument, withPdf } from './pdf.ts';
import { makeSizes, openPicture, type Pictured, unreadable } from './pictures.ts';
import { readVideo } from './video.ts';

/** The columns of `files` that follow from the bytes. */
export interface Measured extends Partial<Pictured> {
  kind: FileKind;
  mime: string;
  original: string;
  source?: string;
  pages?: number | null;
  duration?: number | null;
}

/** Pictures that phones or browsers cannot show are shown as JPEG; what was sent stays beside it. */
const SHOWN_AS_SENT = new Set(['jpg', 'png', 'gif', 'webp']);

/** A full or failing disk is not the fault of the file. */
const isDiskFault = (error: unknown) => error instanceof Error && 'syscall' in error;

export async function headOf(path: string): Promise<Uint8Array> {
  const file = await open(path);
  try {
    const { buffer, bytesRead } = await file.read(Buffer.alloc(HEAD), 0, HEAD, 0);
    return buffer.subarray(0, bytesRead);
  } finally {
    await file.close();
  }
}

/** Moves an upload into the folder of `key`, looks at what it is, and makes its sizes. */
export async function measure(
  files: FileStore,
  key: string,
  upload: Upload,
  only?: readonly FileKind[],
): Promise<Measured> {
  const found = kindOf(await headOf(upload.path));
  if (upload.size === 0 || (only && !only.includes(found.kind))) throw refuse(400, 'badFile');
  const { kind, mime, extension } = found;
  const original = `original.${extension}`;
  await files.keep(key, original, upload);
  const path = files.path(key, original);
  const base = { kind, mime, original };
  if (kind === 'image') return measurePicture(files, key, path, found);
  if (kind === 'pdf') return { ...base, ...(await measurePdf(files, key, path)) };
  if (kind === 'video') {
    const { duration, still } = await readVideo(path, extension);
    return { ...base, duration, ...(await makeSizes(files, key, still, { always: true })) };
  }
  return base;
}

async function measurePicture(
  files: FileStore,
  key: string,
  path: string,
  { extension, mime }: Kind,
): Promise<Measured> {
  const kind = 'image';
  const sent = `original.${extension}`;
  try {
    if (SHOWN_AS_SENT.has(extension))
      return { kind, mime, original: sent, ...(await makeSizes(files, key, openPicture(path))) };
    const shown = await openPicture(path).flatten({ background: 'white' }).jpeg({ quality: 92 }).toBuffer();
    await files.keep(key, 'original.jpg', shown);
    const pictured = await makeSizes(files, key, openPicture(shown));
    return { kind, mime: 'image/jpeg', original: 'original.jpg', source: sent, ...pictured };
  } catch (error) {
    if (isDiskFault(error)) throw error;
    // Some phones write pictures that only they can read. They are kept all the same, without sizes.
    if (extension === 'heic' || extension === 'bmp') return { kind, mime, original: sent };
    throw unreadable(error);
  }
}

async function measurePdf(files: FileStore, key: string, path: string) {
  try {
    return await withPdf(path, async ({ pages, draw }) => ({
      pages,
      ...(await makeSizes(files, key, await draw(1, 2048), { always: true })),
    }));
  } catch (error) {
    if (!(error instanceof LockedDocument)) throw error;
    // A document with a password is kept as it is; only its owner can look inside.
    return { pages: null, ...(await makeSizes(files, key, sharp(Buffer.from(LOCKED)), { always: true })) };
  }
}

const LOCKED = `<svg xmlns="http://www.w3.org/2000/svg" width="1240" height="1754">
  <rect width="1240" height="1754" fill="#ffffff"/>
  <path d="M540 840v-70a80 80 0 0 1 160 0v70" fill="none" stroke="#9aa5a9" stroke-width="28"/>
  <rect x="490" y="840" width="260" height="200" rx="24" fill="#9aa5a9"/>
</svg>`;
