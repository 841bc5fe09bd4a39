/** The perspectives from which tasks are seen beside their own lists. */
export const TASKS_LIST_SORTING_TYPE = {
  ALL: 'all',
  UNSORTED: 'unsorted',
  OVERDUE: 'overdue',
  DUE_DATE: 'dueCurrentMonth',
  FLAGGED: 'flagged',
  ASSIGNED: 'assigned',
} as const;

/** How long before its due date a task reminds. "none" is stored as null. */
export const REMINDER_ITEMS = {
  NONE: 'none',
  DAY_BEFORE: 'day',
  WEEK_BEFORE: 'week',
  MONTH_BEFORE: 'month',
} as const;

/** They are part of a perspective's record, and the design tokens take them from here. */
export const PERSPECTIVE_COLORS = {
  UNSORTED_TASKS_LIST_COLOR: '#9B9B9B',
  OVERDUE_TASKS_LIST_COLOR: '#7D0114',
  DUE_DATE_TASKS_LIST_COLOR: '#D52842',
  ALL_TASKS_LIST_COLOR: '#204E3E',
};
