/*
 * Plays actions through the real reducer and checks what the person would then find: which rows
 * stand in which list or home, in what order and whether done. The cases in the table start from
 * one shared state and name only what differs from it afterwards. The later tests look at what
 * that overview does not show: entered fields, row keys, the open list, an access link, and the
 * slice after a restart or a sign-out.
 */
import { requestAction } from '@/core/actions/toolkit';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { withRehydration } from '@/core/store/persistence';
import { REHYDRATE } from '@/core/store/rehydrate';
import { sliceFromText, sliceToTextAtOnce } from '@/core/store/sliceText';
import type { AppAction } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { CABIN, fetched, HOME, list, overview, task } from '@/tools/jest/taskRecords';
import { homesCache } from '../homes/actions';
import { rootReducer } from '../rootReducer';
import {
  createTask,
  createTasksList,
  createTemporaryTaskListAccess,
  deleteTasksList,
  fetchTasksActions,
  newTask,
  reorderTasks,
  setSelectedList,
  taskListPlaceholder,
  taskRow,
  tasksInCard,
  tasksLists,
  updateTask,
  updateTasksList,
} from './actions';
import { TASKS_LISTS } from './perspectives';
import { initialState } from './reducer';
import { getTaskRowKey } from './rowKey';
import {
  findTaskJS,
  getCreatedTemporaryCrowListAccess,
  getMainTaskListByIdJS,
  getSelectedList,
  getTasksInListByIdJS,
} from './selectors';

// A fixed id makes the new row predictable. The rest of the module stays real, since the code
// still has to recognise local ids. All rows made in a test would share this id, so no test may
// add a second one.
jest.mock('@/core/localIds', () => ({
  ...jest.requireActual('@/core/localIds'),
  // Written out instead of using `NEW`: Jest lifts the mock above the imports and does not let its
  // factory use such outer constants. The two must stay the same.
  makeUID: () => 'LocalID-new',
}));

const NEW = 'LocalID-new';
const garden = list('garden', ['rake', task('mow', { done: true })]);
const shop = list('shop', ['milk']);
/**
 * The prefix of the id marks the list as one that the server does not have yet.
 */
const draft = list('LocalID-draft');
const inGarden = (id: string) => task(id, { tasksList: 'garden' });

const tickRake = taskRow.update({ task: inGarden('rake'), payload: { done: true } });
/**
 * The same answers as at the start, so the server knows nothing of changes made since. A change
 * that is still under way has to survive them.
 */
const fetchedAgain = fetched([garden, shop], [task('call')]);

/**
 * The fetches come first: a new row is only added where its list or home is known already.
 */
const START = [
  ...fetched([garden, shop], [task('call')]),
  newTask.create({ tasksList: 'garden', home: HOME }),
];
/**
 * Rows are named by id, in the order in which they stand, with ✓ for done. `villa` holds the tasks
 * of `HOME` that have no list. An empty string means that the list or home is there without rows.
 */
const AT_START = { garden: `rake mow✓ ${NEW}`, shop: 'milk', villa: 'call' };
/**
 * The server's answer to the new row, which it calls `dig`. It carries none of the values that a
 * test enters, so those can only come from the row itself.
 */
const saved = createTask.success({ task: inGarden('dig'), localId: NEW });
/**
 * The list has to be added before the move, as a move to an unknown list is ignored.
 */
const intoDraft = [
  taskListPlaceholder.add({ tasksList: draft }),
  taskRow.moveToList({ task: task('milk'), newTaskListId: draft.id }),
];

