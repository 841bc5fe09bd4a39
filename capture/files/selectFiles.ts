import { showWrongKindAlert } from '@/core/alerts/alerts';
import { androidContentAssets, resolveAndroidContentPath } from '@/core/files';
import { editImage } from '@/platform/pictures/images';
import type { LocalFile } from '@/platform/pictures/localFile';
import { pickFiles } from '@/platform/pictures/pickers';
import { type CompressionType, CompressionTypes } from '../constants';
import { asCaptured, compressTo } from '../upload/capturedImage';
import type { CapturedImage } from '../upload/types';

const LARGE_IMAGE_BYTES = 512_000;

/** `type` and `mime` are what the picker told, also where a JPEG copy is sent. */
export type PickedFile = CapturedImage & { uri: string; type?: string };

type Selection = {
  /** Gets a list in any case; it is empty when nothing was picked. */
  onAdd: (files: PickedFile[]) => void;
  imageOnly?: boolean;
  /** Of large pictures. */
  compression?: CompressionType;
};

async function prepare(file: LocalFile, compression: CompressionType): Promise<PickedFile> {
  const { uri, mime, size = 0 } = file;
  const type = { type: mime, mime };
  // Android lends a file of another app for a short while only, so it is copied as it is.
  if (uri.startsWith(androidContentAssets)) {
    const { path } = await resolveAndroidContentPath({ uri, type: mime });
    return { ...file, ...type, path, uri: path };
  }
  if (!mime.includes('image')) return { ...asCaptured(file), ...type };
  const level = size > LARGE_IMAGE_BYTES ? compression : CompressionTypes.MINIMUM;
  const sent = await editImage(file, compressTo(level)).catch(() => file);
  return { ...asCaptured(sent), ...type };
}

/** Lets the person pick PDF files and pictures. */
export async function selectFiles({
  onAdd,
  imageOnly = false,
  compression = CompressionTypes.MEDIUM,
}: Selection): Promise<void> {
  const picked = await pickFiles({ kinds: imageOnly ? ['image'] : ['pdf', 'image'], multiple: true }).catch(
    (error) => {
      showWrongKindAlert(error);
      return [];
    },
  );
  onAdd(await Promise.all(picked.map((file) => prepare(file, compression))));
}
