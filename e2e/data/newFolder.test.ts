/*
 * Follows a folder from the request that makes it until its screen is left, over a good line, over
 * a broken one and across an end of the app. The tests call the app's own functions: make starts a
 * folder and gathers its answers, keepTitle and leave act on one that is under way, and
 * leaveNewFolder settles whether a made folder goes again. Results are read from the server and
 * from the phone's own lists.
 */
import { type CreatedCard, cards, setViewSelectors } from '@/data/cards/actions';
import { getRecentCards } from '@/data/cards/selectors';
import { getTabQuery } from '@/data/cards/tabQuery';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

/** Anna, and what a folder's screen does for a new one, on the phone that was started last: hers. */
async function annaAtHome() {
  const anna = await Person.signedIn(server(), 'Anna');
  const home = await anna.makeHome('Villa');
  // Required only after sign-in, because these modules must be those of her phone; imports at the
  // top would be bound before it is started.
  const app = {
    ...(require('@/cards/card/parts/makeFolder') as typeof import('@/cards/card/parts/makeFolder')),
    ...(require('@/cards/card/leaveFolder') as typeof import('@/cards/card/leaveFolder')),
    ...(require('@/capture/upload/adds') as typeof import('@/capture/upload/adds')),
    ...(require('@/core/request/keptUploads') as typeof import('@/core/request/keptUploads')),
  };
  const make = (wanted: { title?: string; tags?: { title: string }[] } = {}) => {
    // Answers are gathered rather than awaited, so a test can act before the first one comes and
    // count them afterwards.
    const made: CreatedCard[] = [];
    const onFailed = jest.fn();
    const making = app.makeFolder(
      { home, ...wanted },
      { onMade: (answer) => made.push(answer), rename: () => {}, onFailed },
    );
    return { ...making, made, onFailed };
  };
  const create = async (wanted?: Parameters<typeof make>[0]) => {
    const { made } = make(wanted);
    await eventually(() => expect(made).toHaveLength(1));
    return (made[0] as CreatedCard).createdCard;
  };
  const onServer = async (): Promise<(string | null)[]> =>
    (
      await anna.ask('query ($home: ID) { cards(homeId: $home) { items { title } } }', { home })
    ).cards.items.map(({ title }: { title: string | null }) => title);
  return { anna, app, home, make, create, onServer };
}

test('a new folder goes when nobody has touched it, and stays for whatever is still to come', async () => {
  const { anna, app, create, onServer, home } = await annaAtHome();
  await app.leaveNewFolder({ created: await create(), isTitled: false });
  await eventually(async () => expect(await onServer()).not.toContain(null));

  const typed = await create({ title: 'Shed' });
  await app.leaveNewFolder({ created: typed, isTitled: true });

  // This folder and the next two have a title, to be recognised at the end, but are left with
  // isTitled false. Only what they hold or still expect can then keep them.
  const filled = await create({ title: 'Attic' });
  // Not awaited: the folder is left while this is still under way, and enterAdd is what ties it to
  // the folder.
  const adding = anna.ask(
    'mutation ($home: ID, $card: ID) { createPion(home: $home, card: $card, type: note, payload: {}) { id } }',
    { home, card: filled.id },
  );
  void app.enterAdd(filled.id, adding);
  await app.leaveNewFolder({ created: filled, isTitled: false });

  const planned = await create({ title: 'Loft' });
  await anna.ask(
    'mutation ($home: ID, $cards: JSON) { createCrow(homeId: $home, cards: $cards, payload: { title: "Paint" }) { id } }',
    { home, cards: [planned.id] },
  );
  await app.leaveNewFolder({ created: planned, isTitled: false });

  // Its photo has not arrived, and is offered again.
  const awaited = await create({ title: 'Porch' });
  app.keepUpload({ kind: 'album', id: 'photo', work: { cardId: awaited.id } });
  await app.leaveNewFolder({ created: awaited, isTitled: false });
  // A removal that is still under way would show only after this wait; without it the check could
  // pass too early.
  await anna.idle();
  expect(await onServer()).toEqual(expect.arrayContaining(['Attic', 'Loft', 'Porch', 'Shed']));
  expect(getRecentCards(anna.state, home, 'homeAll').map(({ title }) => title)).toContain('Attic');
});

