/*
 * Drives a running test server through the documents that the app sends, as made-up people, and
 * looks at the answers, the messages on their sockets and sometimes the rows themselves. Nearly
 * all tests share one server and one database, so each makes its own people and homes and compares
 * nothing that another test could have written. The large deletion has a server to itself, because
 * it counts whole tables, stops the jobs and restarts. Where a refusal matters, a test uses `send`
 * and compares the status, or `refused`; otherwise `call` hands over the data.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { createShareLink, findShareLink } from '../accounts/shareLinks.ts';
import { makeUpHome } from '../bench/home.ts';
import { ROWS_A_STEP } from '../db/steps.ts';
import { uploadPicture } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { Person, testServer } from '../test/server.ts';

/**
 * The last test expects these two settings as 'true' in the remote configuration and the others as
 * 'false', so a setting added here changes its outcome.
 */
const server = await testServer({ homeSettingsOnStart: true, mapsKey: 'secret' });
const { db } = server.services;

const read = async (person: Person, id: string) => (await person.call(document('Home'), { id })).home;
const each = (list: Record<string, unknown>[], key: string) => list.map((item) => item[key]);

/**
 * Anna is the owner and Bo a member, which the tests of leaving and deleting rely on. The home
 * starts without shortcuts and pictures.
 */
function household() {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  return { anna, bo, id: server.home(anna, bo) };
}

test('a new home has its owner, an address for mail and two shortcuts in their language', async () => {
  const anna = server.person('Anna', 'sv');
  const given = { title: 'Åsgatan', addressLine1: 'Åsgatan 12', countryISO: 'SWE', lat: 59.86, lon: 17.64 };
  const { home } = await anna.call(document('CreateHome'), { ...given, timeScreenOpened: 1 });
  for (const [name, value] of Object.entries(given)) assert.equal(home[name], value);
  assert.deepEqual([home.owner.id, each(home.users, 'id')], [anna.id, [anna.id]]);
  // The address is read from the row, since the answer leaves it null here. It is the title in
  // plain small letters with ten hex digits behind it: 'Åsgatan' gives 'asgatan-' and the digits.
  const stored = db.get<{ email: string }>('SELECT email FROM homes WHERE id = ?', home.id);
  assert.match(stored?.email ?? '', /^asgatan-[0-9a-f]{10}@home\.localhost$/);
  assert.equal(home.email, null, 'no mail arrives there');
  // The titles are Swedish because Anna was made with 'sv'.
  assert.deepEqual(
    [each(home.tags, 'title'), each(home.tags, 'order')],
    [
      ['Rum', 'Sak'],
      [1, 2],
    ],
  );
  assert.equal((await anna.send(document('CreateHome'), { lat: 'north' })).status, 400);
});

test('one person’s attempts with the same key make one home', async () => {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const attempt = async (person: Person, key: string) =>
    (await person.send(document('CreateHome'), { title: 'The cabin' }, { 'idempotency-key': key })).data.home
      .id;
  // A key counts per person: Anna's second 'one' answers with her first home, while her 'two' and
  // Bo's 'one' each make another.
  const first = await attempt(anna, 'one');
  assert.equal(await attempt(anna, 'one'), first);
  assert.notEqual(await attempt(anna, 'two'), first);
  assert.notEqual(await attempt(bo, 'one'), first);
});

test('each member has their own order of homes, and new ones come last', async () => {
  const { anna, bo, id } = household();
  const second = server.home(bo, anna);
  // The id that names no home is passed over, and the home that Anna leaves out follows those she
  // names. So her order becomes second, id, and the new home comes after both.
  await anna.call(document('ReorderHomes'), { homeIds: [second, 'deleted'] });
  await bo.call(document('ReorderHomes'), { homeIds: [id, second] });
  const third = (await anna.call(document('CreateHome'), {})).home.id;
  assert.deepEqual(each((await anna.call(document('Homes'))).homes, 'id'), [second, id, third]);
  assert.deepEqual(each((await bo.call(document('ShareUserQuery'))).user.homes, 'id'), [id, second]);
});

