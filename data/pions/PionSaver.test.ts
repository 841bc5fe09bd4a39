/*
 * Checks how `PionSaver` orders the saves of one item, with the real pions epic behind it and a
 * server that answers on command. One request is out at a time; what is saved meanwhile is merged
 * and follows as a single request. The item is created once, even across a failure or a second
 * saver, and changes after that go out as updates.
 */
import { Subject } from 'rxjs';
import { startEpics } from '@/tools/jest/epics';
import type { Pion } from '../records';
import { pionsEpic } from './epics';
import { PionSaver } from './PionSaver';
import { getCreatedPion } from './selectors';

const note = (title: string) => ({ type: 'note', cardId: 'attic', payload: { title } });

/** Lets everything run that waits for nothing else. */
const settle = () => new Promise(setImmediate);

/** A server that answers one request at a time, when it is told to. */
function start(id?: string) {
  // One subject for each request. Answering or failing means the newest one, which suits a saver
  // that sends nothing while a request is still open.
  const answers: Subject<{ pion: Partial<Pion> }>[] = [];
  const hold = () => {
    answers.push(new Subject());
    return answers.at(-1);
  };
  const app = startEpics(pionsEpic, { CreatePion: hold, UpdatePion: hold });
  return {
    app,
    saver: new PionSaver(id),
    // The id is undefined in a creation and set in an update, which tells the two apart beyond
    // their names.
    sent: () => app.requests.map(({ name, variables }) => [name, variables?.id, variables?.payload]),
    answer: async () => {
      answers.at(-1)?.next({ pion: { id: 'p', type: 'note', card: 'attic' } });
      await settle();
    },
    fail: async () => {
      answers.at(-1)?.error(new Error('offline'));
      await settle();
    },
  };
}

test('an item is made once, and what is typed meanwhile follows at once with its newest values', async () => {
  const { app, saver, sent, answer } = start();
  // `O` goes out at once. `Ov` and `Oven` wait behind it and become one update that carries only
  // `Oven`.
  const saves = ['O', 'Ov', 'Oven'].map((title) => saver.save(note(title)));
  const ended = jest.fn();
  void saver.ended().then(ended);
  expect(sent()).toEqual([['CreatePion', undefined, { title: 'O' }]]);

  await answer();
  expect(sent().slice(1)).toEqual([['UpdatePion', 'p', { title: 'Oven' }]]);
  // The creation is answered, but the update is still out, so the saver has not ended.
  expect(ended).not.toHaveBeenCalled();

  await answer();
  await Promise.all(saves);
  expect(saver.pionId).toBe('p');
  expect(ended).toHaveBeenCalled();
  expect(getCreatedPion(app.state())).toBeNull();
});

test('an item that exists stays what it is and where it lies, whatever this device knows of that', () => {
  const { app, saver } = start('p');
  void saver.save({ type: 'receipt', cardId: 'attic', home: 'h', payload: { amount: '12' } });
  // An update leaves out type, folder and home, so saving cannot move or convert an item that
  // exists.
  expect(app.requests[0]?.variables).toEqual({ id: 'p', payload: { amount: '12' } });
});

test('a failed save is told, and what it carried goes out with the one that waits behind it', async () => {
  const { saver, sent, answer, fail } = start();
  const first = saver.save({ ...note('Oven'), payload: { title: 'Oven', brand: 'Siemens' } });
  const second = saver.save(note('Stove'));
  // The rejection comes during `fail`, before the expectation below listens for it. Without this
  // handler it would count as unhandled.
  first.catch(() => {});
  await fail();
  await expect(first).rejects.toThrow('offline');
  // Both payloads are merged, the newer value winning: the title is the second one's, while
  // `brand` survives from the failed save.
  expect(sent().at(-1)).toEqual(['CreatePion', undefined, { title: 'Stove', brand: 'Siemens' }]);

  await answer();
  await answer();
  await expect(second).resolves.toMatchObject({ id: 'p' });
});

test('an item whose creation was not answered is not made twice, and gets what was entered since', async () => {
  const { app, saver, sent, answer, fail } = start();
  const first = saver.save(note('Oven'));
  // The expectation is attached before the failure is triggered, so the rejection finds a
  // listener.
  await Promise.all([expect(first).rejects.toThrow('offline'), fail()]);

  // Another screen goes on.
  const second = new PionSaver(saver.pionId, saver.creationId).save(note('Stove'));
  const keys = app.requests.map(({ options }) => options?.headers?.['Idempotency-Key']);
  // The second saver repeats the creation under the first one's key, by which a server can tell
  // that both mean the same item.
  expect(keys).toEqual([saver.creationId, saver.creationId]);
  await answer();
  // The update still follows the repeated creation, because the answer may belong to the first
  // attempt, which held the old title.
  expect(sent().at(-1)).toEqual(['UpdatePion', 'p', { title: 'Stove' }]);
  await answer();
  await second;
});

// `made` is what the other maker's promise gives: a pion with its id, or null when nothing came of
// it.
test.each([
  ['is changed once it is there', { id: 'p' }, [['UpdatePion', 'p', { title: 'Plate' }]]],
  ['is not made a second time when that fails', null, []],
])('an item that somebody else is making %s', async (_, made, expected) => {
  const { saver, sent, answer } = start();
  saver.adopt(Promise.resolve(made));
  // Turns the outcome into a boolean, which also handles the rejection that the null row expects.
  const saved = saver.save(note('Plate')).then(
    () => true,
    () => false,
  );
  await settle();
  expect(sent()).toEqual(expected);
  // In the null row no request was made, and this does nothing.
  await answer();
  expect(await saved).toBe(Boolean(made));
});
