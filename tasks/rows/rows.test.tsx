/*
 * Runs task rows against a store and checks what the user sees, which actions are sent and what
 * ends up stored. `Rows` connects the selectors, `useTaskRows` and `TaskListRow`, and `show`
 * renders it with given tasks. Most cases then type through the helpers and imitate the world
 * outside: `happen` brings in an answer or a change, and `tellPresence(false)` makes the user look
 * away. The order of these steps is often the very thing under test.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import { TextInput } from 'react-native';
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import * as alerts from '@/core/alerts/alerts';
import { DEAUTHENTICATE } from '@/core/session/actions';
import type { RootState } from '@/core/store/types';
import { homesCache } from '@/data/homes/actions';
import type { Task } from '@/data/records';
import { CREATE_TASK, createTask, deleteTask, NEW_TASK, TASK_ROW, taskRow } from '@/data/tasks/actions';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import { getTasksInListByIdJS, getTasksWithoutListJS } from '@/data/tasks/selectors';
import { startNewTask } from '@/data/tasks/startNewTask';
import { press, redrawScreen } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import {
  aNavigation,
  aTask,
  HOME,
  inDays,
  KITCHEN,
  leaveTitle,
  pressText,
  renderWithTasks,
  titleField,
  typeTitle,
} from '@/tools/jest/tasks';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListLook, getListTitle } from '@/ui/looks/listLook';
import { TaskListRow } from './TaskListRow';
import { useTaskRows } from './useTaskRows';

const navigation = aNavigation();
const addRow = () => startNewTask({ tasksList: 'spring', home: HOME });
const iconDrawn = jest.fn();
/**
 * The profiler calls `iconDrawn` with the task's id whenever it is rendered, which shows which
 * rows were drawn. `Rows` makes a new icon element each time, so the comparison in `TaskListRow`
 * is put to work as well.
 */
const Icon = ({ id }: { id: string }) => <Profiler id={id} onRender={iconDrawn} />;

function Rows({ list = 'spring' }: { list?: string | null }) {
  const tasks = useSelector((state: RootState) =>
    list ? getTasksInListByIdJS(state, list) : getTasksWithoutListJS(state, HOME.id),
  );
  // Submitting a new row adds the next one to the list "spring", whichever list is shown.
  const { rowProps } = useTaskRows({ navigation, onAddNext: () => addRow() });
  return tasks.map((task) => (
    <TaskListRow
      key={getTaskRowKey(task)}
      task={task}
      listIconComponent={<Icon id={task.id} />}
      {...rowProps}
    />
  ));
}

const show = (...tasks: Task[]) => renderWithTasks(<Rows />, tasks);

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test.each([
  [10, null],
  [9, '9 days'],
  [1, '1 day'],
  [0, 'Today'],
  [-1, '-1 day'],
])('a task due in %i days is marked %j', (days, text) => {
  show(aTask('Paint', { dueDate: inDays(days) }));
  // The pattern also finds "Today", as it contains "day". Where nothing matches, `null` is
  // compared, as for the task due in 10 days.
  expect(screen.queryByText(/day/)?.props.children ?? null).toBe(text);
});

// Outside the editor, the title of a done task opens it where that of an open task would start
// editing.
test('a done task shows no details, and its title opens it', () => {
  show(aTask('Paint', { done: true, description: 'Two coats' }));
  expect(screen.queryByText('Two coats')).toBeNull();
  pressText('Paint');
  expect(screen.getByLabelText('Description')).toHaveDisplayValue('Two coats');
});

test('ticking one task draws no other row again', () => {
  const { stored } = show(aTask('Paint'), aTask('Sweep'), aTask('Dust'));
  // The first render draws all three icons, so those calls are cleared before the tick.
  iconDrawn.mockClear();
  press('Sweep');
  expect(stored('Sweep')?.done).toBe(true);
  expect(iconDrawn.mock.calls.map(([id]) => id)).toEqual(['Sweep']);
});

test('too long a title is refused aloud', () => {
  const alert = jest.spyOn(alerts, 'showPlainAlert').mockReturnValue();
  show();
  act(addRow);
  // The limit itself is accepted; one character more is refused, with a single alert, and the
  // field keeps the 150.
  typeTitle('a'.repeat(150));
  typeTitle('a'.repeat(151));
  expect(titleField()).toHaveDisplayValue('a'.repeat(150));
  expect(titleField().props.maxLength).toBe(151);
  expect(alert.mock.calls).toEqual([
    [{ title: '', message: 'The task title can be max 150 characters long' }],
  ]);
});

test('Return creates a new row after the last open task and starts the next, which goes if it is left empty', () => {
  const { sent } = show(aTask('Paint'), aTask('Dust', { done: true }));
  act(addRow);
  typeTitle('Sweep');
  const first = titleField();
  // Submitting comes before the blur, as on a device. The blur ends the state of being new, and
  // after it the row would no longer ask for the next one.
  fireEvent(first, 'submitEditing');
  fireEvent(first, 'blur');
  // Spaces alone count as empty once trimmed, so this row is dropped.
  typeTitle('  ');
  leaveTitle();

  expect(sent(CREATE_TASK.FETCH)).toMatchObject([
    { homeId: 'home', payload: { title: 'Sweep', tasksList: 'spring', prevTask: 'Paint' } },
  ]);
  // Paint, Sweep and Dust remain. The new task follows Paint and not the done Dust, as `prevTask`
  // shows.
  expect(screen.getAllByRole('checkbox')).toHaveLength(3);
});

