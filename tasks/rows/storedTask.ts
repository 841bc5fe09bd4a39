import { dispatch, getState } from '@/core/store/storeRef';
import type { Task } from '@/data/records';
import { makeTask, newTask, resync, type TaskChanges, taskRow } from '@/data/tasks/actions';
import {
  findTaskJS,
  getMainTaskListById,
  getTasksInListByIdJS,
  getTasksWithoutListJS,
} from '@/data/tasks/selectors';
import type { RowTask } from './types';

/** Nothing has been typed in it yet. Once something is, its row stays a new one until it is left. */
export const isNewRow = ({ creating, title }: Task) => Boolean(creating && !title);

/** The task as the store has it now: it may have been moved, or given its id by the server, since it was drawn. */
export const findStoredTask = (id: string) => findTaskJS(getState(), id);

/**
 * A task that is edited and not stored any more. Others have deleted it, or moved it to where this device has not looked yet:
 * the server tells which when it gets the change.
 */
export function bringBack({ listTitle: _, ...task }: RowTask) {
  // Its home may be gone too. Then the person is asked which other is to have it.
  if (task.home) dispatch(resync.checkMyTasksExists({ homeIDs: [task.home.id] }));
  dispatch(taskRow.bringBack({ task }));
  return findStoredTask(task.id);
}

/** Also by the local id that it once had. */
export const findStoredListId = (id: string | null) => getMainTaskListById(getState(), id)?.get('id');

/** The task that a new one follows: the last open task of its list that the server knows. */
export function findPrevTask({ tasksList, home }: Task) {
  const tasks = tasksList
    ? getTasksInListByIdJS(getState(), tasksList)
    : getTasksWithoutListJS(getState(), home?.id);
  return tasks.findLast(({ done, creating }) => !done && !creating)?.id;
}

export const sendNewTask = (task: Task, prevTask?: string) => void dispatch(makeTask(task, prevTask));

/** `task` names the list it is in. One that the server does not know yet moves only on the device. */
export function moveTask(task: Task, newTaskListId: string | null, replaces?: TaskChanges) {
  if ((task.tasksList ?? null) === newTaskListId) return;
  if (task.creating) dispatch(newTask.updateList({ task, newTaskListId }));
  else dispatch(taskRow.moveToList({ task, newTaskListId, replaces }));
}

/** Gives up a new row. What the server has of it by then goes there too. */
export const dropNewTask = ({ id, home, tasksList }: Task) =>
  void dispatch(newTask.remove({ tasksList, homeId: home?.id, id }));
