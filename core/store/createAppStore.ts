import { applyMiddleware, legacy_createStore as createStore, type Reducer } from 'redux';
import { createEpicMiddleware } from 'redux-observable';
import { request } from '@/core/request/request';
import { logger } from './actionLog';
import { startPersistence, withRehydration } from './persistence';
import { type AppStore, setStore } from './storeRef';
import type { AppAction, AppEpic, EpicDependencies, RootState } from './types';

/** Makes the app's one store: reducers first, then the epics, and eleven slices that survive a restart. */
export function createAppStore(reducer: Reducer<RootState, AppAction>, rootEpic: AppEpic): AppStore {
  const epics = createEpicMiddleware<AppAction, AppAction, RootState, EpicDependencies>({
    dependencies: { request },
  });
  const store = createStore(withRehydration(reducer), applyMiddleware(epics, logger)) as AppStore;
  setStore(store);
  epics.run(rootEpic);
  startPersistence(store);
  return store;
}
