import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import type { RouteParams, ScreenProps } from '@/core/navigation/types';
import type { ListOrPerspective, TasksList } from '@/data/records';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Panel } from './usePanel';

type InView = {
  home: TasksList['home'];
  lists: readonly TasksList[];
  /** Those of every home: a recent list may be of another. */
  allLists: readonly TasksList[];
};

function findTarget(
  params: RouteParams['TasksLists'],
  { home, lists, allLists }: InView,
): ListOrPerspective | undefined {
  const { tasksList, sortingType } = params ?? {};
  if (tasksList) return allLists.find(({ id }) => id === tasksList);
  const wantsUnsorted = tasksList === null && lists.length > 0;
  const perspective = sortingType ? TASKS_LISTS[sortingType] : wantsUnsorted && TASKS_LISTS.unsorted;
  return perspective && home ? { ...perspective, home } : undefined;
}

/**
 * Opens what the route's parameters name, and clears them. A list that is not stored yet is opened when it arrives, unless
 * the person has turned to another since. Without such a target, coming to the tab closes what was left open of another home.
 * Gives what ends the wait, for the first touch of the list that is open.
 */
export function usePreselection(
  { navigation, route }: ScreenProps<'TasksLists'>,
  panel: Panel,
  inView: InView,
) {
  const { params } = route;
  const visit = panel.visit.key;
  const isFocused = useIsFocused();
  const last = useRef({ isFocused: false, visit });
  const target = findTarget(params, inView);
  const hasTarget = Boolean(target);

  const forget = useLatest(() => {
    if (params?.tasksList === undefined && !params?.sortingType) return;
    navigation.setParams({ tasksList: undefined, sortingType: undefined, startAddingTask: undefined });
  });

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
    forget();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other parameters may name another target
  useEffect(() => {
    const before = last.current;
    last.current = { isFocused, visit };
    if (visit !== before.visit) forget();
    else if (isFocused) follow(!before.isFocused);
  }, [isFocused, hasTarget, params, visit, follow, forget]);

  return forget;
}
