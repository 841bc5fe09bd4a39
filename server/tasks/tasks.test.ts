/*
 * Runs the operations for tasks and lists against a test server with a push provider for tests:
 * creating, changing, joining, ordering, deleting and reminding. household() makes two people with
 * a shared home, and helpers that act as Anna. Server, database and clock are shared by the whole
 * file, so tests make households of their own, and those that depend on the day first set the
 * clock with travelTo.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { pushProvider } from '../test/pushProvider.ts';
import { Person, testServer } from '../test/server.ts';

const provider = await pushProvider();
const server = await testServer(provider.settings);

type Titled = { title: string };
const titles = (things: Titled[]) => things.map(({ title }) => title);

/**
 * The clock takes a distance, not a time. For an earlier time the distance is negative and the
 * clock goes back, which the last test uses.
 */
function travelTo(time: string) {
  server.clock.forward(Date.parse(time) - server.clock.now().getTime());
}

/**
 * Bo reads Swedish, which shows in the texts of his reminders.
 */
function household() {
  const [anna, bo] = [server.person('Anna'), server.person('Bo', 'sv')];
  const homeId = server.home(anna, bo);
  // The days and the nine o'clock of the later tests are those of Stockholm, an hour or two ahead
  // of UTC.
  server.services.db.update('homes', homeId, { sections: { settings: { timeZone: 'Europe/Stockholm' } } });
  return {
    anna,
    bo,
    homeId,
    list: async (title: string, home = homeId): Promise<string> =>
      (await anna.call(document('CreateCrowList'), { home, type: 'tasksList', payload: { title } })).tasksList
        .id,
    // `more` holds arguments beside the payload, such as cards. It is spread last, so a homeId in
    // it replaces that of the household.
    add: async (title: string, payload: object = {}, more: object = {}) =>
      (
        await anna.call(document('CreateCrow'), {
          homeId,
          type: 'task',
          payload: { title, ...payload },
          ...more,
        })
      ).task,
    // Here too `more` wins over the homeId before it.
    change: async (id: string, payload: object, more: object = {}) =>
      (await anna.call(document('UpdateTask'), { id, homeId, payload, ...more })).task,
    // Titles in the order in which the server answers; sort them where only the set matters.
    shown: async (scope: Record<string, unknown>) =>
      titles((await anna.call(document('Tasks'), scope)).tasks),
  };
}

test('a change stores the fields given, null clears, and a moved task goes to the end', async () => {
  const { bo, homeId, list, add, change, shown } = household();
  const crow_list_id = await list('Spring');
  const [deck, shed] = [server.card(homeId, 'Deck'), server.card(homeId, 'Shed')];
  const first = await add('Sweep', { crow_list_id });
  // A folder in a home of Bo's own, so not one for a task in the shared home.
  const movedAway = server.card(server.home(bo), 'Attic');
  const task = await add(
    'Oil',
    { description: 'Twice', due_date: '2031-05-01T12:00:00+02:00' },
    { cards: [shed, 'gone', movedAway, deck] },
  );
  // The moment has become a day, the unknown folder and the one from the other home are dropped,
  // and the rest keep the order given, not that of their making.
  assert.deepEqual([task.dueDate, titles(task.cards)], ['2031-05-01', ['Shed', 'Deck']]);

  // Title and description are not sent and must stay; due_date is sent as null and must go.
  const moved = await change(task.id, { crow_list_id, done: true, due_date: null });
  assert.deepEqual(
    [moved.title, moved.description, moved.done, moved.dueDate, moved.tasksList, moved.prevTask],
    ['Oil', 'Twice', true, null, crow_list_id, first.id],
  );
  assert.deepEqual(titles((await bo.call(document('CardCrows'), { card: deck })).tasks), ['Oil']);

  // Null as the list takes a task out of its list, without deleting it.
  await change(first.id, { crow_list_id: null });
  assert.deepEqual(
    [await shown({ crowListId: null }), await shown({ crowListId: crow_list_id })],
    [['Sweep'], ['Oil']],
  );
});

