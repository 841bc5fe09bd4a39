/*
 * Holds the tutorials together with the time at which they were stored.
 */
import { sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { tutorialPropTypes } from '../records';
import { VORLA_WORK_TUTORIALS } from './actions';

/** The tutorials that the server sent last. They are nobody's own, so they stay at sign-out. */
export type AssistanceSlice = {
  vorlaWorkTutorials: tutorialPropTypes[] | null;
  vorlaWorkTutorialsLastFetchTimestamp: number;
};

const initialState = toImmutable<AssistanceSlice>({
  vorlaWorkTutorials: null,
  vorlaWorkTutorialsLastFetchTimestamp: 0,
});

export const reducer = sliceReducer(initialState, {
  // Null or an empty list changes nothing, the timestamp included, so an older list outlives an
  // empty answer.
  [VORLA_WORK_TUTORIALS.SUCCESS]: (state, { tutorials }) =>
    Array.isArray(tutorials) && tutorials.length
      ? state
          .set('vorlaWorkTutorials', toImmutable<tutorialPropTypes[]>(tutorials))
          .set('vorlaWorkTutorialsLastFetchTimestamp', Date.now())
      : state,
  // This drops the list and sets the time back to 0. The epic sends no ERROR when the error is
  // null.
  [VORLA_WORK_TUTORIALS.ERROR]: () => initialState,
});
