/*
 * Turns actions on task lists into the next stored data. A create, change or delete takes effect
 * at FETCH, before the server has answered, and SUCCESS or ERROR then settles it on the same list.
 * Apart from the two ways of adding a list, an id that matches nothing leaves `tasksLists` as it
 * was. For a list already stored, the rows come from the store and the action gives at most their
 * order.
 */
import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { dropEntries, hasId } from '../../entries';
import type { ImmutableTasksList, Task, TasksList } from '../../records';
import {
  CREATE_TASKS_LISTS,
  CREATE_TEMPORARY_TASK_LIST_ACCESS,
  DELETE_TASKS_LISTS,
  TASK_LIST_PLACEHOLDER,
  TASKS_LISTS,
  UPDATE_TASKS_LISTS,
} from '../actions';
import { type Answered, confirmed, withAnswer, withChanges, withFailure } from './changed';
import { enteredInList } from './fields';
import {
  answersTo,
  type Data,
  findList,
  mapEntries,
  rowsOf,
  sortLike,
  updateList,
  withLeftBehind,
} from './rows';

// A list in an action is a screen's copy. Its tasks may be out of date, and are never written back.

type OfList = { tasksList: TasksList; replaces?: Partial<TasksList> };

const addList = (data: Data, { tasksList }: OfList) =>
  data.update('tasksLists', (lists) => lists.push(toImmutable(tasksList)));

const removeLists = (data: Data, isGone: (list: ImmutableTasksList) => boolean) =>
  data.update('tasksLists', (lists) => dropEntries(lists, isGone));

/** A task is always in the home of its list, and its folders stay behind in theirs. */
function withEntered(
  list: ImmutableTasksList,
  entered: TasksList,
  replaces?: Partial<TasksList>,
): ImmutableTasksList {
  const next = withChanges(list, enteredInList(entered), replaces);
  // Compares with `list` as it was before the change, since `next` may already carry the entered
  // home and the move would go unnoticed.
  if (!entered.home || entered.home.id === list.getIn(['home', 'id'])) return next;
  const home = toImmutable<Task['home']>(entered.home);
  return next.set(
    'tasks',
    rowsOf(next).map((row) => row.merge({ home, cards: List() })),
  );
}

const listChanged = (data: Data, { tasksList, replaces }: OfList) =>
  updateList(data, tasksList.id, (stored) => {
    // Stored rows a, b, c with the order [c, a] become c, a, b: a row the screen did not know goes
    // last. Without tasks in the action the rows stay as they are.
    const order = (tasksList.tasks ?? []).map(({ id }) => id);
    return withEntered(stored.set('tasks', sortLike(rowsOf(stored), order)), tasksList, replaces);
  });

/** The list keeps what was entered. A copy that a fetch brought joins it. */
function listCreated(data: Data, { tasksList, localId }: OfList & { localId: string }): Data {
  const { id, type } = tasksList;
  if (!data.get('tasksLists').some(hasId(localId))) return data;
  // Looked up before the removal below, because its rows are still needed: a copy with x and own
  // rows a, b end as x, a, b.
  const copy = findList(data, id);
  const single = removeLists(data, hasId(id)).setIn(['serverIds', localId], id);
  return updateList(single, localId, (list) => {
    // These rows still name their list by the local id.
    const own = mapEntries(rowsOf(list), (row) => row.set('tasksList', id));
    return confirmed(list, tasksList).merge({
      id,
      type,
      localId,
      tasks: copy ? rowsOf(copy).concat(own) : own,
    });
  });
}

/** A list that others have moved to another home follows them with the next fetch. */
function listUpdated(
  data: Data,
  { tasksList, sent = { values: tasksList } }: OfList & { sent?: Answered },
): Data {
  // Setting the home here would part the list from its rows, which only `withEntered` moves along.
  const { home: _, ...news } = enteredInList(tasksList);
  return updateList(data, tasksList.id, (list) => withAnswer(list, news, sent));
}

export const listHandlers: Handlers<Data> = {
  [TASK_LIST_PLACEHOLDER.ADD]: addList,
  // Once the server has it, it is no placeholder any more.
  [TASK_LIST_PLACEHOLDER.REMOVE]: (data, { tasksListId: id }) =>
    withLeftBehind(removeLists(data, hasId(id)), data),

  [CREATE_TASKS_LISTS.FETCH]: (data, { tasksList }: Partial<OfList>) => {
    if (!tasksList) return data;
    // A list that already stands there, such as a placeholder, is not added twice.
    const known = findList(data, tasksList.id) ? data : addList(data, { tasksList });
    return updateList(known, tasksList.id, (list) => withEntered(list, tasksList));
  },
  [CREATE_TASKS_LISTS.SUCCESS]: listCreated,
  [UPDATE_TASKS_LISTS.FETCH]: listChanged,
  [UPDATE_TASKS_LISTS.SUCCESS]: listUpdated,
  [UPDATE_TASKS_LISTS.ERROR]: (data, { id }) => updateList(data, id, withFailure),
  // A screen may still hold the replaced id, so both ids count here.
  [DELETE_TASKS_LISTS.FETCH]: (data, { tasksList }: OfList) => removeLists(data, answersTo(tasksList.id)),
  // After a FETCH from here the list is already missing in `data`, so none of its tasks come back.
  // If it still stood, its unsaved rows with a title are kept.
  [DELETE_TASKS_LISTS.SUCCESS]: (data, { id }) => withLeftBehind(removeLists(data, hasId(id)), data),

  // Sets only the `order` field, and the lists keep their positions in `tasksLists`.
  [TASKS_LISTS.REORDER]: (data, { items = [] }: { items?: TasksList[] }) =>
    items.reduce((next, { id, order }) => updateList(next, id, (list) => list.set('order', order)), data),

  [CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH]: (data) => data.set('createdTemporaryCrowListAccess', null),
  [CREATE_TEMPORARY_TASK_LIST_ACCESS.RESET]: (data) => data.set('createdTemporaryCrowListAccess', null),
  [CREATE_TEMPORARY_TASK_LIST_ACCESS.SUCCESS]: (data, { createdTemporaryCrowListAccess }) =>
    data.set('createdTemporaryCrowListAccess', toImmutable(createdTemporaryCrowListAccess)),
};
