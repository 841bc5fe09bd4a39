import { fromJS, Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { reuse } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { SET_ACTIVE_TASKS_TAB, TASKS, TASKS_LISTS } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: task lists and tasks are kept by id
export type TasksState = ImmutableMap<string, any>;

export const initialState: TasksState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

const put = (state: TasksState, path: string[], records: unknown[]) =>
  state.updateIn(['data', ...path], (before) => reuse(before, fromJS(records)));

export const reducer = sliceReducer<TasksState>(initialState, {
  [TASKS_LISTS.SUCCESS]: (state, { tasksLists }) => put(state, ['tasksLists'], tasksLists),
  [TASKS.SUCCESS]: (state, { tasks, homeId, crowListId }) =>
    homeId && !crowListId ? put(state, ['tasksWithoutList', homeId], tasks) : state,
  [SET_ACTIVE_TASKS_TAB]: (state, { active }) => state.setIn(['view', 'activeTasksTab'], active),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
