import { isEqual, toPlain } from '@/core/immutable';
import { sharedQueue } from '@/core/request/queue';
import type { RootState } from '@/core/store/types';
import type { Task, TasksList } from '../../records';
import { getMainTaskListById, getServerId } from '../selectors';

// What the epics of lists and of tasks have in common.

export const queue = sharedQueue();

/** Three attempts in all. */
export const RETRIES = 2;

export const findListJS = (state: RootState, id: string): TasksList | undefined =>
  toPlain(getMainTaskListById(state, id));

export const serverIdsOf = (state: RootState, items: readonly { id: string }[]) =>
  items.flatMap(({ id }) => getServerId(state, id) ?? []);

/** The list is one that the server does not have yet. */
export const isUnsavedList = (state: RootState, listId?: string | null) =>
  Boolean(listId) && !getServerId(state, listId);

/** For the operations that answer nothing but yes. */
export function requireYes(answer: boolean | null) {
  if (!answer) throw new Error('Null response');
}

export const taskVariables = (state: RootState, task: Task) => ({
  homeId: task.home?.id,
  // Tags may also be named by their ids alone.
  cards: (task.cards ?? []).map((card) => (typeof card === 'object' ? card.id : card)),
  payload: {
    title: task.title,
    description: task.description,
    done: task.done,
    crow_list_id: getServerId(state, task.tasksList) ?? null,
    due_date: task.dueDate,
    reminder: task.reminder,
  },
});

const taskContent = ({ title, description, done, tasksList, dueDate, reminder, cards }: Task) => [
  ...[title, description, done, tasksList, reminder].map((value) => value || null),
  dueDate ? Date.parse(dueDate) : null,
  (cards ?? []).map(({ id }) => id),
];

const listContent = ({ title, color, description, icon, home }: TasksList) =>
  [title, color, description, icon, home?.id].map((value) => value || null);

/** In all that a person can change. Absent, null and empty say the same. */
export const isSameTask = (a: Task, b: Task) => isEqual(taskContent(a), taskContent(b));
export const isSameList = (a: TasksList, b: TasksList) => isEqual(listContent(a), listContent(b));
