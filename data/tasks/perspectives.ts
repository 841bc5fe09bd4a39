import { t } from '@/core/i18n/translate';
import type { TasksPerspective, TasksSortingType } from '../records';
import { PERSPECTIVE_COLORS, TASKS_LIST_SORTING_TYPE } from './constants';

const { OVERDUE, DUE_DATE, ALL, UNSORTED } = TASKS_LIST_SORTING_TYPE;

const perspective = (fields: Omit<TasksPerspective, 'id' | 'image'>): TasksPerspective => ({
  id: null,
  image: null,
  ...fields,
});

const OFFERED = {
  [OVERDUE]: perspective({
    sortingType: OVERDUE,
    title: () => t('tasks.overdue'),
    color: PERSPECTIVE_COLORS.OVERDUE_TASKS_LIST_COLOR,
    icon: require('@/src/images/iconsApp/overdue.png'),
  }),
  [DUE_DATE]: perspective({
    sortingType: DUE_DATE,
    title: () => t('tasks.dueMonth'),
    color: PERSPECTIVE_COLORS.DUE_DATE_TASKS_LIST_COLOR,
    icon: require('@/src/images/iconsApp/reminder.png'),
  }),
  [ALL]: perspective({
    sortingType: ALL,
    title: () => t('tasks.all'),
    color: PERSPECTIVE_COLORS.ALL_TASKS_LIST_COLOR,
    icon: require('@/src/images/iconsApp/list.png'),
  }),
  [UNSORTED]: perspective({
    sortingType: UNSORTED,
    title: () => t('tasks.unsorted'),
    color: PERSPECTIVE_COLORS.UNSORTED_TASKS_LIST_COLOR,
    icon: require('@/src/images/iconsApp/empty.png'),
  }),
};

/** The perspectives, in the order in which the Tasks tab shows them. "flagged" and "assigned" have none. */
export const TASKS_LISTS: typeof OFFERED & Partial<Record<TasksSortingType, TasksPerspective>> = OFFERED;
