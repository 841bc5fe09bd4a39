/*
 * Sends picked photos and films to the server and tells the store of each step. A PREPARE action
 * becomes a job under one request id, which uploadWithRetry runs through a `fill` step, with a
 * flag that marks a repeated try. `fill` posts through `send`, which keeps the request's cancel
 * function in a shared map while the request is on its way, and the cancel epics reach it there. A
 * photo is stored and tied to its album in one request. A film takes two: the file first, then the
 * change of its item, and the item is deleted when the film is refused or given up.
 */
import { debounceTime, Subject } from 'rxjs';
import { showPlainAlert } from '@/core/alerts/alerts';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { LONGEST_FILM_SECONDS, PionTypes, VideoPionSources } from '@/core/constants/pions';
import { formattedDateString } from '@/core/dates/dates';
import { logError } from '@/core/errors/report';
import { JPEG_MIME, MP4_MIME, resolvePlatformSpecificFilePath } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { followEpic, requireRecord } from '@/core/request/epics';
import { isConflict } from '@/core/request/failure';
import { traceHeader } from '@/core/request/headers';
import { endUpload } from '@/core/request/keptUploads';
import { type FileUpload, fileTypeOf, uploadFile } from '@/core/request/multipart';
import { dispatchForSender } from '@/core/session/forSender';
import { deletePion, pion } from '../../pions/actions';
import { homeOf } from '../../pions/attempts';
import { changePion } from '../../pions/changePion';
import { fetchPion } from '../../pions/fetchPion';
import { fillOrAnew } from '../../pions/makeAnew';
import type { Payload, Pion } from '../../records';
import { type PickedImage, type PickedVideo, uploadPhoto, uploadVideo } from '../actions';
import { CardsActionTypes as Types } from '../actionTypes';
import { CreateAndAssociateFile, CreateFile } from '../documents';

const CANCELED = 'Operation canceled by the user';
/**
 * In milliseconds. A share goes out once no newer one has come for this long: shares at 0, 100 and
 * 150 ms lead to one progress action at 350 ms, with the last value.
 */
const PROGRESS_PAUSE = 200;
const MAX_VIDEO_BYTES = 500 * 1024 * 1024;

/** How to cancel each upload that is on its way, by its request id. */
const runningUploads = new Map<string, (reason: string) => void>();

/**
 * A cancel is told from a real failure by how its message begins, so `cancel` has to pass this
 * same text. An error without a message is reported.
 */
const report = (name: string, error: unknown) =>
  logError(name, error, { report: !(error as Error).message?.startsWith(CANCELED) });

type Post<Answer> = Pick<FileUpload<Answer>, 'document' | 'variables' | 'file' | 'knownAs'> & {
  requestId: string;
  progress: typeof uploadPhoto.progress;
};

/** Gives the answer's data. */
async function send<Answer>({ requestId, progress, ...post }: Post<Answer>) {
  const store = dispatchForSender();
  const share$ = new Subject<number>();
  share$
    .pipe(debounceTime(PROGRESS_PAUSE))
    .subscribe((share) => store(progress({ requestId, progress: share })));
  // The request id doubles as the idempotency key, so every try of one job carries the same key.
  const { answer, cancel } = uploadFile({
    ...post,
    headers: { ...traceHeader(post.document), 'Idempotency-Key': requestId },
    // A share between 0 and 1: 50 of 200 bytes give 0.25.
    onProgress: (sent, total) => share$.next(sent / total),
  });
  runningUploads.set(requestId, cancel);
  try {
    return (await answer)?.data;
  } finally {
    // Runs after a failure too. An id left in the map would make `sendPhoto` turn away the next
    // start of the same upload.
    runningUploads.delete(requestId);
    // Completing lets debounceTime pass on a share it still holds, so the last progress action
    // comes before the success or error that the caller sends.
    share$.complete();
  }
}

/** Where only the answer was lost, a large file need not go again. */
const findFilled = async (id: string, isFilled: (item: Pion) => unknown) => {
  // A failed lookup counts as not found: the file is then sent again, and the try does not fail
  // for it.
  const item = await fetchPion(id).catch(() => null);
  return item && isFilled(item) ? item : null;
};

