import { createReadStream } from 'node:fs';
import type { Services } from '../context.ts';
import type { FileRow } from '../db/rows.ts';
import { Refusal } from '../errors.ts';
import { json } from '../related.ts';
import { pictureWork } from '../threads.ts';
import { withPdf } from './parts/pdf.ts';
import { addFile, type PreparedFile, prepareFile } from './storeFile.ts';

/** No receipt is longer. Of a longer document the first pages are shown; the document itself stays whole. */
const MOST_PAGES = 50;
/** Large enough for small print to be read. */
const LONGEST_EDGE = 2400;

type Document = Pick<FileRow, 'key' | 'original'> & { pages?: number | null };

/** A picture of each page of a document, without rows yet. Those from the first on that cannot be drawn are left out. */
export async function preparePages(services: Services, document: Document) {
  const { files } = services;
  const prepared: PreparedFile[] = [];
  const drawAll = () =>
    withPdf(files.path(document.key, document.original), async ({ pages, draw }) => {
      for (let page = 1; page <= Math.min(pages, MOST_PAGES); page++) {
        const drawn = await draw(page, LONGEST_EDGE);
        const picture = await pictureWork(() => drawn.jpeg({ quality: 90 }).toBuffer());
        prepared.push(await prepareFile(services, picture));
      }
    }).catch((error) => {
      if (!(error instanceof Refusal)) throw error;
    });
  await files.orDiscard(prepared, async () => {
    if (document.pages) await drawAll();
    if (prepared.length > 0) return;
    // Nobody can look into it, for example without its password. So its page is what lists show of it.
    const shown = files.path(document.key, json(document, 'sizes').large.name);
    prepared.push(await prepareFile(services, createReadStream(shown)));
  });
  return prepared;
}

/** Of a picture that shows only the first of its pages, a document with all of them. */
export async function prepareWholeScan(services: Services, file: PreparedFile) {
  const { kind, pages, key, source, name } = file;
  if (kind !== 'image' || !pages || !source) return null;
  const sent = createReadStream(services.files.path(key, source));
  return services.files.orDiscard([file], () => prepareFile(services, sent, { name, only: ['pdf'] }));
}

export function addPages(services: Services, document: FileRow, pages: readonly PreparedFile[]) {
  for (const [index, page] of pages.entries())
    addFile(services, page, { owner_id: document.owner_id, parent_id: document.id, page: index + 1 });
}
