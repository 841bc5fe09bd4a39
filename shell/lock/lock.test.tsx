/*
 * Renders the lock's cover and its settings screen together and drives them from outside, with the
 * device, the stored credentials and the app's state replaced by mocks. Two captured functions
 * steer each test: one reports a change of the app's state, the other answers the prompt that is
 * open. Both go through one helper that lets promises and renders finish, so an expectation sees
 * the final screen. The module that opens the prompt keeps its state between tests, which is why
 * each test ends by answering what may still be open.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert, AppState, type AppStateStatus, BackHandler, Text } from 'react-native';
import { showPlainAlert } from '@/core/alerts/alerts';
import { closeDialog, currentDialog } from '@/core/alerts/dialog';
import { isAuthenticated } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { toggleAppLock } from '@/data/general/actions';
import { APP_LOCK_STATE, type AppLockKey } from '@/data/general/constants';
import { deleteCredentials, writeCredentials } from '@/platform/persistence/credentials';
import {
  authenticate,
  enrolledBiometry,
  hasBiometricSensor,
  isDeviceSecured,
} from '@/platform/system/deviceLock';
import { setWindowSecure } from '@/platform/system/secureWindow';
import { pressBack } from '@/tools/jest/backButton';
import { press } from '@/tools/jest/popups';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { InLayer } from '@/ui/layers/InLayer';
import { LayerHost } from '@/ui/layers/LayerHost';
import { GlobalPopupProvider } from '@/ui/popups/context';
import { PopupComponentResolver } from '@/ui/popups/PopupComponentResolver';
import { AppLockOverlay } from './AppLockOverlay';
import { AppLockSettingsScreen } from './AppLockSettingsScreen';
import { getFlags } from './parts/flags';

// Jest's transform lifts these calls above the imports, so the lock's modules get the mocks as
// they load.
jest.mock('@/platform/services/analytics');
jest.mock('@/platform/persistence/credentials');
jest.mock('@/platform/system/deviceLock');
// Fake timers move Date.now as well, which the time since the last prompt is measured by.
jest.useFakeTimers();

const { ON_START, ON_SWITCH, BLUR_ON_SWITCH } = APP_LOCK_STATE;
const UNLOCK = 'Unlock with Fingerprint Recognition';
const systemAlert = jest.spyOn(Alert, 'alert').mockImplementation();

let tellAppState: (state: AppStateStatus) => void;
/**
 * Resolves the latest prompt. It is undefined until the first one opens, and calling it a second
 * time has no effect.
 */
let answerPrompt: ((passed: boolean) => void) | undefined;

/**
 * The async act runs the step, then flushes the promise callbacks and renders it caused. A promise
 * that the step returns is not awaited itself.
 */
const settle = (step?: () => void) => act(async () => void step?.());
const answer = (passed: boolean) => settle(() => answerPrompt?.(passed));
async function go(...states: AppStateStatus[]) {
  for (const state of states) await settle(() => tellAppState(state));
}
/**
 * True whenever the cover shows, so also when the app is merely blurred and nothing has to be
 * unlocked.
 */
const isLocked = () => screen.queryByText('Vorla is locked') !== null;
/**
 * The result follows the key order of getFlags, with blurring last, and not the order in which
 * flags were turned on.
 */
const flagsOn = () => Object.entries(getFlags(getState())).flatMap(([flag, isOn]) => (isOn ? flag : []));
const toggle = (title: string) => settle(() => fireEvent(screen.getByLabelText(title), 'valueChange'));

/**
 * The closing settle lets the lock read the device and, if it starts locked, open its prompt
 * before the test goes on.
 */
async function start(flags: AppLockKey[], signedIn = true) {
  renderSignedIn(
    <GlobalPopupProvider>
      <AppLockOverlay isAuthenticated={signedIn}>
        <LayerHost>
          <AppLockSettingsScreen navigation={{ goBack: jest.fn() }} />
        </LayerHost>
        <InLayer level="popover">
          <Text>Alarm code</Text>
        </InLayer>
        <PopupComponentResolver />
      </AppLockOverlay>
    </GlobalPopupProvider>,
    flags.map((flag) => toggleAppLock(flag, true)),
  );
  await settle();
}

