import { showWrongKindAlert } from '@/core/alerts/alerts';
import { androidContentAssets, resolveAndroidContentPath } from '@/core/files';
import { editImage, type ImageEdit } from '@/platform/pictures/images';
import type { LocalFile } from '@/platform/pictures/localFile';
import { type FileChoice, pickFiles } from '@/platform/pictures/pickers';

/** The picture is sent as it is. */
export const asCaptured = <File extends LocalFile>(file: File) => ({ ...file, path: file.uri });

/** A smaller JPEG is sent in its place. A picture that the device cannot read goes as it is. */
export const shrink = <File extends LocalFile>(file: File, edit: ImageEdit) =>
  editImage(file, edit).then(
    ({ uri, name, mime, size }) => ({ ...file, path: uri, name, mime, size }),
    () => asCaptured(file),
  );

type Captured = LocalFile & { path: string };

/**
 * Lets the person pick files, and gives each as `prepare` makes it. Android lends a file of another app for a short while
 * only, so that one is copied instead, as it is. When nothing was picked, the list is empty.
 */
export async function pickAndPrepare(
  choice: FileChoice,
  prepare: (file: LocalFile) => Promise<Captured>,
): Promise<Captured[]> {
  const files = await pickFiles(choice).catch((error) => {
    showWrongKindAlert(error);
    return [];
  });
  return Promise.all(
    files.map(async (file) => {
      if (!file.uri.startsWith(androidContentAssets)) return prepare(file);
      const { uri } = await resolveAndroidContentPath({ uri: file.uri, type: file.mime });
      return asCaptured({ ...file, uri });
    }),
  );
}
