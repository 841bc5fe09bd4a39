// Reads one document on a thread of its own, so that a bad one can be ended at any moment and takes nothing with it.
// Plain JavaScript: a thread starts without the loader that the rest of the server uses.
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
console.error = () => {};

const library = await PDFiumLibrary.init();
const document = await library.loadDocument(await readFile(path));
parentPort.postMessage({ pages: document.getPageCount() });

parentPort.on('message', async ({ page: index, longest }) => {
  const page = document.getPage(index);
  const { originalWidth, originalHeight } = page.getOriginalSize();
  const scale = longest / Math.max(originalWidth, originalHeight);
  const { data, width, height } = await page.render({ scale, renderFormFields: true });
  parentPort.postMessage({ data, width, height }, [data.buffer]);
});
