/*
 * Reads the general slice for the rest of the app. `field` and `flag` turn a name or a path into a
 * selector; the ones written out add a default, convert to plain data or combine several values.
 * For the sliders tied to a folder, what the slice has recorded is joined with the tags and action
 * pions of that folder, which other selectors supply.
 */
import { isVorlaApp } from '@/core/config';
import { EMPTY_ARRAY, EMPTY_OBJECT } from '@/core/constants/empty';
import { MiniCardView } from '@/core/constants/lists';
import { toPlain, untyped } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { PathIn } from '@/core/typedMap';
import { isTaggedWithKitchen } from '../cards/pionSelectors';
import { hasBMActionPion, hasFetchActionPion } from '../pions/selectors';
import type { FeedArticle } from '../records';
import type { UserSettings } from './actions';
import { APP_LOCK_STATE, VIEW_MODE } from './constants';
import { type General, general } from './parts/state';

/**
 * Who is signed in, the language, the home in view, the app error and the version are read in
 * `core/session/selectors`; activity in `activitySelectors.ts`; timelines in `timelineSections.ts`.
 */

type Id = string | null | undefined;

/**
 * Hands out the value as stored. A nested one is therefore still immutable and has to be read with
 * `get` or `getIn`.
 */
const field =
  <Name extends keyof General>(name: Name) =>
  (state: RootState) =>
    general(state).get(name);
/**
 * The path is checked against `General` where the selector is made, so `untyped` loosens the types
 * only in here. A step that is missing gives `undefined`, which becomes false, as do null, 0 and
 * an empty string.
 */
const flag =
  <const Path extends readonly unknown[]>(...path: Path & PathIn<General, Path>) =>
  (state: RootState): boolean =>
    Boolean(untyped(general(state)).getIn(path));

// The account

export const currentUserEmail = field('email');
/**
 * Null and undefined become an empty string, so callers can put the name into a text without a
 * check.
 */
export const firstName = (state: RootState): string => general(state).get('firstName') || '';
export const hasPassword = flag('hasPassword');
export const acceptTerms = field('acceptTerms');
export const acceptPrivacy = field('acceptPrivacy');

const userData = field('userData');
const image = (state: RootState) => userData(state).get('image');
/**
 * Undefined when there is no image.
 */
export const userImageUrl = (state: RootState) => image(state)?.get('url');
/**
 * No default here: a count that was never stored comes out as it is, while the reducer starts it
 * from 0 when it adds a home.
 */
export const homesCount = (state: RootState) => userData(state).get('homesCount');
/**
 * The fallback is a shared constant. A literal `{}` would be a new object on each call and look
 * like a change to whoever compares by identity.
 */
export const pushNotificationsSettingsJS = (state: RootState): UserSettings =>
  toPlain(userData(state).get('settings')) ?? EMPTY_OBJECT;

// Signing up, and how changes of the account ended

export const signedUp = flag('signedUp');
export const checkHomeInvites = flag('checkHomeInvites');
export const acceptSharedHome = flag('acceptSharedHome');
/** The person has no home yet. */
export const onboarding = flag('onboarding');
export const isSignUpDataValidated = flag('isSignUpDataValidated');
export const validatedSignUpData = field('validatedSignUpData');
export const validateSignUpDataError = field('validateSignUpDataError');
export const isPasswordChanged = flag('passwordChanged');
export const isEmailChanged = flag('emailChanged');
export const isCompleteEmailError = flag('completeChangeEmailError');
export const getUserImageUpdated = flag('userImageUpdated');

// The app and its settings

/** The stored state has been read. */
export const initialized = flag('initialized');
/**
 * `loading` is a number of running loads, not a flag, so this stays true until the last of them
 * has ended.
 */
export const isLoading = (state: RootState): boolean => general(state).get('loading') > 0;
export const currentHomeCountry = field('currentHomeCountry');
export const getExternalLinkingStatus = flag('useExternalLinking');
export const getHaptickFeedbackStatus = flag('useHapticFeedback');
export const getBrightModeStatus = flag('useBrightBackgrounds');
/**
 * Reads the path that `SET_CARD_VIEW_MODE` writes. An id for which nothing was chosen gets the
 * grid.
 */
export const viewModeById = (state: RootState, id: Id): string =>
  general(state).getIn(['viewMode', id, VIEW_MODE]) ?? MiniCardView.GRID;

