import { useMemo, useState } from 'react';
import type { FocusEvent } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { isAuthenticated } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { taskRow } from '@/data/tasks/actions';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { useLatest } from '@/ui/hooks/useLatest';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { openTaskEditor } from '../editor/openTaskEditor';
import { bringBack, dropNewTask, findPrevTask, findStoredTask, sendNewTask } from './storedTask';
import type { RowBlur, RowTask, TaskListRowProps, TaskRowHandle } from './types';

type Options = {
  navigation: ScreenNavigation;
  /** The rows stand in the section of this folder. There a picked tag only completes the word. */
  cardId?: string;
  /** Return was pressed in this new row: the owner starts the next. */
  onAddNext: (after: RowTask) => void;
  /** These three tell the owner before anything is saved. It answers whether the tap counts. */
  onToggle?: (task: RowTask) => boolean;
  onFocus?: (event: FocusEvent, task: RowTask) => void;
  onBlur?: (task: RowTask) => void;
};

/**
 * What the owner of task rows does with them. A row is saved when it is left: a new one is created if it has a title
 * and dropped if not, and a task whose title was emptied is never saved so. Spread `rowProps`, which never change,
 * on every `TaskListRow`.
 */
export function useTaskRows(options: Options) {
  const { cardId } = options;
  const { showOverlay } = usePopup();
  const [handles] = useState(() => new Map<string, TaskRowHandle>());
  const latest = useLatest(() => options);

  return useMemo(() => {
    const warnOfEmptyTitle = (task: RowTask) =>
      showOverlay({
        icon: AppIcons.TITLE.free,
        headerText: t('saveWarningOverlay.header.title'),
        description: t('saveWarningOverlay.description.taskTitle'),
        firstButtonText: t('pion.delete'),
        firstButtonColor: ButtonColors.RED,
        onPressFirstButton: () => dispatch(taskRow.remove({ task: findStoredTask(task.id) ?? task })),
        secondButtonText: t('saveWarningOverlay.cancel'),
        secondButtonColor: ButtonColors.GREY,
        // The row is out of reach until the popup has gone.
        onPressSecondButton: () =>
          requestAnimationFrame(() => handles.get(getTaskRowKey(task))?.focusInput()),
      });

    const save = ({ task: drawn, dirty, title, isNew, replaces, opensEditor }: RowBlur) => {
      // The end of the session empties the store too. What is typed has been saved before that.
      const isMissed = title && dirty && isAuthenticated(getState());
      const task = findStoredTask(drawn.id) ?? (isMissed ? bringBack(drawn) : undefined);
      if (!task) return;

      if (!title) {
        if (opensEditor) return;
        if (isNew) dropNewTask(task);
        else if (task.title) warnOfEmptyTitle(task);
      } else if (dirty) {
        if (task.creating) sendNewTask({ ...task, title }, cardId ? undefined : findPrevTask(task));
        else dispatch(taskRow.update({ task, payload: { title }, replaces: { title: replaces } }));
      }
    };

    const rowProps = {
      tasksInCard: cardId,
      handleInputRef: (task, row) => {
        const key = getTaskRowKey(task);
        handles.set(key, row);
        return () => handles.get(key) === row && handles.delete(key);
      },
      toggleComplete: (task) => {
        if (latest().onToggle?.(task) === false) return;
        dispatch(taskRow.update({ task, payload: { done: !task.done } }));
      },
      onPress: (task) => openTaskEditor({ task, navigation: latest().navigation }),
      onFocus: (event, task) => latest().onFocus?.(event, task),
      onBlur: (change) => {
        if (!change.staysOpen) latest().onBlur?.(change.task);
        save(change);
      },
      onAddNext: (after) => latest().onAddNext(after),
      updateTaskTags: cardId
        ? undefined
        : ({ task, title, replaces, cards }) =>
            dispatch(taskRow.update({ task, payload: { cards, title }, replaces: { title: replaces } })),
      navigateToCard: ({ id, title }) => latest().navigation.push(RouteNames.CARD, { id, title }),
      navigateToTasksListScreen: ({ tasksList, home }) =>
        latest().navigation.navigate(RouteNames.TASKS_LISTS, { tasksList, homeId: home?.id }),
    } satisfies Omit<TaskListRowProps, 'task'>;

    /** Gives up a new row with what was typed in it. */
    const cancelRow = (task: RowTask) => handles.get(getTaskRowKey(task))?.clear();

    return { rowProps, cancelRow };
  }, [cardId, handles, latest, showOverlay]);
}
