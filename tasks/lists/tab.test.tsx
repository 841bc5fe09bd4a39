/*
 * Runs the whole tasks tab against a store and checks what a person sees and which requests are
 * sent. It covers the rows of the overview, the opening and closing of the panel, route
 * parameters, and new lists that have only a local id. `renderTasksTab` builds the household;
 * `happen` then plays in changes from outside, and `sent` gives the actions of one type. Timers
 * are fake, so animations and delays end only when a test moves the clock.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { dayjs } from '@/core/dates/dayjs';
import { home, homesCache } from '@/data/homes/actions';
import { RECENT } from '@/data/quickStart/actions';
import {
  CREATE_TASKS_LISTS,
  createTasksList,
  TASK_ROW,
  TASKS,
  TASKS_LISTS,
  tasksLists,
} from '@/data/tasks/actions';
import { getActiveTasksTab, getTasksListJS } from '@/data/tasks/selectors';
import { pressBack } from '@/tools/jest/backButton';
import { press, wait } from '@/tools/jest/popups';
import { aTask, HOME, inDays, pressText, titleField, typeTitle } from '@/tools/jest/tasks';
import { aList, COTTAGE, type Household, renderTasksTab, settle } from '@/tools/jest/tasksTab';

/**
 * No list, and by default the home that `aTask` gives; `fields` comes last, so it can set another
 * home.
 */
const unsorted = (title: string, fields = {}) => aTask(title, { tasksList: null, ...fields });
const overdue = { dueDate: inDays(-3) };
const SPRING = aList('Spring', { tasks: [aTask('Paint')] });
const BOAT = aList('Boat', {
  home: COTTAGE,
  tasks: [aTask('Tar', { tasksList: 'boat', home: COTTAGE, ...overdue })],
});

/** The rows that lead somewhere, as a screen reader says them. */
const overview = () =>
  within(screen.getByTestId('TasksOverview'))
    .getAllByRole('button', { name: /, \d+$|^Create|^Reorder/ })
    .map(({ props }) => props.accessibilityLabel ?? 'Reorder');
/**
 * The panel shows the name of what is open as a heading; the overview's rows are buttons and do
 * not match.
 */
const isOpen = (name: string) => screen.queryByRole('heading', { name }) !== null;
const switchToAllHomes = () => fireEvent(screen.getByLabelText('Show for all homes'), 'valueChange', true);
const NEW_LIST = 'Create new list';

/**
 * Opening and closing take time, so the press is followed by `settle` before anything is checked.
 */
function tap(label: string | RegExp) {
  press(label);
  settle();
}

beforeEach(() => jest.useFakeTimers());

describe('the overview', () => {
  // In the second case Spring holds one done and one local task: it shows 0 and there is no row
  // for all tasks, though Oil is open without a list. In the third, `twin` keeps two lists of the
  // same name apart, and Boat is missing because its home is not the current one.
  test.each<[string, Household, string[]]>([
    ['nothing at all', { hasCottage: true }, ['Create new task', NEW_LIST]],
    [
      'only unsorted tasks are open',
      {
        lists: [
          aList('Spring', { tasks: [aTask('Dust', { done: true }), aTask('Mop', { id: 'LocalID-1' })] }),
        ],
        unsorted: [unsorted('Oil', overdue)],
      },
      ['Overdue, 1', 'Unsorted Tasks, 1', 'Spring, 0', NEW_LIST],
    ],
    [
      'two lists of one name, and one of another home',
      { lists: [SPRING, aList('Spring', { id: 'twin' }), BOAT], hasCottage: true },
      ['All tasks, 1', 'Unsorted Tasks, 0', 'Reorder', 'Spring, 1', 'Spring, 0', NEW_LIST],
    ],
  ])('with %s', (_, household, rows) => {
    renderTasksTab(household);
    expect(overview()).toEqual(rows);
  });

  // Overdue adds Oil and Tar, and all tasks adds Paint, Tar and Oil. There is no Reorder, as each
  // home has its own section.
  test('of all homes adds their tasks up, and makes a list in the home under which it is asked for', () => {
    const { store, sent } = renderTasksTab({
      lists: [SPRING, BOAT],
      unsorted: [unsorted('Oil', overdue)],
      hasCottage: true,
    });
    switchToAllHomes();
    expect(overview()).toEqual([
      'Overdue, 2',
      'All tasks, 3',
      'Unsorted Tasks, 1',
      'Spring, 1',
      NEW_LIST,
      'Boat, 1',
      NEW_LIST,
    ]);
    // Without a `homeId` the request asks for every home; `toEqual` would fail if one were sent.
    expect(sent(TASKS.FETCH).at(-1)).toEqual({ crowListId: null });

    // The second of the two rows stands under the cottage, so the new list must get that home.
    fireEvent.press(screen.getAllByLabelText(NEW_LIST)[1] as never);
    expect(getTasksListJS(store.getState()).at(-1)).toMatchObject({ title: '', home: COTTAGE });
  });
});

