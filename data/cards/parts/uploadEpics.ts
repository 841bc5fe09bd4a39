import { ofType } from 'redux-observable';
import {
  concat,
  debounceTime,
  defer,
  EMPTY,
  filter,
  finalize,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  Subject,
  startWith,
  takeWhile,
  tap,
} from 'rxjs';
import { offerUpload, showNotSavedAlert, showPlainAlert, showUploadErrorAlert } from '@/core/alerts/alerts';
import { sharedUploadErrorAlert } from '@/core/alerts/uploadAlerts';
import { LONGEST_FILM_SECONDS, PionTypes, VideoPionSources } from '@/core/constants/pions';
import { formattedDateString } from '@/core/dates/dates';
import { logError } from '@/core/errors/report';
import { JPEG_MIME, MP4_MIME, resolvePlatformSpecificFilePath } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import {
  type Emitted,
  type Failure,
  reportAndContinue,
  requireRecord,
  toActions,
  untilSignOut,
} from '@/core/request/epics';
import { isConflict } from '@/core/request/failure';
import { traceHeader } from '@/core/request/headers';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { type FileUpload, fileTypeOf, type UploadAnswer, uploadFile } from '@/core/request/multipart';
import { dispatch, getState } from '@/core/store/storeRef';
import type { AppAction, AppEpic } from '@/core/store/types';
import { deletePion, pion, updatePion } from '../../pions/actions';
import { PionsActionTypes } from '../../pions/actionTypes';
import { fillAnother } from '../../pions/fillAnother';
import { findPion } from '../../pions/findPion';
import { makeAnew } from '../../pions/makeAnew';
import type { ImmutablePion, Payload, Pion } from '../../records';
import { type PickedImage, type PickedVideo, uploadPhoto, uploadVideo } from '../actions';
import { CardsActionTypes as Types } from '../actionTypes';
import { CreateAndAssociateFile, CreateFile } from '../documents';

const CANCELED = 'Operation canceled by the user';
const PROGRESS_PAUSE = 200;
const MAX_VIDEO_BYTES = 500 * 1024 * 1024;

/** How to cancel each upload that is on its way, by its request id. */
const runningUploads = new Map<string, (reason: string) => void>();

const wasCanceled = (error: Failure['error']) => Boolean(error?.message?.startsWith(CANCELED));

type Upload<Answer> = Pick<FileUpload<Answer>, 'document' | 'variables' | 'file' | 'knownAs'> & {
  requestId: string;
  start: AppAction;
  progress: typeof uploadPhoto.progress;
  /** The answer's data. What it throws, for a record that is not there, is a failure. */
  done: (data: UploadAnswer<Answer>['data']) => Emitted;
  failed: (failure: Failure) => Emitted;
};

/** One upload as actions: its start, its progress, and how it ended. */
const send = <Answer>({
  requestId,
  start,
  progress,
  done,
  failed,
  ...post
}: Upload<Answer>): Observable<AppAction> => {
  const share$ = new Subject<number>();
  const answer$ = defer(() => {
    const { answer, cancel } = uploadFile({
      ...post,
      headers: { ...traceHeader(post.document), 'Idempotency-Key': requestId },
      onProgress: (sent, total) => share$.next(sent / total),
    });
    runningUploads.set(requestId, cancel);
    return answer.finally(() => share$.complete());
  }).pipe(finalize(() => runningUploads.delete(requestId)));
  return merge(
    share$.pipe(
      debounceTime(PROGRESS_PAUSE),
      map((share) => progress({ requestId, progress: share })),
    ),
    answer$.pipe(toActions({ done: (body) => done(body?.data), failed })),
  ).pipe(startWith(start));
};

type Target = { cardId?: string | null; pionId: string };

function sendPhoto({
  cardId,
  pionId,
  order,
  image: picked,
  requestId = makeUID(),
}: Target & { image: PickedImage; order?: number; requestId?: string }) {
  if (runningUploads.has(requestId)) return EMPTY;
  const { path, isRemote } = picked;
  const album =
    findPion(getState(), pionId, cardId) ??
    toImmutable<Pion>({ id: pionId, card: cardId, type: PionTypes.PHOTO });
  // The server keeps the file's name, and by that the stored photo finds its placeholder.
  const image = { ...picked, name: requestId };
  keepUpload({ kind: 'photo', id: requestId, work: { cardId, pionId, order, image: picked, requestId } });
  const alert = sharedUploadErrorAlert();
  return send({
    requestId,
    document: CreateAndAssociateFile,
    variables: { pionId, order },
    file: {
      uri: isRemote ? path : resolvePlatformSpecificFilePath(path),
      name: requestId,
      type: fileTypeOf(picked, JPEG_MIME),
    },
    knownAs: picked.name ?? '',
    start: uploadPhoto.start({ cardId, pionId, image, order, requestId }),
    progress: uploadPhoto.progress,
    done: (data) => {
      const updatedPion = requireRecord(data?.pion);
      endUpload(requestId);
      // An album of the inbox knows no placeholders.
      return [
        uploadPhoto.success({ cardId, pionId, image, updatedPion }),
        !updatedPion.card && pion.fetch({ id: pionId }),
      ];
    },
    failed: ({ error }) => {
      logError('FILE UPLOAD ERROR', error, { report: !wasCanceled(error) });
      const fill = (item: ImmutablePion) => {
        const place = { cardId: item.get('card'), pionId: item.get('id') };
        dispatch(uploadPhoto.prepare({ ...place, order, image: picked, requestId }));
      };
      const discard = () => endUpload(requestId);
      if (wasCanceled(error)) discard();
      // The camera keeps no copy, so the person must learn that the photo is not filed.
      else void fillAnother(album, error, fill, discard, alert);
      return uploadPhoto.error({ error, cardId, pionId, requestId });
    },
  });
}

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

