/*
 * Gathers the four lock settings from the store into one record and tells whether any of them
 * demands authentication.
 */
import type { RootState } from '@/core/store/types';
import { APP_LOCK_STATE, type AppLockKey } from '@/data/general/constants';
import {
  useBlurOnAppSwitch as blursOnSwitch,
  useAppLockOnInactive as onInactive,
  useAppLockOnStart as onStart,
  useAppLockOnSwitch as onSwitch,
} from '@/data/general/selectors';

export type Flags = Record<AppLockKey, boolean>;

/** Those that demand authentication. The fourth flag only hides. */
export const LOCK_FLAGS = [APP_LOCK_STATE.ON_START, APP_LOCK_STATE.ON_SWITCH, APP_LOCK_STATE.ON_INACTIVE];

/**
 * The imported selectors are plain functions of the state, not hooks, so this also works outside a
 * component.
 */
export const getFlags = (state: RootState): Flags => ({
  useAppLockOnStart: onStart(state),
  useAppLockOnSwitch: onSwitch(state),
  useAppLockOnInactive: onInactive(state),
  useBlurOnAppSwitch: blursOnSwitch(state),
});

/**
 * False when only blurring is on.
 */
export const hasLock = (flags: Flags) => LOCK_FLAGS.some((flag) => flags[flag]);
