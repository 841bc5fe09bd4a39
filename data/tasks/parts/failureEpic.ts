import { ofType } from 'redux-observable';
import { filter, groupBy, ignoreElements, merge, mergeMap, tap, throttle, timer } from 'rxjs';
import { notSaved, showFailedAlert, showNotSavedAlert } from '@/core/alerts/alerts';
import { followEpic } from '@/core/request/epics';
import { isAlreadyShown } from '@/core/request/failure';
import type { AppEpic } from '@/core/store/types';
import {
  CREATE_TEMPORARY_TASK_LIST_ACCESS,
  DELETE_TASK,
  DELETE_TASKS_LISTS,
  REMOVE_COMPLETED_TASKS,
  REORDER_TASKS,
  REORDER_TASKS_LISTS,
  TASK_ROW,
  TASKS_LISTS,
  UPDATE_TASK,
  UPDATE_TASKS,
  UPDATE_TASKS_LISTS,
} from '../actions';

/** A burst of failures is told of once. */
const BURST_MS = 5000;

const CHANGES: string[] = [
  ...Object.values(TASK_ROW),
  REORDER_TASKS.FETCH,
  UPDATE_TASKS_LISTS.FETCH,
  DELETE_TASKS_LISTS.FETCH,
  TASKS_LISTS.REORDER,
];

/**
 * These changes are not sent again, and the next fetch brings back what the server has. So an alert speaks only for
 * failures that come with its own and have the same cause. What is changed after it is told of anew.
 */
export const tellNotSavedEpic: AppEpic = (action$) => {
  const change$ = action$.pipe(filter(({ type }) => CHANGES.includes(type)));
  return action$.pipe(
    ofType(
      UPDATE_TASK.ERROR,
      DELETE_TASK.ERROR,
      UPDATE_TASKS.ERROR,
      REMOVE_COMPLETED_TASKS.ERROR,
      REORDER_TASKS.ERROR,
      UPDATE_TASKS_LISTS.ERROR,
      DELETE_TASKS_LISTS.ERROR,
      REORDER_TASKS_LISTS.ERROR,
    ),
    filter(({ payload }) => !isAlreadyShown(payload.error)),
    groupBy(({ payload }) => notSaved(payload.error).message),
    mergeMap(throttle(() => merge(timer(BURST_MS), change$))),
    tap(({ payload }) => showNotSavedAlert(payload.error)),
    ignoreElements(),
  );
};

/** Whoever asked for a link to a list waits for the share sheet. */
export const tellNoLinkEpic = followEpic(
  CREATE_TEMPORARY_TASK_LIST_ACCESS.ERROR,
  ({ error }) => void showFailedAlert(error),
);