// biome-ignore format: one case a row
test.each<[string, AppAction[], Record<string, string | undefined>]>([
  ['a fetch keeps unsaved rows, which stay last, and lists, and drops the rest', [taskListPlaceholder.add({ tasksList: draft }), tasksLists.success({ tasksLists: [list('garden', ['sow'])] })], { [draft.id]: '', garden: `sow ${NEW}`, shop: undefined }],
  ['a fetch for all homes empties those that it does not name', [fetchTasksActions.success({ tasks: [task('row', { home: CABIN })] })], { villa: '', cabin: 'row' }],
  ['a fetch that names a list changes nothing', [fetchTasksActions.success({ tasks: [], homeId: HOME.id, crowListId: 'shop' })], {}],
  ['a task that others moved is not there twice', [fetchTasksActions.success({ tasks: [task('milk')], homeId: HOME.id })], { shop: '', villa: 'milk' }],
  ["a folder's tasks join their lists, if those are known", [tasksInCard.success({ tasks: [task('rake', { tasksList: 'shop' }), task('call', { done: true }), task('odd', { tasksList: 'unknown' })], card: 'shed' })], { garden: `mow✓ ${NEW}`, shop: 'milk rake', villa: 'call✓' }],
  ['a task moved into an unsaved list stays there over a fetch', [...intoDraft, ...fetched([garden, shop], [task('call')])], { [draft.id]: 'milk', shop: '' }],
  ['a fetch undoes no change that is under way', [tickRake, taskRow.moveToList({ task: task('milk'), newTaskListId: 'garden' }), ...fetchedAgain], { garden: `rake✓ mow✓ ${NEW} milk`, shop: '' }],
  ['a fetch takes back a change that could not be saved', [tickRake, updateTask.error({ id: 'rake', error: null }), ...fetchedAgain], {}],
  ['a fetch keeps to the order into which tasks were dragged, until it is sent', [reorderTasks.success({ items: [inGarden('mow'), inGarden('rake')], crowListId: 'garden' }), tasksLists.success({ tasksLists: [list('garden', ['rake', 'new', 'mow']), shop] })], { garden: `mow rake new ${NEW}` }],
  ['the answer to an order does not undo a later one', [reorderTasks.success({ items: [inGarden('mow'), inGarden('rake')], crowListId: 'garden' }), reorderTasks.success({ items: [inGarden('rake'), inGarden('mow')], crowListId: 'garden', isSaved: true })], { garden: `mow✓ rake ${NEW}` }],
  ['a saved list takes in its fetched copy', [...intoDraft, tasksLists.success({ tasksLists: [list('attic', ['box'])] }), createTasksList.success({ tasksList: list('attic'), localId: draft.id })], { attic: 'box milk', garden: undefined, shop: undefined }],
  ['a saved task drops its fetched copy', [tasksLists.success({ tasksLists: [list('garden'), list('shop', ['dig'])] }), saved], { garden: 'dig', shop: '' }],
  ['a row deleted before it was saved stays away', [taskRow.remove({ task: inGarden(NEW) }), saved], { garden: 'rake mow✓' }],
  ['the local id still reaches a saved row', [saved, taskRow.update({ task: inGarden(NEW), payload: { done: true } }), taskRow.moveToList({ task: { id: NEW, title: 'Dig' }, newTaskListId: null })], { garden: 'rake mow✓', villa: 'call dig✓' }],
  ['an order loses no row and brings none back', [reorderTasks.success({ items: [inGarden('mow'), inGarden('gone'), inGarden('rake')], crowListId: 'garden' })], { garden: `mow✓ rake ${NEW}` }],
  ['an old copy of a list does not bring its tasks back', [saved, tasksLists.reorderAll({ items: [{ ...list('garden', [NEW]), order: 2 }] }), updateTasksList.fetch({ tasksList: list('garden', [NEW, 'gone']) })], { garden: 'dig rake mow✓' }],
  ['a move to an unknown list changes nothing', [taskRow.moveToList({ task: inGarden('rake'), newTaskListId: 'unknown' })], {}],
  ['an answer does not undo a later move, and brings what else is new', [taskRow.moveToList({ task: inGarden('rake'), newTaskListId: 'shop' }), updateTask.success({ task: { ...inGarden('rake'), done: true } })], { garden: `mow✓ ${NEW}`, shop: 'milk rake✓' }],
  ['completing all takes the shown rows, but no new one', [taskRow.updateAll({ tasksList: { ...TASKS_LISTS.all, tasks: [task('call'), inGarden('rake'), inGarden(NEW)] }, payload: { done: true } })], { garden: `rake✓ mow✓ ${NEW}`, villa: 'call✓' }],
  ['removing the completed spares a new one', [taskRow.update({ task: inGarden(NEW), payload: { done: true } }), taskRow.removeCompleted({ tasksList: garden, condition: 'done' })], { garden: `rake ${NEW}✓` }],
  ['a home without entry gets no row', [newTask.create({ home: CABIN })], {}],
  ['a list given up without a name leaves its tasks behind', [...intoDraft, taskListPlaceholder.remove({ tasksListId: draft.id })], { shop: '', villa: 'call milk' }],
  ['a deleted list takes its tasks along', [deleteTasksList.fetch({ tasksList: shop })], { shop: undefined }],
])('%s', (_, actions, changed) => {
  // The case's entries override those of the start, so `{}` claims that nothing changed. `toEqual`
  // treats an undefined property as absent: with `shop: undefined` the test fails if the overview
  // still has any text for `shop`.
  expect(overview(stateAfter(...START, ...actions))).toEqual({ ...AT_START, ...changed });
});