// The key is sent as a header. Without it a repeated request makes a second thing, as a later test
// shows.
test('a task or list that is sent again with its key is kept once, also after a restart', async () => {
  const { anna, bo, homeId } = household();
  // A restart changes the server's port.
  const anew = ({ id, email, token }: Person) => new Person(server.url, id, email, token);
  const create = async (who: Person, key: string) => {
    const person = anew(who);
    const headers = { 'idempotency-key': key };
    const payload = { title: 'Milk' };
    const task = await person.send(document('CreateCrow'), { homeId, type: 'task', payload }, headers);
    const list = await person.send(document('CreateCrowList'), { home: homeId, payload }, headers);
    return [task.data.task.id, list.data.tasksList.id];
  };
  // Sent at the same time, so the second may arrive before the first is finished. Both must answer
  // the same ids.
  const [first, again] = await Promise.all([create(anna, 'one'), create(anna, 'one')]);
  await server.restart();
  assert.deepEqual([again, await create(anna, 'one')], [first, first]);

  // Another key, or another person's, is another thing of the same name.
  await create(anna, 'two');
  await create(bo, 'one');
  // Three of each: Anna's "one", her "two" and Bo's "one". The repeats have added nothing.
  assert.equal((await anew(anna).call(document('Tasks'))).tasks.length, 3);
  assert.equal((await anew(anna).call(document('CrowLists'))).tasksLists.length, 3);
});

// Bo's task is moved out of his reach and renamed. His key must then lead to a new task and not
// show him the old one.
test('a key opens nothing in a home that its owner is not part of', async () => {
  const { anna, bo, homeId, change } = household();
  const variables = { homeId, type: 'task', payload: { title: 'Milk' } };
  const create = async () =>
    (await bo.send(document('CreateCrow'), variables, { 'idempotency-key': 'one' })).data.task;
  // The homeId given last moves the task to a home where only Anna lives.
  await change((await create()).id, { title: 'Secret' }, { homeId: server.home(anna) });
  assert.equal((await create()).title, 'Milk');
});

// knownCards says which folders the sender saw on the task. Only the difference between these and
// `cards` counts as the sender's wish.
test('folders that two give a task at once are joined', async () => {
  const { bo, homeId, add, change } = household();
  const cards = ['Deck', 'Shed', 'Yard'].map((title) => server.card(homeId, title));
  const [deck, shed, yard] = cards as [string, string, string];
  const { id } = await add('Oil', {}, { cards: [deck, shed] });
  const knownCards = [deck, shed];
  // Bo saw Deck and Shed and keeps Shed, so he takes Deck away.
  await bo.call(document('UpdateTask'), { id, homeId, payload: {}, cards: [shed], knownCards });
  await bo.call(document('moveCardsToHome'), { home: server.home(bo), ids: [shed] });
  // Anna still sees Deck and Shed and adds Yard. Deck is no addition of hers, so Bo's removal
  // stands; Shed has gone to another home; Yard is left.
  assert.deepEqual(titles((await change(id, {}, { cards: [deck, shed, yard], knownCards })).cards), ['Yard']);
});

// `replaces` tells what the sender had before the change, which makes it possible to join it with
// what others have written since.
test('what two write in one task or list is joined, and a change that is sent again is done once', async () => {
  const { anna, bo, list, add } = household();
  const before = { title: 'Oil', description: 'Once' };
  const task = await add(before.title, before);
  // The keys are names of operations, so that tasks and lists go through the same steps.
  const made = { UpdateTask: task.id, UpdateCrowList: await list(before.title) };
  for (const [name, id] of Object.entries(made)) {
    const change = async (person: Person, payload: object) => {
      const headers = { 'idempotency-key': 'one' };
      const { data } = await person.send(document(name), { id, payload, replaces: before }, headers);
      // The two operations answer under different names.
      const { title, description } = data.task ?? data.tasksList;
      return [title, description];
    };
    // Bo uses the same key as Anna below; keys of different people must not be taken for one
    // another.
    await change(bo, { title: 'Oil deck', description: 'Once a year' });
    // Anna's title equals the one she started from, so Bo's stays. Her added line joins his longer
    // description, and must not be added twice when the request comes again.
    for (const _ of ['first', 'again'])
      assert.deepEqual(await change(anna, { title: 'Oil', description: 'Once\nin May' }), [
        'Oil deck',
        'Once a year\nin May',
      ]);
  }
});

test('a task that somebody has moved since stays there when an earlier move comes late', async () => {
  const { anna, list, add, change } = household();
  const [spring, summer, autumn] = [await list('Spring'), await list('Summer'), await list('Autumn')];
  const { id } = await add('Oil', { crow_list_id: spring });
  // `from` is the list in which the sender last saw the task.
  const moveLate = async (from: string, to: string) => {
    const variables = { id, payload: { crow_list_id: to }, replaces: { crow_list_id: from } };
    return (await anna.send(document('UpdateTask'), variables, {}, { isLate: true })).data.task.tasksList;
  };
  // The task is still in Spring, as the sender believed, so even a late move counts.
  assert.equal(await moveLate(spring, summer), summer);
  await change(id, { crow_list_id: autumn });
  // The sender believed the task to be in Summer, but it is in Autumn by now, so it stays there.
  assert.equal(await moveLate(summer, spring), autumn);
});

