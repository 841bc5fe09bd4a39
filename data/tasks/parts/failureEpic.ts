import { ofType } from 'redux-observable';
import { filter, ignoreElements, tap, throttleTime } from 'rxjs';
import { notSaved, showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { isAlreadyShown } from '@/core/request/failure';
import type { AppEpic } from '@/core/store/types';
import {
  CREATE_TEMPORARY_TASK_LIST_ACCESS,
  DELETE_TASK,
  DELETE_TASKS_LISTS,
  REMOVE_COMPLETED_TASKS,
  REORDER_TASKS,
  REORDER_TASKS_LISTS,
  UPDATE_TASK,
  UPDATE_TASKS,
  UPDATE_TASKS_LISTS,
} from '../actions';

/** Somebody who ticks off a whole list while the server is away is told once. */
const TELL_AGAIN_MS = 30_000;

/** These changes are not sent again: they show until the next fetch, which brings back what the server has. */
export const tellNotSavedEpic: AppEpic = (action$) =>
  action$.pipe(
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
    throttleTime(TELL_AGAIN_MS),
    tap(({ payload }) => showNotSavedAlert(payload.error)),
    ignoreElements(),
  );

/** Whoever asked for a link to a list waits for the share sheet. */
export const tellNoLinkEpic: AppEpic = (action$) =>
  action$.pipe(
    ofType(CREATE_TEMPORARY_TASK_LIST_ACCESS.ERROR),
    filter(({ payload }) => !isAlreadyShown(payload.error)),
    tap(({ payload }) => showPlainAlert({ message: notSaved(payload.error).message })),
    ignoreElements(),
  );
