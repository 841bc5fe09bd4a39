/*
 * Runs the whole tasks epic against a store and a pretended server, and checks which requests go
 * out, in what order, and what the store holds afterwards. `start` stores two lists and any
 * earlier actions, starts the epic and holds back the answer to each request until the test gives
 * one. A test dispatches with `does`, sees what is under way with `running`, ends requests with
 * `answer`, `refuse` or `loseAnswers`, and then compares requests, recorded actions or state. The
 * order of these calls is the point: what is dispatched before an answer counts as having happened
 * meanwhile.
 */
import { Alert } from 'react-native';
import { Subject } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import * as alerts from '@/core/alerts/alerts';
import { ALL_HOMES_ID } from '@/core/constants/app';
import { toDay } from '@/core/dates/dates';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { CABIN, fetched, HOME, list, overview, task } from '@/tools/jest/taskRecords';
import { AUTHENTICATE } from '../general/actions';
import { homes } from '../homes/actions';
import type { Task } from '../records';
import {
  createTask,
  createTasksList,
  createTemporaryTaskListAccess,
  DELETE_TASK,
  DELETE_TASKS_LISTS,
  deleteTasksList,
  fetchTasksActions,
  newTask,
  REMOVE_COMPLETED_TASKS,
  reorderTasks,
  resync,
  setCreatedTaskId,
  setSelectedList,
  taskListPlaceholder,
  taskRow,
  tasksInCard,
  tasksLists,
  UPDATE_TASK,
  updateTasksList,
} from './actions';
import * as documents from './documents';
import { tasksEpic } from './epics';
import { TASKS_LISTS } from './perspectives';
import { findTaskJS, getCreatedTaskId, getSelectedList, getTasksByCardIdJS } from './selectors';

jest.mock('@/core/errors/report');
jest.mock('@/core/session/beforeSessionEnds', () => ({ beforeSessionEnds() {} }));
// Time stands still unless a test moves it on, so a delay in the epics ends only when
// `advanceTimersByTime` reaches it.
jest.useFakeTimers();
// Gives back what `spyOn` replaced, so that alerts counted in one test do not add to the count of
// the next.
afterEach(() => jest.restoreAllMocks());

/**
 * An id as a record has it before the server gives it one. Under such an id a record may be
 * created on the server, but no change of it may be sent.
 */
const NEW = 'LocalID-dig';
const dig = task(NEW, { title: 'Dig', tasksList: 'garden', creating: true });
const rake = task('rake', { tasksList: 'garden' });
/**
 * `overview` shows this list as `rake mow LocalID-dig`, and as `rake mow dig` once the new task
 * has its server id. A tick is shown as ✓ behind the id.
 */
const garden = list('garden', [rake, 'mow', dig]);
/**
 * A list that the server does not know, with one task that has a title and one that has none and
 * so must not be sent.
 */
const draft = list('LocalID-attic', ['LocalID-box', task('LocalID-empty', { title: '' })], {
  title: 'Attic',
});

const tick = (one: Task, done = true) => taskRow.update({ task: one, payload: { done } });
/**
 * Passes on the id and the title alone. Whatever else a creation sends, such as a tick or a
 * reminder, has to come from the store.
 */
const save = ({ id, title }: Task) => createTask.fetch({ type: 'task', payload: { taskId: id, title } });

/** A server that answers only when it is told to. */
function start(...before: AppAction[]) {
  // Requests that still lack an answer, oldest first. A repeated attempt is added at the end,
  // behind requests that went out in between.
  const open: { name: string; answer$: Subject<unknown> }[] = [];
  // Runs anew for every attempt and gives it a subject of its own, so a repeat can be ended apart
  // from the attempt before it.
  const hold = (name: string) => () => {
    const answer$ = new Subject();
    open.push({ name, answer$ });
    return answer$;
  };
  // The names come from the module itself, so a document added there is held back as well without
  // an entry here.
  const answers = Object.fromEntries(
    [...Object.keys(documents), 'Mutations'].map((name) => [name, hold(name)]),
  );
  // The earlier actions follow the two lists, so they can change what those stored or, as a
  // sign-out does, clear it.
  const stored = [...fetched([garden, list('shop')]), ...before];
  const app = startEpics(tasksEpic, answers, stored, { areOrdered: true });
  // Takes the request out of `open`, so the next call with the same name reaches the one after it.
  // With changes of rake and then mow under way, the first call ends that of rake and the second
  // that of mow.
  const oldest = (name: string) => {
    const index = open.findIndex((one) => one.name === name);
    // A request that the test expects but that has not gone out fails here under its name, not
    // later on an undefined subject.
    if (index < 0) throw new Error(`No ${name} is running`);
    return open.splice(index, 1)[0]?.answer$ as Subject<unknown>;
  };
  // The spread copies references once, so `requests` and `actions` show later entries because the
  // same arrays go on growing.
  return {
    ...app,
    does: (...actions: AppAction[]) => actions.forEach(app.dispatch),
    running: () => open.map(({ name }) => name),
    // Even the empty default object counts as an answer, since `changeEpic` only asks whether
    // there is one. Completing matters too: the changes of one record are joined with `concat`,
    // which starts the next when the one before it has completed.
    answer(name: string, data: object = {}) {
      const answer$ = oldest(name);
      answer$.next(data);
      answer$.complete();
    },
    // A plain error is final after one attempt, unlike a lost connection. Passing undefined as the
    // error also gives the default one.
    refuse: (name: string, error = new Error('refused')) => oldest(name).error(error),
    /** Each request is tried three times. */
    loseAnswers(name: string, times = 3) {
      // Works without moving the clock, because a repeat is already open when the error call
      // returns. With `times` at 1 the first attempt is lost and its repeat, if there is one,
      // stays open for the test to end.
      for (let time = 0; time < times; time++) oldest(name).error(new HttpError('offline', 0));
    },
    ofType: (type: string) => app.actions.filter((action) => action.type === type),
  };
}

