import sharp from 'sharp';
import { isDiskFault, refuse } from '../../errors.ts';
import type { FileStore, Upload } from '../store.ts';
import { joinPages } from './joinPages.ts';
import { type FileKind, type Kind, kindOf, PDF } from './kinds.ts';
import { canBeRead, LockedDocument, withPdf } from './pdf.ts';
import {
  decode,
  isTooLarge,
  loadPicture,
  makeSizes,
  openPicture,
  type Pictured,
  unreadable,
} from './pictures.ts';
import { readVideo } from './video.ts';

/** The columns of `files` that follow from the bytes. */
export interface Measured extends Partial<Pictured> {
  kind: FileKind;
  mime: string;
  original: string;
  source?: string;
  /** Of a document, and of a picture that shows only the first of several. */
  pages?: number | null;
  duration?: number | null;
}

/** Pictures that phones or browsers cannot show are shown as JPEG; what was sent stays beside it. */
const SHOWN_AS_SENT = new Set(['jpg', 'png', 'gif', 'webp']);

/** Moves an upload into the folder of `key`, looks at what it is, and makes its sizes. */
export async function measure(
  files: FileStore,
  key: string,
  upload: Upload,
  only?: readonly FileKind[],
): Promise<Measured> {
  const found = await kindOf(upload.path);
  const { kind, mime, extension } = found;
  const allowed = (one: FileKind) => !only || only.includes(one);
  const isScan = extension === 'tif' && allowed('pdf') && (await countPages(upload.path)) > 1;
  if (upload.size === 0 || !(isScan || allowed(kind))) throw refuse(400, 'badFile');
  const original = `original.${extension}`;
  await files.keep(key, original, upload);
  const path = files.path(key, original);
  const base = { kind, mime, original };
  if (isScan)
    try {
      return { ...(await measureScan(files, key, path)), source: original };
    } catch (error) {
      if (!isTooLarge(error) || !allowed(kind)) throw error; // else it is kept like a single page of that size
    }
  if (kind === 'image') return measurePicture(files, key, path, found);
  if (kind === 'pdf') return { ...base, ...(await measurePdf(files, key, path)) };
  if (kind === 'video') {
    const { duration, still } = await readVideo(path, extension);
    return { ...base, duration, ...(await makeSizes(files, key, still, { always: true })) };
  }
  return base;
}

async function countPages(path: string) {
  try {
    return (await loadPicture(path)).pages;
  } catch (error) {
    const fault = unreadable(error);
    if (isTooLarge(fault)) return 1; // kept like any other picture of that size
    throw fault;
  }
}

/** A TIFF of several pages is shown as a document. */
async function measureScan(files: FileStore, key: string, path: string): Promise<Measured> {
  const original = `original.${PDF.extension}`;
  await files.keep(key, original, await joinPages([path]));
  return {
    kind: PDF.kind,
    mime: PDF.mime,
    original,
    ...(await measurePdf(files, key, files.path(key, original))),
  };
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
    const { source, pages } = await loadPicture(path);
    if (SHOWN_AS_SENT.has(extension))
      return { kind, mime, original: sent, ...(await makeSizes(files, key, openPicture(source))) };
    const shown = await decode(openPicture(source), (picture, coding) =>
      picture
        .flatten({ background: 'white' })
        .jpeg({ quality: 92, ...coding })
        .toBuffer(),
    );
    await files.keep(key, 'original.jpg', shown);
    const pictured = await makeSizes(files, key, openPicture(shown));
    return {
      kind,
      mime: 'image/jpeg',
      original: 'original.jpg',
      source: sent,
      pages: pages > 1 ? pages : null,
      ...pictured,
    };
  } catch (error) {
    if (isDiskFault(error)) throw error;
    // Some phones write pictures that only they can read. They are kept all the same, without sizes.
    if (extension === 'heic' || extension === 'bmp') return { kind, mime, original: sent };
    const fault = unreadable(error);
    if (!isTooLarge(fault)) throw fault;
    // In a list, a device would run out of memory over it as well. Who saves the photo there gets what was sent.
    const { sizes } = await makeSizes(files, key, sharp(Buffer.from(drawPaper(PICTURE))), { always: true });
    return { kind, mime, original: sent, sizes };
  }
}

async function measurePdf(files: FileStore, key: string, path: string) {
  const withStandIn = async (drawing: string) => ({
    pages: null,
    ...(await makeSizes(files, key, sharp(Buffer.from(drawing)), { always: true })),
  });
  try {
    return await withPdf(path, async ({ pages, draw }) => ({
      pages,
      ...(await makeSizes(files, key, await draw(1, 2048), { always: true })),
    }));
  } catch (error) {
    // A document with a password is kept as it is; only its owner can look inside.
    if (error instanceof LockedDocument) return withStandIn(drawPaper(LOCK));
    // So is one whose first page is missing or takes too long to draw: the device may do better.
    if (isDiskFault(error) || !(await canBeRead(path))) throw error;
    return withStandIn(drawPaper(LINES));
  }
}

const drawPaper = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="1240" height="1754">
  <rect width="1240" height="1754" fill="#ffffff"/>
  ${content}
</svg>`;

const LOCK = `<path d="M540 840v-70a80 80 0 0 1 160 0v70" fill="none" stroke="#9aa5a9" stroke-width="28"/>
  <rect x="490" y="840" width="260" height="200" rx="24" fill="#9aa5a9"/>`;

const PICTURE = `<path d="M420 720h400v320h-400zm20 280 110-140 70 80 50-50 130 110" fill="none" stroke="#9aa5a9" stroke-width="28"/>
  <circle cx="720" cy="800" r="30" fill="#9aa5a9"/>`;

const LINES =
  '<path d="M440 740h360m-360 90h360m-360 90h360m-360 90h200" stroke="#9aa5a9" stroke-width="28"/>';