test('facts merge field by field, also from two people at once, and null clears', async () => {
  const { anna, bo, id } = household();
  const socket = await bo.listen();
  const update = (person: Person, facts: object) => person.call(document('UpdateHome'), { id, ...facts });
  const price = (value: string) => ({ purchasePrice: { unit: 'SEK', value }, purchaseDate: null });
  const bought = { purchaseDate: { date: '2015-03-10', granularity: 'month' } };
  // All three are sent without waiting for each other and touch different fields, two of them
  // inside `roomsAndFloors`. If a change wrote back the whole object it had read, one person's
  // rooms would be lost.
  await Promise.all([
    update(anna, {
      city: 'Lund',
      roomsAndFloors: { bedrooms: 3, attic: false },
      valuation: [price('1'), price('2')],
    }),
    update(bo, { zipCode: '222 22', roomsAndFloors: { floors: 2, livingArea: { unit: 'm2', value: 80 } } }),
    anna.call(document('UpdateHomeProperties'), { id, type: ['house'], peopleInHome: false }),
  ]);
  // Bo's socket was opened before the changes, so the message about them cannot have been missed.
  assert.deepEqual(await socket.next('prefetchHome'), { homeId: id });

  // A blank title falls back to 'Home', and null clears the city and the bedrooms without touching
  // the other rooms.
  const { home } = await update(bo, {
    title: ' ',
    city: null,
    roomsAndFloors: { bedrooms: null },
    valuation: [bought],
  });
  assert.deepEqual([home.title, home.city, home.zipCode, home.type], ['Home', null, '222 22', ['house']]);
  const { bedrooms, attic, floors, livingArea } = home.roomsAndFloors;
  assert.deepEqual([bedrooms, attic, floors, livingArea], [null, false, 2, { unit: 'm2', value: 80 }]);
  // Of the two prices sent at first the last one stayed, and the date now joins it: the list holds
  // one entry, whose fields merge like the others.
  assert.deepEqual(home.valuation, [{ ...price('2'), ...bought }]);
  // The amount is a text and comes back as written, comma included. The new price leaves the date
  // in place.
  const { purchasePrice } = price('1250000,50');
  const priced = await update(anna, { valuation: [{ purchasePrice }] });
  assert.deepEqual(priced.home.valuation, [{ purchasePrice, ...bought }]);

  // A text for an object, an object for a list and a text of 100,000 characters are each refused.
  // The good `zipCode` beside them must not be saved either, which the read afterwards shows.
  for (const odd of [
    { mortgage: 'none' },
    { valuation: {} },
    { property: { designation: 'x'.repeat(100_000) } },
  ])
    assert.equal((await anna.send(document('UpdateHome'), { id, zipCode: '1', ...odd })).status, 400);
  assert.equal((await read(anna, id)).zipCode, '222 22');
});

test('a change that comes late leaves what others have changed since, and is made once', async () => {
  const { anna, bo, id } = household();
  const update = async (person: Person, facts: object, key = '') =>
    (await person.send(document('UpdateHome'), { id, ...facts }, { 'idempotency-key': key })).data.home;
  const bought = { date: '2015-03-10', granularity: 'day' };
  await update(bo, {
    title: 'Pier 3',
    addressLine1: 'Pier 4',
    city: 'Lund',
    mortgage: { interestRate: 2.5 },
  });
  await update(bo, { valuation: [{ purchaseDate: bought }], property: { designation: 'Lund 1:2' } });

  const price = { purchasePrice: { value: '100', unit: 'SEK' } };
  // What Anna changed while her device was away, sent after Bo's changes. `before` is what the
  // device had seen until then.
  const left = {
    title: 'Oak 1',
    addressLine1: 'Oak 1',
    city: 'Kiruna',
    mortgage: { interestRate: 3 },
    valuation: [price],
    property: { designation: null },
  };
  const before = {
    title: 'Pier 3',
    addressLine1: 'Pier 3',
    city: 'Lund',
    mortgage: { interestRate: null, mortgageCompany: 'bank' },
    valuation: [],
    property: null,
  };
  // `known` may list several states, and a stored value that matches one of them may be replaced.
  // The rate is 2.5 by now, which `before` does not have but the second state does, as the text
  // '2.5'.
  const made = await update(
    anna,
    { ...left, known: [before, { mortgage: { interestRate: '2.5' } }] },
    'left',
  );
  const { title, addressLine1, city, mortgage, valuation, property } = made;
  // Title and city still are as Anna knew them, but Bo has changed `addressLine1` from what she
  // knew. The three stand or fall together, so that no address is mixed from two places.
  assert.deepEqual([title, addressLine1, city], ['Pier 3', 'Pier 4', 'Lund']);
  // The rate was known and becomes 3. The designation was unknown to Anna, so her null does not
  // clear it.
  assert.deepEqual([mortgage.interestRate, property.designation], [3, 'Lund 1:2']);
  // Her price is added beside the date that Bo has set meanwhile, since they are different fields
  // of the entry.
  assert.deepEqual(valuation, [{ ...price, purchaseDate: bought }]);

  // Bo sets the rate back, so a second run of Anna's change would show as 3. Her key 'left' was
  // used before, so the attempt is answered without changing anything.
  await update(bo, { mortgage: { interestRate: 2.5 } });
  const repeated = await update(anna, { mortgage: { interestRate: 3 } }, 'left');
  assert.equal(repeated.mortgage.interestRate, 2.5);
  assert.equal((await anna.send(document('UpdateHome'), { id, known: 'all' })).status, 400);
});