test('tasks without a key are never taken for one, and one whose list is gone is kept all the same', async () => {
  const { add, shown } = household();
  await Promise.all([add('Milk'), add('Milk')]);
  // Creating with an unknown list puts the task in no list, behind the others, so that what was
  // written is not lost. Changing a task is stricter: the next test expects 404.
  await add('Bread', { crow_list_id: 'gone' });
  assert.deepEqual(await shown({ crowListId: null }), ['Milk', 'Milk', 'Bread']);
});

test('what is no task is refused, and changes nothing', async () => {
  const { anna, add, shown } = household();
  const { id } = await add('Oil');
  // Each attempt also has a valid new title. If a part were stored before the refusal, "Oil" would
  // have become "New" at the end.
  for (const [status, variables] of [
    [400, { payload: { title: 'New', due_date: 'soon' } }],
    [400, { payload: { title: { text: 'New' } } }],
    [400, { payload: { title: 'New', done: 'yes' } }],
    [400, { payload: { title: 'New' }, cards: { all: true } }],
    [404, { payload: { title: 'New', crow_list_id: 'gone' } }],
  ] as const)
    assert.equal((await anna.refused(document('UpdateTask'), { id, ...variables })).status, status);
  assert.deepEqual(await shown({}), ['Oil']);
});

// Four lists are tried in turn: one moved and then deleted with its tasks, one deleted without
// them, and one deleted with just the tasks named.
test('a list takes its tasks to another home and leaves the folders; deleted, it takes them along', async () => {
  const { anna, bo, homeId, list, add, change, shown } = household();
  const cottage = server.home(anna);
  const id = await list('Spring');
  const cards = [server.card(homeId, 'Deck')];
  const task = await add('Oil', { crow_list_id: id }, { cards });

  await anna.call(document('UpdateCrowList'), { id, home: cottage, payload: { icon: '🌱' } });
  // Like a phone that has not heard of the move: it still sends the old home and a folder from
  // there. Neither may bring the task back.
  const stale = await change(task.id, { crow_list_id: id }, { cards });
  assert.deepEqual([stale.home.id, stale.cards], [cottage, []]);
  // Bo does not live in the cottage, so the list has gone from his view.
  assert.deepEqual((await bo.call(document('CrowLists'))).tasksLists, []);

  // Without deleteAllCrows and ids the tasks go with the list.
  await anna.call(document('DeleteCrowList'), { id, title: 'Spring' });
  assert.deepEqual(await shown({}), []);

  const spared = await list('Autumn');
  await add('Rake', { crow_list_id: spared });
  await add('Loose');
  // Spared tasks lose only their list. Rake lands behind Loose, which was there before.
  await anna.call(document('DeleteCrowList'), { id: spared, deleteAllCrows: false });
  assert.deepEqual(await shown({ crowListId: null }), ['Loose', 'Rake']);

  const done = await list('Shopping');
  const seen = await add('Milk', { crow_list_id: done });
  await add('Candles', { crow_list_id: done });
  // The ids are the tasks that the person had seen. Candles, not among them, survives as a task of
  // no list, and the unknown id does no harm.
  await anna.call(document('DeleteCrowList'), { id: done, ids: [seen.id, 'gone'] });
  assert.deepEqual(await shown({ crowListId: null }), ['Loose', 'Rake', 'Candles']);
});

