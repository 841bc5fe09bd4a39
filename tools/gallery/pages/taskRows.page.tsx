/*
 * Shows the rows of one task list with their editor, next to section headers, a colour picker and
 * a sheet for choosing a list. The tasks come from the store, which an effect fills after the
 * first render; the rows then follow it through the selector. Navigation and choices made in the
 * pickers are reported through `tell`.
 */
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import { getTasksInListByIdJS } from '@/data/tasks/selectors';
import { startNewTask } from '@/data/tasks/startNewTask';
import { ColorPicker } from '@/tasks/rows/ColorPicker';
import { TaskListRow } from '@/tasks/rows/TaskListRow';
import { TaskListSectionHeader } from '@/tasks/rows/TaskListSectionHeader';
import { TasksPicker } from '@/tasks/rows/TasksPicker';
import { useTaskRows } from '@/tasks/rows/useTaskRows';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListTitle } from '@/ui/looks/listLook';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { Page, Section } from '../Page';
import { addTasks, HOME, navigationThatTells } from '../tasks';
import { useResult } from '../useResult';

export const title = 'Task rows and their editor';

const GREEN = '#02774E';
/**
 * Adds to 'spring', the same list id that the selector reads; with another id the new row would
 * not appear here. Both the button and the rows' `onAddNext` use it.
 */
const addRow = () => startNewTask({ tasksList: 'spring', home: HOME });

export default function TaskRows() {
  const { tell, result } = useResult();
  const picker = useRef<SnapSheetHandle>(null);
  const tasks = useSelector((state: RootState) => getTasksInListByIdJS(state, 'spring'));
  // `rowProps` is shared by all rows and is spread last, so it wins over a prop of the same name
  // set before it.
  const { rowProps } = useTaskRows({ navigation: navigationThatTells(tell), onAddNext: addRow });
  // The empty dependency list ties the filling to mounting. Without it, tasks would be added after
  // each render.
  useEffect(addTasks, []);

  // Only the second row gets a thumbnail; the others pass null. The counters are fixed at 5 and do
  // not follow the number of tasks. The 'Lists' button opens the picker by moving its sheet to
  // snap point 1, and a chosen list is reported by title, while `selectedId` stays 'spring'.
  return (
    <>
      {result}
      <Page>
        <TaskListSectionHeader title="Spring cleaning" color={GREEN} counter={5} />
        {tasks.map((task, index) => (
          <TaskListRow
            key={getTaskRowKey(task)}
            task={task}
            color={GREEN}
            listIconComponent={index === 1 ? <ListThumbnail color={GREEN} counter={5} /> : null}
            {...rowProps}
          />
        ))}
        <Section title="Open" row>
          <SelectorButton title="New row" onPress={addRow} />
          <SelectorButton title="Lists" onPress={() => picker.current?.snapTo(1)} />
        </Section>
        <TaskListSectionHeader title="Shopping" color="#EC543B" icon="🛒" />
        <TaskListSectionHeader {...TASKS_LISTS.unsorted} />
        <Section title="Colours">
          <ColorPicker onSelect={tell('onSelect')} />
        </Section>
      </Page>
      <TasksPicker
        pickerRef={picker}
        homeId={HOME.id}
        selectedId="spring"
        onTaskListChange={(list) => tell('onTaskListChange')(getListTitle(list))}
      />
    </>
  );
}
