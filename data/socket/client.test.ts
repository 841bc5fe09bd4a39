/*
 * Checks what the socket client dispatches for each notice from the server, and that it keeps a
 * single connection. The platform's connect is mocked, so no socket is opened: a test calls init,
 * takes the handlers from the latest connect call and fires onEvent itself. The resulting actions
 * are read from the app that startEpics returns, with an epic that emits nothing, so they come
 * from the client alone. Time matters for the authorized notice, which is judged by how long ago
 * init ran.
 */
import { AppState } from 'react-native';
import { EMPTY } from 'rxjs';
import { LINE, line } from '@/core/request/line';
import type { AppAction } from '@/core/store/types';
import { connect } from '@/platform/connection/socket';
import { startEpics } from '@/tools/jest/epics';
import { fetchHomeTimeline } from '../general/actions';
import { home, homeInvites, pendingHomeInvites } from '../homes/actions';
import { prefetchCard, prefetchPion } from '../notification/actions';
import { convertPion, pion } from '../pions/actions';
import { suggestedActions } from '../quickStart/actions';
import { resync } from '../tasks/actions';
import { disconnect, init, isInitialized } from './client';

// Each call makes a close function of its own, which lets the last test tell which connection was
// closed.
jest.mock('@/platform/connection/socket', () => ({
  connect: jest.fn(() => ({ isConnected: () => true, close: jest.fn() })),
}));

/**
 * The home 'h1' is set beforehand because some notices, such as prefetchSuggestedAction, name no
 * home and use the one in view. The store must be started before init, since the client dispatches
 * into it.
 */
async function hear(name: string, notice: unknown, before: AppAction[] = []) {
  const app = startEpics(() => EMPTY, {}, [home.set({ id: 'h1' }), ...before]);
  await init('token');
  jest.mocked(connect).mock.lastCall?.[1].onEvent(name, notice);
  return app.actions;
}

// One test moves the app to the background, and this keeps that from reaching the next.
beforeEach(() => {
  AppState.currentState = 'active';
});

const infoData = { createdPionId: 'p1' };

// Whatever a notice holds besides the ids travels on as infoData. In the authorized row hardly any
// time has passed since init, so 1000 quiet milliseconds exceed the age of the client and no
// line.isBack() follows.
test.each([
  ['prefetchCard', { cardId: 'c1', ...infoData }, [prefetchCard({ id: 'c1', infoData })]],
  ['prefetchPion', { cardId: 'c1', pionId: 'p1' }, [prefetchPion({ cardId: 'c1', pionId: 'p1' })]],
  ['prefetchHome', { homeId: 'h2' }, [home.fetch({ id: 'h2' })]],
  ['prefetchHome', null, []],
  ['prefetchTimeline', { homeId: 'h2' }, [fetchHomeTimeline.fetch({ homeId: 'h2' })]],
  [
    'prefetchTimeline',
    { homeId: 'h2', cardId: 'c1', ...infoData },
    [fetchHomeTimeline.fetch({ homeId: 'h2' }), prefetchCard({ id: 'c1', infoData })],
  ],
  ['prefetchShareHomeInvites', undefined, [pendingHomeInvites.fetch(), homeInvites.check()]],
  ['prefetchSuggestedAction', {}, [suggestedActions.fetch({ homeId: 'h1' })]],
  ['prefetchCardCrows', { cardId: 'c1' }, []],
  ['authorized', { quietFor: 1000 }, [homeInvites.check(), resync.listsAndTasks()]],
  ['somethingNew', undefined, []],
])('%s %j', async (name, notice, expected) => {
  expect(await hear(name, notice)).toEqual(expected);
});

test('a change is not announced when it came while the app was not in front', async () => {
  AppState.currentState = 'background';
  expect(await hear('prefetchCard', { cardId: 'c1', ...infoData })).toEqual([
    prefetchCard({ id: 'c1', infoData: { ...infoData, skipInternal: true } }),
  ]);
});

// The order counts: the mark is reset first, then the pion is fetched. This notice has no cardId,
// so it leads to pion.fetch and not to prefetchPion.
test('a pion that was being converted loses its mark before it is fetched', async () => {
  const converting = convertPion.fetch({ id: 'p1', type: 'receipt', payload: { status: 'convert' } });
  expect(await hear('prefetchPion', { pionId: 'p1' }, [converting])).toEqual([
    convertPion.resetViewStatus('p1'),
    pion.fetch({ id: 'p1' }),
  ]);
});

// Columns are the wait since init and quietFor, in milliseconds. With 8000 waited, 9000 quiet
// reaches back before the start and nothing is missing, while 7000 does not. At 60,000 the age
// alone passes the limit of 30,000, whatever quietFor says. A missing quietFor counts as 0, which
// is never more than the age.
test.each([
  ['after nothing has changed since the start', 8000, 9000, []],
  ['after somebody has changed something since', 8000, 7000, [line.isBack()]],
  ['when the first questions may have been given up', 60_000, 90_000, [line.isBack()]],
  ['at a server that does not tell', 100, undefined, [line.isBack()]],
])('a line that comes up %s', async (_, wait, quietFor, expected) => {
  // Must come before init, which notes its start from the clock.
  jest.useFakeTimers();
  const app = startEpics(() => EMPTY);
  await init('token');
  const authorize = () => jest.mocked(connect).mock.lastCall?.[1].onEvent('authorized', { quietFor });
  // Emptying the list at each reading keeps the second check from seeing the first one's actions.
  // The filter drops the other actions that authorized brings.
  const told = () => app.actions.splice(0).filter(({ type }) => type === LINE.IS_BACK);
  jest.advanceTimersByTime(wait);
  authorize();
  expect(told()).toEqual(expected);
  // Once the line has been up, a further authorized ends a gap in every row, even where the first
  // told of none.
  authorize();
  expect(told()).toEqual([line.isBack()]);
  jest.useRealTimers();
});

test('there is one connection at most', async () => {
  // Calls from earlier tests would otherwise stand first in the results and be mistaken for these
  // two.
  jest.mocked(connect).mockClear();
  await init('first');
  await init('second');
  const [first, second] = jest.mocked(connect).mock.results.map(({ value }) => value.close);
  // The second init closed the first connection and left its own open.
  expect([first.mock.calls.length, second.mock.calls.length, isInitialized()]).toEqual([1, 0, true]);
  disconnect();
  expect([second.mock.calls.length, isInitialized()]).toEqual([1, false]);
});