beforeEach(() => {
  // This clears recorded calls but keeps implementations, so the defaults below are set again to
  // undo what a single test has overridden.
  jest.clearAllMocks();
  AppState.currentState = 'active';
  // The listener registered last wins: after a second root has subscribed, tellAppState no longer
  // reaches the first.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    tellAppState = listener;
    return { remove: jest.fn() };
  });
  // The prompt stays pending until the test answers it, so a test can send the app away while it
  // is open.
  jest.mocked(authenticate).mockImplementation(
    () =>
      new Promise((resolve) => {
        answerPrompt = resolve;
      }),
  );
  jest.mocked(enrolledBiometry).mockResolvedValue('fingerprint');
  jest.mocked(isDeviceSecured).mockResolvedValue(true);
  jest.mocked(writeCredentials).mockResolvedValue();
  jest.mocked(deleteCredentials).mockResolvedValue();
});

afterEach(async () => {
  const dialog = currentDialog();
  await settle(() => dialog && closeDialog(dialog));
  // A prompt left pending would be shared with the next test, whose own request would then never
  // reach authenticate.
  await answer(false);
});

describe('the lock', () => {
  test('asks at the start; after a cancel only its button asks again', async () => {
    await start([ON_START, ON_SWITCH]);
    expect(isLocked()).toBe(true);
    // The button is held back while the first prompt is open; only a failed answer brings it.
    expect(screen.queryByLabelText(UNLOCK)).toBeNull();

    await answer(false);
    await go('background', 'active');
    // The cancel leaves requestedUnlock set, so coming back opens no second prompt.
    expect(authenticate).toHaveBeenCalledTimes(1);
    expect(screen.queryByLabelText('Log out')).toBeNull();

    await settle(() => press(UNLOCK));
    await answer(true);
    expect(isLocked()).toBe(false);
  });

  // A start lock ignores trips away, and blurring alone covers without locking. With both switch
  // flags on, the cover stays after the return because the lock outlasts the blur.
  test.each([
    [[ON_START], false, false],
    [[ON_SWITCH], true, true],
    [[BLUR_ON_SWITCH], true, false],
    [[ON_SWITCH, BLUR_ON_SWITCH], true, true],
  ])('with %j: covered while away %s, asks on return %s', async (flags, covered, asks) => {
    await start(flags);
    // Only the ON_START row has a prompt to answer here; for the others this does nothing.
    await answer(true);
    // Drops the prompt of the start from the count, so that the first row can expect 0.
    jest.mocked(authenticate).mockClear();
    expect(isLocked()).toBe(false);

    await go('background');
    expect(isLocked()).toBe(covered);
    await go('active');
    expect(isLocked()).toBe(asks);
    expect(authenticate).toHaveBeenCalledTimes(Number(asks));
  });

  test('keeps screens, layers, alerts and Back out of reach, and gives them back', async () => {
    const exitApp = jest.spyOn(BackHandler, 'exitApp').mockImplementation();
    const reachable = () =>
      ['On app start', 'Alarm code', 'Delete the will?'].filter((text) => screen.queryByText(text));
    await start([ON_SWITCH]);
    await settle(() => showPlainAlert({ message: 'Delete the will?' }));

    await go('background', 'active');
    expect(reachable()).toEqual([]);
    // The alert has to wait behind the lock, not escape into a system dialog above it.
    expect(systemAlert).not.toHaveBeenCalled();
    // Back counts as handled, so nothing beneath the lock receives it, and it leaves the app
    // instead.
    expect(pressBack()).toBe(true);
    expect(exitApp).toHaveBeenCalled();

    await answer(true);
    expect(screen.getByText('Delete the will?')).toBeTruthy();
    await settle(() => fireEvent.press(screen.getByText('OK')));
    expect(reachable()).toEqual(['On app start', 'Alarm code']);
  });

  test('of every root opens with one prompt; one over another app starts locked by any flag', async () => {
    await start([ON_SWITCH]);
    // The library points screen at the latest render, so the first root's result is kept before
    // the second is drawn.
    const app = screen;
    expect(isLocked()).toBe(false);
    await go('background', 'active');

    renderSignedIn(
      <AppLockOverlay isAuthenticated isOverOtherApp>
        <Text>Shared photo</Text>
      </AppLockOverlay>,
      [toggleAppLock(ON_SWITCH, true)],
    );
    await settle();
    // The same flag left the first root open at its start; isOverOtherApp makes the difference.
    expect(isLocked()).toBe(true);
    // The second root joins the prompt the first has opened, so one answer releases both.
    expect(authenticate).toHaveBeenCalledTimes(1);
    await answer(true);
    expect(isLocked()).toBe(false);
    expect(app.queryByText('Vorla is locked')).toBeNull();
  });

  test('covers nothing while nobody is signed in', async () => {
    await start([ON_START], false);
    expect(isLocked()).toBe(false);
  });

  test('takes no trip to the pass code prompt for a reason to ask again', async () => {
    jest.mocked(enrolledBiometry).mockResolvedValue(null);
    await start([ON_START, ON_SWITCH]);
    expect(authenticate).not.toHaveBeenCalled();

    await settle(() => press('Unlock with Pass Code'));
    // Leaving while the prompt is open is put down to the prompt, and the earlier request keeps
    // the return from asking again.
    await go('background');
    await answer(false);
    await go('active');
    expect(authenticate).toHaveBeenCalledTimes(1);
  });

  // The limit is 2000 ms after the prompt has closed: 100 still counts as returning from it,
  // 60,000 means the person had really left, so the app locks.
  test.each([
    ['at once', 100, false],
    ['much later', 60_000, true],
  ])('back %s after the prompt of the settings has closed', async (_, away, locked) => {
    await start([ON_SWITCH]);
    await toggle('On app switch');
    await go('background');
    // A refusal keeps the flag on; with it off, no absence could lock the app.
    await answer(false);
    await settle(() => jest.advanceTimersByTime(away));
    await go('active');
    expect(isLocked()).toBe(locked);
  });

  test('on a device that has lost its lock, signing out is the way in', async () => {
    jest.mocked(enrolledBiometry).mockResolvedValue(null);
    jest.mocked(isDeviceSecured).mockResolvedValue(false);
    await start([ON_START, ON_SWITCH, BLUR_ON_SWITCH]);

    await settle(() => press('Log out'));
    expect(isAuthenticated(getState())).toBe(false);
    // Signing out removes the flags that demand authentication, while blurring is only a matter of
    // display and stays.
    expect(flagsOn()).toEqual([BLUR_ON_SWITCH]);
    expect(deleteCredentials).toHaveBeenCalled();
    // The isAuthenticated prop given by start is still true, so the cover has not gone through a
    // change of that prop.
    expect(isLocked()).toBe(false);
  });
});

