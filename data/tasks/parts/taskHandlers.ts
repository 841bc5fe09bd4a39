import type { Handlers } from '@/core/actions/slices';
import { reuse, toImmutable } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { dropEntries } from '../../entries';
import { CREATE_HOME } from '../../homes/actionTypes';
import type { ImmutableTask, ListOrPerspective, Task } from '../../records';
import {
  CREATE_TASK,
  type createTask,
  NEW_TASK,
  type newTask,
  REORDER_TASKS,
  RETRY_SYNC,
  TASK_ROW,
  type TaskChanges,
  UPDATE_TASK,
} from '../actions';
import { enteredInTask } from './fields';
import {
  type Data,
  findList,
  findRow,
  isUnsaved,
  mapEntries,
  placeOf,
  removeRow,
  rowsAt,
  sortLike,
  updateEverywhere,
  updateRow,
  updateRows,
} from './rows';

type ListId = string | null | undefined;

const withFields = (fields: Partial<Task>) => (row: ImmutableTask) =>
  reuse(row, row.merge(toImmutable(fields)));

const withEntries = (data: Data, homeIds: readonly (string | undefined)[]) =>
  homeIds.reduce((next, homeId) => updateRows(next, { homeId }, (rows) => rows), data);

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
  if (!row || (listId ? !list : !home)) return data;
  const leftLists = [...new Set(row.get('leftLists')).add(row.get('tasksList') ?? '')].filter(Boolean);
  const moved = withFields({ tasksList: list?.get('id') ?? null, home, leftLists })(row);
  return updateRows(removeRow(data, id), { listId, homeId: home?.id }, (rows) => rows.push(moved));
}

function changeRow(data: Data, id: string, { tasksList, ...changes }: Partial<Task>): Data {
  const changed = updateRow(data, id, withFields(changes));
  const staysInPlace =
    tasksList === undefined || findList(data, tasksList)?.get('id') === findRow(data, id)?.place.listId;
  return staysInPlace ? changed : moveRow(changed, id, tasksList);
}

function rowMoved(data: Data, { task, newTaskListId }: { task?: Task; newTaskListId?: ListId }): Data {
  if (!task || (newTaskListId && !findList(data, newTaskListId))) return data;
  return moveRow(updateRow(data, task.id, withFields(enteredInTask(task))), task.id, newTaskListId);
}

function rowEntered(data: Data, { cards, payload }: Parameters<typeof createTask.fetch>[0]): Data {
  const { taskId, title, tasksList, prevTask } = payload;
  if (!title) return data;
  return changeRow(data, taskId, { ...enteredInTask({ ...payload, cards }), tasksList, prevTask });
}

/** The row keeps what was entered, which may be newer than the answer. A copy that a fetch brought is dropped. */
function rowCreated(data: Data, { task, localId }: { task?: Task; localId: string }): Data {
  const row = findRow(data, localId)?.row;
  if (!task || !row || !isUnsaved(row)) return data;
  const single = removeRow(data, task.id).setIn(['serverIds', localId], task.id);
  return updateRow(single, localId, withFields({ id: task.id, localId, creating: false }));
}

/** An answer that names another list than the row's is older than a move. */
const rowUpdated = (data: Data, { task }: { task: Task }) =>
  updateRow(data, task.id, (row) => {
    if ((row.get('tasksList') || null) !== (task.tasksList || null)) return row;
    const localId = row.get('localId');
    return reuse(row, toImmutable<Task>(localId ? { ...task, localId } : task));
  });

type OfAllRows = { tasksList: ListOrPerspective; payload: TaskChanges };

function allRowsChanged(data: Data, { tasksList, payload }: OfAllRows): Data {
  const ids = new Set<string | undefined>(tasksList.tasks?.map(({ id }) => id));
  const isMeant = (row: ImmutableTask) =>
    !row.get('creating') && (ids.has(row.get('id')) || ids.has(row.get('localId')));
  return updateEverywhere(data, (rows) =>
    mapEntries(rows, (row) => (isMeant(row) ? withFields(payload)(row) : row)),
  );
}

function completedRemoved(data: Data, { tasksList }: OfAllRows): Data {
  const place = { listId: tasksList.id, homeId: tasksList.home?.id };
  if (!rowsAt(data, place)) return data;
  return updateRows(data, place, (rows) =>
    dropEntries(rows, (row) => Boolean(row.get('done') && !row.get('creating'))),
  );
}

type Order = { items?: Task[]; crowListId?: ListId; homeId?: string | null };

function rowsReordered(data: Data, { items, crowListId, homeId }: Order): Data {
  const place = { listId: crowListId, homeId };
  return items && rowsAt(data, place) ? updateRows(data, place, (rows) => sortLike(rows, items)) : data;
}

export const taskHandlers: Handlers<Data> = {
  [CREATE_HOME.SUCCESS]: (data, { createdHome }) => withEntries(data, [createdHome?.id]),
  [RETRY_SYNC.CHECK_MY_TASKS_EXISTS]: (data, { homeIDs }) => withEntries(data, homeIDs),

  [NEW_TASK.CREATE]: rowStarted,
  [NEW_TASK.UPDATE_LIST]: rowMoved,
  [NEW_TASK.REMOVE]: (data, { id }) => removeRow(data, id),
  [CREATE_TASK.FETCH]: rowEntered,
  [CREATE_TASK.SUCCESS]: rowCreated,

  [TASK_ROW.UPDATE]: (data, { task, payload }) => changeRow(data, task.id, payload),
  [TASK_ROW.MOVE_TO_LIST]: rowMoved,
  [TASK_ROW.REMOVE]: (data, { task }) => removeRow(data, task.id),
  [TASK_ROW.UPDATE_ALL]: allRowsChanged,
  [TASK_ROW.REMOVE_COMPLETED]: completedRemoved,
  [UPDATE_TASK.SUCCESS]: rowUpdated,
  [REORDER_TASKS.SUCCESS]: rowsReordered,
};
