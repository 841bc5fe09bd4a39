import { PDFDocument } from 'pdf-lib';
import { refuse } from '../../errors.ts';
import type { Upload } from '../store.ts';
import { kindOf } from './kinds.ts';
import { headOf } from './measure.ts';
import { openPicture, unreadable } from './pictures.ts';

/** The width of A4 in the units of a document. A long receipt becomes a long page. */
const PAGE_WIDTH = 595;
/** A4 at 300 points an inch: as good as a scanner makes it. */
const LONGEST_EDGE = 3508;

/** One document with a page for each picture, in their order and upright. */
export async function joinPages(pictures: readonly Upload[]): Promise<Uint8Array> {
  const document = await PDFDocument.create({ updateMetadata: false });
  for (const { path } of pictures) {
    if (kindOf(await headOf(path)).kind !== 'image') throw refuse(400, 'badFile');
    const jpeg = await openPicture(path)
      .resize(LONGEST_EDGE, LONGEST_EDGE, { fit: 'inside', withoutEnlargement: true })
      .flatten({ background: 'white' })
      .jpeg({ quality: 85 })
      .toBuffer()
      .catch((error) => Promise.reject(unreadable(error)));
    const image = await document.embedJpg(new Uint8Array(jpeg));
    const size = image.scale(PAGE_WIDTH / image.width);
    document.addPage([size.width, size.height]).drawImage(image, size);
  }
  return document.save();
}