describe('a task that is being created', () => {
  // What the server makes of the new task: the same fields under the id `dig`, and no longer
  // marked as being created.
  const created = { task: { ...dig, id: 'dig', creating: undefined } };

  // biome-ignore format: one case a row
  test.each<[string, AppAction[], object[], string]>([
    ['is sent once, however often it is saved', [save(dig)], [], 'rake mow dig'],
    ['sends what was changed meanwhile in one update', [tick(dig), save({ ...dig, title: 'Dig deep' })], [{ name: 'UpdateTask', variables: { id: 'dig', payload: { title: 'Dig deep', done: true } } }], 'rake mow dig✓'],
    ['is moved after', [newTask.updateList({ task: dig, newTaskListId: 'shop' })], [{ name: 'UpdateTask', variables: { id: 'dig', payload: { crow_list_id: 'shop' } } }], 'rake mow'],
    ['is deleted after', [taskRow.remove({ task: dig })], [{ name: 'DeleteTask', variables: { id: 'dig' } }], 'rake mow'],
  ])('%s', (_, meanwhile, followed, rows) => {
    // The changes in `meanwhile` are dispatched while the creation is open, so they have no server
    // id to name yet. They must wait in the store and go out under `dig` after the answer.
    const app = start();
    app.does(save(dig), ...meanwhile);
    app.answer('CreateCrow', created);
    // The local id doubles as the idempotency key, so a repeated creation carries the same key as
    // the first.
    const creation = { name: 'CreateCrow', options: { headers: { 'Idempotency-Key': NEW } } };
    // `toMatchObject` compares the length of arrays, so a second creation or an update too many
    // fails here as well.
    expect(app.requests).toMatchObject([creation, ...followed]);
    expect(overview(app.state()).garden).toBe(rows);
  });

  test.each([
    ['saved again', save({ ...dig, title: 'Dig deep' }), 'UpdateTask'],
    ['ticked', tick(dig), 'UpdateTask'],
    ['deleted', taskRow.remove({ task: dig }), 'DeleteTask'],
    ['given up', newTask.remove({ id: NEW }), 'DeleteTask'],
  ])('is reached on the server when it is %s under its former id', (_, action, name) => {
    // The store also remembers which task was created last. That reference starts with the local
    // id and must follow the task to `dig`, or it would point to nothing.
    const app = start(setCreatedTaskId({ createdTaskId: NEW }));
    app.does(save(dig));
    app.answer('CreateCrow', created);
    // The action still names the local id, as a screen that was opened before the answer would.
    // `getServerId` has to translate it.
    app.does(action);
    expect(app.requests.slice(1)).toMatchObject([{ name, variables: { id: 'dig' } }]);
    expect(getCreatedTaskId(app.state())).toBe('dig');
  });

  test('is not lost to a fetch that the server answered before it', () => {
    const app = start();
    // Nothing saves the task here: fetching the lists also sends what waits, so the creation of
    // `dig` starts along with the fetch.
    app.does(tasksLists.fetch());
    app.answer('CreateCrow', created);
    app.answer('CrowLists', { tasksLists: [list('garden', ['rake'])] });
    // This answer does not know `dig` yet, so it is not stored at all and the lists are asked for
    // again. That `mow` is still there shows it.
    expect(overview(app.state()).garden).toBe('rake mow dig');
    // The second answer was asked for after the creation and counts in full: `dig` stays, and
    // `mow`, which the server does not have, goes.
    app.answer('CrowLists', { tasksLists: [list('garden', ['rake', 'dig'])] });
    expect([overview(app.state()).garden, app.running()]).toEqual(['rake dig', []]);
  });

  test('leaves its list before that is deleted', () => {
    const app = start();
    // Three steps that depend on each other: the move needs the id from the creation, and the
    // deletion must wait for the move.
    app.does(
      save(dig),
      taskRow.moveToList({ task: dig, newTaskListId: null }),
      deleteTasksList.fetch({ tasksList: garden }),
    );
    app.answer('CreateCrow', created);
    expect(app.running()).toEqual(['UpdateTask']);
    app.answer('UpdateTask', { task: task('dig') });
    expect(app.running()).toEqual(['DeleteCrowList']);
  });

  test('is neither stored nor deleted nor sent again after a sign-out', () => {
    const app = start(taskListPlaceholder.add({ tasksList: draft }));
    app.does(save(dig), createTasksList.fetch({ tasksList: draft }), requestAction(DEAUTHENTICATE)());
    // The answer comes after the sign-out and must have no effect. One request in all means that
    // the creation of the list, still waiting its turn, did not go out either.
    app.answer('CreateCrow', created);
    expect([app.requests.length, overview(app.state())]).toEqual([1, {}]);
  });

  test('is sent again, as it is by then, with each change and when the line returns', () => {
    const app = start();
    app.does(save(dig));
    // Three lost attempts end this round, but the task stays in the store as not yet created, and
    // the next change of it starts another round.
    app.loseAnswers('CreateCrow');
    app.does(taskRow.update({ task: dig, payload: { done: true, reminder: 'day' } }));
    app.loseAnswers('CreateCrow');
    app.does(resync.listsAndTasks());
    // Of seven requests, three went before the change. The three after it and the one after the
    // resync must carry the tick and the reminder, so the payload is built from the store for
    // every round.
    for (const { variables } of app.requests.slice(3))
      expect(variables).toMatchObject({ payload: { done: true, reminder: 'day' } });
    expect(app.running()).toEqual(['CreateCrow']);
  });
});

