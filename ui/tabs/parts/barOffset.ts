const sum = (widths: readonly number[]) => widths.reduce((total, width) => total + width, 0);

type Bar = { widths: readonly number[]; padding: number; windowWidth: number };

/** How far the bar is scrolled to have a tab in the middle, or as near to it as the ends allow. */
export function barOffset(index: number, { widths, padding, windowWidth }: Bar) {
  const half = Math.round(windowWidth / 2);
  const centre = sum(widths.slice(0, index)) + (widths[index] ?? 0) / 2;
  const total = sum(widths);
  if (centre < half || total < windowWidth) return 0;
  return centre > total - half ? total + 2 * padding - windowWidth : centre - half;
}
