// The length of a film, read without decoding it. Phones and most browsers state it when they record. Where a browser
// does not, the time of the last picture or sound tells it.
import { ELEMENT_HEAD, elementOf, widthOf } from './ebml.ts';
import { type ReadAt, readParts } from './readParts.ts';

type ReadLength = (read: ReadAt) => Promise<number | null>;

/** A film has a handful of boxes before its header; a file with more is not searched to its end. */
const MOST_BOXES = 200;

/** In an MP4 it stands in the box "mvhd" inside "moov". */
const mp4Length: ReadLength = async (read) => {
  for (let at = 0, seen = 0; seen < MOST_BOXES; seen++) {
    const box = await read(at, 40);
    if (box.length < 40) break;
    const type = box.toString('latin1', 4, 8);
    if (type === 'mvhd') {
      const wide = box[8] === 1;
      const ticks = wide ? Number(box.readBigUInt64BE(32)) : box.readUInt32BE(24);
      return ticks / box.readUInt32BE(wide ? 28 : 20);
    }
    const size = box.readUInt32BE(0) === 1 ? Number(box.readBigUInt64BE(8)) : box.readUInt32BE(0);
    at += type === 'moov' ? 8 : size;
    if (size < 8 || !Number.isSafeInteger(at)) break;
  }
  return null;
};

const ID = {
  segment: '18538067',
  info: '1549a966',
  nanosecondsPerTick: '2ad7b1',
  duration: '4489',
  cluster: '1f43b675',
  clusterTime: 'e7',
  blockGroup: 'a0',
  block: 'a1',
  simpleBlock: 'a3',
};
const ENTERED = [ID.segment, ID.info, ID.cluster, ID.blockGroup];

/** Three minutes of pictures and sound are some 15,000. */
const MOST_ELEMENTS = 100_000;

const numberIn = (bytes: Buffer) => bytes.reduce((sum, byte) => 256 * sum + byte, 0);

const matroskaLength: ReadLength = async (read) => {
  let perTick = 1_000_000;
  let clusterTime = 0;
  let last = 0;
  for (let at = 0, seen = 0; seen < MOST_ELEMENTS; seen++) {
    const bytes = await read(at, ELEMENT_HEAD + 8);
    const element = elementOf(bytes);
    if (!element) break;
    const { id, content, length } = element;
    const value = bytes.subarray(content, content + length);
    if (id === ID.nanosecondsPerTick) perTick = numberIn(value);
    if (id === ID.duration)
      return ((length === 4 ? value.readFloatBE() : value.readDoubleBE()) * perTick) / 1e9;
    if (id === ID.clusterTime) clusterTime = numberIn(value);
    // Behind the number of its track, a block tells its time since that of the cluster.
    if (id === ID.block || id === ID.simpleBlock)
      last = Math.max(last, clusterTime + value.readInt16BE(widthOf(value[0])));
    at += ENTERED.includes(id) ? content : content + length;
  }
  return (last * perTick) / 1e9;
};

/** In seconds; null when the file does not tell. */
export async function filmLength(path: string, extension: string): Promise<number | null> {
  try {
    const length = await readParts(path, /webm|mkv/.test(extension) ? matroskaLength : mp4Length);
    return length && Number.isFinite(length) ? length : null;
  } catch (error) {
    if (error instanceof RangeError) return null; // it was cut off within a number
    throw error;
  }
}
