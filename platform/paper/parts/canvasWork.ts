import { drawEdited, LARGEST_CANVAS, loadImage } from '../../parts/canvas.web';
import { type Colors, colorFilter } from '../colors';
import type { Outline, Point } from '../outline';
import { findCorners } from './findCorners';
import { LOOK_SIZE } from './settings';

/** The work itself. It runs where there is a canvas: in the browser, and in the phone's hidden web view. */

/** Handed in, since a browser has it in a script of its own. */
type Detector = typeof import('scanic');

/** The picture on a canvas, upright and on white. It is shrunk to `longestSide`, and as far as it must be. */
async function draw(uri: string, longestSide = Infinity) {
  const image = await loadImage(uri);
  const { width, height } = image;
  const scale = Math.min(
    1,
    longestSide / Math.max(width, height),
    Math.sqrt(LARGEST_CANVAS.area / (width * height)),
  );
  const fit = { width: Math.floor(width * scale), height: Math.floor(height * scale) };
  return drawEdited(image, image, { fit });
}

export async function findOutline(uri: string, { scanDocument }: Detector): Promise<Outline | null> {
  const picture = await draw(uri, LOOK_SIZE);
  const corners = await findCorners(picture, scanDocument);
  return corners && (corners.map(({ x, y }) => ({ x: x / picture.width, y: y / picture.height })) as Outline);
}

export async function cutOut(
  uri: string,
  [topLeft, topRight, bottomRight, bottomLeft]: Outline,
  { extractDocument }: Detector,
) {
  const picture = await draw(uri);
  const inPixels = ({ x, y }: Point) => ({ x: x * picture.width, y: y * picture.height });
  const { output, message } = await extractDocument(picture, {
    topLeft: inPixels(topLeft),
    topRight: inPixels(topRight),
    bottomRight: inPixels(bottomRight),
    bottomLeft: inPixels(bottomLeft),
  });
  if (!(output instanceof HTMLCanvasElement)) throw new Error(message);
  return output;
}

export async function recolor(uri: string, colors: Colors) {
  const picture = await draw(uri);
  const context = picture.getContext('2d') as CanvasRenderingContext2D;
  if (context.filter === undefined) {
    const pixels = context.getImageData(0, 0, picture.width, picture.height);
    filterPixels(pixels.data, colors);
    context.putImageData(pixels, 0, 0);
  } else {
    context.resetTransform();
    context.filter = colorFilter(colors);
    context.drawImage(picture, 0, 0);
  }
  return picture;
}

/** What `colorFilter` does, for Safari: its canvas has no filter, and would leave the page as it is without a word. */
function filterPixels(rgba: Uint8ClampedArray, { saturation, contrast, brightness }: Colors) {
  const at = (index: number) => rgba[index] ?? 0;
  for (let pixel = 0; pixel < rgba.length; pixel += 4) {
    const grey = 0.213 * at(pixel) + 0.715 * at(pixel + 1) + 0.072 * at(pixel + 2);
    for (let channel = pixel; channel < pixel + 3; channel++) {
      const saturated = grey + (at(channel) - grey) * saturation;
      rgba[channel] = ((saturated - 127.5) * contrast + 127.5) * brightness;
    }
  }
}
