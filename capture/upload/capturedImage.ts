import { showWrongKindAlert } from '@/core/alerts/alerts';
import { androidContentAssets, resolveAndroidContentPath } from '@/core/files';
import { editImage, type ImageEdit } from '@/platform/pictures/images';
import type { LocalFile } from '@/platform/pictures/localFile';
import { type FileChoice, pickFiles } from '@/platform/pictures/pickers';
import { LARGE_IMAGE_BYTES } from '../constants';

/** The picture is sent as it is. */
export const asCaptured = <File extends LocalFile>(file: File) => ({ ...file, path: file.uri });

/** Of these the device draws the first page or picture only. */
const SEVERAL_IN_ONE = ['image/tiff', 'image/gif'];

/**
 * A smaller JPEG is sent in its place. A small file goes as it is, and so does a picture that the device cannot read, or
 * would not make smaller.
 */
export async function shrink<File extends LocalFile>(file: File, edit: ImageEdit) {
  const { size: sent = Infinity } = file;
  if (sent <= LARGE_IMAGE_BYTES || SEVERAL_IN_ONE.includes(file.mime)) return asCaptured(file);
  const copy = await editImage(file, edit).catch(() => null);
  if (!copy || Number(copy.size) >= sent) return asCaptured(file);
  const { uri, name, mime, size } = copy;
  return { ...file, path: uri, name, mime, size };
}

type Captured = LocalFile & { path: string };

/** Android lends a file of another app for a short while only. */
const isLent = ({ uri }: LocalFile) => uri.startsWith(androidContentAssets);

/** The file as it is. One of another app is copied. */
export async function copyIfLent<File extends LocalFile>(file: File) {
  if (!isLent(file)) return asCaptured(file);
  const { uri } = await resolveAndroidContentPath({ uri: file.uri, type: file.mime });
  return asCaptured({ ...file, uri });
}

/**
 * Lets the person pick files, and gives each as `prepare` makes it. One of another app is copied instead. When nothing was
 * picked, the list is empty.
 */
export async function pickAndPrepare(
  choice: FileChoice,
  prepare: (file: LocalFile) => Promise<Captured>,
): Promise<Captured[]> {
  const files = await pickFiles(choice).catch((error) => {
    showWrongKindAlert(error);
    return [];
  });
  return Promise.all(files.map((file) => (isLent(file) ? copyIfLent(file) : prepare(file))));
}
