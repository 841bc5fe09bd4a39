import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import sharp, { type Sharp } from 'sharp';
import svgpath from 'svgpath';

export const ROOT = path.join(__dirname, '..', '..');
export const IMAGES = path.join(ROOT, 'src', 'images');

/** Every file written in this run; what else lies in the written folders is left over from an older table. */
export const written = new Set<string>();

/** Writes only what changed, so that a second run leaves no trace. */
export const write = (file: string, content: string | Buffer) => {
  const target = path.join(ROOT, file);
  written.add(target);
  mkdirSync(path.dirname(target), { recursive: true });
  const next = Buffer.from(content as string);
  try {
    if (readFileSync(target).equals(next)) return;
  } catch {
    // A new file.
  }
  writeFileSync(target, next);
};

export const svg = (width: number, height: number, viewBox: string, body: string) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" preserveAspectRatio="none">${body}</svg>`,
  );

/** A picture in as few colours as it needs. */
export const png = (picture: Buffer | Sharp) =>
  (Buffer.isBuffer(picture) ? sharp(picture) : picture)
    .png({ palette: true, quality: 90, effort: 10, compressionLevel: 9 })
    .toBuffer();

/** A picture of nothing but lines and areas: as it was drawn, and in pixels. */
export type Drawn = { drawing: Buffer; image: Buffer };

export const drawn = async (drawing: Buffer, image = png(drawing)): Promise<Drawn> => ({
  drawing,
  image: await image,
});

/**
 * The icons of the first screen, at most 32 points wide. A browser makes a document of each drawing, which takes it
 * some 2 ms, so these come in pixels.
 */
const ICONS_AT_START = new Set([
  ...['start', 'folders', 'files', 'timeline', 'tasks'].flatMap((tab) => [`${tab}_active`, `${tab}_passive`]),
  ...['person_grey', 'homeFat_grey', 'bulb_free', 'todo_free', 'help_free'],
  ...['receipt_rich', 'homeGallery_rich', 'dataplate_rich', 'group_rich', 'tutorial_rich'],
]);
/** Two pixels for three of the phone's. */
const START_DENSITY = 48;

const asPixels = async (drawing: Buffer) =>
  `data:image/png;base64,${(await png(sharp(drawing, { density: START_DENSITY }))).toString('base64')}`;

/** The lines of an icon are rounded to half a unit of its grid, which no screen shows, and all others to a tenth. */
const asDrawing = (drawing: Buffer) => {
  const markup = drawing.toString().replaceAll('"', "'");
  const steps = markup.includes("viewBox='0 0 256 256'") ? 2 : 10;
  const round = (d: string) =>
    svgpath(d)
      .scale(steps)
      .rel()
      .round(0)
      .scale(1 / steps)
      .round(1);
  const rounded = markup.replace(/ d='([^']+)'/g, (_, d: string) => ` d='${round(d)}'`);
  return `data:image/svg+xml,${rounded.replaceAll('%', '%25').replaceAll('#', '%23')}`;
};

/** A drawing gets a second file beside its `name.png`: `name.web.json`, which comes with the browser's script. */
export const writePicture = async (file: string, picture: Buffer | Drawn) => {
  if (Buffer.isBuffer(picture)) return write(file, picture);
  const { drawing, image } = picture;
  const { width, height } = await sharp(image).metadata();
  const uri = await (ICONS_AT_START.has(path.parse(file).name) ? asPixels : asDrawing)(drawing);
  write(file, image);
  write(file.replace(/png$/, 'web.json'), `${JSON.stringify({ uri, width, height }, null, 2)}\n`);
};
