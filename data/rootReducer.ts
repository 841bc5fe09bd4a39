/*
 * Combines the reducers of all slices into one for the whole state, and declares the type of each
 * slice to the store. The names must agree in the interface, in `slices` and in the state, since
 * one name picks both the reducer and the value that it gets.
 */
import type { Reducer } from 'redux';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import type { AppAction, RootState, SliceName, Slices } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import { type AnalyticsSlice, reducer as analytics } from './analytics/reducer';
import { type AssetSlice, reducer as asset } from './asset/reducer';
import { type AssistanceSlice, reducer as assistance } from './assistance/reducer';
import { type CardsSlice, reducer as cards } from './cards/reducer';
import { type FormSlice, reducer as form } from './form/reducer';
import { type GeneralSlice, reducer as general } from './general/reducer';
import { type HomesSlice, reducer as homes } from './homes/reducer';
import { type InformationSlice, reducer as information } from './information/reducer';
import { type NotificationSlice, reducer as notification } from './notification/reducer';
import { type PionsSlice, reducer as pions } from './pions/reducer';
import { type QuickStartSlice, reducer as quickStart } from './quickStart/reducer';
import { type SearchSlice, reducer as search } from './search/reducer';
import { type SuggestionsSlice, reducer as suggestions } from './suggestions/reducer';
import { type TasksSlice, reducer as tasks } from './tasks/reducer';

declare module '@/core/store/types' {
  interface Slices {
    homes: HomesSlice;
    cards: CardsSlice;
    form: FormSlice;
    general: GeneralSlice;
    pions: PionsSlice;
    suggestions: SuggestionsSlice;
    search: SearchSlice;
    notification: NotificationSlice;
    assistance: AssistanceSlice;
    analytics: AnalyticsSlice;
    tasks: TasksSlice;
    asset: AssetSlice;
    quickStart: QuickStartSlice;
    information: InformationSlice;
  }
}

/**
 * Pairs each name with a reducer of that slice's own state, so a slice left out of the table below
 * does not compile.
 */
type Reducers = { [Name in SliceName]: Reducer<Immutable<Slices[Name]>, AppAction> };

const slices: Reducers = {
  homes,
  cards,
  form,
  general,
  pions,
  suggestions,
  search,
  notification,
  assistance,
  analytics,
  tasks,
  asset,
  quickStart,
  information,
};

/**
 * The cast is needed because `Object.keys` promises only strings. It holds as long as the table
 * has no other keys.
 */
const NAMES = Object.keys(slices) as SliceName[];

/** Every action passes every slice; what does not change keeps its identity, up to the whole state. */
export const rootReducer = (state = IMMUTABLE_EMPTY_OBJECT as RootState, action: AppAction): RootState =>
  state.withMutations((next) => {
    // Reads from `state` and writes to `next`, so a reducer sees its slice as it was before the
    // action, and the order of the slices does not matter. On an empty state `get` gives
    // undefined, for which a reducer must return its initial state.
    const reduce = <Name extends SliceName>(name: Name) =>
      next.set(name, slices[name](state.get(name), action));
    NAMES.forEach(reduce);
  });
