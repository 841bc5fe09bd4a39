import { isIOS, isVorlaApp } from '@/core/config';
import { EMPTY_ARRAY, EMPTY_OBJECT } from '@/core/constants/empty';
import { MiniCardView } from '@/core/constants/lists';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { isTaggedWithKitchen } from '../cards/pionSelectors';
import { hasBMActionPion, hasFetchActionPion } from '../pions/selectors';
import type { FeedArticle, Stored } from '../records';
import type { GoogleTokens, UserSettings } from './actions';
import { APP_LOCK_STATE, VIEW_MODE } from './constants';
import { general } from './parts/state';

/**
 * Who is signed in, the language, the home in view, the app error and the version are read in
 * `core/session/selectors`; activity in `activitySelectors.ts`; timelines in `timelineSections.ts`.
 */

type Id = string | null | undefined;

const stored =
  <Value>(...path: string[]) =>
  (state: RootState) =>
    general(state).getIn(path) as Value;
const flag =
  (...path: string[]) =>
  (state: RootState): boolean =>
    Boolean(general(state).getIn(path));

// The account

export const currentUserEmail = stored<string | null>('email');
export const firstName = (state: RootState): string => general(state).get('firstName') || '';
export const hasPassword = flag('hasPassword');
export const acceptTerms = stored<boolean | null>('acceptTerms');
export const acceptPrivacy = stored<boolean | null>('acceptPrivacy');

export const userData = stored<Stored>('userData');
export const image = stored<Stored | null | undefined>('userData', 'image');
export const userImageUrl = stored<string | undefined>('userData', 'image', 'url');
export const homesCount = stored<number | null | undefined>('userData', 'homesCount');
export const pushNotificationsSettingsJS = (state: RootState): UserSettings =>
  toPlain(userData(state).get('settings')) ?? EMPTY_OBJECT;

// Signing up, and how changes of the account ended

export type SignUpData = {
  email?: string;
  password?: string;
  facebookToken?: string;
  googleTokens?: GoogleTokens;
};

export const signedUp = flag('signedUp');
export const checkHomeInvites = flag('checkHomeInvites');
export const acceptSharedHome = flag('acceptSharedHome');
/** The person has no home yet. */
export const onboarding = flag('onboarding');
export const isSignUpDataValidated = flag('isSignUpDataValidated');
export const validatedSignUpData = stored<SignUpData | null>('validatedSignUpData');
export const validateSignUpDataError = stored<Error | null | undefined>('validateSignUpDataError');
export const isPasswordChanged = flag('passwordChanged');
export const isChangePasswordError = flag('changePasswordError');
export const isEmailChanged = flag('emailChanged');
export const isCompleteEmailError = flag('completeChangeEmailError');
export const getUserImageUpdated = flag('userImageUpdated');

// The app and its settings

/** The stored state has been read. */
export const initialized = flag('initialized');
export const isLoading = (state: RootState): boolean => general(state).get('loading') > 0;
export const showSplashScreen = flag('showSplashScreen');
export const currentHomeCountry = stored<string | null | undefined>('currentHomeCountry');
export const getExternalLinkingStatus = flag('useExternalLinking');
export const getHaptickFeedbackStatus = flag('useHapticFeedback');
export const getBrightModeStatus = flag('useBrightBackgrounds');
export const viewModeById = (state: RootState, id: Id): string =>
  (general(state).getIn(['viewMode', id, VIEW_MODE]) as string | undefined) ?? MiniCardView.GRID;

/** The partner edition has news of its own. */
export const generalFeedJS = (state: RootState): FeedArticle[] =>
  (isVorlaApp && toPlain<FeedArticle[] | null>(general(state).get('generalFeed'))) || EMPTY_ARRAY;

// The app lock

export const useAppLockOnStart = flag(APP_LOCK_STATE.ON_START);
export const useAppLockOnSwitch = flag(APP_LOCK_STATE.ON_SWITCH);
export const useAppLockOnInactive = flag(APP_LOCK_STATE.ON_INACTIVE);
export const useBlurOnAppSwitch = flag(APP_LOCK_STATE.BLUR_ON_SWITCH);

/** Only iOS tells an inactive app from one in the background. */
const LOCKS = [useAppLockOnStart, useAppLockOnSwitch, ...(isIOS ? [useAppLockOnInactive] : [])];
export const hasFullAppLock = (state: RootState): boolean => LOCKS.every((isOn) => isOn(state));
export const hasPartialAppLock = (state: RootState): boolean =>
  !hasFullAppLock(state) && LOCKS.some((isOn) => isOn(state));

// Guidance: what has been seen, and what is due

export const hintCounterById = (state: RootState, id: Id): number =>
  (general(state).getIn(['hints', id]) as number | undefined) ?? 0;
export const shortcutTooltipVisible = flag('shortcutTooltipVisible');
export const getDisclaimerSlider = flag('showDisclaimerSlider');

export const homeSliderCompleted = flag('sliders', 'homeCompleted');
export const cardSliderCompleted = flag('sliders', 'cardCompleted');
export const browseKitchenSliderCompleted = flag('sliders', 'kitchenSlider', 'onBrowseScreenCompleted');
export const brandSliderCompleted = flag('sliders', 'brandCompleted');
export const brandAndModelSliderCompleted = flag('sliders', 'brandAndModelCompleted');
export const dataPlateOverlayCompleted = flag('overlays', 'dataPlateCompleted');
export const receiptOverlayCompleted = flag('overlays', 'receiptCompleted');
export const arOverlayCompleted = flag('overlays', 'arCompleted');

const slider = (state: RootState, ...path: string[]) => general(state).getIn(['sliders', ...path]);
const userIsAtHome = flag('userIsAtHome');
const isKitchenFlowOpen = (state: RootState, cardId: Id) =>
  slider(state, 'kitchenSlider', 'id') === cardId && !slider(state, 'kitchenSlider', 'flowCompleted');

export const renderBackSlider = (state: RootState, cardId: Id): boolean =>
  isKitchenFlowOpen(state, cardId) && !userIsAtHome(state);
export const renderTeaserSlider = (state: RootState, cardId: Id): boolean =>
  isKitchenFlowOpen(state, cardId) && userIsAtHome(state);
export const renderActionTileBMSlider = (state: RootState, cardId: Id): boolean =>
  !slider(state, 'actionTileBMCompleted') &&
  isTaggedWithKitchen(state, cardId) &&
  hasBMActionPion(state, cardId);
export const renderActionTileFetchDataSlider = (state: RootState, cardId: Id): boolean =>
  !slider(state, 'actionTileFetchDataCompleted') &&
  isTaggedWithKitchen(state, cardId) &&
  hasFetchActionPion(state, cardId);
export const renderBrowseAddMoreInfoSlider = (state: RootState): boolean =>
  !slider(state, 'browseAddMoreInfoCompleted') && Boolean(userData(state).get('infoPionCreated'));
