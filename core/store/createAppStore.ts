import { applyMiddleware, compose, legacy_createStore as createStore, type Reducer } from 'redux';
import { createEpicMiddleware } from 'redux-observable';
import { request } from '@/core/request/request';
import { logger } from './actionLog';
import { startPersistence, withRehydration } from './persistence';
import { type AppStore, setStore } from './storeRef';
import type { AppAction, AppEpic, EpicDependencies, RootState } from './types';

/** A browser with the store's development tools installed offers a composer of its own. */
const host = globalThis as { __REDUX_DEVTOOLS_EXTENSION_COMPOSE__?: typeof compose };

/** Makes the app's one store: reducers first, then the epics, and the slices that survive a restart. */
export function createAppStore(reducer: Reducer<RootState, AppAction>, rootEpic: AppEpic): AppStore {
  const epics = createEpicMiddleware<AppAction, AppAction, RootState, EpicDependencies>({
    dependencies: { request },
  });
  const enhancer = (host.__REDUX_DEVTOOLS_EXTENSION_COMPOSE__ ?? compose)(applyMiddleware(epics, logger));
  const store = createStore(withRehydration(reducer), enhancer) as AppStore;
  setStore(store);
  epics.run(rootEpic);
  startPersistence(store);
  return store;
}