// The check mark carries the typed title as its label, so it can be found by it. `toggle` leaves
// the field first, which creates the task.
test('a new row is saved as soon as it is ticked', () => {
  const { sent } = show();
  act(addRow);
  typeTitle('Sweep');
  press('Sweep');
  expect(sent(CREATE_TASK.FETCH)).toMatchObject([{ payload: { title: 'Sweep' } }]);
  expect(screen.getByText('Sweep')).toBeTruthy();
});

test('a title is saved when its writer looks at another app, and goes on from the same place', () => {
  const { happen, sent, stored } = show();
  act(addRow);
  typeTitle('Sweep');
  const lookAway = () => act(() => tellPresence(false));
  lookAway();
  // Looking away again finds the title equal to the one last saved and no tag added, so no second
  // request is sent.
  lookAway();
  const { taskId: localId } = sent(CREATE_TASK.FETCH)[0].payload;
  // The answer swaps the local id for "7" while the field is still open.
  happen(createTask.success({ task: aTask('Sweep', { id: '7' }), localId }));
  expect([sent(CREATE_TASK.FETCH).length, titleField().props.value]).toEqual([1, 'Sweep']);
  leaveTitle();
  // The title left behind is the stored one, so leaving has nothing to update.
  expect(sent(TASK_ROW.UPDATE)).toEqual([]);

  pressText('Sweep');
  typeTitle('Sweep the');
  lookAway();
  typeTitle('Sweep the yard');
  leaveTitle();
  // Each save becomes the base of the following one: the second update replaces "Sweep the", not
  // the "Sweep" that stood there when the field was entered.
  expect(sent(TASK_ROW.UPDATE)).toMatchObject([
    { payload: { title: 'Sweep the' }, replaces: { title: 'Sweep' } },
    { payload: { title: 'Sweep the yard' }, replaces: { title: 'Sweep the' } },
  ]);
  expect(stored('7')?.title).toBe('Sweep the yard');
});

// A row stays new until its field is left, even if its task has been created meanwhile. That is
// why Return still adds a row, and why emptying it removes the task by its server id.
test('a new row that the server has by now is still followed by the next, and goes if it is left empty', () => {
  const { happen, sent } = show();
  act(addRow);
  typeTitle('Sweep');
  act(() => tellPresence(false));
  const { taskId: localId } = sent(CREATE_TASK.FETCH)[0].payload;
  happen(createTask.success({ task: aTask('Sweep', { id: '7' }), localId }));
  const typed = titleField();
  fireEvent(typed, 'submitEditing');
  expect(screen.getAllByRole('checkbox')).toHaveLength(2);

  fireEvent.changeText(typed, '');
  fireEvent(typed, 'blur');
  expect(sent(NEW_TASK.REMOVE)).toMatchObject([{ id: '7' }]);
});

test('what is typed outlasts the answer of the server and a change from elsewhere', () => {
  const { happen, sent, stored } = show();
  act(addRow);
  typeTitle('Sweep');
  leaveTitle();
  const localId = sent(CREATE_TASK.FETCH)[0].payload.taskId;

  pressText('Sweep');
  typeTitle('Sweep the yard');
  happen(createTask.success({ task: aTask('Sweep', { id: '7' }), localId }));
  // The stored title becomes "Rake" under an open field. The new description appears at once,
  // while the focused field keeps showing its draft.
  happen(taskRow.update({ task: stored('7') as Task, payload: { title: 'Rake', description: 'By Friday' } }));
  expect(screen.getByText('By Friday')).toBeTruthy();
  leaveTitle();

  expect(stored('7')?.title).toBe('Sweep the yard');
  // Typing over a task that was still waiting for its answer must not create it twice.
  expect(sent(CREATE_TASK.FETCH)).toHaveLength(1);
});

// Focusing makes a draft equal to the title it covers. On leaving, such an untouched draft gives
// way to the current title, so "Varnish" is neither overwritten nor sent again.
test('a field that was only visited does not undo a new title from elsewhere', () => {
  const { happen, stored } = show(aTask('Paint'));
  pressText('Paint');
  fireEvent(titleField(), 'focus');
  happen(taskRow.update({ task: aTask('Paint'), payload: { title: 'Varnish' } }));
  leaveTitle();
  expect(stored('Paint')?.title).toBe('Varnish');
});

