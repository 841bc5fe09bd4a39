/*
 * Checks the task selectors, along with getDuration and groupTasksListsByListType, on states built
 * from actions. Several tests read one shared state with two homes, saved and unsaved lists, and
 * tasks that are done, open or overdue, so a change to it shifts the ids and counters they expect.
 * The last two build their own states, for the order of lists and for which task objects are kept.
 */
import { ALL_HOMES_ID } from '@/core/constants/app';
import type { RootState } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { CABIN, fetched, HOME, list, task } from '@/tools/jest/taskRecords';
import { homes } from '../homes/actions';
import type { Task } from '../records';
import { rootReducer } from '../rootReducer';
import { fetchTasksActions, newTask, resync, taskListPlaceholder, taskRow, tasksLists } from './actions';
import { getDuration, groupTasksListsByListType, TASKS_LISTS } from './perspectives';
import * as select from './selectors';

// Months count from 0, so this is 30 May, half an hour before midnight in local time.
jest.useFakeTimers({ now: new Date(2031, 4, 30, 23, 30) });

const ids = (entries: readonly { id: string | null }[]) => entries.map(({ id }) => id).join(' ');
const sections = (all: unknown) =>
  (all as select.ListSection[]).map(({ id, data, counter }) => `${id}: ${ids(data)} (${counter})`);

const cards = [{ id: 'shed', title: 'Shed' }];
const late = { dueDate: '2031-05-29' };
/**
 * LocalID-dig is an unsaved task in a saved list, LocalID-box one in a list that is unsaved too.
 * The boat has the lower order, so its task comes first where the homes are joined.
 */
const state = stateAfter(
  homes.success({ homes: [HOME, { ...CABIN, image: { id: 'i', mediumUrl: 'cabin.jpg' } }] }),
  resync.checkMyTasksExists({ homeIDs: [HOME.id, CABIN.id] }),
  ...fetched(
    [
      list('garden', [task('mow', { ...late, done: true, cards }), task('rake', late), 'LocalID-dig'], {
        order: 2,
      }),
      list('boat', [task('tar', { ...late, home: CABIN })], { order: 1, home: CABIN }),
    ],
    [task('paid', { done: true }), task('call', { dueDate: '2031-06-30', cards })],
  ),
  newTask.create({ tasksList: 'boat', home: CABIN }),
  taskListPlaceholder.add({ tasksList: list('LocalID-attic', [task('LocalID-box', { cards })]) }),
);

// 00:10 on 31 May is only 40 minutes away and still counts as 1 day. expiringSoon ends between 9
// and 10 days, while dueMonth reaches past the end of May but not to 1 July.
test.each([
  ['2031-05-29', { days: -1, dueMonth: false, expiringSoon: true, duration: null }],
  ['2031-05-30', { days: 0, dueMonth: true, expiringSoon: true, duration: 'Today' }],
  [new Date(2031, 4, 31, 0, 10).toISOString(), { days: 1, duration: '1 day' }],
  ['2031-06-08', { days: 9, dueMonth: true, expiringSoon: true }],
  ['2031-06-09', { days: 10, dueMonth: true, expiringSoon: false }],
  ['2031-07-01', { dueMonth: false }],
])('late on 30 May, what is due %s', (dueDate, expected) =>
  expect(getDuration(dueDate)).toMatchObject(expected),
);

// Done tasks such as mow and paid stay in these results. An unknown home gives no tasks and no
// title.
test.each([
  [HOME.id, 'overdue', 'mow rake', 'Villa'],
  [HOME.id, 'dueCurrentMonth', 'call', 'Villa'],
  [HOME.id, 'unsorted', 'paid call', 'Villa'],
  [HOME.id, 'all', 'mow rake paid call', 'Villa'],
  [ALL_HOMES_ID, 'overdue', 'tar mow rake', 'All homes'],
  ['unknown', 'all', '', undefined],
] as const)('in %s the perspective %s holds the saved tasks "%s"', (homeId, sortingType, expected, title) => {
  const { tasks, home } = select.getTasksListPerspectiveJS(state, homeId, sortingType);
  expect([ids(tasks), home.title]).toEqual([expected, title]);
});

