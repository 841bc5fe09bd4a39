import { useEffect, useRef } from 'react';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { ListOrPerspective, Task } from '@/data/records';
import { reorderTasks } from '@/data/tasks/actions';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import { findStoredListId } from '../../rows/storedTask';

/**
 * A drag is stored at once, and fetches keep to it. The order is sent once for all drags: when the list, the tab or the
 * app is left.
 */
export function useTasksOrder(list: ListOrPerspective, tasks: readonly Task[], navigation: ScreenNavigation) {
  const isTasksReordered = useRef(false);
  const place = { crowListId: list.id, homeId: list.home?.id };

  const reorder = (open: Task[]) => {
    isTasksReordered.current = true;
    dispatch(reorderTasks.success({ items: [...open, ...tasks.filter(({ done }) => done)], ...place }));
  };

  const saveTasksOrder = useLatest(() => {
    if (!isTasksReordered.current) return;
    isTasksReordered.current = false;
    if (list.id && !findStoredListId(list.id)) return;
    dispatch(reorderTasks.fetch({ items: tasks.filter(({ creating }) => !creating), ...place }));
  });

  useOnHidden(saveTasksOrder);
  useEffect(() => navigation.addListener('blur', saveTasksOrder), [navigation, saveTasksOrder]);
  useEffect(() => saveTasksOrder, [saveTasksOrder]);

  return { reorder, saveTasksOrder };
}
