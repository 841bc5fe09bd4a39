/*
 * Draws components for a signed-in person over the real reducers. The state is worked out first by
 * passing the sign-in and the given actions through the reducers, and the store then starts from
 * it, so nothing on the screen sees the steps between.
 */
import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { type AppStore, setStore } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { AUTHENTICATE } from '@/data/general/actions';
import { rootReducer } from '@/data/rootReducer';
import { stateAfter } from './state';

const NO_INSETS = { top: 0, bottom: 0, left: 0, right: 0 };
const SIGNED_IN = { type: AUTHENTICATE.REQUEST, payload: { userId: 'u1', token: 'secret', firstName: 'Bo' } };

/** Draws `children` over the real reducers, without any epic, after Bo has signed in and these actions have passed. */
export function renderSignedIn(children: ReactNode, happened: AppAction[] = []) {
  const store = createStore(rootReducer, stateAfter(SIGNED_IN, ...happened)) as AppStore;
  // Code that reaches the store outside React must find the same one as the `Provider` gives.
  setStore(store);
  render(
    <Provider store={store}>
      <SafeAreaInsetsContext value={NO_INSETS}>{children}</SafeAreaInsetsContext>
    </Provider>,
  );
  return store;
}
