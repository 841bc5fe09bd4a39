import { ALL_HOMES_ID } from '@/core/constants/app';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { RootState } from '@/core/store/types';
import { getHomeById } from '@/data/homes/selectors';
import type { ListOrPerspective, Task, TasksSortingType } from '@/data/records';
import { TASKS_LIST_SORTING_TYPE } from '@/data/tasks/constants';
import {
  getAllTasksByHomeJS,
  getHomeTasksByListJS,
  getTasksInListByIdJS,
  getTasksListJS,
  getTasksListPerspectiveJS,
  getTasksWithoutListJS,
  type HomeSection,
  type ListSection,
} from '@/data/tasks/selectors';

/** A list by its id, or else a perspective of one home or of `ALL_HOMES_ID`. */
export type Shown = { tasksList: string | null; listType?: TasksSortingType; homeId: string };

export type TaskSection = ListSection | HomeSection;

/** A list, and the unsorted tasks of one home, are one run of rows that can be added to and dragged. */
export const isSingleTasksList = ({ listType, homeId }: Shown) =>
  !listType || (listType === TASKS_LIST_SORTING_TYPE.UNSORTED && homeId !== ALL_HOMES_ID);

/** Nothing once the list is gone, or the home of the perspective. */
export function getShownList(
  state: RootState,
  { tasksList, listType, homeId }: Shown,
): ListOrPerspective | undefined {
  if (!listType) return getTasksListJS(state).find(({ id }) => id === tasksList);
  const isThere = homeId === ALL_HOMES_ID || getHomeById(state, homeId);
  return isThere ? getTasksListPerspectiveJS(state, homeId, listType) : undefined;
}

/** The rows of a single list, the open ones first. */
export function getShownTasks(state: RootState, shown: Shown): readonly Task[] {
  if (shown.tasksList) return getTasksInListByIdJS(state, shown.tasksList);
  return isSingleTasksList(shown) ? getTasksWithoutListJS(state, shown.homeId) : EMPTY_ARRAY;
}

/** The open tasks of any other perspective: by list in one home, by home in all. */
export function getShownSections(state: RootState, shown: Shown): readonly TaskSection[] {
  const { listType, homeId } = shown;
  if (!listType || isSingleTasksList(shown)) return EMPTY_ARRAY;
  return homeId === ALL_HOMES_ID
    ? getAllTasksByHomeJS(state, listType)
    : (getHomeTasksByListJS(state, homeId, listType) as ListSection[]);
}
