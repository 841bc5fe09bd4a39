import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import sharp, { type Sharp } from 'sharp';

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
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${body}</svg>`,
  );

/** A picture in as few colours as it needs. */
export const png = (picture: Buffer | Sharp) =>
  (Buffer.isBuffer(picture) ? sharp(picture) : picture)
    .png({ palette: true, quality: 90, effort: 10, compressionLevel: 9 })
    .toBuffer();