describe('a list that is being created', () => {
  const created = { tasksList: list('attic', [], { title: 'Attic' }) };
  // The list is stored and also selected, because the selection too has to change over from the
  // local id to the server id.
  const begun = [taskListPlaceholder.add({ tasksList: draft }), setSelectedList({ selectedList: draft })];

  test('goes first, and then come its changes, the tasks moved into it and its new ones', () => {
    const app = start(...begun);
    app.does(
      createTasksList.fetch({ tasksList: draft }),
      save(task('LocalID-box')),
      taskRow.moveToList({ task: rake, newTaskListId: draft.id }),
      tick(rake),
      createTasksList.fetch({ tasksList: { ...draft, title: 'Loft' } }),
    );
    // Everything else needs the id of the list, so just one request may be open although five
    // actions were dispatched.
    expect(app.running()).toEqual(['CreateCrowList']);
    app.answer('CreateCrowList', created);
    app.answer('CreateCrow');
    // The move and the tick of `rake` were both still waiting and go out as one update. The task
    // without a title is missing here, as it must be.
    expect(app.requests.slice(1)).toMatchObject([
      { name: 'UpdateTask', variables: { id: 'rake', payload: { done: true, crow_list_id: 'attic' } } },
      { name: 'CreateCrow', variables: { payload: { title: 'LocalID-box', crow_list_id: 'attic' } } },
      { name: 'UpdateCrowList', variables: { id: 'attic', payload: { title: 'Loft' } } },
    ]);
    // The answer called the list `Attic`. The selection takes the id from it but keeps the newer
    // title entered here.
    expect(getSelectedList(app.state())).toMatchObject({ id: 'attic', title: 'Loft' });
  });

  test('is deleted after, when it was deleted meanwhile', () => {
    // The deletion cannot be sent under a local id, so it waits for the creation and then names
    // `attic`.
    const app = start(...begun);
    app.does(createTasksList.fetch({ tasksList: draft }), deleteTasksList.fetch({ tasksList: draft }));
    app.answer('CreateCrowList', created);
    expect(app.requests.slice(1)).toMatchObject([{ name: 'DeleteCrowList', variables: { id: 'attic' } }]);
  });

  test('goes first when it is shared, and whoever waits for the link hears of a failure', () => {
    const alert = jest.spyOn(Alert, 'alert');
    const app = start(...begun);
    const share = createTemporaryTaskListAccess.fetch({ crowListId: draft.id });
    app.does(share);
    // The person asked for a link and not for the list to be saved, so the failure of the creation
    // has to be passed on to the request for the link.
    app.refuse('CreateCrowList');
    expect(alert).toHaveBeenCalledTimes(1);

    // The failure leaves nothing behind that blocks another attempt: sharing again starts a new
    // creation, and the link is asked for with its id.
    app.does(share);
    app.answer('CreateCrowList', created);
    expect(app.requests).toContainEqual({
      name: 'CreateTemporaryCrowListAccess',
      variables: { crowListId: 'attic' },
    });
  });

  test('is named in no other request', () => {
    const app = start(...begun);
    app.does(
      updateTasksList.fetch({ tasksList: draft }),
      taskRow.updateAll({ tasksList: draft, payload: { done: true } }),
      taskRow.removeCompleted({ tasksList: draft, condition: 'done' }),
      reorderTasks.fetch({ items: [], crowListId: draft.id }),
      tasksLists.reorderAll({ items: [draft, garden], homeId: HOME.id }),
      reorderTasks.fetch({ items: [dig, rake], crowListId: 'garden' }),
    );
    // Six actions lead to three requests. Changing the list creates it, the three actions on its
    // tasks send nothing, and the two reorderings leave out the local ids: `draft` and `garden`
    // become `garden`, `dig` and `rake` become `rake`.
    expect(app.requests).toMatchObject([
      { name: 'CreateCrowList' },
      { variables: { crowListIds: ['garden'] } },
      { variables: { crowIds: ['rake'] } },
    ]);
  });
});