test('what is overdue in any home stands above what is due soon, which becomes overdue by itself', () => {
  renderTasksTab({ lists: [BOAT], unsorted: [unsorted('Oil', { dueDate: inDays(3) })], hasCottage: true });
  switchToAllHomes();
  expect(overview().slice(0, 2)).toEqual(['Overdue, 1', 'Due within a month, 1']);
  // Oil was due in 3 days, so 4 days later it is overdue by one. Moving the system time fires no
  // timers; the wait after it does.
  jest.setSystemTime(dayjs().add(4, 'day').toDate());
  wait(60_000);
  expect(overview()[0]).toBe('Overdue, 2');
});

// The first return finds Spring's home still current and leaves it open. The second comes after
// the change to the cottage, so Spring belongs to another home and is closed.
test('opening a list fetches it; it stays open, but coming back after a change of home closes it, and fetches the tasks there', () => {
  const { store, sent, happen, leaveTab, openTab } = renderTasksTab({
    lists: [SPRING, BOAT],
    hasCottage: true,
  });
  tap(/^Spring/);
  expect(sent(TASKS_LISTS.FETCH)).toHaveLength(2);
  leaveTab();
  openTab();
  expect(isOpen('Spring')).toBe(true);
  leaveTab();
  expect(getActiveTasksTab(store.getState())).toBe(false);
  // The home changes while the tab is left, since the panel is compared with it on arrival.
  happen(home.set({ id: COTTAGE.id }));
  openTab();

  expect(overview()).toContain('Boat, 1');
  expect(sent(TASKS.FETCH).at(-1)).toEqual({ crowListId: null, homeId: COTTAGE.id });
  expect(sent(TASKS_LISTS.FETCH)).toHaveLength(4);
});

// Each case gives a name, the changes that follow the move to the cottage, and whether the panel
// is still open at the end.
test.each([
  ['another comes into view', [], true],
  ['it is gone', [homesCache.deleteHome({ id: HOME.id })], false],
])('a question about the unsorted tasks of a home is about no other, also when %s', (_, changes, stays) => {
  // Both homes have a completed unsorted task, so the request could name either one.
  const done = { done: true };
  const { sent, happen } = renderTasksTab({
    unsorted: [unsorted('Oil', done), unsorted('Tar', { ...done, home: COTTAGE })],
    hasCottage: true,
  });
  tap(/^Unsorted/);
  press('Menu');
  pressText('Remove completed');
  // These changes come between the question and its answer; the removal must still name the home
  // for which it was asked.
  for (const change of [home.set({ id: COTTAGE.id }), ...changes]) happen(change);
  pressText('Confirm');
  expect(sent(TASK_ROW.REMOVE_COMPLETED)).toMatchObject([{ tasksList: { home: HOME } }]);
  expect(isOpen('Unsorted Tasks')).toBe(stays);
});

