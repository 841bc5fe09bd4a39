import type { AppAction, RootState } from '@/core/store/types';
import { rootReducer } from '@/data/rootReducer';

/** The state of a freshly started app after these actions, by the real reducers and without any epic. */
export const stateAfter = (...happened: AppAction[]): RootState =>
  happened.reduce(rootReducer, rootReducer(undefined, { type: 'start' }));
