// Reads one document; see threads.ts. Asked for a page, it draws it or gives its text; asked for none, it counts them.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import { PDFiumLibrary } from '@hyzyla/pdfium';
import { limitMemory } from './limitMemory.mjs';

const { path, mostMemory } = workerData;
limitMemory(mostMemory);

const library = await PDFiumLibrary.init();
const document = await library.loadDocument(await readFile(path));

parentPort.on('message', async ({ page: number, longest, text }) => {
  if (!number) return parentPort.postMessage({ pages: document.getPageCount() });
  const page = document.getPage(number - 1);
  if (text) return parentPort.postMessage(page.getText());
  const { originalWidth, originalHeight } = page.getOriginalSize();
  const scale = longest / Math.max(originalWidth, originalHeight);
  const side = (original) => Math.max(1, Math.round(original * scale));
  const size = { width: side(originalWidth), height: side(originalHeight) };
  const { data, width, height } = await page.render({ ...size, renderFormFields: true });
  parentPort.postMessage({ data, width, height }, [data.buffer]);
});
