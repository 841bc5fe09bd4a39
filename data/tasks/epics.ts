import { combineEpics } from 'redux-observable';
import { createTaskEpic, createTasksListEpic } from './parts/creationEpics';
import { tellNoLinkEpic, tellNotSavedEpic } from './parts/failureEpic';
import { fetchTasks, fetchTasksInCard, fetchTasksLists } from './parts/fetchEpics';
import { tasksLeftEpic } from './parts/leftEpic';
import {
  createTemporaryTaskListAccessEpic,
  deleteTasksListEpic,
  makeListAnewEpic,
  reorderTasksListsEpic,
  shareUnsavedListEpic,
  updateTasksListEpic,
} from './parts/listEpics';
import { lookForLostHomeEpic, offerOfLostHomeEpic } from './parts/lostHomeEpics';
import {
  addHomeEntriesEpic,
  fetchTasksAfterLoginEpic,
  forgetRemovedEpic,
  forgetStoredEpic,
  makeAnewEpic,
  syncListsAndTasksEpic,
  syncOnInitializationEpic,
  syncTasksEpic,
} from './parts/syncEpics';
import {
  deleteTaskEpic,
  moveTaskToNewList,
  removeCompletedTasksEpic,
  reorderTasksEpic,
  updateTaskEpic,
  updateTasksEpic,
} from './parts/taskEpics';

export const tasksEpic = combineEpics(
  tasksLeftEpic,
  fetchTasksAfterLoginEpic,
  forgetStoredEpic,
  forgetRemovedEpic,
  syncOnInitializationEpic,
  syncListsAndTasksEpic,
  syncTasksEpic,
  addHomeEntriesEpic,
  offerOfLostHomeEpic,
  lookForLostHomeEpic,
  fetchTasksLists,
  fetchTasks,
  fetchTasksInCard,
  createTasksListEpic,
  updateTasksListEpic,
  makeListAnewEpic,
  deleteTasksListEpic,
  createTemporaryTaskListAccessEpic,
  shareUnsavedListEpic,
  createTaskEpic,
  updateTaskEpic,
  makeAnewEpic,
  deleteTaskEpic,
  moveTaskToNewList,
  updateTasksEpic,
  removeCompletedTasksEpic,
  reorderTasksListsEpic,
  reorderTasksEpic,
  tellNotSavedEpic,
  tellNoLinkEpic,
);
