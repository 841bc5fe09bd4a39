/*
 * Builds the action types and the action creators for the account, the activity feed, home
 * timelines and settings of the app on this device. For most requests `steps` names the stages,
 * and an object of creators next to it makes one action for each: the first starts the request,
 * and the later ones carry its result or error. Changes without a request have creators of their
 * own, and the families at the end are made by `createActionCreator` instead. The actions only
 * describe what is wanted or what happened, so their effects depend on whoever handles these types
 * and payload fields.
 */
import { creatorOf, typeOnly, withoutPayload } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import { createActionCreator } from '@/core/actions/toolkit';
import type { FeedArticle, ImageFile, Pion, User } from '../records';
import type { AppLockKey } from './constants';

/** Signing out, deleting the account, app errors and usage events are in `core/session/actions`. */

type Id = string;
/**
 * Only part of the types start with this; others have a different prefix or none, so a handler
 * should compare with the exported constants and not with a prefix.
 */
const SLICE = 'vorla/General';

export type GoogleTokens = { access_token: string };
/**
 * Every field is optional because a sign-up may come with an email and password, a Facebook token
 * or Google tokens.
 */
export type SignUpData = {
  email?: string;
  password?: string;
  facebookToken?: string;
  googleTokens?: GoogleTokens;
};
export type UserSettings = Record<string, unknown>;
export type Consents = { acceptTerms?: boolean | null; acceptPrivacy?: boolean | null };
export type Account = User & Consents & { hasPassword?: boolean; settings?: UserSettings | null };

/** What a sign-in tells of the person. */
export type LoginResult = Consents & {
  /**
   * The only field that is sure to be there; code that reads the others has to cope with a missing
   * value, and for several of them with null.
   */
  userId: Id;
  email?: string | null;
  token?: string | null;
  language?: string;
  checkHomeInvites?: boolean;
  firstName?: string | null;
  lastName?: string | null;
  createdAt?: string;
  image?: ImageFile | null;
  homesCount?: number | null;
};

export type ActivityTab = { count?: number; items?: Pion[]; readItems?: Pion[] };
/** Each of the questions about activity fills a different part of it. */
export type ActivityFeed = { count?: number; items?: Record<string, ActivityTab> };

/** What the actions carry. A name means the same in every action that is made by `creator`. */
type Fields = {
  activity: ActivityFeed;
  cardId: Id;
  /** One folder id for each dismissed to-do. */
  cards?: Id[];
  confirmationCode: string;
  email?: string | null;
  error: unknown;
  feedArticleIds: Id[];
  /** A category of events, or `SELECT_ALL_OPTIONS`. */
  filter: string;
  generalFeed: FeedArticle[];
  homeId?: Id | null;
  id: Id;
  ids: Id[];
  language: string;
  newEmail: string;
  newPassword?: string;
  newPasswordConfirm?: string;
  oldPassword?: string;
  password: string;
  pionId: Id;
  requestId?: Id;
  state: boolean;
  timelinePion: Pion;
  timelines: Pion[];
  /** A tab of the activity feed. */
  type: string;
  updatedInActivityTab?: string | null;
  updatedPion: Pion;
  userId: Id | null;
};
/**
 * Ties the field types above to the creators below, which then need only an action type and the
 * names of the fields to carry.
 */
const creator = creatorOf<Fields>();
/**
 * The first call fixes the type and the second takes the payload as one object. The payload type
 * has to be written out at each use, since nothing in the first call lets TypeScript infer it. The
 * copy is shallow: replacing a field of the caller's object later does not change the action, but
 * nested objects such as `googleTokens` stay shared.
 */
const copy =
  <Payload extends object>(type: string) =>
  (payload: Payload) => ({ type, payload: { ...payload } });

// Signing up

type Validations = Record<'FETCH' | 'SUCCESS' | 'ERROR', string>;
/**
 * A success repeats the input next to the outcome, so a handler knows which data was checked
 * without remembering the request. With the input `{ email }`, the success payload is `{ email,
 * isSignUpDataValidated }`. An error carries no input.
 */
const validation = <Input extends object>({ FETCH, SUCCESS, ERROR }: Validations) => ({
  fetch: copy<Input>(FETCH),
  success: copy<Input & { isSignUpDataValidated: boolean }>(SUCCESS),
  error: creator(ERROR, 'error'),
});

export const VALIDATE_SIGN_UP_DATA = steps(
  'vorla/VALIDATE_SIGN_UP_DATA',
  'FETCH',
  'SUCCESS',
  'ERROR',
  'RESET',
);
/**
 * Only these steps include RESET; the Facebook and Google ones have none of their own.
 */
