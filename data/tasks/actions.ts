import { creatorOf, withoutPayload } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { Task, TasksList } from '../records';

const SLICE = 'vorla/tasks';

type Fields = {
  active: boolean;
  /** Null asks for the tasks that stand in no list. */
  crowListId?: string | null;
  error: unknown;
  /** Absent for every home. */
  homeId?: string | null;
  tasks: Task[];
  tasksLists: TasksList[];
};
const creator = creatorOf<Fields>();

export const TASKS_LISTS = steps(`${SLICE}/TASKS_LISTS`, 'FETCH', 'SUCCESS', 'ERROR');
export const tasksLists = {
  fetch: withoutPayload(TASKS_LISTS.FETCH),
  success: creator(TASKS_LISTS.SUCCESS, 'tasksLists'),
  error: creator(TASKS_LISTS.ERROR, 'error'),
};

export const TASKS = steps(`${SLICE}/TASKS`, 'FETCH', 'SUCCESS', 'ERROR');
export const fetchTasksActions = {
  fetch: creator(TASKS.FETCH, 'homeId', 'crowListId'),
  success: creator(TASKS.SUCCESS, 'tasks', 'homeId', 'crowListId'),
  error: creator(TASKS.ERROR, 'error'),
};

export const SET_ACTIVE_TASKS_TAB = `${SLICE}/view/SET_ACTIVE_TASKS_TAB`;
export const setActiveTasksTab = creator(SET_ACTIVE_TASKS_TAB, 'active');
