// Reads the text in pictures; see threads.ts.
import { parentPort, workerData } from 'node:worker_threads';
import { createWorker, OEM, PSM } from 'tesseract.js';

const reader = await createWorker(workerData.languages, OEM.LSTM_ONLY, {
  langPath: workerData.folder,
  cacheMethod: 'none',
});
await reader.setParameters({ user_defined_dpi: '300' });

const MODES = { block: PSM.SINGLE_BLOCK, regions: PSM.AUTO };

parentPort.on('message', async ({ picture, layout }) => {
  // The mode stays on the one reader from picture to picture, so it is set again before each
  // recognition.
  await reader.setParameters({ tessedit_pageseg_mode: MODES[layout] });
  const { data } = await reader.recognize(Buffer.from(picture), {}, { blocks: true, text: false });
  const words = (data.blocks ?? [])
    .flatMap((block) => block.paragraphs)
    .flatMap((paragraph) => paragraph.lines)
    .flatMap((line) => line.words);
  // Posting a message copies what is sent, so each word is cut down to the three fields of `Found`
  // in `readers.ts`.
  parentPort.postMessage(words.map(({ text, confidence, bbox }) => ({ text, confidence, bbox })));
});
