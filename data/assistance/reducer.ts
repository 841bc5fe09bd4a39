import { fromJS, Map as ImmutableMap, type List, type MapOf } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import type { Stored } from '../records';
import { VORLA_WORK_TUTORIALS } from './actions';

/** The tutorials that the server sent last. They are nobody's own, so they stay at sign-out. */
export type AssistanceState = MapOf<{
  vorlaWorkTutorials: List<Stored> | null;
  vorlaWorkTutorialsLastFetchTimestamp: number;
}>;

export const initialState = ImmutableMap({
  vorlaWorkTutorials: null,
  vorlaWorkTutorialsLastFetchTimestamp: 0,
}) as AssistanceState;

export const reducer = sliceReducer<AssistanceState>(initialState, {
  [VORLA_WORK_TUTORIALS.SUCCESS]: (state, { tutorials }) =>
    Array.isArray(tutorials) && tutorials.length
      ? state
          .set('vorlaWorkTutorials', fromJS(tutorials) as List<Stored>)
          .set('vorlaWorkTutorialsLastFetchTimestamp', Date.now())
      : state,
  [VORLA_WORK_TUTORIALS.ERROR]: () => initialState,
});
