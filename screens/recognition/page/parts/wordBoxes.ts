import type { DetectedWord } from '@/data/records';

type Size = { width: number; height: number };
export type WordBox = { left: number; top: number; width: number; height: number };

type Placed = {
  item: DetectedWord;
  /** In points of the picture. */
  photo: Size;
  /** How many points of the screen one of the picture takes. */
  ratio: number;
};

/** Where a word lies on the drawn page. Null for one without an outline. */
export function getBoxSizeAndPosition({ item, photo, ratio }: Placed): WordBox | null {
  const { Polygon } = item.Geometry;
  if (Polygon.length === 0) return null;
  const span = (places: number[], length: number) => {
    const start = Math.min(...places);
    return { start: start * length * ratio, size: (Math.max(...places) - start) * length * ratio };
  };
  const across = span(
    Polygon.map(({ X }) => X),
    photo.width,
  );
  const down = span(
    Polygon.map(({ Y }) => Y),
    photo.height,
  );
  return { left: across.start, top: down.start, width: across.size, height: down.size };
}

/** The word at a point of the drawn page. Of several the last, which is drawn on top. */
export const wordAt = (
  words: readonly DetectedWord[],
  { x, y }: { x: number; y: number },
  page: Omit<Placed, 'item'>,
) =>
  words.findLast((item) => {
    const box = getBoxSizeAndPosition({ item, ...page });
    return box && x >= box.left && x <= box.left + box.width && y >= box.top && y <= box.top + box.height;
  });
