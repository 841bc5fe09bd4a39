/*
 * Watches what `Analytics` hands to two mocked services and what it dispatches to a small store
 * that records its actions. The clock is faked and stands at `NOW`, so times can be compared
 * exactly and the delayed server event can be stepped up to its last millisecond.
 */
import { fromJS } from 'immutable';
import { createStore } from 'redux';
import { CREATE_EVENT } from '@/core/session/actions';
import { setStore } from '@/core/store/storeRef';
import type { AppAction, RootState } from '@/core/store/types';
import * as service from '@/platform/services/analytics';
import { logAppEvent } from '@/platform/services/appEvents';
import { Analytics, logAppOpenEvent } from './analytics';
import { ACTIONS, EVENTS } from './events';

jest.mock('@/platform/services/analytics');
jest.mock('@/platform/services/appEvents');
const logEvent = jest.mocked(service.logEvent);

const NOW = '2026-03-01T08:00:00.000Z';
let actions: AppAction[];

const start = (general: object) => {
  actions = [];
  const state = fromJS({ general }) as unknown as RootState;
  setStore(
    createStore((current: RootState = state, action: AppAction) => {
      // Redux dispatches an action of its own when a store is created, so this list is not empty
      // even before the test does anything.
      actions.push(action);
      return action.type === 'move' ? current.setIn(['general', 'currentHomeId'], 'h2') : current;
    }),
  );
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(NOW) });
  jest.clearAllMocks();
  start({ currentHomeId: 'h1' });
});
afterEach(() => jest.useRealTimers());

test('names that outside services count are spelled their way', () => {
  expect([
    EVENTS.BTN_SIGNIN,
    EVENTS.CARD_SCREEN,
    EVENTS.BROWSE_SCREEN,
    EVENTS.BTN_TERMS_SIGNUP,
    EVENTS.SCR_LEARN_MORE_SCROLl,
    EVENTS.VORLA_ERROR,
    EVENTS.OPEN_HVW_ROOT,
    ACTIONS.CLOSED_BY_BUTTON,
  ]).toEqual([
    'btn_signin',
    'scr_card',
    'browse_screen',
    'btn-terms-signup',
    'scr_learn_more_scroll',
    'vorla_error',
    'btn_settings_how_vorla_works',
    'closed_by_btn',
  ]);
});

test('every event carries its time, and the label of an installed update', async () => {
  await Analytics.logEvent();
  await Analytics.logEvent(EVENTS.PION, { datefired: 'before' });
  // Without a name the event is NOOP, and a `datefired` that the caller has set is kept.
  expect(logEvent.mock.calls).toEqual([
    ['NOOP', { datefired: NOW }],
    ['pion', { datefired: 'before' }],
  ]);

  start({ codePushMeta: { label: 'v12' } });
  const params = { action: ACTIONS.SHARE };
  await Analytics.logEvent(EVENTS.PION, params);
  expect(logEvent).toHaveBeenLastCalledWith('pion', {
    action: 'share',
    datefired: NOW,
    appCodePushLabel: 'v12',
  });
  // Adding the label copies the parameters first, so the caller's record stays as it was. Without
  // a label the time is written into that record itself.
  expect(params).toEqual({ action: 'share' });
});

test('a sign-in says who it is', () => {
  Analytics.logLogin('GOOGLE', true, { id: 'u1' });
  expect(service.setUserId).toHaveBeenCalledWith('u1');
  expect(service.setUserProperties).toHaveBeenCalledWith(expect.objectContaining({ id: 'u1' }));
  expect(logEvent).toHaveBeenCalledWith('signin_request', { method: 'GOOGLE', status: true, id: 'u1' });
});

test('a completed registration is two app events', () => {
  Analytics.logFBCompletedRegistration('Email');
  expect(jest.mocked(logAppEvent).mock.calls).toEqual([
    ['fb_mobile_complete_registration', { fb_registration_method: 'Email' }],
    ['created_account', { fb_registration_method: 'Email' }],
  ]);
});

test('an opened app is told at once, and the server two seconds later with the home of then', () => {
  logAppOpenEvent();
  expect(logEvent).toHaveBeenCalledWith('app_open', expect.objectContaining({ datefired: NOW }));
  jest.advanceTimersByTime(1999);
  expect(actions.map(({ type }) => type)).not.toContain(CREATE_EVENT.FETCH);
  actions.length = 0;
  jest.advanceTimersByTime(0);
  // The home changes at 1999 ms, one millisecond before the server event goes out, so only a home
  // read inside the timer can be `h2`.
  require('@/core/store/storeRef').dispatch({ type: 'move' });
  jest.advanceTimersByTime(1);
  // The time is still that of the opening, though 2000 ms have passed: `logEvent` wrote it into
  // the same object that the timer sends later.
  expect(actions.at(-1)?.payload.event).toMatchObject({
    type: 'open',
    objecttype: 'app',
    home: 'h2',
    object: { datefired: NOW },
  });
});
