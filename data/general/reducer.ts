/*
 * Builds the reducer of the general slice from maps that pair an action type with a handler, one
 * map for each subject, merged at the end and handed to `sliceReducer` together with the initial
 * state. A handler gets the state, the payload and the action, and returns the next state. Where
 * storing values is enough, the small factories `set`, `take` and `put` make the handler, and
 * `all` chains several of them. What needs more logic is written inline or comes from the modules
 * under `parts`.
 */
import { type Handler, type Handlers, sliceReducer } from '@/core/actions/slices';
import { appErrorViewTypes } from '@/core/errors/appError';
import { replaceWith, toImmutable } from '@/core/immutable';
import { APP_ERROR } from '@/core/session/actions';
import { REHYDRATE, TAKE_OVER } from '@/core/store/rehydrate';
import type { ImmutableFields, PathIn } from '@/core/typedMap';
import { atSignOut } from '../atSignOut';
import { DELETE_HOME, HOME, HOMES_CACHE, LEAVE_HOME } from '../homes/actionTypes';
import { followPions } from '../pions/copies';
import * as types from './actions';
import { VIEW_MODE } from './constants';
import * as activity from './parts/activity';
import { followLanguage, rehydrate, signIn, signOut } from './parts/session';
import { COMPLETED_SLIDERS, type General, type GeneralState, initialState } from './parts/state';
import * as timeline from './parts/timeline';

export type GeneralSlice = General;

/**
 * The payload comes second and the whole action third, for handlers whose data lies on the action
 * itself, such as `options` and `status` below.
 */
type Change = Handler<GeneralState>;

/** Sets these values, whatever the action carries. */
const set =
  (values: ImmutableFields<General>): Change =>
  (state) =>
    state.merge(values);
/** Takes over the fields of these names. */
const take =
  (...names: (keyof General)[]): Change =>
  (state, payload) =>
    state.merge(Object.fromEntries(names.map((name) => [name, payload[name]])));
/** Stores one field of the payload at a path. What is the same as before keeps its identity. */
const put =
  <const Path extends readonly unknown[]>(field: string, path: Path & PathIn<General, Path>): Change =>
  (state, payload) =>
    state.updateIn<Path>(path, replaceWith(payload[field]));
/**
 * Runs the changes from left to right. Each one gets the state the one before it returned, but the
 * same payload and action, so where two write the same field the last one wins.
 */
const all =
  (...changes: Change[]): Change =>
  (state, payload, action) =>
    changes.reduce((next, change) => change(next, payload, action), state);

/**
 * The name serves twice, as field of the payload and as key under `userData`: a payload `{ image
 * }` ends up at `userData.image`.
 */
const intoUserData = (field: keyof General['userData']) => put(field, ['userData', field]);
/**
 * `as const` keeps this a tuple of literal names, which a typed path needs; a plain `string[]`
 * would lose them.
 */
const HOMES_COUNT = ['userData', 'homesCount'] as const;

/**
 * Takes the flag out of the payload and keeps the rest as one object: `{ isSignUpDataValidated:
 * true, email }` stores `true` and `{ email }`. An earlier `validateSignUpDataError` stays until
 * the RESET action clears it.
 */
const validated: Change = (state, { isSignUpDataValidated, ...validatedSignUpData }) =>
  state.merge({ isSignUpDataValidated, validatedSignUpData });
/**
 * Touches only the error; the flag and the data of an earlier validation stay as they were.
 */
const notValidated: Change = (state, { error }) => state.set('validateSignUpDataError', error);

/**
 * `FETCH_USER.SUCCESS` spreads one payload over two levels: names, email and `hasPassword` go to
 * the top of the slice, the other three into `userData`. `take` writes each name it was given, so
 * the payload must carry them all: a missing one replaces the stored value with `undefined`.
 */
