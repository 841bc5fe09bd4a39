/*
 * Checks that tasks and lists written on a poor line, across restarts, sign-outs and edits by
 * others, end up on the server once and with nothing lost. `Doer` dispatches what the task screens
 * would, mostly without waiting, and each test steers its `line` to drop requests or answers.
 * `sees` and `serverHas` describe the device and the server in the same form, so one expected list
 * serves both. A usual test saves a starting state, cuts the line, makes changes, restores the
 * line and compares. `idle` between the steps matters: it decides whether a change meets a
 * finished request or one still under way.
 */
import { requestAction } from '@/core/actions/toolkit';
import type { DialogButton } from '@/core/alerts/dialog';
import { makeUID } from '@/core/localIds';
import { DEAUTHENTICATE } from '@/core/session/actions';
import type { RootState } from '@/core/store/types';
import { createCard } from '@/data/cards/actions';
import { deleteHome, home } from '@/data/homes/actions';
import { createPion } from '@/data/pions/actions';
import type { Task, TasksList } from '@/data/records';
import {
  createTask,
  createTasksList,
  createTemporaryTaskListAccess,
  deleteTasksList,
  fetchTasksActions,
  newTask,
  RETRY_SYNC,
  reorderTasks,
  TASKS_LISTS,
  type TaskChanges,
  taskListPlaceholder,
  taskRow,
  tasksInCard,
  tasksLists,
  updateTasksList,
} from '@/data/tasks/actions';
import {
  getAllTasksByHomeIdJS,
  getAllTasksByHomeJS,
  getCreatedTemporaryCrowListAccess,
  getListsUnderWayJS,
  getMyTasksListJS,
  getTasksByCardIdJS,
  getTasksListJS,
  getTasksUnderWayJS,
  getUnsyncedTasksJS,
  getUnsyncedTasksListsJS,
} from '@/data/tasks/selectors';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use an outer variable only if the
 * name begins with `mock`, so the prefix must stay.
 */
const mockAlerts: { message: string; buttons: DialogButton[] }[] = [];
jest.mock('@/core/alerts/showAlert', () => ({
  showAlert: () => {},
  // Questions are collected instead of shown, so that a test can read the message and press a
  // button itself.
  askUntilAnswered: (_: string, message: string, buttons: DialogButton[]) =>
    void mockAlerts.push({ message, buttons }),
}));
// Emptied in place, because the mock and the tests share this one array.
afterEach(() => mockAlerts.splice(0));

const server = serverForFile();

/** "Garden: Rake✓, Mow (day)", and the tasks without list last. */
function describeTasks(lists: TasksList[], all: Task[]) {
  const name = ({ title, done, reminder }: Task) =>
    `${title}${done ? '✓' : ''}${reminder ? ` (${reminder})` : ''}`;
  // Tasks keep the order in which `all` holds them, so the text also shows a wrong order within a
  // list.
  const of = (id: string | null) =>
    all
      .filter(({ tasksList }) => tasksList === id)
      .map(name)
      .join(', ');
  // The last entry is there even without such tasks. One empty list gives 'Garden: ' and '', and
  // no lists and no tasks give a single ''.
  return [...lists.map(({ id, title }) => `${title}: ${of(id)}`), of(null)];
}

/** The server lacks something. */
const isWaiting = (state: RootState) =>
  [getUnsyncedTasksListsJS, getUnsyncedTasksJS, getListsUnderWayJS, getTasksUnderWayJS].some(
    (select) => select(state).length > 0,
  );

/** What the task screens would do. Nothing waits for an answer. */
class Doer extends Person {
  static async withHome(name: string) {
    const doer = await Doer.arriving(name);
    await doer.makeHome('Villa');
    return doer;
  }

  /**
   * Stops short of making a home, for somebody who is then taken into another person's home.
   */
  static async arriving(name: string) {
    const doer = await new Doer(server(), name).start();
    await doer.signUp();
    await doer.signIn();
    // Searches from the first action on, as the lists may have arrived while the sign-in was still
    // being awaited.
    await doer.hears(TASKS_LISTS.SUCCESS, 0);
    return doer;
  }

  /**
   * `from` is an index into the recorded actions. Take it before the event is set off, or an older
   * action of the same type will satisfy the wait.
   */
  hears(type: string, from: number) {
    return eventually(() => expect(this.actions.slice(from).map((action) => action.type)).toContain(type));
  }

  get home() {
    return { id: this.homeId, title: 'Villa' };
  }

  get tasks() {
    return getAllTasksByHomeIdJS(this.state, this.homeId);
  }

  /**
   * These two are arrow properties because `drag` passes `task` to `map` and one test destructures
   * both, where a method would lose `this`. They give the first match, so of two tasks named Eggs
   * only the first can be reached.
   */
  task = (title: string) => this.tasks.find((task) => task.title === title) as Task;
  listNamed = (title: string) => getTasksListJS(this.state).find((list) => list.title === title) as TasksList;

  addList(title: string) {
    const tasksList = {
      id: makeUID(),
      title: '',
      home: this.home,
      tasks: [],
      createdAt: new Date().toISOString(),
    };
    // The list is first added without a title and then created under the same id, which lets tasks
    // refer to it before the server has answered.
    this.dispatch(taskListPlaceholder.add({ tasksList }));
    this.dispatch(createTasksList.fetch({ tasksList: { ...tasksList, title } }));
  }