test('a day that an earlier app sends as a moment is kept as the day that it was at home', async () => {
  const { anna, id } = household();
  const [evening, next] = ['2026-10-31T19:30:41.318Z', '2026-11-01T19:30:41.318Z']; // past eight in Stockholm
  const bought = (date: string) => ({ valuation: [{ purchaseDate: { date, granularity: 'date' } }] });
  const boughtOn = async (facts: object) =>
    (await anna.call(document('UpdateHome'), { id, ...facts })).home.valuation[0]?.purchaseDate.date;
  // The zone has to be stored first, because the day of a moment is worked out in the home's own
  // zone.
  await boughtOn({ settings: { timeZone: 'Europe/Stockholm' } });
  assert.equal(await boughtOn(bought(evening)), '2026-10-31');
  // It knows the day as it has sent it.
  assert.equal(await boughtOn({ ...bought(next), known: [bought(evening)] }), '2026-11-01');

  // Both fields get the same text, but just `startDate` holds a day. The title keeps the moment
  // letter for letter, so the field decides and not the look of the value.
  const payload = { startDate: evening, eventTitle: evening };
  const { pion } = await anna.call(document('CreatePion'), { home: id, type: 'timeline', payload });
  assert.deepEqual([pion.startDate, pion.eventTitle], ['2026-10-31', evening]);
  const changed = await anna.call(document('UpdatePion'), { id: pion.id, payload: { endDate: next } });
  assert.equal(changed.pion.endDate, '2026-11-01');
});

test('the answers about a new home stand in its settings, until others are chosen there', async () => {
  const { anna, id } = household();
  const answer = async (type: string, ownershipType: string) => {
    await anna.call(document('UpdateHomeProperties'), { id, type: [type], ownershipType });
    const { homeType, ownership } = (await read(anna, id)).basicInfo;
    return [homeType, ownership];
  };
  // As long as nothing is chosen in `basicInfo`, a later answer replaces the earlier one there
  // too.
  assert.deepEqual(await answer('house', 'rented'), ['house', 'rented']);
  assert.deepEqual(await answer('apartment', 'rented'), ['apartment', 'rented']);
  // Choosing 'boat' holds the type against the next answer, 'house'. The ownership was not chosen
  // there, so it still follows and becomes 'owned'.
  await anna.call(document('UpdateHome'), { id, basicInfo: { homeType: 'boat' } });
  assert.deepEqual(await answer('house', 'owned'), ['boat', 'owned']);
});

