import { useLayoutEffect } from 'react';
import { dropDialogs } from '@/core/alerts/dialog';
import { setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { dispatch } from '@/core/store/storeRef';
import { clearNotificationList } from '@/data/notification/actions';
import { forgetUnsavedWork } from '@/platform/lifecycle/closing';
import { removeAllLayers } from '@/ui/layers/layers';
import { usePopup } from '@/ui/popups/context';

/**
 * The screens go with the session, but what lies over them would stay for the next person. The server can end a
 * session at any moment. It is cleared in the layout phase, before the alert that says so opens.
 */
export function useClearingAtSignOut(isSignedIn: boolean) {
  const { hideOverlay, hideModalScreen } = usePopup();

  useLayoutEffect(() => {
    if (!isSignedIn) return;
    return () => {
      hideOverlay();
      hideModalScreen();
      dropDialogs();
      forgetUnsavedWork();
      removeAllLayers();
      dispatch(clearNotificationList());
      setDeepLinkInAction(false);
    };
  }, [isSignedIn, hideOverlay, hideModalScreen]);
}
