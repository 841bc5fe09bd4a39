/*
 * Shows the task list of one sample folder, fed from the Redux store. An effect calls addTasks on
 * mount, and the selector reads the tasks under the same folder id that the container gets. The
 * context replaces the navigation for everything inside it with one built from `tell`, whose
 * result stands above the page.
 */
import { NavigationContext } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import type { RootState } from '@/core/store/types';
import { getTasksByCardIdJS } from '@/data/tasks/selectors';
import { TasksContainer } from '@/tasks/card/TasksContainer';
import { Color, Padding } from '@/ui/tokens';
import { Page } from '../Page';
import { addTasks, HOME, KITCHEN, navigationThatTells } from '../tasks';
import { useResult } from '../useResult';

export const title = "A folder's tasks";

export default function FolderTasks() {
  const { tell, result } = useResult();
  const tasks = useSelector((state: RootState) => getTasksByCardIdJS(state, KITCHEN.id));
  // The empty list matters: a render caused by changed tasks must not run addTasks again.
  useEffect(addTasks, []);

  return (
    <NavigationContext value={navigationThatTells(tell) as never}>
      {result}
      <Page>
        <View style={{ paddingVertical: Padding.BIG, backgroundColor: Color.VORLA_BRIGHT_SAND }}>
          <TasksContainer
            tasks={tasks}
            cardId={KITCHEN.id}
            cardTitle={KITCHEN.title}
            homeId={HOME.id}
            focusInput={EMPTY_FUNCTION}
          />
        </View>
      </Page>
    </NavigationContext>
  );
}
