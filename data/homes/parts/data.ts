/*
 * Turns answers and local changes into the state of the homes: entries by id, a separate list of
 * ids that gives their order, and beside these the invitations, articles, options and the home
 * last created or updated. Creating a home takes two actions, one that fills createdHome and a
 * HOMES_CACHE one that puts the home in the list. An entry and its id are stored apart, so adding
 * or deleting a home has to change both. Optimistic changes are undone through TAKE_BACK, which
 * compares two snapshots of the store.
 */
import { List } from 'immutable';
import { type Handler, sliceReducer } from '@/core/actions/slices';
import { ERRORS } from '@/core/errors/names';
import {
  deduplicateAllIds,
  deepMerge,
  getNormalized,
  replaceWith,
  reuse,
  toImmutable,
} from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import type { RootState } from '@/core/store/types';
import { type ShownChange, TAKE_BACK, without } from '@/core/takeBack';
import { atSignOut } from '../../atSignOut';
import { CardsActionTypes } from '../../cards/actionTypes';
import { dropEntries, hasId } from '../../entries';
import type { Home, HomeInvite } from '../../records';
import * as types from '../actionTypes';
import { imageHandlers, keepUploads, withoutUploads } from './images';
import { editHome, editHomes, type HomesData, initialState, listed, put, requireFields } from './state';

const clearing = (key: 'createdHome' | 'updatedHome') => (state: HomesData) => state.set(key, null);
/**
 * Takes the whole store, not this slice, because the snapshots in a TAKE_BACK payload are root
 * states.
 */
const storedHomes = (state: RootState) => state.getIn(['homes', 'data', 'homes']);

/**
 * Merges instead of replacing, since an edit may hold only a few fields: showLeftFacts sends just
 * the id and the facts that were left.
 */
const merged: Handler<HomesData> = (state, { updatedHome }) =>
  editHome(state, updatedHome.id, (home) => deepMerge(home, updatedHome));

/**
 * Changes the entry in the list and also keeps the answer itself in updatedHome, until
 * UPDATE_HOME.RESET clears it.
 */
const updated: Handler<HomesData> = (state, payload, action) =>
  merged(state, payload, action).set('updatedHome', toImmutable<Home>(payload.updatedHome));

/** A folder that is gone, or now lies in another home, is no longer a shortcut of the one where it was. */
const folderGone: Handler<HomesData> = (state, { id }) =>
  editHomes(state, (home) => home.update('tags', (tags) => dropEntries(tags, hasId(id))));

