/** The memory must hold it. Ten sheets of A4 below each other still get the width of more than half a sheet's best. */
const MOST_POINTS = 24_000_000;

export function printSize({ width, height }, longestEdge) {
  const [shorter, longer] = [width, height].sort((a, b) => a - b);
  const scale = Math.min(
    Math.max(longestEdge / longer, longestEdge / Math.SQRT2 / shorter),
    Math.sqrt(MOST_POINTS / (width * height)),
  );
  const [scaledWidth, scaledHeight] = [width, height].map((side) => Math.max(1, Math.round(side * scale)));
  return { width: scaledWidth, height: scaledHeight };
}
