import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import type { RouteParams, ScreenProps } from '@/core/navigation/types';
import type { ListOrPerspective, TasksList } from '@/data/records';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Panel } from './usePanel';

type InView = { home: TasksList['home']; lists: readonly TasksList[] };

function findTarget(
  params: RouteParams['TasksLists'],
  { home, lists }: InView,
): ListOrPerspective | undefined {
  const { tasksList, sortingType } = params ?? {};
  if (tasksList) return lists.find(({ id }) => id === tasksList);
  const wantsUnsorted = tasksList === null && lists.length > 0;
  const perspective = sortingType ? TASKS_LISTS[sortingType] : wantsUnsorted && TASKS_LISTS.unsorted;
  return perspective && home ? { ...perspective, home } : undefined;
}

/**
 * Opens what the route's parameters name, and clears them. A list that is not stored yet is opened when it arrives.
 * Without such a target, coming to the tab closes what was left open of another home.
 */
export function usePreselection(
  { navigation, route }: ScreenProps<'TasksLists'>,
  panel: Panel,
  inView: InView,
) {
  const { params } = route;
  const isFocused = useIsFocused();
  const wasFocused = useRef(false);
  const target = findTarget(params, inView);
  const hasTarget = Boolean(target);

  const follow = useLatest((hasArrived: boolean) => {
    const { selected, isOpen } = panel;
    if (!target) {
      if (hasArrived && isOpen && selected?.home?.id !== inView.home?.id) panel.close();
      return;
    }
    const startAddingTask = params?.startAddingTask;
    const showsAnother =
      isOpen && (selected?.id !== target.id || selected?.sortingType !== target.sortingType);
    if (showsAnother) panel.changeTasksList({ tasksList: target, withFocus: startAddingTask });
    else panel.open(target, { startAddingTask });
    navigation.setParams({ tasksList: undefined, sortingType: undefined, startAddingTask: undefined });
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other parameters may name another target
  useEffect(() => {
    if (isFocused) follow(!wasFocused.current);
    wasFocused.current = isFocused;
  }, [isFocused, hasTarget, params, follow]);
}