export const validateSignUpData = {
  ...validation<{ email: string; password?: string }>(VALIDATE_SIGN_UP_DATA),
  /** Serves all three kinds of validation. */
  reset: withoutPayload(VALIDATE_SIGN_UP_DATA.RESET),
};

export const VALIDATE_FACEBOOK_SIGN_UP_DATA = steps(
  'vorla/VALIDATE_FACEBOOK_SIGN_UP_DATA',
  'FETCH',
  'SUCCESS',
  'ERROR',
);
export const validateFacebookSignUpData = validation<{ facebookToken: string }>(
  VALIDATE_FACEBOOK_SIGN_UP_DATA,
);

export const VALIDATE_GOOGLE_SIGN_UP_DATA = steps(
  'vorla/VALIDATE_GOOGLE_SIGN_UP_DATA',
  'FETCH',
  'SUCCESS',
  'ERROR',
);
export const validateGoogleSignUpData = validation<{ googleTokens: GoogleTokens }>(
  VALIDATE_GOOGLE_SIGN_UP_DATA,
);

// The account

export const FETCH_USER = steps(`${SLICE}/FETCH_USER`, 'FETCH', 'SUCCESS', 'ERROR');
export const fetchUser = {
  fetch: copy<{ id: Id | null }>(FETCH_USER.FETCH),
  success: copy<Account>(FETCH_USER.SUCCESS),
  error: creator(FETCH_USER.ERROR, 'error'),
};

export const UPDATE_USER = steps(`${SLICE}/UPDATE_USER`, 'FETCH', 'SUCCESS', 'ERROR');
/**
 * The request carries just the consents and the language next to the id, while the success brings
 * an `Account`, the same shape as in `fetchUser`.
 */
export const updateUser = {
  fetch: copy<Consents & { id: Id | null; language?: string }>(UPDATE_USER.FETCH),
  success: copy<Account>(UPDATE_USER.SUCCESS),
  error: creator(UPDATE_USER.ERROR, 'error'),
};

/**
 * A plain string and not a group of steps, because there is only a success to report.
 */
export const UPDATE_USER_NAME = 'UPDATE_USER_NAME';
export const updateUserName = { success: copy<{ firstName: string; lastName: string }>(UPDATE_USER_NAME) };

export const UPDATE_USER_IMAGE = steps(`${SLICE}/UPDATE_USER_IMAGE`, 'FETCH', 'SUCCESS', 'ERROR', 'RESET');
/**
 * `requestId` can go along from the request to its success or error, which lets a caller tell its
 * own upload from another one. It is optional, so a handler must also accept actions without it.
 */
export const updateUserImage = {
  /** `image` is the id of an uploaded file. */
  fetch: copy<{ id: Id; image: Id; known?: readonly object[]; requestId?: Id }>(UPDATE_USER_IMAGE.FETCH),
  success: copy<Account & { requestId?: Id }>(UPDATE_USER_IMAGE.SUCCESS),
  error: creator(UPDATE_USER_IMAGE.ERROR, 'error', 'requestId'),
  reset: withoutPayload(UPDATE_USER_IMAGE.RESET),
};

export const CHANGE_PASSWORD = steps('vorla/CHANGE_PASSWORD', 'FETCH', 'SUCCESS', 'ERROR', 'RESET');
/**
 * The success says only that it worked. Anything needed afterwards, such as the email, has to come
 * from the `fetch` action or from the state.
 */
export const changePassword = {
  fetch: creator(CHANGE_PASSWORD.FETCH, 'id', 'email', 'oldPassword', 'newPassword', 'newPasswordConfirm'),
  success: typeOnly(CHANGE_PASSWORD.SUCCESS),
  error: creator(CHANGE_PASSWORD.ERROR, 'error'),
  reset: typeOnly(CHANGE_PASSWORD.RESET),
};

export const COMPLETE_CHANGE_EMAIL = steps(
  'vorla/COMPLETE_CHANGE_EMAIL',
  'FETCH',
  'SUCCESS',
  'ERROR',
  'RESET',
);
/**
 * The new address travels in `fetch` alone; the success does not repeat it.
 */
export const completeChangeEmail = {
  fetch: creator(COMPLETE_CHANGE_EMAIL.FETCH, 'newEmail', 'confirmationCode', 'password', 'id'),
  success: typeOnly(COMPLETE_CHANGE_EMAIL.SUCCESS),
  error: creator(COMPLETE_CHANGE_EMAIL.ERROR, 'error'),
  reset: typeOnly(COMPLETE_CHANGE_EMAIL.RESET),
};