test.each([
  ['sends what waits, the lists first, but none without a name', HOME.id, ['CreateCrowList', 'CreateCrow']],
  ['without a home sends nothing', null, []],
])('a start %s', (_, currentHomeId, expected) => {
  const app = start(
    ...[list('LocalID-unnamed', [], { title: '' }), draft].map((tasksList) =>
      taskListPlaceholder.add({ tasksList }),
    ),
  );
  app.does({ type: REHYDRATE, payload: { general: toImmutable({ currentHomeId }) } });
  // Gives what the start puts off time to run. Without this the case that expects no request would
  // prove nothing.
  jest.advanceTimersByTime(300);
  // The requests are answered in the expected order, as the next one may be waiting for the one
  // before. One that is missing throws.
  for (const name of expected) app.answer(name);
  expect(app.requests.map(({ name }) => name)).toEqual(expected);
});

test('after a sign-in the lists are fetched and numbered, and every home can take a task', () => {
  // The sign-out empties the store first, so whatever shows up later comes from the fetch after
  // the sign-in.
  const app = start(requestAction(DEAUTHENTICATE)());
  app.does(
    { type: AUTHENTICATE.REQUEST, payload: { user: { id: 'anna' } } },
    homes.success({ homes: [HOME, CABIN] }),
  );
  jest.advanceTimersByTime(1000);
  app.answer('CrowLists', {
    tasksLists: [list('b', [], { createdAt: '2030-01-01' }), list('a', [], { createdAt: '2020-01-01' })],
  });
  // The list created in 2030 stands before that of 2020, and both homes have an entry although no
  // task has arrived.
  expect(Object.keys(overview(app.state()))).toEqual(['b', 'a', 'villa', 'cabin']);
});

test('the tasks of all homes arrive although those of one were asked for meanwhile', () => {
  const app = start();
  const [inVilla, inCabin] = [task('dust'), task('chop', { home: CABIN })];
  // The second fetch must not cancel the first, since it covers one home only.
  app.does(fetchTasksActions.fetch({}), fetchTasksActions.fetch({ homeId: HOME.id }));
  app.answer('Tasks', { tasks: [inVilla, inCabin] });
  // An answer for one home replaces the tasks of that home alone, so `chop` in the cabin has to
  // survive it.
  app.answer('Tasks', { tasks: [inVilla] });
  expect(overview(app.state())).toMatchObject({ villa: 'dust', cabin: 'chop' });
});

test.each([
  ['unknown', ['CrowLists']],
  ['garden', []],
])("the lists are fetched when a folder's task lies in one that is not known: %s", (tasksList, running) => {
  const app = start();
  app.does(tasksInCard.fetch({ card: 'shed' }));
  // The task `call` lies in no list and gives no reason to fetch them. Only the list named by
  // `odd` decides.
  app.answer('CardCrows', { tasks: [task('odd', { tasksList }), task('call')] });
  // Each fetch of the lists sends again what waits.
  expect(app.running().filter((name) => name !== 'CreateCrow')).toEqual(running);
});

test('a folder lets go of tasks that others have deleted or taken out of it, but of none that is not sent yet', () => {
  const cards = [{ id: 'shed', title: 'Shed' }];
  const tagged = ['sand', 'oil', 'hem'].map((id) => task(id, { cards }));
  const app = start(fetchTasksActions.success({ tasks: [...tagged, task('iron')], homeId: HOME.id }));
  const inShed = () => getTasksByCardIdJS(app.state(), 'shed').map(({ id }) => id);
  app.does(
    newTask.create({ tasksList: null, home: HOME, cards }),
    taskRow.update({ task: task('iron'), payload: { cards } }),
  );
  // The change of `iron` has now failed for want of a connection and waits in the store, so the
  // server does not know that it belongs in the folder.
  app.loseAnswers('UpdateTask');
  // The new task gets an id that the test cannot know, so the two own tasks are found by leaving
  // out the three that came from the server.
  const own = inShed().filter((id) => !['sand', 'oil', 'hem'].includes(id));
  expect(own).toHaveLength(2);
  app.does(tasksInCard.fetch({ card: 'shed' }));
  app.answer('CardCrows', { tasks: [tagged[1]] });
  // The answer names `oil` alone, so `sand` and `hem` leave. The new task and `iron` stay, because
  // their absence from the answer only means that they were not sent. The order is of no interest,
  // hence the sorting.
  expect(inShed().sort()).toEqual([...own, 'oil'].sort());
});

