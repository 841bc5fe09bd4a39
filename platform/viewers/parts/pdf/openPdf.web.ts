import type * as PdfJs from 'pdfjs-dist';
import { failureOfStatus, type PdfFailure } from '../../pdfFailure';

/** Filled by `tools/lib/copyVendorFiles.js`. */
const VENDOR = '/vendor/pdf';
/** How many milliseconds opening may go without any progress. */
const STALL_TIMEOUT = 30_000;

/** A page that cannot be read is missing from its place. */
export type PdfPages = (PdfJs.PDFPageProxy | undefined)[];

/** A browser remembers that a script failed to load, and asks again only for another address. */
let scriptQuery = '';

async function loadLibrary(): Promise<typeof PdfJs> {
  const library: typeof PdfJs = await import(
    /* @metro-ignore */ `${VENDOR}/scripts/pdf.min.mjs${scriptQuery}`
  );
  library.GlobalWorkerOptions.workerSrc = `${VENDOR}/scripts/pdf.worker.min.mjs${scriptQuery}`;
  return library;
}

async function download(url: string, signal: AbortSignal, onProgress: (fraction: number) => void) {
  const answer = await fetch(url, { signal });
  if (!answer.ok) return failureOfStatus(answer.status);
  const total = Number(answer.headers.get('content-length'));
  let loaded = 0;
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, stream) {
      loaded += chunk.length;
      onProgress(total ? Math.min(loaded / total, 1) : 0);
      stream.enqueue(chunk);
    },
  });
  return new Response(answer.body?.pipeThrough(counter)).arrayBuffer();
}

async function readPages(library: typeof PdfJs, data: ArrayBuffer, signal: AbortSignal) {
  signal.throwIfAborted();
  const task = library.getDocument({
    data,
    cMapUrl: `${VENDOR}/cmaps/`,
    standardFontDataUrl: `${VENDOR}/standard_fonts/`,
    wasmUrl: `${VENDOR}/wasm/`,
    verbosity: library.VerbosityLevel.ERRORS,
  });
  signal.addEventListener('abort', () => task.destroy().catch(() => {}));
  try {
    const pdf = await task.promise;
    const pages = await Promise.all(
      Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1).catch(() => undefined)),
    );
    return pages.some(Boolean) ? pages : 'broken';
  } catch (error) {
    const { name, message } = error as Error;
    if (name === 'PasswordException') return 'locked';
    // What the library finds in a document has a name of its own. A plain error means that its worker did not load. A
    // worker of another version has come with an update of the server: both are then loaded anew.
    if (name === 'Error' || message.includes('Worker version')) throw error;
    return 'broken';
  }
}

/** Fetches and reads a document. Never rejects. Its pages can be drawn until `signal` aborts. */
export function openPdf(url: string, signal: AbortSignal, onProgress: (fraction: number) => void) {
  return new Promise<PdfPages | PdfFailure>((resolve) => {
    const giveUp = () => resolve('unreachable');
    let stall = setTimeout(giveUp, STALL_TIMEOUT);
    const downloading = download(url, signal, (fraction) => {
      clearTimeout(stall);
      stall = setTimeout(giveUp, STALL_TIMEOUT);
      onProgress(fraction);
    }).catch(() => 'unreachable' as const);

    Promise.all([loadLibrary(), downloading])
      .then(async ([library, data]) => (typeof data === 'string' ? data : readPages(library, data, signal)))
      .then(resolve, () => {
        if (!signal.aborted) scriptQuery = `?retry=${Date.now()}`;
        giveUp();
      })
      .finally(() => clearTimeout(stall));
  });
}