/**
 * The first step is called REQUEST here, not FETCH as in most groups, so code that expects a FETCH
 * key does not fit it.
 */
export const SET_LANGUAGE = steps(`${SLICE}/SET_LANGUAGE`, 'REQUEST', 'SUCCESS', 'ERROR');
export const setLanguage = {
  request: creator(SET_LANGUAGE.REQUEST, 'userId', 'language'),
  success: creator(SET_LANGUAGE.SUCCESS, 'language'),
  error: creator(SET_LANGUAGE.ERROR, 'error'),
};

export const UPDATE_PUSH_NOTIFICATION_SETTINGS = steps(
  'vorla/Notification/UPDATE_PUSH_NOTIFICATION_SETTINGS',
  'UPDATE',
  'SUCCESS',
  'ERROR',
);
/**
 * Puts the settings under a key of their own: `{ news: true }` becomes the payload `{ settings: {
 * news: true } }`, where `copy` would put `news` directly in the payload.
 */
const withSettings = (type: string) => (settings: UserSettings) => ({ type, payload: { settings } });
export const updatePushNotificationSettings = {
  update: withSettings(UPDATE_PUSH_NOTIFICATION_SETTINGS.UPDATE),
  success: withSettings(UPDATE_PUSH_NOTIFICATION_SETTINGS.SUCCESS),
  error: creator(UPDATE_PUSH_NOTIFICATION_SETTINGS.ERROR, 'error'),
};

/**
 * Has no step for a start or an error, only for the success and for clearing it.
 */
export const ACCPET_SHARED_HOME = steps(`${SLICE}/ACCPET_SHARED_HOME`, 'SUCCESS', 'RESET');
export const acceptSharedHomeActions = {
  success: typeOnly(ACCPET_SHARED_HOME.SUCCESS),
  reset: typeOnly(ACCPET_SHARED_HOME.RESET),
};

// Articles, activity and timelines

export const GENERAL_FEED = steps(`${SLICE}/GENERAL_FEED`, 'FETCH', 'SUCCESS', 'ERROR', 'UPDATE_VIEW_STATUS');
/**
 * `updateViewStatus` takes a list of ids, so one action can cover several articles.
 */
export const generalFeed = {
  fetch: typeOnly(GENERAL_FEED.FETCH),
  success: creator(GENERAL_FEED.SUCCESS, 'generalFeed'),
  error: creator(GENERAL_FEED.ERROR, 'error'),
  updateViewStatus: creator(GENERAL_FEED.UPDATE_VIEW_STATUS, 'feedArticleIds', 'homeId'),
};

export const ACTIVITY = steps(
  `${SLICE}/ACTIVITY`,
  'FETCH',
  'SUCCESS',
  'ERROR',
  'DISMISS',
  'DISMISS_ALL',
  'DISMISS_ALL_SUCCESS',
  'DISMISS_ALL_ERROR',
);
/**
 * Dismissing one item has no success or error step, while dismissing all has both.
 * `dismissAllSuccess` names the tab but not the items, and `dismissAllError` names neither, so a
 * handler that has to undo something must know the tab from elsewhere.
 */
export const activity = {
  fetch: withoutPayload(ACTIVITY.FETCH),
  success: creator(ACTIVITY.SUCCESS, 'activity'),
  error: creator(ACTIVITY.ERROR, 'error'),
  dismissActivityItem: creator(ACTIVITY.DISMISS, 'type', 'pionId'),
  dismissAll: creator(ACTIVITY.DISMISS_ALL, 'type', 'ids', 'cards'),
  dismissAllSuccess: creator(ACTIVITY.DISMISS_ALL_SUCCESS, 'type'),
  dismissAllError: creator(ACTIVITY.DISMISS_ALL_ERROR, 'error'),
};

export const INBOX = steps(`${SLICE}/INBOX`, 'FETCH', 'SUCCESS', 'ERROR');
/**
 * The success carries the same `activity` field as those of `activity` and `badgesCount`; only the
 * action type tells which question was answered.
 */
export const inbox = {
  fetch: typeOnly(INBOX.FETCH),
  success: creator(INBOX.SUCCESS, 'activity'),
  error: creator(INBOX.ERROR, 'error'),
};

