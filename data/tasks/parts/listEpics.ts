/*
 * Turns actions on task lists into server requests and the answers into further actions. Creating
 * and changing share one saving epic, which reads the stored list by id, while deletion first
 * repeats moves out of the list and then removes it. Sharing takes two epics on the same action:
 * one asks for the link when the list has a server id, the other has an unsaved list created and
 * then repeats the action. Reordering stands alone, with a turn of its own.
 */
import { ofType } from 'redux-observable';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  first,
  identity,
  map,
  merge,
  mergeMap,
  of,
  switchMap,
  throwError,
} from 'rxjs';
import { isLocalId } from '@/core/localIds';
import { reportAndContinue, requestEpic, requireRecord, toActions, untilSignOut } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import type { QueuedChange } from '@/core/request/queue';
import { records } from '@/core/request/records';
import type { AppEpic } from '@/core/store/types';
import type { Task, TasksList } from '../../records';
import {
  CREATE_TASKS_LISTS,
  CREATE_TEMPORARY_TASK_LIST_ACCESS,
  createTasksList,
  createTemporaryTaskListAccess,
  DELETE_TASKS_LISTS,
  deleteTasksList,
  makeListAnew,
  reorderTasksLists,
  resync,
  setSelectedList,
  TASKS_LISTS,
  UPDATE_TASKS_LISTS,
  updateTask,
  updateTasksList,
} from '../actions';
import {
  CreateCrowList,
  CreateTemporaryCrowListAccess,
  DeleteCrowList,
  reorderCrowLists,
  UpdateCrowList,
  UpdateTask,
} from '../documents';
import { getSelectedList, getServerId, getTasksLeavingListJS, getTasksListJS } from '../selectors';
import { asSentFirst } from './changed';
import { enteredInList } from './fields';
import { AMONG_TASKS, findListJS, RETRIES, requireYes, serverIdsOf } from './requests';
import { savingEpic } from './savingEpic';

/**
 * `home` is blanked because both documents take it beside the payload, as an id. Cleared fields
 * survive as null: `{ title: 'A', icon: null }` keeps both, while a field that is undefined is
 * left out.
 */
const fieldsOf = (list: object) => ({ ...enteredInList(list as TasksList), home: undefined });

export const saveListEpic = savingEpic<TasksList, { tasksList: TasksList | null }>({
  on: [CREATE_TASKS_LISTS.FETCH, UPDATE_TASKS_LISTS.FETCH],
  idOf: ({ tasksList }) => tasksList?.id,
  find: findListJS,
  all: getTasksListJS,
  make: {
    document: CreateCrowList,
    variables: (list) => ({ home: list.home?.id, type: 'tasksList', payload: fieldsOf(asSentFirst(list)) }),
    done({ tasksList }, now, { key: localId }, state) {
      const created = requireRecord(tasksList);
      // The list was deleted here while its creation was under way, so the new record is deleted
      // too. With `tasks` undefined, the deletion names no task ids.
      if (!now) return [deleteTasksList.fetch({ tasksList: { ...created, tasks: undefined } })];
      const { placeholder: _, ...entered } = now;
      return [
        createTasksList.success({ tasksList: created, localId }),
        getSelectedList(state)?.id === localId &&
          setSelectedList({ selectedList: { ...entered, id: created.id, localId } }),
        resync.tasks({ tasksListId: created.id, localId }),
      ];
    },
    failed: createTasksList.error,
  },
  change: {
    document: UpdateCrowList,
    /** Another `home` moves the list. */
    variables: ({ id }, { values, replaces }) => ({
      id,
      home: (values as Partial<TasksList>).home?.id,
      payload: fieldsOf(values),
      replaces: fieldsOf(replaces),
    }),
    // The tasks held now take the place of those in the answer, so a change of the list's own
    // fields does not touch its rows.
    done: ({ tasksList }, now, sent) => [
      updateTasksList.success({ tasksList: { ...requireRecord(tasksList), tasks: now?.tasks }, sent }),
    ],
    failed: updateTasksList.error,
  },
  // An id is enough, since `idOf` reads nothing else and `find` gets the stored list by it.
  again: ({ id }) => updateTasksList.fetch({ tasksList: { id } as TasksList }),
  makeAnew: (deleted) => [makeListAnew(deleted), deleteTasksList.success(deleted)],
});

/**
 * The tasks that the person saw in a list are deleted with it. So the deletion waits for all other changes, and the moves out
 * of the list that are still unconfirmed are sent again. If one of them fails, the list is not deleted.
 */
