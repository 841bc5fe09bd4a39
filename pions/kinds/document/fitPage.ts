export type Size = { width?: unknown; height?: unknown };

/** A page in its own shape, within a square. One whose size is not known is taken for the square itself. */
export function fitPage(side: number, page?: Size | null) {
  const [width, height] = [Number(page?.width) || 0, Number(page?.height) || 0];
  if (!width || !height) return { width: side, height: side };
  const scale = side / Math.max(width, height);
  return { width: width * scale, height: height * scale };
}
