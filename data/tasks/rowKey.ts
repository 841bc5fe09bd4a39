import type { Task } from '../records';

/** The key of a task's row. It stays the same when the server gives the task its id, so the row keeps its input. */
export const getTaskRowKey = (task: Pick<Task, 'id' | 'localId'>): string => task.localId ?? task.id;