export const reducer = sliceReducer<HomesData>(
  initialState,
  {
    [types.HOMES.SUCCESS]: (state, { homes }) => {
      // fetchHomes passes on an answer without a list as it came, and the stored homes then stay
      // as they are.
      if (!Array.isArray(homes)) return state;
      const { byId, allIds } = getNormalized<Home>(homes);
      const fetched = { byId: byId.map((home, id) => keepUploads(home, listed(state, id))), allIds };
      // This merge is shallow, so byId and allIds are each replaced whole: stored ids [a, b] and
      // fetched ids [b, c] give [b, c], not a union.
      return state.update('homes', (stored) => reuse(stored, stored.merge(fetched)));
    },
    // While the person arranged them, one may have come or gone.
    [types.HOMES.REORDER]: (state, { homeIds }) =>
      state.updateIn(['homes', 'allIds'], (ids) =>
        deduplicateAllIds(
          List<string>(homeIds).filter((id) => ids.includes(id)),
          ids,
        ),
      ),
    // The current homes go in along with both snapshots, as other changes may have arrived between
    // the request and its failure.
    [TAKE_BACK]: (state, { before, after }: ShownChange) =>
      state.update('homes', (homes) => without(homes, storedHomes(before), storedHomes(after))),

    [types.HOME.SUCCESS]: requireFields(['home'], (state, { home }) => {
      if (!home.id) return state;
      // Read before the put, because the old entry is needed twice: by keepUploads and by reuse.
      const stored = listed(state, home.id);
      return put(state, home.id, reuse(stored, keepUploads(toImmutable<Home>(home), stored)));
    }),
    [types.HOME_OPTIONS.SUCCESS]: requireFields(['attributes', 'homeId'], (state, { attributes, homeId }) =>
      state.updateIn(['attributes', homeId], replaceWith(attributes)),
    ),

    // Leaves the list alone. createHomeEpic sends homesCache.addHome next, and that adds the entry
    // and its id.
    [types.CREATE_HOME.SUCCESS]: (state, { createdHome }) =>
      state.set('createdHome', toImmutable<Home>(createdHome)),
    [types.CREATE_HOME.RESET]: clearing('createdHome'),
    [types.UPDATE_HOME.SUCCESS]: updated,
    [types.UPDATE_HOME_IMAGE.SUCCESS]: updated,
    [types.UPDATE_HOME.RESET]: clearing('updatedHome'),

    [types.HOMES_CACHE.ADD_HOME]: requireFields(['createdHome'], (state, { createdHome }) =>
      put(state, createdHome.id, toImmutable<Home>(createdHome)).update('homes', (homes) =>
        homes.update('allIds', (ids) => deduplicateAllIds(ids, List([createdHome.id]))),
      ),
    ),
    // An id that is not there changes nothing, so a repeated deletion does no harm. Choosing the
    // next home in view is left to loseHomes, which sends home.set ahead of this.
    [types.HOMES_CACHE.DELETE_HOME]: (state, { id }) =>
      state.update('homes', (homes) =>
        homes
          .update('byId', (byId) => byId.delete(id))
          .update('allIds', (ids) => ids.filterNot((other) => other === id)),
      ),
    [types.HOMES_CACHE.UPDATE_HOME]: requireFields(['updatedHome'], merged),

    // The payload names no home, so the tag is looked for in all of them.
    [types.HOMES_CACHE.UPDATE_HOME_TAG]: (state, { updatedTag }) =>
      editHomes(state, (home) =>
        home.update('tags', (tags) =>
          tags?.map((tag) => (hasId(updatedTag.id)(tag) ? deepMerge(tag, updatedTag) : tag)),
        ),
      ),
    // The answer's list replaces the old one, so a removed shortcut disappears, which a merge by
    // entry would not achieve.
    [types.HOMES_CACHE.UPDATE_HOME_TAGS]: (state, { updatedTags, homeId }) =>
      editHome(state, homeId, (home) => home.update('tags', replaceWith(updatedTags))),
    [CardsActionTypes.MOVE_CARD.SUCCESS]: folderGone,
    [CardsActionTypes.DELETE_CARD.FETCH]: folderGone,

    [types.HOMES_CACHE.UPDATE_USER_IMAGE_IN_USERS]: (state, { id, image }) =>
      editHomes(state, (home) =>
        home.update('users', (users) =>
          users?.map((user) => (hasId(id)(user) ? user.update('image', replaceWith(image)) : user)),
        ),
      ),

    [types.PENDING_HOME_INVITES.SUCCESS]: requireFields(['homeInvites'], (state, { homeInvites }) =>
      state.update('homeInvites', replaceWith(homeInvites)),
    ),
    [types.HOMES_CACHE.ADD_HOME_INVITE]: requireFields(['homeInvite'], (state, { homeInvite }) =>
      state.update('homeInvites', (invites) =>
        invites.some(hasId(homeInvite.id)) ? invites : invites.push(toImmutable<HomeInvite>(homeInvite)),
      ),
    ),
    [types.HOMES_CACHE.REMOVE_HOME_INVITE]: requireFields(['inviteId'], (state, { inviteId }) =>
      state.update('homeInvites', (invites) => dropEntries(invites, hasId(inviteId))),
    ),
    [types.HOME_FEEDS.SUCCESS]: requireFields(['homeFeed'], (state, { homeFeed }) =>
      state.update('homeFeeds', replaceWith(homeFeed)),
    ),

    ...imageHandlers,

    // The defaults cover a start with nothing stored. withoutUploads has to run on the result of
    // withStored, or the homes that come from storage would miss it.
    [REHYDRATE]: (state, { homes } = {}) => editHomes(withStored(state, homes?.get('data')), withoutUploads),
    ...atSignOut(() => initialState),
  },
  ERRORS.HOMES.DATA_REDUCER,
);