  /**
   * The new row is found by its empty title. That works only while no other untitled task exists,
   * so each row must have received its title before the next one is created.
   */
  add(listTitle: string | null, ...titles: string[]) {
    const tasksList = listTitle && this.listNamed(listTitle).id;
    for (const title of titles) {
      this.dispatch(newTask.create({ tasksList, home: this.home }));
      const payload = { title, tasksList, taskId: this.task('').id };
      this.dispatch(createTask.fetch({ homeId: this.homeId, type: 'task', payload }));
    }
  }

  /**
   * `title` is the one shown now. After a rename the next change has to use the new name.
   */
  change(title: string, payload: TaskChanges) {
    this.dispatch(taskRow.update({ task: this.task(title), payload }));
  }

  move(title: string, listTitle: string | null) {
    const newTaskListId = listTitle && this.listNamed(listTitle).id;
    this.dispatch(taskRow.moveToList({ task: this.task(title), newTaskListId }));
  }

  drag(listTitle: string, ...titles: string[]) {
    const order = {
      items: titles.map(this.task),
      crowListId: this.listNamed(listTitle).id,
      homeId: this.homeId,
    };
    // The full order is shown first, including tasks that are still being created. The request
    // leaves those out.
    this.dispatch(reorderTasks.success(order));
    this.dispatch(reorderTasks.fetch({ ...order, items: order.items.filter(({ creating }) => !creating) }));
  }

  async opensTab() {
    // The fetch of the lists is only set off here; the wait is on the fetch of the tasks.
    this.dispatch(tasksLists.fetch());
    await this.does(fetchTasksActions.fetch({ homeId: this.homeId, crowListId: null }));
  }

  /**
   * Ends and starts the app without losing what was just written, then waits until it has checked
   * its lists, listens again and is idle.
   */
  async restarts() {
    await this.idle();
    const written = () => this.disk.get('vorlatasks') ?? '';
    // Stopping earlier could lose a change that has not reached the disk. The two lookaheads find
    // id and title in either order, and titles go into the pattern unescaped, so keep them to
    // plain words.
    await eventually(() => {
      for (const { id, title } of this.tasks)
        expect(written()).toMatch(RegExp(`(?=.*"${id}")(?=.*"${title}")`));
    });
    await this.stop();
    // Taken after the stop, so that the check from an earlier start does not count.
    const from = this.actions.length;
    await this.start();
    await this.hears(RETRY_SYNC.CHECK_MY_TASKS_EXISTS, from);
    await eventually(() => expect(this.isListening).toBe(true));
    await this.idle();
  }

  get sees() {
    return describeTasks(getTasksListJS(this.state), this.tasks);
  }

  /**
   * Can be used while the line is cut: several tests call it with the line down to see what the
   * server lacks.
   */
  async serverHas() {
    const { crowLists, tasks } = await this.ask(
      '{ crowLists { id ... on TasksList { title } } tasks { ... on CrowTask { title done reminder tasksList } } }',
    );
    return describeTasks(crowLists, tasks);
  }
}

const DUE = { dueDate: '2031-05-01', reminder: 'day' };

// biome-ignore format: one step a row
const EVENING: ((anna: Doer) => void)[] = [
  (anna) => anna.add('Garden', 'Rake', 'Mow', 'Mistake', 'Milk'),
  (anna) => anna.addList('Shop'),
  (anna) => anna.add('Shop', 'Eggs', 'Eggs'),
  (anna) => anna.add(null, 'Call'),
  (anna) => anna.change('Rake', { done: true }),
  (anna) => anna.dispatch(taskRow.remove({ task: anna.task('Mistake') })),
  (anna) => anna.move('Milk', null),
  (anna) => anna.addList('Spare'),
  (anna) => anna.dispatch(deleteTasksList.fetch({ tasksList: anna.listNamed('Spare') })),
  (anna) => anna.dispatch(updateTasksList.fetch({ tasksList: { ...anna.listNamed('Shop'), title: 'Market' } })),
  (anna) => anna.change('Mow', { title: 'Mow twice', ...DUE }),
];
/**
 * Mistake and Spare are gone, Shop is now Market, and Mow has its new title and reminder. Call
 * stands before Milk although Milk was made first, because Milk left Garden only after Call was
 * there.
 */
const LAST_SEEN = ['Garden: Rake✓, Mow twice (day)', 'Market: Eggs, Eggs', 'Call, Milk'];

async function withGarden() {
  const anna = await Doer.withHome('Anna');
  anna.addList('Garden');
  // Garden has to be saved before a test cuts the line, so that only later changes are at stake.
  await anna.idle();
  return anna;
}

test('an evening without a network, and a restart: when the network returns, all is saved once', async () => {
  const anna = await withGarden();
  anna.line.cut = 'down';
  for (const step of EVENING) step(anna);
  await anna.restarts();
  // The device shows the whole evening after the restart, while the server still knows only the
  // empty Garden.
  expect([anna.sees, await anna.serverHas()]).toEqual([LAST_SEEN, ['Garden: ', '']]);

  // Nothing is dispatched after this, so the app has to start saving by itself.
  anna.line.restore();
  await eventually(async () => expect(await anna.serverHas()).toEqual(LAST_SEEN));
  await anna.idle();
  // Fetching once more shows whether the rows from the disk and those from the server are matched,
  // or stand there twice.
  await anna.opensTab();
  expect(anna.sees).toEqual(LAST_SEEN);
});

