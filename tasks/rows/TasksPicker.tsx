/*
 * Offers the task lists of one home as radio rows in a sheet that the parent moves through
 * `pickerRef`. The rows come from two selectors and are narrowed to the home, and their number
 * decides where the sheet can stop. The sheet reports when it starts to open and when it has
 * closed; between the two, the back button is taken over to close it. A pick is passed to the
 * parent and does not move the sheet here.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { useBackButton } from '@/core/navigation/useBackButton';
import type { ListOrPerspective, TasksSortingType } from '@/data/records';
import { getMyTasksListsJS, getTasksListJS } from '@/data/tasks/selectors';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { heightOf } from '@/ui/layers/layers';
import { useFrame } from '@/ui/layers/useFrame';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListLook, getListTitle } from '@/ui/looks/listLook';
import { SnapSheet, type SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { PICKER_ITEM_HEIGHT } from './constants';

/** The handle above the rows, and the air below them. */
const ROOM_AROUND_ROWS = 32 + 40;
/**
 * The share of the frame's height that the sheet covers at most when it first opens.
 */
const FIRST_STOP_SHARE = 2 / 3;

export type TasksPickerProps = {
  /** `snapTo(1)` opens the sheet, `snapTo(0)` closes it. */
  pickerRef: Ref<SnapSheetHandle>;
  homeId: string;
  /** The row to mark: a list by its id, the unsorted tasks by their type. */
  selectedId?: string | null;
  selectedType?: TasksSortingType | null;
  onTaskListChange: (list: ListOrPerspective) => void;
  onCloseEnd?: () => void;
};

type ItemProps = {
  taskList: ListOrPerspective;
  selected: boolean;
  onPress: (list: ListOrPerspective) => void;
};

/**
 * The row that is already selected is dimmed but can still be pressed, so `onPress` may report the
 * current choice again.
 */
const PickerItem = ({ taskList, selected, onPress }: ItemProps) => (
  <Touchable
    role="radio"
    label={getListTitle(taskList)}
    aria-checked={selected}
    feedback="ripple"
    onPress={() => onPress(taskList)}
    style={[styles.item, selected && styles.selected]}
  >
    <ListThumbnail {...getListLook(taskList)} />
    <Text numberOfLines={1} style={styles.title}>
      {getListTitle(taskList)}
    </Text>
  </Touchable>
);

/** A sheet over the bottom of its parent, with a home's unsorted tasks and its lists. A field keeps its focus. */
export function TasksPicker({
  pickerRef,
  homeId,
  selectedId,
  selectedType,
  onTaskListChange,
  onCloseEnd,
}: TasksPickerProps) {
  const unsorted = useSelector(getMyTasksListsJS);
  const lists = useSelector(getTasksListJS);
  const { height } = useFrame();
  const sheet = useRef<SnapSheetHandle>(null);
  const [isOpen, setOpen] = useState(false);
  // The inner ref is read at the time of the call, so a call made while no sheet is mounted does
  // nothing.
  useImperativeHandle(pickerRef, () => ({ snapTo: (index) => sheet.current?.snapTo(index) }));

  // Back closes the sheet first, and not the editor below it with all that was changed there.
  useBackButton(
    () => {
      // `isOpen` stays true until the sheet reports that it has closed, so a second press of Back
      // during the movement is caught here too.
      sheet.current?.snapTo(0);
      return true;
    },
    { enabled: isOpen, height: heightOf('modalScreen') },
  );

  // Unsorted tasks come before the lists. A row without a home is dropped, unless `homeId` is
  // undefined as well.
  const rows: ListOrPerspective[] = [...unsorted, ...lists].filter(({ home }) => home?.id === homeId);
  // A row with a sorting type is matched by that type and its id is ignored; the others are
  // matched by id.
  const isSelected = ({ id, sortingType }: ListOrPerspective) =>
    sortingType ? sortingType === selectedType : id === selectedId;

  const contentHeight = rows.length * PICKER_ITEM_HEIGHT + ROOM_AROUND_ROWS;
  // In a frame 900 high, content of 400 gives the stops 0, 400 and 400, so the sheet opens fully
  // at once. Content of 1000 gives 0, 600 and 1000, and the rest can be pulled up.
  const firstStop = Math.min(contentHeight, FIRST_STOP_SHARE * height);

  return (
    <SnapSheet
      ref={sheet}
      testID="TasksPicker"
      snapPoints={[0, firstStop, contentHeight]}
      onOpenStart={() => setOpen(true)}
      onCloseEnd={() => {
        // The back button is released before the parent hears of the closing.
        setOpen(false);
        onCloseEnd?.();
      }}
    >
      {rows.map((list) => (
        <PickerItem
          key={list.id ?? list.sortingType}
          taskList={list}
          selected={isSelected(list)}
          onPress={onTaskListChange}
        />
      ))}
    </SnapSheet>
  );
}

const styles = StyleSheet.create({
  item: {
    height: PICKER_ITEM_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.MEDIUM,
    paddingHorizontal: 2 * Padding.SMALL,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.BLACK_10,
  },
  selected: { opacity: 0.4 },
  title: { ...FontStyle.TEXT_BIG, flex: 1, color: Color.BLACK_100 },
});
