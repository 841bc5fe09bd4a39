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
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { CardsActionTypes } from '../../cards/actionTypes';
import { dropEntries, hasId } from '../../entries';
import type { Home, HomeInvite, ImmutableHome } from '../../records';
import * as types from '../actionTypes';
import { imageHandlers, keepUploads } from './images';
import {
  currentId,
  editCurrent,
  editHome,
  type HomesData,
  initialState,
  listed,
  put,
  requireFields,
} from './state';

const clearing = (key: 'home' | 'createdHome' | 'updatedHome') => (state: HomesData) => state.set(key, null);
const signedOut = () => initialState;

/** Whoever changes a home goes on in that home. */
const updated: Handler<HomesData> = (state, { updatedHome }) => {
  const next = state.set('updatedHome', toImmutable<Home>(updatedHome));
  const home = listed(state, updatedHome.id);
  if (!home) return next;
  const merged = deepMerge(home, updatedHome);
  return put(next, updatedHome.id, merged).set('home', merged);
};

/** A folder that is gone, or now lies in another home, is no longer a shortcut of this one. */
const folderGone: Handler<HomesData> = (state, { id }) =>
  editHome(state, currentId(state), (home) => home.update('tags', (tags) => dropEntries(tags, hasId(id))));

export const reducer = sliceReducer<HomesData>(
  initialState,
  {
    [types.HOMES.SUCCESS]: (state, { homes }) => {
      if (!Array.isArray(homes)) return state;
      const first = listed(state, state.getIn(['homes', 'allIds']).first(''));
      const { byId, allIds } = getNormalized<Home>(homes);
      const fetched = { byId: byId.map((home, id) => keepUploads(home, listed(state, id))), allIds };
      const next = state.update('homes', (stored) => reuse(stored, stored.merge(fetched)));
      return next.set('home', listed(next, currentId(state)) ?? first ?? null);
    },
    [types.HOMES.REORDER]: (state, { homeIds }) =>
      state.update('homes', (homes) => homes.set('allIds', List(homeIds))),
    [types.HOMES_CACHE.RESTORE_ORDER]: (state, { homeIds }) =>
      state.updateIn(['homes', 'allIds'], (ids) => deduplicateAllIds(List(homeIds), ids)),

    [types.HOME.SUCCESS]: requireFields(['home'], (state, { home }) => {
      if (!home.id) return state;
      const stored = listed(state, home.id);
      const fetched = reuse(stored, keepUploads(toImmutable<Home>(home), stored));
      const next = put(state, home.id, fetched);
      return currentId(state) === home.id ? next.set('home', fetched) : next;
    }),
    [types.HOME.SET]: (state, { id }) => state.set('home', listed(state, id) ?? null),
    [types.HOME.RESET]: clearing('home'),
    [types.DELETE_HOME.SUCCESS]: clearing('home'),
    [types.LEAVE_HOME.SUCCESS]: clearing('home'),
    [types.HOME_OPTIONS.SUCCESS]: requireFields(['attributes', 'homeId'], (state, { attributes, homeId }) =>
      state.updateIn(['attributes', homeId], replaceWith(attributes)),
    ),

    [types.CREATE_HOME.SUCCESS]: (state, { createdHome }) => {
      const home = toImmutable<Home>(createdHome);
      return state.set('createdHome', home).set('home', home);
    },
    [types.CREATE_HOME.RESET]: clearing('createdHome'),
    [types.UPDATE_HOME.SUCCESS]: updated,
    [types.UPDATE_HOME_IMAGE.SUCCESS]: updated,
    [types.UPDATE_HOME.RESET]: clearing('updatedHome'),

    [types.HOMES_CACHE.ADD_HOME]: requireFields(['createdHome'], (state, { createdHome }) =>
      put(state, createdHome.id, toImmutable<Home>(createdHome)).update('homes', (homes) =>
        homes.update('allIds', (ids) => deduplicateAllIds(ids, List([createdHome.id]))),
      ),
    ),
    [types.HOMES_CACHE.DELETE_HOME]: (state, { id }) =>
      state.update('homes', (homes) =>
        homes
          .update('byId', (byId) => byId.delete(id))
          .update('allIds', (ids) => ids.filterNot((other) => other === id)),
      ),
    [types.HOMES_CACHE.UPDATE_HOME]: requireFields(['updatedHome'], (state, { updatedHome }) =>
      editHome(state, updatedHome.id, (home) => deepMerge(home, updatedHome)),
    ),

    [types.HOMES_CACHE.UPDATE_HOME_TAG]: (state, { updatedTag }) =>
      editHome(state, currentId(state), (home) =>
        home.update('tags', (tags) =>
          tags?.map((tag) => (hasId(updatedTag.id)(tag) ? deepMerge(tag, updatedTag) : tag)),
        ),
      ),
    // The tags of the current home, unless `homeId` names another.
    [types.HOMES_CACHE.UPDATE_HOME_TAGS]: (state, { updatedTags, homeId = currentId(state) }) =>
      listed(state, homeId)
        ? editHome(state, homeId, (home) => home.update('tags', replaceWith(updatedTags)))
        : state,
    [CardsActionTypes.MOVE_CARD.SUCCESS]: folderGone,
    [CardsActionTypes.DELETE_CARD.SUCCESS]: folderGone,

    [types.HOMES_CACHE.UPDATE_USER_IMAGE_IN_USERS]: (state, { id, image }) => {
      if (!state.get('home')?.get('users')) return state;
      const withImage = (home: ImmutableHome) =>
        home.update('users', (users) =>
          users?.map((user) => (hasId(id)(user) ? user.update('image', replaceWith(image)) : user)),
        );
      return editCurrent(state, withImage).update('homes', (homes) =>
        homes.update('byId', (byId) => byId.map(withImage)),
      );
    },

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

    [DEAUTHENTICATE.REQUEST]: signedOut,
    [DELETE_USER.REQUEST]: signedOut,
  },
  ERRORS.HOMES.DATA_REDUCER,
);