/** Without a pause a task may be moved before it is created, or after, so its place among the others is open. */
const inAnyOrder = (lines: string[]) => lines.map((line) => line.split(/[:,] /).sort());

// The second pause lasts one turn of the event loop, so the next step can overtake the answer to
// the last one.
test.each([
  ['at leisure', (anna: Doer) => anna.idle()],
  ['while the answers are on their way', () => new Promise(setImmediate)],
])('the same evening over a line that drops every other answer, %s', async (_, pause) => {
  const anna = await withGarden();
  anna.line.cut = 'patchy';
  for (const step of EVENING) {
    step(anna);
    await pause(anna);
  }
  await anna.restarts();
  // The line is still patchy here and can drop the answer to a fetch too, so each try opens the
  // tab again.
  await eventually(async () => {
    await anna.opensTab();
    expect(getUnsyncedTasksJS(anna.state)).toEqual([]);
    // 'Market: Eggs, Eggs' becomes Eggs, Eggs and Market. The order is ignored, but a task in the
    // wrong list or a third Eggs still fails.
    expect(inAnyOrder(anna.sees)).toEqual(inAnyOrder(LAST_SEEN));
  });
  expect(inAnyOrder(await anna.serverHas())).toEqual(inAnyOrder(LAST_SEEN));
});

test('tasks that are typed one after the other keep their order when the line returns between them', async () => {
  const anna = await withGarden();
  let losses = 3;
  // `losses` counts down from 3, so the first three requests to create a task are lost and the
  // fourth gets through.
  anna.line.fateOf = (operation) => ({
    there: 5,
    back: 0,
    lost: operation === 'CreateCrow' && losses-- > 0 ? 'request' : undefined,
  });
  anna.add('Garden', 'Rake', 'Mow');
  // Dig is typed only after three losses, when Rake and Mow are being retried. It must not slip in
  // ahead of them.
  await eventually(() => expect(losses).toBeLessThan(1));
  anna.add('Garden', 'Dig');
  await eventually(() => expect(isWaiting(anna.state)).toBe(false));
  expect(await anna.serverHas()).toEqual(['Garden: Rake, Mow, Dig', '']);
});

test('what arrived without any answer is not doubled, and gets what was changed since', async () => {
  const anna = await withGarden();
  // The server makes both Rake and Shop, but the device never learns of it and has to treat them
  // as unsent.
  anna.line.cut = 'deaf';
  anna.add('Garden', 'Rake');
  anna.addList('Shop');
  await anna.idle();
  anna.line.cut = 'down';
  anna.move('Rake', 'Shop');
  anna.change('Rake', { title: 'Buy a rake', done: true });
  await anna.restarts();
  // The server has one of each and none of the later changes. The retry must recognise these two
  // and then apply the move, the title and the tick.
  expect(await anna.serverHas()).toEqual(['Garden: Rake', 'Shop: ', '']);

  anna.line.cut = null;
  await anna.opensTab();
  const expected = ['Garden: ', 'Shop: Buy a rake✓', ''];
  expect([anna.sees, await anna.serverHas()]).toEqual([expected, expected]);
});

test('a list that was made and deleted without a network takes its tasks along, also after a restart', async () => {
  const anna = await withGarden();
  anna.line.cut = 'down';
  anna.addList('Shop');
  anna.add('Shop', 'Eggs');
  await anna.idle();
  // The server has never heard of Shop or Eggs, so neither the creation nor the deletion may leave
  // a trace there.
  anna.dispatch(deleteTasksList.fetch({ tasksList: anna.listNamed('Shop') }));
  await anna.restarts();
  anna.line.restore();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: ', '']);
});

test('tasks that were moved out of a list without a network outlive its deletion', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake', 'Milk', 'Call');
  await anna.idle();
  anna.line.cut = 'down';
  // Milk now lies in a list that exists only on the device, and Call in none, while the server
  // still has both in Garden.
  anna.addList('Shop');
  anna.move('Milk', 'Shop');
  anna.move('Call', null);
  await anna.idle();

  anna.line.cut = null;
  // Only Rake may go with Garden. Milk and Call have to be moved on the server before their old
  // list is deleted there.
  await anna.does(deleteTasksList.fetch({ tasksList: anna.listNamed('Garden') }));
  await anna.opensTab();
  const expected = ['Shop: Milk', 'Call'];
  expect([anna.sees, await anna.serverHas()]).toEqual([expected, expected]);
});

