import { dispatch } from '@/core/store/storeRef';
import { newTask, resync } from './actions';

/** Adds the empty row of a new task. A task without list needs an entry for its home, which a new session may lack. */
export function startNewTask(row: Parameters<typeof newTask.create>[0]) {
  dispatch(resync.checkMyTasksExists({ homeIDs: [row.home.id] }));
  dispatch(newTask.create(row));
}
