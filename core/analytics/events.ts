/*
 * Supplies the fixed texts that name events, parameter values, sources and sign-in methods, which
 * callers pass on to `Analytics`. Where the text is simply the key in small letters, `inLowerCase`
 * derives it and its literal type, so BTN_SIGNIN gives 'btn_signin'. There the key itself is data,
 * and renaming it changes what is counted. Entries whose text differs from their key are spelled
 * out, and would win over a derived one of the same key because they stand after the spread. Texts
 * built with `APP_TARGET_NAME` differ from edition to edition.
 */
import { APP_TARGET_NAME } from '@/core/config';

/**
 * The vocabulary of the app's analytics. Outside services count events by these texts, so each stays exactly as
 * it is, the odd ones too.
 */
const inLowerCase = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, key.toLowerCase()])) as { [K in Key]: Lowercase<K> };

/** Names of events. A key that begins with FS_ is the form that an event takes in the first session on a device. */
export const EVENTS = {
  ...inLowerCase(
    // App life
    'APP_INIT',
    'APP_OPEN',
    'APP_TO_FOREFRONT',
    'APP_TO_BACKGROUND',
    'LOGOUT',
    'DEEP_LINKING',
    'GLOBAL_POPUP_ACTION',
    'TOGGLE_APP_LOCK',
    'LANGUAGE',
    'HOME_INVITE_ERROR',
    // Screens and their first-session forms
    'BROWSE_SCREEN',
    'SCR_INTRO',
    'SCR_PION_MOVE',
    'SCR_PION_MOVE_TAG',
    'SCR_LEARN_MORE_SCROLl',
    'SCR_TC_AND_PRIVACY_SUMMARY',
    'FS_SCR_TC_AND_PRIVACY_SUMMARY',
    'SCR_TC_AND_PRIVACY_SUMMARY_SCROLLED',
    'SCR_TC_PP_DETAILED',
    'FS_SCR_TC_PP_DETAILED',
    'SCR_TC_AND_PRIVACY_DETAIL_SCROLLED',
    'FS_TIME',
    'FS_TIME_COMPLETE',
    // Sign-up and sign-in
    'SIGNIN',
    'SIGNIN_REQUEST',
    'SIGNUP_REQUEST',
    'RESET_PASSWORD',
    'CREATED_ACCOUNT',
    'DELETED_ACCOUNT',
    'ERR_ACCOUNT_LOGIN',
    'ERR_ACCOUNT_CREATION',
    'BTN_SIGNUP_CREATE',
    'FS_BTN_SIGNUP_CREATE',
    'BTN_SIGNIN',
    'FS_BTN_SIGNIN',
    'BTN_LEARNMORE',
    'FS_BTN_LEARNMORE',
    'BTN_SIGNUP_METHOD',
    'FS_BTN_SIGNUP_METHOD',
    'BTN_SIGNUP_CANCEL',
    'FS_BTN_SIGNUP_CANCEL',
    'BTN_SIGNIN_METHOD',
    'FS_BTN_SIGNIN_METHOD',
    'BTN_SIGNIN_CANCEL',
    'FS_BTN_SIGNIN_CANCEL',
    'BTN_SIGNIN_METHOD_GENERAL',
    'FS_BTN_SIGNIN_METHOD_GENERAL',
    'BTN_SIGNIN_CANCEL_METHOD_GENERAL',
    'FS_BTN_SIGNIN_CANCEL_METHOD_GENERAL',
    'BTN_SIGNUP_METHOD_GENERAL',
    'FS_BTN_SIGNUP_METHOD_GENERAL',
    'BTN_SIGNUP_CANCEL_METHOD_GENERAL',
    'FS_BTN_SIGNUP_CANCEL_METHOD_GENERAL',
    'BTN_SIGNUP_METHOD_FACEBOOK',
    'FS_BTN_SIGNUP_METHOD_FACEBOOK',
    'BTN_SIGNUP_CANCEL_METHOD_FACEBOOK',
    'FS_BTN_SIGNUP_CANCEL_METHOD_FACEBOOK',
    'BTN_SIGNUP_METHOD_GOOGLE',
    'FS_BTN_SIGNUP_METHOD_GOOGLE',
    'BTN_SIGNUP_CANCEL_METHOD_GOOGLE',
    'FS_BTN_SIGNUP_CANCEL_METHOD_GOOGLE',
    'BTN_SIGNUP_METHOD_APPLE',
    'FS_BTN_SIGNUP_METHOD_APPLE',
    'BTN_SIGNUP_CANCEL_METHOD_APPLE',
    'FS_BTN_SIGNUP_CANCEL_METHOD_APPLE',
    // Terms and privacy
    'BTN_PRIVACY_CANCEL',
    'FS_BTN_PRIVACY_CANCEL',
    'BTN_TC_DETAIL_SIGNUP',
    'FS_BTN_TC_DETAIL_SIGNUP',
    'BTN_PRIVACY_DETAIL_SIGNUP',
    'FS_BTN_PRIVACY_DETAIL_SIGNUP',
    'BTN_BACK_TC_PP_DETAILED',
    'FS_BTN_BACK_TC_PP_DETAILED',
    'BTN_READ_TC_PP_DETAILED',
    'FS_BTN_READ_TC_PP_DETAILED',
    // Homes
    'FS_BTN_ONBOARDING_CHOICES_WHY',
    'CREATE_HOME',
    'CREATE_FIRST_HOME',
    'CREATE_FIRST_HOME_AUTO',
    'CREATE_FIRST_HOME_MANUAL',
    'CREATED_HOME',
    'DELETED_HOME',
    'HOME_ADDRESS',
    'BTN_INVITE',
    'BTN_ADD_HOME',
    'BTN_DELETE_HOME',
    'BTN_LEAVE_HOME',
    // Account
    'BTN_LOGOUT',
    'BTN_DELETE_ACCOUNT',
    // Content
    'PION',
    'ACTION_TILE',
    'RECOGNITION',
    'AR',
    'TIMELINE_CATEGORY_PICKER_ACTION',
    'MENU_PION_VIEWED',
    'MENU_PION_ACTION',
    'MENU_CARD_VIEWED',
    'MENU_CARD_ACTION',
    'SEARCH_PION_MOVE_DESTINATION',
    'DESTINATION_CARD_PION_MOVE',
    'BTN_SORTING',
    'BTN_SHORTCUT',
    'BTN_SHORTCUT_TAG',
    'BTN_EDIT_SHORTCUT_TAG',
    'BTN_EDIT_TAG',
    // Notification preferences
    'NOTIFICATION_TODO_TIPS',
  ),
  TAB: 'scr_tab',
  FS_TAB: 'fs_scr_tab',
  NOOP: 'NOOP',
  CREATE_PION: 'pion_create',
  UPDATE_PION: 'pion_update',
  TOOLTIP_TAPPED: 'tool_tip_clicked',
  FEED_TAPPED: 'feed_article_clicked',
  SLIDING_MESSAGE_CLOSE: 'sliding_msg_close',
  OPEN_HVW_TUTORIAL: 'guide_hvw',
  VIEW_HVW_TUTORIAL_SLIDE: 'scr_hvw_guide',
  OPEN_ABOUT_PRIVACY: 'btn_settings_about_privacy_security',
  BTN_TERMS_SIGNUP: 'btn-terms-signup',
  FS_TC_SIGHUP: 'fs_btn_tc_signup',
  FS_INTRO: 'fs_scr_intro_after_first_init',
  FS_ACCOUNT_CREATED: 'fs_created_account',
  FS_BROWSE_SCREEN: 'fs_scr_browse_first_view',
  SCR_LEARN_MORE: 'scr_learnmore',
  BTN_LEARN_MORE_SIGNUP: 'btn_learnmore_signup',
  FS_BTN_LEARN_MORE_SIGNUP: 'fs_btn_learnmore_signup',
  BTN_LEARN_MORE_PRIVACY: 'btn_learnmore_privacy',
  FS_BTN_LEARN_MORE_PRIVACY: 'fs_btn_learnmore_privacy',
  SCR_WHAT_SHOULD_WE_CALL_YOU: 'scr_whatshdwecallyou',
  BTN_SKIP_WHAT_SHOULD_WE_CALL_YOU: 'btn_skip_whatshdwecallyou',
  BTN_GET_STARTED_WHATS_SHOULD_WE_CALL_YOU: 'btn_getstarted_whatshdwecallyou',
  FS_BTN_GET_STARTED_WHATS_SHOULD_WE_CALL_YOU: 'fs_btn_getstarted_whatshdwecallyou',
  TICKER_WHY_ASK: 'btn_onboarding_choices_why',
  TICKER_DONE: 'btn_onboarding_choices_done',
  FS_CHOICES: 'fs_btn_onboarding_choices_done',
  PROPERTY_DOCUMENTATION: 'btns_propertydocs',
  FS_PROPERTY_DOCS: 'fs_btns_propertydocs',
  SET_HOME_IMAGE: 'btns_set_home_image',
  FS_SET_HOME_IMAGE: 'fs_btns_set_home_image',
  ADD_APARTMENT_NUMBER: 'btn_addapartmentnum',
  FS_ADD_HOME: 'fs_btns_add_home_auto_manually',
  FS_FIRST_HOME: 'fs_created_first_home',
  FS_CREATED_HOME_CONTINUE: 'fs_btn_home_created_continue',
  FS_BTN_ADD_HOME_ADDRESS_SKIP: 'fs_btn_addhomeaddress_skip',
  NOTIFICATION_UNFINISHED_ACTIVITIES: 'notification_unfinished_activites',
  NOTIFICATION_INFO_ADDED_BY_USER: 'notification_information_added_by_user',
  NOTIFICATION_INFO_UPDATED_BY_USER: 'notification_information_updated_by_user',
  NOTIFICATION_INFO_ADDED_BY_ME: 'notification_information_added_by_me',
  NOTIFICATION_INFO_UPDATED_BY_ME: 'notification_information_updated_by_me',

  HOME_START_SCREEN: 'scr_home_start',
  INFORMATION_SCREEN: 'scr_information',
  CARD_SCREEN: 'scr_card',
  ACTIVITY_SCREEN: 'scr_activity',
  TASKS_SCREEN: 'scr_tasks',
  SETTINGS_SCREEN: 'scr_settings',
  SEARCH_SCREEN: 'scr_search',
  AR_SCREEN: 'scr_ar',
  TIMELINE_SCREEN: 'scr_timeline',
  FS_SETTINGS_SCREEN: 'fs_scr_settings',

  // These name the edition.
  VORLA_ERROR: `${APP_TARGET_NAME}_error`,
  NOTIFICATION_INFO_BY_VORLA: `notification_information_by_${APP_TARGET_NAME}`,
  OPEN_HVW_ROOT: `btn_settings_how_${APP_TARGET_NAME}_works`,
  TAP_VISIT_AT_STORE: `btn_settings_visit_${APP_TARGET_NAME}_on_store`,
  TAP_RECOMMEND_VORLA: `btn_settings_recommend_${APP_TARGET_NAME}`,
  TAP_REVIEW_VORLA: `btn_settings_give_${APP_TARGET_NAME}_review`,
} as const;

