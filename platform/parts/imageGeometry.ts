import type { ImageEdit, Rectangle, Size } from '../pictures/images';

export type Geometry = Omit<ImageEdit, 'qualityPercent'>;

/** From `start` over `length`, in whole pixels between 0 and `limit`. */
function spanWithin(start: number, length: number, limit: number) {
  const from = Math.max(0, Math.round(start));
  return { from, length: Math.min(limit, Math.round(start + length)) - from };
}

/** Which pixels of a picture an edit keeps, and how large they come out before they are turned. */
export function measureEdit(
  picture: Size,
  { crop, fit, shorterSide }: Geometry,
): { kept: Rectangle; scaled: Size } {
  const across = spanWithin(crop?.x ?? 0, crop?.width ?? picture.width, picture.width);
  const down = spanWithin(crop?.y ?? 0, crop?.height ?? picture.height, picture.height);
  if (!(across.length > 0 && down.length > 0)) throw new Error('The crop holds nothing of the picture');

  const kept = { x: across.from, y: down.from, width: across.length, height: down.length };
  const scale = Math.min(
    1,
    fit ? Math.min(fit.width / kept.width, fit.height / kept.height) : 1,
    shorterSide ? shorterSide / Math.min(kept.width, kept.height) : 1,
  );
  if (!(scale > 0)) throw new Error('A picture cannot be fitted into a box without a size');

  const scaledSide = (side: number) => Math.max(1, Math.round(side * scale));
  return { kept, scaled: { width: scaledSide(kept.width), height: scaledSide(kept.height) } };
}