test('the overview has the open tasks of each perspective, and joins the homes with the last one first', () => {
  // Unlike above, mow and paid are missing here because they are done.
  const { villa = [], cabin = [] } = select.getTasksListsPerspectivesJS(state, '2031-05-30');
  expect(villa.map(({ tasks }) => ids(tasks))).toEqual(['rake', 'call', 'rake call', 'call']);
  // The cabin is passed last, so tar comes before rake and the joined perspective has the cabin as
  // its home.
  const { overdue } = groupTasksListsByListType([...villa, ...cabin]);
  expect([ids(overdue?.tasks ?? []), overdue?.home]).toEqual(['tar rake', CABIN]);
});

// Garden counts 2, rake and the unsaved LocalID-dig, but shows only rake. The villa's 4 are these
// two, LocalID-box and call.
test('sections show what is saved and open, and count all that is open in their list or home', () => {
  expect(sections(select.getHomeTasksByListJS(state, HOME.id, 'all'))).toEqual([
    'null: call (1)',
    'garden: rake (2)',
  ]);
  expect(ids(select.getHomeTasksByListJS(state, HOME.id, 'unsorted'))).toBe('call paid');
  expect(sections(select.getAllTasksByHomeJS(state, 'dueCurrentMonth'))).toEqual(['villa: call (4)']);
  const unsorted = select.getAllTasksByHomeJS(state, 'unsorted');
  expect(sections(unsorted)).toEqual(['cabin:  (0)', 'villa: call (1)']);
  expect(unsorted[0]).toMatchObject({ title: 'Cabin', icon: { uri: 'cabin.jpg' } });
});

// toMatchObject allows extra fields but no extra elements, so this also proves that LocalID-box is
// absent.
test("a folder's tasks name their lists, the open ones first, and none is of an unsaved list", () => {
  expect(select.getTasksByCardIdJS(state, 'shed')).toMatchObject([
    { id: 'call', color: '#9B9B9B', listTitle: TASKS_LISTS.unsorted.title },
    { id: 'mow', listTitle: 'garden' },
  ]);
});

test('what waits for the server has a title and a saved list', () => {
  expect(ids(select.getUnsyncedTasksJS(state))).toBe('LocalID-dig');
  expect(ids(select.getUnsyncedTasksListsJS(state))).toBe('LocalID-attic');
  expect([state, stateAfter()].map(select.showDirectCreateContainer)).toEqual([false, true]);
});

test('lists stand in their order, and one without by its age', () => {
  const made = (id: string, year: number, order?: number) =>
    list(id, [], { order, createdAt: `${year}-01-01` });
  // By order, first precedes second although it was made a year later. The list without an order
  // is compared by date, and 2030 comes last.
  const lists = [made('new', 2030), made('second', 2020, 2), made('first', 2021, 1)];
  expect(ids(select.getTasksListJS(stateAfter(...fetched(lists))))).toBe('first second new');
});

test.each<[string, (state: RootState) => readonly Task[]]>([
  ['a list', (now) => select.getTasksInListByIdJS(now, 'long')],
  ['a perspective', (now) => select.getTasksListPerspectiveJS(now, HOME.id, 'all').tasks],
  ['a folder', (now) => select.getTasksByCardIdJS(now, 'shed')],
])('in %s a tick renews one task of 500, and a fetch without news none', (_, tasksOf) => {
  const long = list(
    'long',
    Array.from({ length: 500 }, (_, index) => task(`t${index}`, { cards })),
  );
  const before = stateAfter(...fetched([long]));
  const shown = tasksOf(before);
  const again = [tasksLists.success({ tasksLists: [long] }), fetchTasksActions.success({ tasks: [] })];
  expect(tasksOf(again.reduce(rootReducer, before))).toBe(shown);

  // includes compares by identity, so the filter leaves just the objects that the tick made anew.
  const ticked = rootReducer(before, taskRow.update({ task: task('t7'), payload: { done: true } }));
  expect(ids(tasksOf(ticked).filter((one) => !shown.includes(one)))).toBe('t7');
});
