import { requestAction } from '@/core/actions/toolkit';
import { makeUID } from '@/core/localIds';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { currentUser, userId } from '@/core/session/selectors';
import type { AppAction } from '@/core/store/types';
import { createCard, deleteCard, updateCardTags, updateCardTitle } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import { deleteHome, updateHome } from '@/data/homes/actions';
import { getHomeByIdJs } from '@/data/homes/selectors';
import { createPion, deletePion, updatePion } from '@/data/pions/actions';
import type { Task } from '@/data/records';
import { createTask, newTask, taskRow } from '@/data/tasks/actions';
import { findTaskJS, getAllTasksByHomeIdJS } from '@/data/tasks/selectors';
import type { EventForm } from '@/pions/event/parts/form';
import { PASSWORD, Person } from './parts/household';
import type { Fate } from './parts/line';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

/** To the app that was started last. */
const bringToFront = (inFront: boolean) => require('@/tools/jest/presence').tellPresence(inFront);

/** Another window of the same browser. */
async function openTab({ email, disk }: Person) {
  const tab = new Person(server(), 'Anna', email);
  Object.assign(tab, { disk });
  return tab.start();
}

/** Somebody who has a folder named "Old" and a task of that name, and how each is renamed. */
async function withOld() {
  const anna = await Person.signedIn(server(), 'Anna');
  const home = { id: await anna.makeHome('Villa'), title: 'Villa' };
  await anna.does(createCard.fetch({ home: home.id, title: 'Old' }));
  const cardId = anna.folder('Old').id;
  anna.dispatch(newTask.create({ tasksList: null, home }));
  const [{ id: localId = '' } = {}] = getAllTasksByHomeIdJS(anna.state, home.id);
  const payload = { title: 'Old', taskId: localId };
  await anna.does(createTask.fetch({ homeId: home.id, type: 'task', payload }));
  const task = () => findTaskJS(anna.state, localId) as Task;
  return {
    anna,
    cardId,
    folder: {
      operation: 'UpdateCard',
      rename: (title: string) => updateCardTitle.fetch({ cardId, title }),
      shown: () => getCardById(anna.state, cardId)?.get('title'),
      stored: async () => (await anna.ask(`{ card(id: "${cardId}") { title } }`)).card.title,
    },
    task: {
      now: task,
      operation: 'UpdateTask',
      rename: (title: string) => taskRow.update({ task: task(), payload: { title } }),
      shown: () => task().title,
      stored: async () => (await anna.ask('{ tasks { ... on CrowTask { title } } }')).tasks[0].title,
    },
  };
}

// biome-ignore format: one case a row
test.each<['folder' | 'task', string, Fate]>([
  ['folder', 'is overtaken', { there: 300, back: 0 }],
  ['folder', 'is lost', { there: 100, back: 0, lost: 'request' }],
  ['folder', 'has its answer overtaken', { there: 0, back: 300 }],
  ['folder', 'has its answer lost', { there: 0, back: 100, lost: 'answer' }],
  ['task', 'is overtaken', { there: 300, back: 0 }],
  ['task', 'is lost', { there: 100, back: 0, lost: 'request' }],
  ['task', 'has its answer overtaken', { there: 0, back: 300 }],
])('a %s that is renamed twice as the app is put away keeps its last title, though the first request %s', async (kind, _, fate) => {
  const { anna, ...records } = await withOld();
  const { operation, rename, shown, stored } = records[kind];
  const fates = [fate];
  anna.line.fateOf = (name) => (name === operation && fates.shift()) || { there: 0, back: 0 };
  anna.dispatch(rename('First'));
  anna.dispatch(rename('Second'));
  bringToFront(false);
  await anna.idle();
  bringToFront(true);
  await anna.idle();
  expect([shown(), await stored()]).toEqual(['Second', 'Second']);
});

