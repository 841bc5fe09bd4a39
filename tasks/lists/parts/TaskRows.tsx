import { type ReactElement, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { RefreshControl, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ALL_HOMES_ID } from '@/core/constants/app';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import type { ListOrPerspective, Task } from '@/data/records';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import { getTasksListJS } from '@/data/tasks/selectors';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { useFrame } from '@/ui/layers/useFrame';
import { LongSortList, type RenderSortRow } from '@/ui/lists/LongSortList';
import { SectionedList } from '@/ui/lists/SectionedList';
import type { LongListHandle } from '@/ui/lists/types';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListLook } from '@/ui/looks/listLook';
import { showSuccessOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { Color } from '@/ui/tokens';
import { isNewRow } from '../../rows/storedTask';
import { TaskListRow } from '../../rows/TaskListRow';
import { TaskListSectionHeader } from '../../rows/TaskListSectionHeader';
import { useSteadyRows } from '../../rows/useSteadyRows';
import { useTaskRows } from '../../rows/useTaskRows';
import type { TaskSection } from './listContent';
import { TaskPlaceholder } from './TaskPlaceholder';
import { useTasksOrder } from './useTasksOrder';

/** The room under the last row lets it rise well above the keyboard. */
const ROOM_BELOW = 350;
const KEYBOARD_GAP = 300;
/** A new row is brought to this share of the frame's height, where no keyboard reaches. */
const NEW_ROW_LEVEL = 1 / 3;
const LONGEST_REFRESH = 3000;

const titleOf = ({ title }: Task) => title;
const isDone = ({ done }: Task) => Boolean(done);
const isOpen = ({ done }: Task) => !done;

/** A single list has two of them: its open and its completed tasks. */
type Group = Partial<TaskSection> & Pick<TaskSection, 'data'>;

function ListIcon({ listId }: { listId: string }) {
  const list = useSelector((state: RootState) => getTasksListJS(state).find(({ id }) => id === listId));
  return list ? <ListThumbnail {...getListLook(list)} /> : null;
}

type Props = {
  list: ListOrPerspective;
  /** Either the rows of a single list, or the sections of a perspective. */
  isSingle: boolean;
  tasks: readonly Task[];
  sections: readonly TaskSection[];
  header: ReactElement;
  navigation: ScreenNavigation;
  /** In a perspective, `home` says where. */
  onAddTask: (home?: Task['home']) => void;
  /** A row is typed in, and has changed or not. Nothing: it was left. */
  onTyping: (row?: { dirty: boolean }) => void;
  onRefresh: () => void;
};

/** The scrolling part of the list screen: its header, and the tasks below it. */
export function TaskRows({ list, isSingle, tasks, sections, header, navigation, ...report }: Props) {
  const { onTyping } = report;
  const rows = useRef<LongListHandle>(null);
  const { height } = useFrame();
  const { reorder, saveTasksOrder } = useTasksOrder(list, tasks, navigation);
  const groups = useMemo<readonly Group[]>(
    () => (isSingle ? [isOpen, isDone].map((belongs) => ({ data: tasks.filter(belongs) })) : sections),
    [isSingle, tasks, sections],
  );
  const { steady, tick } = useSteadyRows(groups);
  const [open = EMPTY_ARRAY, completed = EMPTY_ARRAY] = steady.map(({ data }) => data);

  const { rowProps } = useTaskRows({
    navigation,
    onAddNext: ({ home }) => report.onAddTask(home),
    onFocus: () => onTyping({ dirty: false }),
    onBlur: () => onTyping(),
    onToggle: ({ id, done }) => {
      if (!tick(id)) return false;
      const isAlone = groups.some(({ data }) => data.length === 1 && data[0]?.id === id);
      if (isAlone && !done) requestAnimationFrame(() => showSuccessOverlay());
      return true;
    },
  });

  // A new row takes the focus when it is mounted, and it is mounted only near sight.
  const newRow = groups.flatMap(({ data }) => data).findLast(isNewRow);
  const newKey = newRow && getTaskRowKey(newRow);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each new row
  useEffect(() => {
    if (newKey) rows.current?.scrollToItem(newKey, { viewOffset: height * NEW_ROW_LEVEL });
  }, [newKey]);

  const content = isSingle ? tasks : sections;
  const [refreshed, setRefreshed] = useState<typeof content>();
  useTimeout(() => setRefreshed(undefined), refreshed ? LONGEST_REFRESH : null);
  const refresh = () => {
    setRefreshed(content);
    saveTasksOrder();
    report.onRefresh();
  };

  const color = list.id ? list.color : null;
  const namesLists = list.home?.id === ALL_HOMES_ID;
  const renderItem = useCallback<RenderSortRow<Task>>(
    ({ item, lift, isActive }) => (
      <TaskListRow
        {...rowProps}
        // The copy that is dragged must not take the place of the row itself.
        {...(isActive && { isActive, handleInputRef: undefined })}
        task={item}
        color={color}
        onLongPress={lift}
        onContentChange={onTyping}
        listIconComponent={namesLists && item.tasksList ? <ListIcon listId={item.tasksList} /> : null}
      />
    ),
    [rowProps, color, onTyping, namesLists],
  );

  const tint = list.color ?? Color.DEFAULT_BUTTON_TEXT_COLOR;
  const shared = {
    ref: rows,
    testID: 'TaskRows',
    renderItem,
    keyExtractor: getTaskRowKey,
    keyboardGap: KEYBOARD_GAP,
    contentContainerStyle: styles.content,
    ListHeaderComponent: header,
    ListHeaderComponentStyle: styles.header,
    refreshControl: <RefreshControl refreshing={refreshed === content} onRefresh={refresh} colors={[tint]} />,
  };

  return isSingle ? (
    <LongSortList
      {...shared}
      data={open}
      getLabel={titleOf}
      onReorder={reorder}
      divider={<TaskPlaceholder onPress={() => report.onAddTask()} underline={completed.length > 0} />}
      fixedData={completed}
    />
  ) : (
    <SectionedList
      {...shared}
      sections={steady.map(({ id, title = '', data, ...look }) => ({
        key: id ?? 'unsorted',
        header: <TaskListSectionHeader {...look} title={title} />,
        data,
      }))}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: ROOM_BELOW },
  // The tags that the first rows suggest reach over it.
  header: { zIndex: 0 },
});