test('what a session leaves unsent is there once the same person is back, also after the app was ended', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake');
  await anna.idle();
  anna.line.cut = 'down';
  // Both texts fail to go out, one after the other. The later one has to win when they are sent.
  for (const description of ['Leaves', 'Leaves and twigs']) {
    anna.change('Rake', { description });
    await anna.idle();
  }
  anna.addList('Shop');
  anna.add('Shop', 'Eggs');
  anna.add('Garden', 'Dig');
  await anna.idle();
  // Dig has not been made by the server yet, so its new title must be joined to the waiting
  // creation.
  anna.change('Dig', { title: 'Dig deep' });
  // As a field does in which she is typing.
  const session: typeof import('@/core/session/beforeSessionEnds') = require('@/core/session/beforeSessionEnds');
  // The callback adds Milk as the session is ending. Milk is expected below, so what is unsent
  // must be gathered after such callbacks have run.
  session.beforeSessionEnds(() => anna.add('Shop', 'Milk'));
  await anna.does(requestAction(DEAUTHENTICATE)());
  await anna.stop();

  anna.line.restore();
  await anna.start();
  await anna.signIn();
  await anna.app.beginSession();
  await anna.looksAround();
  await anna.opensTab();
  expect(anna.sees).toEqual(['Garden: Rake, Dig deep', 'Shop: Eggs, Milk', '']);
  expect(anna.task('Rake').description).toBe('Leaves and twigs');
});

/** Anna's session has ended while one change of a task waited for the other. */
async function afterTwoQuickChanges() {
  const anna = await withGarden();
  anna.add('Garden', 'Sweep');
  await anna.idle();
  // A request is under way for 50 ms before it is lost, which leaves time for the second change to
  // queue behind the first.
  anna.line.fateOf = () => ({ there: 50, back: 0, lost: 'request' });
  anna.change('Sweep', { title: 'Rake' });
  // Looked up as Rake, since the device shows the new title at once. The server still says Sweep.
  anna.change('Rake', { title: 'Dig' });
  await anna.does(requestAction(DEAUTHENTICATE)());
  return anna;
}

test('a change that waits for the one before it as the session ends is made once the same person is back', async () => {
  const anna = await afterTwoQuickChanges();
  anna.line.fateOf = () => ({ there: 0, back: 0 });
  await anna.signIn();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: Dig', '']);
});

test('what waited as a session ended outlives a change that is made before it has gone', async () => {
  const anna = await afterTwoQuickChanges();
  // Only the updates are lost now. Signing in and fetching work, so the device takes in the
  // server's old title while Dig is still waiting.
  anna.line.fateOf = (name) => ({ there: 0, back: 0, lost: name === 'UpdateTask' ? 'request' : undefined });
  await anna.signIn();
  // The start of the session may reject here, as the waiting change cannot be sent. The story goes
  // on regardless.
  await anna.app.beginSession().catch(() => {});
  await anna.looksAround();
  await anna.opensTab();
  // After the fetch the task is called Sweep again. This new change also fails, and it must join
  // the waiting title and not replace it, which gives 'Dig✓'.
  anna.change('Sweep', { done: true });
  await anna.idle();
  anna.line.fateOf = () => ({ there: 0, back: 0 });
  await anna.app.beginSession();
  await anna.opensTab();
  expect(await anna.serverHas()).toEqual(['Garden: Dig✓', '']);
});

test('a task that was moved to a new list before that had a name lies there after the next sign-in', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake');
  await anna.idle();
  anna.line.cut = 'down';
  const tasksList = { id: makeUID(), title: '', home: anna.home, tasks: [] };
  // The list is on the device without a title and has not been sent when Rake is moved into it. At
  // the next sign-in the list has to be created before the move can succeed.
  anna.dispatch(taskListPlaceholder.add({ tasksList }));
  anna.change('Rake', { tasksList: tasksList.id });
  anna.dispatch(createTasksList.fetch({ tasksList: { ...tasksList, title: 'Shop' } }));
  await anna.does(requestAction(DEAUTHENTICATE)());
  anna.line.restore();
  await anna.signIn();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: ', 'Shop: Rake', '']);
});

test('two devices reorder one list, each unaware of what the other adds, and no task is lost', async () => {
  const anna = await withGarden();
  const bo = await Doer.arriving('Bo');
  anna.add('Garden', 'A', 'B', 'C');
  await anna.takeIn(bo);
  await bo.opensTab();

  // From here on neither device knows the other's new task, so each drag sends an order that lacks
  // one.
  anna.add('Garden', 'Hers');
  bo.add('Garden', 'His');
  anna.drag('Garden', 'C', 'B', 'A');
  await Promise.all([anna.idle(), bo.idle()]);
  anna.dispatch(taskRow.remove({ task: anna.task('B') }));
  await anna.idle();
  // Bo still lists B, which Anna has deleted, and he does not know Hers.
  bo.drag('Garden', 'His', 'A', 'B', 'C');
  await bo.idle();
  expect(anna.sees).toEqual(['Garden: C, A, Hers', '']);

  await Promise.all([anna.opensTab(), bo.opensTab()]);
  // Bo's order came last and holds for the tasks it names: His, A, C. B stays deleted, and Hers,
  // which he did not name, follows at the end.
  const expected = ['Garden: His, A, C, Hers', ''];
  expect([anna.sees, bo.sees]).toEqual([expected, expected]);
});

/** Anna and Bo, who both show the list "Garden" with these tasks. */
async function together(...titles: string[]) {
  const anna = await withGarden();
  const bo = await Doer.arriving('Bo');
  anna.add('Garden', ...titles);
  await anna.takeIn(bo);
  // Both open the tab so that they start from the same tasks, with the ids the server has given.
  await Promise.all([anna.opensTab(), bo.opensTab()]);
  return { anna, bo };
}

const folderTag = async (anna: Doer, title: string) => {
  await anna.does(createCard.fetch({ home: anna.homeId, title }));
  return { id: anna.folder(title).id, title };
};

