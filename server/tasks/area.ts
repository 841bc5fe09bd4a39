/*
 * Gathers the operations, types, row types, job and routes for tasks, lists and assets into one
 * `Area`.
 */
import type { Area } from '../operations.ts';
import { crowOperations } from './crows.ts';
import { listOperations } from './lists.ts';
import { types } from './objects.ts';
import { remindOfTask } from './reminders.ts';
import { sharedListRoutes } from './sharedList.ts';
import { taskOperations } from './tasks.ts';

/**
 * Where two spread objects share a name, the later one wins, so operation names must differ.
 */
export const tasks: Area = {
  operations: { ...listOperations, ...taskOperations, ...crowOperations },
  types,
  rowTypes: { tasks: () => 'CrowTask', task_lists: () => 'TasksList', assets: () => 'KavloCrowAsset' },
  jobs: { remindOfTask },
  routes: sharedListRoutes,
};
