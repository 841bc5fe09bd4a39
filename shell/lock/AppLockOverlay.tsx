import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { avoidSystemAlerts } from '@/core/alerts/showAlert';
import { useBackButton } from '@/core/navigation/useBackButton';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { dispatch } from '@/core/store/storeRef';
import { toggleAppLock } from '@/data/general/actions';
import { takeFocus } from '@/platform/input/focus';
import { ABOVE_ALL_LAYERS } from '@/ui/layers/layers';
import { Unreachable } from '@/ui/layers/Unreachable';
import { DialogHost } from '@/ui/overlays/DialogHost';
import { resetAppLock } from './parts/device';
import { FlagSecure } from './parts/FlagSecure';
import { getFlags, hasLock, LOCK_FLAGS } from './parts/flags';
import { LockScreen, UnlockButton, WayOut } from './parts/LockScreen';
import { useAppLock } from './parts/useAppLock';

/** Back leaves the app, and reaches nothing in it. */
function leaveApp() {
  BackHandler.exitApp();
  return true;
}

function Cover({ children }: { children: ReactNode }) {
  const cover = useRef<View>(null);
  useLayoutEffect(() => takeFocus(cover.current), []);
  useBackButton(leaveApp, { height: ABOVE_ALL_LAYERS });
  return (
    <View ref={cover} collapsable={false} style={StyleSheet.absoluteFill}>
      {children}
    </View>
  );
}

type Props = {
  isAuthenticated: boolean;
  /** It was opened from another app, which counts as coming back: any of the locks asks. */
  isOverOtherApp?: boolean;
  onCoverChange?: (isCovered: boolean) => void;
  /** All the rest of the app. It stays as it was while it is covered. */
  children: ReactNode;
};

/** Covers the app while it is locked or away. Dialogs have a window of their own, so they are drawn here, or wait. */
export function AppLockOverlay({ isAuthenticated, isOverOtherApp = false, onCoverChange, children }: Props) {
  const flags = useSelector(getFlags, shallowEqual);
  const lock = useAppLock(flags, isOverOtherApp ? hasLock(flags) : flags.useAppLockOnStart);

  const isHidden = flags.useBlurOnAppSwitch && lock.blurWhileInactive;
  const isCovered = isAuthenticated && (isHidden || (hasLock(flags) && !lock.unlocked));
  const offersUnlock = !isHidden && lock.showManulaUnlock;
  const mayBeCovered = hasLock(flags) || flags.useBlurOnAppSwitch;
  useEffect(() => (mayBeCovered ? avoidSystemAlerts() : undefined), [mayBeCovered]);
  useLayoutEffect(() => onCoverChange?.(isCovered), [onCoverChange, isCovered]);

  /** In this order, so that the home is gone before the lock is. */
  const signOut = () => {
    dispatch(requestAction(DEAUTHENTICATE)());
    for (const flag of LOCK_FLAGS) dispatch(toggleAppLock(flag, false));
    void resetAppLock();
    lock.release();
  };

  return (
    <>
      <Unreachable when={isCovered}>{children}</Unreachable>
      <DialogHost hidden={isCovered} />
      {isCovered && (
        <Cover>
          <LockScreen>
            {offersUnlock && <UnlockButton type={lock.availableBiometricType} onPress={lock.unlock} />}
            {offersUnlock && !lock.canUnlock && <WayOut onSignOut={signOut} />}
          </LockScreen>
        </Cover>
      )}
      {flags.useBlurOnAppSwitch && <FlagSecure />}
    </>
  );
}
