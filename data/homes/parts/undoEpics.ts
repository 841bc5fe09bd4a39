import { combineEpics } from 'redux-observable';
import { undoEpic } from '@/core/request/undo';
import type { RootState } from '@/core/store/types';
import { home, homesCache } from '../actions';
import * as types from '../actionTypes';
import { getAllHomesIDs, getHomeById } from '../selectors';

/** The home is also fetched again: it may be only the answer that was lost. */
const restoreImages = (state: RootState, payload: { home?: string; homeId?: string }) => {
  const before = getHomeById(state, payload.home ?? payload.homeId);
  return before ? [homesCache.restoreImages({ before }), home.fetch({ id: before.get('id') })] : [];
};

/** The order of homes and their favourite images change under the finger, and go back when that is not saved. */
export const undoEpics = combineEpics(
  undoEpic({ FETCH: types.HOMES.REORDER, ...types.REORDER_HOMES }, (state) => [
    homesCache.restoreOrder({ homeIds: getAllHomesIDs(state).toArray() }),
  ]),
  undoEpic(types.ADD_HOME_IMAGE, restoreImages),
  undoEpic(types.DELETE_HOME_IMAGE, restoreImages),
  undoEpic({ FETCH: types.HOME_IMAGES.REORDER, ...types.REORDER_HOME_IMAGES }, restoreImages),
);
