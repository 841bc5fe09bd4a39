import { currentUser, userId } from '@/core/session/selectors';
import { createCard, updateCardTitle } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import { updateHome } from '@/data/homes/actions';
import { getHomeByIdJs } from '@/data/homes/selectors';
import { createPion } from '@/data/pions/actions';
import type { Task } from '@/data/records';
import { createTask, newTask, taskRow } from '@/data/tasks/actions';
import { findTaskJS, getAllTasksByHomeIdJS } from '@/data/tasks/selectors';
import { Person } from './parts/household';
import type { Fate } from './parts/line';
import { serverForFile } from './parts/phone';

const server = serverForFile();

/** To the app that was started last. */
const bringToFront = (inFront: boolean) => require('@/tools/jest/presence').tellPresence(inFront);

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
    folder: {
      operation: 'UpdateCard',
      rename: (title: string) => updateCardTitle.fetch({ cardId, title }),
      shown: () => getCardById(anna.state, cardId)?.get('title'),
      stored: async () => (await anna.ask(`{ card(id: "${cardId}") { title } }`)).card.title,
    },
    task: {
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
    await require('@/core/request/written').beginSession();
    expect(await folder.stored()).toBe(`Named while ${cut}`);
  }
  expect(await notes()).toEqual([{ title: 'Cellar' }, { title: 'Cellar' }]);
});

test('what an ended app has left undoes nothing that is changed before the server has it', async () => {
  const { anna, folder } = await withOld();
  anna.line.cut = 'down';
  bringToFront(false);
  await anna.does(folder.rename('Left behind'));
  await anna.stop();
  await anna.start();
  const { beginSession } = require('@/core/request/written');
  await beginSession().catch(() => {});
  anna.line.cut = null;
  await anna.does(folder.rename('Newer'));
  await beginSession();
  expect(await folder.stored()).toBe('Newer');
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
  await require('@/core/request/written').beginSession();
  expect(await stored()).toEqual({
    title: 'The cottage',
    addressLine1: 'Pier 4',
    city: 'Lund',
    municipality: 'Malmö',
    mortgage: { interestRate: 3 },
    users: [{ lastName: 'Eklund' }],
  });
});