test('two people change one task and one list at once, and each change stays', async () => {
  const { anna, bo } = await together('Rake', 'Mow');
  const [shed, yard] = [await folderTag(anna, 'Shed'), await folderTag(anna, 'Yard')];
  // Kept from before Anna's move, so this row still says that Mow lies in Garden.
  const mow = bo.task('Mow');
  anna.addList('Shop');
  await anna.idle();
  const color = '#007AFF';

  anna.change('Rake', { description: 'Leaves', dueDate: DUE.dueDate, cards: [shed] });
  anna.move('Mow', 'Shop');
  anna.dispatch(updateTasksList.fetch({ tasksList: { ...anna.listNamed('Garden'), title: 'Yard' } }));
  await anna.idle();
  // Bo has not seen Anna's tag Shed. His list of tags must count as adding Yard, not as removing
  // Shed.
  bo.change('Rake', { cards: [yard] });
  bo.change('Rake', { title: 'Rake leaves', reminder: 'day' });
  // The row passed in is out of date, but only `done` is in the payload. Mow has to stay in Shop,
  // where Anna put it.
  bo.dispatch(taskRow.update({ task: mow, payload: { done: true } }));
  // The whole list is sent along with the old title Garden. Only the colour differs from what Bo
  // had, so Anna's title Yard must survive.
  bo.dispatch(updateTasksList.fetch({ tasksList: { ...bo.listNamed('Garden'), color } }));
  await bo.idle();

  await Promise.all([anna.opensTab(), bo.opensTab()]);
  for (const { sees, listNamed, task } of [anna, bo]) {
    expect(sees).toEqual(['Yard: Rake leaves (day)', 'Shop: Mow✓', '']);
    expect(listNamed('Yard').color).toBe(color);
    const { description, dueDate, cards } = task('Rake leaves');
    expect([description, dueDate, cards?.map(({ title }) => title).sort()]).toEqual([
      'Leaves',
      DUE.dueDate,
      ['Shed', 'Yard'],
    ]);
  }
});

test('two people write in one task and one list over a line that drops answers, and each word is there once', async () => {
  const { anna, bo } = await together('Rake');
  const texts = (one: Doer) =>
    [one.task('Rake'), one.listNamed('Garden')].map(({ description }) => description ?? '');
  const words = ['leaves', 'twigs', 'moss', 'and cones'];
  for (const one of [anna, bo]) one.line.cut = 'patchy';
  for (const [index, word] of words.entries()) {
    const one = index % 2 ? bo : anna;
    // Each writer adds to the text on their own device, which may lack the other's latest word.
    // The texts have to be merged, since the last one to arrive would otherwise wipe out words.
    const [ofTask, ofList] = texts(one);
    one.change('Rake', { description: `${ofTask} ${word}` });
    one.dispatch(
      updateTasksList.fetch({ tasksList: { ...one.listNamed('Garden'), description: `${ofList} ${word}` } }),
    );
    // The restart comes right after Anna's own change, when its answer may still be missing.
    if (word === 'moss') await anna.restarts();
  }

  for (const one of [anna, bo]) one.line.restore();
  // Words may be merged in any order, so they are sorted: ' twigs leaves' and 'leaves twigs' both
  // become 'leaves twigs'. A doubled word would still show.
  const sorted = (text: string) => text.split(/\s+/).sort().join(' ').trim();
  await eventually(async () => {
    await Promise.all([anna.opensTab(), bo.opensTab()]);
    for (const one of [anna, bo])
      expect(texts(one).map(sorted)).toEqual(Array(2).fill(sorted(words.join(' '))));
  });
});

test('a task that one deletes while another writes in it is there anew, and what is new in a deleted list stays', async () => {
  const { anna, bo } = await together('Rake', 'Mow');
  bo.line.cut = 'down';
  bo.change('Rake', { description: 'Leaves' });
  bo.add('Garden', 'Dig');
  await bo.idle();
  // On the server this takes Rake and Mow along with the list. Bo has a new text for Rake and a
  // new task Dig that were not sent.
  anna.dispatch(deleteTasksList.fetch({ tasksList: anna.listNamed('Garden') }));
  await anna.idle();

  bo.line.restore();
  // Rake comes back because Bo wrote in it, Dig arrives without a list, and Mow, which he did not
  // touch, stays deleted.
  await eventually(async () =>
    expect((await anna.serverHas()).map((line) => line.split(', ').sort())).toEqual([['Dig', 'Rake']]),
  );
  await bo.idle();
  await bo.opensTab();
  expect([bo.tasks.length, bo.task('Rake').description]).toEqual([2, 'Leaves']);
});

test('what was changed before the server had made a task is not done again at the next start', async () => {
  const { anna, bo } = await together('Rake', 'Dig');
  bo.line.cut = 'down';
  bo.add('Garden', 'Mow');
  await bo.idle();
  // The creation of Mow has already failed once, so this change is made to a task without a place
  // on the server.
  bo.change('Mow', { done: true });
  bo.change('Rake', { title: 'Rake leaves' });
  bo.change('Dig', { title: 'Dig deep' });
  await bo.idle();
  bo.change('Dig deep', { description: 'For the roses' });
  await bo.idle();
  // Gone by then, these are made anew.
  for (const title of ['Rake', 'Dig']) await anna.does(taskRow.remove({ task: anna.task(title) }));
  bo.line.restore();
  await eventually(() => expect(isWaiting(bo.state)).toBe(false));
  await bo.idle();
  // Now Bo takes back everything he did offline. If one of the old changes were still stored, the
  // next start would tick Mow again or bring back the two removed tasks.
  bo.change('Mow', { done: false });
  for (const title of ['Rake leaves', 'Dig deep']) await bo.does(taskRow.remove({ task: bo.task(title) }));
  await bo.restarts();
  await bo.app.beginSession();
  expect(await bo.serverHas()).toEqual(['Garden: Mow', '']);
});

