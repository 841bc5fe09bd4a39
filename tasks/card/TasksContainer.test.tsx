/*
 * Renders the plate of one folder against a store and follows what a person does on it: ticking,
 * folding, adding, choosing a list and cancelling. The tests check the rows on the screen by their
 * labels, and the actions that were sent. The network is replaced by a client that fails, so an
 * answer of the server is played by dispatching its success action.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import { client } from '@/core/request/client';
import type { RootState } from '@/core/store/types';
import type { Task } from '@/data/records';
import { CREATE_TASK, createTask, NEW_TASK, TASK_ROW, UPDATE_TASKS } from '@/data/tasks/actions';
import { getTasksByCardIdJS } from '@/data/tasks/selectors';
import { startNewTask } from '@/data/tasks/startNewTask';
import { press, wait } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import {
  aNavigation,
  aTask,
  HOME,
  KITCHEN,
  leaveTitle,
  renderWithTasks,
  typeTitle,
} from '@/tools/jest/tasks';
import { TasksContainer } from './TasksContainer';

const navigation = aNavigation();
const mutate = jest.spyOn(client, 'mutate');

/**
 * Reads the tasks from the store instead of taking them as props, so that a dispatched action
 * comes back to the plate as new rows.
 */
function Kitchen() {
  const tasks = useSelector((state: RootState) => getTasksByCardIdJS(state, KITCHEN.id));
  return (
    <NavigationContext value={navigation as never}>
      <TasksContainer
        tasks={tasks}
        cardId="kitchen"
        cardTitle="Kitchen"
        homeId="home"
        focusInput={() => {}}
      />
    </NavigationContext>
  );
}

const show = (...tasks: Task[]) =>
  renderWithTasks(
    <Kitchen />,
    tasks.map((task) => ({ ...task, cards: [KITCHEN] })),
  );
/**
 * The labels in the order of the screen, so a test on them also checks the sorting.
 */
const rows = () => screen.queryAllByRole('checkbox').map(({ props }) => props.accessibilityLabel);

beforeEach(() => {
  jest.useFakeTimers();
  // The reset drops the calls of the test before, which would otherwise be counted in this one.
  mutate.mockReset().mockRejectedValue(new Error('No network'));
});

test('the tasks that the server knows are marked as seen, once', () => {
  const { sent } = show(aTask('Paint'), aTask('Dust', { id: 'LocalID-1' }));
  press('Paint');
  // `toMatchObject` also compares the length of an array, so a second action would fail here, as
  // would the local id of Dust.
  expect(sent(UPDATE_TASKS.UPDATE_VIEW_STATUS)).toMatchObject([{ tasksIds: ['Paint'] }]);
  expect(mutate.mock.calls).toMatchObject([[{ variables: { ids: ['Paint'] } }]]);
});

test('the last tick folds the plate, which then unfolds with the done tasks', () => {
  show(aTask('Paint'), aTask('Dust'));
  press('Paint');
  wait(1000);
  expect(rows()).toEqual(['Dust']);
  expect(screen.getByText('See 1 completed')).toBeTruthy();
  press('Dust');
  expect(screen.queryByText('Add')).toBeNull();
  wait(1000);

  // The label of the header counts the open tasks. None is left, so unfolding shows the done ones
  // at once.
  press('Tasks, 0');
  expect(rows()).toEqual(['Paint', 'Dust']);
  press('Hide completed');
  expect(rows()).toEqual([]);
});

test('a folded plate unfolds for a new row', () => {
  show(aTask('Paint'));
  press('Hide');
  // The row comes from outside the plate, not from its own button, and so can arrive while the
  // plate is folded.
  act(() => startNewTask({ home: HOME, cards: [KITCHEN] }));
  expect(rows()).toEqual(['Paint', 'Write new task']);
});

test('a task is added with its tag to the list that was chosen, also in a home without unsorted tasks', () => {
  const { sent } = show(aTask('Paint'));
  press('Add');
  typeTitle('Nails');
  press('List, Unsorted Tasks');
  // The sheet is snapped open by a timeout after it is mounted, so the clock has to move before a
  // list can be pressed.
  wait(150);
  press('Shopping');
  expect(screen.getByLabelText('List, Shopping')).toBeTruthy();
  leaveTitle();
  // Exactly one task is created, with the chosen list already in it.
  expect(sent(CREATE_TASK.FETCH)).toMatchObject([
    { cards: [KITCHEN], payload: { title: 'Nails', tasksList: 'shopping' } },
  ]);
});

test('Cancel creates nothing', () => {
  const { sent } = show(aTask('Paint'));
  press('Add');
  typeTitle('Nails');
  press('Cancel');
  expect([rows(), sent(CREATE_TASK.FETCH)]).toEqual([['Paint'], []]);
});

test('a new row that the server has by now can still be given a list, and be cancelled', () => {
  const { happen, sent, stored } = show(aTask('Paint'));
  press('Add');
  typeTitle('Nails');
  // Has the typed title sent while its field keeps the focus, so the buttons for adding stay in
  // place.
  act(() => tellPresence(false));
  const { taskId: localId } = sent(CREATE_TASK.FETCH)[0].payload;
  happen(createTask.success({ task: aTask('Nails', { id: '7', tasksList: null }), localId }));

  press('List, Unsorted Tasks');
  wait(150);
  press('Shopping');
  expect(sent(TASK_ROW.MOVE_TO_LIST)).toMatchObject([{ task: { id: '7' }, newTaskListId: 'shopping' }]);
  typeTitle('Nails and screws');
  press('Cancel');
  // Cancelling now has to remove a task that is stored under the id of the server, not only a
  // local row.
  expect([rows(), stored('7')]).toEqual([['Paint'], undefined]);
  expect(sent(NEW_TASK.REMOVE)).toMatchObject([{ id: '7' }]);
});

test('a row names its list, which opens in the Tasks tab, and neither the folder nor "Unsorted Tasks"', () => {
  show(aTask('Paint'), aTask('Dust', { tasksList: null }));
  // The folder is passed in as `cardTitle`, and still must not be written on the plate.
  expect(screen.queryByText(/Kitchen|Unsorted/, { includeHiddenElements: true })).toBeNull();
  fireEvent.press(screen.getByText('Spring'));
  expect(navigation.navigate).toHaveBeenCalledWith('TasksLists', { tasksList: 'spring', homeId: 'home' });
});
