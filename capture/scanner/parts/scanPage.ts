import type { Paper } from '@/platform/paper/usePaper';
import { editImage, type ImageEdit, type Rectangle, type Size } from '@/platform/pictures/images';
import type { LocalImage } from '@/platform/pictures/localFile';
import { type ColorPreset, ScanColorPresets } from './presets';

/** A scanned page. Its file stays as it was taken: turns and colours are drawn over it, until `renderPage`. */
export type ScanPage = LocalImage & { preset: ColorPreset; rotation: 0 | NonNullable<ImageEdit['rotate']> };

const TURNS = { 0: 90, 90: 180, 180: 270, 270: 0 } as const;
export const turned = (page: ScanPage): ScanPage => ({ ...page, rotation: TURNS[page.rotation] });

/** As it is shown: a page that was turned once lies on its side. */
export const shownSize = ({ width, height, rotation }: ScanPage): Size =>
  rotation % 180 ? { width: height, height: width } : { width, height };

/** The page as it is shown, at its full resolution. A step that fails is left out. */
export async function renderPage(page: ScanPage, { applyColors }: Paper): Promise<LocalImage> {
  const { preset, rotation, ...file } = page;
  const upright = rotation
    ? await editImage(file, { rotate: rotation, qualityPercent: 100 }).catch(() => file)
    : file;
  if (preset === ScanColorPresets.NATURAL) return upright;
  return applyColors(upright, preset).catch(() => upright);
}

/** How far the frame for a type plate stays from the top and the bottom of the window, both in shares of its height. */
export type Insets = { top: number; bottom: number };

/** What the frame covers of a picture. Of a phone that is held sideways nobody knows which way, so both ends are cut. */
export const partInFrame = (
  { width, height }: Size,
  { top, bottom }: Insets,
  isSideways: boolean,
): Rectangle =>
  isSideways
    ? { x: width * bottom, y: height * top, width: width * (1 - 2 * bottom), height: height * (1 - top) }
    : { x: 0, y: height * top, width, height: height * (1 - top - bottom) };
