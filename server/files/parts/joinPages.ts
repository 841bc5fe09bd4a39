import { Refusal, refuse } from '../../errors.ts';
import { decode, loadPicture, openPicture, unreadable } from './pictures.ts';
import { printSize } from './printSize.mjs';

/** The width of A4 in the units of a document. A long receipt becomes a long page. */
const PAGE_WIDTH = 595;
/** A4 at 300 points an inch: as good as a scanner makes it. */
const LONGEST_EDGE = 3508;
/** The document is put together in memory, and a small TIFF can name the same large page again and again. */
const MOST_PAGES = 300;
const MOST_BYTES = 200 * 1024 * 1024;

const drawPage = (source: string | Buffer, page: number) =>
  decode(openPicture(source, page), async (picture) => {
    const { width, height } = printSize((await picture.metadata()).autoOrient, LONGEST_EDGE);
    return picture
      .resize(width, height, { fit: 'inside', withoutEnlargement: true })
      .flatten({ background: 'white' })
      .jpeg({ quality: 85 })
      .toBuffer();
  });

/** Whether this one picture is at fault, and not the disk or the size of the whole. */
const isUnreadable = (error: unknown) => error instanceof Refusal && error.key !== 'tooLarge';

/**
 * One document with a page for each picture, and for each page of a TIFF, in their order and upright. With a list for
 * `unread`, a picture that cannot be read is left out and its place entered there, as long as any other can.
 */
export async function joinPages(paths: readonly string[], unread?: number[]): Promise<Uint8Array> {
  const { PDFDocument } = await import('pdf-lib'); // large, and seldom needed
  const document = await PDFDocument.create({ updateMetadata: false });
  let bytes = 0;
  let fault: unknown;

  async function addPages(path: string) {
    const { source, pages } = await loadPicture(path);
    if (document.getPageCount() + pages > MOST_PAGES) throw refuse(400, 'tooLarge');
    for (let page = 0; page < pages; page++) {
      const jpeg = await drawPage(source, page);
      bytes += jpeg.length;
      if (bytes > MOST_BYTES) throw refuse(400, 'tooLarge');
      const image = await document.embedJpg(new Uint8Array(jpeg));
      const size = image.scale(PAGE_WIDTH / image.width);
      document.addPage([size.width, size.height]).drawImage(image, size);
    }
  }

  for (const [place, path] of paths.entries()) {
    try {
      await addPages(path);
    } catch (error) {
      fault = unreadable(error);
      if (!unread || !isUnreadable(fault)) throw fault;
      unread.push(place);
    }
  }
  if (document.getPageCount() === 0) throw paths.length > 1 ? refuse(400, 'badFiles') : fault;
  return document.save();
}
