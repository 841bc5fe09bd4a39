/*
 * Builds tasks, lists and the server's answers for tests of the task reducers, and sums up the
 * resulting state in short strings. A test makes records, passes them through `fetched` into the
 * reducers, and compares `overview` with what it expects.
 */
import type { AppAction, RootState } from '@/core/store/types';
import type { Task, TasksList } from '@/data/records';
import { fetchTasksActions, tasksLists } from '@/data/tasks/actions';
import { getMyTasksListsJS, getTasksListJS } from '@/data/tasks/selectors';

export const HOME = { id: 'villa', title: 'Villa' };
export const CABIN = { id: 'cabin', title: 'Cabin' };

/** Its title is its id. */
export const task = (id: string, fields: Partial<Task> = {}): Task => ({
  id,
  title: id,
  done: false,
  tasksList: null,
  home: HOME,
  ...fields,
});

/**
 * A string becomes a task with that id, and `tasksList` is overwritten with the list's id even on
 * a ready-made task.
 */
export const list = (
  id: string,
  tasks: (string | Task)[] = [],
  fields: Partial<TasksList> = {},
): TasksList => ({
  id,
  title: id,
  home: HOME,
  tasks: tasks.map((one) => ({ ...(typeof one === 'string' ? task(one) : one), tasksList: id })),
  ...fields,
});

export const fetched = (lists: TasksList[], withoutList: Task[] = []): AppAction[] => [
  tasksLists.success({ tasksLists: lists }),
  fetchTasksActions.success({ tasks: withoutList, homeId: HOME.id, crowListId: null }),
];

/** The stored ids by list and by home: `{ garden: 'rake mow✓', villa: '' }`. */
export function overview(state: RootState) {
  const line = (tasks: Task[] = []) => tasks.map(({ id, done }) => (done ? `${id}✓` : id)).join(' ');
  // Lists and homes share one object, so their ids must differ: a home with a list's id would
  // replace its entry.
  return Object.fromEntries([
    ...getTasksListJS(state).map(({ id, tasks }) => [id, line(tasks)]),
    ...getMyTasksListsJS(state).map(({ home, tasks }) => [home.id, line(tasks)]),
  ]);
}