const account: Handlers<GeneralState> = {
  [types.AUTHENTICATE.REQUEST]: signIn,
  ...atSignOut(signOut),
  [types.SIGNED_UP.REQUEST]: set({ signedUp: true, checkHomeInvites: false }),

  [types.VALIDATE_SIGN_UP_DATA.SUCCESS]: validated,
  [types.VALIDATE_FACEBOOK_SIGN_UP_DATA.SUCCESS]: validated,
  [types.VALIDATE_GOOGLE_SIGN_UP_DATA.SUCCESS]: validated,
  [types.VALIDATE_SIGN_UP_DATA.ERROR]: notValidated,
  [types.VALIDATE_FACEBOOK_SIGN_UP_DATA.ERROR]: notValidated,
  [types.VALIDATE_GOOGLE_SIGN_UP_DATA.ERROR]: notValidated,
  [types.VALIDATE_SIGN_UP_DATA.RESET]: set({
    isSignUpDataValidated: false,
    validatedSignUpData: null,
    validateSignUpDataError: null,
  }),

  [types.FETCH_USER.SUCCESS]: all(
    take('firstName', 'lastName', 'email', 'hasPassword'),
    ...(['image', 'settings', 'createdAt'] as const).map(intoUserData),
  ),
  [types.UPDATE_USER.SUCCESS]: take('acceptTerms', 'acceptPrivacy'),
  [types.UPDATE_USER_NAME]: take('firstName', 'lastName'),
  [types.UPDATE_USER_IMAGE.SUCCESS]: all(intoUserData('image'), set({ userImageUpdated: true })),
  [types.UPDATE_USER_IMAGE.RESET]: set({ userImageUpdated: false }),
  [types.CHANGE_PASSWORD.SUCCESS]: set({ passwordChanged: true }),
  [types.CHANGE_PASSWORD.RESET]: set({ passwordChanged: false }),
  [types.COMPLETE_CHANGE_EMAIL.SUCCESS]: set({ emailChanged: true }),
  [types.COMPLETE_CHANGE_EMAIL.ERROR]: set({ completeChangeEmailError: true }),
  [types.COMPLETE_CHANGE_EMAIL.RESET]: set({ emailChanged: false, completeChangeEmailError: false }),
  [types.SET_LANGUAGE.SUCCESS]: take('language'),
  [types.UPDATE_PUSH_NOTIFICATION_SETTINGS.SUCCESS]: intoUserData('settings'),
};

/**
 * Changes the count only. The timeline and filter of the home go in `homeGone`, which answers to
 * another action and leaves the count alone.
 */
const oneHomeLess: Change = (state) => state.updateIn(HOMES_COUNT, activity.oneLess);

/** Who has gone on to another home meanwhile stays there. */
const homeGone: Change = (state, { id }) => {
  // Both maps are keyed by home id. Deleting a key that is not there changes nothing, so a home
  // whose timeline was never loaded needs no check.
  const rest = state.deleteIn(['timelines', id]).deleteIn(['timelineFilters', id]);
  // With `h1` deleted while `h2` is current, only the entries of `h1` go. With `h1` current, the
  // id becomes null and `userIsAtHome` false in the same step, so nobody is recorded as being at a
  // home that is gone.
  return state.get('currentHomeId') === id ? rest.merge({ currentHomeId: null, userIsAtHome: false }) : rest;
};

const homes: Handlers<GeneralState> = {
  [HOME.SET]: put('id', ['currentHomeId']),
  [HOME.SET_COUNTRY]: put('country', ['currentHomeCountry']),
  [HOMES_CACHE.DELETE_HOME]: homeGone,
  [LEAVE_HOME.SUCCESS]: oneHomeLess,
  [DELETE_HOME.SUCCESS]: oneHomeLess,
  [types.CACHE.LOSE_HOME]: oneHomeLess,
  // A count that is missing, null or not a number starts from 0 and becomes 1, where adding to it
  // directly could store `NaN`.
  [types.CACHE.INCREASE_USER_DATA_HOMES_COUNT]: (state) =>
    state.updateIn(HOMES_COUNT, (count) => (Number(count) || 0) + 1),
  [types.ACCPET_SHARED_HOME.SUCCESS]: set({ acceptSharedHome: true }),
  [types.ACCPET_SHARED_HOME.RESET]: set({ acceptSharedHome: false }),
  [types.SET_USER_IS_AT_HOME.REQUEST]: take('userIsAtHome'),
};

