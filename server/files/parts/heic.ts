import { readFile, stat } from 'node:fs/promises';
import sharp, { type Metadata } from 'sharp';
import { refuse } from '../../errors.ts';
import { largePictureWork, pictureWork, Thread } from '../../threads.ts';

/** A phone's finest ordinary setting makes 50 million. */
const MOST_POINTS = 52_000_000;
/** The decoder holds the whole file in memory. */
const LARGEST_FILE = 64 * 1024 * 1024;
const TIMEOUT = 25_000;

interface Decoded {
  data: Uint8ClampedArray;
  width: number;
  height: number;
}

/** Puts a segment at the start of a JPEG: what the picture library reads from there. */
function withSegment(jpeg: Buffer, marker: string, name: string, content: Buffer | undefined) {
  const head = Buffer.from(`\xff${marker}..${name}`, 'latin1');
  const length = head.length - 2 + (content?.length ?? 0);
  if (!content || length > 0xffff) return jpeg;
  head.writeUInt16BE(length, 2);
  return Buffer.concat([jpeg.subarray(0, 2), head, content, jpeg.subarray(2)]);
}

/**
 * Has the picture library turn a JPEG as the camera's notes of its HEIC say. Some phones state the turn only there. Others
 * repeat there what the header states, which the decoder has done already.
 */
async function withTurn(jpeg: Buffer, path: string, notes: Buffer | undefined) {
  const file = await readFile(path);
  const start = file.indexOf('meta');
  const header = file.subarray(start, start + file.readUInt32BE(start - 4));
  if (!notes || header.includes('irot') || header.includes('imir')) return jpeg;
  // Some phones put the name of the segment before it. The turn stands at the start.
  const turn = notes.subarray(notes.indexOf('Exif') === 0 ? 6 : 0).subarray(0, 1000);
  return withSegment(jpeg, '\xe1', 'Exif\0\0', turn);
}

/** The turn that only the camera's notes state, as they number it: 1 is upright. */
export async function turnInNotes(path: string, { exif }: Metadata) {
  const dot = { create: { width: 1, height: 1, channels: 3, background: 'white' } } as const;
  const jpeg = await withTurn(await sharp(dot).jpeg().toBuffer(), path, exif);
  return (await sharp(jpeg).metadata()).orientation ?? 1;
}

/** The picture library reads only the header of a HEIC. This answers its main picture as a fine JPEG. */
export const decodeHeic = (path: string, { pagePrimary = 0, icc, exif }: Metadata): Promise<Buffer> =>
  largePictureWork(async () => {
    if ((await stat(path)).size > LARGEST_FILE) throw refuse(400, 'tooLarge');
    const thread = new Thread(new URL('./heicThread.mjs', import.meta.url), {
      path,
      mostPoints: MOST_POINTS,
    });
    const { data, width, height } = await thread
      .ask<Decoded>({ index: pagePrimary }, TIMEOUT)
      .finally(() => thread.end());
    const jpeg = await pictureWork(() =>
      sharp(data, { raw: { width, height, channels: 4 } })
        .flatten({ background: 'white' })
        .jpeg({ quality: 95, optimiseCoding: false })
        .toBuffer(),
    );
    // Phones use more colours than a screen assumes; without their profile the picture looks pale.
    return withTurn(withSegment(jpeg, '\xe2', 'ICC_PROFILE\0\x01\x01', icc), path, exif);
  });