test('what nobody answered before the phone ended the hidden app is made once at its next start', async () => {
  const { anna, folder } = await withOld();
  const note = { type: 'note', home: anna.homeId, payload: { title: 'Cellar', content: 'Valve' } };
  const notes = async () =>
    (await anna.ask('{ pions(type: note, cardless: true) { items { title } } }')).pions.items;
  for (const cut of ['deaf', 'down'] as const) {
    anna.dispatch(folder.rename('Before'));
    anna.line.cut = cut;
    bringToFront(false);
    await anna.does(folder.rename(`Named while ${cut}`));
    await anna.does(createPion.fetch(note, cut));
    await anna.stop();
    anna.line.cut = null;
    await anna.start();
    await anna.app.beginSession();
    expect(await folder.stored()).toBe(`Named while ${cut}`);
  }
  expect(await notes()).toEqual([{ title: 'Cellar' }, { title: 'Cellar' }]);
});

const failsAt = (operations: RegExp) => (name: string) => ({
  there: 0,
  back: 0,
  fails: operations.test(name),
});

test('what the server has failed at is made at the next start', async () => {
  const { anna, folder, task, cardId } = await withOld();
  await anna.does(createPion.fetch({ cardId, type: 'receipt', payload: { vendor: 'Nails' } }, 'made'));
  const { id } = (await anna.ask(`{ card(id: "${cardId}") { pions { id } } }`)).card.pions[0];
  anna.line.fateOf = failsAt(/./);
  const [payload, replaces] = [{ vendor: 'Ola' }, { vendor: 'Nails' }];
  for (const change of [
    folder.rename('New'),
    task.rename('New'),
    updatePion.fetch({ id, payload, replaces }, null, makeUID()),
    createPion.fetch({ cardId, type: 'note', payload: { title: 'New' } }, makeUID()),
    createPion.fetch({ cardId, type: 'timeline', payload: { eventTitle: 'New' } }, makeUID()),
  ])
    await anna.does(change);
  await anna.stop();
  anna.line.fateOf = failsAt(/^$/);
  await anna.start();
  await anna.app.beginSession();
  await eventually(async () => expect([await folder.stored(), await task.stored()]).toEqual(['New', 'New']));
  const { card } = await anna.ask(`{ card(id: "${cardId}") { pions { payload } } }`);
  expect(card.pions).toMatchObject(
    [payload, { title: 'New' }, { eventTitle: 'New' }].map((stored) => ({ payload: stored })),
  );
});

test('a title that the server cannot take is mended by the next one', async () => {
  const { anna, task } = await withOld();
  let attempts = 0;
  anna.line.fateOf = (name) => ({ there: 0, back: 0, fails: name === task.operation && ++attempts < 3 });
  await anna.does(task.rename('Bad'));
  await anna.does(task.rename('Good'));
  expect([task.now().sent, await task.stored()]).toEqual([undefined, 'Good']);
});

test('a change at which the server fails each time holds up only what goes on from it, until it is discarded', async () => {
  const { anna, folder, cardId } = await withOld();
  const start = async () => {
    await anna.start();
    await anna.app.beginSession();
    const { currentDialog }: typeof import('@/core/alerts/dialog') = require('@/core/alerts/dialog');
    return currentDialog();
  };
  anna.line.cut = 'down';
  await anna.does(folder.rename('First'));
  await anna.does(folder.rename('Second'));
  await anna.does(createPion.fetch({ cardId, type: 'note', payload: { title: 'Milk' } }, makeUID()));
  await anna.stop();
  anna.line.cut = null;
  let renamings = 0;
  anna.line.fateOf = (name) => {
    const fails = name === folder.operation;
    renamings += Number(fails);
    return { there: 0, back: 0, fails };
  };
  expect((await start())?.message).toMatch(/\n\nFirst$/);
  const { card } = await anna.ask(`{ card(id: "${cardId}") { title pions { title } } }`);
  expect([card, renamings]).toEqual([{ title: 'Old', pions: [{ title: 'Milk' }] }, 1]);

  await anna.stop();
  (await start())?.buttons[1]?.onPress?.();
  await anna.stop();
  anna.line.fateOf = failsAt(/^$/);
  expect(await start()).toBeUndefined();
  expect(await folder.stored()).toBe('Second');
});

test('what an ended app has left undoes nothing that is changed before the server has it', async () => {
  const { anna, folder } = await withOld();
  anna.line.cut = 'down';
  bringToFront(false);
  await anna.does(folder.rename('Left behind'));
  await anna.stop();
  await anna.start();
  await anna.app.beginSession().catch(() => {});
  anna.line.cut = null;
  await anna.does(folder.rename('Newer'));
  await anna.app.beginSession();
  expect(await folder.stored()).toBe('Newer');
});

