import { isIOS } from '@/core/config';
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

/** "inactive", which only iOS reports, is both in front and away. */
export const isInFront = (appState: string) => /active|foreground/.test(appState);
const isAway = (appState: string) => appState === 'inactive' || appState === 'background';

export const locksOnLeaving = (flags: Flags) => flags.useAppLockOnSwitch || flags.useAppLockOnInactive;

/** What a change of the app's state does to the lock. Where it sets `requestedUnlock`, a prompt is due. */
export function afterAppStateChange(lock: Lock, flags: Flags, previous: string, next: string): Lock {
  if (isAway(previous) && next === 'active') {
    const asks = locksOnLeaving(flags) && !lock.unlocked;
    return { ...lock, blurWhileInactive: false, requestedUnlock: lock.requestedUnlock || asks };
  }
  if (!isInFront(previous)) return lock;

  const hides = next === (isIOS ? 'inactive' : 'background') && flags.useBlurOnAppSwitch && lock.unlocked;
  const locks = (hides && flags.useAppLockOnInactive) || (next === 'background' && locksOnLeaving(flags));
  return { ...lock, blurWhileInactive: lock.blurWhileInactive || hides, unlocked: lock.unlocked && !locks };
}