// Autumn is unknown at first, so the overview stays and the parameters wait until the list
// arrives. Boat and the unsorted tasks then replace what is open.
test('parameters act once: at once on an open panel, also for a list of another home, and for an unknown one when it arrives', () => {
  const { sent, happen, openTab, params } = renderTasksTab({ lists: [SPRING] });
  openTab({ tasksList: 'autumn', startAddingTask: true });
  expect(overview()).toContain('Spring, 1');
  happen(tasksLists.success({ tasksLists: [SPRING, aList('Autumn'), BOAT] }));
  expect(isOpen('Autumn')).toBe(true);
  expect(titleField()).toHaveDisplayValue('');

  // Boat belongs to the cottage and is found all the same, because a list is looked up among those
  // of every home.
  openTab({ tasksList: 'boat' });
  expect(isOpen('Boat')).toBe(true);

  // The home has no entry for unsorted tasks yet, as after a sign-in.
  openTab({ sortingType: 'unsorted', startAddingTask: true });
  expect(isOpen('Unsorted Tasks')).toBe(true);
  expect(titleField()).toHaveDisplayValue('');
  expect(params()).toEqual({});
  // Only Autumn is added: the later two go through `changeTasksList`, as a panel was already open,
  // and that records nothing as recent.
  expect(sent(RECENT.ADD)).toMatchObject([{ item: { id: 'autumn', type: 'TasksList' }, homeId: HOME.id }]);
});

// Both cases end the wait for Autumn: a new visit clears the parameters, and so does the first
// touch of a panel that was already open.
test.each([
  ['opened since', false],
  ['left open, and touched since', true],
])('a list that arrives late does not take the place of one that was %s', (_, wasLeftOpen) => {
  const { happen, openTab } = renderTasksTab({ lists: [SPRING] });
  if (wasLeftOpen) tap(/^Spring/);
  openTab({ tasksList: 'autumn' });
  // This event stands for a touch that begins anywhere in the panel, before a button takes it.
  if (wasLeftOpen) fireEvent(screen.getByLabelText('Menu'), 'startShouldSetResponderCapture');
  else tap(/^Spring/);
  happen(tasksLists.success({ tasksLists: [SPRING, aList('Autumn')] }));
  expect(isOpen('Spring')).toBe(true);
});

// A new list is in the store from the start with an empty title, so leaving it must either remove
// it or send it.
describe('a new list', () => {
  function begin() {
    const tab = renderTasksTab({});
    tap(NEW_LIST);
    const name = screen.getByLabelText('Name your list');
    fireEvent(name, 'focus');
    return { ...tab, name, titles: () => getTasksListJS(tab.store.getState()).map(({ title }) => title) };
  }

  // A name of one space counts as none. With "Cellar", both ways back keep the list.
  test.each([
    ['Cancel', '', () => pressText('Cancel'), []],
    ['Back', ' ', () => press('Tasks'), []],
    ['Back', 'Cellar', () => press('Tasks'), ['Cellar']],
    ["the phone's Back", 'Cellar', () => act(() => void pressBack()), ['Cellar']],
  ])('left by %s with the name "%s" is kept only if it has one', (_, text, leave, kept) => {
    const { name, titles, sent } = begin();
    fireEvent.changeText(name, text);
    leave();
    settle();
    expect(overview()).toContain(NEW_LIST);
    expect(titles()).toEqual(kept);
    // One request for a list that is kept, and none for one that is dropped.
    expect(sent(CREATE_TASKS_LISTS.FETCH)).toHaveLength(kept.length);
  });

  // The half-typed title must outlive the swap of ids. The swap is not a new `visit`, as its key
  // grows only in `changeTasksList`.
  test('keeps the row that is being typed when the server gives the list its id', () => {
    const { name, sent, happen } = begin();
    fireEvent.changeText(name, 'Cellar');
    pressText('Done');
    press('Add new task');
    typeTitle('Fus');
    // The id was made on the device, so the test reads it from the request and answers with the
    // same one.
    const localId = sent(CREATE_TASKS_LISTS.FETCH)[0].tasksList.id;
    happen(createTasksList.success({ tasksList: aList('Cellar'), localId }));
    expect(titleField()).toHaveDisplayValue('Fus');
  });
});