/**
 * Loads are counted because they can overlap: two requests give 2, the first to end leaves 1, and
 * `isLoading` stays true until 0. This relies on one SUCCESS or FAILURE for each REQUEST.
 */
const countLoads =
  (step: number): Change =>
  (state) =>
    state.update('loading', (loading) => loading + step);

/**
 * The toggles with `put` do not flip what is stored. They write the `state` of the payload, so
 * sending the same action twice has the effect of sending it once.
 */
const app: Handlers<GeneralState> = {
  [REHYDRATE]: rehydrate,
  [TAKE_OVER]: followLanguage,
  [types.LOADING.REQUEST]: countLoads(1),
  [types.LOADING.SUCCESS]: countLoads(-1),
  [types.LOADING.FAILURE]: countLoads(-1),
  // Reads `options` from the action, not from the payload. An error that is silent or has no
  // `viewType` returns the state untouched, so one already on show is not replaced.
  [APP_ERROR.SET]: (state, _, { options }) =>
    options?.viewType && options.viewType !== appErrorViewTypes.SILENT
      ? state.set('appError', toImmutable(options))
      : state,
  [APP_ERROR.CLEAR]: set({ appError: null }),
  [types.SAVE_CODEPUSH_META.REQUEST]: put('codePushMeta', ['codePushMeta']),
  [types.SET_APP_FIRST_INIT_TIME.REQUEST]: take('appFirstInitTime'),

  [types.SWITCH_HAPTIC_FEEDBACK]: (state, _, { status }) => state.set('useHapticFeedback', status),
  [types.TOGGLE_BRIGHT_BACKGROUNDS.REQUEST]: put('state', ['useBrightBackgrounds']),
  [types.TOGGLE_EXTERNAL_LINKING]: put('state', ['useExternalLinking']),
  // The payload's `type` is the name of the field to write, for instance `useAppLockOnStart`. It
  // has to be one of the names that the lock selectors read.
  [types.TOGGLE_APP_LOCK]: (state, { type, lockState }) => state.set(type, lockState),
  // `viewModeById` reads this same path. `setIn` creates the level for an id that has none yet.
  [types.SET_CARD_VIEW_MODE.REQUEST]: (state, { id, viewMode }) =>
    state.setIn(['viewMode', id, VIEW_MODE], viewMode),
};

type Sliders = General['sliders'];
/**
 * Stores `completed` as it comes, so the same action can also make a slider due again by sending
 * false.
 */
const slider = (name: keyof Sliders) => put('completed', ['sliders', name]);
const kitchenSlider = (name: keyof Sliders['kitchenSlider']) =>
  put('completed', ['sliders', 'kitchenSlider', name]);
const overlay = (name: keyof General['overlays']) => put('completed', ['overlays', name]);

/**
 * `HIDE_ALL_SLIDERS` replaces the whole `sliders` branch, the id in `kitchenSlider` included.
 * Overlays and hints lie outside that branch and keep their values.
 */
