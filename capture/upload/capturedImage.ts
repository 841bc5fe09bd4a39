import { editImage, type ImageEdit } from '@/platform/pictures/images';
import type { LocalFile } from '@/platform/pictures/localFile';
import { CompressConfig, type CompressionType } from '../constants';

/** The picture is sent as it is. */
export const asCaptured = <File extends LocalFile>(file: File) => ({ ...file, path: file.uri });

/** A smaller JPEG is sent in its place. A picture that the device cannot read goes as it is. */
export const shrink = <File extends LocalFile>(file: File, edit: ImageEdit) =>
  editImage(file, edit).then(
    ({ uri, name, mime, size }) => ({ ...file, path: uri, name, mime, size }),
    () => asCaptured(file),
  );

/** The edit that brings a picture down to a level of compression. */
export function compressTo(level: CompressionType): ImageEdit {
  const { MAX_WIDTH: width, MAX_HEIGHT: height, QUALITY: qualityPercent } = CompressConfig(level);
  return { fit: { width, height }, qualityPercent };
}
