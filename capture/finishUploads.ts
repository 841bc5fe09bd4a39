import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { toImmutable } from '@/core/immutable';
import { endUpload, leftUploads, type Upload } from '@/core/request/keptUploads';
import { dispatch } from '@/core/store/storeRef';
import { uploadPhoto } from '@/data/cards/actions';
import { fetchPion } from '@/data/pions/fetchPion';
import { convertToPDFAndAssociate, createPDFPionAndAssociate } from './documents/createPDFPion';
import { resumeGalleryImage } from './homeImages/galleryUploads';
import { sendCover } from './homeImages/withHomeImage';
import { sendScan } from './pages/withDirectCreateAndUploadPion';
import { uploadAssociate } from './upload/captureUploadAssociatePion';
import { sendPicture } from './upload/sendPicture';
import { createPionAndUpload } from './video/createPionAndUpload';
import { sendUserImage } from './withUserImage';

/** Where only the answer was lost, a large photo need not go again. */
async function sendPhoto(photo: ReturnType<typeof uploadPhoto.prepare>['payload']) {
  const { pionId, requestId = '' } = photo;
  const album = await fetchPion(pionId).catch(() => null);
  if (album?.photos?.some((stored) => stored?.name === requestId)) endUpload(requestId);
  else dispatch(uploadPhoto.prepare(photo));
}

const SEND: Record<Upload['kind'], (work: Upload['work']) => unknown> = {
  photo: sendPhoto,
  album: uploadAssociate,
  film: ({ video, place, creationId }) => createPionAndUpload(video, place, creationId),
  document: createPDFPionAndAssociate,
  pages: convertToPDFAndAssociate,
  scan: sendScan,
  picture: sendPicture,
  gallery: resumeGalleryImage,
  cover: sendCover,
  user: sendUserImage,
};

/** Sends what the last run of the app was sending, or could not send, when it was ended. */
export async function finishUploads() {
  const uploads = await leftUploads();
  for (const { kind, work } of uploads.filter((upload) => upload !== null))
    void SEND[kind]({ ...work, ...(work.pion && { pion: toImmutable(work.pion) }) });
  if (uploads.includes(null)) showUploadErrorAlert();
}
