/*
 * Sends pictures to be recognized, looks for manuals, converts items and rotates photos, and turns
 * each answer into actions for the reducers. In most epics a FETCH action supplies the variables,
 * `done` maps the answer together with the action that asked for it, and `failed` makes the error
 * action. Recognition results go to the data reducer by remote key. Conversion and rotation change
 * existing items, so they must also reach the copies kept for folders or the inbox, and rotation
 * tells the open photo screen as well.
 */
import { ofType } from 'redux-observable';
import { switchMap } from 'rxjs';
import { ACTIONS } from '@/core/analytics/events';
import { PionConvertStatuses } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import { requestEpic, toActions, untilSignOut } from '@/core/request/epics';
import { RouteNames } from '@/core/routeNames';
import type { AppEpic } from '@/core/store/types';
import { cache } from '../cards/actions';
import { getPionByIdFromCard } from '../cards/pionSelectors';
import { generalCache } from '../general/actions';
import { cardlessPionsCache } from '../information/actions';
import { getCardlessPionById } from '../information/selectors';
import type { ImmutablePion } from '../records';
import { tellNotSaved } from '../tellNotSaved';
import {
  convertPion,
  detectBrand,
  detectModel,
  detectProductType,
  detectTypePlateContent,
  findAndCreatePdfPion,
  recognizeTypePlate,
  updateFileRotation,
} from './actions';
import { PionsActionTypes as Types } from './actionTypes';
import {
  DetectBrand,
  DetectModel,
  DetectProductType,
  DetectTypePlateContent,
  FindAndCreatePDFPion,
  RecognizeTypePlate,
  RotateImage,
  UpdatePion,
} from './documents';
import { logPion, openScreen, tellScreen } from './parts/answers';

// What was read off a picture is kept under the picture's remote key. An empty result is an answer too. While the server
// is still reading, each of its answers says so after some twenty seconds, and it is asked again.

export const detectBrandEpic = requestEpic({
  on: Types.DETECT_BRAND.FETCH,
  latest: true,
  document: DetectBrand,
  options: { isApart: true },
  // The answer does not say which picture it belongs to as the reducer needs it, so the key is
  // taken from the request. Placed last, it wins over any `id` in the answer.
  done: (answer, { remoteKey: id }) => detectBrand.success({ ...answer, id }),
  failed: detectBrand.error,
});

export const detectModelEpic = requestEpic({
  on: Types.DETECT_MODEL.FETCH,
  latest: true,
  document: DetectModel,
  options: { isApart: true },
  done: (answer, { remoteKey: id }) => detectModel.success({ ...answer, id }),
  failed: detectModel.error,
});

export const detectProductTypeEpic = requestEpic({
  on: Types.DETECT_PRODUCT_TYPE.FETCH,
  latest: true,
  document: DetectProductType,
  options: { isApart: true },
  done: (answer, { remoteKey: id }) => detectProductType.success({ ...answer, id }),
  failed: detectProductType.error,
});

/** The pages of a scan are read side by side. */
export const recognizeTypePlateEpic = requestEpic({
  on: Types.RECOGNIZE_TYPE_PLATE.FETCH,
  // Keyed by picture, so that asking again for one page does not disturb the reading of another.
  latest: ({ remoteKey }) => remoteKey,
  document: RecognizeTypePlate,
  options: { isApart: true },
  // Even an unfinished answer is stored, and then the same picture is asked for again. This goes
  // on until an answer is no longer pending or the request fails; there is no limit on the number
  // of rounds.
  done: ({ typePlate: data }, { remoteKey }) => [
    recognizeTypePlate.success({ data, id: remoteKey }),
    data?.isPending && recognizeTypePlate.fetch({ remoteKey }),
  ],
  failed: recognizeTypePlate.error,
});

export const detectTypePlateContentEpic = requestEpic({
  on: Types.DETECT_TYPE_PLATE_CONTENT.FETCH,
  latest: true,
  document: DetectTypePlateContent,
  options: { isApart: true },
  // Unlike above, a pending answer is not stored but just asked for again. Success also overwrites
  // the picture's recognized brand and model, which half-read content would spoil.
  done: (answer, { remoteKey }) =>
    answer.typePlateContent?.isPending
      ? detectTypePlateContent.fetch({ remoteKey })
      : detectTypePlateContent.success({ ...answer, id: remoteKey }),
  failed: detectTypePlateContent.error,
});

