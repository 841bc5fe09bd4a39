import { isLocalId } from '@/core/localIds';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { Task } from '@/data/records';
import { fetchTasksActions, setCreatedTaskId, tasksLists } from '@/data/tasks/actions';
import { getPopup } from '@/ui/popups/context';
import { EditTaskScreen } from './EditTaskScreen';

export type OpenTaskEditorOptions = { task: Task; navigation: ScreenNavigation };

/**
 * Shows the editor over the app, and asks for what others have written in the task meanwhile. A task that is not saved yet
 * is marked, so that the editor learns its real id.
 */
export function openTaskEditor({ task, navigation }: OpenTaskEditorOptions) {
  if (isLocalId(task.id)) dispatch(setCreatedTaskId({ createdTaskId: task.id }));
  else {
    // Both, as they may have moved it.
    dispatch(tasksLists.fetch());
    dispatch(fetchTasksActions.fetch({ homeId: task.home?.id, crowListId: null }));
  }
  getPopup().showModalScreen({
    renderModalScreen: () => (
      <EditTaskScreen key={task.id} task={task} homeId={task.home?.id ?? ''} navigation={navigation} />
    ),
  });
}
