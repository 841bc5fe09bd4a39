/*
 * Gathers the pictures below a folder, subfolders included, into one labelled sheet for the eye.
 * Sorted paths are given cells by their index, and labels and pictures both take their place from
 * it, so they stay together.
 */
import { readdirSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';
import { IMAGES } from './canvas';

const CELL = { width: 84, height: 92, picture: 64 };
const COLUMNS = 20;
/** Neither white nor dark, so that every variant shows. */
const GROUND = '#9FB0B8';

/** All pictures below a folder on one sheet, to be looked at: `npm run icons -- sheet iconsApp icons.png`. */
export const drawSheet = async (folder: string, target: string) => {
  const files = readdirSync(path.join(IMAGES, folder), { recursive: true, withFileTypes: true })
    .filter((entry) => /\.(png|webp)$/.test(entry.name))
    .map((entry) => path.join(entry.parentPath, entry.name))
    .sort();
  // Twenty to a row: picture 23 lies in the fourth column of the second row, at 262 and 98.
  const place = (index: number) => ({
    left: (index % COLUMNS) * CELL.width + 10,
    top: Math.floor(index / COLUMNS) * CELL.height + 6,
  });
  const labels = files.map((file, index) => {
    const { left, top } = place(index);
    // Cut to 17 characters so that labels stay near their own cell.
    const name = path.parse(file).name.slice(0, 17);
    return `<text x="${left + 32}" y="${top + 78}" font-size="8" text-anchor="middle" font-family="sans-serif">${name}</text>`;
  });
  const pictures = files.map(async (file, index) => ({
    input: await sharp(file)
      .resize(CELL.picture, CELL.picture, { fit: 'contain', background: 'transparent' })
      .png()
      .toBuffer(),
    ...place(index),
  }));
  // The last row may be partly filled, hence the rounding up.
  const [width, height] = [COLUMNS * CELL.width, Math.ceil(files.length / COLUMNS) * CELL.height];
  const ground = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="${GROUND}"/>${labels.join('')}</svg>`;
  await sharp(Buffer.from(ground))
    .composite(await Promise.all(pictures))
    .toFile(target);
};
