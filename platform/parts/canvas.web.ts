import type { Size } from '../pictures/images';
import type { LocalImage } from '../pictures/localFile';
import { JPEG } from './fileNames';
import { type Geometry, measureEdit } from './imageGeometry';

/** Safari draws no more pixels, and a phone's web view has no memory for them. A usual photo has 12 million. */
export const LARGEST_CANVAS = { width: 4096, height: 4096, area: 4096 * 4096 };

/** The browser turns the picture upright by itself. */
export const loadImage = (uri: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image();
    image.crossOrigin = 'anonymous';
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('The file is no picture that this browser can read'));
    image.src = uri;
  });

export function drawEdited(source: CanvasImageSource, size: Size, edit: Geometry): HTMLCanvasElement {
  const { kept, scaled } = measureEdit(size, edit);
  const { width, height } = scaled;
  const { rotate = 0 } = edit;
  // Safari would give an empty one.
  if (width * height > LARGEST_CANVAS.area) throw new Error('The picture is too large for this browser');
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = rotate % 180 ? [height, width] : [width, height];
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The picture is too large for this browser');

  // A JPEG has nothing transparent: left alone, such parts would come out black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.translate(canvas.width / 2, canvas.height / 2);
  context.rotate((rotate * Math.PI) / 180);
  context.drawImage(source, kept.x, kept.y, kept.width, kept.height, -width / 2, -height / 2, width, height);
  return canvas;
}

export async function toJpeg(
  canvas: HTMLCanvasElement,
  name: string,
  qualityPercent: number,
): Promise<LocalImage> {
  const blob = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, JPEG, qualityPercent / 100),
  );
  if (!blob) throw new Error('The picture is too large for this browser');
  const { width, height } = canvas;
  return { uri: URL.createObjectURL(blob), name, mime: JPEG, size: blob.size, width, height };
}