/** Values of the `action` parameter. The last one is a beginning: the name of a tutorial follows it. */
export const ACTIONS = {
  ...inLowerCase(
    'SWITCH_SHORTCUT',
    'CREATE_CARD',
    'OPEN_CARD',
    'OPEN_BROWSE',
    'OPEN_FEED',
    'OPEN_SEARCH',
    'OPEN_TIMELINE',
    'OPEN_HOME_START',
    'OPEN_INFORMATION',
    'UPDATE_TITLE',
    'UPDATE_IMAGE',
    'MANUAL',
    'AUTO',
    'YES',
    'NO',
    'SET',
    'SKIP',
    'CLOSED_BY_DEFAULT',
    'CLOSED_BY_PRESS',
    'CONFIRM',
    'DISMISS',
    'BRAND_AND_MODEL',
    'OPEN_IMAGE_PICKER',
    'IMAGE_PICKER',
    'SHOW_TIMELINE_PION_DETAILS',
    'OPEN_CARD_FROM_TIMELINE',
    'ADD_TIMELINE_PION',
    'EDIT_TIMELINE_PION',
    'DELETED_PION',
    'PRESSED_ON_PION',
    'VIEWED_PION',
    'CREATED_PION',
    'UPDATED_PION',
    'CONVERT_PION',
    'DELETE_PION',
    'MOVE_PION',
    'EDIT_DOCUMENT_NAME',
    'CONVERT_TO_RECEIPT',
    'MOVE_UP',
    'MOVE_DOWN',
    'EDIT_TITLE',
    'COPY_TO_CLIPBOARD',
    'SHARE',
    'TOP_BUTTON',
    'BOTTOM_BUTTON',
    'PRESSED_ON_SEARCH',
    'VIEWED',
    'CANCEL',
    'MOVE',
    'TAP_RESET_PASSWORD',
  ),
  CLOSED_BY_BUTTON: 'closed_by_btn',
  OPEN_HVW_TUTORIAL_SUFFIX: 'open_guide_',
} as const;