type Things = { home: string; cardId: string; id: string };
// biome-ignore format: one case a row
test.each<[string, 'deaf' | 'down', (things: Things) => AppAction]>([
  ['the deletion of a home', 'down', ({ home }) => deleteHome.fetch({ id: home })],
  ['the deletion of a folder', 'down', ({ cardId, home }) => deleteCard.fetch({ id: cardId, title: 'Old', home })],
  ['the deletion of an item', 'down', ({ id, cardId }) => deletePion.fetch({ id, cardId, type: 'note' })],
  ['an older title of a folder', 'down', ({ cardId }) => updateCardTitle.fetch({ cardId, title: 'Older' })],
  ['an older title, stored without an answer,', 'deaf', ({ cardId }) => updateCardTitle.fetch({ cardId, title: 'Older' })],
])('%s that an ended app has left undoes nothing that others have done since', async (_, cut, change) => {
  const { anna, cardId } = await withOld();
  await anna.does(createPion.fetch({ cardId, type: 'note', payload: { title: 'Shopping' } }));
  await anna.looksAround();
  const { id } = anna.item('Old', 'Shopping');
  anna.line.cut = cut;
  bringToFront(false);
  await anna.does(change({ home: anna.homeId, cardId, id }));
  await anna.stop();
  await anna.ask(`mutation { updateCard(id: "${cardId}", title: "Newer") { id } }`);
  await anna.ask(`mutation { updatePion(id: "${id}", payload: { content: "Code 4711" }) { id } }`);
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  await anna.idle();
  const { card } = await anna.ask(`{ card(id: "${cardId}") { title pions { ... on NotePion { content } } } }`);
  expect(card).toEqual({ title: 'Newer', pions: [{ content: 'Code 4711' }] });
});

test('a note that was made without an answer, and deleted by somebody since, stays deleted', async () => {
  const { anna, cardId } = await withOld();
  const notes = async () => (await anna.ask(`{ card(id: "${cardId}") { pions { id } } }`)).card.pions;
  anna.line.cut = 'deaf';
  await anna.does(createPion.fetch({ cardId, type: 'note', payload: { title: 'Milk' } }, 'LocalID-milk'));
  await anna.stop();
  const [{ id }] = await notes();
  await anna.ask(`mutation { deletePion(id: "${id}") { id } }`);
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  expect(await notes()).toEqual([]);
});

test('a note that another window has sent meanwhile, and somebody deleted since, is not made again', async () => {
  const { anna, cardId } = await withOld();
  const tab = await openTab(anna);
  const notes = async () => (await anna.ask(`{ card(id: "${cardId}") { pions { id } } }`)).card.pions;
  const note = createPion.fetch({ cardId, type: 'note', payload: { title: 'Milk' } }, 'LocalID-milk');
  anna.line.cut = 'down';
  await anna.does(note);
  await tab.app.beginSession();
  const [{ id }] = await notes();
  await anna.ask(`mutation { deletePion(id: "${id}") { id } }`);
  anna.line.cut = null;
  await anna.does(note);
  expect(await notes()).toEqual([]);
});

test('an event that is filled in while it is being made is whole after the app was ended', async () => {
  const { anna, cardId } = await withOld();
  const { editsOf }: typeof import('@/ui/forms/edits') = require('@/ui/forms/edits');
  const {
    formOf,
    saveEvent,
  }: typeof import('@/pions/event/eventEdits') = require('@/pions/event/eventEdits');
  const edits = editsOf<EventForm>(makeUID());
  const stored = formOf({}, cardId);
  const save = () => void saveEvent({ edits, stored, homeId: anna.homeId, openAgain: () => {} });
  anna.line.cut = 'deaf';
  edits.change({ eventTitle: 'Service' }, stored);
  save();
  edits.change({ description: 'Call Lars' }, stored);
  save();
  anna.line.cut = 'down';
  await anna.stop();
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  const { card } = await anna.ask(`{ card(id: "${cardId}") { pions { payload } } }`);
  expect(card.pions).toMatchObject([{ payload: { eventTitle: 'Service', description: 'Call Lars' } }]);
});

