/*
 * Turns task actions into the next version of the stored rows: each handler takes the data and an
 * action's payload, and the table at the end binds handlers to action types. A change shows as
 * soon as it is asked for; the server's answer later confirms it, marks it as failed or puts
 * removed rows back. Where the place that a new row, a move or an order needs is unknown, the data
 * comes back as it was.
 */
import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { dropEntries } from '../../entries';
import { CREATE_HOME } from '../../homes/actionTypes';
import type { ImmutableTask, ListOrPerspective, SentChange, Task } from '../../records';
import {
  BEING_SENT,
  CREATE_TASK,
  type createTask,
  DELETE_TASK,
  NEW_TASK,
  type newTask,
  REMOVE_COMPLETED_TASKS,
  REORDER_TASKS,
  RETRY_SYNC,
  TASK_ROW,
  type TaskChanges,
  UPDATE_TASK,
  UPDATE_TASKS,
} from '../actions';
import {
  type Answered,
  confirmed,
  notSaved,
  withAnswer,
  withChanges,
  withFailure,
  withSent,
} from './changed';
import { enteredInTask } from './fields';
import {
  addRow,
  type Data,
  findList,
  findRow,
  idsOf,
  isUnsaved,
  mapEntries,
  placeKey,
  placeOf,
  removeRow,
  rowsAt,
  sortLike,
  updateEverywhere,
  updateList,
  updateRow,
  updateRows,
} from './rows';

type ListId = string | null | undefined;

/**
 * The rows pass through unchanged: the point is the entry that `updateRows` leaves for the home.
 * Without one, `rowStarted` finds no place and adds no row.
 */
const withEntries = (data: Data, homeIds: readonly (string | undefined)[]) =>
  homeIds.reduce((next, homeId) => updateRows(next, { homeId }, (rows) => rows), data);

/**
 * The row exists only locally until `rowCreated` gives it the server's id. Until then `creating`
 * keeps it out of ticking all and of removing the completed. Its list is looked up rather than
 * copied from the payload, so that the row holds the id under which the list is stored now.
 */
function rowStarted(data: Data, { tasksList, home, cards }: Parameters<typeof newTask.create>[0]): Data {
  const place = placeOf({ tasksList, home });
  if (!rowsAt(data, place)) return data;
  const row = toImmutable<Task>({
    id: makeUID(),
    done: false,
    creating: true,
    empty: true,
    tasksList: findList(data, tasksList)?.get('id') ?? null,
    title: '',
    description: '',
    cards: cards ?? [],
    home,
    dueDate: null,
    createdAt: new Date().toISOString(),
  });
  return updateRows(data, place, (rows) => rows.push(row));
}

/** To the end of a list, or of its home's tasks without one. A task is always in the home of its list. */
function moveRow(data: Data, id: string, listId: ListId): Data {
  const row = findRow(data, id)?.row;
  const list = findList(data, listId);
  const home = list?.get('home')?.toJS() ?? row?.get('home')?.toJS();
  // A list that was named but is not known stops the move, and so does a missing home when no list
  // was named.
  if (!row || (listId ? !list : !home)) return data;
  // Gathers the lists the row has been moved out of, each once. A row in `garden` that had left
  // `shop` before gets `shop` and `garden`; one without list adds an empty string, which the
  // filter drops.
  const leftLists = [...new Set(row.get('leftLists')).add(row.get('tasksList') ?? '')].filter(Boolean);
  const moved = withChanges(row, { tasksList: list?.get('id') ?? null, home, leftLists });
  return updateRows(removeRow(data, id), { listId, homeId: home?.id }, (rows) => rows.push(moved));
}

/**
 * The list is split off from the other changes because a new list also means a new place. The
 * fields are changed first, so that the moved row carries them; if the list is unknown, they are
 * kept and the row stays where it is.
 */
function changeRow(
  data: Data,
  id: string,
  { tasksList, ...changes }: Partial<Task>,
  replaces?: TaskChanges,
): Data {
  const changed = updateRow(data, id, (row) => withChanges(row, changes, replaces));
  const staysInPlace =
    tasksList === undefined || findList(data, tasksList)?.get('id') === findRow(data, id)?.place.listId;
  return staysInPlace ? changed : moveRow(changed, id, tasksList);
}

