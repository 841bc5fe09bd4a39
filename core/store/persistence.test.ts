import { fromJS, Map as ImmutableMap, List } from 'immutable';
import { legacy_createStore as createStore } from 'redux';
import { startPersistence, withRehydration } from './persistence';
import { REHYDRATE } from './rehydrate';
import { sliceFromText, sliceToText } from './sliceText';
import type { AppAction, RootState } from './types';

const mockEntries = new Map<string, string>();
jest.mock('@/platform/storage', () => ({
  readEntry: async (key: string) => mockEntries.get(key) ?? null,
  writeEntry: async (key: string, value: string) => {
    mockEntries.set(key, value);
  },
}));

const settled = () => new Promise((resolve) => setTimeout(resolve, 30));

const start = async (initial: Record<string, unknown>) => {
  const actions: AppAction[] = [];
  const store = createStore(
    withRehydration((state = fromJS(initial) as RootState, action) => {
      actions.push(action);
      return action.type === 'SET' ? state.setIn(action.path, fromJS(action.value)) : state;
    }),
  );
  await startPersistence(store);
  return { store, restored: actions.filter(({ type }) => type === REHYDRATE) };
};

beforeEach(() => mockEntries.clear());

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
  expect(restored.equals(slice.set('plain', restored.get('plain')))).toBe(true);
  expect(restored.get('plain')).toEqual({ kept: ['as', { it: 'is' }] });
});

it('writes what may be kept, and joins it with the initial values at the next start', async () => {
  const general = { language: 'en', appError: null, useHapticFeedback: true };
  const homes = { data: { homes: {} }, view: { homesLoading: false } };
  const first = await start({ general, homes, pions: {} });
  expect(first.restored).toMatchObject([{ payload: {} }]);

  first.store.dispatch({ type: 'SET', path: ['general', 'language'], value: 'sv' });
  first.store.dispatch({ type: 'SET', path: ['general', 'appError'], value: { message: 'Oj' } });
  first.store.dispatch({ type: 'SET', path: ['homes', 'data', 'homes', 'h1'], value: { id: 'h1' } });
  first.store.dispatch({ type: 'SET', path: ['homes', 'view', 'homesLoading'], value: true });
  await settled();
  expect([...mockEntries.keys()].sort()).toEqual(['vorlageneral', 'vorlahomes']);

  const second = await start({ general: { ...general, newerKey: 1 }, homes, pions: {} });
  const state = second.store.getState();
  expect(state.get('general').toJS()).toEqual({ ...general, language: 'sv', newerKey: 1 });
  expect(state.get('homes').toJS()).toEqual({
    data: { homes: { h1: { id: 'h1' } } },
    view: { homesLoading: false },
  });
});

it('starts without an entry that cannot be read, and reads no entry of another name', async () => {
  mockEntries.set('vorlageneral', '{half a rec');
  mockEntries.set('vorlapions', '[["data"],{"a":1}]');
  const { restored, store } = await start({ general: { language: 'en' } });
  expect(restored).toMatchObject([{ payload: {} }]);
  expect(store.getState().getIn(['general', 'language'])).toBe('en');
});
