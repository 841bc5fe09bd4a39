/*
 * Renders the signed-in root with its popups and checks what may appear over or instead of the
 * screens at two moments: a start behind the app lock, and a session ended by the server. The link
 * source and the device lock are mocked, so each test decides what launched the app and when the
 * lock opens.
 */
import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { currentDialog, openDialog } from '@/core/alerts/dialog';
import { appErrorViewTypes } from '@/core/errors/appError';
import { getCurrentRouteName } from '@/core/navigation/NavigationService';
import { saveToken } from '@/core/request/token';
import { appError, DEAUTHENTICATE } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { AUTHENTICATE, toggleAppLock } from '@/data/general/actions';
import { getLaunchLink, listenToLinks } from '@/platform/lifecycle/incomingLinks';
import { authenticate, enrolledBiometry, isDeviceSecured } from '@/platform/system/deviceLock';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { currentLayers } from '@/ui/layers/layers';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { GlobalPopupProvider, usePopup } from '@/ui/popups/context';
import { PopupComponentResolver } from '@/ui/popups/PopupComponentResolver';
import { NavigatorWithAuthentication } from './NavigatorWithAuthentication';

jest.mock('@/core/remoteConfig');
jest.mock('@/platform/system/deviceLock');
jest.mock('@/platform/lifecycle/incomingLinks');
jest.useFakeTimers();

const AT_HOME = { userId: 'bo', token: 'secret', acceptPrivacy: true, homesCount: 1 };

/**
 * Taken during render, so that a test can open popups from outside the component.
 */
let popup: ReturnType<typeof usePopup>;
function Root() {
  popup = usePopup();
  return <NavigatorWithAuthentication />;
}

/**
 * The first `act` runs the action and the promises that follow from it; the second moves the clock
 * by 10 ms for timers that these have set. The action's own result is not awaited.
 */
async function step(action?: () => unknown) {
  await act(async () => void action?.());
  await act(() => jest.advanceTimersByTimeAsync(10));
}

async function open(launchLink: string | null, ...happened: AppAction[]) {
  AppState.currentState = 'active';
  jest.mocked(getLaunchLink).mockResolvedValue(launchLink);
  jest.mocked(listenToLinks).mockReturnValue(() => {});
  // The link and the token must be in place before rendering, as the root may ask for them when it
  // mounts.
  await saveToken({ token: 'a long secret' });
  renderSignedIn(
    <GlobalPopupProvider>
      <Root />
      <PopupComponentResolver />
    </GlobalPopupProvider>,
    [{ type: REHYDRATE }, { type: AUTHENTICATE.REQUEST, payload: AT_HOME }, ...happened],
  );
  await step();
}

test('a link starts nothing until the lock is passed', async () => {
  // The promise replaces this at once, so the test holds the answer of the lock and can give it
  // later.
  let pass = (_passed: boolean) => {};
  jest.mocked(enrolledBiometry).mockResolvedValue('fingerprint');
  jest.mocked(isDeviceSecured).mockResolvedValue(true);
  jest.mocked(authenticate).mockReturnValue(
    new Promise((resolve) => {
      pass = resolve;
    }),
  );

  await open('vorla://?addNote', toggleAppLock('useAppLockOnStart', true));
  // The launch link is known by now, yet the start screen stays until the lock answers.
  expect(getCurrentRouteName()).toBe('HomeStart');
  await step(() => pass(true));
  expect(getCurrentRouteName()).toBe('Note');
});

test('when the server ends the session, nothing stays over the screens but the alert that says so', async () => {
  await open(null);
  await step(() => {
    popup.showOverlay({ headerText: 'Delete the will?' });
    openDialog({ title: 'Rename the will', buttons: [] });
    showLoadingOverlay({ infiniteLoading: true, tappable: false });
    dispatch(appError.set({ viewType: appErrorViewTypes.ALERT, message: 'The title is taken' }));
  });
  // Proves that there was something to clear. The text may be hidden beneath the layers opened
  // after it.
  expect(screen.getByText('Delete the will?', { includeHiddenElements: true })).toBeTruthy();

  // The sign-out and its alert come in one step, so the clearing must take the old alert and leave
  // the new one.
  await step(() => {
    dispatch({ type: DEAUTHENTICATE.REQUEST });
    dispatch(appError.set({ viewType: appErrorViewTypes.ALERT, message: 'You were signed out' }));
  });
  expect(currentLayers()).toEqual([]);
  expect(currentDialog()?.message).toBe('You were signed out');
});
