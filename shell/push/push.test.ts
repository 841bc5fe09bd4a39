/*
 * Plays the push service against the real handlers: a message is tapped or received on the fake
 * phone, passes through the hook or the background handler, and ends as recorded store actions and
 * screen visits. The first tables go through the message types, one for what is refreshed and one
 * for where a tap leads. The tests after them cover what depends on the moment: an app in use, a
 * start by tap, a store not yet restored, a signed-out person. The last group follows the device
 * token.
 */
import { renderHook } from '@testing-library/react-native';
import { fromJS } from 'immutable';
import { AppState } from 'react-native';
import { setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { setAppState } from '@/core/navigation/NavigationService';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { currentHomeId } from '@/core/session/selectors';
import { REHYDRATE } from '@/core/store/rehydrate';
import { home, homeInvites, pendingHomeInvites } from '@/data/homes/actions';
import * as notices from '@/data/notification/actions';
import { registerForPushNotifications } from '@/data/notification/registration';
import { whatsNew } from '@/data/quickStart/actions';
import { fetchTasksActions, tasksLists } from '@/data/tasks/actions';
import { setBackgroundMessageHandler } from '@/platform/notifications/push';
import { captureError } from '@/platform/services/reporting';
import { INBOX_NOTE, NOTE, settle, startApp } from '@/tools/jest/outside';
import { getDevicePushTokenAsync, phone, requestPermissionsAsync } from '@/tools/jest/pushService';
import { handleBackgroundMessage } from './handleBackgroundMessage';
import { usePushMessages } from './usePushMessages';

jest.useFakeTimers();
jest.mock('@/platform/services/reporting');

/** As the home server writes it. */
const sent = (payload: object) => ({ payload: JSON.stringify(payload) });
/**
 * Type 23 is the one whose answer depends on an item, here in a home other than the one in view at
 * the start.
 */
const news = (item: object) => ({ type: 23, homeId: 'cabin', item });
const INVITED = { type: 9, homeInvite: { id: 'invite' } };

/**
 * `ready` holds back only the tapped messages; tokens and foreground messages are heard at once.
 */
const listen = (ready = true) =>
  renderHook((isReady: boolean) => usePushMessages(isReady), { initialProps: ready });
const reports = () => jest.mocked(captureError).mock.calls.map(([, { message }]) => message);

/**
 * The handler takes the app for active only when both say so, so a test that sets one of them
 * alone gets an app that is not in use.
 */
function putApp(state: 'active' | 'background') {
  AppState.currentState = state;
  setAppState(state);
}

/**
 * The handlers are asynchronous and the phone does not wait for them, so the outcome can be read
 * only after settling.
 */
async function tap(payload: object) {
  phone.tap(sent(payload));
  await settle();
}

async function receive(payload: object) {
  phone.receive(sent(payload), { inFront: AppState.currentState === 'active' });
  await settle();
}

// Set once and outside the hook: background messages must be answered with no root rendered.
beforeAll(() => setBackgroundMessageHandler(handleBackgroundMessage));
// Tests change the project file, the app state and the move in progress, and clearing mocks
// restores none of these.
beforeEach(() => {
  jest.clearAllMocks();
  process.env.EXPO_PUBLIC_PUSH_PROJECT_FILE = 'project.json';
  putApp('background');
  setDeepLinkInAction(false);
});

const cardId = 'boiler';
const homeId = 'cabin';

// Each row is a message and the exact actions it must give, in order. A row without actions must
// leave the store alone: types 1, 2 and 12 have no refresh, type 13 lacks its home and type 23 its
// item. For type 3 the card id moves to `id` and the remaining fields go into `infoData`.
test.each<[payload: object, ...actions: object[]]>([
  [{ type: 1, cardId }],
  [{ type: 2 }],
  [{ type: 3, cardId }, notices.prefetchCard({ id: cardId, infoData: { type: 3, skipInternal: true } })],
  [{ type: 4, cardId, pionId: 'p' }, notices.prefetchPion({ cardId, pionId: 'p' })],
  [{ type: 5, cardId, actionPionType: 'a' }, notices.dismissActionPion({ cardId, actionPionType: 'a' })],
  [INVITED, homeInvites.add(INVITED), homeInvites.check()],
  [{ type: 11, cardId }, notices.fetchActionPions({ card: cardId })],
  [{ type: 12, homeId, id: 'event' }],
  [{ type: 13 }],
  [{ type: 13, homeId, updatedFields: [] }, home.fetch({ id: homeId })],
  [{ type: 14 }, pendingHomeInvites.fetch()],
  [{ type: 15, cardId }, notices.fetchTipPions({ card: cardId })],
  [{ type: 20, cardId }, notices.fetchCardCrows({ cardId })],
  [{ type: 23, homeId }],
  [news(NOTE), whatsNew.addNewItem({ homeId, item: NOTE })],
  [news({ type: 'task', taskListId: 'l' }), whatsNew.fetch({ homeId }), tasksLists.fetch()],
  [news({ type: 'task' }), whatsNew.fetch({ homeId }), fetchTasksActions.fetch({ crowListId: null, homeId })],
])('%j arriving in the background only refreshes', async (payload, ...actions) => {
  const app = startApp();
  await receive(payload);
  expect(app.actions).toEqual(actions);
  expect(app.visits).toEqual([]);
});

const TIP = { id: 't', type: 'tip', card: 'sauna' };

// Each row is a message, the home in view afterwards, and the one visit expected: action, route
// and params. The app is in the background, or types 1, 7 and 12 would open nothing. For type 1
// the message names no home; it follows from the folder, `boat` for `deck`.
test.each<[payload: object, home: string, ...visit: unknown[]]>([
  [
    { type: 1, cardId: 'sauna', pion: NOTE },
    homeId,
    'RESET',
    'Card',
    { id: 'sauna', title: 'Sauna', pion: fromJS(NOTE) },
  ],
  [{ type: 1, cardId: 'deck' }, 'boat', 'RESET', 'Card', { id: 'deck', title: 'Deck' }],
  [{ type: 7 }, 'flat', 'NAVIGATE', 'Activity', {}],
  [
    { type: 12, homeId: 'boat', id: 'e' },
    'boat',
    'NAVIGATE',
    'HomeTimeline',
    { homeId: 'boat', timelineId: 'e' },
  ],
  [{ type: 13, homeId, updatedFields: [] }, homeId, 'NAVIGATE', 'HomeStart', { properties: {} }],
  [news(NOTE), homeId, 'NAVIGATE', 'HomeStart', { pushItem: NOTE }],
  [news(TIP), homeId, 'RESET', 'Card', { id: 'sauna', title: 'Sauna', pion: fromJS(TIP) }],
  [news({ type: 'action' }), homeId, 'NAVIGATE', 'HomeStart', { subTab: 'todo' }],
  [news({ __typename: 'FeedArticle' }), homeId, 'NAVIGATE', 'HomeStart', { subTab: 'articles' }],
  [news({ id: 'l', type: 'tasksList' }), homeId, 'NAVIGATE', 'TasksLists', { tasksList: 'l', homeId }],
  [
    news({ id: 't', type: 'task', taskListId: null }),
    homeId,
    'NAVIGATE',
    'TasksLists',
    { tasksList: null, homeId },
  ],
])('a tap on %j leads to its place', async (payload, inView, ...visit) => {
  const app = startApp();
  listen();
  await tap(payload);
  expect(app.visits).toEqual([visit]);
  expect(currentHomeId(app.state())).toBe(inView);
});

// The event goes to the screen in front as new params; a second timeline is not opened.
test('a timeline that is showing gets the event', async () => {
  const app = startApp({ screen: 'HomeTimeline' });
  listen();
  await tap({ type: 12, homeId: 'flat', id: 'e' });
  expect(app.visits).toEqual([['SET_PARAMS', undefined, { homeId: 'flat', timelineId: 'e' }]]);
});

// Each of the four still has to leave the home in view as it was. Only the missing pion is
// reported; a missing folder or home passes quietly.
test('a tap on what is gone, or on a home that was left, opens nothing', async () => {
  const app = startApp();
  listen();
  await tap({ type: 1, cardId: 'deleted' });
  await tap(news({ id: 'deleted', type: 'note' }));
  await tap({ ...news({ type: 'task' }), homeId: 'left' });
  await tap({ type: 13, homeId: 'left', updatedFields: ['title'] });
  expect(app.visits).toEqual([]);
  expect(currentHomeId(app.state())).toBe('flat');
  expect(reports()).toEqual(['[Pions:FetchPionPush]:NO_PION']);
});

test('an app in use is interrupted only for an invitation or the inbox, and not during a move', async () => {
  const app = startApp();
  putApp('active');
  listen();
  await receive({ type: 3, cardId });
  await tap({ type: 1, cardId: 'sauna' });
  await receive(INVITED);
  // The prefetch of type 3 left no action, since in front only an invitation is refreshed. The tap
  // of type 1 has nothing to refresh, and its way to a place is closed while the app is active.
  expect(app.actions).toEqual([homeInvites.add(INVITED), homeInvites.check()]);

  await tap(news(NOTE));
  setDeepLinkInAction(true);
  await tap(news(INBOX_NOTE));
  expect(app.visits).toEqual([]);
  setDeepLinkInAction(false);
  // The same message that was held back during the move now opens, so it was the move that stopped
  // it.
  await tap(news(INBOX_NOTE));
  expect(app.visits).toEqual([['NAVIGATE', 'HomeStart', { pushItem: INBOX_NOTE }]]);

  // Just brought forward by the tap.
  setAppState('background');
  // The system already says `active` but the remembered state lags, so this tap counts as coming
  // from outside. Two visits are the inbox note and this one.
  await tap({ type: 7 });
  expect(app.visits).toHaveLength(2);
});

test('the tap that started the app waits for the navigator, and counts once whatever the state', async () => {
  const app = startApp();
  // An active app would not follow a message of type 7. That it does here shows that the tap is
  // taken as the one that started the app.
  putApp('active');
  const root = listen(false);
  await tap({ type: 7 });
  expect(app.visits).toEqual([]);
  root.rerender(true);
  // The root goes before the tap has been worked off, and another listens in its place. The tap
  // must be neither lost nor answered twice.
  root.unmount();
  listen();
  await settle();
  expect(app.visits).toEqual([['NAVIGATE', 'Activity', {}]]);
});

test('a message that wakes the app waits for the store; signed out, nothing counts', async () => {
  const app = startApp({ restored: false });
  listen();
  await receive({ type: 14 });
  expect(app.actions).toEqual([]);
  app.dispatch({ type: REHYDRATE, payload: {} });
  await settle();
  // Only the last action matters here; the list may hold others from the restore.
  expect(app.actions.at(-1)).toEqual(pendingHomeInvites.fetch());

  app.dispatch({ type: DEAUTHENTICATE.REQUEST });
  // Emptied in place, so that the list goes on recording and holds only what happens after signing
  // out.
  app.actions.length = 0;
  phone.renewToken('token-2');
  await receive(INVITED);
  await tap(INVITED);
  expect(app.actions).toEqual([]);
});

test('a message that cannot be read is dropped; one without a payload is reported', async () => {
  const app = startApp();
  listen();
  // The first cannot be parsed, which is logged but not reported. `null` has no type.
  // `constructor` is a string, and the demand for a number keeps it away from the lookup by type,
  // where a plain object would answer to that name.
  for (const payload of ['{"type":', 'null', '{"type":"constructor"}', '']) phone.tap({ payload });
  await settle();
  expect(app.actions).toEqual([]);
  expect(reports()).toEqual(['No Push Payload']);
});

describe('registration', () => {
  // Reads a token from every recorded action, so these tests must dispatch nothing but device
  // registrations.
  const tokensOf = ({ actions }: ReturnType<typeof startApp>) =>
    actions.map(({ payload }) => payload.deviceToken);
  // Registration is limited in time, and the clock runs on between tests. The pause keeps one test
  // from using up the turn of the next.
  beforeEach(() => jest.advanceTimersByTime(10_000));

  test('it is thinned, goes on without the permission, and follows a new token', async () => {
    const app = startApp();
    listen();
    requestPermissionsAsync.mockRejectedValueOnce(new Error('refused'));
    for (const pause of [1000, 1600, 1]) {
      registerForPushNotifications();
      await jest.advanceTimersByTimeAsync(pause);
    }
    phone.renewToken('token-1');
    phone.renewToken('token-2');
    await settle();
    // Three calls, at 0, 1000 and 2600 ms, give two registrations. The renewed `token-1` equals
    // the stored one and adds nothing; `token-2` differs and is registered.
    expect(tokensOf(app)).toEqual(['token-1', 'token-1', 'token-2']);
    expect(app.actions[0]).toMatchObject({
      type: notices.SET_DEVICE.SET,
      payload: { deviceType: 'android' },
    });
    // A refused permission is an ordinary answer, not an error.
    expect(reports()).toEqual([]);
  });

  test('a token that cannot be had is reported', async () => {
    const app = startApp();
    getDevicePushTokenAsync.mockRejectedValueOnce(new Error('offline'));
    registerForPushNotifications();
    await settle();
    expect([tokensOf(app), reports()]).toEqual([[], ['[Notifications:getToken]:offline']]);
  });

  // Without a project both ways are closed: registering does not even ask for the permission, and
  // a renewed token is not taken up.
  test('a build without a push project asks for nothing', async () => {
    process.env.EXPO_PUBLIC_PUSH_PROJECT_FILE = '';
    const app = startApp();
    listen();
    registerForPushNotifications();
    phone.renewToken('token-2');
    await settle();
    expect(requestPermissionsAsync).not.toHaveBeenCalled();
    expect([tokensOf(app), reports()]).toEqual([[], []]);
  });
});