/** How somebody answered a brand-and-model or product-photo tile. */
export const CHOICES = inLowerCase(
  'ENTER_MANUALLY',
  'SCAN_DATA_PLATE',
  'SCAN_RECEIPT',
  'MANUALLY_ADD',
  'SELECT_IMAGE',
);
/**
 * The keys decide the texts: OCR_TAPPED is sent as 'ocr_tapped'. To rename a key without breaking
 * a running count, take it out of `inLowerCase` and spell out its old text, as `CLOSED_BY_BUTTON`
 * does in `ACTIONS`.
 */
export const RECOGNITION_ACTIONS = inLowerCase('RECOGNITION_ENABLED', 'OCR_TAPPED', 'AUTO_DETECTED');
/**
 * Each text joins a verb and its object with an underscore, as in 'add_marker' or 'save_map'. A
 * new entry must be a string literal here, since the type of the result is worked out from the
 * keys that are passed in.
 */
export const AR_ACTIONS = inLowerCase('ADD_MARKER', 'UPDATE_MARKER', 'REMOVE_MARKER', 'LOAD_MAP', 'SAVE_MAP');
/**
 * These are plain words, 'loaded', 'new' and 'completed', that say nothing of what they describe.
 * They can be told apart in a count only by the event and the parameter they are sent with, so
 * keep them together with those.
 */
