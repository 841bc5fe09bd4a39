import { requestEpic, requireRecord } from '@/core/request/epics';
import type { RootState } from '@/core/store/types';
import type { TasksList } from '../../records';
import {
  CREATE_TEMPORARY_TASK_LIST_ACCESS,
  createTemporaryTaskListAccess,
  DELETE_TASKS_LISTS,
  deleteTasksList,
  reorderTasksLists,
  TASKS_LISTS,
  UPDATE_TASKS_LISTS,
  updateTasksList,
} from '../actions';
import {
  CreateTemporaryCrowListAccess,
  DeleteCrowList,
  reorderCrowLists,
  UpdateCrowList,
} from '../documents';
import { getServerId } from '../selectors';
import { queue, RETRIES, requireYes, serverIdsOf } from './requests';

type OfList = { tasksList: TasksList };

const serverId = ({ tasksList }: OfList, state: RootState) => getServerId(state, tasksList.id) as string;

/** Another `home` moves the list. */
export const updateTasksListEpic = requestEpic({
  on: UPDATE_TASKS_LISTS.FETCH,
  when: serverId,
  latest: true,
  retries: RETRIES,
  queue,
  turn: (change: OfList, state) => [serverId(change, state)],
  document: UpdateCrowList,
  variables: (change, state) => {
    const { home, title, color, description, icon } = change.tasksList;
    return { id: serverId(change, state), home: home?.id, payload: { title, color, description, icon } };
  },
  done: (answer, { tasksList: { tasks } }) =>
    updateTasksList.success({ tasksList: { ...requireRecord(answer.tasksList), tasks } }),
  failed: updateTasksList.error,
});

export const deleteTasksListEpic = requestEpic({
  on: DELETE_TASKS_LISTS.FETCH,
  when: serverId,
  latest: true,
  queue,
  // The server deletes the list's tasks too: those that were moved out of it must have left by then.
  turn: () => 'last',
  document: DeleteCrowList,
  variables: (change: OfList, state) => ({ id: serverId(change, state) }),
  done: (_, change, { state }) => deleteTasksList.success({ id: serverId(change, state) }),
  failed: deleteTasksList.error,
});

export const createTemporaryTaskListAccessEpic = requestEpic({
  on: CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH,
  when: ({ crowListId }, state) => getServerId(state, crowListId),
  latest: true,
  document: CreateTemporaryCrowListAccess,
  variables: ({ crowListId }, state) => ({ crowListId: getServerId(state, crowListId) }),
  done: ({ createTemporaryCrowListAccess: access }) =>
    access && createTemporaryTaskListAccess.success({ createdTemporaryCrowListAccess: access }),
  failed: createTemporaryTaskListAccess.error,
});

export const reorderTasksListsEpic = requestEpic({
  on: TASKS_LISTS.REORDER,
  queue,
  turn: () => [TASKS_LISTS.REORDER],
  document: reorderCrowLists,
  variables: ({ items, homeId }, state) => ({
    crowListIds: serverIdsOf(state, items),
    type: 'tasksList',
    homeId,
  }),
  done: (answer, order) => {
    requireYes(answer?.reorderCrowLists);
    return reorderTasksLists.success(order);
  },
  failed: reorderTasksLists.error,
});
