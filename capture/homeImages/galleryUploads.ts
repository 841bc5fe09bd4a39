/**
 * Takes new pictures of a home to the server. Each already stands in the home's gallery, as a placeholder whose id is
 * its path. The register of running uploads decides who sends it: the same one can show in a carousel and on a tile.
 */
import { sharedUploadErrorAlert } from '@/core/alerts/uploadAlerts';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { isAlreadyShown } from '@/core/request/failure';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { type FileUpload, toFormFile, uploadFile } from '@/core/request/multipart';
import { answerTo } from '@/core/request/outcome';
import { forgetWritten } from '@/core/request/written';
import { dispatch } from '@/core/store/storeRef';
import { CreateFile } from '@/data/cards/documents';
import { addHomeImage, type FavouriteImage } from '@/data/homes/actions';
import { ADD_HOME_IMAGE } from '@/data/homes/actionTypes';
import type { ImageFile } from '@/data/records';
import { dispatchForSender } from '../upload/forSender';
import { runOnce } from '../upload/running';
import type { FileDescriptor } from '../upload/types';

type OnProgress = (share: number) => void;

type Upload = {
  file: FileDescriptor;
  variables?: FileUpload<unknown>['variables'];
  onUploadProgressCallback?: OnProgress;
};

/** Stores a file that belongs to nothing yet, and tells how far it has come, from 0 to 1. */
export const uploadFileWithProgress = ({ file, variables, onUploadProgressCallback }: Upload) =>
  uploadFile({
    document: CreateFile,
    variables,
    file: toFormFile(file),
    onProgress: (sent, total) => onUploadProgressCallback?.(sent / total),
  }).answer;

/** Pictures that go together arrive in any order, but join the gallery in the order in which they were added. */
let earlierUploads: Promise<unknown> = Promise.resolve();

/** Sends a placeholder, unless it is on its way. The picture goes to this home, whichever is in view at the end. */
export function uploadGalleryImage(image: ImageFile, home: string, onProgress?: OnProgress) {
  const { id: fileId, name, mime, url, tinyUrl } = image;
  const store = dispatchForSender();
  const showFailure = sharedUploadErrorAlert();
  const earlier = earlierUploads;

  /** The file is stored by now, and need not go again. */
  const addToGallery = (picture: FavouriteImage, requestId = makeUID(), tellFailure = showFailure) => {
    const add = () => store(addHomeImage.fetch({ home, image: picture }, requestId));
    answerTo({ requestId }, ADD_HOME_IMAGE, add).catch((error) => {
      store(addHomeImage.removeFile({ home, fileId: picture.id }));
      const tryAgain = () => addToGallery(picture, requestId, sharedUploadErrorAlert());
      if (!isAlreadyShown(error)) tellFailure(error, tryAgain, () => forgetWritten(requestId));
    });
  };

  const send = async (onUploadProgressCallback: OnProgress) => {
    const file = { path: fileId, name, mime };
    const id = makeUID();
    const kept = { home, file, id };
    const end = () => endUpload(id);
    keepUpload({ kind: 'gallery', id, work: kept });
    try {
      const { data } = await uploadFileWithProgress({ file, onUploadProgressCallback });
      const newFile = requireRecord(data?.file);
      await earlier;
      store(addHomeImage.updateFileId({ home, fileId, newFile }));
      addToGallery({ url, tinyUrl, ...newFile, uploadId: fileId });
      end();
    } catch (error) {
      store(addHomeImage.removeFile({ home, fileId }));
      showFailure(error, () => resumeGalleryImage(kept), end);
    }
  };
  const outcome = runOnce(fileId, send, onProgress);
  if (outcome) earlierUploads = Promise.all([earlier, outcome]);
}

/** Shows new pictures in a home's gallery, and sends them whether a screen draws that or not: the home may be gone. */
export function addGalleryImages(home: string, files: readonly FileDescriptor[], fromSquarePlate = false) {
  dispatch(addHomeImage.upload({ home, files: [...files], fromSquarePlate }));
  for (const { path, name, mime } of files)
    uploadGalleryImage({ id: path, url: path, tinyUrl: path, name, mime }, home);
}

/** What has failed, or what an ended app has left. */
export function resumeGalleryImage({ home, file, id }: { home: string; file: FileDescriptor; id: string }) {
  addGalleryImages(home, [file]);
  endUpload(id);
}
