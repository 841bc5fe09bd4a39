import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { reuse, toImmutable } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import { dropEntries, hasId } from '../../entries';
import type { Task, TasksList } from '../../records';
import { TASKS, TASKS_IN_CARD, TASKS_LISTS } from '../actions';
import {
  allRows,
  type Data,
  findList,
  isUnsaved,
  NO_ROWS,
  type Place,
  placeOf,
  type Rows,
  rowsAt,
  rowsOf,
  updateEverywhere,
  updateRows,
} from './rows';

// What a fetch brings takes the place of what the server had before. What only the device knows stays.

const withLocalId = <Entry extends Task | TasksList>(entry: Entry, localId?: string): Entry =>
  localId ? { ...entry, localId } : entry;

/**
 * Makes rows of fetched tasks. One that was moved into a list that is not saved yet is left out: the server still
 * has it in its old place.
 */
function rowMaker(data: Data) {
  const localIds = new Map(allRows(data).map((row) => [row.get('id'), row.get('localId')]));
  const inUnsavedLists = data.get('tasksLists').filter(isUnsaved).flatMap(rowsOf);
  const moved = new Set(inUnsavedLists.map((row) => row.get('id')));
  return (tasks: Task[]): Rows =>
    toImmutable(
      tasks.filter(({ id }) => !moved.has(id)).map((task) => withLocalId(task, localIds.get(task.id))),
    );
}

const refreshed = (stored: Rows, fetched: Rows) => reuse(stored, stored.filter(isUnsaved).concat(fetched));

const isSamePlace = (a: Place, b: Place) =>
  a.listId || b.listId ? a.listId === b.listId : a.homeId === b.homeId;

/** Takes tasks that somebody else has moved out of where they were. */
function leaveOldPlaces(data: Data, fetched: Task[]): Data {
  const places = new Map(fetched.map((task) => [task.id, placeOf(task)]));
  return updateEverywhere(data, (rows, place) =>
    isLocalId(place.listId)
      ? rows
      : dropEntries(rows, (row) => !isSamePlace(places.get(row.get('id')) ?? place, place)),
  );
}

function listsFetched(data: Data, { tasksLists }: { tasksLists: TasksList[] }): Data {
  const toRows = rowMaker(data);
  const fetched = tasksLists.map(({ tasks, ...list }) => {
    const stored = findList(data, list.id);
    const rows = refreshed(stored ? rowsOf(stored) : NO_ROWS, toRows(tasks ?? []));
    return toImmutable<TasksList>(withLocalId(list, stored?.get('localId'))).set('tasks', rows);
  });
  const tasks = tasksLists.flatMap(({ id, tasks }) =>
    (tasks ?? []).map((task) => ({ ...task, tasksList: id })),
  );
  return leaveOldPlaces(data, tasks).update('tasksLists', (stored) =>
    reuse(stored, stored.filter(isUnsaved).concat(List(fetched))),
  );
}

type FetchedTasks = { tasks: Task[]; homeId?: string | null; crowListId?: string | null };

/** An answer for all homes also speaks of those that it does not name: they have no tasks. */
function tasksFetched(data: Data, { tasks, homeId, crowListId }: FetchedTasks): Data {
  if (crowListId) return data;
  const toRows = rowMaker(data);
  const homeIds = homeId
    ? [homeId]
    : new Set([...data.get('tasksWithoutList').keys(), ...tasks.map(({ home }) => home?.id)]);
  return [...homeIds].reduce(
    (next, id) => {
      const ofHome = homeId ? tasks : tasks.filter(({ home }) => home?.id === id);
      return updateRows(next, { homeId: id }, (rows) => refreshed(rows, toRows(ofHome)));
    },
    leaveOldPlaces(data, tasks),
  );
}

function cardTasksFetched(data: Data, { tasks }: { tasks: Task[] }): Data {
  const toRows = rowMaker(data);
  const placeable = tasks.filter((task) => !task.tasksList || rowsAt(data, placeOf(task)));
  return placeable.reduce(
    (next, task) => {
      const row = toRows([task]).first();
      if (!row) return next;
      return updateRows(next, placeOf(task), (rows) => {
        const index = rows.findIndex(hasId(task.id));
        return index < 0 ? rows.push(row) : rows.set(index, reuse(rows.get(index), row));
      });
    },
    leaveOldPlaces(data, placeable),
  );
}

export const fetchedHandlers: Handlers<Data> = {
  [TASKS_LISTS.SUCCESS]: listsFetched,
  [TASKS.SUCCESS]: tasksFetched,
  [TASKS_IN_CARD.SUCCESS]: cardTasksFetched,
};
