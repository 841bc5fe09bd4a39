/** The perspectives from which tasks are seen beside their own lists. */
export const TASKS_LIST_SORTING_TYPE = {
  ALL: 'all',
  UNSORTED: 'unsorted',
  OVERDUE: 'overdue',
  DUE_DATE: 'dueCurrentMonth',
  FLAGGED: 'flagged',
  ASSIGNED: 'assigned',
} as const;