// The columns are the outcome and the ending for the test's name, the button that is pressed, and
// what is left in the other home.
test.each([
  ['kept', 'a restart', 'Keep', ['Shop: Eggs', 'Call, Rake']],
  ['thrown away', 'a restart', 'Discard', ['']],
  ['kept', 'a sign-out', 'Keep', ['Shop: Eggs', 'Call, Rake']],
  ['thrown away', 'a sign-out', 'Discard', ['']],
])(
  'what was written offline for a home that is deleted meanwhile is %s in another after %s',
  async (_, end, answer, expected) => {
    const { anna, bo } = await together('Rake', 'Mow');
    const villa = anna.homeId;
    const cabin = await bo.makeHome('Cabin');
    // Making Cabin was only to give Bo a second home. He goes back to Villa, where the offline
    // work is done.
    await bo.does(home.set({ id: villa }));
    const shed = await folderTag(anna, 'Shed');
    bo.line.cut = 'down';
    bo.addList('Shop');
    bo.add('Shop', 'Eggs');
    bo.add(null, 'Call');
    bo.change('Call', { cards: [shed] });
    for (const description of ['Leaves', 'Leaves and twigs']) {
      bo.change('Rake', { description });
      await bo.idle();
    }
    // Mow is only ticked, with no new words. It is missing from what is kept, unlike Rake with its
    // new description.
    bo.change('Mow', { done: true });
    bo.dispatch(createPion.fetch({ home: villa, type: 'note', payload: { title: 'Code' } }, 'LocalID-note'));
    if (end === 'a restart') await bo.restarts();
    else await bo.does(requestAction(DEAUTHENTICATE)());
    // Villa is deleted while Bo's line is down, so his work refers to a home that is gone when he
    // returns.
    await anna.does(deleteHome.fetch({ id: villa }));

    bo.line.restore();
    if (end === 'a sign-out') await bo.signIn();
    await bo.app.beginSession();
    await eventually(async () => {
      // Questions may come one after another. Each try takes those that have arrived, checks that
      // they name something he wrote, and presses the chosen button.
      for (const { message, buttons } of mockAlerts.splice(0)) {
        expect(message).toMatch(/Shop|Call|Rake|Code/);
        buttons.find(({ text }) => text === answer)?.onPress?.();
      }
      await bo.looksAround();
      await bo.opensTab();
      expect([bo.homeId, inAnyOrder(bo.sees)]).toEqual([cabin, inAnyOrder(expected)]);
      expect(inAnyOrder(await bo.serverHas())).toEqual(inAnyOrder(expected));
      expect(isWaiting(bo.state)).toBe(false);
      // The note has no folder, so it is looked for among those without one.
      const { pions } = await bo.ask('{ pions(type: note, cardless: true) { items { title } } }');
      expect(pions.items).toEqual(answer === 'Keep' ? [{ title: 'Code' }] : []);
    });
    // Grouped by home, the tasks now show Cabin alone, so nothing is left behind under Villa.
    expect(getAllTasksByHomeJS(bo.state, 'unsorted').map(({ title }) => title)).toEqual(['Cabin']);
  },
);

test('a task that was rewritten and moved to a list which is gone at the next sign-in is there once', async () => {
  const anna = await withGarden();
  anna.addList('Shop');
  anna.add('Garden', 'Rake');
  await anna.idle();
  const { id } = anna.listNamed('Shop');
  anna.line.cut = 'down';
  // Title and list change in one update. The list part cannot succeed later, and it must not drag
  // the title down with it.
  anna.change('Rake', { title: 'Buy a rake', tasksList: id });
  await anna.idle();
  // `ask` gets through although the line is down, so the list disappears on the server while
  // Anna's move to it is waiting.
  await anna.ask(`mutation { deleteCrowList(id: "${id}") { id } }`);
  await anna.does(requestAction(DEAUTHENTICATE)());
  anna.line.restore();
  await anna.signIn();
  await anna.app.beginSession();
  // The new title is applied and the task stays in Garden, once.
  expect(await anna.serverHas()).toEqual(['Garden: Buy a rake', '']);
});

test('what was written offline in a list that another takes to a home of his own is there without it, and nobody is asked', async () => {
  const { anna, bo } = await together('Rake');
  const list = bo.listNamed('Garden');
  anna.line.cut = 'down';
  anna.change('Rake', { description: 'Leaves' });
  anna.add('Garden', 'Dig');
  await anna.idle();
  const flat = { id: await bo.makeHome('Flat'), title: 'Flat' };
  // Bo takes Garden to Flat, where Anna is no member, while her text and her new task are waiting.
  await bo.does(updateTasksList.fetch({ tasksList: { ...list, home: flat } }));
  await anna.does(requestAction(DEAUTHENTICATE)());
  anna.line.restore();
  await anna.signIn();
  await anna.app.beginSession();
  // Anna's home still exists, so both tasks stay in it without a list, and there is nothing to ask
  // her.
  expect([await anna.serverHas(), mockAlerts]).toEqual([['Rake, Dig'], []]);
});