test.each(['at once', 'after the app was ended'])('an event and its new folder arrive %s', async (when) => {
  const { anna, cardId } = await withOld();
  const { editsOf }: typeof import('@/ui/forms/edits') = require('@/ui/forms/edits');
  const events: typeof import('@/pions/event/eventEdits') = require('@/pions/event/eventEdits');
  const edits = editsOf<EventForm>(makeUID());
  const stored = events.formOf({}, cardId);
  edits.change({ eventTitle: 'Service', card: events.asTag({ title: 'Boiler' }) }, stored);
  const isEnded = when !== 'at once';
  if (isEnded) anna.line.cut = 'down';
  const saving = events.saveEvent({ edits, stored, homeId: anna.homeId, openAgain: () => {} });
  if (isEnded) {
    await anna.stop();
    anna.line.cut = null;
    await anna.start();
    await anna.app.beginSession();
  } else {
    await saving;
    expect(edits.isUnsaved).toBe(false);
    expect(anna.folder('Boiler').pions).toMatchObject([{ id: edits.id }]);
  }
  const { cards } = await anna.ask(
    `{ cards(homeId: "${anna.homeId}") { items { title pions { payload } } } }`,
  );
  const boiler = cards.items.filter(({ title }: { title: string }) => title === 'Boiler');
  expect(boiler).toMatchObject([{ pions: [{ payload: { eventTitle: 'Service' } }] }]);
});

test('a title that an ended app has left, and that is taken by then, is named until that is read', async () => {
  const { anna, folder } = await withOld();
  anna.line.cut = 'down';
  await anna.does(folder.rename('Pond'));
  await anna.stop();
  anna.line.cut = null;
  await anna.ask(`mutation { createCard(home: "${anna.homeId}", title: "Pond") { id } }`);
  const told = async () => {
    await anna.start();
    await anna.app.beginSession();
    const { currentDialog }: typeof import('@/core/alerts/dialog') = require('@/core/alerts/dialog');
    return currentDialog();
  };
  expect((await told())?.message).toMatch(/\n\nPond$/);
  await anna.stop();
  (await told())?.buttons[0]?.onPress?.();
  await anna.stop();
  expect(await told()).toBeUndefined();
  expect(await folder.stored()).toBe('Old');
});

test('an event that an ended app has left for a folder which is gone by then stays where it was', async () => {
  const { anna, cardId } = await withOld();
  await anna.does(createCard.fetch({ home: anna.homeId, title: 'New' }));
  const folder = anna.folder('New').id;
  await anna.does(createPion.fetch({ cardId, type: 'timeline', payload: { eventTitle: 'Service' } }, 'made'));
  const { card } = await anna.ask(`{ card(id: "${cardId}") { pions { id } } }`);
  const { editsOf }: typeof import('@/ui/forms/edits') = require('@/ui/forms/edits');
  const events: typeof import('@/pions/event/eventEdits') = require('@/pions/event/eventEdits');
  const edits = editsOf<EventForm>(card.pions[0].id);
  const stored = events.formOf({ eventTitle: 'Service' }, cardId);
  anna.line.cut = 'down';
  const save = () => void events.saveEvent({ edits, stored, homeId: anna.homeId, openAgain: () => {} });
  edits.change({ description: 'Call Lars', card: events.asTag({ id: folder }) }, stored);
  save();
  edits.change({ eventTitle: 'Yearly service' }, stored);
  save();
  await anna.stop();
  await anna.ask(`mutation { deleteCard(id: "${folder}") { id } }`);
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  const { pions } = await anna.ask('{ pions(type: timeline) { items { card payload } } }');
  const payload = { eventTitle: 'Yearly service', description: 'Call Lars' };
  expect(pions.items).toMatchObject([{ card: cardId, payload }]);
});

test('what each of two tabs has left arrives at the next start', async () => {
  const { anna, folder, cardId } = await withOld();
  const tab = await openTab(anna);
  anna.line.cut = tab.line.cut = 'down';
  await anna.does(folder.rename('From the first'));
  const note = { cardId, type: 'note', payload: { title: 'From the second' } };
  await tab.does(createPion.fetch(note, 'LocalID-note'));
  await Promise.all([anna.stop(), tab.stop()]);
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  const { card } = await anna.ask(`{ card(id: "${cardId}") { title pions { title } } }`);
  expect(card).toEqual({ title: 'From the first', pions: [{ title: 'From the second' }] });
});

