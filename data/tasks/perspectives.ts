import { DATE, daysUntil, getDurationStringBetweenDates } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import { t } from '@/core/i18n/translate';
import { isLocalId } from '@/core/localIds';
import type { Task, TasksPerspective, TasksSortingType } from '../records';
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

/** A stored perspective gets back the title and the icon that do not outlast a restart. A list stays as it is. */
export function withTitleAndIcon<Stored extends { sortingType?: TasksSortingType }>(stored: Stored): Stored {
  const offered = stored.sortingType && TASKS_LISTS[stored.sortingType];
  return offered ? { ...stored, title: offered.title, icon: offered.icon } : stored;
}

const SOON_DAYS = 10;

const isWithinMonth = (days: number) => days >= 0 && days <= daysUntil(dayjs().add(1, 'month'));

export type Duration = {
  /** Also true for every date that has passed. */
  expiringSoon: boolean;
  days?: number;
  /** The time that is left, in words. */
  duration: string | null;
  /** From today to the same day of the next month. */
  dueMonth: boolean;
};

export function getDuration(dueDate?: Task['dueDate']): Duration {
  if (!dueDate) return { expiringSoon: false, duration: null, dueMonth: false };
  const days = daysUntil(dueDate);
  return {
    expiringSoon: days < SOON_DAYS,
    days,
    duration: getDurationStringBetweenDates(dayjs(), dueDate, DATE),
    dueMonth: isWithinMonth(days),
  };
}

/** `server/tasks/parts/calendar.ts` has the same rules. */
const RULES: Partial<Record<TasksSortingType, (task: Task) => boolean>> = {
  [UNSORTED]: ({ tasksList }) => !tasksList,
  [OVERDUE]: ({ dueDate }) => Boolean(dueDate) && daysUntil(dueDate) < 0,
  [DUE_DATE]: ({ dueDate }) => Boolean(dueDate) && isWithinMonth(daysUntil(dueDate)),
};

/** The tasks that belong to a perspective. One that the server does not have yet belongs to none. */
export const getTasksByListType = (tasks: readonly Task[], sortingType: TasksSortingType, onlyOpen = false) =>
  tasks.filter(
    (task) =>
      task?.id && !isLocalId(task.id) && !(onlyOpen && task.done) && (RULES[sortingType]?.(task) ?? true),
  );

/** Open tasks, then done ones. It sorts in place: give it a copy of what a selector gave. */
export const sortTasksWithPlaceholder = <Row extends Pick<Task, 'done'>>(tasks: Row[]): Row[] =>
  tasks.sort((a, b) => Number(Boolean(a.done)) - Number(Boolean(b.done)));

/** Joins the perspectives of several homes, one of each kind. The last home's tasks come first. */
export function groupTasksListsByListType<
  Perspective extends Pick<TasksPerspective, 'sortingType' | 'tasks'>,
>(perspectives: readonly Perspective[]) {
  const joined: Partial<Record<TasksSortingType, Perspective & { tasks: Task[] }>> = {};
  for (const one of perspectives) {
    const gathered = joined[one.sortingType];
    joined[one.sortingType] = {
      ...gathered,
      ...one,
      tasks: [...(one.tasks ?? []), ...(gathered?.tasks ?? [])],
    };
  }
  return joined;
}
