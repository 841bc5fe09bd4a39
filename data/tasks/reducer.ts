import { type Parts, sliceReducer } from '@/core/actions/slices';
import { replaceWith, toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { Task, TasksList } from '../records';
import { SET_ACTIVE_TASKS_TAB, TASKS, TASKS_LISTS } from './actions';

export type TasksSlice = Parts<
  /** The lists of every home; the other tasks by their home. */
  { tasksLists?: TasksList[]; tasksWithoutList?: Record<string, Task[]> },
  { activeTasksTab?: boolean }
>;

export const initialState = toImmutable<TasksSlice>({ data: {}, view: {} });

type FetchedTasks = { tasks: Task[]; homeId?: string | null; crowListId?: string | null };

export const reducer = sliceReducer(initialState, {
  [TASKS_LISTS.SUCCESS]: (state, { tasksLists }) =>
    state.updateIn(['data', 'tasksLists'], replaceWith<TasksList[]>(tasksLists)),
  [TASKS.SUCCESS]: (state, { tasks, homeId, crowListId }: FetchedTasks) =>
    homeId && !crowListId ? state.updateIn(['data', 'tasksWithoutList', homeId], replaceWith(tasks)) : state,
  [SET_ACTIVE_TASKS_TAB]: (state, { active }) => state.setIn(['view', 'activeTasksTab'], active),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