test('what is saved after the session has ended arrives when the same person is back', async () => {
  const { anna, folder, cardId } = await withOld();
  await anna.app.beginSession();
  await anna.ask('mutation { logoutUser { id } }');
  anna.dispatch(createPion.fetch({ cardId, type: 'note', payload: { title: 'Late' } }, 'LocalID-late'));
  // Nobody could give this one its address.
  anna.dispatch(createPion.fetch({ cardId, type: 'url', payload: { url: '' } }, 'LocalID-blank'));
  anna.dispatch(updateCardTags.fetch({ id: cardId, tags: [{ title: 'Late' }] }));
  await anna.does(folder.rename('Late on'));
  expect(userId(anna.state)).toBe(null);
  await anna.signIn();
  await anna.app.beginSession();
  const { card } = await anna.ask(`{ card(id: "${cardId}") { title tags { title } pions { title } } }`);
  expect(card).toEqual({ title: 'Late on', tags: [{ title: 'Late' }], pions: [{ title: 'Late' }] });
});

// biome-ignore format: one case a row
test.each<[string, string[], Fate]>([
  ['is lost', ['Anna'], { there: 100, back: 0, lost: 'request' }],
  ['comes after the sign-out', ['Bo', 'Anna'], { there: 300, back: 0 }],
  ['has its answer lost', ['Bo', 'Anna'], { there: 0, back: 100, lost: 'answer' }],
])('on a shared device, what is written just before a sign-out and %s is made once its writer is back', async (_, next, fate) => {
  const bo = await Person.signedIn(server(), 'Bo');
  const { anna, folder } = await withOld();
  const emails = { Anna: anna.email, Bo: bo.email };
  await anna.app.beginSession();
  anna.line.fateOf = () => fate;
  anna.dispatch(folder.rename('First'));
  anna.dispatch(folder.rename('Second'));
  anna.dispatch(createPion.fetch({ type: 'note', home: anna.homeId, payload: { title: 'Cellar' } }, 'note'));
  for (const name of next) {
    await anna.does(requestAction(DEAUTHENTICATE)());
    anna.line.fateOf = () => ({ there: 0, back: 0 });
    await anna.app.login({ email: emails[name as 'Anna'], password: PASSWORD });
    await anna.app.beginSession();
  }
  const { pions } = await anna.ask('{ pions(type: note, cardless: true) { items { title } } }');
  expect([await folder.stored(), pions.items]).toEqual(['Second', [{ title: 'Cellar' }]]);
});

test('facts and a name that an ended app has left arrive later, but for what somebody has changed since', async () => {
  const anna = await Person.signedIn(server(), 'Anna');
  const id = await anna.makeHome('Pier 3');
  const first = { addressLine1: 'Pier 3', city: 'Lund', municipality: 'Lund', mortgage: { interestRate: 2 } };
  await anna.does(updateHome.fetch({ id, ...first }, 'first'));
  const rename = (lastName: string) =>
    anna.app.account.updateUserNameRequest({ id: userId(anna.state), lastName }).catch(() => {});

  anna.line.cut = 'down';
  await anna.does(updateHome.fetch({ id, municipality: 'Kalmar' }, 'municipality'));
  await anna.does(updateHome.fetch({ id, mortgage: { interestRate: 3 } }, 'rate'));
  await anna.does(updateHome.fetch({ id, title: 'Oak 1', addressLine1: 'Oak 1', city: 'Kiruna' }, 'address'));
  await anna.does(updateHome.fetch({ id, title: 'The cottage' }, 'title'));
  await Promise.all([rename('Ek'), rename('Eklund')]);
  await anna.stop();

  const FACTS = 'title addressLine1 city municipality mortgage { interestRate }';
  const stored = async () => (await anna.ask(`{ homes { ${FACTS} users { lastName } } }`)).homes[0];
  await anna.ask(
    'mutation ($id: ID) { updateHome(id: $id, municipality: "Malmö", addressLine1: "Pier 4") { id } }',
    { id },
  );
  await anna.start();
  expect(getHomeByIdJs(anna.state, id)).toMatchObject({
    municipality: 'Kalmar',
    mortgage: { interestRate: 3 },
  });
  expect(currentUser(anna.state).lastName).toBe('Eklund');

  anna.line.cut = null;
  await anna.app.beginSession();
  expect(await stored()).toEqual({
    title: 'The cottage',
    addressLine1: 'Pier 4',
    city: 'Lund',
    municipality: 'Malmö',
    mortgage: { interestRate: 3 },
    users: [{ lastName: 'Eklund' }],
  });
});

