/*
 * Keeps how requests about homes stand, together with two more facts: that an invitation was sent,
 * and which announced invitation is on show. One table yields both the idle state and the request
 * handlers, and the handlers for sharing and invitations work on the same state. Signing out puts
 * the initial state back.
 */
import { requestView, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import type { HomeInvite } from '../../records';
import * as types from '../actionTypes';

/**
 * The selectors read names built from these keys, such as `homeDeleteLoading` from `homeDelete`,
 * so a key cannot be renamed here alone.
 */
const requests = requestView({
  homes: [null, types.HOMES],
  home: [null, types.HOME],
  homeCreate: ['homeCreated', types.CREATE_HOME],
  homeUpdate: ['homeUpdated', types.UPDATE_HOME],
  homeImageUpdate: ['homeImageUpdated', types.UPDATE_HOME_IMAGE],
  // For the person, leaving a home and deleting it are one thing.
  homeDelete: ['homeDeleted', types.DELETE_HOME, types.LEAVE_HOME],
  shortcutCreate: ['shortcutCreated', types.CREATE_SHORTCUT],
  shortcutDelete: ['shortcutDeleted', types.DELETE_SHORTCUT],
  homeTagsUpdate: ['homeTagsUpdated', types.UPDATE_HOME_TAGS],
});

export type View = typeof requests.idle & {
  /** True when an invitation was sent. */
  homeShared: boolean | null;
  /** The invitation that a push message announced, while it is shown. */
  homeInvite: HomeInvite | null;
};

const initialState = toImmutable<View>({ ...requests.idle, homeShared: null, homeInvite: null });

export const reducer = sliceReducer<TypedMap<View>>(initialState, {
  ...requests.handlers,
  [types.SHARE_HOME.SUCCESS]: (state) => state.set('homeShared', true),
  [types.SHARE_HOME.RESET]: (state) => state.set('homeShared', null),
  // A later announcement replaces the one on show.
  [types.HOME_INVITE.ADD]: (state, { homeInvite }) =>
    homeInvite ? state.set('homeInvite', toImmutable<HomeInvite>(homeInvite)) : state,
  [types.HOME_INVITE.REMOVE]: (state) => state.set('homeInvite', null),

  ...atSignOut(() => initialState),
});
