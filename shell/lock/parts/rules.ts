import type { Flags } from './flags';

export type Lock = {
  unlocked: boolean;
  /** Hidden because the app is away, whether locked or not. */
  blurWhileInactive: boolean;
  showManulaUnlock: boolean;
  /** A prompt was opened and none has been passed since. Until one is, no other opens by itself. */
  requestedUnlock: boolean;
};

export const OPEN: Lock = {
  unlocked: true,
  blurWhileInactive: false,
  showManulaUnlock: false,
  requestedUnlock: false,
};

export const isInFront = (appState: string) => appState === 'active';

export const locksOnLeaving = (flags: Flags) => flags.useAppLockOnSwitch || flags.useAppLockOnInactive;

/** What a change of the app's state does to the lock. Where it sets `requestedUnlock`, a prompt is due. */
export function afterAppStateChange(lock: Lock, flags: Flags, previous: string, next: string): Lock {
  if (previous === 'background' && isInFront(next)) {
    const asks = locksOnLeaving(flags) && !lock.unlocked;
    return { ...lock, blurWhileInactive: false, requestedUnlock: lock.requestedUnlock || asks };
  }
  if (!isInFront(previous) || next !== 'background') return lock;

  const hides = flags.useBlurOnAppSwitch && lock.unlocked;
  return {
    ...lock,
    blurWhileInactive: lock.blurWhileInactive || hides,
    unlocked: lock.unlocked && !locksOnLeaving(flags),
  };
}
