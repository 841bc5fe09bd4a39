/**
 * Takes new pictures of a home to the server. Until it has them each stands in the home's gallery as a placeholder, whose id
 * is its path.
 */
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { toFormFile, uploadFile } from '@/core/request/multipart';
import { outcomeOf } from '@/core/request/outcome';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { dispatchForSender } from '@/core/session/forSender';
import { dispatch } from '@/core/store/storeRef';
import { CreateFile } from '@/data/cards/documents';
import { addHomeImage } from '@/data/homes/actions';
import { ADD_HOME_IMAGE } from '@/data/homes/actionTypes';
import type { ImageFile } from '@/data/records';
import { progressOf } from '../upload/progress';
import type { FileDescriptor } from '../upload/types';

const storeFile = (file: FileDescriptor, creationId: string) =>
  uploadFile({
    document: CreateFile,
    file: toFormFile(file),
    headers: { 'Idempotency-Key': creationId },
    onProgress: progressOf(file.path),
  }).answer;

type Picture = {
  home: string;
  file: FileDescriptor;
  /** The key of an earlier attempt. */
  creationId?: string;
};

/** Pictures that go together arrive in any order, but join the gallery in the order in which they were added. */
let earlierUploads: Promise<unknown> = Promise.resolve();
beforeSessionEnds(() => {
  earlierUploads = Promise.resolve(); // those would never end
});

/** The picture goes to this home, whichever is in view at the end. */
export function sendGalleryImage({ home, file, creationId = makeUID() }: Picture) {
  const { path } = file;
  const store = dispatchForSender();
  const earlier = earlierUploads;

  let stored: ImageFile | undefined;
  const send = async (isAgain: boolean) => {
    if (isAgain) store(addHomeImage.upload({ home, files: [file] }));
    try {
      stored ??= requireRecord((await storeFile(file, creationId)).data?.file);
      await earlier;
      store(addHomeImage.updateFileId({ home, fileId: path, newFile: stored }));
      const image = { url: path, tinyUrl: path, ...stored, uploadId: path };
      await outcomeOf(addHomeImage.fetch({ home, image }, creationId), ADD_HOME_IMAGE);
    } catch (error) {
      store(addHomeImage.removeFile({ home, fileId: path }));
      if (stored) store(addHomeImage.removeFile({ home, fileId: stored.id }));
      throw error;
    }
  };
  const upload = { kind: 'gallery', id: creationId, work: { home, file } } as const;
  const sending = uploadWithRetry(upload, send, { group: home });
  earlierUploads = Promise.all([earlier, sending]);
  return sending;
}

/** Shows new pictures in a home's gallery, and sends them. */
export function addGalleryImages(
  home: string,
  files: readonly FileDescriptor[],
  fromSquarePlate = false,
  creationId = makeUID(),
) {
  dispatch(addHomeImage.upload({ home, files: [...files], fromSquarePlate }));
  for (const [order, file] of files.entries())
    void sendGalleryImage({ home, file, creationId: `${creationId}-${order}` });
}

type Series = { home: string; files: readonly FileDescriptor[]; creationId: string };

/** The same for those that were in an open camera when the app was ended. */
export const sendSeries = ({ home, files, creationId }: Series) =>
  uploadWithRetry({ kind: 'series', id: creationId, work: { home, files } }, async () =>
    addGalleryImages(home, files, false, creationId),
  );
