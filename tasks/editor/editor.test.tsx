/*
 * Drives the task editor the way a person would, then checks what the store holds and which
 * actions were sent. One helper opens a stored task, another a new row that has only a local id,
 * and both hand on the tools of the rendered app: happen plays in what others or the server do,
 * sent gives the actions of one type, stored the task as it is now. A typical test types or picks
 * something, lets something happen meanwhile, leaves the editor and looks at the result. Timers
 * are faked before each test, so delays run when a test advances them.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { client } from '@/core/request/client';
import { getState } from '@/core/store/storeRef';
import type { Task } from '@/data/records';
import {
  CREATE_TASK,
  createTask,
  createTasksList,
  deleteTask,
  setCreatedTaskId,
  TASK_ROW,
  taskRow,
  UPDATE_TASK,
} from '@/data/tasks/actions';
import { getCreatedTaskId, getTasksInListByIdJS } from '@/data/tasks/selectors';
import { startNewTask } from '@/data/tasks/startNewTask';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { pressBack } from '@/tools/jest/backButton';
import { press, stepUp, wait } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import {
  aNavigation,
  aTask,
  HOME,
  inDays,
  KITCHEN,
  pressText,
  renderWithTasks,
  typeTitle,
} from '@/tools/jest/tasks';
import { finishEdits } from '@/ui/forms/edits';
import { getPopup } from '@/ui/popups/context';
import { openTaskEditor } from './openTaskEditor';
import { getReminderChoices, getTimeLeftText } from './parts/form';

const navigation = aNavigation();
/**
 * The caller must pass the task as the store has it, since the editor takes its id and home from
 * this object.
 */
const open = (task: Task) => act(() => openTaskEditor({ task, navigation }));
/**
 * Leaving saves asynchronously, so the act is awaited; without that the checks would run before
 * the promises of the save have settled.
 */
const leave = () => act(async () => press('Tasks'));
/**
 * Counts hidden elements too, so an editor that is covered by a popup is still found as open.
 */
const isOpen = () => screen.queryByTestId('EditTaskScreen', { includeHiddenElements: true }) !== null;
const describeAs = (text: string) => fireEvent.changeText(screen.getByLabelText('Description'), text);

/**
 * The fields are part of the task before it is stored, so the editor takes them for the unedited
 * state and not for changes.
 */
function edit(fields?: Partial<Task>) {
  const task = aTask('Paint', fields);
  const app = renderWithTasks(null, [task]);
  open(task);
  return app;
}

/**
 * The new row stands second in the list, after Paint, hence the index 1. Its local id is returned
 * because the tests follow the row by it, also after the server has answered with another.
 */
function editNewRow() {
  const app = renderWithTasks(null, [aTask('Paint')]);
  act(() => startNewTask({ tasksList: 'spring', home: HOME }));
  const task = getTasksInListByIdJS(getState(), 'spring')[1] as Task;
  open(task);
  return { ...app, localId: task.id };
}

/**
 * Works only while the editor shows the list Spring, which it checks first, so a test can call it
 * once for a task that starts there.
 */
function chooseList(title: string) {
  press(/^List/);
  expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('Spring');
  press(title);
}

/**
 * Leaves the tag overlay open, for tests in which the person is still choosing. The tag has a
 * title but no id until the mutation answers, so a test that saves it must mock client.mutate
 * first.
 */
function chooseNewTag(title: string) {
  press(/^Tagged/);
  const field = screen.getByTestId('TaggingOverlay.TagTextField');
  fireEvent(field, 'focus');
  fireEvent.changeText(field, title);
  press('Create');
}

/**
 * Going back closes just the overlay here; the editor stays open with the new tag in its form.
 */
function addNewTag(title: string) {
  chooseNewTag(title);
  act(() => void pressBack());
}

beforeEach(() => jest.useFakeTimers());
// Puts back client.mutate where a test has replaced it, so that its answer does not leak into the
// next test.
afterEach(() => jest.restoreAllMocks());

