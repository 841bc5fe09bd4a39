/** The names of the screens. Analytics, messages and links use the same strings, so they never change. */
export const RouteNames = {
  // The tabs, in the order in which they stand.
  MAIN: 'Main',
  HOME_START: 'HomeStart',
  BROWSE: 'Browse',
  INFORMATION: 'Information',
  HOME_TIMELINE: 'HomeTimeline',
  TASKS_LISTS: 'TasksLists',

  // Signing in, signing up and the account. Most of them exist signed in as well.
  INTRO: 'Intro',
  LOGIN: 'Login',
  SIGNUP: 'SignUp',
  LOGIN_WITH_EMAIL: 'LoginWithEmail',
  SIGNUP_USER_INFO: 'SignUpUserInfo',
  GENERAL_TERMS: 'GeneralTerms',
  TERMS_AND_PRIVACY: 'TermsAndPrivacy',
  LEARN_MORE: 'LearnMore',
  RESET_PASSWORD: 'ResetPassword',
  ONBOARDING_HOME: 'OnboardingHome',
  CHANGE_EMAIL: 'ChangeEmailScreen',
  CHANGE_PASSWORD: 'ChangePasswordScreen',

  CARD: 'Card',
  NOTE: 'Note',
  PHOTO: 'Photo',
  PDF: 'PDF',
  BRAND: 'Brand',
  RECEIPT: 'Receipt',
  CAPTURE_CONTENT_SCREEN: 'CaptureContentScreen',
  AR_NOTE: 'ARNote',
  AR_CAROUSEL: 'ARCarousel',
  MOVE_PION: 'MovePion',
  ADD: 'Add',
  ACTIVITY: 'Activity',
  SEARCH: 'Search',
  NOTIFICATIONS: 'Notifications',
  TUTORIALS: 'Tutorials',
  TUTORIAL_PAGE: 'TutorialPage',
  REORDER: 'Reorder',
  APP_LOCK: 'AppLock',
  HELP_ME_VORLA: 'HelpMeVorla',
  ASSET_VIEW: 'AssetViewScreen',

  // Names without a screen of their own: sources of events, targets of links.
  SETTINGS: 'Settings',
  HOME_SETTINGS: 'HomeSettings',
  ACCOUNT_SETTINGS: 'AccountSettings',
  FEED: 'Feed',
} as const;
export type RouteName = (typeof RouteNames)[keyof typeof RouteNames];

/** The form that holds the title of a folder while it is edited. */
export const EDIT_CARD_FORM_NAME = 'createCard';
