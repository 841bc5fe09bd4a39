/*
 * Runs useHomeInView against the real root reducer and checks which home is current after each
 * change of the list. A helper builds the store from earlier actions, mounts the hook and hands
 * back a function that dispatches further ones. What is passed to open is thus there at mounting,
 * and what is passed to after arrives later.
 */
import { renderHook } from '@testing-library/react-native';
import { act } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { currentHomeId } from '@/core/session/selectors';
import { type AppStore, setStore } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { AUTHENTICATE } from '@/data/general/actions';
import { home, homes, homesCache } from '@/data/homes/actions';
import { rootReducer } from '@/data/rootReducer';
import { stateAfter } from '@/tools/jest/state';
import { useHomeInView } from './useHomeInView';

/**
 * The hook does nothing unless the state counts as authenticated, so open puts this action before
 * all others.
 */
const SIGNED_IN = { type: AUTHENTICATE.REQUEST, payload: { userId: 'u1', token: 'secret' } };
const listed = (...ids: string[]) => homes.success({ homes: ids.map((id) => ({ id, title: id })) });
const gone = (id: string) => homesCache.deleteHome({ id });

function open(arrival: { id?: string; create?: boolean } = {}, ...before: AppAction[]) {
  const store = createStore(rootReducer, stateAfter(SIGNED_IN, ...before)) as AppStore;
  // The hook reads the store in two ways, through the Provider and through getState, and both must
  // lead to the same one.
  setStore(store);
  const onLastHomeGone = jest.fn();
  renderHook(() => useHomeInView(arrival, onLastHomeGone), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const after = (...happened: AppAction[]) => {
    // Each action gets its own act, so the hook's effect runs between them. Two deletions in one
    // act could look like a single shrinking of the list.
    for (const action of happened) act(() => void store.dispatch(action));
    return currentHomeId(store.getState());
  };
  return { after, onLastHomeGone };
}

test('the first home comes into view, another stays when it is chosen, and the last takes the place of one that is gone', () => {
  const { after, onLastHomeGone } = open();
  expect(after(listed('flat', 'cabin', 'boat'))).toBe('flat');
  expect(after(home.set({ id: 'cabin' }))).toBe('cabin');
  // The cabin was in view and still exists, but the list shrank from three to two, and then the
  // last one is chosen.
  expect(after(gone('flat'))).toBe('boat');
  // The first deletion leaves the cabin, which comes into view. The second empties the list, and
  // only that calls onLastHomeGone.
  after(gone('boat'), gone('cabin'));
  expect(onLastHomeGone).toHaveBeenCalledTimes(1);
});

test('the screen waits for the home that it was opened with, and for one that is being made', () => {
  // The flat is already current when the screen opens for the cabin. Once the cabin is listed it
  // takes over, though there was a home in view.
  expect(open({ id: 'cabin' }, listed('flat'), home.set({ id: 'flat' })).after(listed('flat', 'cabin'))).toBe(
    'cabin',
  );
  // With create set the first listed home is not taken as a fallback, so the current home stays
  // null.
  expect(open({ create: true }).after(listed('flat'))).toBeNull();
});

test('signing out asks for no new home', () => {
  const { after, onLastHomeGone } = open({}, listed('flat'), home.set({ id: 'flat' }));
  // The list falls from one home to none, as after a last deletion. The check for authentication
  // is what keeps the callback from being called.
  after(requestAction(DEAUTHENTICATE)());
  expect(onLastHomeGone).not.toHaveBeenCalled();
});
