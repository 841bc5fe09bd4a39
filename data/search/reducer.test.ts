/*
 * Drives the recent searches through the root reducer: adding, signing out, and coming back from
 * storage.
 */
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { withRehydration } from '@/core/store/persistence';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { RootState } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { rootReducer } from '../rootReducer';
import { RECENT_SEARCHES } from './actionTypes';
import { initialState } from './reducer';

const open = (type: string, id: string, timestamp: number) => ({
  type: RECENT_SEARCHES.ADD,
  payload: { criteria: 'mine', type, item: { id, timestamp } },
});
/**
 * Folder 'a' is opened at 1 and again at 4, so it must appear once, before 'b'. The item with the
 * same id is of another kind and stays apart.
 */
const used = stateAfter(
  open('cards', 'a', 1),
  open('cards', 'b', 2),
  open('pions', 'a', 3),
  open('cards', 'a', 4),
);
const search = (state: RootState) => state.get('search').toJS();

test('what is opened again moves to the front of its own kind, until the person signs out', () => {
  expect(search(used).data.recentSearches.mine).toEqual({
    cards: [
      { id: 'a', timestamp: 4 },
      { id: 'b', timestamp: 2 },
    ],
    pions: [{ id: 'a', timestamp: 3 }],
  });
  expect(search(rootReducer(used, requestAction(DEAUTHENTICATE)()))).toEqual(initialState.toJS());
});

test.each([
  ['used', used],
  ['never used', stateAfter()],
])('a search that was %s is whole again after a restart', (_, state) => {
  // The slice is stored without its `view`, so the restart has to supply that part from the
  // initial state.
  const stored = state.get('search').delete('view');
  const restarted = withRehydration(rootReducer)(stateAfter(), {
    type: REHYDRATE,
    payload: { search: stored },
  });
  // Compared as plain objects, because the restarted state need only have equal content.
  expect(search(restarted)).toEqual(search(state));
});
