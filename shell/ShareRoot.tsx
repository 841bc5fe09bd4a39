import { useState } from 'react';
import { Provider, useSelector } from 'react-redux';
import { ShareAndroid } from '@/capture/share/ShareAndroid';
import { isAuthenticated } from '@/core/session/selectors';
import { initialized } from '@/data/general/selectors';
import { Frame } from '@/ui/layers/Frame';
import { LayerHost } from '@/ui/layers/LayerHost';
import { AppLockOverlay } from './lock/AppLockOverlay';
import { store } from './store';

/** Behind the lock nothing is read, shown or sent: anybody who holds the phone can share something with the app. */
function LockedShare() {
  const isRestored = useSelector(initialized);
  const isSignedIn = useSelector(isAuthenticated);
  const [wasOpen, setWasOpen] = useState(false);
  if (!isRestored) return null;
  return (
    <AppLockOverlay
      isOverOtherApp
      isAuthenticated={isSignedIn}
      onCoverChange={(isCovered) => !isCovered && setWasOpen(true)}
    >
      {wasOpen && (
        <LayerHost>
          <ShareAndroid />
        </LayerHost>
      )}
    </AppLockOverlay>
  );
}

/** The app's second root, which the system opens over another app. */
export const ShareRoot = () => (
  <Provider store={store}>
    <Frame root="vorlaShare">
      <LockedShare />
    </Frame>
  </Provider>
);
