// Decodes one picture of a HEIC file, turned as its header states; see threads.ts.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import decode from 'heic-decode';
import { limitMemory } from './limitMemory.mjs';

const { path, mostPoints } = workerData;
limitMemory();

parentPort.on('message', async ({ index }) => {
  const picture = (await decode.all({ buffer: await readFile(path) }))[index];
  // The points are handed over outside the decoder's own memory, where its limit does not reach.
  if (picture.width * picture.height > mostPoints) throw new RangeError('This picture has too many points.');
  const { data, width, height } = await picture.decode();
  parentPort.postMessage({ data, width, height }, [data.buffer]);
});
