/** A place in a picture, in shares of its width and height: (0, 0) is its top left corner, (1, 1) its bottom right. */
export type Point = { x: number; y: number };

/** The corners of a page, clockwise from its top left. */
export type Outline = [Point, Point, Point, Point];

/** As far as a corner wanders between two looks of a camera that is held by a calm hand. */
const TREMOR = 0.03;

/** Whether two looks found a page, and in the same place. */
export function isSameOutline(before: Outline | null, now: Outline | null): boolean {
  if (!before || !now) return false;
  // A page that lies at 45 degrees has two corners that may count as its first.
  return now.every(({ x, y }) => before.some((corner) => Math.hypot(corner.x - x, corner.y - y) <= TREMOR));
}