test('an earlier change is tried again although one of another task came, and both answers are heard', () => {
  const app = start();
  app.does(tick(rake), tick(task('mow')));
  // The lost attempt was that of `rake`, and its repeat lines up behind `mow`. The next answer
  // therefore belongs to `mow` and the one after it to `rake`.
  app.loseAnswers('UpdateTask', 1);
  app.answer('UpdateTask', { task: { ...rake, id: 'mow', done: true } });
  app.answer('UpdateTask', { task: { ...rake, done: true } });
  expect(app.requests.map(({ variables }) => variables?.id)).toEqual(['rake', 'mow', 'rake']);
  expect(app.ofType(UPDATE_TASK.SUCCESS).map(({ payload }) => payload.task.id)).toEqual(['mow', 'rake']);
});

test('whoever ticks off tasks that the server refuses is told once that nothing was saved, unless the task is gone', () => {
  const alert = jest.spyOn(alerts, 'showNotSavedAlert').mockImplementation(() => {});
  const app = start();
  // Both ticks are dispatched before either fails, so the two refusals follow directly on each
  // other and share one alert.
  app.does(tick(rake), tick(task('mow')));
  app.refuse('UpdateTask');
  app.refuse('UpdateTask');
  expect(alert).toHaveBeenCalledTimes(1);

  // This change was made after the alert, so its failure is told of again although the clock has
  // not moved.
  app.does(taskRow.update({ task: task('mow'), payload: { description: 'Short' } }));
  app.refuse('UpdateTask');
  expect(alert).toHaveBeenCalledTimes(2);

  app.does(tick(rake, false));
  // A task that is gone leaves the store without an alert, since there is nothing left to save.
  // With a tick alone it is not made anew, unlike one with new text.
  app.refuse('UpdateTask', new HttpError('gone', 404));
  expect([alert.mock.calls.length, findTaskJS(app.state(), 'rake')]).toEqual([2, undefined]);
});

test.each([
  ['has another cause', () => {}, new HttpError('gone', 404)],
  ['comes much later', () => jest.advanceTimersByTime(10_000), undefined],
])('a failure is told of although another was, when it %s', (_, wait, error) => {
  const alert = jest.spyOn(alerts, 'showNotSavedAlert').mockImplementation(() => {});
  const app = start();
  // Both changes start before the first failure, so nothing but the cause or the time can set the
  // second failure apart.
  app.does(tick(rake), updateTasksList.fetch({ tasksList: { ...garden, icon: '🌷' } }));
  app.refuse('UpdateTask');
  wait();
  // In the second row the error is undefined and becomes the default one, the same as for the
  // task, so only the ten seconds differ.
  app.refuse('UpdateCrowList', error);
  expect(alert).toHaveBeenCalledTimes(2);
});

test('what is ticked and then deleted without a line comes back ticked, and is sent once the line is back', () => {
  jest.spyOn(alerts, 'showNotSavedAlert').mockImplementation(() => {});
  const app = start();
  app.does(tick(rake));
  app.loseAnswers('UpdateTask');
  app.does(taskRow.updateAll({ tasksList: garden, payload: { done: true } }));
  app.loseAnswers('UpdateTasks', 1);
  app.does(taskRow.removeCompleted({ tasksList: garden, condition: 'done' }));
  app.loseAnswers('DeleteTasks', 1);
  app.does(taskRow.remove({ task: task('mow') }));
  app.loseAnswers('DeleteTask');
  // The failed deletions are undone but the ticks are kept, so both tasks return with a ✓.
  expect(overview(app.state()).garden).toBe(`${NEW} rake✓ mow✓`);

  app.does(resync.listsAndTasks());
  // `mow` was ticked by the change of the whole list and not by itself. It still goes out as a
  // change of its own, just like `rake`.
  const sent = app.requests.slice(-2).map(({ variables }) => variables);
  expect(sent).toMatchObject(['rake', 'mow'].map((id) => ({ id, payload: { done: true } })));
});

