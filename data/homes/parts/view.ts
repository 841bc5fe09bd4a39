import { requestFlags, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { HomeInvite } from '../../records';
import * as types from '../actionTypes';

export type View = {
  homesLoading: boolean;
  homesError: unknown;
  homeLoading: boolean;
  homeError: unknown;
  homeCreateLoading: boolean;
  homeCreated: boolean;
  homeCreateError: unknown;
  homeUpdateLoading: boolean;
  homeUpdated: boolean;
  homeUpdateError: unknown;
  homeImageUpdateLoading: boolean;
  homeImageUpdated: boolean;
  homeImageUpdateError: unknown;
  /** True when an invitation was sent. */
  homeShared: boolean | null;
  homeDeleteLoading: boolean;
  homeDeleted: boolean;
  homeDeleteError: unknown;
  shortcutCreateLoading: boolean;
  shortcutCreated: boolean;
  shortcutCreateError: unknown;
  shortcutDeleteLoading: boolean;
  shortcutDeleted: boolean;
  shortcutDeleteError: unknown;
  homeTagsUpdateLoading: boolean;
  homeTagsUpdated: boolean;
  homeTagsUpdateError: unknown;
  /** The invitation that a push message announced, while it is shown. */
  homeInvite: HomeInvite | null;
};

const initialState = toImmutable<View>({
  homesLoading: false,
  homesError: null,
  homeLoading: false,
  homeError: null,
  homeCreateLoading: false,
  homeCreated: false,
  homeCreateError: null,
  homeUpdateLoading: false,
  homeUpdated: false,
  homeUpdateError: null,
  homeImageUpdateLoading: false,
  homeImageUpdated: false,
  homeImageUpdateError: null,
  homeShared: null,
  homeDeleteLoading: false,
  homeDeleted: false,
  homeDeleteError: null,
  shortcutCreateLoading: false,
  shortcutCreated: false,
  shortcutCreateError: null,
  shortcutDeleteLoading: false,
  shortcutDeleted: false,
  shortcutDeleteError: null,
  homeTagsUpdateLoading: false,
  homeTagsUpdated: false,
  homeTagsUpdateError: null,
  homeInvite: null,
});

type RequestName = { [Key in keyof View]: Key extends `${infer Name}Loading` ? Name : never }[keyof View];

const flags = (family: Parameters<typeof requestFlags>[0], name: RequestName, done?: keyof View) =>
  requestFlags<View>(family, { loading: `${name}Loading`, done, error: `${name}Error` });

const signedOut = () => initialState;

export const reducer = sliceReducer(initialState, {
  ...flags(types.HOMES, 'homes'),
  ...flags(types.HOME, 'home'),
  ...flags(types.CREATE_HOME, 'homeCreate', 'homeCreated'),
  ...flags(types.UPDATE_HOME, 'homeUpdate', 'homeUpdated'),
  ...flags(types.UPDATE_HOME_IMAGE, 'homeImageUpdate', 'homeImageUpdated'),
  // For the person, leaving a home and deleting it are one thing.
  ...flags(types.DELETE_HOME, 'homeDelete', 'homeDeleted'),
  ...flags(types.LEAVE_HOME, 'homeDelete', 'homeDeleted'),
  ...flags(types.CREATE_SHORTCUT, 'shortcutCreate', 'shortcutCreated'),
  ...flags(types.DELETE_SHORTCUT, 'shortcutDelete', 'shortcutDeleted'),
  ...flags(types.UPDATE_HOME_TAGS, 'homeTagsUpdate', 'homeTagsUpdated'),

  [types.SHARE_HOME.SUCCESS]: (state) => state.set('homeShared', true),
  [types.SHARE_HOME.RESET]: (state) => state.set('homeShared', null),
  [types.HOME_INVITE.ADD]: (state, { homeInvite }) =>
    homeInvite ? state.set('homeInvite', toImmutable<HomeInvite>(homeInvite)) : state,
  [types.HOME_INVITE.REMOVE]: (state) => state.set('homeInvite', null),

  [DEAUTHENTICATE.REQUEST]: signedOut,
  [DELETE_USER.REQUEST]: signedOut,
});
