import type { DetectionOptions, Point, scanDocument } from 'scanic';

/** The detector also reports success on an empty table, only with less confidence. */
const LEAST_CONFIDENCE = 0.7;
/** An outline that comes this near the picture's edge is of a page that is partly out of view, or of no page. */
const EDGE = 0.01;
/** The detector's line runs just outside the page, and would leave a rim of the table. In pixels. */
const RIM = 3;
/** How far along a side the detector may misplace a corner, in pixels. */
const CORNER_ERROR = 20;

/** Faint edges, as of white paper on a light table, are tried last: a table's grain and shadows have them too. */
const ATTEMPTS: DetectionOptions[] = [
  {},
  { lowThreshold: 25, highThreshold: 70, enableDetectionCascade: false },
];

/** The corners of a whole page in a small still: in pixels, clockwise from the top left. */
export async function findCorners(
  still: HTMLCanvasElement,
  scan: typeof scanDocument,
): Promise<Point[] | null> {
  const isInside = ({ x, y }: Point) =>
    [x / still.width, y / still.height].every((share) => share > EDGE && share < 1 - EDGE);

  for (const attempt of ATTEMPTS) {
    // The other detector, `ml`, would fetch its model from the internet.
    const { corners, contour, confidence } = await scan(still, {
      ...attempt,
      mode: 'detect',
      detector: 'classical',
    });
    if (!corners || (confidence ?? 0) < LEAST_CONFIDENCE) continue;

    const { topLeft, topRight, bottomRight, bottomLeft } = corners;
    if (![topLeft, topRight, bottomRight, bottomLeft].every(isInside)) return null;
    // The package's types promise a list of points, but it gives a record that holds them.
    const { points } = contour as unknown as { points: Point[] };
    const refine = (corner: Point, ...neighbours: Point[]) =>
      neighbours.reduce(stepTowards, findTip(corner, neighbours, points));
    return [
      refine(topLeft, topRight, bottomLeft),
      refine(topRight, topLeft, bottomRight),
      refine(bottomRight, bottomLeft, topRight),
      refine(bottomLeft, bottomRight, topLeft),
    ];
  }
  return null;
}

const distance = (from: Point, to: Point) => Math.hypot(to.x - from.x, to.y - from.y);

/** A corner that lies beside the page's tip tilts the text. The tip is what lies farthest from the corners next to it. */
function findTip(corner: Point, neighbours: Point[], contour: Point[]): Point {
  const reach = (point: Point) => neighbours.reduce((sum, neighbour) => sum + distance(point, neighbour), 0);
  return contour
    .filter((point) => distance(point, corner) < CORNER_ERROR)
    .reduce((tip, point) => (reach(point) > reach(tip) ? point : tip), corner);
}

function stepTowards(from: Point, to: Point): Point {
  const share = RIM / distance(from, to);
  return { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
}
