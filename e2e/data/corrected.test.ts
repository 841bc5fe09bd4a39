/*
 * Checks that a title, a name or an address that is corrected right after it was saved ends
 * correctly on the server, whatever the line loses on the way. `annaAtHome` builds a fresh account
 * per test and hands out the ways to save, a reader of what the server holds, and a helper that
 * answers the dialogs. One table of corrections is crossed with a table of losses, and used again
 * for a phone that is cut off and restarted. The last test covers a retry that meets a newer name.
 */
import { userId } from '@/core/session/selectors';
import { createCard } from '@/data/cards/actions';
import { Person } from './parts/household';
import type { Fate } from './parts/line';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

/** Anna, and how her screens save a correction, on the phone that was started last: hers. */
async function annaAtHome() {
  const anna = await Person.signedIn(server(), 'Anna');
  const home = await anna.makeHome('Pier 3');
  // This folder occupies the title Taken, so the row that first renames Old to Taken runs into a
  // title in use before it is corrected.
  await anna.does(createCard.fetch({ home, title: 'Taken' }));
  await anna.does(createCard.fetch({ home, title: 'Old' }));
  const { id } = anna.folder('Old');
  // These modules are required here and not imported at the top, so they are loaded after Anna's
  // phone has been started and belong to it.
  const app = {
    ...(require('@/cards/card/parts/renameFolder') as typeof import('@/cards/card/parts/renameFolder')),
    ...(require('@/screens/home-settings/saveHome') as typeof import('@/screens/home-settings/saveHome')),
    ...(require('@/screens/account/settings/parts/saveNames') as typeof import('@/screens/account/settings/parts/saveNames')),
    ...(require('@/ui/forms/edits') as typeof import('@/ui/forms/edits')),
    ...(require('@/tools/jest/dialogs') as typeof import('@/tools/jest/dialogs')),
  };
  const names = app.editsOf<{ firstName: string; lastName: string }>(userId(anna.state) as string);
  const save = {
    title: (title: string) => app.renameFolder({ card: { id, home }, title, editTitle: () => true }),
    facts: (facts: object) => app.saveHome(home, facts),
    name(firstName: string) {
      // Both saves of a row go through the same `names`, and the second argument stays Anna. A row
      // that goes to Annie and back therefore ends on a value equal to it.
      names.change({ firstName }, { firstName: 'Anna' });
      return app.saveNames(names);
    },
  };
  const stored = async () => {
    const { card, homes } = await anna.ask(
      `{ card(id: "${id}") { title } homes { addressLine1 city users { firstName } } }`,
    );
    // The home's facts, the folder title and the first name are laid side by side in one flat
    // object, so that a row can name just the field it expects.
    const { users, ...facts } = homes[0];
    return { title: card.title, ...facts, firstName: users[0].firstName };
  };
  /** Presses "Try again" until nothing is left to save. */
  const settled = async (saving: Promise<unknown>[]) => {
    let isDone = false;
    // Not awaited, because a save may be waiting for a dialog that the loop below has to answer
    // first.
    void Promise.all(saving).then(() => (isDone = true));
    await eventually(() => {
      // Each failed attempt of the loop answers one open dialog, so two lost requests are simply
      // two rounds.
      if (app.dialogButtons()) app.answerDialog('Try again');
      expect(isDone).toBe(true);
    });
    await anna.idle();
  };
  return { anna, save, stored, settled };
}
type Save = Awaited<ReturnType<typeof annaAtHome>>['save'];

// biome-ignore format: one case a row
const CORRECTIONS: [string, string, (save: Save) => Promise<unknown>[], object][] = [
  ['a title', 'UpdateCard', ({ title }) => [title('Ktchen'), title('Kitchen')], { title: 'Kitchen' }],
  ['a title that was taken', 'UpdateCard', ({ title }) => [title('Taken'), title('Kitchen')], { title: 'Kitchen' }],
  ['a title, back to what it was,', 'UpdateCard', ({ title }) => [title('Attic'), title('Old')], { title: 'Old' }],
  ['a name', 'UpdateUser', ({ name }) => [name('Annie'), name('Anne')], { firstName: 'Anne' }],
  ['a name, back to what it was,', 'UpdateUser', ({ name }) => [name('Annie'), name('Anna')], { firstName: 'Anna' }],
  ['a part of an address', 'UpdateHome', ({ facts }) => [facts({ addressLine1: 'Oak 1', city: 'Lund' }), facts({ addressLine1: 'Oak 2' })], { addressLine1: 'Oak 2', city: 'Lund' }],
];

// biome-ignore format: one case a row
const LOSSES: [string, ...Fate['lost'][]][] = [
  ['the first is lost', 'request'],
  ['the second is lost', undefined, 'request'],
  ['both are lost', 'request', 'request'],
  ['both answers are lost', 'answer', 'answer'],
];

/**
 * Six corrections times four losses give 24 tests.
 */
const cases = CORRECTIONS.flatMap((correction) => LOSSES.map((loss) => [correction, loss] as const));
test.each(cases.map(([correction, loss]) => [correction[0], loss[0], correction, loss] as const))(
  '%s that is corrected at once ends as it should where %s',
  async (_, __, [, operation, correct, end], [, ...losses]) => {
    const { anna, save, stored, settled } = await annaAtHome();
    // Each sending of the row's operation takes the next entry of `losses`; other operations pass
    // untouched. For "the second is lost" the list is undefined, then request: the first goes
    // through, the second is lost, and a third finds the list empty and arrives. Shifting is
    // harmless to the table, since the rest pattern made a new array for this test.
    anna.line.fateOf = (name) => ({
      there: 20,
      back: 20,
      lost: name === operation ? losses.shift() : undefined,
    });
    // Both saves are started at once, before either is answered, and every message takes time in
    // both directions.
    await settled(correct(save));
    expect(await stored()).toMatchObject(end);
  },
);

test.each(CORRECTIONS)(
  '%s that is corrected without a line arrives at the next start',
  async (_, __, correct, end) => {
    const { anna, save, stored } = await annaAtHome();
    anna.line.cut = 'down';
    // The promises are left alone on purpose: the phone is stopped while the saves are still
    // unfinished, and what it kept has to be enough.
    correct(save);
    await anna.stop();
    // The line is restored while the phone is off, so the saves can arrive only through the new
    // start.
    anna.line.cut = null;
    await anna.start();
    await anna.app.beginSession();
    expect(await stored()).toMatchObject(end);
  },
);

test('a name that is saved again leaves the newer one that the account has by then', async () => {
  const { anna, save, stored, settled } = await annaAtHome();
  anna.line.cut = 'down';
  const saving = save.name('Annie');
  await anna.idle();
  // This reaches the server although the phone's line is down, and plays the part of a newer
  // change. Annie, still waiting on the phone, must not overwrite it when she is sent again.
  await anna.ask('mutation ($id: ID) { updateUser(id: $id, firstName: "Anne") { id } }', {
    id: userId(anna.state),
  });
  anna.line.cut = null;
  await settled([saving]);
  expect(await stored()).toMatchObject({ firstName: 'Anne' });
});
