// Decodes one picture of a HEIC file, turned as its header states; see threads.ts.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import decode from 'heic-decode';
import { limitMemory } from './limitMemory.mjs';

const { path, mostMemory, mostPoints } = workerData;
limitMemory(mostMemory);

parentPort.on('message', async ({ index }) => {
  const buffer = await readFile(path);
  const picture = (await decode.all({ buffer }))[index];
  // The points are handed over outside the decoder's own memory, where its limit does not reach.
  if (picture.width * picture.height > mostPoints) throw new RangeError('This picture has too many points.');
  const { data, width, height } = await picture.decode();
  const start = buffer.indexOf('meta');
  const header = buffer.subarray(start, start + buffer.readUInt32BE(start - 4));
  const statesTurn = header.includes('irot') || header.includes('imir');
  parentPort.postMessage({ data, width, height, statesTurn }, [data.buffer]);
});