test('a row keeps its key and what was entered, over its creation, an update and a fetch', () => {
  // The title matters: without one, entering the row would change nothing.
  const entered = { title: 'Dig', done: true, reminder: 'day', dueDate: '2031-05-01T10:00:00.000Z' };
  let state = stateAfter(
    ...START,
    createTask.fetch({ type: 'task', payload: { ...entered, taskId: NEW } }),
    saved,
  );
  expect(findTaskJS(state, 'dig')).toMatchObject({ ...entered, creating: false });
  // Each action builds on the state that the one before has left, so the key is checked after the
  // update and again after the fetch on top of it.
  for (const action of [
    updateTask.success({ task: inGarden('dig') }),
    ...fetched([list('garden', ['dig'])]),
  ]) {
    state = rootReducer(state, action);
    // The row is called `dig` by now, yet its key is still the local id. Should the row be
    // missing, the blank task takes its place and the comparison fails, instead of the key
    // function being called without a task.
    expect(getTaskRowKey(findTaskJS(state, 'dig') ?? task(''))).toBe(NEW);
  }
});

test('a new list keeps what was entered, stays open when it is saved until its home is left, and takes its tasks to another home', () => {
  const entered = { title: 'Attic', color: '#007AFF', description: 'Dusty', icon: '📦' };
  // The order follows a person's steps: the list is opened and gets its task while it is unsaved,
  // then its fields are entered, and only then does the server answer with its own id.
  const state = stateAfter(
    ...START,
    ...intoDraft,
    setSelectedList({ selectedList: draft }),
    createTasksList.fetch({ tasksList: { ...draft, ...entered } }),
    createTasksList.success({ tasksList: list('attic'), localId: draft.id }),
  );
  // Looked up by the old local id on purpose: screens and waiting actions may still hold it after
  // the list has become `attic`.
  expect(getMainTaskListByIdJS(state, draft.id)).toMatchObject({ ...entered, id: 'attic' });
  expect(getSelectedList(state)?.id).toBe('attic');
  // The result is not kept, so the next step starts again from the state in which the home exists.
  expect(getSelectedList(rootReducer(state, homesCache.deleteHome(HOME)))).toBeNull();
  // This change names the list by its local id as well, and has to reach the saved one.
  const moved = rootReducer(state, updateTasksList.fetch({ tasksList: { ...draft, home: CABIN } }));
  // `toMatchObject` also compares the length of an array, so this claims that exactly one task is
  // there, the one moved in before the list was saved.
  expect(getTasksInListByIdJS(moved, 'attic')).toMatchObject([
    { tasksList: 'attic', home: CABIN, cards: [] },
  ]);
});

test('a link that nobody picked up does not stand in the way of the next', () => {
  const access = { accessToken: 'a', crowListPublicUrl: 'b', expirationTime: 'c' };
  const { success, fetch } = createTemporaryTaskListAccess;
  // The success comes first here, as what is left over from an earlier request. The new request
  // alone has to clear it: otherwise the old link could be taken for the answer to the request for
  // `shop`.
  const state = stateAfter(
    success({ createdTemporaryCrowListAccess: access }),
    fetch({ crowListId: 'shop' }),
  );
  expect(getCreatedTemporaryCrowListAccess(state)).toBeNull();
});

test('the slice outlasts a restart with a perspective open, also from an earlier version, but no sign-out', async () => {
  // Puts a stored slice into a fresh state, the way a start of the app does, so nothing can carry
  // over from `before` except through its text.
  const restarted = (tasks: unknown) =>
    withRehydration(rootReducer)(stateAfter(), { type: REHYDRATE, payload: { tasks } });
  // An empty title stands for a list in which nothing was typed; it must not come back after the
  // restart.
  const blank = list('LocalID-blank', [], { title: '' });
  const before = stateAfter(
    ...START,
    tickRake,
    taskListPlaceholder.add({ tasksList: blank }),
    setSelectedList({ selectedList: TASKS_LISTS.overdue }),
  );
  // The slice really goes through text and back. A perspective's title is a function, which text
  // cannot hold, so the comparison with `TASKS_LISTS.overdue` only succeeds if the title is put
  // back on the way in.
  const state = restarted(await sliceFromText(sliceToTextAtOnce(before.get('tasks'))));
  expect([overview(state), getSelectedList(state)]).toEqual([
    { ...AT_START, garden: 'rake✓ mow✓' }, // nothing was typed in the new row and the new list
    TASKS_LISTS.overdue,
  ]);
  // The change that was under way is still to be sent.
  expect(overview(fetchedAgain.reduce(rootReducer, state)).garden).toBe('rake✓ mow✓');

  // A stored slice that lacks every field the reducer expects must still load, and gives an empty
  // overview instead of an error.
  expect(overview(restarted(toImmutable({ data: {}, view: {} })))).toEqual({});
  // Signing out must leave nothing of the person's tasks, so the whole slice is compared with the
  // initial state, not just the rows.
  expect(rootReducer(state, requestAction(DEAUTHENTICATE)()).get('tasks').toJS()).toEqual(
    initialState.toJS(),
  );
});
