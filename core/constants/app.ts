import { isVorlaApp } from '@/core/config';

/** Whether the app runs on this device for the first time. */
export const APP_INIT_STATE = { FIRST_INIT: 'firstInit', INITED: 'inited' } as const;

/** How a message about a screen shows itself, and how it starts. */
export const MESSAGE_STATES = {
  INITIAL_DISPLAY: 'initialDisplay',
  BIG_ICON: 'bigIcon',
  NORMAL_DISPLAY: 'normalDisplay',
  SMALL_ICON: 'smallIcon',
  DISMISSAL_DISPLAY: 'dismissalDisplay',
} as const;

/** The tagging view has no route of its own; its message is found under this name. */
export const TAGGING_SCREEN = 'Tagging';

export const TutorialNames = { GALLERY: 'gallery' } as const;

/** Where a tooltip points: "up" stands below its target, "down" above it. */
export const TooltipDirections = { UP: 'up', DOWN: 'down', RIGHT: 'right' } as const;
export type TooltipDirection = (typeof TooltipDirections)[keyof typeof TooltipDirections];
export const TooltipAligns = { CENTER: 'center', LEFT: 'flex-start', RIGHT: 'flex-end' } as const;
export type TooltipAlign = (typeof TooltipAligns)[keyof typeof TooltipAligns];
export const TriangleAligns = { CENTER: 'center', LEFT: 'flex-start' } as const;

export const PermissionsList = { CAMERA: 'camera', PHOTO_ROLL: 'photoRoll' } as const;
export type PermissionName = (typeof PermissionsList)[keyof typeof PermissionsList];

export const MimeTypes = { IMAGES: 'image/*', PDF: 'application/pdf' } as const;

export const SoundPath = {
  notification: 'internal_notification.mp3',
  complete: 'complete.mp3',
  delete: 'delete.mp3',
} as const;

/** Stands for every home wherever a home is chosen. */
export const ALL_HOMES_ID = 'ALL_HOMES_ID';
export const ADD_NEW_HOME_ID = 'ADD_NEW_HOME_ID';
export const REORDER_HOMES_ID = 'REORDER_HOMES_ID';
export const SELECT_ALL_OPTIONS = 'selectAll';

/** The version of the interface that the app speaks with its server. */
export const API_VERSION = '2.1';
/** Where a home server answers that runs on the same machine with its own settings. */
export const DEFAULT_API_URL = 'http://localhost:4000/graphql';

/** Pages and addresses outside the app, set for each deployment. */
const link = (address: string | undefined, fallback: string) => address || fallback;

export const APP_STORE_LINK = link(
  process.env.EXPO_PUBLIC_APP_STORE_LINK,
  isVorlaApp ? 'itms-apps://itunes.apple.com/app/vorla' : 'itms-apps://itunes.apple.com/app/kavlo',
);
export const PLAY_MARKET_LINK = link(
  process.env.EXPO_PUBLIC_PLAY_MARKET_LINK,
  `https://play.google.com/store/apps/details?id=${isVorlaApp ? 'app.vorla.home' : 'app.kavlo.home'}`,
);
/** A build that was given no link of its own is in no store, and offers no way there. */
export const IS_IN_STORE = Boolean(process.env.EXPO_PUBLIC_PLAY_MARKET_LINK);
/**
 * The partner's own news page, which takes the place of the articles.
 * For browsers its site must allow frames, and not send `Cross-Origin-Resource-Policy: same-origin`: it is asked first.
 */
export const KAVLO_NEWS = (!isVorlaApp && process.env.EXPO_PUBLIC_PARTNER_NEWS_LINK) || null;
/** How everything that a home holds is exported. Empty where nobody has written it down. */
export const VORLA_EXPORT_HOME_LINK_EN = process.env.EXPO_PUBLIC_EXPORT_HELP_LINK_EN || '';
export const VORLA_EXPORT_HOME_LINK_SV = process.env.EXPO_PUBLIC_EXPORT_HELP_LINK_SV || '';
export const VORLA_MAIL = `mailto:${link(process.env.EXPO_PUBLIC_CONTACT_MAIL, 'hello@vorla.example')}`;
/** Without it nobody reads what is sent to `VORLA_MAIL`. */
export const HAS_CONTACT_MAIL = Boolean(process.env.EXPO_PUBLIC_CONTACT_MAIL);
