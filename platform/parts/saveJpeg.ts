import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImageEdit, Size } from '../pictures/images';
import { measureEdit } from './imageGeometry';

/** A picture in the phone's memory. It takes tens of megabytes until it is released. */
type Bitmap = Exclude<Parameters<typeof ImageManipulator.manipulate>[0], string> & Size;

export async function loadBitmap(uri: string): Promise<Bitmap> {
  const loading = ImageManipulator.manipulate(uri);
  return loading.renderAsync().finally(() => loading.release());
}

/** Writes the edited picture to a new file in the cache, and releases the bitmap. */
export async function saveJpeg(bitmap: Bitmap, edit: ImageEdit, { base64 = false } = {}) {
  const editing = ImageManipulator.manipulate(bitmap);
  try {
    const { kept, scaled } = measureEdit(bitmap, edit);
    editing.crop({ originX: kept.x, originY: kept.y, width: kept.width, height: kept.height }).resize(scaled);
    if (edit.rotate) editing.rotate(edit.rotate);
    const edited = await editing.renderAsync();
    return await edited
      .saveAsync({ format: SaveFormat.JPEG, compress: edit.qualityPercent / 100, base64 })
      .finally(() => edited.release());
  } finally {
    editing.release();
    bitmap.release();
  }
}
