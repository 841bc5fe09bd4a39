import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { Task, TasksList } from '../records';

const data = (state: RootState) => state.getIn(['tasks', 'data']);

/** Those of every home. */
export const getTasksListsJS = (state: RootState): TasksList[] =>
  toPlain(data(state).get('tasksLists')) ?? EMPTY_ARRAY;

export const getTasksWithoutListJS = (state: RootState, homeId: string | null): Task[] =>
  toPlain(data(state).getIn(['tasksWithoutList', homeId])) ?? EMPTY_ARRAY;

/** The Tasks tab is in view, or was when the app last ran. */
export const getActiveTasksTab = (state: RootState): boolean =>
  Boolean(state.getIn(['tasks', 'view', 'activeTasksTab']));
