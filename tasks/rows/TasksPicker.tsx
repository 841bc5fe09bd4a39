import type { Ref } from 'react';
import type { ListOrPerspective, TasksSortingType } from '@/data/records';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';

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
