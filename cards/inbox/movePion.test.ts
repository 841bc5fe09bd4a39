/*
 * Runs `movePion` against the real root reducer, with only the server's answer replaced, and reads
 * the results back through selectors. Each test begins with a fresh store from `start`, shapes
 * what `client.mutate` returns, and then looks at the folders, the unsorted items or the message
 * to the person. The answer matters more than the request: the items it contains are the ones
 * expected to move.
 */
import { legacy_createStore as createStore } from 'redux';
import { client } from '@/core/request/client';
import { type AppStore, setStore } from '@/core/store/storeRef';
import { cache, card } from '@/data/cards/actions';
import { getPionsByCardId } from '@/data/cards/pionSelectors';
import { cardlessPions } from '@/data/information/actions';
import { getHomeCardlessPions } from '@/data/information/selectors';
import { favorites } from '@/data/quickStart/actions';
import { isFavorite } from '@/data/quickStart/selectors';
import type { Card, Pion } from '@/data/records';
import { rootReducer } from '@/data/rootReducer';
import { HttpError } from '@/platform/connection/http';
import { stateAfter } from '@/tools/jest/state';
import { movePion } from './movePion';

const loose = (id: string) => ({ id, type: 'note', home: 'home', title: id }) as Pion;
/**
 * `left` is never part of a move, so it shows that other unsorted items stay where they are.
 */
const pions = [loose('bill'), loose('plan'), loose('left')];
const move = { cardId: 'attic', pionIds: ['bill', 'plan'] };

/**
 * Begins with an empty folder, three unsorted items and `plan` as a favourite. The store is also
 * set as the shared one, so that code which dispatches without a store at hand reaches it.
 */
function start() {
  const createdCard = { id: 'attic', home: 'home', title: 'Attic', pions: [] as Pion[] } as Card;
  const state = stateAfter(
    cache.addCard({ createdCard }),
    cardlessPions.success({ pions, homeId: 'home' }),
    favorites.add({ item: pions[1] as never, homeId: 'home' }),
  );
  return setStore(createStore(rootReducer, state) as AppStore);
}

test('every moved item leaves the unsorted ones for its folder, and stays a favourite', async () => {
  const store = start();
  // The answer repeats the first two items, now with their folder. The result of the call is the
  // first of them.
  const moved = pions.slice(0, 2).map((pion) => ({ ...pion, card: 'attic' }));
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: { movePionsToCard: moved } });
  expect((await movePion(move))?.get('id')).toBe('bill');

  const state = store.getState();
  expect(
    getPionsByCardId(state, 'attic')
      .map((pion) => pion.get('id'))
      .toArray(),
  ).toEqual(['bill', 'plan']);
  expect(getHomeCardlessPions(state, 'home').map(({ id }) => id)).toEqual(['left']);
  expect(isFavorite(state, 'home', 'plan')).toBe(true);
});

test('an item leaves the folder in which it lies by now, wherever it lay when the person began to choose', async () => {
  const store = start();
  // The copy of `bill` lies in `car`, yet the call below names only the target. The old folder has
  // to be found in the state, and the sizes 0 and 1 prove that the item isn't in both.
  const [bill] = pions.map((pion) => ({ ...pion, card: 'car' }));
  store.dispatch(cache.addCard({ createdCard: { id: 'car', home: 'home', pions: [bill] } as Card }));
  const moved = { ...bill, card: 'attic' };
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: { movePionsToCard: [moved] } });
  await movePion({ cardId: 'attic', pionIds: ['bill'] });
  const sizes = ['car', 'attic'].map((id) => getPionsByCardId(store.getState(), id).size);
  expect(sizes).toEqual([0, 1]);
});

test('an item that is filed in another home leaves the lists of its own', async () => {
  const store = start();
  store.dispatch(cache.addCard({ createdCard: { id: 'boat', home: 'cabin', title: 'Boat' } as Card }));
  // The answer changes `home` as well as `card`, while the list checked afterwards is that of the
  // old home.
  const moved = { ...loose('bill'), home: 'cabin', card: 'boat' };
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: { movePionsToCard: [moved] } });
  await movePion({ cardId: 'boat', pionIds: ['bill'] });
  expect(getHomeCardlessPions(store.getState(), 'home').map(({ id }) => id)).toEqual(['plan', 'left']);
});

test.each([
  ['a refusal', () => Promise.reject(new Error('offline'))],
  ['an empty answer', () => Promise.resolve({ data: { movePionsToCard: [] } })],
])('%s changes nothing and gives null', async (_, answer) => {
  const store = start();
  const before = store.getState();
  jest.spyOn(client, 'mutate').mockImplementation(answer as never);
  expect(await movePion(move)).toBeNull();
  // `toBe` compares identity: the state must be the very same object, not merely one with equal
  // contents.
  expect(store.getState()).toBe(before);
});

test('what somebody else has filed meanwhile is named, and the rest is moved', async () => {
  start();
  const tell = jest.fn();
  // Two items are asked for and only `bill` comes back, so `plan` is the one reported, in a single
  // call, while the result is still the moved item.
  const ask = jest
    .spyOn(client, 'mutate')
    .mockResolvedValue({ data: { movePionsToCard: [{ ...pions[0], card: 'attic' }] } });
  expect((await movePion({ ...move, fromInbox: true, tell }))?.get('id')).toBe('bill');
  expect(ask.mock.lastCall?.[0].variables).toMatchObject({ fromInbox: true });
  expect(tell.mock.calls).toEqual([[expect.stringContaining('no longer in the Inbox'), ['plan']]]);
});

// Each row gives the status, a part of the message, and whether the folder is fetched again. A 404
// names the folder and a 403 does not, but both ask for it anew; status 0 only suggests another
// try.
test.each([
  [404, 'Attic is no longer here', true],
  [403, 'This is no longer here', true],
  [0, 'Please try again', false],
])('after a failure with %s the person reads "%s"', async (status, reason, isAskedFor) => {
  // The spy wraps the store that `start` has just set, so it sees what `movePion` dispatches.
  const dispatch = jest.spyOn(start(), 'dispatch');
  const tell = jest.fn();
  jest.spyOn(client, 'mutate').mockRejectedValue(new HttpError('refused', status));
  expect(await movePion({ ...move, tell })).toBeNull();
  // Nothing was moved, so both ids are reported.
  expect(tell.mock.calls).toEqual([[expect.stringContaining(reason), move.pionIds]]);
  // The answer takes the folder out of the lists.
  const asked = dispatch.mock.calls.some(([action]) => action.type === card.fetch({ id: 'attic' }).type);
  expect(asked).toBe(isAskedFor);
});
