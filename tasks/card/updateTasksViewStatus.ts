import { isLocalId } from '@/core/localIds';
import { client } from '@/core/request/client';
import type { Order } from '@/core/request/records';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import type { Task } from '@/data/records';
import { updateTasks } from '@/data/tasks/actions';
import { ViewCrows } from './documents';

/** Takes these tasks off the list of what is new. Nobody is told of a failure: they only come back as new. */
export function updateTasksViewStatus({ tasks }: { tasks: readonly Pick<Task, 'id' | 'tasksList'>[] }) {
  const ids = tasks.map(({ id }) => id).filter((id) => !isLocalId(id));
  if (!ids.length) return;
  const tasksListsIds = tasks.map(({ tasksList }) => tasksList ?? null);
  dispatch(updateTasks.updateViewStatus({ tasksListsIds, tasksIds: ids, homeId: currentHomeId(getState()) }));
  // No change of these tasks waits for it.
  const context: Order = { turn: 'now' };
  client.mutate({ mutation: ViewCrows, variables: { ids }, context }).catch(() => {});
}

export const withUpdateCrowsViewStatus = withProps({ updateTasksViewStatus });