export const BADGES_COUNT = steps(`${SLICE}/BADGES_COUNT`, 'FETCH', 'SUCCESS', 'ERROR');
export const badgesCount = {
  fetch: withoutPayload(BADGES_COUNT.FETCH),
  success: creator(BADGES_COUNT.SUCCESS, 'activity'),
  error: creator(BADGES_COUNT.ERROR, 'error'),
};

export const FETCH_HOME_TIMELINE = steps(`${SLICE}/FETCH_HOME_TIMELINE`, 'FETCH', 'SUCCESS', 'ERROR');
/**
 * The success repeats `homeId`, so the timelines can be matched to the home they were asked for
 * even if another home has been opened meanwhile. The error does not say which home failed.
 */
export const fetchHomeTimeline = {
  fetch: creator(FETCH_HOME_TIMELINE.FETCH, 'homeId'),
  success: creator(FETCH_HOME_TIMELINE.SUCCESS, 'homeId', 'timelines'),
  error: creator(FETCH_HOME_TIMELINE.ERROR, 'error'),
};

export const TOGGLE_TIMELINE_FILTER = `${SLICE}/TOGGLE_TIMELINE_FILTER`;
export const toggleTimelineFilter = creator(TOGGLE_TIMELINE_FILTER, 'filter');

export const UPDATE_TIMELINE_FILTERS = `${SLICE}/UPDATE_TIMELINE_FILTERS`;
/**
 * Carries no filters, so a handler has to read the current choice from the state.
 */
export const updateTimelineFilters = typeOnly(UPDATE_TIMELINE_FILTERS);

/** Changes of what is stored, without a request. */
export const CACHE = {
  ...steps(
    `${SLICE}/CACHE`,
    'DELETE_ACTIVITY_CARD',
    'INCREASE_USER_DATA_HOMES_COUNT',
    'LOSE_HOME',
    'UPDATE_ACTIVITY_PION',
    'CLEAR_TIMELINES_BY_DELETED_CARD',
  ),
  ...steps('vorla/general/CACHE', 'ADD_HOME_TIMELINE', 'DELETE_HOME_TIMELINE', 'RESORT_HOME_TIMELINE'),
};
/**
 * The types come from two groups of steps with different prefixes, merged into one object. A key
 * that is added to both groups would silently take the type from the second. `loseHome` carries
 * the home as `id`, whereas the timeline actions call it `homeId`.
 */
export const generalCache = {
  deleteCard: creator(CACHE.DELETE_ACTIVITY_CARD, 'id'),
  increaseUserDataHomesCount: typeOnly(CACHE.INCREASE_USER_DATA_HOMES_COUNT),
  /** For a home that was deleted or left on another device. */
  loseHome: creator(CACHE.LOSE_HOME, 'id'),
  updateActivityPion: creator(CACHE.UPDATE_ACTIVITY_PION, 'updatedPion', 'updatedInActivityTab'),
  clearTimelinesByDeletedCard: creator(CACHE.CLEAR_TIMELINES_BY_DELETED_CARD, 'cardId', 'homeId'),
  addHomeTimeline: creator(CACHE.ADD_HOME_TIMELINE, 'timelinePion'),
  deleteHomeTimeline: creator(CACHE.DELETE_HOME_TIMELINE, 'pionId'),
  resortHomeTimeline: creator(CACHE.RESORT_HOME_TIMELINE, 'homeId'),
};

// The app on this device

export const SWITCH_HAPTIC_FEEDBACK = 'SWITCH_HAPTIC_FEEDBACK';
/**
 * `status` sits on the action itself and not in a payload, unlike in the actions around it, so a
 * reducer that looks at `payload` finds nothing.
 */
export const switchHaptickFeedback = (status: boolean) => ({ type: SWITCH_HAPTIC_FEEDBACK, status });

export const TOGGLE_APP_LOCK = 'TOGGLE_APP_LOCK';
/**
 * `payload.type` is the key of the lock and has nothing to do with the action's own `type`.
 */
export const toggleAppLock = (type: AppLockKey, lockState: boolean) => ({
  type: TOGGLE_APP_LOCK,
  payload: { type, lockState },
});

export const TOGGLE_EXTERNAL_LINKING = 'TOGGLE_EXTERNAL_LINKING';
/**
 * Carries the wanted value in `state`, although the name speaks of toggling.
 */
export const toggleExternalLinking = creator(TOGGLE_EXTERNAL_LINKING, 'state');

export const SET_DISCLAIMER_SLIDER = `${SLICE}/SET_DISCLAIMER_SLIDER`;
export const setDisclaimerSlider = typeOnly(SET_DISCLAIMER_SLIDER);