// A reminder is offered if its own day is tomorrow or later. For 31 December, one day before is
// the 30th, which is 1 day away, so it is offered; for the 30th it would be today, 0 days away,
// and is not. The late hour shows that calendar days are counted: at 23:30 the 30th is half an
// hour away and still reads as 1 day.
test.each([
  ['2030-12-28', ['none'], null],
  ['2030-12-29', ['none'], 'Due today'],
  ['2030-12-30', ['none'], 'Due in 1 day'],
  ['2030-12-31', ['none', 'day'], 'Due in 2 days'],
  ['2031-01-06', ['none', 'day', 'week'], 'Due in 8 days'],
  ['2031-01-30', ['none', 'day', 'week', 'month'], 'Due in 1 month, 1 day'],
])('late on 29 December, a task due %s can remind %j', (dueDate, choices, footer) => {
  jest.setSystemTime(new Date(2030, 11, 29, 23, 30));
  expect([getReminderChoices(dueDate), getTimeLeftText(dueDate)]).toEqual([choices, footer]);
});

// In the second case there is unsaved text, and going back discards it; the unmounting editor then
// finds nothing left to save.
test.each([
  ['left unchanged', leave],
  [
    'closed by the system',
    async () => {
      describeAs('Two coats');
      expect(hasUnsavedWork()).toBe(true);
      act(() => void pressBack());
    },
  ],
])('nothing is saved when it is %s', async (_, close) => {
  const { sent } = edit();
  await close();
  expect([isOpen(), hasUnsavedWork(), sent(TASK_ROW.UPDATE)]).toEqual([false, false, []]);
});

test('a move and an edit in one visit both stay, and so does what another person changed meanwhile', async () => {
  const { happen, sent, stored } = edit();
  describeAs('Two coats');
  chooseList('Shopping');
  // Marks the task done in the store while the editor holds its own changes. The save lays just
  // the edited fields over the stored task, so done must survive.
  happen(taskRow.update({ task: aTask('Paint'), payload: { done: true } }));
  await leave();

  const edited = { description: 'Two coats', done: true };
  // The move is sent first and still carries the old list, with the edited fields already in it;
  // the update that follows carries the new list.
  expect(sent(TASK_ROW.MOVE_TO_LIST)).toMatchObject([
    { task: { ...edited, tasksList: 'spring' }, newTaskListId: 'shopping' },
  ]);
  expect(sent(TASK_ROW.UPDATE).at(-1)).toMatchObject({ task: { tasksList: 'shopping' } });
  expect(stored('Paint')).toMatchObject({ ...edited, tasksList: 'shopping' });
});

// Three cases: saving while the editor stays open, saving as it is unmounted by another modal
// screen, and a title that cannot be saved. In the last, the description is saved with the old
// title, and the empty title is kept as an unsaved edit that is there again on reopening.
test('what was typed is saved out of sight, and when another screen takes the place of the editor; what cannot be shows again', () => {
  const { stored } = edit();
  describeAs('One coat');
  act(() => finishEdits({ onlyOpen: true }));
  expect([isOpen(), stored('Paint')?.description]).toEqual([true, 'One coat']);

  const cover = () => act(() => getPopup().showModalScreen({ renderModalScreen: () => null }));
  describeAs('Two coats');
  cover();
  expect([isOpen(), stored('Paint')?.description]).toEqual([false, 'Two coats']);

  open(stored('Paint') as Task);
  pressText('Paint');
  typeTitle('');
  describeAs('Three coats');
  cover();
  expect(stored('Paint')).toMatchObject({ title: 'Paint', description: 'Three coats' });
  open(stored('Paint') as Task);
  expect(hasUnsavedWork()).toBe(true);
  // Going back drops the kept title, which would otherwise count as unsaved work for good.
  act(() => void pressBack());
  expect(hasUnsavedWork()).toBe(false);
});

test('out of sight, what was typed is saved, and a due date that is being picked waits for its button', async () => {
  const { stored } = edit({ dueDate: '2030-05-03' });
  describeAs('Two coats');
  press(/^Due date/);
  // Moves the picker from 2030 to 2031. The form learns of it when the button is pressed, so the
  // save out of sight still has the old year.
  stepUp();
  act(() => {
    tellPresence(false);
    finishEdits({ onlyOpen: true });
  });
  expect(stored('Paint')).toMatchObject({ description: 'Two coats', dueDate: '2030-05-03' });
  pressText('Done');
  await leave();
  expect(stored('Paint')).toMatchObject({ description: 'Two coats', dueDate: '2031-05-03' });
});

