import { useState } from 'react';
import { useSelector } from 'react-redux';
import { isLocalId } from '@/core/localIds';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { recent } from '@/data/quickStart/actions';
import { RecentTypes } from '@/data/quickStart/constants';
import type { ListOrPerspective } from '@/data/records';
import { setSelectedList, taskListPlaceholder } from '@/data/tasks/actions';
import { getSelectedList, getTasksListJS } from '@/data/tasks/selectors';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { SLIDE_DURATION } from './Panels';

export type Panel = ReturnType<typeof usePanel>;

/** It was begun on this device and never given a name. One that has a name may only be waiting for the network. */
export const isUnnamedList = ({ id, title }: ListOrPerspective) => isLocalId(id) && !title;

/**
 * What is open in the tab's panel. The store holds it, so it is open again after a restart. Each opening or switch is
 * a `visit` of its own, but not the change of a list's local id into the server's.
 */
export function usePanel() {
  const selected = useSelector(getSelectedList);
  const [visit, setVisit] = useState({ key: 0, startAddingTask: false });
  const [isClosing, setClosing] = useState(false);

  const dropIfUnnamed = () => {
    const list = getTasksListJS(getState()).find(({ id }) => id === selected?.id);
    if (list && isUnnamedList(list)) dispatch(taskListPlaceholder.remove({ tasksListId: list.id }));
  };

  const changeTasksList = ({
    tasksList,
    withFocus = false,
  }: {
    tasksList: ListOrPerspective;
    withFocus?: boolean;
  }) => {
    if (tasksList.id !== selected?.id) dropIfUnnamed();
    setClosing(false);
    setVisit(({ key }) => ({ key: key + 1, startAddingTask: withFocus }));
    dispatch(setSelectedList({ selectedList: tasksList }));
  };

  const open = (tasksList: ListOrPerspective, { startAddingTask = false } = {}) => {
    changeTasksList({ tasksList, withFocus: startAddingTask });
    if (tasksList.sortingType || tasksList.placeholder) return;
    dispatch(
      recent.add({ item: { ...tasksList, type: RecentTypes.TASK_LIST }, homeId: currentHomeId(getState()) }),
    );
  };

  const close = () => {
    dropIfUnnamed();
    setClosing(true);
  };
  useTimeout(
    () => {
      dispatch(setSelectedList({ selectedList: null }));
      setClosing(false);
    },
    isClosing ? SLIDE_DURATION : null,
  );

  return { selected, visit, isOpen: Boolean(selected?.home?.id) && !isClosing, open, changeTasksList, close };
}