/** Names no folder: somebody may have moved the item meanwhile. The film's title goes only where nobody has typed one. */
const putIntoItem = (id: string, payload: Payload, requestId: string) =>
  updatePion.fetch({ id, payload, knownTexts: { urlTitle: ['', payload.urlTitle] } }, null, requestId);

const withoutTitle = ({ payload: { pion, requestId } }: AppAction) => {
  const { urlTitle: _, ...payload } = pion.payload;
  return updatePion.fetch({ id: pion.id, payload }, null, requestId);
};

/**
 * The film has arrived. It goes to another item if somebody has deleted its own. When that cannot take it the person is told,
 * and the item stays: the answer may be lost.
 */
const endOfUpdate = (
  action$: Observable<AppAction>,
  update: AppAction,
  { cardId, pionId, homeId: home }: Film,
) =>
  action$.pipe(
    ofType(PionsActionTypes.UPDATE_PION.SUCCESS, PionsActionTypes.UPDATE_PION.ERROR),
    filter(({ payload }) => payload.requestId === update.payload.requestId),
    tap(({ type, payload }) => {
      if (type === PionsActionTypes.UPDATE_PION.SUCCESS) endUpload(payload.requestId);
    }),
    takeWhile(({ type }) => type === PionsActionTypes.UPDATE_PION.ERROR),
    mergeMap(async ({ payload: { error, requestId } }) => {
      if (isConflict(error)) return withoutTitle(update);
      const ended = uploadVideo.error({ cardId, pionId, error, requestId });
      const discard = () => endUpload(requestId);
      try {
        const anew = await makeAnew({ id: pionId, card: cardId, home, type: PionTypes.YOUTUBE }, error);
        if (anew) return putIntoItem(anew.id, update.payload.pion.payload, requestId);
        discard();
      } catch (failure) {
        // The film itself need not go again.
        if (!offerUpload(failure, () => dispatch(update), discard)) {
          discard();
          showNotSavedAlert(failure);
        }
      }
      return ended;
    }),
  );

/** The item was made for this film alone, so it goes again when the film is not to arrive. */
function sendVideo(film: Film, action$: Observable<AppAction>) {
  const { cardId, pionId, video, urlFile, requestId = makeUID() } = film;
  const giveUp = () => {
    endUpload(requestId);
    return deletePion.fetch({ id: pionId, cardId });
  };
  const refusal = refusalOf(video);
  if (refusal) {
    showPlainAlert({ message: refusal });
    return of(giveUp());
  }
  const recordedDate = video.recordedDate || new Date().toISOString();
  const uri = urlFile || video.path || video.uri || '';
  let update: AppAction | undefined;
  const sending = send({
    requestId,
    document: CreateFile,
    variables: { recordedDate, ...(urlFile && { url: urlFile }) },
    file: { uri, name: urlFile || video.name, type: fileTypeOf({ path: uri, mime: video.mime }, MP4_MIME) },
    start: uploadVideo.start({ cardId, pionId, video, urlFile, requestId }),
    progress: uploadVideo.progress,
    done: (data) => {
      const file = requireRecord(data?.file?.id ? data.file : null);
      const payload = {
        file: file.id,
        urlTitle: titleOf(video, recordedDate),
        description: video.name,
        videoSource: VideoPionSources.file,
      };
      update = putIntoItem(pionId, payload, requestId);
      return [update, uploadVideo.success({ cardId, pionId, video, file })];
    },
    failed: ({ error }) => {
      const ended = uploadVideo.error({ error, cardId, pionId, requestId });
      if (wasCanceled(error)) return [ended, giveUp()];
      logError('VIDEO FILE UPLOAD ERROR', error, { report: true });
      const tryAgain = () => dispatch(uploadVideo.prepare(film));
      if (offerUpload(error, tryAgain, () => dispatch(giveUp()))) return ended;
      showUploadErrorAlert(error);
      return [ended, giveUp()];
    },
  });
  const ending = defer(() => (update ? endOfUpdate(action$, update, film) : EMPTY));
  return concat(sending, ending);
}

const uploadEpic =
  (
    type: string,
    run: (payload: AppAction['payload'], action$: Observable<AppAction>) => Observable<AppAction>,
  ): AppEpic =>
  (action$) =>
    action$.pipe(
      ofType(type),
      mergeMap(({ payload }: AppAction) =>
        defer(() => run(payload, action$)).pipe(untilSignOut(action$), reportAndContinue),
      ),
    );

/** The placeholder goes also when its upload is not known. One that was running then ends as a failure. */
const cancelEpic =
  (type: string, failed: typeof uploadPhoto.error): AppEpic =>
  (action$) =>
    action$.pipe(
      ofType(type),
      map(({ payload }: AppAction) => {
        runningUploads.get(payload.requestId)?.(CANCELED);
        return failed({ ...payload, error: null });
      }),
    );

export const uploadPhotoEpic = uploadEpic(Types.UPLOAD_PHOTO.PREPARE, sendPhoto);
export const uploadVideoEpic = uploadEpic(Types.UPLOAD_VIDEO.PREPARE, sendVideo);
export const cancelPhotoUpload = cancelEpic(Types.UPLOAD_PHOTO.CANCEL, uploadPhoto.error);
export const cancelVideoUpload = cancelEpic(Types.UPLOAD_VIDEO.CANCEL, uploadVideo.error);