test('a new tag is saved out of sight beside what others have added, while the person goes on choosing', async () => {
  const attic = { id: 'attic', title: 'Attic' };
  const shed = { id: 'shed', title: 'Shed' };
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: { cards: [shed] } });
  const { happen, stored } = edit({ cards: [KITCHEN] });
  chooseNewTag('Shed');
  // Others add Attic after the overlay was opened with Kitchen alone.
  happen(taskRow.update({ task: aTask('Paint'), payload: { cards: [KITCHEN, attic] } }));
  await act(async () => tellPresence(false));
  // The editor opened with Kitchen and was left with Kitchen and Shed, while the store has Kitchen
  // and Attic. The person's tags come first, and Attic follows because it was neither shown at the
  // start nor picked.
  expect(stored('Paint')).toMatchObject({ cards: [KITCHEN, shed, attic] });
  expect(screen.getByLabelText('Search or create tag')).toBeOnTheScreen();
});

// Until the person types, the field follows the store; from then on it keeps the typed text. The
// update names Two coats as replaced, the text shown when typing began, and not the later one, so
// a conflict with others can be told.
test('the editor follows what others write, and hands over what it showed when the person began', async () => {
  const { happen, sent } = edit({ description: 'One coat' });
  const others = (description: string) =>
    happen(taskRow.update({ task: aTask('Paint'), payload: { description } }));
  others('Two coats');
  expect(screen.getByLabelText('Description')).toHaveProp('value', 'Two coats');
  describeAs('Two coats, white');
  others('Two coats on the door');
  expect(screen.getByLabelText('Description')).toHaveProp('value', 'Two coats, white');
  await leave();
  expect(sent(TASK_ROW.UPDATE).at(-1)).toMatchObject({
    payload: { description: 'Two coats, white' },
    replaces: { description: 'Two coats' },
  });
});

// The save finds no stored task and first brings back the copy that the editor kept. The reminder
// and the list were not edited, so they show that the whole task returned.
test('a task that others take away while it is edited is saved as itself: they may only have moved it', async () => {
  const { happen, stored } = edit({ reminder: 'day' });
  describeAs('Two coats');
  happen(deleteTask.success({ id: 'Paint' }));
  await leave();
  const edited = { description: 'Two coats', reminder: 'day', tasksList: 'spring' };
  expect(stored('Paint')).toMatchObject({ id: 'Paint', ...edited, changed: { description: '' } });
});

test('a reminder that has fired blocks nothing, until the date is changed', async () => {
  // Due in 3 days with a reminder a week before: its day was 4 days ago.
  const late = { dueDate: inDays(3), reminder: 'week' };
  const { stored } = edit(late);
  // Ticking it off touches neither date nor reminder, so the late reminder is not checked and the
  // save goes through.
  fireEvent.press(screen.getByRole('checkbox'));
  await leave();
  expect(stored('Paint')).toMatchObject({ ...late, done: true });

  open(stored('Paint') as Task);
  press(/^Due date/);
  // Confirming the picker checks the reminder even if the day is the same, and brings up the
  // warning. Edit leads on to the reminder picker, where a week no longer fits but a day does, as
  // 3 - 1 leaves 2 days.
  pressText('Done');
  pressText('Edit');
  expect(screen.queryByLabelText('One week before')).toBeNull();
  press('One day before');
  await leave();
  expect(stored('Paint')?.reminder).toBe('day');
});

test('the reminder goes with the due date', async () => {
  const { stored } = edit({ dueDate: inDays(3), reminder: 'day' });
  press(/^Due date/);
  pressText('Remove date');
  await leave();
  expect(stored('Paint')).toMatchObject({ dueDate: null, reminder: null });
});

test('a new row is created under its own id, in the list that was chosen', async () => {
  const { localId, sent, stored } = editNewRow();
  typeTitle('Nails');
  chooseList('Shopping');
  await leave();

  // The server does not know the row yet, so the chosen list travels in the creating request and
  // no move is sent.
  expect(sent(CREATE_TASK.FETCH)).toMatchObject([
    { payload: { taskId: localId, title: 'Nails', tasksList: 'shopping' } },
  ]);
  expect(sent(TASK_ROW.MOVE_TO_LIST)).toEqual([]);
  expect(stored(localId)).toMatchObject({ title: 'Nails', tasksList: 'shopping' });
});

