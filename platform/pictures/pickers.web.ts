import type { LocalFile, LocalImage, LocalVideo } from './localFile';
import { chooseFiles, withDuration, withPixelSize } from './parts/fileDialog.web';
import type { FileChoice } from './pickers';

export async function pickPhotos(limit: number): Promise<LocalImage[]> {
  const photos = await chooseFiles({ kinds: ['image'], limit });
  return Promise.all(photos.map(withPixelSize));
}

export async function pickPhotoFromCamera(): Promise<LocalImage | null> {
  const [photo] = await chooseFiles({ kinds: ['image'], limit: 1, capture: true });
  return photo ? withPixelSize(photo) : null;
}

export const pickFiles = ({ kinds, multiple }: FileChoice): Promise<LocalFile[]> =>
  chooseFiles({ kinds, limit: multiple ? Infinity : 1 });

/** A browser has one dialog for the library and the files. */
export async function pickVideo(_source: 'library' | 'files'): Promise<LocalVideo | null> {
  const [video] = await chooseFiles({ kinds: ['video'], limit: 1 });
  return video ? withDuration(video) : null;
}
