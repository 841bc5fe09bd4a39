/** A hint shows while its counter is below this. Closing it sets the counter here at once. */
export const HINTS_MAX_DISPLAY_TIMES = 10;

/** The inner key of a list's entry under `viewMode`. */
export const VIEW_MODE = 'viewMode';

/** The settings of the app lock, by their keys in the slice. */
export const APP_LOCK_STATE = {
  ON_START: 'useAppLockOnStart',
  ON_SWITCH: 'useAppLockOnSwitch',
  ON_INACTIVE: 'useAppLockOnInactive',
  BLUR_ON_SWITCH: 'useBlurOnAppSwitch',
} as const;
export type AppLockKey = (typeof APP_LOCK_STATE)[keyof typeof APP_LOCK_STATE];

/** The side of the line on which an event of the timeline is drawn. */
export const POSITIONS = { LEFT: 'left', RIGHT: 'right' } as const;
export type Position = (typeof POSITIONS)[keyof typeof POSITIONS];
