import { fromJS, type Map as ImmutableMap, type List } from 'immutable';
import { getCurrentLocale } from '@/core/i18n/translate';
import type { RootState } from '@/core/store/types';
import type { Stored } from '../../records';

/** One map of many small things. Each selector names the type of what it reads. */
export type GeneralState = Stored;
/** The year sections of a home, `{title, data}`, the latest first. */
export type Timeline = List<Stored>;
export type Timelines = ImmutableMap<string, Timeline>;

export const general = (state: RootState): GeneralState => state.get('general');

const sliders = (completed: boolean) => ({
  homeCompleted: completed,
  cardCompleted: completed,
  kitchenSlider: { onBrowseScreenCompleted: completed, id: null, flowCompleted: completed },
  actionTileBMCompleted: completed,
  actionTileFetchDataCompleted: completed,
  brandCompleted: completed,
  brandAndModelCompleted: completed,
  browseAddMoreInfoCompleted: completed,
});
export const COMPLETED_SLIDERS = sliders(true);

const emptyTab = { count: 0, items: [] };

export const initialState = fromJS({
  initialized: false,
  loading: 0,
  appError: null,
  codePushMeta: null,

  userId: null,
  email: null,
  // Only whether somebody is signed in: the token itself is in the credential store.
  token: null,
  language: getCurrentLocale(),
  acceptTerms: null,
  acceptPrivacy: null,
  firstName: '',
  lastName: '',
  userData: { infoPionCreated: false },

  checkHomeInvites: false,
  signedUp: false,
  isSignUpDataValidated: false,
  validatedSignUpData: null,
  validateSignUpDataError: null,
  userImageUpdated: false,
  passwordChanged: false,
  changePasswordError: false,
  emailChanged: false,
  completeChangeEmailError: false,
  acceptSharedHome: false,

  currentHomeId: null,
  userIsAtHome: false,
  onboarding: false,

  useHapticFeedback: true,
  useBrightBackgrounds: true,
  useAppLockOnStart: false,
  useAppLockOnSwitch: false,
  useAppLockOnInactive: false,
  useBlurOnAppSwitch: false,
  useExternalLinking: false,
  viewMode: {},

  hints: {},
  shortcutTooltipVisible: false,
  showDisclaimerSlider: true,
  sliders: sliders(false),
  overlays: { dataPlateCompleted: false, receiptCompleted: false, arCompleted: false },

  generalFeed: [],
  activity: { count: 0, items: { todo: emptyTab, new: emptyTab, tips: emptyTab } },
  activityLoading: false,
  timelines: {},
  timelineFilters: {},
}) as unknown as GeneralState;