type Target = { cardId?: string | null; pionId: string };
type Canceled = Target & { requestId: string };
/**
 * A missing `home` is looked up when the job begins, while a null stays null, as a default
 * replaces undefined alone. The work given to uploadWithRetry holds both `home` and `requestId`,
 * so it can be passed in again as it is.
 */
type Photo = Target & { image: PickedImage; order?: number; requestId?: string; home?: string | null };

function sendPhoto({ requestId = makeUID(), ...photo }: Photo) {
  if (runningUploads.has(requestId)) return;
  // Asked now: the folder may be deleted on the way, and another home be in view by then.
  const { cardId, pionId, order, image: picked, home = homeOf(photo) } = photo;
  const { path, isRemote } = picked;
  const store = dispatchForSender();
  // The server keeps the file's name, and by that the stored photo finds its placeholder.
  const image = { ...picked, name: requestId };
  const isIn = ({ photos }: Pion) => photos?.some((stored) => stored?.name === requestId);
  // The id comes from the item that fillOrAnew hands over, which need not be the `pionId` the job
  // began with.
  const post = (id: string) =>
    send({
      requestId,
      document: CreateAndAssociateFile,
      variables: { pionId: id, order },
      file: {
        uri: isRemote ? path : resolvePlatformSpecificFilePath(path),
        name: requestId,
        type: fileTypeOf(picked, JPEG_MIME),
      },
      knownAs: picked.name ?? '',
      progress: uploadPhoto.progress,
    });

  // Runs once for each try. The start action is repeated as well, because the error of the try
  // before has taken the placeholder away; where one with the same path still stands, the reducer
  // adds no second.
  const fill = async ({ id, card }: Pick<Pion, 'id' | 'card'>, isAgain: boolean) => {
    const place = { cardId: card, pionId: id };
    store(uploadPhoto.start({ ...place, image, order, requestId }));
    try {
      const arrived = isAgain ? await findFilled(id, isIn) : null;
      const updatedPion = requireRecord(arrived ?? (await post(id))?.pion);
      store(uploadPhoto.success({ ...place, image, updatedPion }));
      // An album of the inbox knows no placeholders.
      if (!updatedPion.card) store(pion.fetch({ id }));
    } catch (error) {
      report('FILE UPLOAD ERROR', error);
      store(uploadPhoto.error({ ...place, error, requestId }));
      // Thrown on so that uploadWithRetry learns of the failure; the error action alone reaches
      // just the store.
      throw error;
    }
  };
  const album = { id: pionId, card: cardId, home, type: PionTypes.PHOTO };
  void uploadWithRetry(
    { kind: 'photo', id: requestId, work: { ...photo, home, requestId } },
    (isAgain) => fillOrAnew(album, (item) => fill(item, isAgain)),
    { group: pionId },
  );
}

/**
 * Gives the text of the refusal, or null when the film may go. A size or duration that is not
 * known counts as 0 and passes, and so does a film of exactly the greatest size. The duration is
 * in milliseconds, the limit in seconds.
 */
const refusalOf = ({ size = 0, duration = 0 }: PickedVideo) => {
  if (size > MAX_VIDEO_BYTES) return t('video.videoTooBig');
  return duration > 1000 * LONGEST_FILM_SECONDS ? t('video.videoTooLong') : null;
};

/** Only a film from the app's own camera has a `uri`. */
const titleOf = ({ name, uri }: PickedVideo, date: string) =>
  name || `${t(uri ? 'video.recordedOn' : 'video.uploadedOn')} \n${formattedDateString(date, 'D MMMM YYYY')}`;

type Film = Target & {
  video: PickedVideo;
  urlFile?: string | null;
  homeId?: string | null;
  requestId?: string;
};

/**
 * Names no folder: somebody may have moved the item meanwhile. The film's title goes only where nobody has typed one.
 */
async function putIntoItem(id: string, payload: Payload, requestId: string) {
  const { urlTitle, ...untitled } = payload;
  try {
    await changePion({ id, payload, knownTexts: { urlTitle: ['', urlTitle] } }, null, requestId);
  } catch (error) {
    // A conflict alone leads to the second change, which brings file, description and source but
    // leaves the title as it is. Other errors go up and fail the whole try.
    if (!isConflict(error)) throw error;
    await changePion({ id, payload: untitled }, null, requestId);
  }
}