test('a change that was under way when the app ended is sent at the next start', () => {
  const app = start(tick(rake), updateTasksList.fetch({ tasksList: { ...garden, title: 'Yard' } }));
  app.does({ type: REHYDRATE, payload: { general: toImmutable({ currentHomeId: HOME.id }) } });
  jest.advanceTimersByTime(300);
  // The change of the list goes before that of the task.
  expect(app.requests.slice(1)).toMatchObject([
    { name: 'UpdateCrowList', variables: { id: 'garden', payload: { title: 'Yard' } } },
    { name: 'UpdateTask', variables: { id: 'rake', payload: { done: true } } },
  ]);
});

test('changes of one task go one after the other, each alone, and no answer undoes a later one', () => {
  const app = start();
  // Both changes concern one record. The move is sent at once, and the tick waits until its answer
  // has come.
  app.does(taskRow.moveToList({ task: rake, newTaskListId: 'shop' }), tick(rake));
  expect(app.running()).toEqual(['UpdateTask']);
  app.answer('UpdateTask', { task: { ...rake, tasksList: 'shop', description: 'By Bo' } });
  // The answer was made before the tick and says that the task is not done. The waiting tick is
  // kept over it, while the description, which nobody changed here, is taken from it.
  expect(findTaskJS(app.state(), 'rake')).toMatchObject({ done: true, description: 'By Bo' });
  // Every change also tells what it replaces. The home goes along with the move but not with the
  // tick.
  expect(app.requests.map(({ variables }) => variables)).toEqual([
    { id: 'rake', homeId: 'villa', payload: { crow_list_id: 'shop' }, replaces: { crow_list_id: 'garden' } },
    { id: 'rake', payload: { done: true }, replaces: { done: false } },
  ]);
});

test('what others have written in a list stays when more is sent of it', () => {
  const app = start();
  const entered = { ...garden, title: 'Yard' };
  // Both calls hand over the whole list, so the epic has to work out for itself what differs.
  for (const tasksList of [entered, { ...entered, description: 'Dry' }])
    app.does(updateTasksList.fetch({ tasksList }));
  app.answer('UpdateCrowList', { tasksList: list('garden', [], { title: 'Yard by Bo' }) });
  app.answer('UpdateCrowList', {
    tasksList: list('garden', [], { title: 'Yard by Bo', description: 'Dry' }),
  });
  // The answers carry no tasks, which must not empty the list in the store.
  expect([app.running(), overview(app.state())]).toMatchObject([[], { garden: `rake mow ${NEW}` }]);
  // The title was settled with the first answer. Sending `Yard` again along with the description
  // would overwrite what Bo wrote.
  expect(app.requests.at(-1)?.variables?.payload).toEqual({ description: 'Dry' });
});

test('a change without an answer is repeated as it was, with its key, before anything newer, also after a restart', () => {
  // Stands in for the `describe` of jest within this test.
  const describe = (description: string) => taskRow.update({ task: rake, payload: { description } });
  const app = start();
  app.does(describe('Leaves'));
  app.loseAnswers('UpdateTask');
  // The state is read after the lost attempts, so it holds the unanswered change together with its
  // key. Loading it again plays the restart.
  app.does({ type: REHYDRATE, payload: { tasks: app.state().get('tasks') } }, describe('Leaves and twigs'));
  app.answer('UpdateTask', { task: { ...rake, description: 'Leaves' } });

  const keys = app.requests.map(({ options }) => options?.headers?.['Idempotency-Key']);
  const [first, last] = [keys[0], keys.at(-1)];
  // Three lost attempts and the repeat after the restart share one key, and the newer text gets
  // another. Merging the two texts under the old key would blur which of them the server has
  // taken.
  expect(keys).toEqual([first, first, first, first, last]);
  expect(last).not.toBe(first);
  expect(app.requests.slice(3)).toMatchObject([
    { variables: { payload: { description: 'Leaves' }, replaces: { description: null } } },
    { variables: { payload: { description: 'Leaves and twigs' }, replaces: { description: 'Leaves' } } },
  ]);
});

test('a tick for which the server has no room stays, and is sent again with the next fetch', () => {
  const app = start();
  app.does(tick(rake));
  // Status 507 counts as a failure that may pass, so the tick is neither undone nor repeated at
  // once.
  app.refuse('UpdateTask', new HttpError('507', 507, { errors: [{ message: 'No room' }] }));
  // These lists still show the task as not done. The waiting tick has to win over what was
  // fetched.
  app.does(tasksLists.success({ tasksLists: [garden] }), ...fetched([garden]));
  expect(findTaskJS(app.state(), 'rake')?.done).toBe(true);
  app.does(tasksLists.fetch());
  const changes = app.requests.filter(({ name }) => name === 'UpdateTask');
  expect(changes.map(({ variables }) => variables?.payload)).toEqual([{ done: true }, { done: true }]);
});

