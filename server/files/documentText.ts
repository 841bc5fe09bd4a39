/** A document is found by the text that it holds. It is read after the answer, and kept where a picture's words are. */
import type { Services } from '../context.ts';
import type { FileRow } from '../db/rows.ts';
import { Refusal } from '../errors.ts';
import { LockedDocument, MOST_CHARACTERS, withPdf } from './parts/pdf.ts';

const MOST_PAGES = 500;
/** Milliseconds after which no further page is begun. */
const PATIENCE = 30_000;

/** As people would type it: "ﬁ" as two letters, "å" as one, and a word whole that was divided at the end of a line. */
const searchable = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[\u00ad\ufffe]\s*/g, '')
    .replace(/[\s\p{Cc}]+/gu, ' ')
    .trim();

/** Of a locked or broken document, what could be read: trying again would give no more. */
async function textOf(path: string) {
  let text = '';
  await withPdf(path, async (pdf) => {
    const until = performance.now() + PATIENCE;
    for (let page = 1; page <= Math.min(pdf.pages, MOST_PAGES); page++) {
      text += ` ${searchable((await pdf.text(page))?.slice(0, MOST_CHARACTERS) ?? '')}`;
      if (text.length >= MOST_CHARACTERS || performance.now() > until) break;
    }
  }).catch((error) => {
    if (!(error instanceof Refusal || error instanceof LockedDocument)) throw error;
  });
  return text.trim().slice(0, MOST_CHARACTERS);
}

export async function readDocument({ fileId }: { fileId: string }, { db, files }: Services) {
  const unread = `FROM files WHERE id = ? AND kind = 'pdf'
    AND NOT EXISTS (SELECT 1 FROM file_words WHERE file_id = files.id)`;
  const file = db.get<FileRow>(`SELECT * ${unread}`, fileId);
  if (!file) return;
  const text = await textOf(files.path(file.key, file.original));
  // Meanwhile it may have been deleted.
  db.run(`INSERT INTO file_words (file_id, words, text) SELECT id, '[]', ? ${unread}`, text, fileId);
}

export function readDocumentLater({ jobs }: Services, fileId: string) {
  jobs.add('readDocument', { fileId }, { subject: fileId });
}
