/*
 * Runs the real reading, restoring and writing of slices against a store with a tiny reducer,
 * while storage, presence and reporting are replaced. `mockEntries` plays the disk and
 * `mockDevice` hands the tests the listeners by which the app hears of its surroundings. Calling
 * `start` again on the same entries plays a restart or a reload. The clock is fake, so whatever
 * waits for a timer moves on when a test advances it.
 */
import { fromJS, Map as ImmutableMap, List } from 'immutable';
import { legacy_createStore as createStore } from 'redux';
import { writeEntry } from '@/platform/persistence/storage';
import { captureError } from '@/platform/services/reporting';
import { startPersistence, withRehydration } from './persistence';
import { REHYDRATE } from './rehydrate';
import { sliceFromText, sliceToText, sliceToTextAtOnce } from './sliceText';
import { readAhead } from './storedSlices';
import type { AppAction, RootState } from './types';

/**
 * Jest lifts the `jest.mock` calls above these lines and lets their factories name outer variables
 * that begin with `mock`. The factories run before the variables have values, so they may use them
 * only inside functions that are called later.
 */
const mockEntries = new Map<string, string>();
/**
 * The three functions do nothing until the code under test registers its listeners, which take
 * their places. The listener registered last gets the signal, so after a second `start` an earlier
 * store may hear nothing more.
 */
const mockDevice = {
  full: false,
  ownEntry: null as string | null,
  setInFront: (_: boolean) => {},
  turnTo: (_: boolean) => {},
  tell: (_: string) => {},
};
jest.mock('@/platform/persistence/storage', () => ({
  readEntry: async (key: string) => mockEntries.get(key) ?? null,
  readEntries: async () => [],
  readOwnEntry: async () => mockDevice.ownEntry,
  writeOwnEntry: async (value: string) => {
    mockDevice.ownEntry = value;
  },
  isOutdated: () => false,
  watchEntries: (listener: (key: string) => void) => {
    mockDevice.tell = listener;
  },
  writeEntry: jest.fn(async (key: string, value: string) => {
    // Throws before the entry is touched, so a failed write leaves the former text in place.
    if (mockDevice.full) throw new Error('The disk is full');
    mockEntries.set(key, value);
  }),
}));
jest.mock('@/core/alerts/alerts', () => ({}));
jest.mock('@/platform/lifecycle/presence', () => ({
  watchPresence: (listener: (inFront: boolean) => void) => {
    mockDevice.setInFront = listener;
  },
  watchAttention: (listener: (isHere: boolean) => void) => {
    mockDevice.turnTo = listener;
  },
}));
jest.mock('@/platform/services/reporting');

/**
 * Runs the timers due within 100 ms and lets promises go on between them, which gives a pending
 * write time to finish.
 */
const settled = () => jest.advanceTimersByTimeAsync(100);
/**
 * The path is split at its dots: `general.language` becomes `general`, then `language`. A key that
 * itself contains a dot needs the action written out.
 */
const set = (path: string, value: unknown) => ({ type: 'SET', path: path.split('.'), value });
const stored = async (name: string) => (await sliceFromText(mockEntries.get(`vorla${name}`) ?? '')).toJS();
/**
 * Goes past `writeEntry`, so that entries laid out by a test or by "another window" don't count as
 * writes of the app.
 */
const keep = (name: string, slice: object) =>
  mockEntries.set(`vorla${name}`, sliceToTextAtOnce(fromJS(slice)));

/**
 * `early` is dispatched while the stored slices are still being read: `startPersistence` has
 * already noted the initial state, but has not yet sent the rehydrate action.
 */