// biome-ignore format: one case a row
test.each<[string, Task['tasksList'], AppAction[], string]>([
  ['in its list', 'garden', [], 'garden'],
  ['without a list, if that is gone too', null, [tasksLists.success({ tasksLists: [list('shop')] })], 'villa'],
])('a task that somebody deletes while another writes in it is made anew %s', (_, listId, meanwhile, place) => {
  const app = start();
  // In the second row the list disappears between the change and its refusal, so the new task can
  // no longer be put there.
  app.does(taskRow.update({ task: rake, payload: { description: 'Leaves' } }), ...meanwhile);
  app.refuse('UpdateTask', new HttpError('gone', 404));
  // The creation carries the old text, here none, and the edit follows as an update of its own.
  // The server can then compare the edit with what it really has.
  expect(app.requests.at(-1)).toMatchObject({
    name: 'CreateCrow',
    variables: { payload: { title: 'rake', description: null, crow_list_id: listId } },
  });
  // Another device of this person may have made it already, with words of its own.
  app.answer('CreateCrow', { task: task('anew', { tasksList: listId, description: 'Twigs' }) });
  const edit = { payload: { description: 'Leaves' }, replaces: { description: null } };
  expect(app.requests.at(-1)?.variables).toMatchObject({ id: 'anew', ...edit });
  expect(overview(app.state())[place]).toMatch(/anew$/);
  // The old id must go on leading to the task, because screens and waiting actions may still hold
  // it.
  expect(findTaskJS(app.state(), 'rake')?.id).toBe('anew');
});

test('a task whose list was taken where this person may not follow is made anew without it, with what is written in it', () => {
  const app = start();
  app.does(taskRow.update({ task: rake, payload: { description: 'Leaves' } }));
  // First the change is refused and then the creation that was to replace it. The creation after
  // that leaves out the list.
  for (const operation of ['UpdateTask', 'CreateCrow'])
    app.refuse(operation, new HttpError('not yours', 403));
  app.answer('CreateCrow', { task: task('anew', { tasksList: null }) });
  const [made, changed] = app.requests.slice(-2).map(({ variables }) => variables?.payload);
  expect([made, changed]).toMatchObject([{ title: 'rake', crow_list_id: null }, { description: 'Leaves' }]);
});

test('what is written in a deleted task while its tick is still under way is made anew too', () => {
  const app = start();
  app.does(tick(rake), taskRow.update({ task: rake, payload: { description: 'Leaves' } }));
  // The refused request was the tick, but `failed` in `changeEpic` receives everything that is
  // due, including the description still waiting behind it. Text is worth a new task, where a tick
  // alone is not.
  app.refuse('UpdateTask', new HttpError('gone', 404));
  expect(findTaskJS(app.state(), 'rake')).toMatchObject({ done: true, description: 'Leaves' });
});

test('what was written in a task that was moved to a list which is gone by then is saved without the move', () => {
  const app = start();
  // One action brings both the new text and the move, so they first go out as a single change.
  app.does(taskRow.moveToList({ task: { ...rake, description: 'Leaves' }, newTaskListId: 'shop' }));
  app.refuse('UpdateTask', new HttpError('gone', 404));
  app.answer('UpdateTask', { task: { ...rake, description: 'Leaves' } });
  // The repeated request drops the move together with its home, and the text is kept.
  const { payload, homeId } = app.requests.at(-1)?.variables ?? {};
  expect([payload, homeId]).toEqual([{ description: 'Leaves' }, undefined]);
  app.does(...fetched([garden]));
  expect(findTaskJS(app.state(), 'rake')?.tasksList).toBe('garden');
});

test('a task that is ticked and removed at once while its title is saved does not come back', () => {
  const app = start();
  app.does(
    taskRow.update({ task: rake, payload: { title: 'Rake leaves' } }),
    tick(rake),
    taskRow.removeCompleted({ tasksList: garden, condition: 'done' }),
  );
  app.answer('UpdateTask', { task: rake });
  // The task may already have left the store when the tick has its turn, so `changeEpic` remembers
  // it from the moment of the action. The removal goes by what is done, so the server has to hear
  // of the tick first.
  expect(app.requests[1]?.variables).toMatchObject({ id: 'rake', payload: { done: true } });
});

test('removing the completed overtakes no change, and none overtakes it', () => {
  const app = start();
  app.does(tick(rake), taskRow.removeCompleted({ tasksList: garden, condition: 'done' }), tick(task('mow')));
  // The tick of `mow` waits for the removal although that concerns other tasks, because a removal
  // by condition could otherwise catch it as well.
  for (const name of ['UpdateTask', 'DeleteTasks', 'UpdateTask']) {
    expect(app.running()).toEqual([name]);
    app.answer(name);
  }
});