/** They tell of this app, not of a partner's. */
export const generalFeedJS = (state: RootState): FeedArticle[] =>
  (isVorlaApp && toPlain(general(state).get('generalFeed'))) || EMPTY_ARRAY;

// The app lock

export const useAppLockOnStart = flag(APP_LOCK_STATE.ON_START);
export const useAppLockOnSwitch = flag(APP_LOCK_STATE.ON_SWITCH);
export const useAppLockOnInactive = flag(APP_LOCK_STATE.ON_INACTIVE);
export const useBlurOnAppSwitch = flag(APP_LOCK_STATE.BLUR_ON_SWITCH);

/** Without the one for an inactive app: neither Android nor a browser tells that from one in the background. */
const LOCKS = [useAppLockOnStart, useAppLockOnSwitch];
/**
 * Takes every lock in `LOCKS`; adding one to that list makes the full lock harder to reach and
 * changes the partial one with it.
 */
export const hasFullAppLock = (state: RootState): boolean => LOCKS.every((isOn) => isOn(state));
/**
 * Excludes the full lock first, because `some` is true there as well. With two locks this means
 * exactly one is on.
 */
export const hasPartialAppLock = (state: RootState): boolean =>
  !hasFullAppLock(state) && LOCKS.some((isOn) => isOn(state));

// Guidance: what has been seen, and what is due

export const hintCounterById = (state: RootState, id: Id): number => general(state).getIn(['hints', id]) ?? 0;
export const shortcutTooltipVisible = flag('shortcutTooltipVisible');
export const getDisclaimerSlider = flag('showDisclaimerSlider');

/**
 * The paths here have to match those that `slider`, `kitchenSlider` and `overlay` write in the
 * reducer.
 */
export const homeSliderCompleted = flag('sliders', 'homeCompleted');
export const cardSliderCompleted = flag('sliders', 'cardCompleted');
export const browseKitchenSliderCompleted = flag('sliders', 'kitchenSlider', 'onBrowseScreenCompleted');
export const brandSliderCompleted = flag('sliders', 'brandCompleted');
export const brandAndModelSliderCompleted = flag('sliders', 'brandAndModelCompleted');
export const dataPlateOverlayCompleted = flag('overlays', 'dataPlateCompleted');
export const receiptOverlayCompleted = flag('overlays', 'receiptCompleted');
export const arOverlayCompleted = flag('overlays', 'arCompleted');

const sliders = field('sliders');
const userIsAtHome = flag('userIsAtHome');
/**
 * Open for one folder at a time: with `c1` stored, `c2` gets false. Once `flowCompleted` is true
 * it is closed for `c1` too.
 */
const isKitchenFlowOpen = (state: RootState, cardId: Id) =>
  sliders(state).getIn(['kitchenSlider', 'id']) === cardId &&
  !sliders(state).getIn(['kitchenSlider', 'flowCompleted']);

/**
 * Shares its first condition with `renderTeaserSlider` and differs in whether the person is at
 * home, so at most one of the two is due for a folder.
 */
export const renderBackSlider = (state: RootState, cardId: Id): boolean =>
  isKitchenFlowOpen(state, cardId) && !userIsAtHome(state);
export const renderTeaserSlider = (state: RootState, cardId: Id): boolean =>
  isKitchenFlowOpen(state, cardId) && userIsAtHome(state);
/**
 * The stored flag is asked first, so once the slider has been seen neither tags nor pions are
 * looked up. After that the folder needs both the kitchen tag and a pion with the matching action.
 */
export const renderActionTileBMSlider = (state: RootState, cardId: Id): boolean =>
  !sliders(state).get('actionTileBMCompleted') &&
  isTaggedWithKitchen(state, cardId) &&
  hasBMActionPion(state, cardId);
/**
 * Same conditions as above, with its own flag and the other kind of action pion, so both tile
 * sliders can be due in one folder.
 */
export const renderActionTileFetchDataSlider = (state: RootState, cardId: Id): boolean =>
  !sliders(state).get('actionTileFetchDataCompleted') &&
  isTaggedWithKitchen(state, cardId) &&
  hasFetchActionPion(state, cardId);
/**
 * Tied to no folder: it becomes due once `SET_INFO_PION_CREATED` has set the mark in `userData`,
 * and ends with its own completed flag.
 */
export const renderBrowseAddMoreInfoSlider = (state: RootState): boolean =>
  !sliders(state).get('browseAddMoreInfoCompleted') && Boolean(userData(state).get('infoPionCreated'));
