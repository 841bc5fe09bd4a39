import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import type { BiometryType } from '@/platform/system/deviceLock';
import {
  getAppLockData,
  getSupportedBiometricType,
  hasLockMethod,
  isPromptOpen,
  timeSincePrompt,
} from './device';
import type { Flags } from './flags';
import { afterAppStateChange, isInFront, type Lock, locksOnLeaving, OPEN } from './rules';

/** The answer of a prompt may reach the app this long before it is in front again. */
const RETURN_FROM_PROMPT = 2000;

/** The lock as it follows the app's start, its trips to the background and the device's prompt. */
export function useAppLock(flags: Flags, startsLocked: boolean) {
  const [lock, setLock] = useState<Lock>({ ...OPEN, unlocked: !startsLocked });
  const [availableBiometricType, setAvailableBiometricType] = useState<BiometryType | null>(null);
  const [canUnlock, setCanUnlock] = useState(true);
  // Events may follow each other faster than the app draws, and each must see what the last one left.
  const latest = useRef(lock);
  const appState = useRef<string>(AppState.currentState ?? 'unknown');
  const leftDuringPrompt = useRef(false);

  const change = (changed: Partial<Lock>) => {
    latest.current = { ...latest.current, ...changed };
    setLock(latest.current);
  };

  /** The device's lock may have been changed or removed while the app was away. */
  const readDevice = async () => {
    const [type, hasMethod] = await Promise.all([getSupportedBiometricType(), hasLockMethod()]);
    setAvailableBiometricType(type);
    setCanUnlock(hasMethod);
    return type;
  };

  const unlock = async () => {
    change({ requestedUnlock: true });
    if (await getAppLockData()) return change(OPEN);
    change({ showManulaUnlock: true });
    await readDevice();
  };

  const start = useEffectEvent(async () => {
    if (latest.current.unlocked) return;
    const type = await readDevice();
    if (latest.current.unlocked || latest.current.requestedUnlock) return;
    if (type && isInFront(appState.current)) await unlock();
    else change({ showManulaUnlock: true });
  });

  const handleAppStateChange = useEffectEvent((next: string) => {
    const previous = appState.current;
    appState.current = next;
    if (isPromptOpen()) {
      leftDuringPrompt.current = next !== 'active';
      return change({ blurWhileInactive: false });
    }
    // The prompt ended long ago and the app did not come back with it: the person had left after all.
    const hadLeft = leftDuringPrompt.current && timeSincePrompt() > RETURN_FROM_PROMPT;
    if (hadLeft && locksOnLeaving(flags)) change({ unlocked: false });
    leftDuringPrompt.current = false;

    const hadRequested = latest.current.requestedUnlock;
    change(afterAppStateChange(latest.current, flags, previous, next));
    if (latest.current.requestedUnlock && !hadRequested) void unlock();
  });

  useEffect(() => {
    void start();
    const subscription = AppState.addEventListener('change', (next) => handleAppStateChange(next));
    return () => subscription.remove();
  }, []);

  return { ...lock, availableBiometricType, canUnlock, unlock, release: () => change(OPEN) };
}