test('values that an ended app has left arrive later, but for what somebody has changed since', async () => {
  const { anna, cardId, task } = await withOld();
  const payload = { vendor: 'Nails', amount: 10, purchased_at: '2027-03-01' };
  await anna.does(createPion.fetch({ cardId, type: 'receipt', payload }, 'made'));
  const { id } = (await anna.ask(`{ card(id: "${cardId}") { pions { id } } }`)).card.pions[0];
  anna.line.cut = 'down';
  const receipt = [
    [{ vendor: 'Ola' }, { vendor: 'Nails' }],
    [
      { vendor: 'Ola hardware', amount: 12 },
      { vendor: 'Ola', amount: 10 },
    ],
    [{ amount: 12.5 }, { amount: 12 }],
  ];
  for (const [values, replaces] of receipt)
    await anna.does(updatePion.fetch({ id, payload: values, replaces }, null, makeUID()));
  for (const dueDate of ['2027-04-01', '2027-04-02'])
    await anna.does(taskRow.update({ task: task.now(), payload: { dueDate, done: true } }));
  await anna.stop();
  await anna.ask(`mutation { updatePion(id: "${id}", payload: { vendor: "Moa market" }) { id } }`);
  await anna.ask(
    `mutation { updateCrow(id: "${task.now().id}", payload: { due_date: "2027-05-01" }) { id } }`,
  );
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  await eventually(async () => {
    const { card, tasks } = await anna.ask(
      `{ card(id: "${cardId}") { pions { payload } } tasks { ... on CrowTask { dueDate done } } }`,
    );
    expect(card.pions[0].payload).toMatchObject({ ...payload, vendor: 'Moa market', amount: 12.5 });
    expect(tasks).toEqual([{ dueDate: '2027-05-01', done: true }]);
  });
});

test('a due date that is picked again before the one of an ended app has arrived is the newest', async () => {
  const { anna, task } = await withOld();
  const pick = (dueDate: string) => anna.does(taskRow.update({ task: task.now(), payload: { dueDate } }));
  anna.line.cut = 'down';
  await pick('2027-04-01');
  await anna.stop();
  await anna.ask(
    `mutation { updateCrow(id: "${task.now().id}", payload: { due_date: "2027-05-01" }) { id } }`,
  );
  await anna.start();
  await pick('2027-04-20');
  anna.line.restore();
  await anna.app.beginSession();
  await eventually(async () => {
    const { tasks } = await anna.ask('{ tasks { ... on CrowTask { dueDate } } }');
    expect([tasks, task.now().sent]).toEqual([[{ dueDate: '2027-04-20' }], undefined]);
  });
});

test('what an earlier version has left arrives once, but for its deletions', async () => {
  const { anna, cardId, folder } = await withOld();
  const note = `createPion(card: "${cardId}", type: note, payload: { title: "Milk" }) { id }`;
  const left = [
    { query: `mutation { deleteCard(id: "${cardId}") { id } }`, variables: {}, requestId: 'one' },
    { query: `mutation { ${note} }`, variables: {}, requestId: 'two', idempotencyKey: 'LocalID-milk' },
    {
      query:
        'mutation UpdateCard($id: ID, $title: String) { card: updateCard(id: $id, title: $title) { id } }',
      variables: { id: cardId, title: 'Kitchen' },
      requestId: 'three',
    },
  ];
  const startWithThese = async () => {
    anna.disk.set(`vorla.leftBehind.${userId(anna.state)}`, JSON.stringify(left));
    await anna.stop();
    await anna.start();
    await anna.app.beginSession();
  };
  await startWithThese();
  const { card } = await anna.ask(`{ card(id: "${cardId}") { title pions { title } } }`);
  expect(card).toEqual({ title: 'Kitchen', pions: [{ title: 'Milk' }] });

  await anna.ask(`mutation { updateCard(id: "${cardId}", title: "Newer") { id } }`);
  await startWithThese();
  expect(await folder.stored()).toBe('Newer');
});
