import type { ReactElement } from 'react';
import type { FocusEvent } from 'react-native';
import type { Tag, Task } from '@/data/records';

/** In a folder's section a task also names its list. */
export type RowTask = Task & { listTitle?: string | (() => string) };
export type TaskRowHandle = {
  focusInput: () => void;
  /** Leaves it as if nothing had been typed. */
  clear: () => void;
};

type Typed = { task: RowTask; title: string };
type Tagged = { cards: NonNullable<Task['cards']> };

export type RowBlur = Typed & {
  /** What the title was when the person began to type. */
  replaces: string;
  /** The title differs from the task's, or a tag was added. */
  dirty: boolean;
  /** It was typed as a new row, though the server may have it by now. */
  isNew: boolean;
  /** The row is left for the editor: `onPress` follows. */
  opensEditor?: boolean;
  /** The row is not left: the person looks at another app, and types on. */
  staysOpen?: boolean;
};

export type TaskListRowProps = {
  task: RowTask;
  /** The colour of its list. */
  color?: string | null;
  /** It is being dragged. */
  isActive?: boolean;
  /** It is the title line of the editor, which holds the title itself. */
  onEditScreen?: boolean;
  /** The id of the folder in whose section it stands. */
  tasksInCard?: string;
  /** Drawn right of the check mark. */
  listIconComponent?: ReactElement | null;
  toggleComplete: (task: RowTask) => void;
  /** Gets the task with the title that was typed so far. */
  onPress?: (task: RowTask) => void;
  onLongPress?: (() => void) | null;
  /** Called when the row mounts. What it returns is called when the row goes. */
  handleInputRef?: (task: RowTask, row: TaskRowHandle) => unknown;
  onFocus: (event: FocusEvent, task: RowTask) => void;
  /** Called once for each focus, also when the row goes while it has the focus; and before with what `staysOpen`. */
  onBlur?: (change: RowBlur) => void;
  onContentChange?: (change: Typed & Tagged & { dirty: boolean }) => void;
  /** Return was pressed in a new row with a title. */
  onAddNext?: (after: RowTask) => void;
  /** A tag was picked while typing; `cards` is the whole new list. */
  updateTaskTags?: (change: Typed & Tagged & Pick<RowBlur, 'replaces'>) => void;
  navigateToTasksListScreen?: (task: RowTask) => void;
  navigateToCard?: (card: Tag) => void;
};
