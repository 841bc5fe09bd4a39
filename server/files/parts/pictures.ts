import sharp, { type Sharp } from 'sharp';
import { refuse } from '../../errors.ts';
import type { FileStore } from '../store.ts';

export type SizeName = 'tiny' | 'small' | 'medium' | 'large';
export type Sizes = { [size in SizeName]?: { name: string; width: number; height: number } };

/** The longest edge of each size. */
const EDGES: [SizeName, number][] = [
  ['large', 2048],
  ['medium', 1024],
  ['small', 480],
  ['tiny', 96],
];

/** The largest phone cameras make 200 million points; a few bytes can claim far more. */
const MOST_POINTS = 220_000_000;
const PATIENCE = 25;

// Each picture is read once, so remembering them would only fill the memory.
sharp.cache(false);

/** Opens a picture safely, upright as the camera meant it. */
export const openPicture = (source: string | Uint8Array) =>
  sharp(source, { limitInputPixels: MOST_POINTS, failOn: 'none' })
    .timeout({ seconds: PATIENCE })
    .autoOrient();

/** What people are told of a picture that `openPicture` fails on. */
export const unreadable = (error: unknown) =>
  refuse(400, /pixel limit/i.test(String(error)) ? 'pictureTooLarge' : 'badFile');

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
export async function makeSizes(
  files: FileStore,
  key: string,
  picture: Sharp,
  { always = false } = {},
): Promise<Pictured> {
  const { autoOrient, hasAlpha } = await picture.metadata();
  const { width, height } = autoOrient;
  const edge = Math.max(width, height);
  // The picture itself is read once; the smaller sizes come from the largest.
  const { data, info } = await picture
    .resize({ width: EDGES[0]?.[1], height: EDGES[0]?.[1], fit: 'inside', withoutEnlargement: true })
    .toColourspace('srgb')
    .raw()
    .toBuffer({ resolveWithObject: true });
  const { width: w, height: h, channels } = info;
  const copy = () => sharp(data, { raw: { width: w, height: h, channels } });
  const transparent = hasAlpha === true && !(await copy().stats()).isOpaque;

  const sizes: Sizes = {};
  for (const [name, longest] of EDGES) {
    if (edge <= longest && !always) continue;
    const resized = copy().resize({
      width: longest,
      height: longest,
      fit: 'inside',
      withoutEnlargement: true,
    });
    const made = await (transparent
      ? resized.png()
      : resized.flatten({ background: 'white' }).jpeg({ quality: 82, mozjpeg: longest < 1000 })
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