/**
 * `switchMap` lets go of an earlier search when a new one starts, whatever folder it was for, and
 * signing out ends the wait as well.
 */
export const findAndCreatePdfPionEpic: AppEpic = (action$, _, { request }) =>
  action$.pipe(
    ofType(Types.FIND_AND_CREATE_PDF_PION.FETCH),
    switchMap(({ card, pionType, payload }) =>
      request(FindAndCreatePDFPion, { card, type: pionType, payload }).pipe(
        toActions({
          // The item is put into its folder first, and then the success action ends
          // `fetchingManuals`.
          done: ({ pion: createdPion }) => [
            cache.addCardPion({ createdPion }),
            findAndCreatePdfPion.success(),
          ],
          failed: findAndCreatePdfPion.error,
        }),
        untilSignOut(action$),
      ),
    ),
  );

export const convertPionEpic = requestEpic({
  on: Types.CONVERT_PION.FETCH,
  // Whoever has cancelled a conversion need not hear of its failure.
  latest: ({ pion: sent }) => sent.id,
  document: UpdatePion,
  // The item in the action is itself the set of variables, so it must have the shape that the
  // `UpdatePion` document takes.
  variables: ({ pion: sent }) => sent,
  // A conversion can fail in an answer that arrived without error: there is no item, or its status
  // is `CONVERT_ERROR`. Both become an error with `pionId`, which the view reducer needs to clear
  // this one mark instead of all.
  done: ({ pion: convertedPion }, { pion: sent, updatedInActivityTab }) => {
    if (!convertedPion || convertedPion.payload?.status === PionConvertStatuses.CONVERT_ERROR) {
      return convertPion.error({ error: 'convert error', pionId: sent.id });
    }
    logPion(ACTIONS.CONVERT_PION, convertedPion);
    // The first action stores the item and ends its converting mark, the second renews the copy in
    // the folder. The activity list is updated if the request came with `updatedInActivityTab`.
    return [
      convertPion.success({ convertedPion }),
      cache.updateCardPion({ updatedPion: convertedPion }),
      updatedInActivityTab &&
        generalCache.updateActivityPion({ updatedPion: convertedPion, updatedInActivityTab }),
    ];
  },
  failed: tellNotSaved(convertPion.error),
});

/**
 * `pion` is the item as it was when the rotation was asked for. Without a `cardId` it is looked up
 * in the inbox.
 */
type Rotation = { cardId?: string | null; pion: ImmutablePion; fileId: string };

export const fileRotation = requestEpic({
  on: Types.IMAGE_ROTATION.FETCH,
  latest: ({ fileId }: Rotation) => fileId,
  document: RotateImage,
  variables: ({ fileId }: Rotation) => ({ id: fileId }),
  // Noted on sending, since another screen may be open when the answer comes. If no photo screen
  // was open this is null, and `tellScreen` then does nothing.
  remember: () => openScreen(RouteNames.PHOTO),
  done: ({ rotateImage }, { cardId, pion, fileId }, { state, remembered: photoScreen }) => {
    const [pionId, homeId] = [pion.get('id'), pion.get('home') ?? null];
    // Merges the answer into the one photo with this id. Of photos "a" and "b", with `fileId` "b",
    // "a" stays untouched; if "b" has been removed meanwhile, the list keeps its contents.
    const withRotated = (of: ImmutablePion) =>
      of.update('photos', (photos) =>
        photos?.map((photo) => (photo.get('id') === fileId ? photo.merge(toImmutable(rotateImage)) : photo)),
      );
    // Photos may have come and gone since this was asked for, or the whole item.
    const stored = cardId
      ? getPionByIdFromCard(state, cardId, pionId)
      : getCardlessPionById(state, homeId, pionId);
    // The stored item is preferred because it has the later changes. If it is not found, the
    // screen still gets the rotated photo in the item that was sent, provided it shows that same
    // item.
    tellScreen(photoScreen, { pion: withRotated(stored ?? pion) }, pionId);
    if (cardId) return updateFileRotation.success({ cardId, pionId, fileId, rotateImage });
    // Here the whole item is written back, so it has to be built from the stored one: the older
    // `pion` would undo later changes. If the item is gone no update is sent, which keeps a
    // deleted one from returning.
    return stored && cardlessPionsCache.updatePion({ pion: withRotated(stored), homeId });
  },
  failed: tellNotSaved(updateFileRotation.error),
});
