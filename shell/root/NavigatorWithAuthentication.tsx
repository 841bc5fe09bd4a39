import { useCallback, useEffect, useState } from 'react';
import { StatusBar } from 'react-native';
import { useSelector } from 'react-redux';
import { getShortenedCurrentLocale, setDateLocale } from '@/core/i18n/translate';
import { activateRemoteConfig } from '@/core/remoteConfig';
import { isAuthenticated } from '@/core/session/selectors';
import { initialized } from '@/data/general/selectors';
import { setPageLanguage } from '@/platform/system/locale';
import { LayerHost } from '@/ui/layers/LayerHost';
import { ErrorGuard } from '../errors/ErrorGuard';
import { PendingInvitePrompt } from '../invites/PendingInvitePrompt';
import { useIncomingLinks } from '../links/useIncomingLinks';
import { AppLockOverlay } from '../lock/AppLockOverlay';
import { NotificationsView } from '../popovers/NotificationsView';
import { usePushMessages } from '../push/usePushMessages';
import { withAppState } from './appState';
import { Navigation } from './Navigation';
import { useClearingAtSignOut } from './useClearingAtSignOut';
import { useUnfinishedTexts } from './useUnfinishedTexts';

/** The root of all that is seen. It listens to the outside from the start, and draws once the store is restored. */
export const NavigatorWithAuthentication = withAppState(function NavigatorWithAuthentication() {
  const isRestored = useSelector(initialized);
  const isSignedIn = useSelector(isAuthenticated);
  const [hasNavigator, setHasNavigator] = useState(false);
  const handleReady = useCallback(() => setHasNavigator(true), []);
  const [isCovered, setCovered] = useState(false);
  // Anybody can open a link or tap a message. Behind the lock, neither may start anything.
  const ready = hasNavigator && !isCovered;
  useIncomingLinks(ready);
  usePushMessages(ready);
  useClearingAtSignOut(isSignedIn);
  useUnfinishedTexts(isSignedIn);

  useEffect(() => {
    setDateLocale();
    setPageLanguage(getShortenedCurrentLocale());
    void activateRemoteConfig();
  }, []);

  if (!isRestored) return null;
  return (
    <>
      {/* Left to itself, Android draws white signs, also on a white page. */}
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <AppLockOverlay isAuthenticated={isSignedIn} onCoverChange={setCovered}>
        <LayerHost>
          <ErrorGuard>
            <Navigation onReady={handleReady} />
          </ErrorGuard>
        </LayerHost>
        {isSignedIn && <NotificationsView />}
        {isSignedIn && <PendingInvitePrompt />}
      </AppLockOverlay>
    </>
  );
});