export const deleteTasksListEpic: AppEpic = (action$, state$, { request }) => {
  const moveOut = ({ id, home, tasksList }: Task, within: QueuedChange) => {
    // Out of any list, while the new one is not saved yet.
    const listId = getServerId(state$.value, tasksList) ?? null;
    const variables = { id, homeId: home?.id, payload: { crow_list_id: listId } };
    // This `sent` has no key, so by the rules of `withAnswer` it settles only a `tasksList` equal
    // to `listId`: after null was sent, a task pointing to an unsaved list still has its move to
    // send. A task that is gone needs no move and lets the deletion go on, while other errors end
    // the sequence.
    return request(UpdateTask, variables, { within, retries: RETRIES }).pipe(
      map(({ task }) => task && updateTask.success({ task, sent: { values: { tasksList: listId } } })),
      catchError((error) => (isGone(error) ? EMPTY : throwError(() => error))),
    );
  };

  // A list without a server id is dropped here at once, with no request.
  const remove = ({ tasksList }: { tasksList: TasksList }) => {
    const id = getServerId(state$.value, tasksList.id);
    if (!id) return of(deleteTasksList.success(tasksList));
    // One without an answer goes by the key of its making.
    const shownIds = () => tasksList.tasks?.map((task) => getServerId(state$.value, task.id) ?? task.id);
    // `concat` starts each request after the one before completes. `defer` puts off reading the
    // task ids until the moves are done, so tasks that got a server id by then are named by it.
    const send = (within: QueuedChange) =>
      concat(
        ...getTasksLeavingListJS(state$.value, id).map((task) => moveOut(task, within)),
        defer(() => request(DeleteCrowList, { id, ids: shownIds() }, { within })).pipe(
          map(() => deleteTasksList.success({ id })),
        ),
      );
    return records
      .take('last', send, AMONG_TASKS)
      .pipe(toActions({ done: identity, failed: deleteTasksList.error }));
  };

  // `defer` turns an exception thrown in `remove` into a stream error, which `reportAndContinue`
  // can then handle without ending the epic for later deletions.
  return action$.pipe(
    ofType(DELETE_TASKS_LISTS.FETCH),
    mergeMap(({ payload }) => defer(() => remove(payload)).pipe(untilSignOut(action$), reportAndContinue)),
  );
};

export const createTemporaryTaskListAccessEpic = requestEpic({
  on: CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH,
  // A list without a server id gives nothing here. `shareUnsavedListEpic` handles that same action
  // and repeats it with the old local id once the list is created, and `getServerId` then resolves
  // it.
  when: ({ crowListId }, state) => getServerId(state, crowListId),
  latest: true,
  document: CreateTemporaryCrowListAccess,
  variables: ({ crowListId }, state) => ({ crowListId: getServerId(state, crowListId) }),
  done: ({ createTemporaryCrowListAccess: access }) =>
    access && createTemporaryTaskListAccess.success({ createdTemporaryCrowListAccess: access }),
  failed: createTemporaryTaskListAccess.error,
});

/** A list that the server does not have yet goes there first. */
export const shareUnsavedListEpic: AppEpic = (action$, state$) => {
  // A creation's success names the list by `localId`, so both names are compared. A failed
  // creation becomes a failed link request, so whoever asked for the link is not left waiting.
  const outcomeOf = (id: string) =>
    action$.pipe(
      ofType(CREATE_TASKS_LISTS.SUCCESS, CREATE_TASKS_LISTS.ERROR),
      first(({ payload }) => [payload.localId, payload.id].includes(id)),
      map(({ type, payload }) =>
        type === CREATE_TASKS_LISTS.SUCCESS
          ? createTemporaryTaskListAccess.fetch({ crowListId: id })
          : createTemporaryTaskListAccess.error(payload),
      ),
    );

  // `outcomeOf` comes first in `merge`, so it is listening before the creation is asked for. The
  // repeated action finds a list whose id is no longer local and ends in `EMPTY`, so there is no
  // loop. A newer link request ends the wait for an earlier one.
  return action$.pipe(
    ofType(CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH),
    map(({ payload }) => findListJS(state$.value, payload.crowListId)),
    switchMap((tasksList) =>
      tasksList && isLocalId(tasksList.id)
        ? merge(outcomeOf(tasksList.id), of(createTasksList.fetch({ tasksList }))).pipe(untilSignOut(action$))
        : EMPTY,
    ),
  );
};

export const reorderTasksListsEpic = requestEpic({
  on: TASKS_LISTS.REORDER,
  options: { ...AMONG_TASKS, turn: [TASKS_LISTS.REORDER] },
  document: reorderCrowLists,
  variables: ({ items, homeId }, state) => ({
    crowListIds: serverIdsOf(state, items),
    type: 'tasksList',
    homeId,
  }),
  // The answer is only a yes or no, so it is checked first and success then carries the order that
  // was asked for.
  done: (answer, order) => {
    requireYes(answer?.reorderCrowLists);
    return reorderTasksLists.success(order);
  },
  failed: reorderTasksLists.error,
});