/** The item was made for this film alone, so it goes again when the film is not to arrive. */
function sendVideo({ requestId = makeUID(), ...film }: Film) {
  const { cardId, pionId, video, urlFile, homeId: home } = film;
  const store = dispatchForSender();
  const giveUp = () => store(deletePion.fetch({ id: pionId, cardId }));
  // Checked before any start action or job exists, so a refused film leaves just its item to clear
  // away.
  const refusal = refusalOf(video);
  if (refusal) {
    showPlainAlert({ message: refusal });
    return giveUp();
  }
  // Fixed outside `fill`, so that each try of this job sends the same date and builds the same
  // title from it.
  const recordedDate = video.recordedDate || new Date().toISOString();
  const uri = urlFile || video.path || video.uri || '';
  const post = () =>
    send({
      requestId,
      document: CreateFile,
      variables: { recordedDate, ...(urlFile && { url: urlFile }) },
      file: {
        uri,
        name: urlFile || video.name,
        type: fileTypeOf({ path: uri, mime: video.mime }, MP4_MIME),
      },
      progress: uploadVideo.progress,
    });

  // Outlives a single try. When the file was stored but the change of the item failed, the next
  // try skips the post and goes straight on to the item.
  let file: { id: string } | undefined;
  const fill = async () => {
    store(uploadVideo.start({ cardId, pionId, video, urlFile, requestId }));
    try {
      file ??= requireRecord((await post())?.file);
      // Sent before the item is changed: it marks the placeholder as sent, and from then on a
      // refresh may put the server's file in its place.
      store(uploadVideo.success({ cardId, pionId, video, file }));
      const payload = {
        file: file.id,
        urlTitle: titleOf(video, recordedDate),
        description: video.name,
        videoSource: VideoPionSources.file,
      };
      const item = { id: pionId, card: cardId, home, type: PionTypes.YOUTUBE };
      await fillOrAnew(item, ({ id }) => putIntoItem(id, payload, requestId));
    } catch (error) {
      report('VIDEO FILE UPLOAD ERROR', error);
      store(uploadVideo.error({ cardId, pionId, error, requestId }));
      throw error;
    }
  };
  const findFilm = () => findFilled(pionId, (item) => item.file);
  // A repeated try first asks whether the item already has its film, and then merely fetches the
  // item. The same question is put before giving up, so that an item whose film did arrive is not
  // deleted.
  void uploadWithRetry(
    { kind: 'video', id: requestId, work: { ...film, requestId } },
    async (isAgain) => (isAgain && (await findFilm()) ? store(pion.fetch({ id: pionId })) : fill()),
    { onGivenUp: async () => (await findFilm()) || giveUp() },
  );
}

/** The placeholder goes also when its upload is not known. One that was running then ends as a failure. */
const cancel = (requestId: string) => {
  // Comes before the cancel, so that the failure which the cancel brings about belongs to an
  // upload already ended.
  endUpload(requestId);
  runningUploads.get(requestId)?.(CANCELED);
};

/**
 * Gives back no action: the upload runs on by itself and dispatches its own steps.
 */
export const uploadPhotoEpic = followEpic<Photo>(
  Types.UPLOAD_PHOTO.PREPARE,
  (photo) => void sendPhoto(photo),
);
export const uploadVideoEpic = followEpic<Film>(Types.UPLOAD_VIDEO.PREPARE, (film) => void sendVideo(film));
export const cancelPhotoUpload = followEpic<Canceled>(Types.UPLOAD_PHOTO.CANCEL, (photo) => {
  cancel(photo.requestId);
  return uploadPhoto.error({ ...photo, error: null });
});
/**
 * Unlike a canceled photo, whose album stays, a canceled film takes its item with it.
 */
export const cancelVideoUpload = followEpic<Canceled>(Types.UPLOAD_VIDEO.CANCEL, (film) => {
  cancel(film.requestId);
  return [
    uploadVideo.error({ ...film, error: null }),
    deletePion.fetch({ id: film.pionId, cardId: film.cardId }),
  ];
});
