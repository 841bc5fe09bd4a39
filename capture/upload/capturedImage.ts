import { editImage, type ImageEdit } from '@/platform/images';
import type { LocalFile } from '@/platform/localFile';

/** The picture is sent as it is. */
export const asCaptured = <File extends LocalFile>(file: File) => ({ ...file, path: file.uri });

/** A smaller JPEG is sent in its place. A picture that the device cannot read goes as it is. */
export const shrink = <File extends LocalFile>(file: File, edit: ImageEdit) =>
  editImage(file, edit).then(
    ({ uri, name, mime, size }) => ({ ...file, path: uri, name, mime, size }),
    () => asCaptured(file),
  );
