import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { SentChange, Task, TasksList } from '../../records';
import { getMainTaskListById, getServerId } from '../selectors';

// What the epics of lists and of tasks have in common.

/** What goes 'alone' or 'last' here has nothing to do with folders or uploads. */
export const AMONG_TASKS = { group: 'tasks' } as const;

/** Three attempts in all, when none is answered. */
export const RETRIES = 2;

export const findListJS = (state: RootState, id: string): TasksList | undefined =>
  toPlain(getMainTaskListById(state, id));

export const serverIdsOf = (state: RootState, items: readonly { id: string }[]) =>
  items.flatMap(({ id }) => getServerId(state, id) ?? []);

/** The list is one that the server does not have yet. */
export const isUnsavedList = (state: RootState, listId?: string | null) =>
  Boolean(listId) && !getServerId(state, listId);

export const isWritten = (changes: object) => 'title' in changes || 'description' in changes;

/** For the operations that answer nothing but yes. */
export function requireYes(answer: boolean | null) {
  if (!answer) throw new Error('Null response');
}

const idsOf = (cards: Task['cards'] | null) =>
  // Tags may also be named by their ids alone.
  (cards ?? []).map((card) => (typeof card === 'object' ? card.id : card));

/** Of a task only the fields that are given. What an absent one says stays on the server, and null clears it. */
export const taskVariables = (state: RootState, { cards, tasksList, ...fields }: Partial<Task>) => ({
  cards: cards === undefined ? undefined : idsOf(cards),
  payload: {
    title: fields.title,
    description: fields.description,
    done: fields.done,
    crow_list_id: tasksList === undefined ? undefined : (getServerId(state, tasksList) ?? tasksList),
    due_date: fields.dueDate,
    reminder: fields.reminder,
  },
});

/** For `UpdateTask`: a change of a stored task. */
export function updateVariables(state: RootState, { id, home }: Task, sent: SentChange) {
  const { values, replaces }: Record<'values' | 'replaces', Partial<Task>> = sent;
  return {
    id,
    ...taskVariables(state, values),
    replaces: taskVariables(state, replaces).payload,
    // A task that leaves its list stays in the home in which it is shown.
    homeId: values.tasksList === undefined ? undefined : home?.id,
    knownCards: values.cards === undefined ? undefined : idsOf(replaces.cards),
  };
}
