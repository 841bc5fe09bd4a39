// Reads one document; see threads.ts. Asked for a page, it draws it; asked for none, it counts them.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import { PDFiumLibrary } from '@hyzyla/pdfium';

const { path, mostMemory } = workerData;

// A few kilobytes can unpack to gigabytes. Past the limit the reader is told that there is no more memory.
const grow = WebAssembly.Memory.prototype.grow;
WebAssembly.Memory.prototype.grow = function (pages) {
  if (this.buffer.byteLength + pages * 65536 > mostMemory)
    throw new RangeError('This document needs too much memory.');
  return grow.call(this, pages);
};

const library = await PDFiumLibrary.init();
const document = await library.loadDocument(await readFile(path));

parentPort.on('message', async ({ page: number, longest }) => {
  if (!number) return parentPort.postMessage({ pages: document.getPageCount() });
  const page = document.getPage(number - 1);
  const { originalWidth, originalHeight } = page.getOriginalSize();
  const scale = longest / Math.max(originalWidth, originalHeight);
  const side = (original) => Math.max(1, Math.round(original * scale));
  const size = { width: side(originalWidth), height: side(originalHeight) };
  const { data, width, height } = await page.render({ ...size, renderFormFields: true });
  parentPort.postMessage({ data, width, height }, [data.buffer]);
});
