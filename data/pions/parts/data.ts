import { fromJS, Map as ImmutableMap, List, type MapOf } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { ERRORS } from '@/core/errors/names';
import { deduplicateAllIds, deepMerge, getNormalized, reuse } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { CARDLESS_PIONS_CACHE } from '../../information/actions';
import { NAVIGATION_RESET } from '../../navigation/actionTypes';
import type { Stored } from '../../records';
import { NOT_RECOGNIZED, PionsActionTypes as Types } from '../actionTypes';

type ByPicture<Result> = ImmutableMap<string, Result>;
type OfCard = ImmutableMap<string, List<Stored>>;

export type PionsData = MapOf<{
  pions: MapOf<{ byId: ImmutableMap<string, Stored>; allIds: List<string> }>;
  actionPions: OfCard;
  tipPions: OfCard;
  pion: Stored | null;
  createdPion: Stored | null;
  updatedPion: Stored | null;
  recognizedBrand: ByPicture<string | null>;
  recognizedModel: ByPicture<string | null>;
  recognizedProductType: ByPicture<string>;
  recognizedImage: ByPicture<Stored>;
  typePlateContent: ByPicture<Stored>;
}>;

export const initialState: PionsData = ImmutableMap({
  pions: ImmutableMap({ byId: ImmutableMap(), allIds: List() }),
  actionPions: ImmutableMap(),
  tipPions: ImmutableMap(),
  pion: null,
  createdPion: null,
  updatedPion: null,
  recognizedBrand: ImmutableMap(),
  recognizedModel: ImmutableMap(),
  recognizedProductType: ImmutableMap(),
  recognizedImage: ImmutableMap(),
  typePlateContent: ImmutableMap(),
}) as PionsData;

/** Puts a plain value of the server in place of the stored one; what is the same in both stays as it is. */
const put = (state: PionsData, path: string[], value: unknown): PionsData =>
  state.updateIn(path, (stored) => reuse(stored, fromJS(value))) as PionsData;

const putPion = (state: PionsData, pion: { id: string }) => put(state, ['pions', 'byId', pion.id], pion);

const inCard = (
  state: PionsData,
  key: 'actionPions' | 'tipPions',
  cardId: string,
  change: (pions: List<Stored>) => List<Stored>,
) => state.update(key, (cards) => (cards.get(cardId) ? cards.update(cardId, List(), change) : cards));

const without = (id: string) => (pions: List<Stored>) => pions.filterNot((pion) => pion.get('id') === id);

const forget = (state: PionsData, { id }: { id: string }) =>
  state.update('pions', (pions) =>
    pions
      .update('byId', (all) => all.delete(id))
      .update('allIds', (ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : ids)),
  );

const emptied = (key: 'pion' | 'createdPion' | 'updatedPion') => (state: PionsData) => state.set(key, null);
const signedOut = () => initialState;

export const reducer = sliceReducer<PionsData>(
  initialState,
  {
    [Types.ALL_PIONS.SUCCESS]: (state, { pions }) => {
      const { byId, allIds } = getNormalized(pions);
      return state.update('pions', (stored) =>
        stored
          .update('byId', (all) => deepMerge(all, byId))
          .update('allIds', (ids) => deduplicateAllIds(allIds, ids)),
      );
    },
    [Types.PION.SUCCESS]: (state, { pion }) => put(state, ['pion'], pion),
    [Types.PION.RESET]: emptied('pion'),

    [Types.CREATE_PION.SUCCESS]: (state, { createdPion }) => {
      if (!createdPion) return state;
      return putPion(put(state, ['createdPion'], createdPion), createdPion).update('pions', (pions) =>
        pions.update('allIds', (ids) => deduplicateAllIds(ids, List([createdPion.id]))),
      );
    },
    [Types.CREATE_PION.RESET]: emptied('createdPion'),
    [NAVIGATION_RESET]: emptied('createdPion'),

    [Types.UPDATE_PION.SUCCESS]: (state, { updatedPion }) =>
      putPion(put(state, ['updatedPion'], updatedPion), updatedPion),
    [Types.UPDATE_PION.RESET]: emptied('updatedPion'),
    [Types.CONVERT_PION.SUCCESS]: (state, { convertedPion }) => putPion(state, convertedPion),
    [Types.DELETE_PION.SUCCESS]: forget,
    [CARDLESS_PIONS_CACHE.DELETE_PION]: forget,

    [Types.ACTION_PIONS.SUCCESS]: (state, { actionPions, card }) =>
      put(state, ['actionPions', card], actionPions),
    [Types.ACTION_PIONS.DELETE]: (state, { id, cardId }) => inCard(state, 'actionPions', cardId, without(id)),
    [Types.TIP_PIONS.SUCCESS]: (state, { cardTipPions, card }) =>
      put(state, ['tipPions', card], cardTipPions),
    [Types.TIP_PIONS.DELETE]: (state, { id, cardId }) => inCard(state, 'tipPions', cardId, without(id)),
    [Types.TIP_PIONS.UPDATE_VIEW_STATUS]: (state, { id, cardId }) =>
      inCard(state, 'tipPions', cardId, (tips) =>
        tips.map((tip) => (tip.get('id') === id ? tip.set('read', true) : tip)),
      ),

    // Here `id` is the remote key of the picture that was looked at.
    [Types.DETECT_BRAND.SUCCESS]: (state, { detectBrand, id }) =>
      state.setIn(['recognizedBrand', id], detectBrand || NOT_RECOGNIZED),
    [Types.DETECT_MODEL.SUCCESS]: (state, { detectModel, id }) =>
      state.setIn(['recognizedModel', id], detectModel?.length ? detectModel[0].model : NOT_RECOGNIZED),
    [Types.DETECT_PRODUCT_TYPE.SUCCESS]: (state, { detectProductType, id }) =>
      state.setIn(['recognizedProductType', id], detectProductType || NOT_RECOGNIZED),
    [Types.RECOGNIZE_TYPE_PLATE.SUCCESS]: (state, { data, id }) => put(state, ['recognizedImage', id], data),
    [Types.DETECT_TYPE_PLATE_CONTENT.SUCCESS]: (state, { typePlateContent, id }) =>
      typePlateContent
        ? put(state, ['typePlateContent', id], typePlateContent)
            .setIn(['recognizedBrand', id], typePlateContent.brand)
            .setIn(['recognizedModel', id], typePlateContent.model)
        : state,

    [DEAUTHENTICATE.REQUEST]: signedOut,
    [DELETE_USER.REQUEST]: signedOut,
  },
  ERRORS.PIONS.DATA_REDUCER,
);
