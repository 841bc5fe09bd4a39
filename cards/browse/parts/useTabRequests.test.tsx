/*
 * Counts the fetches that useTabRequests dispatches for one tab through a first load, a gap and a
 * failure. The answers are dispatched by hand, and presence is switched off and on to play a
 * return.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { NEVER } from 'rxjs';
import { line } from '@/core/request/line';
import { getState, getStore } from '@/core/store/storeRef';
import { cards } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getCardsCacheKey } from '@/data/cards/selectors';
import { getTabQuery } from '@/data/cards/tabQuery';
import { startEpics } from '@/tools/jest/epics';
import { tellPresence } from '@/tools/jest/presence';
import { useTabRequests } from './useTabRequests';

test('whoever comes back after a gap asks once for the folders, and once more if that has failed', () => {
  // NEVER emits nothing, so no answer arrives except those that the test dispatches.
  const app = startEpics(() => NEVER);
  const query = getTabQuery(getState(), { homeId: 'h', tagTitle: 'Kitchen' });
  // The success below carries this key and query, which are those of the tab, so that its list
  // counts as fetched.
  const criteria = getCardsCacheKey(query);
  const tab = { homeId: 'h', tabId: 'Kitchen', tagTitle: 'Kitchen', active: true, criteria };
  renderHook(() => useTabRequests({ ...tab, wantsSuggestions: false, onSwitch: () => {} }), {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={getStore()}>{children}</Provider>,
  });
  const asked = () => app.actions.filter(({ type }) => type === CardsActionTypes.CARDS.FETCH).length;
  expect(asked()).toBe(1);

  const cardPage = { items: [], hasNextPage: false };
  act(() => void app.dispatch(cards.success({ cards: cardPage, criteria, query, listed: [] })));
  // The gap and the return fall into one act, and both could lead to a fetch. A count of two, not
  // three, shows that they ask once between them.
  act(() => {
    tellPresence(false);
    // The gap has ended out of sight, and is told of before the screens hear of the return.
    app.dispatch(line.outdated());
    tellPresence(true);
  });
  expect(asked()).toBe(2);

  // The second fetch has had no answer yet, and this error is its outcome. No gap is told of this
  // time, so the third fetch comes from the return alone.
  act(() => void app.dispatch(cards.error({ error: new Error('offline') })));
  act(() => {
    tellPresence(false);
    tellPresence(true);
  });
  expect(asked()).toBe(3);
});
