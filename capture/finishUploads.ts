/*
 * Takes up uploads that were kept and sends each again through the function for its kind. `SEND`
 * maps the kind to that function, and `finishUploads` rebuilds the arguments from the kept work.
 * The uploads are started one after another without waiting for any to end.
 */
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { toImmutable } from '@/core/immutable';
import { leftUploads, type Upload } from '@/core/request/keptUploads';
import { dispatch } from '@/core/store/storeRef';
import { uploadPhoto, uploadVideo } from '@/data/cards/actions';
import { convertToPDFAndAssociate, createPDFPionAndAssociate } from './documents/createPDFPion';
import { sendGalleryImage, sendSeries } from './homeImages/galleryUploads';
import { sendCover } from './homeImages/withHomeImage';
import { sendScan } from './pages/withDirectCreateAndUploadPion';
import { uploadAssociate } from './upload/captureUploadAssociatePion';
import { sendPicture } from './upload/sendPicture';
import { createPionAndUpload } from './video/createPionAndUpload';
import { sendUserImage } from './withUserImage';

/**
 * Keyed by every kind of `Upload`, so a new kind does not compile until it has a sender here.
 */
const SEND: Record<Upload['kind'], (work: Upload['work']) => unknown> = {
  photo: (photo) => dispatch(uploadPhoto.prepare(photo)),
  album: uploadAssociate,
  video: (video) => dispatch(uploadVideo.prepare(video)),
  film: ({ video, place, creationId }) => createPionAndUpload(video, place, creationId),
  document: createPDFPionAndAssociate,
  pages: convertToPDFAndAssociate,
  scan: sendScan,
  picture: sendPicture,
  gallery: sendGalleryImage,
  series: sendSeries,
  cover: sendCover,
  user: sendUserImage,
};

/** Sends what the last run of the app, or the last session, was sending or could not send when it was ended. */
export async function finishUploads() {
  const uploads = await leftUploads();
  // The upload's id serves as `creationId` unless the work carries its own, so a repeated try can
  // be matched to the earlier one. A kept `pion` is plain data and is made immutable again, as the
  // senders expect.
  for (const { kind, id, work } of uploads.filter((upload) => upload !== null))
    void SEND[kind]({ creationId: id, ...work, ...(work.pion && { pion: toImmutable(work.pion) }) });
  // However many entries are null, the person sees one alert.
  if (uploads.includes(null)) void showUploadErrorAlert();
}
