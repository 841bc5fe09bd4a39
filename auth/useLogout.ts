/*
 * Signs the person out of the app once they have confirmed it in a popup. The hook returns a
 * function that only opens the popup; pressing the second button logs the press, closes the page
 * and runs the sign-out.
 */
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { client } from '@/core/request/client';
import { RouteNames } from '@/core/routeNames';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { unsetDevice } from '@/data/notification/actions';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';

/** The device is unregistered first, while the session still counts. Nothing waits for the server. */
function logout() {
  // The id is read before DEAUTHENTICATE is dispatched, so the event names the person who is
  // leaving.
  void Analytics.logEvent(EVENTS.LOGOUT, { id: userId(getState()) });
  dispatch(unsetDevice.fetch());
  dispatch(requestAction(DEAUTHENTICATE)());
  // A failure here is only logged, as the sign-out has already been dispatched by then.
  client.resetStore().catch((error) => logError('[Logout:resetStoreFailed]', error));
}

/** Asks whether the person means it, and says what becomes of what is not saved. Closes the settings page and signs them out. */
export function useLogout() {
  const { showOverlay, hideModalScreen } = usePopup();
  const handleLogout = () => {
    void Analytics.logEvent(EVENTS.BTN_LOGOUT, { source: RouteNames.SETTINGS });
    hideModalScreen();
    logout();
  };
  // Unsaved work is looked up at each opening and not when the hook renders, so the warning fits
  // the moment of the tap. Without any, the list has one entry and join adds no empty lines.
  return () => {
    showOverlay({
      icon: AppIcons.LOGOUT.free,
      headerText: t('settings.accountList.logoutPopup.title'),
      description: [
        t('settings.accountList.logoutPopup.description'),
        ...(hasUnsavedWork() ? [t('settings.accountList.logoutPopup.unsaved')] : []),
      ].join('\n\n'),
      firstButtonText: t('settings.accountList.logoutPopup.leftButton'),
      firstButtonColor: ButtonColors.GREY,
      secondButtonText: t('settings.accountList.logoutPopup.rightButton'),
      secondButtonColor: ButtonColors.RED,
      onPressSecondButton: handleLogout,
    });
  };
}