type Move = { task?: Task; newTaskListId?: ListId; replaces?: TaskChanges };

function rowMoved(data: Data, { task, newTaskListId, replaces }: Move): Data {
  // Checked before anything is entered: `moveRow` would refuse an unknown list too, but by then
  // the fields would have been changed.
  if (!task || (newTaskListId && !findList(data, newTaskListId))) return data;
  const entered = updateRow(data, task.id, (row) => withChanges(row, enteredInTask(task), replaces));
  return moveRow(entered, task.id, newTaskListId);
}

function rowEntered(data: Data, { cards, payload }: Parameters<typeof createTask.fetch>[0]): Data {
  const { taskId, title, tasksList, prevTask } = payload;
  if (!title) return data;
  const entered = { ...enteredInTask({ ...payload, cards }), tasksList, prevTask };
  return changeRow(data, taskId, entered);
}

/** The row keeps what was entered. A copy that a fetch brought is dropped. */
function rowCreated(data: Data, { task, localId }: { task?: Task; localId: string }): Data {
  const row = findRow(data, localId)?.row;
  // The row may have been removed while the request was on its way, or be saved already. In both
  // cases the answer must not bring in a second row.
  if (!task || !row || !isUnsaved(row)) return data;
  // The fetched copy goes before the row takes over its id, as two rows would else share one. The
  // entry in `serverIds` lets later actions that still carry the local id reach the row.
  const single = removeRow(data, task.id).setIn(['serverIds', localId], task.id);
  return updateRow(single, localId, (own) =>
    confirmed(own, task).merge({ id: task.id, localId, creating: false }),
  );
}

function rowReturned(data: Data, task: Task): Data {
  const row = toImmutable<Task>(task);
  const hasPlace = findList(data, task.tasksList) ?? rowsAt(data, { homeId: task.home?.id });
  return hasPlace ? addRow(data, row) : data;
}

/** A row that others have moved follows them with the next fetch. */
const rowUpdated = (data: Data, { task, sent = { values: task } }: { task: Task; sent?: Answered }) =>
  updateRow(data, task.id, (row) => {
    // List and home are left out of the news, so an answer never moves a row. If the row went from
    // `garden` to `shop` and the answer still says `garden`, it stays in `shop` and keeps
    // `leftLists`; these go once both name the same list.
    const { tasksList, home: _, ...news } = task;
    const next = withAnswer(row, news, sent);
    return (row.get('tasksList') || null) === (tasksList || null) ? next.delete('leftLists') : next;
  });

/**
 * A row can go by more than one id, and one match is enough: a caller may hold the id from before
 * the row was saved.
 */
const changeMany = (data: Data, ids: readonly string[], change: (row: ImmutableTask) => ImmutableTask) => {
  const isMeant = new Set(ids);
  return updateEverywhere(data, (rows) =>
    mapEntries(rows, (row) => (idsOf(row).some((id) => isMeant.has(id)) ? change(row) : row)),
  );
};

type OfMany = { tasksIds?: readonly string[]; sent?: object };

type OfAllRows = { tasksList: ListOrPerspective; payload: TaskChanges };

const allRowsChanged = (data: Data, { tasksList, payload }: OfAllRows) =>
  changeMany(data, tasksList.tasks?.map(({ id }) => id) ?? [], (row) =>
    row.get('creating') ? row : withChanges(row, payload),
  );

/**
 * Takes only done rows that the person was shown. `removeCompletedTasksEpic` works out which ids
 * to send from the state before and after this step, so what is spared here is not deleted on the
 * server either.
 */
function completedRemoved(data: Data, { tasksList }: OfAllRows): Data {
  const place = { listId: tasksList.id, homeId: tasksList.home?.id };
  if (!rowsAt(data, place)) return data;
  const shown = new Set(tasksList.tasks?.map(({ id }) => id));
  return updateRows(data, place, (rows) =>
    dropEntries(rows, (row) => Boolean(row.get('done') && !row.get('creating') && shown.has(row.get('id')))),
  );
}

/** With what was changed in them and is still to be sent: a tick would else be lost. */
const rowsReturned = (data: Data, { tasks = [] }: { tasks?: Task[] }) =>
  tasks.reduce((next, task) => (findRow(next, task.id) ? next : rowReturned(next, task)), data);