test('shortcuts are each member’s own, count from 1 and name only folders of the home', async () => {
  const { anna, bo, id } = household();
  const [kitchen, garage] = [server.card(id, 'Kitchen'), server.card(id, 'Garage')];
  const elsewhere = server.card(server.home(anna), 'Boat');
  // The second kitchen neither makes another shortcut nor moves the first one.
  for (const tag of [kitchen, garage, kitchen])
    await anna.call(document('CreateShortcut'), { home: id, tag });
  // Anna is a member of both homes, so what counts is the home that the folder lies in.
  await anna.refused(document('CreateShortcut'), { home: id, tag: elsewhere });
  assert.deepEqual(
    [each((await read(anna, id)).tags, 'id'), (await read(bo, id)).tags],
    [[kitchen, garage], []],
  );

  // The orders sent are 1 for the folder elsewhere, 2 for the garage, 3 for the deleted one and 4
  // for the kitchen. The two that do not belong here drop out and the rest are counted anew as 1
  // and 2.
  const wanted = [elsewhere, garage, 'deleted', kitchen].map((card, place) => ({
    id: card,
    order: place + 1,
  }));
  // The list is sent backwards to show that `order` decides and not the place in the list.
  const { tags } = (await anna.call(document('UpdateHomeTags'), { id, tags: wanted.reverse() }))
    .updateHomeTags;
  assert.deepEqual(
    [each(tags, 'id'), each(tags, 'order')],
    [
      [garage, kitchen],
      [1, 2],
    ],
  );
  // The kitchen moves up from 2 to 1, so no gap is left.
  const { deleteUserHomeTag } = await anna.call(document('DeleteShortcut'), { home: id, tag: garage });
  assert.deepEqual(deleteUserHomeTag.tags, [{ id: kitchen, title: 'Kitchen', order: 1 }]);
});

test('shortcuts that one person changes on two devices at once are joined', async () => {
  const { anna, bo, id } = household();
  const cards = ['Kitchen', 'Garage', 'Attic', 'Shed'].map((title) => server.card(id, title));
  const [kitchen, garage, attic, shed] = cards as [string, string, string, string];
  const save = async (wanted: string[], knownTags: string[]) => {
    const tags = wanted.map((card, place) => ({ id: card, order: place + 1 }));
    return each(
      (await anna.call(document('UpdateHomeTags'), { id, tags, knownTags })).updateHomeTags.tags,
      'id',
    );
  };
  // What the second device has seen. The three changes after it happen without that device
  // knowing.
  const before = [kitchen, garage, attic];
  await save(before, []);
  await anna.call(document('CreateShortcut'), { home: id, tag: shed });
  await anna.call(document('DeleteShortcut'), { home: id, tag: kitchen });
  await bo.call(document('moveCardsToHome'), { home: server.home(bo), ids: [garage] });
  // The kitchen was known and is gone, so it was deleted and stays so. The garage lies in another
  // home by now. The shed is missing from `knownTags`, so its absence from the list is no wish to
  // delete it, and it goes last.
  assert.deepEqual(await save([attic, garage, kitchen], before), [attic, shed]);
});

test('arranging the pictures keeps the cover that another has chosen, unless a new first one is put there', async () => {
  const { anna, bo, id } = household();
  const pictures = await Promise.all([anna, anna, anna, bo].map((person) => uploadPicture(person)));
  const [front, garden, porch, snow] = pictures as [string, string, string, string];
  await anna.call(document('UpdateHomeImage'), { id, image: front });
  for (const image of [garden, porch]) await anna.call(document('AddToHomeImages'), { home: id, image });
  // The first of these is the cover that Anna's device knows, the others are the pinned pictures.
  const knownImageIds = [front, garden, porch];
  const arrange = async (...imageIds: string[]) => {
    await anna.call(document('ReorderHomeImages'), { homeId: id, imageIds, knownImageIds });
    const { image, images } = await read(anna, id);
    return [image.id, ...each(images, 'id')];
  };
  await bo.call(document('UpdateHomeImage'), { id, image: snow });
  // Front was first before and still is, so Anna has chosen no cover, and Bo's snow stays. Front,
  // no longer the cover, takes its place among the pinned ones.
  assert.deepEqual(await arrange(front, porch, garden), [snow, front, porch, garden]);
  // Garden is a new first one and becomes the cover. Snow, which the sender does not know, is kept
  // at the end.
  assert.deepEqual(await arrange(garden, front, porch), [garden, front, porch, snow]);
});