test('a filled folder joins each loaded list that it belongs to', async () => {
  const { anna, app, create, home } = await annaAtHome();
  await create({ title: 'Kitchen' });
  await anna.does(setViewSelectors({ homeId: home, tags: [{ id: 'kitchen', title: 'Kitchen' }] }));
  const tabs = ['homeAll', 'Kitchen'].map((tagTitle) => getTabQuery(anna.state, { homeId: home, tagTitle }));
  // Both lists are loaded before Oven exists and are not fetched again here, so the app itself has
  // to put Oven in them.
  for (const tab of tabs) await anna.does(cards.fetch(tab));

  const oven = await create({ title: 'Oven', tags: [{ title: 'Kitchen' }] });
  await app.leaveNewFolder({ created: oven, isTitled: true });
  for (const tab of tabs) expect(anna.listed(tab).map(({ title }) => title)).toContain('Oven');
});

test('each screen gets its own folder, and one whose title is taken gets the folder that has it', async () => {
  const { make, create, onServer } = await annaAtHome();
  const [attic, blank] = [make({ title: 'Attic' }), make()];
  await eventually(() => expect([attic.made, blank.made].flat()).toHaveLength(2));
  expect(attic.made).toMatchObject([{ made: true, createdCard: { title: 'Attic' } }]);
  expect(blank.made).toMatchObject([{ made: true, createdCard: { title: null } }]);

  // Case does not count: attic finds Attic, and made is false because no new folder came of it.
  const again = make({ title: 'attic' });
  await eventually(() => expect(again.made).toHaveLength(1));
  expect(again.made).toMatchObject([{ made: false, createdCard: { id: attic.made[0]?.createdCard.id } }]);

  // The title typed meanwhile is meant for a new folder, not for the one that was found.
  await create({ title: 'Cellar' });
  const retitled = make({ title: 'Cellar' });
  // Nothing is awaited after make, so this comes before any answer. Cellar alone would find the
  // existing folder; with the later title a new one, Wine, is made.
  retitled.keepTitle('Wine');
  await eventually(() => expect(retitled.made).toHaveLength(1));
  expect(retitled.made).toMatchObject([{ made: true, createdCard: { title: 'Wine' } }]);
  expect(await onServer()).toEqual(expect.arrayContaining(['Cellar', 'Wine']));
});

test.each(['down', 'deaf'] as const)(
  'after a line that was %s, a folder is made once with the title typed then, and none stays that was left',
  async (cut) => {
    const { anna, app, make, onServer } = await annaAtHome();
    const before = await onServer();
    // When the line is deaf, requests arrive and only the answers are lost, so the server may
    // already have both folders when making fails. Trying again must not add a second one, which
    // the count at the end would show.
    anna.line.cut = cut;
    const [shed, unwanted] = [make(), make()];
    for (const { onFailed } of [shed, unwanted])
      await eventually(() => expect(onFailed).toHaveBeenCalledTimes(1));
    anna.line.cut = null;
    // Leaving does not drop the folder: it is still made now that the line is back, and
    // leaveNewFolder can then remove it.
    unwanted.leave();
    await eventually(() => expect(unwanted.made).toHaveLength(1));
    await app.leaveNewFolder({ created: (unwanted.made[0] as CreatedCard).createdCard, isTitled: false });
    shed.keepTitle('Shed');
    await eventually(() => expect(shed.made).toMatchObject([{ made: true, createdCard: { title: 'Shed' } }]));
    await eventually(async () => expect(await onServer()).toHaveLength(before.length + 1));
  },
);

test('a title outlives the app that was ended before its folder was made, and a folder without one does not', async () => {
  const { anna, make, onServer } = await annaAtHome();
  const before = await onServer();
  anna.line.cut = 'down';
  make();
  const shed = make();
  shed.keepTitle('She');
  shed.keepTitle('Shed');
  await anna.stop();
  // The line returns only while the app is stopped, so Shed has to come from what was kept on the
  // device.
  anna.line.cut = null;
  await anna.start();
  await anna.app.beginSession();
  // The lists must match exactly: She, a second Shed or a null for the untitled folder would each
  // fail.
  expect((await onServer()).sort()).toEqual([...before, 'Shed'].sort());
});