test('a new order ignores unknown ids and puts the rest behind; that of lists is each member’s own', async () => {
  const { anna, bo, homeId, list, add, shown } = household();
  // Boat lies in a home of Anna's own, so Bo does not see it.
  const [a, boat, b] = [await list('A'), await list('Boat', server.home(anna)), await list('B')];
  const lists = async (person = anna) => titles((await person.call(document('CrowLists'))).tasksLists);

  await anna.call(document('reorderCrowLists'), { homeId, crowListIds: [b, 'gone'] });
  await list('C');
  // Ordering the lists of one home leaves Boat in the middle. B and A change places around it, and
  // the new C goes last.
  assert.deepEqual(await lists(), ['B', 'Boat', 'A', 'C']);
  // Across all homes the named lists come first, Boat and A; B and C follow in the order they had.
  await anna.call(document('reorderCrowLists'), { homeId: 'ALL_HOMES_ID', crowListIds: [boat, a] });
  assert.deepEqual(
    [await lists(), await lists(bo)],
    [
      ['Boat', 'A', 'B', 'C'],
      ['A', 'B', 'C'],
    ],
  );

  // The same for a list and for tasks of no list, whose place is counted separately.
  for (const crowListId of [a, null]) {
    await add('1', { crow_list_id: crowListId });
    await add('2', { crow_list_id: crowListId });
    const { id } = await add('3', { crow_list_id: crowListId });
    // An unknown id and a repeated one: 3 comes first once, and 1 and 2 follow as before. Bo sorts
    // and Anna sees it, because the order of tasks is shared, unlike that of lists.
    await bo.call(document('ReorderCrows'), { homeId, crowListId, crowIds: ['LocalID-x', id, id] });
    await add('4', { crow_list_id: crowListId });
    assert.deepEqual(await shown({ homeId, crowListId }), ['3', '1', '2', '4']);
  }
});

// The clock stands on 31 January in Stockholm but still on 30 January in UTC, so a day counted in
// the wrong zone would show.
test('bulk changes reach just the tasks that are on the screen', async () => {
  travelTo('2031-01-30T23:30:00Z'); // half past midnight in Stockholm
  const { anna, homeId, list, add, shown } = household();
  const crow_list_id = await list('Spring');
  await add('Yesterday', { crow_list_id, due_date: '2031-01-30' });
  // 23:10 UTC is ten past midnight in Stockholm, so the task is due on the 31st.
  await add('Today', { crow_list_id, due_date: '2031-01-30T23:10:20.300Z' }); // as earlier apps said it
  // One month after 31 January is cut to 28 February, the last day that counts as within a month.
  // The next task is due a day later and falls outside.
  await add('In a month', { due_date: '2031-02-28' });
  await add('Later', { due_date: '2031-03-01' });
  await add('Cottage', { due_date: '2031-01-01' }, { homeId: server.home(anna) });
  // Lives in another household and must appear in none of the results below.
  await household().add('A neighbour’s', { due_date: '2031-01-01' });
  const setAll = async (scope: object, done: boolean) =>
    (await anna.call(document('UpdateTasks'), { ...scope, payload: { done } })).tasks;

  // Yesterday is due on 30 January: not overdue when the caller's today is that day, but overdue
  // by the home's own day, the 31st. A crowListId of null means tasks of no list, in all of Anna's
  // homes.
  for (const [scope, expected] of [
    [{ crowListId: crow_list_id }, ['Today', 'Yesterday']],
    [{ crowListId: null }, ['Cottage', 'In a month', 'Later']],
    [{ homeId }, ['In a month', 'Later', 'Today', 'Yesterday']],
    [{ homeId, condition: 'dueCurrentMonth' }, ['In a month', 'Today']],
    [{ condition: 'overdue', today: '2031-01-30' }, ['Cottage']], // for somebody in New York
    [{ condition: 'overdue' }, ['Cottage', 'Yesterday']],
  ] as const) {
    // Opens everything again, so that only the scope under test is ticked afterwards.
    await setAll({}, false);
    // First what the operation says it changed, and then, read anew, what is really stored. Both
    // are sorted because only the set matters here.
    assert.deepEqual(titles(await setAll(scope, true)).sort(), expected);
    const { tasks } = await anna.call(document('Tasks'));
    assert.deepEqual(titles(tasks.filter(({ done }: { done: boolean }) => done)).sort(), expected);
  }

  // Deleting needs a list or a home. Null for both names neither, and is refused like no scope at
  // all.
  for (const scope of [{}, { crowListId: null, homeId: null }])
    assert.equal((await anna.refused(document('DeleteTasks'), { ...scope, condition: 'done' })).status, 400);
  const { tasks } = await anna.call(document('Tasks'), { crowListId: crow_list_id });
  // The list holds Yesterday and then Today, so this is Today. The last round above left Yesterday
  // and Cottage ticked.
  const ids = [tasks[1].id, 'gone'];
  const remove = (more = {}) =>
    anna.call(document('DeleteTasks'), { homeId, crowListId: crow_list_id, condition: 'done', ...more });
  // Today was open already and is answered all the same.
  assert.deepEqual(titles(await setAll({ ids }, false)), ['Today']);
  // Today is open, so the condition "done" leaves nothing to delete although its id is given.
  assert.deepEqual((await remove({ ids })).tasks, []);
  await remove();
  // Only Yesterday has gone. Cottage is done too, but lies outside this home and list.
  assert.deepEqual((await shown({})).sort(), ['Cottage', 'In a month', 'Later', 'Today']);
});