// Families, for `requestAction`

const family = createActionCreator('GENERAL');
/**
 * Makes a new object at each call, so no two actions share a payload that one of them could
 * change.
 */
const empty = () => ({});

export const LOADING = family('LOADING', empty);
export const SIGNED_UP = family('SIGNED_UP', empty);
/**
 * The function returns its argument as it is and serves to give the payload a type. Unlike `copy`
 * it makes no new object, and the same goes for the other families that return their argument.
 */
export const AUTHENTICATE = family('AUTHENTICATE', (login: LoginResult) => login);
export const DELETE_FILE = family('DELETE_FILE', (file: { id: Id }) => file);
export const SEND_EMAIL = family('SEND_EMAIL', (mail: { type: string }) => mail);
export const SET_APP_FIRST_INIT_TIME = family(
  'SET_APP_FIRST_INIT_TIME',
  (start: { appFirstInitTime: number }) => start,
);
/**
 * The metadata may be null, and even when it is there the label can be missing.
 */
export const SAVE_CODEPUSH_META = family(
  'SAVE_CODEPUSH_META',
  (update: { codePushMeta: { label?: string } | null }) => update,
);
export const SET_CARD_VIEW_MODE = family('SET_CARD_VIEW_MODE', (card: { id: Id; viewMode: string }) => card);
export const SET_USER_IS_AT_HOME = family('SET_USER_IS_AT_HOME', (place: { userIsAtHome: boolean }) => place);
export const TOGGLE_BRIGHT_BACKGROUNDS = family(
  'TOGGLE_BRIGHT_BACKGROUNDS',
  (toggle: { state: boolean }) => toggle,
);

export const SET_HINT_COUNTER = family('SET_HINT_COUNTER', (hint: { id: string; count: number }) => hint);
/**
 * The one family whose name differs from its constant: it is registered without `SET_`, so a
 * search for the constant's name does not find the type.
 */
export const SET_INFO_PION_CREATED = family('INFO_PION_CREATED', empty);
export const TOGGLE_SHORTCUT_TOOLTIP = family(
  'TOGGLE_SHORTCUT_TOOLTIP',
  (tooltip: { visible: boolean }) => tooltip,
);
export const SET_KITCHEN_SLIDER_ID = family(
  'SET_KITCHEN_SLIDER_ID',
  (kitchen: { kitchenId: Id | null }) => kitchen,
);
export const HIDE_ALL_SLIDERS = family('HIDE_ALL_SLIDERS', empty);

/**
 * Both defaults matter: the outer one allows a call without an argument, the inner one an object
 * without the field. So `()` and `({})` both give `{ completed: false }`, and `({ completed: true
 * })` keeps true. Null is not covered and would throw, and other fields are dropped.
 */
const guide = (name: string) =>
  family(name, ({ completed = false }: { completed?: boolean } = {}) => ({ completed }));

/**
 * Each guide has a type of its own but the same payload, so a handler can treat them alike.
 */
export const TOGGLE_HOME_SLIDER = guide('TOGGLE_HOME_SLIDER');
export const TOGGLE_CARD_SLIDER = guide('TOGGLE_CARD_SLIDER');
export const TOGGLE_BROWSE_ADD_MORE_INFO_SLIDER = guide('TOGGLE_BROWSE_ADD_MORE_INFO_SLIDER');
export const TOGGLE_HOME_KITCHEN_SLIDER = guide('TOGGLE_HOME_KITCHEN_SLIDER');
export const TOGGLE_KITCHEN_SLIDERS_FLOW = guide('TOGGLE_KITCHEN_SLIDERS_FLOW');
export const TOGGLE_ACTION_TILE_BM_SLIDER = guide('TOGGLE_ACTION_TILE_BM_SLIDER');
export const TOGGLE_ACTION_TILE_FETCH_DATA_SLIDER = guide('TOGGLE_ACTION_TILE_FETCH_DATA_SLIDER');
export const TOGGLE_BRAND_SLIDER = guide('TOGGLE_BRAND_SLIDER');
export const TOGGLE_BRAND_AND_MODEL_SLIDER = guide('TOGGLE_BRAND_AND_MODEL_SLIDER');
export const TOGGLE_DATA_PLATE_OVERLAY = guide('TOGGLE_DATA_PLATE_OVERLAY');
export const TOGGLE_RECEIPT_OVERLAY = guide('TOGGLE_RECEIPT_OVERLAY');
export const TOGGLE_AR_OVERLAY = guide('TOGGLE_AR_OVERLAY');
