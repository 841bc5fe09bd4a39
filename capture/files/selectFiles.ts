import type { LocalFile } from '@/platform/pictures/localFile';
import { type CompressionType, CompressionTypes, compressTo } from '../constants';
import { asCaptured, pickAndPrepare, shrink } from '../upload/capturedImage';
import type { CapturedImage } from '../upload/types';

/** `type` and `mime` are what the picker told, also where a JPEG copy is sent. */
type PickedFile = CapturedImage & { uri: string; type?: string };

type Selection = {
  /** Gets a list in any case; it is empty when nothing was picked. */
  onAdd: (files: PickedFile[]) => void;
  imageOnly?: boolean;
  /** Of large pictures. */
  compression?: CompressionType;
};

/** Lets the person pick PDF files and pictures. */
export async function selectFiles({
  onAdd,
  imageOnly = false,
  compression = CompressionTypes.MEDIUM,
}: Selection): Promise<void> {
  async function prepare(file: LocalFile) {
    const { mime } = file;
    return mime.includes('image')
      ? { ...(await shrink(file, compressTo(compression))), mime }
      : asCaptured(file);
  }
  const files = await pickAndPrepare(
    { kinds: imageOnly ? ['image'] : ['pdf', 'image'], multiple: true },
    prepare,
  );
  onAdd(files.map((file) => ({ ...file, type: file.mime })));
}
