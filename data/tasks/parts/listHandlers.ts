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
import { enteredInList } from './fields';
import { answersTo, type Data, findList, mapEntries, rowsOf, sortLike, updateList } from './rows';

// A list in an action is a screen's copy. Its tasks may be out of date, and are never written back.

type OfList = { tasksList: TasksList };

const addList = (data: Data, { tasksList }: OfList) =>
  data.update('tasksLists', (lists) => lists.push(toImmutable(tasksList)));

const removeLists = (data: Data, isGone: (list: ImmutableTasksList) => boolean) =>
  data.update('tasksLists', (lists) => dropEntries(lists, isGone));

const withEntered = (list: ImmutableTasksList, entered: TasksList) => list.merge(enteredInList(entered));

function listChanged(data: Data, { tasksList }: OfList): Data {
  return updateList(data, tasksList.id, (stored) => {
    const rows = sortLike(rowsOf(stored), tasksList.tasks ?? []);
    const list = withEntered(stored, tasksList).set('tasks', rows);
    if (!tasksList.home || tasksList.home.id === stored.getIn(['home', 'id'])) return list;
    const home = toImmutable(tasksList.home);
    const moved = rows.map((row) => row.set('home', toImmutable<Task['home']>(tasksList.home)));
    return list.set('home', home).set('tasks', moved);
  });
}

/** The list keeps what was entered, which may be newer than the answer. A copy that a fetch brought joins it. */
function listCreated(data: Data, { tasksList: { id, type }, localId }: OfList & { localId: string }): Data {
  if (!data.get('tasksLists').some(hasId(localId))) return data;
  const copy = findList(data, id);
  const single = removeLists(data, hasId(id)).setIn(['serverIds', localId], id);
  return updateList(single, localId, (list) => {
    const own = mapEntries(rowsOf(list), (row) => row.set('tasksList', id));
    return list.merge({ id, type, localId, tasks: copy ? rowsOf(copy).concat(own) : own });
  });
}

export const listHandlers: Handlers<Data> = {
  [TASK_LIST_PLACEHOLDER.ADD]: addList,
  // Once the server has it, it is no placeholder any more.
  [TASK_LIST_PLACEHOLDER.REMOVE]: (data, { tasksListId }) => removeLists(data, hasId(tasksListId)),

  [CREATE_TASKS_LISTS.FETCH]: (data, { tasksList }: Partial<OfList>) => {
    if (!tasksList) return data;
    if (!findList(data, tasksList.id)) return addList(data, { tasksList });
    return updateList(data, tasksList.id, (list) => withEntered(list, tasksList));
  },
  [CREATE_TASKS_LISTS.SUCCESS]: listCreated,
  [UPDATE_TASKS_LISTS.FETCH]: listChanged,
  [DELETE_TASKS_LISTS.FETCH]: (data, { tasksList }: OfList) => removeLists(data, answersTo(tasksList.id)),

  [TASKS_LISTS.REORDER]: (data, { items = [] }: { items?: TasksList[] }) =>
    items.reduce((next, { id, order }) => updateList(next, id, (list) => list.set('order', order)), data),

  [CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH]: (data) => data.set('createdTemporaryCrowListAccess', null),
  [CREATE_TEMPORARY_TASK_LIST_ACCESS.RESET]: (data) => data.set('createdTemporaryCrowListAccess', null),
  [CREATE_TEMPORARY_TASK_LIST_ACCESS.SUCCESS]: (data, { createdTemporaryCrowListAccess }) =>
    data.set('createdTemporaryCrowListAccess', toImmutable(createdTemporaryCrowListAccess)),
};
