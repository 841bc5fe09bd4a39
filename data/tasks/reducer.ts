/*
 * Keeps the state of tasks in two parts: data, with the lists and the tasks without a list, and
 * view, with what is open, collapsed or active. Each part has its own reducer and takes back its
 * own stored half on REHYDRATE; partsReducer joins the two. The view reducer also answers to list
 * and home actions, so the open list follows a change of its id and closes when its home is
 * deleted.
 */
import { type Parts, partsReducer, sliceReducer } from '@/core/actions/slices';
import { ERRORS } from '@/core/errors/names';
import { replaceWith, toImmutable } from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import { atSignOut } from '../atSignOut';
import { HOMES_CACHE } from '../homes/actionTypes';
import type { ListOrPerspective, TasksList } from '../records';
import {
  CREATE_TASKS_LISTS,
  SET_ACTIVE_TASKS_TAB,
  SET_CREATED_TASK_ID,
  SET_SELECTED_LIST,
  TASK_LIST_PLACEHOLDER,
  TOGGLE_COLLAPSED_STATE,
} from './actions';
import { fetchedHandlers } from './parts/fetchedHandlers';
import { listHandlers } from './parts/listHandlers';
import { type TasksData, withoutBlanks } from './parts/rows';
import { taskHandlers } from './parts/taskHandlers';

/** A list or a perspective, as it was when it was opened. */
type SelectedList = { [Key in keyof TasksList | 'sortingType']?: unknown } & Pick<
  ListOrPerspective,
  'id' | 'home'
>;

type TasksView = {
  collapsedStateByCard: Record<string, boolean>;
  selectedList: SelectedList | null;
  activeTasksTab: boolean;
  /** The task whose editor was opened before the server had it. */
  createdTaskId: string | null;
};

export type TasksSlice = Parts<TasksData, TasksView>;

export const initialState = toImmutable<TasksSlice>({
  data: {
    createdTemporaryCrowListAccess: null,
    tasksLists: [],
    tasksWithoutList: {},
    serverIds: {},
    dragged: {},
  },
  view: { collapsedStateByCard: {}, selectedList: null, activeTasksTab: false, createdTaskId: null },
});

const data = sliceReducer(
  initialState.get('data'),
  {
    ...fetchedHandlers,
    ...listHandlers,
    ...taskHandlers,
    ...atSignOut(() => initialState.get('data')),
    // The defaults cover a REHYDRATE without tasks. withoutBlanks runs last, so it also sees the
    // rows that came from storage.
    [REHYDRATE]: (state, { tasks } = {}) => withoutBlanks(withStored(state, tasks?.get('data'))),
  },
  ERRORS.TASKS.DATA_REDUCER,
);

const view = sliceReducer(initialState.get('view'), {
  // A card without an entry has undefined here, so its first toggle gives true and the second
  // false.
  [TOGGLE_COLLAPSED_STATE]: (state, { cardId }: { cardId: string }) =>
    state.updateIn(['collapsedStateByCard', cardId], (collapsed) => !collapsed),
  [SET_SELECTED_LIST]: (state, { selectedList }) =>
    state.update('selectedList', replaceWith<SelectedList | null>(selectedList ?? null)),
  // A list can be open while it still has its local id. Only that list takes the server's id,
  // keeping the old one as localId; another open list stays as it is.
  [CREATE_TASKS_LISTS.SUCCESS]: (state, { tasksList, localId }) =>
    state.update('selectedList', (list) =>
      list && list.get('id') === localId ? list.merge({ id: tasksList.id, localId }) : list,
    ),
  [TASK_LIST_PLACEHOLDER.REMOVE]: (state) => state.set('selectedList', null),
  // With no list open the compared id is undefined, and null stays null.
  [HOMES_CACHE.DELETE_HOME]: (state, { id }: { id: string }) =>
    state.update('selectedList', (list) => (list?.getIn(['home', 'id']) === id ? null : list)),
  [SET_ACTIVE_TASKS_TAB]: (state, { active }) => state.set('activeTasksTab', active),
  [SET_CREATED_TASK_ID]: (state, { createdTaskId }) => state.set('createdTaskId', createdTaskId),
  ...atSignOut(() => initialState.get('view')),
  [REHYDRATE]: (state, { tasks } = {}) => withStored(state, tasks?.get('view')),
});

export const reducer = partsReducer(data, view);
