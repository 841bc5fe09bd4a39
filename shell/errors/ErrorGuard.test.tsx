/*
 * Tests `ErrorGuard` with a small Redux store: errors come in through `handleAppError` or from a
 * screen that throws, and the tests look at the dialog, the overlay, the reports and the restart
 * that follow. Support, analytics, reporting and the restart are mocked, so their calls can be
 * counted. `start` must come before `raise`, because it also registers the new store as the one
 * behind `dispatch` and `getState`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Map as ImmutableMap } from 'immutable';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { currentDialog, dropDialogs } from '@/core/alerts/dialog';
import { hasSupport, openContactSupportComposer } from '@/core/alerts/support';
import { appErrorViewTypes, handleAppError } from '@/core/errors/appError';
import { APP_ERROR } from '@/core/session/actions';
import { setStore } from '@/core/store/storeRef';
import type { AppAction, RootState } from '@/core/store/types';
import { restartApp } from '@/platform/lifecycle/restart';
import * as analytics from '@/platform/services/analytics';
import { captureError } from '@/platform/services/reporting';
import { answerDialog } from '@/tools/jest/dialogs';
import { ErrorGuard } from './ErrorGuard';

jest.mock('@/core/alerts/support');
jest.mock('@/platform/services/analytics');
jest.mock('@/platform/services/reporting');
jest.mock('@/platform/lifecycle/restart');

const { ALERT, OVERLAY } = appErrorViewTypes;
const CAPTION = 'Unexpected experience';
const CONTACT = 'Still a problem? Contact us';

/**
 * Holds nothing but `general.appError`. SET replaces the whole error, so that a later one takes
 * the place of an earlier one, and CLEAR puts null back.
 */
const generalReducer = (state: RootState | undefined, { type, options }: AppAction): RootState => {
  const current =
    state ?? (ImmutableMap({ general: ImmutableMap({ appError: null }) }) as unknown as RootState);
  if (type === APP_ERROR.SET) return current.setIn(['general', 'appError'], ImmutableMap(options) as never);
  return type === APP_ERROR.CLEAR ? current.setIn(['general', 'appError'], null) : current;
};

/**
 * Read at each render, so a test can break or mend the screen without touching the tree.
 */
let broken: boolean;
function Screen() {
  if (broken) throw new Error('No such folder');
  return <Text>Home</Text>;
}

const raise = (options?: Parameters<typeof handleAppError>[2], response: unknown = 'no answer') =>
  act(() => handleAppError('[ERROR:Server]', response, options));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const start = () =>
  render(
    <Provider store={setStore(createStore(generalReducer))}>
      <ErrorGuard>
        <Screen />
      </ErrorGuard>
    </Provider>,
  );

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  dropDialogs();
  broken = false;
  jest.mocked(hasSupport).mockReturnValue(true);
});
afterEach(() => jest.useRealTimers());

test('a silent error is counted and shows nothing', () => {
  start();
  raise(undefined, { errors: [{ message: 'Broken' }] });
  expect(analytics.logEvent).toHaveBeenCalledWith(
    'vorla_error',
    expect.objectContaining({ message: 'Broken', ErrorType: 'Unhandled', viewType: 'silent' }),
  );
  expect(screen.queryByText(CAPTION)).toBeNull();
  expect(currentDialog()).toBeUndefined();
});

test('an alert opens once until it is answered; a critical one starts the app again', () => {
  start();
  raise({ viewType: ALERT });
  // This error replaces the first in the store, but `viewType` stays ALERT, so the effect in
  // `ErrorGuard` does not run again and the dialog keeps its text. Its `isCritical` counts all the
  // same, as `clear` reads the store when OK is pressed.
  raise({ viewType: ALERT, message: 'Another', isCritical: true });
  expect(currentDialog()).toMatchObject({
    title: CAPTION,
    message: expect.stringContaining('Please try again'),
  });

  act(() => answerDialog('OK'));
  expect(currentDialog()).toBeUndefined();
  expect(restartApp).not.toHaveBeenCalled();
  jest.advanceTimersByTime(500);
  expect(restartApp).toHaveBeenCalledTimes(1);

  // Clearing took `viewType` away, so an alert is a change again and opens.
  raise({ viewType: ALERT, message: 'Later' });
  expect(currentDialog()?.message).toBe('Later');
});

test.each([
  ['leads to support', false],
  ['starts a broken app again instead', true],
])('contacting us from the overlay %s', (_, isCritical) => {
  start();
  raise({ viewType: OVERLAY, message: 'The server is resting', isCritical });
  expect(screen.getByText('The server is resting')).toBeTruthy();
  press(CONTACT);
  // Gives a restart time to happen, so that a count of 0 is not merely taken too early.
  jest.advanceTimersByTime(500);
  expect(screen.queryByText(CAPTION)).toBeNull();
  expect(openContactSupportComposer).toHaveBeenCalledTimes(isCritical ? 0 : 1);
  expect(restartApp).toHaveBeenCalledTimes(isCritical ? 1 : 0);
});

test('where nobody answers, the overlay offers no way to support', () => {
  jest.mocked(hasSupport).mockReturnValue(false);
  start();
  raise({ viewType: OVERLAY });
  expect(screen.getAllByRole('button')).toHaveLength(1);
});

test('screens that cannot be drawn are reported once and tried again after "Ok"', () => {
  jest.spyOn(console, 'error').mockImplementation();
  broken = true;
  start();
  expect(screen.getByText(CAPTION)).toBeTruthy();
  // React may try a failed render again before it gives up, but `componentDidCatch` runs once for
  // it.
  expect(jest.mocked(captureError).mock.calls.map(([title]) => title)).toEqual(['[REACT:UIException]']);
  expect(analytics.logEvent).toHaveBeenCalledTimes(1);

  // Mended before the press: once the overlay has gone, the tree draws its children again, and a
  // screen still broken would bring the overlay back.
  broken = false;
  press('Ok');
  expect(screen.getByText('Home')).toBeTruthy();
  expect(screen.queryByText(CAPTION)).toBeNull();
});
