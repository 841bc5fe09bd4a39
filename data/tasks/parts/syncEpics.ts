import { ofType } from 'redux-observable';
import { concatMap, filter, map, mergeMap, timer } from 'rxjs';
import { isLocalId } from '@/core/localIds';
import { followEpic, untilSignOut } from '@/core/request/epics';
import { LEFT, removeFromOutbox, unansweredIn, type Written } from '@/core/request/outbox';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppEpic, RootState } from '@/core/store/types';
import { AUTHENTICATE } from '../../general/actions';
import { HOMES, HOMES_CACHE } from '../../homes/actionTypes';
import { getAllHomesIDs } from '../../homes/selectors';
import type { Task, TasksList } from '../../records';
import {
  CREATE_TASK,
  CREATE_TASKS_LISTS,
  createTasksList,
  DELETE_TASKS_LISTS,
  makeTask,
  NEW_TASK,
  RETRY_SYNC,
  reorderTasks,
  resync,
  TASK_LIST_PLACEHOLDER,
  TASK_ROW,
  TASKS_LISTS,
  taskRow,
  tasksLists,
  updateTasksList,
} from '../actions';
import {
  findTaskJS,
  getListsUnderWayJS,
  getTasksInListByIdJS,
  getTasksListJS,
  getTasksUnderWayJS,
  getTasksWithoutListJS,
  getUnsyncedTasksJS,
  getUnsyncedTasksListsJS,
  isDragged,
} from '../selectors';
import { isOfLostHome } from './lostHomeEpics';
import { findListJS, isUnsavedList } from './requests';

const AFTER_SIGN_IN_MS = 1000;
const AFTER_START_MS = 300;

export const checkEveryHome = (state: RootState) =>
  resync.checkMyTasksExists({ homeIDs: getAllHomesIDs(state).toArray() });

export const fetchTasksAfterLoginEpic: AppEpic = (action$) =>
  action$.pipe(
    ofType(AUTHENTICATE.REQUEST),
    mergeMap(() => timer(AFTER_SIGN_IN_MS).pipe(untilSignOut(action$))),
    map(() => tasksLists.fetch()),
  );

export const syncOnInitializationEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    filter(({ type, payload }) => type === REHYDRATE && Boolean(payload?.general?.get('currentHomeId'))),
    concatMap(() => timer(AFTER_START_MS).pipe(untilSignOut(action$))),
    mergeMap(() => [resync.listsAndTasks(), checkEveryHome(state$.value)]),
  );

/**
 * Also with every fetch of the lists: what arrived without an answer would else stand beside its fetched copy. And when a
 * list without a name goes: its tasks have waited for it.
 */
export const syncListsAndTasksEpic = followEpic(
  [RETRY_SYNC.LISTS_AND_TASKS, TASKS_LISTS.FETCH, TASK_LIST_PLACEHOLDER.REMOVE],
  (_, state) => {
    const isLost = isOfLostHome(state);
    const lists = getUnsyncedTasksListsJS(state).filter((list) => !isLost(list));
    const tasks = getUnsyncedTasksJS(state).filter((task) => !isLost(task));
    return [
      ...lists.map((tasksList) => createTasksList.fetch({ tasksList })),
      ...tasks.map((task) => makeTask(task)),
      // Sends nothing of what an earlier request, still on its way, has taken along.
      ...getListsUnderWayJS(state).map((tasksList) => updateTasksList.fetch({ tasksList })),
      ...getTasksUnderWayJS(state).map((task) => taskRow.update({ task, payload: {} })),
    ];
  },
);

/** What the store still has to send it sends itself, as it is by now. */
export const forgetStoredEpic = followEpic<Written>(LEFT, ({ idempotencyKey: key, variables }, state) => {
  const id = (variables.id as string | undefined) ?? key;
  const entry = findTaskJS(state, id) ?? findListJS(state, id);
  if (entry && [entry.id, entry.sent?.key, entry.changeKey].includes(key)) removeFromOutbox(key);
});

/** Nor is made later what the person has removed. */
export const forgetRemovedEpic = followEpic(
  [TASK_ROW.REMOVE, NEW_TASK.REMOVE, DELETE_TASKS_LISTS.FETCH],
  ({ task, tasksList, id }, state) => {
    // A new row names its list by the id alone.
    const removed: Partial<Task | TasksList> = task ?? (id ? { id } : tasksList);
    // The tasks of a list that the server does not have yet end with it.
    const within: Task[] = (isUnsavedList(state, tasksList?.id) && tasksList.tasks) || [];
    for (const { id, sent, changeKey } of [removed, ...within])
      for (const key of [id, sent?.key, changeKey, ...unansweredIn(id)]) if (key) removeFromOutbox(key);
  },
);

/** The tasks that waited for their list: new ones are created, and saved ones are moved into it. */
export const syncTasksEpic = followEpic(RETRY_SYNC.TASKS, ({ tasksListId }, state) =>
  findListJS(state, tasksListId)
    ?.tasks?.filter(({ title }) => title)
    .map((task) => (isLocalId(task.id) ? makeTask(task) : taskRow.update({ task, payload: {} }))),
);

/** What was arranged before the server had it stands last there, until its order is sent again. */
export const arrangeCreatedEpic = followEpic(
  [CREATE_TASK.SUCCESS, CREATE_TASKS_LISTS.SUCCESS],
  ({ task, tasksList }, state) => {
    const row = task && findTaskJS(state, task.id);
    const list = tasksList && findListJS(state, tasksList.id);
    const homeId = (row ?? list)?.home?.id;
    if (list?.order)
      return tasksLists.reorderAll({
        items: getTasksListJS(state).filter(({ home }) => home?.id === homeId),
        homeId,
      });
    if (!row || !isDragged(state, row)) return null;
    const rows = row.tasksList
      ? getTasksInListByIdJS(state, row.tasksList)
      : getTasksWithoutListJS(state, homeId);
    const items = rows.filter(({ creating }) => !creating);
    return reorderTasks.fetch({ items, crowListId: row.tasksList, homeId });
  },
);

/** A task without list needs an entry for its home. */
export const addHomeEntriesEpic = followEpic([HOMES.SUCCESS, HOMES_CACHE.ADD_HOME], (_, state) =>
  checkEveryHome(state),
);
