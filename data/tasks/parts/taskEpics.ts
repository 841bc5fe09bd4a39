import { ALL_HOMES_ID } from '@/core/constants/app';
import { toDay } from '@/core/dates/dates';
import { isLocalId } from '@/core/localIds';
import { requestEpic, requireRecord } from '@/core/request/epics';
import { isGone, isUnanswered } from '@/core/request/failure';
import type { RootState } from '@/core/store/types';
import type { ListOrPerspective, Task } from '../../records';
import {
  CREATE_TASK,
  createTask,
  deleteTask,
  makeTask,
  NEW_TASK,
  REORDER_TASKS,
  removeCompletedTasks,
  reorderTasks,
  setCreatedTaskId,
  TASK_ROW,
  type TaskChanges,
  taskRow,
  updateTask,
  updateTasks,
} from '../actions';
import { TASKS_LIST_SORTING_TYPE } from '../constants';
import { CreateCrow, DeleteTask, DeleteTasks, ReorderCrows, UpdateTask, UpdateTasks } from '../documents';
import { findTaskJS, getAllTasksJS, getCreatedTaskId, getRemovedTasksJS, getServerId } from '../selectors';
import { asSentFirst, madeAnew } from './changed';
import {
  AMONG_TASKS,
  isUnsavedList,
  isWritten,
  RETRIES,
  requireYes,
  serverIdsOf,
  taskVariables,
  updateVariables,
} from './requests';
import { savingEpic } from './savingEpic';

const { UNSORTED, OVERDUE, DUE_DATE } = TASKS_LIST_SORTING_TYPE;

// One task

/** A new row that is given up is named by its `id` alone. */
type OfTask = { task?: Task; id?: string };

const serverId = ({ task, id }: OfTask, state: RootState) => getServerId(state, task?.id ?? id) as string;

export const saveTaskEpic = savingEpic<Task, { task: Task | null }>({
  on: [CREATE_TASK.FETCH, TASK_ROW.UPDATE, TASK_ROW.MOVE_TO_LIST],
  idOf: ({ task, payload }) => task?.id ?? payload.taskId,
  find: findTaskJS,
  all: (state) => Object.values(getAllTasksJS(state)).flat(),
  // A task in a list that is not saved yet follows that list.
  isReady: ({ tasksList }, state) => !isUnsavedList(state, tasksList),
  make: {
    document: CreateCrow,
    variables(task, { values }, state) {
      const { tasksList = null, cards = [], home, prevTask } = { ...task, ...values };
      const { payload, ...tags } = taskVariables(state, { ...asSentFirst(task), tasksList, cards });
      const prev_task = getServerId(state, prevTask);
      return { ...tags, homeId: home?.id, type: 'task', payload: { ...payload, prev_task } };
    },
    // Its list may lie by now where this person may not follow, unless it is new itself.
    instead: (sent, { tasksList }) =>
      tasksList && !isLocalId(tasksList) ? { ...sent, values: { tasksList: null } } : undefined,
    done({ task }, now, { key: localId }, state) {
      const created = requireRecord(task);
      if (!now) return [taskRow.remove({ task: created })];
      return [
        getCreatedTaskId(state) === localId && setCreatedTaskId({ createdTaskId: created.id }),
        createTask.success({ task: created, localId }),
      ];
    },
    failed: createTask.error,
  },
  change: {
    document: UpdateTask,
    variables: (task, sent, state) => updateVariables(state, task, sent),
    // If only its new list is gone, the task stays where it was, with what was written in it.
    instead({ values: { tasksList, ...values }, ...sent }) {
      const stays = { ...sent, values };
      return tasksList && isWritten(values) ? stays : undefined;
    },
    done: ({ task }, _, sent) => [updateTask.success({ task: requireRecord(task), sent })],
    failed(failure, unsaved = {}) {
      const { id, error } = failure;
      // Nobody misses the tick of a task that is gone.
      const isTick = Object.keys(unsaved).every((name) => name === 'done');
      return isGone(error) && isTick ? deleteTask.success({ id }) : updateTask.error(failure);
    },
  },
  again: (task) => taskRow.update({ task, payload: {} }),
  makeAnew(deleted) {
    const task = madeAnew(deleted);
    return [deleteTask.success(deleted), taskRow.bringBack({ task }), makeTask(task)];
  },
});

