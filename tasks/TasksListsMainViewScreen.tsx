/*
 * Shows the task lists of the current home as a plain page of lines, with a heading above the
 * tasks of each list and the unsorted tasks at the end. Two requests fill the store, the selectors
 * read from it, and both loads are folded into one status and one retry.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { ACTIONS } from '@/core/analytics/events';
import { formattedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import type { Task } from '@/data/records';
import { fetchTasksActions, setActiveTasksTab, TASKS, TASKS_LISTS, tasksLists } from '@/data/tasks/actions';
import { getTasksListJS, getTasksWithoutListJS } from '@/data/tasks/selectors';
import { heading, type Line } from '@/ui/plainPage/PlainLine';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useRequest } from '@/ui/plainPage/useRequest';
import { useTabPress } from '@/ui/plainPage/useTabPress';

/**
 * A done task shows the word for done even if it has a due date; an open one shows its date, if
 * there is one.
 */
const taskLine = ({ id = '', title, done, dueDate }: Task): Line => ({
  id,
  title: String(title),
  value: done ? t('header.done') : dueDate && formattedDateString(dueDate),
});

export function TasksListsMainViewScreen() {
  const dispatch = useDispatch();
  const homeId = useSelector(currentHomeId);
  const lists = useSelector(getTasksListJS).filter(({ home }) => home?.id === homeId);
  const unsorted = useSelector((state: RootState) => getTasksWithoutListJS(state, homeId));
  const listsLoad = useRequest(TASKS_LISTS, tasksLists.fetch());
  const unsortedLoad = useRequest(TASKS, homeId && fetchTasksActions.fetch({ homeId, crowListId: null }));
  useTabPress(ACTIONS.OPEN_FEED, { firstRunApart: true });

  // An app that is left on this tab starts on it.
  useFocusEffect(
    useCallback(() => {
      // Without `useCallback` the effect would be new at every render, and would dispatch false
      // and then true each time.
      dispatch(setActiveTasksTab({ active: true }));
      return () => void dispatch(setActiveTasksTab({ active: false }));
    }, [dispatch]),
  );

  // The page is done only when both loads are: until the lists are, their status counts, and after
  // that the status of the unsorted tasks.
  const { status } = listsLoad.status === 'done' ? unsortedLoad : listsLoad;
  const retry = () => {
    listsLoad.retry();
    unsortedLoad.retry();
  };
  // A list without tasks keeps its heading, but the unsorted heading goes when it has nothing
  // below it. One list of two tasks and one unsorted task give 3 + 2 = 5 lines.
  const lines = [
    ...lists.flatMap(({ id, title, tasks = [] }) => [heading(String(title), id), ...tasks.map(taskLine)]),
    ...(unsorted.length ? [heading(t('tasks.unsorted')), ...unsorted.map(taskLine)] : []),
  ];
  return (
    <PlainPage
      isTab
      title={t('tabbar.tasks')}
      lines={lines}
      load={{ status, retry }}
      empty={t('plainPage.noTasks')}
    />
  );
}
