import { untyped } from '@/core/immutable';
import { dropEntries } from '../../entries';
import type { ImmutableTask, ImmutableTasksList } from '../../records';
import { type Entry, withNewer } from './changed';
import {
  addRow,
  allRows,
  type Data,
  findList,
  findRow,
  type Identified,
  idsOf,
  isUnsaved,
  isUnsent,
  mapEntries,
  removeRow,
  rowsOf,
  updateEverywhere,
  updateList,
  updateRow,
} from './rows';

/** A new row without words, or a new list that has none in its tasks either. */
function isBlank(entry: Entry): boolean {
  const list = entry as ImmutableTasksList;
  return isUnsaved(list) && !list.get('title') && rowsOf(list).every(isBlank);
}

/** It was made on this device and has not been fetched since, so another window may not know it. */
const isNew = (entry: Entry) => untyped(entry).has('creating') || untyped(entry).has('placeholder');

/**
 * `data` is what another window has written, and `before` what this one had. The other may not have heard yet of what was
 * made or changed here. So that stays, with what is newer there, unless the person has removed it. What is blank stays only
 * with the window in which it was begun: leaving it in the other would drop it while it is typed.
 */
export function withOwn(data: Data, before: Data): Data {
  const removed = before.get('removed').merge(data.get('removed'));
  const isRemoved = (entry: Identified) => idsOf(entry).some((id) => removed.has(id));
  const isDropped = (entry: Entry) => isBlank(entry) || (isUnsaved(entry) && isRemoved(entry));
  const isOwn = (entry: Entry) => (isUnsent(entry) || isNew(entry)) && !isRemoved(entry);
  const isAhead = (own: Entry, other: Entry) => isUnsent(own) || isUnsaved(other);

  const addList = (next: Data, own: ImmutableTasksList) => {
    const other = findList(next, own.get('id')) ?? findList(next, own.get('localId'));
    if (!other) {
      const rows = rowsOf(own).filter((row) => !isRemoved(row) && !findRow(next, row.get('id')));
      return next.update('tasksLists', (lists) => lists.push(own.set('tasks', rows)));
    }
    if (!isAhead(own, other)) return next;
    const rows = mapEntries(rowsOf(other), (row) => row.set('tasksList', own.get('id')));
    return updateList(next, other.get('id'), () => withNewer(own, other).set('tasks', rows));
  };
  const addTask = (next: Data, own: ImmutableTask) => {
    const other = findRow(next, own.get('id')) ?? findRow(next, own.get('localId'));
    if (!other) return addRow(next, own);
    if (!isAhead(own, other.row)) return next;
    const id = other.row.get('id');
    const joined = withNewer(own, other.row);
    const isInPlace = joined.get('tasksList') === other.row.get('tasksList');
    return isInPlace ? updateRow(next, id, () => joined) : addRow(removeRow(next, id), joined);
  };

  const lists = dropEntries(data.get('tasksLists'), isDropped);
  const shared = updateEverywhere(data.merge({ removed, tasksLists: lists }), (rows) =>
    dropEntries(rows, isDropped),
  );
  const ownLists = before
    .get('tasksLists')
    .filter((list) => !isRemoved(list) && (isOwn(list) || rowsOf(list).some(isOwn)));
  return allRows(before).filter(isOwn).reduce(addTask, ownLists.reduce(addList, shared));
}
