import { File } from 'expo-file-system';
import { JPEG, jpegName } from '../parts/fileNames';
import { loadBitmap, saveJpeg } from '../parts/saveJpeg';
import type { LocalImage } from './localFile';

export type Size = { width: number; height: number };
export type Rectangle = Size & { x: number; y: number };

/** The steps are taken in this order, on the picture as it is shown: upright. */
export type ImageEdit = {
  /** The part to keep, in pixels. Fractions are rounded, and what lies outside the picture is left out. */
  crop?: Rectangle;
  /** A box to shrink the picture into. It keeps its proportions and is never enlarged. */
  fit?: Size;
  /** What its shorter side is shrunk to, however long it is: print stays legible on a long receipt too. */
  shorterSide?: number;
  /** Degrees, clockwise. */
  rotate?: 90 | 180 | 270;
  /** Of the JPEG, from 0 to 100. */
  qualityPercent: number;
};

export type ImageSource = { uri: string; name?: string };

/** Gives an edited copy, always a JPEG in a new file. Fails when the file is no picture that the device can read. */
export async function editImage({ uri: source, name }: ImageSource, edit: ImageEdit): Promise<LocalImage> {
  const { uri, width, height } = await saveJpeg(await loadBitmap(source), edit);
  return { uri, width, height, name: jpegName(name), mime: JPEG, size: new File(uri).size };
}