export const deleteTaskEpic = requestEpic({
  on: [TASK_ROW.REMOVE, NEW_TASK.REMOVE],
  when: serverId,
  options: { ...AMONG_TASKS, retries: RETRIES },
  document: DeleteTask,
  variables: (change: OfTask, state) => ({ id: serverId(change, state) }),
  remember: (_, state, before) => getRemovedTasksJS(before, state),
  done: (_, change, { state }) => deleteTask.success({ id: serverId(change, state) }),
  // An attempt whose answer was lost has deleted it already.
  failed: (failure, change, { state, remembered: tasks }) =>
    isGone(failure.error)
      ? deleteTask.success({ id: serverId(change, state) })
      : deleteTask.error({ ...failure, tasks }),
});

// All tasks of a list or a perspective

type OfAllRows = { tasksList: ListOrPerspective; payload: TaskChanges; condition: 'done' };

const oneHome = ({ home }: ListOrPerspective) => (home?.id === ALL_HOMES_ID ? undefined : home?.id);

const shownIds = ({ tasksList }: OfAllRows) => tasksList.tasks?.map(({ id }) => id) ?? [];

const outcome = (tasks: Task[] | null, { tasksList }: OfAllRows, state: RootState) => ({
  tasks: requireRecord(tasks),
  tasksListId: getServerId(state, tasksList.id) ?? null,
  homeId: tasksList.home?.id,
});

// To the server a `crowListId` of null means the tasks without list, and an absent one those of every list. Of these it
// changes only the `ids`, which are what the person saw: it may lack a tick or a move that got no answer.

export const updateTasksEpic = requestEpic({
  on: TASK_ROW.UPDATE_ALL,
  when: ({ tasksList }: OfAllRows, state) => !isUnsavedList(state, tasksList.id),
  options: { ...AMONG_TASKS, turn: 'alone' },
  document: UpdateTasks,
  variables: ({ tasksList, payload }, state) => {
    const { id, sortingType } = tasksList;
    const isByDate = sortingType === OVERDUE || sortingType === DUE_DATE;
    return {
      crowListId: getServerId(state, id) ?? (sortingType === UNSORTED ? null : undefined),
      homeId: oneHome(tasksList),
      payload,
      ids: tasksList.tasks && serverIdsOf(state, tasksList.tasks),
      // Where the home lies it may be another day already.
      ...(isByDate && { condition: sortingType, today: toDay() }),
    };
  },
  done: ({ tasks }, change, { state }) =>
    updateTasks.success({
      ...outcome(tasks, change, state),
      sent: change.payload,
      tasksIds: shownIds(change),
    }),
  // Without an answer, or room on the server, each task stays under way and is sent by itself later.
  failed: (failure, change) =>
    !isUnanswered(failure.error) && updateTasks.error({ ...failure, tasksIds: shownIds(change) }),
});

export const removeCompletedTasksEpic = requestEpic({
  on: TASK_ROW.REMOVE_COMPLETED,
  when: ({ tasksList }: OfAllRows, state) =>
    tasksList.id ? getServerId(state, tasksList.id) : oneHome(tasksList),
  options: { ...AMONG_TASKS, turn: 'alone' },
  document: DeleteTasks,
  variables: ({ tasksList, condition }, state, before) => ({
    crowListId: getServerId(state, tasksList.id) ?? null,
    homeId: oneHome(tasksList),
    condition,
    ids: serverIdsOf(state, getRemovedTasksJS(before, state)),
  }),
  remember: (_, state, before) => getRemovedTasksJS(before, state),
  done: ({ tasks }, change, { state }) => removeCompletedTasks.success(outcome(tasks, change, state)),
  failed: (failure, _, { remembered: tasks }) => removeCompletedTasks.error({ ...failure, tasks }),
});

export const reorderTasksEpic = requestEpic({
  on: REORDER_TASKS.FETCH,
  when: ({ crowListId }, state) => !isUnsavedList(state, crowListId),
  options: ({ crowListId, homeId }) => ({ turn: [`order of ${crowListId || homeId}`] }),
  document: ReorderCrows,
  variables: ({ items, crowListId, homeId }, state) => ({
    type: 'task',
    crowIds: serverIdsOf(state, items),
    crowListId: getServerId(state, crowListId) ?? null,
    homeId,
  }),
  done: (answer, order) => {
    requireYes(answer?.reorderCrows);
    return reorderTasks.success({ ...order, isSaved: true });
  },
  failed: reorderTasks.error,
});
