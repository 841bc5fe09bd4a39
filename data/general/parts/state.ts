/*
 * Lays down the shape of the `general` slice and the value it starts from. The small types each
 * cover one concern and are joined into `General`, which the app holds as an immutable map. The
 * reducers take and return that map, and selectors reach it through `general`. `initialState` is
 * both the state before anything is restored and the base on which `signOut` puts back the keys of
 * the device.
 */
import type { APP_INIT_STATE } from '@/core/constants/app';
import { getCurrentLocale } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { AppErrorOptions } from '@/core/session/actions';
import type { RootState } from '@/core/store/types';
import type { Immutable, TypedMap, Unconverted } from '@/core/typedMap';
import type { FeedArticle, ImageFile, Pion } from '../../records';
import type { ActivityFeed, Consents, SignUpData, UserSettings } from '../actions';
import type { AppLockKey, VIEW_MODE } from '../constants';

type Flags<Name extends string> = Record<Name, boolean>;

/**
 * The title is the year as text, such as '2019'. A year without events has no section.
 */
export type YearSection = { title: string; data: Pion[] };
/** The year sections of a home, the latest first. */
export type Timeline = Immutable<YearSection[]>;
/** The categories that a home's timeline has, and those that are shown. */
export type TimelineFilters = { items: string[]; selected: string[] };

/**
 * Builds the same shape for "none seen" and "all seen", so the two cannot drift apart. The cast on
 * `id` widens the type, or only null could be stored there.
 */
const sliders = (completed: boolean) => ({
  homeCompleted: completed,
  cardCompleted: completed,
  kitchenSlider: { onBrowseScreenCompleted: completed, id: null as string | null, flowCompleted: completed },
  actionTileBMCompleted: completed,
  actionTileFetchDataCompleted: completed,
  brandCompleted: completed,
  brandAndModelCompleted: completed,
  browseAddMoreInfoCompleted: completed,
});
export const COMPLETED_SLIDERS = sliders(true);

type App = {
  initialized: boolean;
  /** How many things the app is waiting for. */
  loading: number;
  appError: AppErrorOptions | null;
  /**
   * Missing until `rehydrate` or `signOut` sets it.
   */
  appInit?: (typeof APP_INIT_STATE)[keyof typeof APP_INIT_STATE];
  appFirstInitTime?: number;
  codePushMeta: { label?: string } | null;
};

type Person = Consents & {
  userId: string | null;
  email?: string | null;
  /** Only whether somebody is signed in: the token itself is in the credential store. */
  token: boolean | null;
  language: string;
  firstName?: string | null;
  lastName?: string | null;
  hasPassword?: boolean;
  /**
   * Signing in replaces this whole, so `settings` are gone until they are fetched again.
   */
  userData: {
    infoPionCreated: boolean;
    createdAt?: string;
    image?: ImageFile | null;
    /**
     * `rehydrate` takes undefined as not known and starts no onboarding, while `signIn` takes it
     * as no home.
     */
    homesCount?: number | null;
    settings?: UserSettings | null;
  };
  /**
   * Edits that name no home, such as `deleteTimelinePion` and the filter toggle, work on this one.
   */
  currentHomeId: string | null;
  currentHomeCountry?: string | null;
  userIsAtHome: boolean;
  /**
   * Worked out anew from `homesCount` at each start and sign-in, so a stored value does not count.
   */
  onboarding: boolean;
};

/** How signing up and the changes of the account stand. */
type Outcomes = Flags<
  | 'signedUp'
  | 'isSignUpDataValidated'
  | 'userImageUpdated'
  | 'passwordChanged'
  | 'emailChanged'
  | 'completeChangeEmailError'
  | 'acceptSharedHome'
> & {
  checkHomeInvites?: boolean;
  validatedSignUpData: Unconverted<SignUpData> | null;
  validateSignUpDataError?: Unconverted<Error> | null;
};

/**
 * The app lock and external linking outlive signing out. The other settings go back to their
 * defaults.
 */
type Settings = Flags<AppLockKey | 'useHapticFeedback' | 'useBrightBackgrounds' | 'useExternalLinking'> & {
  /** By folder. */
  viewMode: Record<string, { [VIEW_MODE]: string }>;
};

type Guidance = Flags<'shortcutTooltipVisible' | 'showDisclaimerSlider'> & {
  /** How often each hint has been shown. */
  hints: Record<string, number>;
  sliders: typeof COMPLETED_SLIDERS;
  overlays: Flags<'dataPlateCompleted' | 'receiptCompleted' | 'arCompleted'>;
};

type Feeds = {
  generalFeed: FeedArticle[] | null;
  activity: ActivityFeed;
  activityLoading: boolean;
  /** Both by home. */
  timelines: Record<string, YearSection[]>;
  /**
   * A home has no entry before `updateTimelineFilterItems` has made one, and until then a toggle
   * does nothing.
   */
  timelineFilters: Record<string, TimelineFilters>;
};

export type General = App & Person & Outcomes & Settings & Guidance & Feeds;
export type GeneralState = TypedMap<General>;

export const general = (state: RootState): GeneralState => state.get('general');

/**
 * The inbox does not start out with such a tab, so readers must cope with its absence.
 */
const emptyTab = { count: 0, items: [] };

/**
 * The language is read once, when the module loads. A later change of locale does not reach this
 * value.
 */
export const initialState = toImmutable<General>({
  initialized: false,
  loading: 0,
  appError: null,
  codePushMeta: null,

  userId: null,
  email: null,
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
});
