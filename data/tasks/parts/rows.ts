import { List } from 'immutable';
import { isLocalId } from '@/core/localIds';
import type { Immutable, TypedMap } from '@/core/typedMap';
import { dropEntries, hasId } from '../../entries';
import type { ImmutableTask, ImmutableTasksList, Task, TasksList, TasksListAccess } from '../../records';
import { type Entry, idAnew, isUnderWay } from './changed';

// How rows are found and changed. A task lies in one place only, and is found by its id wherever that is.

export type TasksData = {
  /** The lists of every home. */
  tasksLists: TasksList[];
  /** By home. */
  tasksWithoutList: Record<string, Task[]>;
  createdTemporaryCrowListAccess: TasksListAccess | null;
  /** By local id, for this run of the app. A request still needs it when the row itself is gone. */
  serverIds: Record<string, string>;
  /** By list, or by home for those without one: the order into which this person has dragged tasks, until it is sent. */
  dragged: Record<string, string[]>;
};
export type Data = TypedMap<TasksData>;
export type Rows = Immutable<Task[]>;

type Id = string | null | undefined;
type Identified = { get(key: 'id' | 'localId'): string | undefined };

/** A list, or else the tasks without list of a home. */
export type Place = { listId?: Id; homeId?: Id };

export const NO_ROWS: Rows = List();

/** Screens may still know a row or a list by an id that another has replaced. */
export function answersTo(id: Id) {
  const ids = id ? [id, idAnew(id)] : [];
  return (entry: Identified) =>
    ids.includes(entry.get('id') ?? '') || ids.includes(entry.get('localId') ?? '');
}

export const isUnsaved = (entry: Identified) => isLocalId(entry.get('id'));

export const idsOf = (entry: Identified) =>
  [entry.get('id'), entry.get('localId')].filter((id) => id != null);

export const rowsOf = (list: ImmutableTasksList): Rows => list.get('tasks') ?? NO_ROWS;

export const placeOf = (task: Pick<Task, 'tasksList' | 'home'>): Place => ({
  listId: task.tasksList,
  homeId: task.home?.id,
});

export const placeKey = ({ listId, homeId }: Place) => listId || homeId || '';

export const findList = (data: Data, id: Id) => data.get('tasksLists').find(answersTo(id));

export const rowsAt = (data: Data, { listId, homeId }: Place): Rows | undefined => {
  if (!listId) return data.getIn(['tasksWithoutList', homeId]);
  const list = findList(data, listId);
  return list && rowsOf(list);
};

export const allRows = (data: Data): ImmutableTask[] =>
  [...data.get('tasksLists').map(rowsOf), ...data.get('tasksWithoutList').values()].flatMap((rows) => [
    ...rows,
  ]);

export function findRow(data: Data, id: Id): { row: ImmutableTask; place: Place } | undefined {
  for (const list of data.get('tasksLists')) {
    const row = rowsOf(list).find(answersTo(id));
    if (row) return { row, place: { listId: list.get('id') } };
  }
  for (const [homeId, rows] of data.get('tasksWithoutList')) {
    const row = rows.find(answersTo(id));
    if (row) return { row, place: { homeId } };
  }
}

/** Like `map`, but the same list when no entry changes. */
export const mapEntries = <Entry>(entries: List<Entry>, change: (entry: Entry) => Entry) =>
  entries.reduce((changed, entry, index) => {
    const next = change(entry);
    return next === entry ? changed : changed.set(index, next);
  }, entries);

export const updateList = (data: Data, id: Id, change: (list: ImmutableTasksList) => ImmutableTasksList) =>
  data.update('tasksLists', (lists) =>
    mapEntries(lists, (list) => (answersTo(id)(list) ? change(list) : list)),
  );

/** A list that is not stored stays away. A home without entry gets one. */
export function updateRows(data: Data, { listId, homeId }: Place, change: (rows: Rows) => Rows): Data {
  if (listId) return updateList(data, listId, (list) => list.set('tasks', change(rowsOf(list))));
  return homeId ? data.updateIn(['tasksWithoutList', homeId], (rows) => change(rows ?? NO_ROWS)) : data;
}

export const placesIn = (data: Data): Place[] => [
  ...data.get('tasksLists').map((list) => ({ listId: list.get('id') })),
  ...data
    .get('tasksWithoutList')
    .keySeq()
    .map((homeId) => ({ homeId })),
];

export const updateEverywhere = (data: Data, change: (rows: Rows, place: Place) => Rows): Data =>
  placesIn(data).reduce((next, place) => updateRows(next, place, (rows) => change(rows, place)), data);

export function updateRow(data: Data, id: Id, change: (row: ImmutableTask) => ImmutableTask): Data {
  const found = findRow(data, id);
  if (!found) return data;
  return updateRows(data, found.place, (rows) => rows.set(rows.indexOf(found.row), change(found.row)));
}

export function removeRow(data: Data, id: Id): Data {
  const found = findRow(data, id);
  return found ? updateRows(data, found.place, (rows) => rows.delete(rows.indexOf(found.row))) : data;
}

/** At the end of its list, or without one if that is gone. */
export function addRow(data: Data, row: ImmutableTask): Data {
  const listId = findList(data, row.get('tasksList'))?.get('id') ?? null;
  const place = { listId, homeId: row.getIn(['home', 'id']) };
  return updateRows(data, place, (rows) => rows.push(row.set('tasksList', listId)));
}

/**
 * Somebody else has deleted lists that still stood in `before`. What the server does not have yet of their tasks stays: in
 * the list that was made anew, or without one.
 */
export const withLeftBehind = (data: Data, before: Data): Data =>
  before
    .get('tasksLists')
    .filterNot((list) => data.get('tasksLists').some(hasId(list.get('id'))))
    .flatMap(rowsOf)
    .filter((row) => row.get('title') && (isUnsaved(row) || isUnderWay(row)) && !findRow(data, row.get('id')))
    .reduce(addRow, data);

/** A new row without words, or a new list that has none in its tasks either. */
function isBlank(entry: Entry): boolean {
  const list = entry as ImmutableTasksList;
  return isUnsaved(list) && !list.get('title') && rowsOf(list).every(isBlank);
}

/** What was begun and never got words ends with the window in which it was begun. */
export const withoutBlanks = (data: Data): Data =>
  updateEverywhere(
    data.update('tasksLists', (lists) => dropEntries(lists, isBlank)),
    (rows) => dropEntries(rows, isBlank),
  );

/** The rows in the order of `ids`. Those that it lacks follow them, so none is ever lost or brought back. */
export function sortLike(rows: Rows, ids: readonly string[]): Rows {
  const ranks = new Map<Id, number>(ids.map((id, index) => [id, index]));
  const sorted = rows.sortBy(
    (row) => ranks.get(row.get('id')) ?? ranks.get(row.get('localId')) ?? ids.length,
  );
  return sorted.equals(rows) ? rows : sorted;
}