// Guards against a query for each list or task, which would make the second count higher than the
// first.
test('all lists with their tasks cost the same number of queries however many they are', async () => {
  const { anna, homeId, list, add } = household();
  async function cost(title: string) {
    await add(title, { crow_list_id: await list(title) }, { cards: [server.card(homeId, title)] });
    // Work still running in the background would otherwise be counted as well.
    await server.settled();
    const before = server.services.db.count;
    await anna.call(document('CrowLists'));
    return server.services.db.count - before;
  }
  // The left call finishes before the right one starts, so the second measures with one more list,
  // task and folder.
  assert.equal(await cost('One'), await cost('Two'));
});

// The clock moves through spring 2032. Jobs that have come due are let finish at each stop, and
// the pushes are compared with what a phone should get.
test('a task reminds once, at its time; not when it is done, and anew for a new date', async () => {
  travelTo('2032-01-01T12:00:00Z');
  const { anna, bo, add, change } = household();
  const due_date = '2032-03-31';
  const [day, week, done] = [
    await add('Day', { due_date, reminder: 'day' }),
    await add('Week', { due_date, reminder: 'week' }),
    await add('Done', { due_date, reminder: 'day' }),
  ];
  await add('Month', { due_date, reminder: 'month' });
  await add('Never', { due_date, reminder: 'none' });
  // Its reminder was planned when it was added, so the job still comes and must find the task
  // done.
  await change(done.id, { done: true });
  // Anna has switched these reminders off. She is registered like Bo, yet only "bo:" may appear
  // below.
  server.services.db.update('users', anna.id, { settings: { receivePushActivityReminder: false } });
  await provider.register(anna, 'anna');
  await provider.register(bo, 'bo');
  // Moves the clock, waits until the server has nothing left to do, and takes the pushes sent
  // since the last call.
  async function remindersAt(time: string) {
    travelTo(time);
    await server.settled();
    return provider.take().map(({ to, title, body }) => `${to}: ${title}, ${body}`);
  }

  // Nine o'clock in Stockholm, before and after the change to summer time.
  assert.deepEqual(await remindersAt('2032-02-29T07:59:00Z'), []);
  // A month before 31 March is 29 February in this leap year. Nine in Stockholm is 08:00 UTC in
  // winter.
  assert.deepEqual(await remindersAt('2032-02-29T08:00:01Z'), ['bo: Month, Ska vara klart 31 mars 2032']);
  assert.deepEqual(await remindersAt('2032-03-24T08:00:01Z'), ['bo: Week, Ska vara klart 31 mars 2032']);

  // Week has reminded already. A change that repeats the same date must not make it remind again,
  // so the next stop expects nothing.
  await change(week.id, { title: 'Renamed', due_date, reminder: 'week' });
  assert.deepEqual(await remindersAt('2032-03-30T06:59:00Z'), []);
  // Summer time has begun, so nine o'clock is now 07:00 UTC. Done has the same date and reminder,
  // but stays silent.
  assert.deepEqual(await remindersAt('2032-03-30T07:00:01Z'), ['bo: Day, Ska vara klart 31 mars 2032']);

  // A new date makes a task that has reminded before do so once more, now on 9 April.
  await change(day.id, { due_date: '2032-04-10' });
  assert.deepEqual(await remindersAt('2032-04-09T12:00:00Z'), ['bo: Day, Ska vara klart 10 april 2032']);

  // Planned while the clock was five days ahead, and then years.
  travelTo('2032-04-15T12:00:00Z');
  await change(day.id, { due_date: '2032-04-20' });
  // In 2050 the task looks long overdue. That must not use up its reminder: waitFor answers a day,
  // so it is only planned again. Back in April it is still too early.
  for (const time of ['2050-01-01T12:00:00Z', '2032-04-10T12:00:00Z', '2032-04-15T12:00:00Z'])
    assert.deepEqual(await remindersAt(time), []);
  // The reminder was due at nine this morning, and comes once in spite of the jumps.
  assert.deepEqual(await remindersAt('2032-04-19T12:00:00Z'), ['bo: Day, Ska vara klart 20 april 2032']);
});
