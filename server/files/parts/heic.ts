import { stat } from 'node:fs/promises';
import sharp, { type Metadata } from 'sharp';
import { refuse } from '../../errors.ts';
import { atMost, pictureWork, Thread } from '../../threads.ts';

/** Room for the 50 million points of a phone's finest ordinary setting. */
const LIMITS = { mostPoints: 52_000_000, mostMemory: 768 * 1024 * 1024 };
/** The decoder holds the whole file in memory. */
const LARGEST_FILE = 64 * 1024 * 1024;
const TIMEOUT = 25_000;

const inTurn = atMost(1);

interface Decoded {
  data: Uint8ClampedArray;
  width: number;
  height: number;
}

/** Phones use more colours than a screen assumes; without their profile the picture looks pale. */
function withProfile(jpeg: Buffer, profile: Buffer | undefined) {
  const head = Buffer.from('\xff\xe2..ICC_PROFILE\0\x01\x01', 'latin1');
  const length = head.length - 2 + (profile?.length ?? 0);
  if (!profile || length > 0xffff) return jpeg;
  head.writeUInt16BE(length, 2);
  return Buffer.concat([jpeg.subarray(0, 2), head, profile, jpeg.subarray(2)]);
}

/** The picture library reads only the header of a HEIC. This answers its main picture as a fine JPEG. */
export const decodeHeic = (path: string, { pagePrimary = 0, icc }: Metadata): Promise<Buffer> =>
  inTurn(async () => {
    if ((await stat(path)).size > LARGEST_FILE) throw refuse(400, 'tooLarge');
    const thread = new Thread(new URL('./heicThread.mjs', import.meta.url), { path, ...LIMITS });
    const { data, width, height } = await thread
      .ask<Decoded>({ index: pagePrimary }, TIMEOUT)
      .finally(() => thread.end());
    const jpeg = await pictureWork(() =>
      sharp(data, { raw: { width, height, channels: 4 } })
        .flatten({ background: 'white' })
        .jpeg({ quality: 95, optimiseCoding: false })
        .toBuffer(),
    );
    return withProfile(jpeg, icc);
  });
