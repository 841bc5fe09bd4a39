import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { reuse, toImmutable } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import { dropEntries, hasId } from '../../entries';
import { HOMES, HOMES_CACHE } from '../../homes/actionTypes';
import type { Home, ImmutableTask, Task, TasksList } from '../../records';
import { TASKS, TASKS_IN_CARD, TASKS_LISTS } from '../actions';
import { isUnderWay } from './changed';
import {
  allRows,
  type Data,
  findList,
  isUnsaved,
  mapEntries,
  NO_ROWS,
  type Place,
  placeKey,
  placeOf,
  placesIn,
  type Rows,
  rowsAt,
  rowsOf,
  sortLike,
  updateEverywhere,
  updateRows,
  withLeftBehind,
} from './rows';

// What a fetch brings takes the place of what the server had before. What only the device knows stays: new entries, the
// changes that are under way, and the order into which tasks were dragged.

const withLocalId = <Entry extends Task | TasksList>(entry: Entry, localId?: string): Entry =>
  localId ? { ...entry, localId } : entry;

/**
 * The server may not know yet where this task lies, or what is in it: it is new, its change is under way, or it was moved
 * into a list that is not saved yet.
 */
const isAhead = (row: ImmutableTask, { listId }: Place) =>
  isUnsaved(row) || isLocalId(listId) || isUnderWay(row);

function rowReader(data: Data) {
  const localIds = new Map(allRows(data).map((row) => [row.get('id'), row.get('localId')]));
  const ahead = new Map(
    placesIn(data).flatMap((place) =>
      [...(rowsAt(data, place) ?? [])]
        .filter((row) => isAhead(row, place))
        .map((row) => [row.get('id'), { row, key: placeKey(place) }]),
    ),
  );

  const toRow = (task: Task): ImmutableTask =>
    ahead.get(task.id)?.row ?? toImmutable<Task>(withLocalId(task, localIds.get(task.id)));

  /** Puts fetched tasks in the place of those that the server had there before. */
  const refresh = (stored: Rows, tasks: Task[], place: Place): Rows => {
    const key = placeKey(place);
    const fetched = tasks.filter(({ id }) => (ahead.get(id)?.key ?? key) === key).map(toRow);
    const named = new Set(tasks.map(({ id }) => id));
    // The server will have them last too.
    const unsaved = stored.filter((row) => ahead.has(row.get('id')) && !named.has(row.get('id')));
    const rows = List(fetched).concat(unsaved);
    const order = data.getIn(['dragged', key]);
    return reuse(stored, order ? sortLike(rows, order.toArray()) : rows);
  };

  return { isAhead: (id: string) => ahead.has(id), toRow, refresh };
}

/** Takes tasks that somebody else has moved out of where they were. */
function leaveOldPlaces(data: Data, fetched: Task[]): Data {
  const keys = new Map(fetched.map((task) => [task.id, placeKey(placeOf(task))]));
  return updateEverywhere(data, (rows, place) => {
    const key = placeKey(place);
    return dropEntries(rows, (row) => (keys.get(row.get('id')) ?? key) !== key && !isAhead(row, place));
  });
}

function listsFetched(data: Data, { tasksLists }: { tasksLists: TasksList[] }): Data {
  const { refresh } = rowReader(data);
  const fetched = tasksLists.map(({ tasks, ...list }) => {
    const stored = findList(data, list.id);
    const rows = refresh(stored ? rowsOf(stored) : NO_ROWS, tasks ?? [], { listId: list.id });
    const isOwn = stored && isUnderWay(stored);
    const now = isOwn ? stored : toImmutable<TasksList>(withLocalId(list, stored?.get('localId')));
    return now.set('tasks', rows);
  });
  const tasks = tasksLists.flatMap(({ id, tasks }) =>
    (tasks ?? []).map((task) => ({ ...task, tasksList: id })),
  );
  const next = leaveOldPlaces(data, tasks).update('tasksLists', (stored) =>
    reuse(stored, stored.filter(isUnsaved).concat(List(fetched))),
  );
  return withLeftBehind(next, data);
}

type FetchedTasks = { tasks: Task[]; homeId?: string | null; crowListId?: string | null };

/** An answer for all homes also speaks of those that it does not name: they have no tasks. */
function tasksFetched(data: Data, { tasks, homeId, crowListId }: FetchedTasks): Data {
  if (crowListId) return data;
  const { refresh } = rowReader(data);
  const homeIds = homeId
    ? [homeId]
    : new Set([...data.get('tasksWithoutList').keys(), ...tasks.map(({ home }) => home?.id)]);
  return [...homeIds].reduce(
    (next, id) => {
      const ofHome = homeId ? tasks : tasks.filter(({ home }) => home?.id === id);
      return updateRows(next, { homeId: id }, (rows) => refresh(rows, ofHome, { homeId: id }));
    },
    leaveOldPlaces(data, tasks),
  );
}

/** What the answer lacks has left the folder. Whether it still lies in its list, only the answer for that tells. */
function cardTasksFetched(data: Data, { tasks, card }: { tasks: Task[]; card: string }): Data {
  const { isAhead: isOwn, toRow } = rowReader(data);
  const named = new Set(tasks.map(({ id }) => id));
  const untag = (row: ImmutableTask) =>
    named.has(row.get('id')) || isOwn(row.get('id'))
      ? row
      : row.update('cards', (cards) => dropEntries(cards, hasId(card)));
  const placeable = tasks.filter(
    (task) => !isOwn(task.id) && (!task.tasksList || rowsAt(data, placeOf(task))),
  );
  return placeable.reduce(
    (next, task) =>
      updateRows(next, placeOf(task), (rows) => {
        const index = rows.findIndex(hasId(task.id));
        const row = toRow(task);
        return index < 0 ? rows.push(row) : rows.set(index, reuse(rows.get(index), row));
      }),
    updateEverywhere(leaveOldPlaces(data, placeable), (rows) => mapEntries(rows, untag)),
  );
}

/** Only a home of this person's is shown without tasks. */
const withoutLost = (data: Data, isLost: (homeId: string) => boolean) =>
  data.update('tasksWithoutList', (homes) =>
    homes.filter((rows, id) => !isLost(id) || rows.some((row) => Boolean(row.get('title')))),
  );

/** What the server had there is gone with it. */
function homeLost(data: Data, { id }: { id: string }): Data {
  const listed = data.update('tasksLists', (lists) =>
    dropEntries(lists, (list) => list.getIn(['home', 'id']) === id && !isUnsaved(list) && !isUnderWay(list)),
  );
  const left = tasksFetched(withLeftBehind(listed, data), { tasks: [], homeId: id });
  return withoutLost(left, (other) => other === id);
}

export const fetchedHandlers: Handlers<Data> = {
  [TASKS_LISTS.SUCCESS]: listsFetched,
  [TASKS.SUCCESS]: tasksFetched,
  [TASKS_IN_CARD.SUCCESS]: cardTasksFetched,
  [HOMES_CACHE.DELETE_HOME]: homeLost,
  [HOMES.SUCCESS]: (data, { homes }: { homes?: Home[] | null }) =>
    homes ? withoutLost(data, (id) => !homes.some((home) => home.id === id)) : data,
};
