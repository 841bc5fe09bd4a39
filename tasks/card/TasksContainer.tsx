/*
 * Draws the tasks of one folder on a plate with a header, rows and a line of buttons. Whether it
 * is folded is kept in the store by folder; which row is typed, which one has the list picker and
 * whether done tasks show is kept here. Tasks come in as props, pass through `useSteadyRows` for
 * their order on the screen, and are drawn with the handlers of `useTaskRows`. Changes go to the
 * store and return as new props.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { type FocusEvent, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { toggleCollapsedState } from '@/data/tasks/actions';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import { type CardTask, getCollapsedContainerStateByCardId } from '@/data/tasks/selectors';
import { startNewTask } from '@/data/tasks/startNewTask';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { readTitle } from '@/ui/looks/listLook';
import { Color, FontStyle, Padding, PionsStyles } from '@/ui/tokens';
import { isNewRow } from '../rows/storedTask';
import { TaskListRow } from '../rows/TaskListRow';
import { useSteadyRows } from '../rows/useSteadyRows';
import { useTaskRows } from '../rows/useTaskRows';
import { AddingButtons, SectionButtons } from './parts/buttons';
import { ListSheet } from './parts/ListSheet';
import { updateTasksViewStatus } from './updateTasksViewStatus';

type Props = {
  /** From `getTasksByCardIdJS`. */
  tasks?: readonly CardTask[];
  cardId: string;
  cardTitle?: string | null;
  homeId: string;
  /** The screen brings the field above the keyboard. */
  focusInput: (event: FocusEvent) => void;
};