test('what a closed window could not send arrives, though another has written its own tasks since', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake');
  await anna.idle();
  const tab = new Doer(server(), 'Anna', anna.email);
  // The second window has its own memory but shares the disk with the first, which is also how it
  // finds Anna signed in.
  Object.assign(tab, { disk: anna.disk });
  await tab.start();
  tab.line.cut = 'down';
  for (const title of ['Rake leaves', 'Rake all leaves']) {
    // The first round finds the task as Rake. The second has to look for 'Rake leaves', the title
    // the first has just given.
    tab.change('Rake leaves' === title ? 'Rake' : 'Rake leaves', { title });
    await tab.idle();
  }
  tab.addList('Shop');
  tab.add('Shop', 'Eggs');
  await tab.stop();
  // Anna's window now writes its own tasks to the shared disk. What the closed window left there
  // must not be overwritten.
  anna.add('Garden', 'Mow');
  await anna.idle();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: Rake all leaves, Mow', 'Shop: Eggs', '']);
});

test('what another window has sent for a closed one, and somebody deleted since, stays deleted', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake');
  await anna.idle();
  const tab = new Doer(server(), 'Anna', anna.email);
  Object.assign(tab, { disk: anna.disk });
  await tab.start();
  tab.line.cut = 'down';
  tab.change('Rake', { title: 'Rake leaves' });
  tab.add('Garden', 'Mow');
  const written = () => anna.disk.get('vorlatasks');
  // The window may close only after its unsent work is on the disk, where the other window can
  // find it.
  await eventually(() => expect(written()).toContain('Mow'));
  await tab.stop();
  await anna.app.beginSession();
  // Once sent, the leftovers have to be cleared from the disk, or the next start would send them
  // again.
  await eventually(() => expect(written()).not.toContain('Mow'));
  const { tasks } = await anna.ask('{ tasks { ... on CrowTask { id } } }');
  expect(tasks).toHaveLength(2);
  // Both tasks are deleted directly on the server, as somebody else would do it. A restart that
  // still held the old work would make them anew.
  for (const { id } of tasks)
    await anna.ask(`mutation { deleteCrow(id: "${id}") { ... on CrowTask { id } } }`);
  await anna.restarts();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: ', '']);
});

test('a task that is deleted after a change of it was lost does not come back at the next start', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake', 'Mow');
  await anna.idle();
  anna.line.cut = 'down';
  anna.change('Rake', { description: 'Leaves' });
  await anna.idle();
  anna.line.cut = null;
  // She deletes Rake herself, so the lost description has to be dropped with it. A change left in
  // store could bring the task back, as happens when another person deletes it.
  await anna.does(taskRow.remove({ task: anna.task('Rake') }));
  await anna.restarts();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: Mow', '']);
});

test('a new task that was changed without a network and then given up does not come back at the next start', async () => {
  const anna = await withGarden();
  anna.line.cut = 'down';
  anna.add('Garden', 'Rake');
  await anna.idle();
  anna.change('Rake', { title: 'Rake leaves' });
  await anna.idle();
  const { id } = anna.task('Rake leaves');
  // Rake never reached the server, so only its row is given up. The waiting creation and the new
  // title have to go with it.
  anna.dispatch(newTask.remove({ tasksList: anna.listNamed('Garden').id, homeId: anna.homeId, id }));
  await anna.restarts();
  anna.line.restore();
  await anna.app.beginSession();
  expect(await anna.serverHas()).toEqual(['Garden: ', '']);
});

test('what waited for a list without a network undoes nothing that another has changed meanwhile', async () => {
  const { anna, bo } = await together('Rake', 'Mow');
  bo.line.cut = 'down';
  bo.addList('Shop');
  bo.move('Rake', 'Shop');
  bo.change('Rake', { title: 'Buy a rake' });
  bo.change('Mow', { title: 'Mow twice' });
  await bo.restarts();
  expect(bo.sees).toEqual(['Garden: Mow twice', 'Shop: Buy a rake', '']);
  // Makes sure that the restart has not dropped the unsent work, which would leave the rest of the
  // test with nothing to send.
  expect(isWaiting(bo.state)).toBe(true);
  // Anna changes fields that Bo left alone. His waiting move and title must be sent without the
  // old values of the others, or her text and tick would be undone.
  anna.change('Rake', { description: 'With a long handle', done: true });
  await anna.idle();

  bo.line.restore();
  await eventually(() => expect(isWaiting(bo.state)).toBe(false));
  await Promise.all([anna.opensTab(), bo.opensTab()]);
  const expected = ['Garden: Mow twice', 'Shop: Buy a rake✓', ''];
  expect([anna.sees, bo.sees]).toEqual([expected, expected]);
  expect(bo.task('Buy a rake').description).toBe('With a long handle');
});

