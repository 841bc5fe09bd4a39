/*
 * Runs the real view-status functions against a real store, with only the server's answer faked.
 * Each test starts from a folder with two unread items, marks something as seen, and then reads
 * folder, news and recent items back through the selectors. The outcomes differ on failure: a
 * single item stays read when the request fails, a folder stays unread.
 */
import { Alert } from 'react-native';
import { legacy_createStore as createStore } from 'redux';
import { toPlain } from '@/core/immutable';
import { client } from '@/core/request/client';
import { dispatch, getState, setStore } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import { getPionLoading } from '@/data/pions/selectors';
import { whatsNew } from '@/data/quickStart/actions';
import { getRecentlyOpenedItems, whatsNewSelector } from '@/data/quickStart/selectors';
import type { Pion } from '@/data/records';
import { rootReducer } from '@/data/rootReducer';
import { stateAfter } from '@/tools/jest/state';
import { updateCardPionsViewStatus, updatePionViewStatus } from './viewStatus';

/**
 * Each test sets its own answer, since the reset before it clears the previous one along with the
 * recorded calls.
 */
const mutate = jest.spyOn(client, 'mutate');
const unread = (id: string): Pion => ({
  id,
  type: 'note',
  card: 'c',
  owner: 'anna',
  confirmed: true,
  read: false,
});
const folder = () => toPlain(getCardById(getState(), 'c'));

beforeEach(() => {
  jest.useFakeTimers();
  mutate.mockReset();
  const pions = [unread('first'), unread('last')];
  // The latest unread item is a second copy of the one in the list, so both places have to change
  // when it is read.
  const createdCard = { id: 'c', title: 'Kitchen', home: 'h', pions, latestUnreadPion: unread('last') };
  setStore(
    createStore(
      rootReducer,
      stateAfter(cache.addCard({ createdCard })).setIn(['general', 'currentHomeId'], 'h'),
    ),
  );
});

test.each([
  ['opened', false, [{ id: 'last', cardInfo: { id: 'c', title: 'Kitchen' } }]],
  ['rid of its badge', true, []],
])(
  'an item that is %s is read, also offline, and the next unread one takes its place',
  async (_, badge, recents) => {
    mutate.mockRejectedValue(new Error('offline'));
    updatePionViewStatus({ pion: unread('last'), cardId: 'c', badge });
    // The update is not awaited itself; this runs out the timers and promises it started.
    await jest.runAllTimersAsync();

    expect(mutate.mock.calls).toMatchObject([[{ variables: { id: 'last' } }]]);
    // "last" stays read although the request failed, and "first", the one still unread, moves up.
    expect(folder()).toMatchObject({
      pions: [{ read: false }, { read: true }],
      latestUnreadPion: { id: 'first' },
    });
    // Dismissing a badge is not opening, so nothing becomes recent. The list may then not exist at
    // all, hence the fallback.
    expect(getRecentlyOpenedItems(getState(), 'h') ?? []).toMatchObject(recents);
  },
);

test('an opened copy of an item that others have deleted says so, and has the item asked for', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  // False, unlike a failed request, means that the server no longer has the item.
  mutate.mockResolvedValue({ data: { pionView: false } });
  updatePionViewStatus({ pion: unread('last'), cardId: 'c' });
  await jest.runAllTimersAsync();
  expect(alert.mock.lastCall?.[1]).toMatch('no longer here');
  expect(getPionLoading(getState())).toBe(true);
});

test('an item of another home that lies in no folder leaves the news there unless it was mailed, and is recent there', async () => {
  // It has no folder, and its home is not the current one, "h", so news and recent items must
  // follow the item's own home.
  const loose: Pion = { id: 'loose', type: 'note', home: 'cabin' };
  const mailed: Pion = { ...loose, id: 'mailed', source: 'email' };
  mutate.mockResolvedValue({});
  dispatch(whatsNew.success({ items: [loose, mailed] as never[], homeId: 'cabin' }));
  for (const pion of [mailed, loose]) updatePionViewStatus({ pion });
  await jest.runAllTimersAsync();
  expect(whatsNewSelector(getState(), 'cabin')?.toJS()).toMatchObject([{ id: 'mailed' }]);
  // Latest first: the mailed item was opened before the loose one.
  expect(getRecentlyOpenedItems(getState(), 'cabin')).toMatchObject([{ id: 'loose' }, { id: 'mailed' }]);
  expect(getRecentlyOpenedItems(getState(), 'h')).toBeUndefined();
});

// The last value is the id still unread afterwards. Being offline must not make the awaited call
// reject, or the test would fail there.
test.each([
  ['agrees', async () => ({ data: { setAllCardPionsViewed: true } }), undefined],
  ['refuses', async () => ({ data: { setAllCardPionsViewed: false } }), 'last'],
  ['is away', () => Promise.reject(new Error('offline')), 'last'],
])('a whole folder is marked as seen, and the server %s', async (_, answer, stillUnread) => {
  mutate.mockImplementation(answer);
  await updateCardPionsViewStatus({ cardId: 'c' });
  expect(folder()?.latestUnreadPion?.id).toBe(stillUnread);
});