test('pictures are pinned, arranged and taken down by any member, and none is lost', async () => {
  const { anna, bo, id } = household();
  const [cover, garden, porch] = [
    await uploadPicture(anna),
    await uploadPicture(anna),
    await uploadPicture(anna),
  ];
  await anna.call(document('UpdateHomeImage'), { id, image: cover });
  // Garden is added twice but pinned once.
  for (const image of [garden, porch, garden])
    await anna.call(document('AddToHomeImages'), { home: id, image });
  assert.equal((await anna.send(document('AddToHomeImages'), { home: id })).status, 400);
  // Porch belongs to this home by now, so Anna cannot pin it in her other one.
  await anna.refused(document('AddToHomeImages'), { home: server.home(anna), image: porch });

  // The first picture becomes the cover, the unknown name is passed over and garden, which is left
  // out, comes last. The pinned ones are counted from 0, unlike shortcuts.
  await bo.call(document('ReorderHomeImages'), {
    homeId: id,
    imageIds: [porch, 'still/uploading.jpg', cover],
  });
  const { image, images } = await read(anna, id);
  assert.deepEqual(
    [image.id, each(images, 'id'), each(images, 'orderInHome')],
    [porch, [cover, garden], [0, 1]],
  );

  await bo.call(document('deleteFromHomeImages'), { home: id, image: cover });
  assert.deepEqual(each((await read(anna, id)).images, 'id'), [garden]);
  // `images` was read before the cover was taken down, so this is that picture's address: taking
  // it down does not delete the file.
  assert.equal((await fetch(images[0].url)).status, 200);

  // Porch is the cover and garden is pinned. Once their files belong to another home, neither may
  // be shown here.
  db.run('UPDATE files SET home_id = ? WHERE id IN (?, ?)', server.home(anna), porch, garden);
  const afterMove = await read(bo, id);
  assert.deepEqual([afterMove.image, afterMove.images], [null, []]);
});

test('a member leaves, and their public links with them; the owner can only delete', async () => {
  const { anna, bo, id } = household();
  const linkOf = ({ id: userId }: Person, home: string) =>
    createShareLink({ ...server.services, origin: server.url, userId }, { cardId: server.card(home, userId) })
      .accessToken;
  // One link that must end when Bo leaves, and two that must not: another member's in the same
  // home, and Bo's own in another home.
  const links = [linkOf(bo, id), linkOf(anna, id), linkOf(bo, server.home(bo))];
  const leave = (person: Person, userId = person.id) =>
    person.send(document('removeUserFromHome'), { id, userId });
  // The owner can neither leave, which is 400, nor put another member out, which is 403.
  assert.deepEqual([(await leave(anna)).status, (await leave(anna, bo.id)).status], [400, 403]);

  const socket = await anna.listen();
  assert.deepEqual((await leave(bo)).data, { home: { id } });
  await socket.next('prefetchHome');
  assert.equal((await bo.send(document('Home'), { id })).status, 403);
  assert.deepEqual(
    links.map((token) => Boolean(findShareLink(server.services, token))),
    [false, true, true],
  );
});

test('the owner deletes a home with all that is in it, and the others hear of it', async () => {
  const { anna, bo, id } = household();
  const { home } = await anna.call(document('UpdateHomeImage'), { id, image: await uploadPicture(anna) });
  const { card } = await bo.call(
    'mutation ($id: ID) { card: createCard(home: $id, title: "Kitchen", tags: [{ title: "Room" }]) { id } }',
    { id },
  );
  // Bo's shortcut points at a folder of the home, so the deletion has to cope with a row that
  // belongs to another member.
  await bo.call(document('CreateShortcut'), { home: id, tag: card.id });
  assert.equal((await bo.send(document('DeleteHome'), { id })).status, 403);

  const socket = await bo.listen();
  assert.deepEqual(await anna.call(document('DeleteHome'), { id }), { home: { id } });
  assert.deepEqual(await socket.next('prefetchHome'), { homeId: id });
  // A home that is gone reads as null, whereas one that still exists but has been left answers
  // 403.
  assert.equal(await read(bo, id), null);
  assert.equal((await fetch(home.image.url)).status, 404);
  assert.deepEqual(db.all('SELECT id FROM pions WHERE home_id = ?', id), []);
});