test('a drag outlives a fetch and the answer to an earlier drag, and keeps what another adds', async () => {
  const { anna, bo } = await together('A', 'B', 'C');
  bo.add('Garden', 'His');
  await bo.idle();

  // The lists are still being fetched when Anna drags, so an older order may arrive after the new
  // one is shown.
  anna.dispatch(tasksLists.fetch());
  anna.drag('Garden', 'C', 'B', 'A');
  const [b, ...others] = ['B', 'A', 'C'].map(anna.task);
  const again = {
    items: [b, ...others] as Task[],
    crowListId: anna.listNamed('Garden').id,
    homeId: anna.homeId,
  };
  // A second arrangement is shown but not yet sent. The answer to the first drag, C, B, A, must
  // not put it back.
  anna.dispatch(reorderTasks.success(again));
  await anna.opensTab();
  // Anna's latest order holds, and His, which she sees for the first time, comes after it.
  expect(anna.sees).toEqual(['Garden: B, A, C, His', '']);

  // `anna.tasks` now includes His, so this request names all four tasks.
  anna.dispatch(reorderTasks.fetch({ ...again, items: anna.tasks }));
  await anna.idle();
  await Promise.all([anna.opensTab(), bo.opensTab()]);
  expect([anna.sees, bo.sees]).toEqual([
    ['Garden: B, A, C, His', ''],
    ['Garden: B, A, C, His', ''],
  ]);
});

test('what is arranged while the server is still making it keeps its place', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Old');
  await anna.idle();
  // Creations take 50 ms to arrive and everything else goes at once, so the drag and the new order
  // of the lists overtake them.
  anna.line.fateOf = (operation) => ({ there: operation.startsWith('CreateCrow') ? 50 : 0, back: 0 });
  anna.add('Garden', 'Rake', 'Water');
  anna.addList('Shop');
  anna.drag('Garden', 'Water', 'Old', 'Rake');
  // Shop gets order 1 and Garden 2, although Garden was made first.
  const lists = ['Shop', 'Garden'].map((title, index) => ({ ...anna.listNamed(title), order: index + 1 }));
  anna.dispatch(tasksLists.reorderAll({ items: lists, homeId: anna.homeId }));
  await anna.idle();
  await anna.opensTab();
  const expected = ['Shop: ', 'Garden: Water, Old, Rake', ''];
  // The request for the drag had to leave out Rake and Water, so their places must be sent again
  // once the server has made them.
  expect([anna.sees, await anna.serverHas()]).toEqual([expected, expected]);
});

test('a change of many tasks reaches only those that were shown so, whatever the server has missed', async () => {
  const anna = await withGarden();
  anna.add('Garden', 'Rake', 'Mow', 'Dig');
  anna.change('Rake', { done: true });
  anna.change('Mow', { done: true });
  await anna.idle();
  anna.line.cut = 'down';
  // This and the move of Dig are lost. The server still takes Rake for done and Dig for a part of
  // Garden.
  anna.change('Rake', { done: false });
  anna.move('Dig', null);
  await anna.idle();

  anna.line.cut = null;
  // By its own knowledge the server would delete Rake as well. Anna saw only Mow as done, so only
  // Mow may go.
  anna.dispatch(taskRow.removeCompleted({ tasksList: anna.listNamed('Garden'), condition: 'done' }));
  // The same goes for Dig: the server still counts it in Garden, but it must not be ticked, since
  // Anna has moved it out.
  anna.dispatch(taskRow.updateAll({ tasksList: anna.listNamed('Garden'), payload: { done: true } }));
  await anna.idle();
  await anna.opensTab();
  await anna.opensTab();
  const expected = ['Garden: Rake✓', 'Dig'];
  expect([anna.sees, await anna.serverHas()]).toEqual([expected, expected]);
});

test('the server understands tags, the order of lists, a shared list, and changes of many tasks', async () => {
  const anna = await withGarden();
  await anna.does(createCard.fetch({ home: anna.homeId, title: 'Shed' }));
  const shed = { id: anna.folder('Shed').id, title: 'Shed' };
  anna.addList('Shop');
  anna.add('Garden', 'Rake');
  anna.add(null, 'Call', 'Pay');
  anna.change('Call', { cards: [shed] });
  await anna.idle();
  await anna.does(tasksInCard.fetch({ card: shed.id }));
  expect(getTasksByCardIdJS(anna.state, shed.id)).toMatchObject([
    { title: 'Call', cards: [{ image: null }] },
  ]);

  const [garden, shop] = [anna.listNamed('Garden'), anna.listNamed('Shop')];
  await anna.does(createTemporaryTaskListAccess.fetch({ crowListId: garden.id }));
  // Fetched without a token, as somebody would who has only been given the link.
  const page = await fetch(getCreatedTemporaryCrowListAccess(anna.state)?.get('crowListPublicUrl') ?? '');
  expect(await page.text()).toContain('Rake');

  anna.dispatch(tasksLists.reorderAll({ items: [shop, garden], homeId: anna.homeId }));
  anna.dispatch(taskRow.updateAll({ tasksList: garden, payload: { done: true } }));
  anna.change('Pay', { done: true });
  // Pay is done and lies in no list, so it is removed. Rake is done too but lies in Garden, and it
  // stays.
  await anna.does(
    taskRow.removeCompleted({ tasksList: getMyTasksListJS(anna.state, anna.homeId), condition: 'done' }),
  );
  expect(await anna.serverHas()).toEqual(['Shop: ', 'Garden: Rake✓', 'Call']);
});