const start = async (initial: Record<string, unknown>, early?: AppAction) => {
  const actions: AppAction[] = [];
  const store = createStore(
    withRehydration((state = fromJS(initial) as unknown as RootState, action) => {
      actions.push(action);
      // Plays a reducer that can't cope with a stored slice. It fails for all slices together and
      // again for `tasks` alone, which is how `withRehydration` finds the one to leave out.
      if (action.payload?.tasks?.has('harmful')) throw new Error('Not what the reducer expects');
      return action.type === 'SET' ? state.setIn(action.path, fromJS(action.value)) : state;
    }),
  );
  const starting = startPersistence(store);
  if (early) store.dispatch(early);
  await starting;
  return { store, restored: actions.filter(({ type }) => type === REHYDRATE) };
};

beforeEach(() => {
  jest.useFakeTimers();
  // A store of an earlier test may still have a write waiting, which would otherwise land among
  // the entries of the next one.
  jest.clearAllTimers();
  jest.clearAllMocks();
  mockEntries.clear();
  mockDevice.full = false;
  mockDevice.ownEntry = null;
});

it('brings a slice back as it was, whatever lies in it', async () => {
  const slice = ImmutableMap<string, unknown>({
    empty: ImmutableMap(),
    none: null,
    list: List([1, ImmutableMap({ a: List() }), null]),
    plain: { kept: ['as', { it: 'is' }] },
    data: fromJS({ cards: { byId: { a: { id: 'a', title: 'Kök\n"2"', tags: [] } }, allIds: ['a'] } }),
  });
  const restored = (await sliceFromText(await sliceToText(slice))) as typeof slice;
  expect(restored.delete('plain')).toEqual(slice.delete('plain'));
  // Immutable compares plain objects by identity, and the one read back is a new object. It is
  // therefore put into the original first, so that the comparison is about everything else.
  expect(restored.equals(slice.set('plain', restored.get('plain')))).toBe(true);
  expect(restored.get('plain')).toEqual({ kept: ['as', { it: 'is' }] });
});

it('lets no record take over a value of the one that was read before it', async () => {
  // The ids repeat with other contents, at other depths and with the keys in another order, so a
  // value wrongly reused from an earlier record would show.
  const records = [
    { id: 'a', inside: { id: 'b', inside: { id: 'a', inside: null } } },
    { id: 'a', inside: null },
    { id: 'c', inside: [] },
    { id: 'c' },
    { inside: ['c'], id: 'a' },
    { id: 'a', inside: { id: 'b', inside: null } },
  ];
  const text = `${JSON.stringify([['records'], records])}\nend of 1`;
  const restored = (await sliceFromText(text)).get('records') as List<unknown>;
  expect(restored.toJS()).toEqual(records);
});

it('takes over a reading that began before the store, with its failures, and only once', async () => {
  keep('general', { language: 'sv' });
  mockEntries.set('vorlatasks', '{half a rec');
  readAhead();
  await settled();
  // The entry changes after the reading ahead. The first start must still get `sv` from that
  // reading, and the second must read again and find `en`.
  keep('general', { language: 'en' });
  const languageAtStart = async () =>
    (await start({ general: {} })).store.getState().getIn(['general', 'language']);
  expect(await languageAtStart()).toBe('sv');
  expect(captureError).toHaveBeenCalledTimes(1);
  expect(await languageAtStart()).toBe('en');
});

it('writes what may be kept, and joins it with the initial values at the next start', async () => {
  const general = { language: 'en', appError: null, useHapticFeedback: true };
  const homes = { data: { homes: {} }, view: { homesLoading: false } };
  const first = await start({ general, homes, pions: {} });
  // With nothing stored the rehydrate action still comes, once and with an empty payload.
  expect(first.restored).toMatchObject([{ payload: {} }]);

  first.store.dispatch({ type: 'SET', path: ['general', 'language'], value: 'sv' });
  first.store.dispatch({ type: 'SET', path: ['general', 'appError'], value: { message: 'Oj' } });
  first.store.dispatch({ type: 'SET', path: ['homes', 'data', 'homes', 'h1'], value: { id: 'h1' } });
  first.store.dispatch({ type: 'SET', path: ['homes', 'view', 'homesLoading'], value: true });
  await settled();
  // `pions` is not among the persisted slices, so it gets no entry.
  expect([...mockEntries.keys()].sort()).toEqual(['vorlageneral', 'vorlahomes']);

  const second = await start({ general: { ...general, newerKey: 1 }, homes, pions: {} });
  const state = second.store.getState();
  // `language` comes from the entry and `newerKey` from the initial state, since the two are
  // merged. The alert is null again because `appError` is never written.
  expect(state.get('general').toJS()).toEqual({ ...general, language: 'sv', newerKey: 1 });
  expect(state.get('homes').toJS()).toEqual({
    data: { homes: { h1: { id: 'h1' } } },
    view: { homesLoading: false },
  });
});