test('a large home is listed whole and deleted in steps, also when the server stops in between', async () => {
  const stopping = await testServer();
  const { homeId, token, userId, fullFolder } = stopping.services.db.transaction(() =>
    makeUpHome(stopping.services, 600),
  );
  const owner = new Person(stopping.url, '', '', token);
  const left = () =>
    stopping.services.db.value<number>('SELECT count(*) FROM pions WHERE home_id = ?', homeId) ?? 0;

  // Counting distinct ids shows that no folder is missing or listed twice, and the pions inside
  // them must add up to all the rows of the home.
  const { items } = (await owner.call(document('AllHomeCards'), { homeId })).cards;
  assert.equal(new Set(each(items, 'id')).size, 600);
  assert.equal(each(items, 'pions').flat().length, left());

  // Files and pions come first in the order of deletion, so the first step takes its rows from
  // these two tables.
  const rows = () => left() + (stopping.services.db.value<number>('SELECT count(*) FROM files') ?? 0);
  const before = rows();
  const { accessToken } = createShareLink(
    { ...stopping.services, origin: stopping.url, userId },
    { cardId: fullFolder },
  );
  // With the jobs stopped, just the step that belongs to the call itself can run, and exactly
  // `ROWS_A_STEP` rows are gone after it.
  await stopping.services.jobs.stop();
  await owner.call(document('DeleteHome'), { id: homeId });
  assert.equal(rows(), before - ROWS_A_STEP);
  // Most of the rows are still there, yet the home, its folder and the public link must be out of
  // reach at once, because closing it took away its members and links.
  assert.deepEqual(await owner.call('{ homes { id } }'), { homes: [] });
  assert.equal((await owner.send(document('Card'), { id: fullFolder })).status, 403);
  assert.equal(findShareLink(stopping.services, accessToken), undefined);

  // The new start has to find the unfinished deletion and carry it to the end without being asked
  // again.
  await stopping.restart();
  await stopping.settled();
  assert.deepEqual([rows(), stopping.services.db.list('SELECT id FROM homes')], [0, []]);
});

test('a deletion is never given up, however long its steps fail', async () => {
  const { homeId, token } = db.transaction(() => makeUpHome(server.services, 50));
  // Cards are deleted after files, pions, tasks and assets, so the deletion gets stuck halfway.
  // The trigger is temporary and lives in this database connection, which the other tests share,
  // so it must be dropped again.
  db.run(`CREATE TEMP TRIGGER disk_full BEFORE DELETE ON cards BEGIN SELECT raise(ABORT, 'full'); END`);
  await new Person(server.url, '', '', token).call(document('DeleteHome'), { id: homeId });
  // Each round lets the due attempts fail and then moves the clock on by an hour, 3,600,000
  // milliseconds, twelve hours in all without real waiting.
  for (let hour = 0; hour < 12; hour++) {
    await server.settled();
    server.clock.forward(3600_000);
  }
  db.run('DROP TRIGGER disk_full');
  await server.settled();
  // The home's own row is deleted last, so its absence shows that everything before it went
  // through.
  assert.equal(db.get('SELECT 1 FROM homes WHERE id = ?', homeId), undefined);
});

test('articles, option lists and the remote configuration reach the app', async () => {
  const { anna, id } = household();
  const [article] = (await anna.call(document('GeneralFeed'))).generalFeed;
  for (const url of [article.url, article.image.mediumUrl]) assert.equal((await fetch(url)).status, 200);
  // The second call repeats the article and adds an unknown one. Neither may fail the call or
  // leave a further row.
  for (const feedArticleIds of [[article.id], [article.id, 'unknown']])
    await anna.call(document('ReadHomeFeedArticles'), { homeId: id, feedArticleIds });
  assert.deepEqual(db.list('SELECT article_id FROM read_articles WHERE user_id = ?', anna.id), [article.id]);

  const { attributes } = (await anna.call(document('HomeOptions'), { id })).homeOptions;
  assert.deepEqual(each(attributes.unit.values, 'value'), ['metric', 'imperial']);
  assert.deepEqual(await (await fetch(`${server.url}/remote-config.json`)).json(), {
    home_settings_on_start: 'true',
    maps: 'true',
    questions: 'false',
    mail: 'false',
    push: 'false',
  });
});