const guidance: Handlers<GeneralState> = {
  // The count is the new total, not a step to add.
  [types.SET_HINT_COUNTER.REQUEST]: (state, { id, count }) => state.setIn(['hints', id], count),
  [types.SET_INFO_PION_CREATED.REQUEST]: (state) => state.setIn(['userData', 'infoPionCreated'], true),
  [types.TOGGLE_SHORTCUT_TOOLTIP.REQUEST]: put('visible', ['shortcutTooltipVisible']),
  [types.SET_DISCLAIMER_SLIDER]: set({ showDisclaimerSlider: false }),
  [types.SET_KITCHEN_SLIDER_ID.REQUEST]: put('kitchenId', ['sliders', 'kitchenSlider', 'id']),
  [types.HIDE_ALL_SLIDERS.REQUEST]: set({ sliders: toImmutable(COMPLETED_SLIDERS) }),
  [types.TOGGLE_HOME_SLIDER.REQUEST]: slider('homeCompleted'),
  [types.TOGGLE_CARD_SLIDER.REQUEST]: slider('cardCompleted'),
  [types.TOGGLE_HOME_KITCHEN_SLIDER.REQUEST]: kitchenSlider('onBrowseScreenCompleted'),
  [types.TOGGLE_KITCHEN_SLIDERS_FLOW.REQUEST]: kitchenSlider('flowCompleted'),
  [types.TOGGLE_ACTION_TILE_BM_SLIDER.REQUEST]: slider('actionTileBMCompleted'),
  [types.TOGGLE_ACTION_TILE_FETCH_DATA_SLIDER.REQUEST]: slider('actionTileFetchDataCompleted'),
  [types.TOGGLE_BRAND_SLIDER.REQUEST]: slider('brandCompleted'),
  [types.TOGGLE_BRAND_AND_MODEL_SLIDER.REQUEST]: slider('brandAndModelCompleted'),
  [types.TOGGLE_BROWSE_ADD_MORE_INFO_SLIDER.REQUEST]: slider('browseAddMoreInfoCompleted'),
  [types.TOGGLE_DATA_PLATE_OVERLAY.REQUEST]: overlay('dataPlateCompleted'),
  [types.TOGGLE_RECEIPT_OVERLAY.REQUEST]: overlay('receiptCompleted'),
  [types.TOGGLE_AR_OVERLAY.REQUEST]: overlay('arCompleted'),
};

/**
 * `ACTIVITY.SUCCESS` stores the feed and ends the loading in one action, so no state in between
 * shows the loading as over with the old feed still there. An error ends the loading too and keeps
 * the feed already stored.
 */
const feeds: Handlers<GeneralState> = {
  [types.GENERAL_FEED.SUCCESS]: put('generalFeed', ['generalFeed']),

  [types.ACTIVITY.FETCH]: set({ activityLoading: true }),
  [types.ACTIVITY.SUCCESS]: all(put('activity', ['activity']), set({ activityLoading: false })),
  [types.ACTIVITY.ERROR]: set({ activityLoading: false }),
  [types.BADGES_COUNT.SUCCESS]: activity.updateCounts,
  [types.INBOX.SUCCESS]: activity.replaceInbox,
  [types.ACTIVITY.DISMISS]: activity.activityDismiss,
  [types.ACTIVITY.DISMISS_ALL_SUCCESS]: activity.activityDismissAll,
  [types.CACHE.UPDATE_ACTIVITY_PION]: activity.activityUpdatePion,
  [types.CACHE.DELETE_ACTIVITY_CARD]: activity.activityCacheDeleteCard,
  ...followPions(activity.updateCopies),

  [types.FETCH_HOME_TIMELINE.SUCCESS]: timeline.fetchTimeline,
  [types.CACHE.ADD_HOME_TIMELINE]: timeline.addTimelinePion,
  [types.CACHE.DELETE_HOME_TIMELINE]: timeline.deleteTimelinePion,
  [types.CACHE.RESORT_HOME_TIMELINE]: timeline.resortTimeline,
  [types.CACHE.CLEAR_TIMELINES_BY_DELETED_CARD]: timeline.clearTimelinesByDeletedCard,
  [types.TOGGLE_TIMELINE_FILTER]: timeline.reduceTimelineFilterToggle,
  [types.UPDATE_TIMELINE_FILTERS]: timeline.updateTimelineFilterItems,
};

/**
 * Of two maps with the same action type only the later handler would survive the spread. A type
 * that concerns two subjects needs one entry, joined with `all`.
 */
export const reducer = sliceReducer(initialState, { ...account, ...homes, ...app, ...guidance, ...feeds });