describe('the settings', () => {
  test('a lock comes on only once its entry is written', async () => {
    jest.mocked(writeCredentials).mockRejectedValueOnce(new Error('The store is broken'));
    await start([]);
    // The first round meets the rejected write and leaves no flag; the second writes and turns the
    // lock on.
    for (const expected of [[], [ON_START]]) {
      await toggle('On app start');
      await settle(() => press('Activate'));
      expect(flagsOn()).toEqual(expected);
    }
    expect(systemAlert).toHaveBeenCalledTimes(1);
    // Turning on the start lock does not lock the session that is already running.
    expect(isLocked()).toBe(false);
  });

  test('a lock goes off only after the prompt, and the entry goes with the last', async () => {
    await start([ON_START, ON_SWITCH]);
    await answer(true);
    for (const [title, passed, left] of [
      ['On app start', false, [ON_START, ON_SWITCH]],
      ['On app start', true, [ON_SWITCH]],
      ['On app switch', true, []],
    ] as const) {
      // Checked at the head of each round, this covers what the round before left: the entry must
      // survive while any lock is on.
      expect(deleteCredentials).not.toHaveBeenCalled();
      await toggle(title);
      await answer(passed);
      expect(flagsOn()).toEqual(left);
    }
    expect(deleteCredentials).toHaveBeenCalled();
  });

  test.each([
    [true, /Please activate Pass code/],
    [false, /does not support App Lock/],
  ])('without biometrics no lock comes on (sensor: %s)', async (hasSensor, reason) => {
    // A rejected query counts as no biometrics, and the sensor then decides which explanation is
    // shown.
    jest.mocked(enrolledBiometry).mockRejectedValue(new Error('No answer'));
    jest.mocked(hasBiometricSensor).mockResolvedValue(hasSensor);
    await start([]);
    await toggle('On app start');
    expect(screen.getByText(reason)).toBeTruthy();
    await settle(() => press('Ok'));
    expect(flagsOn()).toEqual([]);
  });

  test('the window is secure from the start for as long as blurring is on', async () => {
    await start([BLUR_ON_SWITCH]);
    await toggle('In app switcher');
    await toggle('In app switcher');
    await settle(() => press('Activate'));
    // The start, switching off and confirming again send one value each; blurring needs no prompt
    // in either direction.
    expect(jest.mocked(setWindowSecure).mock.calls).toEqual([[true], [false], [true]]);
    expect(authenticate).not.toHaveBeenCalled();
  });
});