test('whoever clears two lists in a row hears of the one that the server did not clear', () => {
  const app = start();
  app.does(
    ...[garden, list('shop')].map((tasksList) => taskRow.removeCompleted({ tasksList, condition: 'done' })),
  );
  app.refuse('DeleteTasks');
  // The second removal must not cancel the first, or the refusal would have no listener.
  expect(app.ofType(REMOVE_COMPLETED_TASKS.ERROR)).toHaveLength(1);
});

test('a deletion whose first answer was lost is a success', () => {
  const app = start();
  app.does(taskRow.remove({ task: rake }));
  app.loseAnswers('DeleteTask', 1);
  // After a lost answer, 404 on the repeat means that the task is gone, which is what was wanted.
  app.refuse('DeleteTask', new HttpError('gone', 404));
  expect(app.ofType(DELETE_TASK.SUCCESS)).toHaveLength(1);
});

// biome-ignore format: one case a row
test.each<[string, (app: ReturnType<typeof start>) => void, string[]]>([
  ['is deleted once the task has left it', (app) => app.answer('UpdateTask'), ['DeleteCrowList']],
  ['is deleted when the task is gone', (app) => app.refuse('UpdateTask', new HttpError('gone', 404)), ['DeleteCrowList']],
  ['stays while the task cannot leave it', (app) => app.refuse('UpdateTask'), []],
])('a list whose task was moved away in vain %s', (_, outcome, running) => {
  const app = start();
  app.does(taskRow.moveToList({ task: rake, newTaskListId: 'shop' }), deleteTasksList.fetch({ tasksList: garden }));
  app.refuse('UpdateTask');
  // The refused move leaves the task in the list, so before the deletion it is asked to leave once
  // more.
  expect(app.running()).toEqual(['UpdateTask']);
  outcome(app);
  expect(app.running()).toEqual(running);
  // Either the deletion is under way, giving 1 - 1 = 0 errors, or it was given up, giving 1 - 0 =
  // 1.
  expect(app.ofType(DELETE_TASKS_LISTS.ERROR)).toHaveLength(1 - running.length);
});

test('every deleted list is told of, also an unsaved or an earlier one, so that none stays a favourite', () => {
  const app = start(taskListPlaceholder.add({ tasksList: draft }));
  app.does(...[draft, garden, list('shop')].map((tasksList) => deleteTasksList.fetch({ tasksList })));
  app.answer('DeleteCrowList');
  app.answer('DeleteCrowList');
  const deleted = app.ofType(DELETE_TASKS_LISTS.SUCCESS).map(({ payload }) => payload.id);
  // Two answers are enough for three lists, as the draft is unknown to the server and its deletion
  // succeeds without a request.
  expect(deleted).toEqual([draft.id, 'garden', 'shop']);
});

test('an order that the server did not take is a failure', () => {
  const app = start();
  app.does(reorderTasks.fetch({ items: [rake], crowListId: 'garden' }));
  app.answer('ReorderCrows', { reorderCrows: false });
  // The value false counts as no answer at all, hence the message.
  expect(app.actions.at(-1)).toEqual(reorderTasks.error({ error: new Error('Null response') }));
});

/**
 * Stands for all homes at once. Its id must not reach the server, so the requests expected for it
 * have no `homeId`.
 */
const everywhere = { id: ALL_HOMES_ID, title: '' };

// biome-ignore format: one case a row
test.each([
  ['a list', garden, { crowListId: 'garden', homeId: 'villa' }, { crowListId: 'garden', homeId: 'villa' }],
  ['the unsorted of a home', { ...TASKS_LISTS.unsorted, home: HOME }, { crowListId: null, homeId: 'villa' }, { crowListId: null, homeId: 'villa' }],
  ['the unsorted of all homes', { ...TASKS_LISTS.unsorted, home: everywhere }, { crowListId: null }, undefined],
  ['the overdue of all homes', { ...TASKS_LISTS.overdue, home: everywhere }, { condition: 'overdue', today: toDay() }, undefined],
  ['all of all homes', { ...TASKS_LISTS.all, home: everywhere }, {}, undefined],
])('completing and removing reach no further than %s', (_, tasksList, completed, removed) => {
  const app = start();
  app.does(taskRow.updateAll({ tasksList, payload: { done: true } }));
  app.answer('UpdateTasks', { tasks: [] });
  app.does(taskRow.removeCompleted({ tasksList, condition: 'done' }));
  // A real list names the tasks known here, without `dig`, which has only a local id. The
  // perspectives have no `tasks`, so this is undefined for them.
  const ids = tasksList.tasks && ['rake', 'mow'];
  expect(app.requests[0]?.variables).toEqual({ ...completed, payload: { done: true }, ids });
  // Where `removed` is undefined, no second request may go out: completed tasks are not removed
  // across all homes. For the unsorted of one home the ids are an empty array.
  expect(app.requests[1]?.variables).toEqual(removed && { ...removed, condition: 'done', ids: ids ?? [] });
});