/** The tasks that are tagged with a folder, on a plate that folds. */
export function TasksContainer({ tasks = EMPTY_ARRAY, cardId, cardTitle, homeId, focusInput }: Props) {
  const navigation = useNavigation<ScreenNavigation>();
  const isCollapsed = useSelector((state: RootState) =>
    Boolean(getCollapsedContainerStateByCardId(state, cardId)),
  );
  const [showsCompleted, setShowsCompleted] = useState(false);
  // Rows are remembered by their row key and not by id or object: the task is looked up again at
  // every render, so a row that has got its id from the server is still found.
  const [typedKey, setTypedKey] = useState<string>();
  const [pickerKey, setPickerKey] = useState<string>();

  const withKey = (key?: string) => tasks.find((task) => getTaskRowKey(task) === key);
  // Counts the tasks by the props, not by the steady rows, so the header and the buttons follow a
  // tick at once.
  const open = tasks.filter(({ done }) => !done);
  /** The new row that is being typed, also when its title is stored by now. */
  const adding = open.find((task) => getTaskRowKey(task) === typedKey);
  // `adding` keeps its place at the end also when `isNewRow` no longer holds for it.
  const isLast = (task: CardTask) => isNewRow(task) || task === adding;
  const pickerTask = withKey(pickerKey);

  // A new row is last from the start, also once it is given a list: a field that is moved loses the focus, and its sight.
  const { steady, tick } = useSteadyRows([
    { data: [...open.filter((task) => !isLast(task)), ...open.filter(isLast)] },
    { data: tasks.filter(({ done }) => done) },
  ]);
  // The first group holds the open tasks and the second the done ones, so taking one or two groups
  // decides whether done tasks show.
  const rows = steady.slice(0, showsCompleted ? 2 : 1).flatMap(({ data }) => data);

  // Used for both directions, and `isCollapsed` is still the state before the press. Folding
  // therefore always resets `showsCompleted` to false; unfolding sets it to true only if there are
  // tasks and none is open. With 0 open and 2 done, both done rows show.
  const toggleCollapse = () => {
    // Unfolding a plate with nothing left to do would otherwise show nothing.
    setShowsCompleted(isCollapsed && tasks.length > 0 && !open.length);
    dispatch(toggleCollapsedState({ cardId }));
  };
  // The new task carries the tag of this folder, which is what brings it back in `tasks`.
  const addTask = () =>
    startNewTask({ home: { id: homeId }, cards: [{ id: cardId, title: cardTitle ?? '' }] });

  const { rowProps, cancelRow } = useTaskRows({
    navigation,
    cardId,
    onAddNext: addTask,
    // `done` and `open` are from before the tick. An open task with `open.length` 1 is thus the
    // last one, and folds the plate; taking back a tick never does. If `tick` refuses, nothing is
    // folded and the refusal is handed on.
    onToggle: ({ id, done }) => {
      if (!tick(id)) return false;
      if (!done && open.length === 1) toggleCollapse();
      return true;
    },
    onFocus: (event, task) => {
      focusInput(event);
      // Only a new row brings up the buttons for adding. Focus on an older task leaves `typedKey`
      // as it is.
      if (isNewRow(task)) setTypedKey(getTaskRowKey(task));
      setPickerKey(undefined);
    },
    // Clears the key only if it is still that of the row that lost the focus, so a late blur
    // cannot undo the focus of the next row.
    onBlur: (task) => setTypedKey((key) => (key === getTaskRowKey(task) ? undefined : key)),
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only the tasks that it opens with
  useEffect(() => updateTasksViewStatus({ tasks }), []);

  const hasNewRow = tasks.some(isNewRow);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when such a row comes
  useEffect(() => {
    // Guarded by `isCollapsed`, because the action is a toggle: on an open plate it would hide the
    // new row. It leaves `showsCompleted` alone.
    if (hasNewRow && isCollapsed) dispatch(toggleCollapsedState({ cardId }));
  }, [hasNewRow]);

  return (
    <View style={styles.place}>
      <AnimatedPion
        testID="TasksContainer"
        label={t('tabbar.tasks')}
        onPress={toggleCollapse}
        shadowStyle={[styles.ground, PionsStyles.shadowsPlateNormal]}
        style={[genericStyles.pionContainer, styles.plate]}
      >
        <Touchable
          aria-expanded={!isCollapsed}
          label={`${t('tabbar.tasks')}, ${open.length}`}
          onPress={toggleCollapse}
          style={[genericStyles.headerView, !isCollapsed && styles.ruled]}
        >
          <ListThumbnail color={Color.DONE_GREEN} counter={open.length} />
          <Text style={styles.title}>{t('tabbar.tasks').toUpperCase()}</Text>
        </Touchable>
        {!isCollapsed && (
          // Keeps a click into a field from reaching the plate.
          <Pressable accessible={false} tabIndex={-1}>
            {rows.map((task) => (
              <TaskListRow key={getTaskRowKey(task)} task={task} color={task.color} {...rowProps} />
            ))}
          </Pressable>
        )}
        {isCollapsed ? null : adding ? (
          <AddingButtons
            listTitle={readTitle(adding.listTitle)}
            onCancel={() => cancelRow(adding)}
            onChooseList={() => setPickerKey(getTaskRowKey(adding))}
          />
        ) : (
          <SectionButtons
            completed={tasks.length - open.length}
            showsCompleted={showsCompleted}
            onHide={toggleCollapse}
            onToggleCompleted={() => setShowsCompleted(!showsCompleted)}
            onAdd={addTask}
          />
        )}
      </AnimatedPion>
      {pickerTask && <ListSheet task={pickerTask} homeId={homeId} onClosed={() => setPickerKey(undefined)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginHorizontal: Padding.SMALL, marginVertical: Padding.TINY },
  ground: { backgroundColor: Color.WHITE },
  // Tags that are offered for the first rows rise above it.
  plate: { overflow: 'visible' },
  ruled: { borderBottomWidth: 1, borderBottomColor: Color.GRAY_1 },
  title: { ...FontStyle.PION_TITLE_FAT, flex: 1, marginLeft: Padding.SMALL, color: Color.BLACK_100 },
});