it('writes only what changed, also when that was before the restoring', async () => {
  keep('general', { language: 'sv' });
  keep('homes', { data: { title: 'Cabin' } });
  // The early action makes `general` differ from its initial state, so it has to be written
  // although it was just read. The later change in `homes` lies under `view`, which is not kept,
  // so a single write is expected.
  const { store } = await start(
    { general: {}, homes: { data: {}, view: {} }, tasks: {} },
    set('general.early', 1),
  );
  store.dispatch(set('homes.view.homesLoading', true));
  await settled();
  expect(writeEntry).toHaveBeenCalledTimes(1);
  expect(await stored('general')).toEqual({ language: 'sv', early: 1 });
});

const tasks = sliceToTextAtOnce(fromJS({ byId: { a: 'Paint' }, allIds: ['a'] }));

it.each([
  ['is nonsense', '{half a rec'],
  ['ends in the middle of a record', tasks.slice(0, 12)],
  ['ends after a record', tasks.slice(0, tasks.indexOf('\n'))],
  ['lacks a record', tasks.slice(tasks.indexOf('\n') + 1)],
  ['makes its reducer fail', sliceToTextAtOnce(fromJS({ harmful: true }))],
])('starts with all but an entry that %s, and reads no entry of another name', async (_, text) => {
  mockEntries.set('vorlatasks', text);
  keep('general', { language: 'sv' });
  keep('pions', { data: 1 });
  // `pions` has an entry here but is not a persisted slice, so its initial value must stay.
  const { store } = await start({ general: { language: 'en' }, tasks: { allIds: [] }, pions: {} });
  await settled();
  expect(store.getState().toJS()).toEqual({ general: { language: 'sv' }, tasks: { allIds: [] }, pions: {} });
  expect(captureError).toHaveBeenCalledTimes(1);
  // The broken entry must not be replaced by the initial value either, since a later start may be
  // able to read it.
  expect(writeEntry).not.toHaveBeenCalled();
});

it('keeps what is stored while the disk is full, says so once, and catches up when there is room', async () => {
  keep('general', { language: 'sv' });
  const { store } = await start({ general: {} });
  mockDevice.full = true;
  store.dispatch(set('general.language', 'en'));
  await jest.advanceTimersByTimeAsync(100_000);
  expect(await stored('general')).toEqual({ language: 'sv' });
  expect(captureError).toHaveBeenCalledTimes(1);

  mockDevice.full = false;
  // No action is dispatched after room is made, so the waiting change must be written by a further
  // try within these 30 seconds.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await stored('general')).toEqual({ language: 'en' });
});

it('writes without waiting for a timer from the moment the app leaves the front', async () => {
  const { store } = await start({ general: {}, tasks: {} });
  store.dispatch(set('general.language', 'sv'));
  store.dispatch(set('tasks.before', 1));
  mockDevice.setInFront(false);
  store.dispatch(set('tasks.after', 2));
  // `stored` looks up its entry the moment it is called, and nothing is awaited before that. Both
  // slices must therefore be written by the time the last `dispatch` returns, the one changed
  // before leaving as well as the one changed after.
  expect(await Promise.all([stored('general'), stored('tasks')])).toEqual([
    { language: 'sv' },
    { before: 1, after: 2 },
  ]);
});

