import { Map as ImmutableMap } from 'immutable';
import type { Reducer } from 'redux';
import type { AppAction, RootState, SliceName } from '@/core/store/types';
import { reducer as analytics } from './analytics/reducer';
import { reducer as asset } from './asset/reducer';
import { reducer as assistance } from './assistance/reducer';
import { reducer as cards } from './cards/reducer';
import { reducer as form } from './form/reducer';
import { reducer as general } from './general/reducer';
import { reducer as homes } from './homes/reducer';
import { reducer as information } from './information/reducer';
import { reducer as navigation } from './navigation/reducer';
import { reducer as notification } from './notification/reducer';
import { reducer as pions } from './pions/reducer';
import { reducer as quickStart } from './quickStart/reducer';
import { reducer as search } from './search/reducer';
import { reducer as suggestions } from './suggestions/reducer';
import { reducer as tasks } from './tasks/reducer';

// biome-ignore lint/suspicious/noExplicitAny: each slice has a state of its own
type SliceReducer = Reducer<any, AppAction>;

const slices: Record<SliceName, SliceReducer> = {
  homes,
  cards,
  form,
  general,
  pions,
  suggestions,
  navigation,
  search,
  notification,
  assistance,
  analytics,
  tasks,
  asset,
  quickStart,
  information,
};

/** Every action passes every slice; what does not change keeps its identity, up to the whole state. */
export const rootReducer = (state: RootState = ImmutableMap(), action: AppAction): RootState =>
  state.withMutations((next) => {
    for (const [name, reducer] of Object.entries(slices) as [SliceName, SliceReducer][]) {
      next.set(name, reducer(state.get(name), action));
    }
  });
