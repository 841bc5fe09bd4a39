/*
 * Edits a picture in the browser: loads it, draws it with the edit's steps onto a canvas and
 * encodes that as JPEG.
 */
import { drawEdited, loadImage, toJpeg } from '../parts/canvas.web';
import { jpegName } from '../parts/fileNames';
import type { ImageEdit, ImageSource } from './images';
import type { LocalImage } from './localFile';

export async function editImage({ uri, name }: ImageSource, edit: ImageEdit): Promise<LocalImage> {
  const image = await loadImage(uri);
  return toJpeg(drawEdited(image, image, edit), jpegName(name), edit.qualityPercent);
}
