import sharp, { type Metadata, type Sharp } from 'sharp';
import { isDiskFault, Refusal, refuse } from '../../errors.ts';
import { largePictureWork, pictureWork } from '../../threads.ts';
import type { FileStore } from '../store.ts';
import { decodeHeic } from './heic.ts';
import { kindOf } from './kinds.ts';
import { printSize } from './printSize.mjs';
import { hasOneScan } from './scans.ts';

export type SizeName = 'tiny' | 'small' | 'medium' | 'large';
export type Sizes = { [size in SizeName]?: { name: string; width: number; height: number } };

/** The longest edge of each size. In the first people read, so a long picture gets more there (`printSize`). */
const EDGES: [SizeName, number][] = [
  ['large', 2048],
  ['medium', 1024],
  ['small', 480],
  ['tiny', 96],
];

/** The largest phone cameras make 200 million points; a few bytes can claim far more. */
const MOST_POINTS = 220_000_000;
const PATIENCE = 25;
/** What reading one picture may take, in bytes: a home server has 2 GB, and a few kilobytes can unpack to as much. */
const MOST_MEMORY = 900 * 1024 * 1024;
/** From here on they are read one at a time. */
const MUCH_MEMORY = 128 * 1024 * 1024;
/** How many times over the library holds a picture at most while it reads one of this format, as measured. */
const COPIES: Record<string, number> = { heif: 6, tiff: 4 };

// Each picture is read once, so remembering them would only fill the memory.
sharp.cache(false);
// No time-out stops the drawing of an SVG. Uploads are opened by their path, the server's own drawings from memory.
sharp.block({ operation: ['VipsForeignLoadSvgFile', 'VipsForeignLoadSvgSource', 'VipsForeignLoadVips'] });

/** Opens a picture safely, upright as the camera meant it. What is made of it goes through `decode`. */
export const openPicture = (source: string | Uint8Array, page?: number) =>
  sharp(source, { limitInputPixels: MOST_POINTS, failOn: 'none', unlimited: hasOneScan(source), page })
    .timeout({ seconds: PATIENCE })
    .autoOrient();

/** Only plain JPEG and PNG come in strips, and they too are held whole to be turned. */
function memoryFor({ width, height, channels = 4, bitsPerSample = 8, format, isProgressive }: Metadata) {
  const isPlain = (format === 'jpeg' || format === 'png') && !isProgressive;
  return (
    width * height * channels * Math.ceil(bitsPerSample / 8) * (COPIES[format ?? ''] ?? (isPlain ? 1 : 2))
  );
}

/**
 * Does what reads the points of a picture, within the memory that the server has. To write a JPEG in full size, give it
 * `coding`: finding the best one takes as much memory again, and a large picture goes without.
 */
export async function decode<T>(
  picture: Sharp,
  work: (picture: Sharp, coding: { optimiseCoding: boolean }) => Promise<T>,
): Promise<T> {
  const memory = memoryFor(await pictureWork(() => picture.metadata()));
  if (memory > MOST_MEMORY) throw refuse(400, 'pictureTooLarge');
  const isLarge = memory > MUCH_MEMORY;
  const decoded = () => pictureWork(() => work(picture, { optimiseCoding: !isLarge }));
  return isLarge ? largePictureWork(decoded) : decoded();
}

/** The library's name for what `kindOf` has found. */
const FORMATS: Record<string, string> = {
  jpg: 'jpeg',
  png: 'png',
  gif: 'gif',
  webp: 'webp',
  tif: 'tiff',
  avif: 'heif',
  heic: 'heif',
};

/**
 * What to give `openPicture` for a file from outside, and how many pages it has: the frames of an animation are none.
 * The library goes by rules of its own, so a file that it takes for another format than we do is refused.
 */
export async function loadPicture(path: string): Promise<{ source: string | Buffer; pages: number }> {
  const format = FORMATS[(await kindOf(path)).extension];
  if (!format) throw refuse(400, 'badFile');
  const header = await pictureWork(() => openPicture(path).metadata());
  if (header.format !== format) throw refuse(400, 'badFile');
  return {
    source: header.compression === 'hevc' ? await decodeHeic(path, header) : path,
    pages: format === 'tiff' ? (header.pages ?? 1) : 1,
  };
}

/** What to throw when work on a picture has failed: people are told that it cannot be read. */
export const unreadable = (error: unknown) =>
  error instanceof Refusal || isDiskFault(error)
    ? error
    : refuse(400, /pixel limit/i.test(String(error)) ? 'pictureTooLarge' : 'badFile');

export const isTooLarge = (error: unknown) => error instanceof Refusal && error.key === 'pictureTooLarge';

export interface Pictured {
  width: number;
  height: number;
  average_color: string;
  sizes: Sizes;
}

/**
 * Writes the sizes of a picture beside its original. A size that would not be smaller than the picture is left out:
 * the original serves for it, unless `always` asks for all (a document has no picture of its own).
 */
export const makeSizes = (files: FileStore, key: string, picture: Sharp, { always = false } = {}) =>
  decode(picture, () => writeSizes(files, key, picture, always));

async function writeSizes(files: FileStore, key: string, picture: Sharp, always: boolean): Promise<Pictured> {
  const { autoOrient, hasAlpha } = await picture.metadata();
  const { width, height } = autoOrient;
  const boxes = EDGES.map(([name, longest]) => ({
    ...(name === 'large' ? printSize(autoOrient, longest) : { width: longest, height: longest }),
    name,
  }));
  const shrinkInto = { fit: 'inside', withoutEnlargement: true } as const;
  // The picture itself is read once; the smaller sizes come from the largest.
  const { data, info } = await picture
    .resize({ ...boxes[0], ...shrinkInto })
    .toColourspace('srgb')
    .raw()
    .toBuffer({ resolveWithObject: true });
  const { width: w, height: h, channels } = info;
  const copy = () => sharp(data, { raw: { width: w, height: h, channels } });
  const transparent = hasAlpha === true && !(await copy().stats()).isOpaque;

  const sizes: Sizes = {};
  for (const { name, ...box } of boxes) {
    if (width <= box.width && height <= box.height && !always) continue;
    const resized = copy().resize({ ...box, ...shrinkInto });
    const made = await (transparent
      ? resized.png()
      : resized.flatten({ background: 'white' }).jpeg({ quality: 82, mozjpeg: box.width < 1000 })
    ).toBuffer({ resolveWithObject: true });
    const file = `${name}.${transparent ? 'png' : 'jpg'}`;
    await files.keep(key, file, made.data);
    sizes[name] = { name: file, width: made.info.width, height: made.info.height };
  }

  const average = await copy()
    .flatten({ background: 'white' })
    .resize(1, 1, { fit: 'fill', kernel: 'linear' })
    .raw()
    .toBuffer();
  return {
    width,
    height,
    average_color: `#${average.toString('hex').slice(0, 6)}`,
    sizes,
  };
}
