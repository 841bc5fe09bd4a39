import { Worker } from 'node:worker_threads';
import sharp, { type Sharp } from 'sharp';
import { refuse } from '../../errors.ts';

const MOST_MEMORY = 768 * 1024 * 1024;
/** Milliseconds to open a document or to draw one page. */
const PATIENCE = 15_000;
const AT_ONCE = 2;

let open = 0;
const waiting: (() => void)[] = [];

export interface OpenPdf {
  pages: number;
  /** Draws a page, counted from 1. */
  draw(page: number, longestEdge: number): Promise<Sharp>;
}

export class LockedDocument extends Error {}

/**
 * Opens a document for as long as `work` takes. One that cannot be read, or that wants more time or memory than any
 * honest document, is refused; one with a password throws `LockedDocument`.
 */
export async function withPdf<T>(path: string, work: (pdf: OpenPdf) => Promise<T>): Promise<T> {
  if (open >= AT_ONCE) await new Promise<void>((resolve) => waiting.push(resolve));
  open += 1;
  const thread = new Worker(new URL('./pdfThread.mjs', import.meta.url), {
    workerData: { path, mostMemory: MOST_MEMORY },
    execArgv: [],
    stdout: true,
    stderr: true,
  });
  const next = <Answer>() =>
    new Promise<Answer>((resolve, reject) => {
      const fail = (error?: unknown) =>
        reject(/password/i.test(String(error)) ? new LockedDocument() : refuse(400, 'badFile'));
      const late = setTimeout(fail, PATIENCE);
      thread.removeAllListeners();
      thread
        .once('message', resolve)
        .once('error', fail)
        .once('exit', () => fail());
      thread.once('message', () => clearTimeout(late)).once('exit', () => clearTimeout(late));
    });
  try {
    const { pages } = await next<{ pages: number }>();
    if (pages < 1) throw refuse(400, 'badFile');
    return await work({
      pages,
      async draw(page, longest) {
        thread.postMessage({ page: page - 1, longest });
        const { data, width, height } = await next<{ data: Uint8Array; width: number; height: number }>();
        return sharp(data, { raw: { width, height, channels: 4 } }).removeAlpha();
      },
    });
  } finally {
    thread.removeAllListeners();
    await thread.terminate();
    open -= 1;
    waiting.shift()?.();
  }
}
