import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { toImmutable } from '@/core/immutable';
import { leftUploads, type Upload } from '@/core/request/keptUploads';
import { dispatch } from '@/core/store/storeRef';
import { uploadPhoto } from '@/data/cards/actions';
import { convertToPDFAndAssociate, createPDFPionAndAssociate } from './documents/createPDFPion';
import { sendScan } from './pages/withDirectCreateAndUploadPion';
import { uploadAssociate } from './upload/captureUploadAssociatePion';
import { createPionAndUpload } from './video/createPionAndUpload';

const SEND: Record<Upload['kind'], (work: Upload['work']) => unknown> = {
  photo: (photo) => dispatch(uploadPhoto.prepare(photo)),
  album: uploadAssociate,
  film: ({ video, place, creationId }) => createPionAndUpload(video, place, creationId),
  document: createPDFPionAndAssociate,
  pages: convertToPDFAndAssociate,
  scan: sendScan,
};

/** Sends what the last run of the app was sending, or could not send, when it was ended. */
export async function finishUploads() {
  const uploads = await leftUploads();
  for (const { kind, work } of uploads.filter((upload) => upload !== null))
    void SEND[kind]({ ...work, ...(work.pion && { pion: toImmutable(work.pion) }) });
  if (uploads.includes(null)) showUploadErrorAlert();
}