// Leaving without a title gives a warning, and Cancel returns to the editor. The server's id then
// arrives while it is open, and the next save must go to task 7 instead of the local id.
test('a task that the server answers for after a warning is updated, not made again', async () => {
  const { happen, localId, sent, stored } = editNewRow();
  describeAs('Two coats');
  await leave();
  pressText('Cancel');
  expect(getCreatedTaskId(getState())).toBe(localId);

  happen(setCreatedTaskId({ createdTaskId: '7' }));
  happen(createTask.success({ task: aTask('Nails', { id: '7' }), localId }));
  typeTitle('Screws');
  await leave();
  expect(stored('7')).toMatchObject({ title: 'Screws', description: 'Two coats' });
  // The mark for the task being created is cleared on closing, so that it cannot lead a later
  // editor to the wrong task.
  expect([sent(CREATE_TASK.FETCH), getCreatedTaskId(getState())]).toEqual([[], null]);
});

test('what could not be saved in a new task shows again under the id that the server has given it', () => {
  const { happen, localId, stored } = editNewRow();
  describeAs('Two coats');
  act(() => getPopup().showModalScreen({ renderModalScreen: () => null }));
  // The description stays unsaved, as the row has no title when the editor is covered. The answer
  // to this request then moves the edit from the local id to 7.
  happen(createTask.fetch({ homeId: HOME.id, type: 'task', payload: { taskId: localId, title: 'Nails' } }));
  happen(createTask.success({ task: aTask('Nails', { id: '7' }), localId }));
  // Without the localId, the id 7 is all that can lead to the typed text.
  open({ ...stored('7'), localId: undefined } as Task);
  expect(screen.getByLabelText('Description')).toHaveProp('value', 'Two coats');
});

test('a chosen list stays chosen when the server gives it its id', async () => {
  const { happen, stored } = edit();
  const tasksList = { id: 'LocalID-1', title: 'Autumn', home: HOME, tasks: [] };
  happen(createTasksList.fetch({ tasksList }));
  chooseList('Autumn');
  // The form still holds LocalID-1; on saving it is looked up and becomes autumn. An id that is
  // not found would leave the task in Spring.
  happen(createTasksList.success({ tasksList: { ...tasksList, id: 'autumn' }, localId: tasksList.id }));
  const shown = screen.getByLabelText(/^List/).props.accessibilityLabel;
  await leave();
  expect([shown, stored('Paint')?.tasksList]).toEqual(['List, Autumn', 'autumn']);
});

test('a new row that is left without a title is gone', async () => {
  const { localId, stored } = editNewRow();
  describeAs('Two coats');
  await leave();
  pressText('Leave');
  expect([isOpen(), stored(localId)]).toEqual([false, undefined]);
});

test('the chip of a new tag saves the task, also with the tags of others, and opens the folder made for it', async () => {
  jest
    .spyOn(client, 'mutate')
    .mockResolvedValue({ data: { cards: [{ id: 'shed', title: 'Shed', home: 'home' }] } });
  const { happen, stored } = edit({ cards: [KITCHEN] });
  addNewTag('Shed');
  // Others have removed Kitchen and added Attic. Kitchen was there at the start and is gone from
  // the store, so it stays away though the editor still shows it: Shed and Attic remain.
  happen(taskRow.update({ task: aTask('Paint'), payload: { cards: [{ id: 'attic', title: 'Attic' }] } }));
  await act(async () => press('Shed'));
  // The folder is opened in a timeout after the editor has closed, so the timers must run before
  // push is checked.
  wait(0);

  expect(stored('Paint')?.cards?.map(({ id }) => id)).toEqual(['shed', 'attic']);
  expect(navigation.push).toHaveBeenCalledWith('Card', { id: 'shed', title: 'Shed', home: 'home' });
});

test.each([
  ['fails', () => Promise.reject(new Error('No network'))],
  ['is never answered', () => new Promise<never>(() => {})],
])('the rest is saved and the loss is told when the request for a new tag %s', async (_, answer) => {
  jest.spyOn(client, 'mutate').mockImplementation(answer);
  const { sent, stored } = edit({ cards: [KITCHEN] });
  addNewTag('Shed');
  describeAs('Two coats');
  await leave();
  // It does not wait for the tag, as the editor may be opened again.
  expect(stored('Paint')).toMatchObject({ description: 'Two coats' });
  // By now a request that is never answered must count as failed too.
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(sent(UPDATE_TASK.ERROR)).toHaveLength(1);
  // Shed never got an id and is left out, while Kitchen and the description stay.
  expect(stored('Paint')).toMatchObject({ description: 'Two coats', cards: [KITCHEN] });
  expect(isOpen()).toBe(false);
});

test('deleting asks nothing', () => {
  const { stored } = edit();
  pressText('Delete this task');
  expect([isOpen(), stored('Paint')]).toEqual([false, undefined]);
});
