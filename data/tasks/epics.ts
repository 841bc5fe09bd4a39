import { combineEpics } from 'redux-observable';
import { requestEpic, requireRecord } from '@/core/request/epics';
import { fetchTasksActions, TASKS, TASKS_LISTS, tasksLists } from './actions';
import { CrowLists, Tasks } from './documents';

const fetchTasksListsEpic = requestEpic({
  on: TASKS_LISTS.FETCH,
  document: CrowLists,
  variables: () => ({ type: 'tasksList' }),
  done: (answer) => tasksLists.success({ tasksLists: requireRecord(answer.tasksLists) }),
  failed: tasksLists.error,
});

const fetchTasksEpic = requestEpic({
  on: TASKS.FETCH,
  document: Tasks,
  done: ({ tasks }, asked) => fetchTasksActions.success({ ...asked, tasks: requireRecord(tasks) }),
  failed: fetchTasksActions.error,
});

export const tasksEpic = combineEpics(fetchTasksListsEpic, fetchTasksEpic);
