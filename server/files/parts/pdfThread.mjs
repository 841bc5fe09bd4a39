// Reads one document; see threads.ts. Asked for a page, it draws it or gives its text; asked for none, it counts them.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import { PDFiumLibrary } from '@hyzyla/pdfium';
import { limitMemory } from './limitMemory.mjs';
import { printSize } from './printSize.mjs';

const { path, mostCharacters } = workerData;
limitMemory();

const library = await PDFiumLibrary.init();
const document = await library.loadDocument(await readFile(path));

/** PDFium's numbers: a text written onto a page, a field of a form, the kinds of field that hold words, a password. */
const [FREE_TEXT, FIELD, WORDED, PASSWORD] = [3, 20, [4, 5, 6], 1 << 13];

/** What people have filled in or written onto a page. It is no part of the page's text, and the package has no words for it. */
function filledIn({ module, pageIdx }) {
  const count = module._FPDFPage_GetAnnotCount(pageIdx);
  if (count < 1) return '';
  const form = document.initializeFormFields();
  const { malloc, free } = module.wasmExports;
  const contents = malloc(9);
  module.HEAPU8.set(Buffer.from('Contents\0'), contents);
  /** Given no room, `write` answers how many bytes it needs. A few kilobytes can unpack to an endless text. */
  const textFrom = (write) => {
    const length = write(0, 0);
    if (length > 2 * mostCharacters) return '';
    const at = malloc(length);
    write(at, length);
    const text = Buffer.from(module.HEAPU8.subarray(at, at + length)).toString('utf16le', 0, length - 2);
    free(at);
    return text;
  };
  const isWorded = (field) =>
    WORDED.includes(module._FPDFAnnot_GetFormFieldType(form, field)) &&
    !(module._FPDFAnnot_GetFormFieldFlags(form, field) & PASSWORD);

  let text = '';
  for (let place = 0; place < count && text.length < mostCharacters; place++) {
    const note = module._FPDFPage_GetAnnot(pageIdx, place);
    const kind = module._FPDFAnnot_GetSubtype(note);
    if (kind === FREE_TEXT)
      text += `\n${textFrom((at, length) => module._FPDFAnnot_GetStringValue(note, contents, at, length))}`;
    if (kind === FIELD && isWorded(note))
      text += `\n${textFrom((at, length) => module._FPDFAnnot_GetFormFieldValue(form, note, at, length))}`;
    module._FPDFPage_CloseAnnot(note);
  }
  free(contents);
  return text;
}

parentPort.on('message', async ({ page: number, longest, text }) => {
  if (!number) return parentPort.postMessage({ pages: document.getPageCount() });
  const page = document.getPage(number - 1);
  const isMissing = !page.pageIdx;
  if (text) return parentPort.postMessage(isMissing ? null : page.getText() + filledIn(page));
  if (isMissing) throw new Error('This page is missing.');
  const { originalWidth, originalHeight } = page.getOriginalSize();
  const size = printSize({ width: originalWidth, height: originalHeight }, longest);
  const { data, width, height } = await page.render({ ...size, renderFormFields: true });
  parentPort.postMessage({ data, width, height }, [data.buffer]);
});
