/**
 * The picture library gives up a JPEG at its hundredth fault, because a few kilobytes with thousands of faulty scans keep
 * it busy for hours. Cameras write a single scan. There it may go on: a short damaged stretch has as many faults.
 */
import { closeSync, openSync, readSync } from 'node:fs';

/** What cameras write before the picture is rarely longer. */
const LONGEST_HEAD = 256 * 1024;
const START = 0xffd8;
const SCAN = 0xffda;
/** The frame of a picture whose scans do not refine each other. */
const PLAIN_FRAMES = [0xffc0, 0xffc1];
/** Tables, notes and comments. Whatever else stands between them, the library may read in another way. */
const isOther = (marker: number) =>
  marker === 0xffc4 || (marker > SCAN && marker < 0xfff0) || marker === 0xfffe;

function startOf(path: string) {
  const file = openSync(path, 'r');
  try {
    const head = Buffer.allocUnsafe(LONGEST_HEAD);
    return head.subarray(0, readSync(file, head, 0, head.length, 0));
  } finally {
    closeSync(file);
  }
}

export function hasOneScan(source: string | Uint8Array): boolean {
  const head =
    typeof source === 'string'
      ? startOf(source)
      : Buffer.from(source.buffer, source.byteOffset, source.length);
  if (head.length < 2 || head.readUInt16BE(0) !== START) return false;
  let colours = 0;
  for (let at = 2; at + 10 <= head.length; at += 2 + head.readUInt16BE(at + 2)) {
    const marker = head.readUInt16BE(at);
    if (marker === SCAN) return head[at + 4] === colours;
    if (PLAIN_FRAMES.includes(marker)) colours = head[at + 9] ?? 0;
    else if (!isOther(marker)) return false;
  }
  return false;
}