it.each([true, false])(
  'ends with the newest value after a change during a write (in front: %s)',
  async (inFront) => {
    const { store } = await start({ general: {} });
    store.dispatch(set('general.language', 'sv'));
    // The writing begins, and gets no further than its first pause.
    jest.advanceTimersByTime(0);
    store.dispatch(set('general.language', 'en'));
    mockDevice.setInFront(inFront);
    await settled();
    expect(await stored('general')).toEqual({ language: 'en' });
    // In front both writes reach the storage. Once the app has left the front there is a single
    // one, and it must already carry `en`.
    expect(writeEntry).toHaveBeenCalledTimes(inFront ? 2 : 1);
  },
);

it('takes over what is written in another window, and until it is used again writes nothing over it', async () => {
  const general = { language: 'en', currentHomeId: 'villa', timelineFilters: { villa: 1 } };
  const tasks = { data: { lists: 1 } };
  const { store } = await start({ general, quickStart: { data: { order: 1, notKept: 2 } }, tasks });
  mockDevice.turnTo(false);
  keep('general', { language: 'sv', currentHomeId: 'cabin', timelineFilters: { cabin: 2 } });
  mockDevice.tell('vorlageneral');
  keep('tasks', { data: { lists: 2 } });
  mockDevice.tell('vorlatasks');
  keep('quickStart', { data: { order: 3 } });
  mockDevice.tell('vorlaquickStart');
  // This window is not in use, so its 2 must give way to the 3 of the other window, in the store
  // as well as in the entry.
  store.dispatch(set('quickStart.data.order', 2));
  await settled();
  expect(await stored('quickStart')).toEqual({ data: { order: 3 } });
  // `order` is taken over while `notKept` stays, as the maps under `data` are merged. Of
  // `general`, the language and the filters are choices and come across, but `currentHomeId` is
  // not. `tasks` is not shared between windows at all.
  expect(store.getState().toJS()).toMatchObject({
    quickStart: { data: { order: 3, notKept: 2 } },
    general: { language: 'sv', currentHomeId: 'villa', timelineFilters: { villa: 1, cabin: 2 } },
    tasks,
  });

  mockDevice.turnTo(true);
  store.dispatch(set('quickStart.data.order', 4));
  // The entry still holds 3 when this signal comes. Now that the window is in use, its own
  // unwritten 4 must win.
  mockDevice.tell('vorlaquickStart');
  await settled();
  expect(await stored('quickStart')).toMatchObject({ data: { order: 4 } });

  keep('general', { language: 'en', currentHomeId: 'cabin' });
  store.dispatch(set('general.hints', 1));
  mockDevice.tell('vorlageneral');
  await settled();
  // Both sides survive: `en` from the other window and `hints` from this one. The home written is
  // the one this window shows.
  expect(await stored('general')).toMatchObject({ language: 'en', currentHomeId: 'villa', hints: 1 });
});

it('comes back to what this window looked at, whatever another has opened since, but not for another person', async () => {
  const look = (userId: string, currentHomeId: string, selectedList: string) => {
    keep('general', { userId, currentHomeId });
    keep('tasks', { view: { selectedList } });
  };
  const shown = async () => {
    const { general, tasks } = (await start({ general: {}, tasks: { view: {} } })).store.getState().toJS();
    return [general.currentHomeId, tasks.view.selectedList];
  };
  look('anna', 'villa', 'Spring');
  // This start leaves `villa` and `Spring` as the window's own view in `ownEntry`, which the next
  // start prefers to the shared entries.
  await shown();
  look('anna', 'cabin', 'Shopping');
  expect(await shown()).toEqual(['villa', 'Spring']);
  look('bo', 'boat', 'Sails');
  // The own view still belongs to `anna`, so for `bo` it is passed over and the shared entries
  // count.
  expect(await shown()).toEqual(['boat', 'Sails']);
  // Without an entry of its own the window is like a newly opened one, and begins with what the
  // shared entries hold.
  mockDevice.ownEntry = null;
  look('bo', 'cabin', 'Shopping');
  expect(await shown()).toEqual(['cabin', 'Shopping']);
});
