import type { RootState } from '@/core/store/types';

/** The Tasks tab is in view, or was when the app last ran. */
export const getActiveTasksTab = (state: RootState): boolean =>
  Boolean(state.getIn(['tasks', 'view', 'activeTasksTab']));
