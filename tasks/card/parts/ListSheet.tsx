/*
 * Offers the lists of a home in a sheet above the screen and moves one task to the list that is
 * picked. The sheet opens shortly after mounting. A choice, a press beside it and the back button
 * all go through `close`, which only starts the way down; `onClosed` follows from the picker's
 * `onCloseEnd`, and then the parent can unmount it.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useBackButton } from '@/core/navigation/useBackButton';
import type { ListOrPerspective, Task } from '@/data/records';
import { TASKS_LIST_SORTING_TYPE } from '@/data/tasks/constants';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { InLayer } from '@/ui/layers/InLayer';
import { heightOf } from '@/ui/layers/layers';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { MODAL_ANIMATION_DURATION } from '@/ui/tokens';
import { findStoredTask, moveTask } from '../../rows/storedTask';
import { TasksPicker } from '../../rows/TasksPicker';

type Props = { task: Task; homeId: string; onClosed: () => void };

/** Moves a task to the list that is chosen. The layer is not modal: that would take the focus, and end the row. */
export function ListSheet({ task, homeId, onClosed }: Props) {
  const picker = useRef<SnapSheetHandle>(null);
  // Unmounting here instead would cut off the animation.
  const close = () => picker.current?.snapTo(0);
  useTimeout(() => picker.current?.snapTo(1), MODAL_ANIMATION_DURATION);
  useBackButton(
    () => {
      close();
      return true;
    },
    { height: heightOf('popup') },
  );

  const choose = ({ id }: ListOrPerspective) => {
    // The task is looked up at the moment of the choice, not taken from the props. If it is gone
    // by then, nothing is moved and the sheet just closes.
    const stored = findStoredTask(task.id);
    if (stored) moveTask(stored, id);
    close();
  };

  return (
    <InLayer level="popup">
      <Touchable
        label={t('controls.close')}
        feedback="none"
        onPress={close}
        style={StyleSheet.absoluteFill}
      />
      <TasksPicker
        pickerRef={picker}
        homeId={homeId}
        selectedId={task.tasksList}
        selectedType={task.tasksList ? null : TASKS_LIST_SORTING_TYPE.UNSORTED}
        onTaskListChange={choose}
        onCloseEnd={onClosed}
      />
    </InLayer>
  );
}