/**
 * `isSaved` tells the two uses of the success action apart: without it, it is the drag itself;
 * with it, the server's answer, sent by `reorderTasksEpic`.
 */
type Order = { items?: Task[]; crowListId?: ListId; homeId?: string | null; isSaved?: boolean };

/** The answer to an order says nothing new: tasks may have been dragged again since. */
function rowsReordered(data: Data, { items, crowListId, homeId, isSaved }: Order): Data {
  const place = { listId: crowListId, homeId };
  if (isSaved || !items || !rowsAt(data, place)) return data;
  const ids = items.map(({ id }) => id);
  // Only rows that are there get sorted: an id that is gone adds nothing, and a row that the order
  // does not name is kept. The ids are remembered under `dragged` so that a fetch before the order
  // is sent does not undo it.
  return updateRows(data, place, (rows) => sortLike(rows, ids)).setIn(
    ['dragged', placeKey(place)],
    List(ids),
  );
}

export const taskHandlers: Handlers<Data> = {
  [CREATE_HOME.SUCCESS]: (data, { createdHome }) => withEntries(data, [createdHome?.id]),
  [RETRY_SYNC.CHECK_MY_TASKS_EXISTS]: (data, { homeIDs }) => withEntries(data, homeIDs),

  [NEW_TASK.CREATE]: rowStarted,
  [NEW_TASK.UPDATE_LIST]: rowMoved,
  [NEW_TASK.REMOVE]: (data, { id }) => removeRow(data, id),
  [CREATE_TASK.FETCH]: rowEntered,
  [CREATE_TASK.SUCCESS]: rowCreated,

  [TASK_ROW.UPDATE]: (data, { task, payload, replaces }) => changeRow(data, task.id, payload, replaces),
  [TASK_ROW.MOVE_TO_LIST]: rowMoved,
  [TASK_ROW.REMOVE]: (data, { task }) => removeRow(data, task.id),
  [TASK_ROW.BRING_BACK]: (data, { task }) => rowsReturned(data, { tasks: [task] }),
  // Usually the row went with the request already. This also removes one whose tick failed because
  // the task no longer exists on the server.
  [DELETE_TASK.SUCCESS]: (data, { id }) => removeRow(data, id),
  [DELETE_TASK.ERROR]: rowsReturned,
  [TASK_ROW.UPDATE_ALL]: allRowsChanged,
  [TASK_ROW.REMOVE_COMPLETED]: completedRemoved,
  [REMOVE_COMPLETED_TASKS.ERROR]: rowsReturned,
  [UPDATE_TASK.SUCCESS]: rowUpdated,
  // The id does not tell whether a list or a task is being sent, so both are tried.
  [BEING_SENT]: (data, { id, sent }: { id: string; sent: SentChange }) => {
    const ofList = updateList(data, id, (list) => withSent(list, sent));
    return updateRow(ofList, id, (row) => withSent(row, sent));
  },
  [UPDATE_TASK.ERROR]: (data, { id }) => updateRow(data, id, withFailure),
  [UPDATE_TASKS.SUCCESS]: (data, { tasksIds = [], sent = {} }: OfMany) =>
    changeMany(data, tasksIds, (row) => confirmed(row, sent)),
  // `updateTasksEpic` reports no error when there was no answer, so those rows stay under way and
  // are sent one by one later.
  [UPDATE_TASKS.ERROR]: (data, { tasksIds = [] }: OfMany) => changeMany(data, tasksIds, notSaved),
  [REORDER_TASKS.SUCCESS]: rowsReordered,
  [REORDER_TASKS.FETCH]: (data, { crowListId, homeId }: Order) => {
    const place = { listId: crowListId, homeId };
    // The order names none that the server is still making, and is sent again with them.
    const isWhole = !rowsAt(data, place)?.some((row) => Boolean(isUnsaved(row) && row.get('title')));
    // With a titled row still unsaved the remembered order is kept, which lets
    // `arrangeCreatedEpic` send it again after the row is created.
    return isWhole ? data.deleteIn(['dragged', placeKey(place)]) : data;
  },
};