test('a title says which one it replaces, whatever has come from elsewhere since; that of a deleted task is kept', () => {
  const { happen, sent, stored } = show(aTask('Paint'), aTask('Sweep'));
  pressText('Paint');
  typeTitle('Paint the door');
  happen(taskRow.update({ task: aTask('Paint'), payload: { title: 'Varnish' } }));
  leaveTitle();
  // `replaces` is taken when the field is entered. It names "Paint", although the store holds
  // "Varnish" by the time of saving.
  expect(sent(TASK_ROW.UPDATE).at(-1)).toMatchObject({
    payload: { title: 'Paint the door' },
    replaces: { title: 'Paint' },
  });

  pressText('Sweep');
  typeTitle('Sweep the stairs');
  // The task goes while its title is being typed. It is expected back under the same id, with the
  // typed title and its list.
  happen(deleteTask.success({ id: 'Sweep' }));
  expect(stored('Sweep')).toMatchObject({ title: 'Sweep the stairs', tasksList: 'spring' });
});

// The session's end and the unmounting both come upon an open field, and together they may send
// one create. Once a blur has run, `visit` is empty and another does nothing.
test('a new row that closes as the session ends is saved once, before that', () => {
  const { happen, sent } = show();
  act(addRow);
  typeTitle('Nails');
  happen(requestAction(DEAUTHENTICATE)());
  redrawScreen(null);
  expect(sent(CREATE_TASK.FETCH)).toHaveLength(1);
});

// No blur event is fired here: the save comes from the cleanup of the effect in `useRowTitle`.
test('a row that is taken off the screen while it is typed in is saved', () => {
  const { stored } = show(aTask('Paint'));
  pressText('Paint');
  typeTitle('Paint the door');
  redrawScreen(null);
  expect(stored('Paint')?.title).toBe('Paint the door');
});

// Both a row in a list and an unsorted one are tried. The task must still carry its home after
// that home has been deleted.
test.each(['spring', null])('what is typed in a new row (list: %s) outlives the home', (list) => {
  const { happen, sent, stored } = renderWithTasks(<Rows list={list} />, []);
  act(() => startNewTask({ tasksList: list, home: HOME }));
  typeTitle('Nails');
  happen(homesCache.deleteHome({ id: HOME.id }));
  const [{ payload }] = sent(CREATE_TASK.FETCH);
  expect(stored(payload.taskId)).toMatchObject({ title: 'Nails', home: HOME });
});

// An empty title leads to a question and not to an update. Choosing "Delete" there removes the
// task from the store.
test('an emptied title is never saved: the task can be deleted instead', () => {
  const { sent, stored } = show(aTask('Paint'));
  pressText('Paint');
  typeTitle('');
  leaveTitle();
  expect(screen.getByText('Title is missing')).toBeTruthy();
  expect(sent(TASK_ROW.UPDATE)).toEqual([]);
  pressText('Delete');
  expect(stored('Paint')).toBeUndefined();
});

test('a tag that is offered is added once, and a new row is created with it', () => {
  const { sent } = show();
  act(addRow);
  // The mock reports a position at once, with 500 as the distance from the top, which is what the
  // suggestions read.
  jest.mocked(TextInput.prototype.measureInWindow).mockImplementation((report) => report(0, 500, 300, 20));
  // The first round adds the folder. In the second the task has it already, so picking changes the
  // text and leaves the cards alone; the title then holds "Kitchen" twice and the request one
  // card.
  for (const text of ['Air the kit', 'Air the Kitchen kit']) {
    typeTitle(text);
    fireEvent.press(screen.getAllByLabelText('Kitchen').at(-1) as never);
  }
  leaveTitle();
  expect(sent(CREATE_TASK.FETCH)).toMatchObject([
    { cards: [KITCHEN], payload: { title: 'Air the Kitchen Kitchen ' } },
  ]);
});

// #02774E is 2, 119, 78 in decimal, the colour expected behind the count. An emoji gets the same
// colour at a tenth of its strength; a picture or a perspective's icon gets no ground.
test.each([
  ['the count on the colour', {}, 'rgba(2,119,78,1)', '0'],
  ['an emoji on a tint', { icon: '🛒' }, 'rgba(2,119,78,0.1)', '🛒'],
  ['a picture alone', { icon: '🛒', image: { smallUrl: 'https://example.com/a.png' } }, undefined, ''],
  ["a perspective's icon alone", TASKS_LISTS.all, undefined, ''],
])('a thumbnail shows %s', (_, look, ground, text) => {
  renderWithTasks(<ListThumbnail color="#02774E" {...look} />, []);
  const thumbnail = screen.getByTestId('ListThumbnail', { includeHiddenElements: true });
  expect(thumbnail).toHaveStyle({ backgroundColor: ground });
  expect(thumbnail).toHaveTextContent(text);
});

// JSON drops functions, so a title kept as one would not survive being stored, and 99 stands in
// for an icon that is no longer right. Both are expected to come from `TASKS_LISTS` again.
test('a stored perspective gets back its title and its icon', () => {
  const stored = JSON.parse(JSON.stringify({ ...TASKS_LISTS.overdue, icon: 99 }));
  expect([getListTitle(stored), getListLook(stored).icon]).toEqual(['Overdue', TASKS_LISTS.overdue.icon]);
});