export const STATE = inLowerCase('LOADED', 'NEW', 'COMPLETED');
/**
 * The compiler knows each value as its exact text, for example 'expand' for EXPAND, so a misspelt
 * key is an error at build time. At run time the object is an ordinary one and is not frozen.
 */
export const COLLAPSIBLE_VALUES = inLowerCase('EXPAND', 'COLLAPSE', 'SELECT');
/**
 * CONFIRM and CANCEL have the same texts as their namesakes in `ACTIONS`, 'confirm' and 'cancel'.
 * A changed spelling in one place would split them, and a count over the bare value mixes both
 * uses, so it has to look at the event too.
 */
export const DELETE_ACCOUNT_VALUES = inLowerCase('PRESSED', 'CONFIRM', 'CANCEL');

/** Where somebody came from to the pages about terms and privacy. */
export const TERMS_AND_PRIVACY_SOURCE_SCREEN = {
  ...inLowerCase('SETTINGS', 'GENERAL', 'FACEBOOK', 'GOOGLE', 'APPLE'),
  LEARN_MORE: 'learMore',
} as const;
/**
 * Spelled out because the text has a hyphen after 'settings' and ends in the edition's name,
 * neither of which lowering a key could give. With the target name 'vorla' it reads
 * 'settings-about_vorla'.
 */
