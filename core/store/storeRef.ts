import type { Store } from 'redux';
import type { AppAction, RootState } from './types';

export type AppStore = Store<RootState, AppAction>;

let held: AppStore | undefined;

/** The store is made above this room; whoever makes it leaves it here. */
export const setStore = (store: AppStore): AppStore => {
  held = store;
  return store;
};

/** Call this inside functions only: while modules load there is no store yet. */
export const getStore = (): AppStore => {
  if (!held) throw new Error('The store was asked for before it was made');
  return held;
};

export const getState = (): RootState => getStore().getState();

export const dispatch = <A extends AppAction>(action: A): A => getStore().dispatch(action) as A;
