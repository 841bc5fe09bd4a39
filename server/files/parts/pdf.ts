import sharp, { type Sharp } from 'sharp';
import { refuse } from '../../errors.ts';
import { atMost, Thread } from '../../threads.ts';

/** The search takes no more of one text. */
export const MOST_CHARACTERS = 100_000;
/** Milliseconds to open a document or to draw one page. */
const PATIENCE = 15_000;

const inTurn = atMost(2);

export interface OpenPdf {
  pages: number;
  /** Draws a page, counted from 1. */
  draw(page: number, longestEdge: number): Promise<Sharp>;
  /** What a page holds as text, and what was filled in. A scanned page has none; a page that is missing answers null. */
  text(page: number): Promise<string | null>;
}

export class LockedDocument extends Error {}

/**
 * Opens a document for as long as `work` takes. One that cannot be read, or that wants more time or memory than any
 * honest document, is refused; one with a password throws `LockedDocument`.
 */
export const withPdf = <T>(path: string, work: (pdf: OpenPdf) => Promise<T>): Promise<T> =>
  inTurn(async () => {
    const thread = new Thread(new URL('./pdfThread.mjs', import.meta.url), {
      path,
      mostCharacters: MOST_CHARACTERS,
    });
    const ask = <Answer>(question: object) =>
      thread.ask<Answer>(question, PATIENCE).catch((error) => {
        throw /password/i.test(String(error)) ? new LockedDocument() : refuse(400, 'badFile');
      });
    try {
      const { pages } = await ask<{ pages: number }>({});
      if (pages < 1) throw refuse(400, 'badFile');
      return await work({
        pages,
        text: (page) => ask<string | null>({ page, text: true }),
        async draw(page, longest) {
          type Drawn = { data: Uint8Array; width: number; height: number };
          const { data, width, height } = await ask<Drawn>({ page, longest });
          return sharp(data, { raw: { width, height, channels: 4 } }).removeAlpha();
        },
      });
    } finally {
      await thread.end();
    }
  });

/** So many pages are looked at before a document counts as broken. */
const FIRST_PAGES = 10;

/** Whether a document whose first page cannot be drawn holds pages all the same. */
export const canBeRead = (path: string): Promise<boolean> =>
  withPdf(path, async ({ pages, text }) => {
    for (let page = 1; page <= Math.min(pages, FIRST_PAGES); page++)
      if ((await text(page)) !== null) return true;
    return false;
  }).catch(() => false);