export const SETTINGS_SCREEN_SOURCES = { ABOUT_PAGE: `settings-about_${APP_TARGET_NAME}` } as const;
/**
 * The tutorial's text is the root's with '-guide' after it: 'how_vorla_works' and
 * 'how_vorla_works-guide' for the target name 'vorla'. A search by beginning for the root
 * therefore finds both, and only an exact comparison keeps them apart. The root's text also ends
 * the event name `EVENTS.OPEN_HVW_ROOT`.
 */
export const HVW_SCREEN_SOURCES = {
  HVW_ROOT: `how_${APP_TARGET_NAME}_works`,
  HVW_TUTORIAL: `how_${APP_TARGET_NAME}_works-guide`,
} as const;

/** Parameters of the timeline event editor, and the values of the second one. */
export const TIMELINE_FIELDS = inLowerCase(
  'BTN_SHOW_ON_TIMELINE',
  'BTN_CONNECT_WITH_MORE_INFO',
  'BTN_USE_START_AND_END_DATE',
  'BTN_VIEW_ON_TIMELINE',
);
/**
 * They belong to BTN_CONNECT_WITH_MORE_INFO, which the comment above finds by its position.
 * Whoever reorders the fields or puts a new one before it has to adjust that comment as well.
 */
export const TIMELINE_FIELD_VALUES = inLowerCase('ADD', 'EDIT', 'SAVED');

/**
 * The methods stay in capitals, unlike the derived texts: a sign-in with Google is logged with
 * `method` 'GOOGLE' and `status` true. The statuses are booleans, not words. `Analytics.logLogin`
 * and `logSignUp` fall back to GENERAL and SUCCESS, so a failed attempt has to pass ERROR
 * explicitly. For the app-events service the caller picks from `FB_EVENTS` here, where GENERAL
 * becomes 'Email'; `logFBCompletedRegistration` translates nothing itself.
 */
export const AUTH = {
  METHODS: { GENERAL: 'GENERAL', FACEBOOK: 'FACEBOOK', GOOGLE: 'GOOGLE', APPLE: 'APPLE' },
  STATUSES: { SUCCESS: true, ERROR: false },
  /** The same methods as the app-events service calls them. */
  FB_EVENTS: { GENERAL: 'Email', FACEBOOK: 'Facebook', GOOGLE: 'Gmail' },
} as const;

/** What a completed registration tells the app-events service. */
export const FB_EVENTS = {
  NEW_ACCOUNT: 'created_account',
  COMPLETED_REGISTRATION: 'fb_mobile_complete_registration',
} as const;

/** Parts of e-mail addresses by which accounts of testers and of the maker's staff are told apart. */
export const USER_TYPES = {
  TEST: 'qqq',
  VORLA: process.env.EXPO_PUBLIC_STAFF_EMAIL_SUFFIX || '@vorla.example',
} as const;

/** The home server's own names for the event that an app was opened. */
export const API_ENTITIES = { APP: 'app' } as const;
/**
 * Grouped by entity, with the group's key spelled like the value in `API_ENTITIES`: `app` and
 * 'app'. `logAppOpenEvent` sends the two as separate fields, `type` 'open' and `objecttype` 'app',
 * whereas the analytics service gets the single name 'app_open' for the same moment.
 */
export const API_EVENTS = { app: { OPEN: 'open' } } as const;
