import type { LocalFile, LocalImage, LocalVideo } from './localFile';
import { chooseFiles, withDuration, withPixelSize } from './parts/fileDialog.web';
import type { FileChoice } from './pickers';

/** A browser's dialog knows one or any number. Whoever has chosen more than the phone's would let them wants them all. */
export async function pickPhotos(limit: number): Promise<LocalImage[]> {
  const photos = await chooseFiles({ kinds: ['image'], multiple: limit > 1 });
  return Promise.all(photos.map(withPixelSize));
}

export async function pickPhotoFromCamera(): Promise<LocalImage | null> {
  const [photo] = await chooseFiles({ kinds: ['image'], capture: true });
  return photo ? withPixelSize(photo) : null;
}

export const pickFiles = (choice: FileChoice): Promise<LocalFile[]> => chooseFiles(choice);

/** A browser has one dialog for the library and the files. */
export async function pickVideo(_source: 'library' | 'files'): Promise<LocalVideo | null> {
  const [video] = await chooseFiles({ kinds: ['video'] });
  return video ? withDuration(video) : null;
}
