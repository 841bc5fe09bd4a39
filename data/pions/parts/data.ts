/*
 * Holds the pions and recognition results that requests bring back, and drops them at sign-out.
 * Each success action carries the server's answer, which its handler writes under a key: the
 * item's id, the folder's id or the remote key of a picture. A created, updated or converted item
 * goes through `putPion` into `pions.byId`, and the first two also fill a slot of their own that
 * stays until the matching RESET. Deleting takes an item out of `pions.byId`, while the lists by
 * folder have their own DELETE actions.
 */
import { List } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { ERRORS } from '@/core/errors/names';
import { replaceWith, toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { CARDLESS_PIONS_CACHE } from '../../information/actions';
import type { ImmutablePion, Pion, RecognizedImageType } from '../../records';
import type { TypePlateContent } from '../actions';
import { NOT_RECOGNIZED, PionsActionTypes as Types } from '../actionTypes';

type ByPicture<Result> = Record<string, Result>;
type ByCard = Record<string, Pion[]>;

export type Data = {
  /**
   * Filled by creating, updating and converting. A fetched item goes to `pion` instead.
   */
  pions: { byId: Record<string, Pion> };
  actionPions: ByCard;
  tipPions: ByCard;
  pion: Pion | null;
  createdPion: Pion | null;
  /**
   * The `requestId` of the action that brought `createdPion`, null if it named none. The two are
   * set and cleared together.
   */
  createdPionRequestId: string | null;
  updatedPion: Pion | null;
  recognizedBrand: ByPicture<string | null>;
  recognizedModel: ByPicture<string | null>;
  recognizedProductType: ByPicture<string>;
  recognizedImage: ByPicture<RecognizedImageType | null>;
  typePlateContent: ByPicture<TypePlateContent>;
};
type PionsData = TypedMap<Data>;

const initialState = toImmutable<Data>({
  pions: { byId: {} },
  actionPions: {},
  tipPions: {},
  pion: null,
  createdPion: null,
  createdPionRequestId: null,
  updatedPion: null,
  recognizedBrand: {},
  recognizedModel: {},
  recognizedProductType: {},
  recognizedImage: {},
  typePlateContent: {},
});

const putPion = (state: PionsData, pion: Pion) =>
  state.updateIn(['pions', 'byId', pion.id], replaceWith(pion));

/**
 * Changes the list of a folder whose list is already here. For another folder the state stays as
 * it is, so no empty list appears that would look like an answer from the server. A list that is
 * here but empty still goes through `change`.
 */
const inCard = (
  state: PionsData,
  key: 'actionPions' | 'tipPions',
  cardId: string,
  change: (pions: List<ImmutablePion>) => List<ImmutablePion>,
) => state.update(key, (cards) => (cards.get(cardId) ? cards.update(cardId, List(), change) : cards));

const without = (id: string) => (pions: List<ImmutablePion>) =>
  pions.filterNot((pion) => pion.get('id') === id);

/**
 * An id that is not stored changes nothing. The slots `pion`, `createdPion` and `updatedPion` keep
 * their item even if it is the deleted one.
 */
const forget = (state: PionsData, { id }: { id: string }) => state.deleteIn(['pions', 'byId', id]);

const emptied = (key: 'pion' | 'updatedPion') => (state: PionsData) => state.set(key, null);
export const reducer = sliceReducer<PionsData>(
  initialState,
  {
    [Types.PION.SUCCESS]: (state, { pion }) => state.update('pion', replaceWith(pion)),
    [Types.PION.RESET]: emptied('pion'),

    // An answer without an item leaves the state alone, slot and request id included. `makePion`
    // looks at the slot afterwards and resets it if it holds the item just made.
    [Types.CREATE_PION.SUCCESS]: (state, { createdPion, requestId = null }) => {
      if (!createdPion) return state;
      const created = state
        .update('createdPion', replaceWith(createdPion))
        .set('createdPionRequestId', requestId);
      return putPion(created, createdPion);
    },
    [Types.CREATE_PION.RESET]: (state) => state.merge({ createdPion: null, createdPionRequestId: null }),

    [Types.UPDATE_PION.SUCCESS]: (state, { updatedPion }) =>
      putPion(state.update('updatedPion', replaceWith(updatedPion)), updatedPion),
    [Types.UPDATE_PION.RESET]: emptied('updatedPion'),
    [Types.CONVERT_PION.SUCCESS]: (state, { convertedPion }) => putPion(state, convertedPion),
    [Types.DELETE_PION.SUCCESS]: forget,
    [CARDLESS_PIONS_CACHE.DELETE_PION]: forget,

    // The new list takes the place of the folder's former one, whereas the DELETE below takes one
    // item out of it.
    [Types.ACTION_PIONS.SUCCESS]: (state, { actionPions, card }) =>
      state.updateIn(['actionPions', card], replaceWith(actionPions)),
    [Types.ACTION_PIONS.DELETE]: (state, { id, cardId }) => inCard(state, 'actionPions', cardId, without(id)),
    [Types.TIP_PIONS.SUCCESS]: (state, { cardTipPions, card }) =>
      state.updateIn(['tipPions', card], replaceWith(cardTipPions)),
    [Types.TIP_PIONS.DELETE]: (state, { id, cardId }) => inCard(state, 'tipPions', cardId, without(id)),
    [Types.TIP_PIONS.UPDATE_VIEW_STATUS]: (state, { id, cardId }) =>
      inCard(state, 'tipPions', cardId, (tips) =>
        tips.map((tip) => (tip.get('id') === id ? tip.set('read', true) : tip)),
      ),

    // Here `id` is the remote key of the picture that was looked at.
    [Types.DETECT_BRAND.SUCCESS]: (state, { detectBrand, id }) =>
      state.setIn(['recognizedBrand', id], detectBrand || NOT_RECOGNIZED),
    // The server may offer several models and the first is kept: of "A" and "B" it is "A". An
    // empty list or none at all becomes `NOT_RECOGNIZED`, so that the picture still has an entry.
    [Types.DETECT_MODEL.SUCCESS]: (state, { detectModel, id }) =>
      state.setIn(['recognizedModel', id], detectModel?.length ? detectModel[0].model : NOT_RECOGNIZED),
    [Types.DETECT_PRODUCT_TYPE.SUCCESS]: (state, { detectProductType, id }) =>
      state.setIn(['recognizedProductType', id], detectProductType || NOT_RECOGNIZED),
    // Comes once for each answer, also while the server is still reading, and the later one
    // replaces the earlier under the same key.
    [Types.RECOGNIZE_TYPE_PLATE.SUCCESS]: (state, { data, id }) =>
      state.updateIn(['recognizedImage', id], replaceWith(data)),
    // The plate's brand and model also overwrite what the separate detections found for this
    // picture, and they go in as they came, without `NOT_RECOGNIZED` for an empty one. With no
    // content, all three entries stay as they were.
    [Types.DETECT_TYPE_PLATE_CONTENT.SUCCESS]: (state, { typePlateContent, id }) =>
      typePlateContent
        ? state
            .updateIn(['typePlateContent', id], replaceWith(typePlateContent))
            .setIn(['recognizedBrand', id], typePlateContent.brand)
            .setIn(['recognizedModel', id], typePlateContent.model)
        : state,

    ...atSignOut(() => initialState),
  },
  ERRORS.PIONS.DATA_REDUCER,
);
