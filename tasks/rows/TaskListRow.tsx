import type { ReactElement } from 'react';
import type { FocusEvent } from 'react-native';
import type { Card, Task } from '@/data/records';

/** In a folder's section a task also names its list. */
export type RowTask = Task & { listTitle?: string | (() => string) };
export type TaskRowHandle = { focusInput: () => void };

type Typed = { task: RowTask; title: string };
type Tagged = { cards: NonNullable<Task['cards']> };

export type TaskListRowProps = {
  task: RowTask;
  /** The colour of its list. */
  color?: string | null;
  /** It is being dragged. */
  isActive?: boolean;
  /** It is the title line of the editor. */
  onEditScreen?: boolean;
  /** The id of the folder in whose section it stands. */
  tasksInCard?: string;
  /** Drawn right of the check mark. */
  listIconComponent?: ReactElement | null;
  toggleComplete: (task: RowTask) => void;
  onPress?: (task: RowTask) => void;
  onLongPress?: (() => void) | null;
  /** Called once, when the row mounts. */
  handleInputRef?: (task: RowTask, row: TaskRowHandle) => void;
  onFocus: (event: FocusEvent, task: RowTask) => void;
  /** `dirty`: the title differs from the task's, or a tag was added. */
  onBlur?: (change: Typed & { dirty: boolean }) => void;
  onContentChange?: (change: Typed & Tagged & { dirty: boolean }) => void;
  onSubmitEditing?: (task: RowTask, title: string) => void;
  onContentSizeChange?: (size: { width: number; height: number }) => void;
  /** A tag was picked while typing; `cards` is the whole new list. */
  updateTaskTags?: (change: Typed & Tagged) => void;
  navigateToTasksListScreen?: (task: RowTask) => void;
  navigateToCard?: (card: Card) => void;
};
