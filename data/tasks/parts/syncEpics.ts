import { ofType } from 'redux-observable';
import { concatMap, filter, map, mergeMap, timer } from 'rxjs';
import { isLocalId } from '@/core/localIds';
import { followEpic, untilSignOut } from '@/core/request/epics';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppEpic, RootState } from '@/core/store/types';
import { AUTHENTICATE } from '../../general/actions';
import { HOMES, HOMES_CACHE } from '../../homes/actionTypes';
import { getAllHomesIDs } from '../../homes/selectors';
import {
  createTasksList,
  makeTask,
  RETRY_SYNC,
  resync,
  TASKS_LISTS,
  taskRow,
  tasksLists,
  updateTasksList,
} from '../actions';
import {
  getListsUnderWayJS,
  getTasksUnderWayJS,
  getUnsyncedTasksJS,
  getUnsyncedTasksListsJS,
} from '../selectors';
import { isOfLostHome } from './lostHomeEpics';
import { findListJS } from './requests';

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

/** Also with every fetch of the lists: what arrived without an answer would else stand beside its fetched copy. */
export const syncListsAndTasksEpic = followEpic(
  [RETRY_SYNC.LISTS_AND_TASKS, TASKS_LISTS.FETCH],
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

/** The tasks that waited for their list: new ones are created, and saved ones are moved into it. */
export const syncTasksEpic = followEpic(RETRY_SYNC.TASKS, ({ tasksListId }, state) =>
  findListJS(state, tasksListId)
    ?.tasks?.filter(({ title }) => title)
    .map((task) => (isLocalId(task.id) ? makeTask(task) : taskRow.update({ task, payload: {} }))),
);

/** A task without list needs an entry for its home. */
export const addHomeEntriesEpic = followEpic([HOMES.SUCCESS, HOMES_CACHE.ADD_HOME], (_, state) =>
  checkEveryHome(state),
);
