/*
 * Joins the epics of the parts into the single epic for tasks and lists, so that all of them see
 * the same actions and state.
 */
import { combineEpics } from 'redux-observable';
import { tellNoLinkEpic, tellNotSavedEpic } from './parts/failureEpic';
import { fetchTasks, fetchTasksInCard, fetchTasksLists } from './parts/fetchEpics';
import {
  createTemporaryTaskListAccessEpic,
  deleteTasksListEpic,
  reorderTasksListsEpic,
  saveListEpic,
  shareUnsavedListEpic,
} from './parts/listEpics';
import { lookForLostHomeEpic, offerOfLostHomeEpic } from './parts/lostHomeEpics';
import {
  addHomeEntriesEpic,
  arrangeCreatedEpic,
  fetchTasksAfterLoginEpic,
  forgetRemovedEpic,
  forgetStoredEpic,
  syncListsAndTasksEpic,
  syncOnInitializationEpic,
  syncTasksEpic,
} from './parts/syncEpics';
import {
  deleteTaskEpic,
  removeCompletedTasksEpic,
  reorderTasksEpic,
  saveTaskEpic,
  updateTasksEpic,
} from './parts/taskEpics';

/**
 * An epic that is missing from this list does not run, even if it is imported. The epics are
 * subscribed in the order given, so an action reaches those further up first, and whatever any of
 * them emits comes back to all as a new action.
 */
export const tasksEpic = combineEpics(
  fetchTasksAfterLoginEpic,
  forgetStoredEpic,
  forgetRemovedEpic,
  syncOnInitializationEpic,
  syncListsAndTasksEpic,
  syncTasksEpic,
  arrangeCreatedEpic,
  addHomeEntriesEpic,
  offerOfLostHomeEpic,
  lookForLostHomeEpic,
  fetchTasksLists,
  fetchTasks,
  fetchTasksInCard,
  saveListEpic,
  deleteTasksListEpic,
  createTemporaryTaskListAccessEpic,
  shareUnsavedListEpic,
  saveTaskEpic,
  deleteTaskEpic,
  updateTasksEpic,
  removeCompletedTasksEpic,
  reorderTasksListsEpic,
  reorderTasksEpic,
  tellNotSavedEpic,
  tellNoLinkEpic,
);
