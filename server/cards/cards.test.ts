/*
 * Checks folders, their tags and their covers through the operations a device would send, with
 * direct database access only for setting up or for reading what no operation shows. The tests
 * share one server, and `household` gives each its own home with two members, Anna and Bo, so
 * folders of one test do not meet those of another. Usually one member changes something and the
 * other reads it back, which shows that the change was stored and shared. `call` is used for the
 * data of an answer, `send` where the status matters, and `refused` where a refusal is expected.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { household, titles } from '../test/household.ts';
import { type Person, testServer } from '../test/server.ts';

/**
 * Shared by the tests, clock included: time moved forward in one stays forward for the next, so
 * tests compare orders of time and not fixed times.
 */
const server = await testServer();

/**
 * Tags go out with a null id, so that the server must find or make each folder by its title alone.
 */
const create = async (person: Person, home: string, title: string | null, ...tags: string[]) =>
  (
    await person.call(document('CreateCard'), {
      home,
      title,
      tags: tags.map((tag) => ({ id: null, title: tag })),
    })
  ).card;
const open = async (person: Person, id: string) => (await person.call(document('Card'), { id })).card;
const page = async (person: Person, variables: Record<string, unknown>) =>
  (await person.call(document('Cards'), variables)).cards;
/**
 * Pairs the place of each thing in a folder with the title of the folder it points at. The title
 * is undefined for content that points at none, such as a photo.
 */
const references = (card: { pions: { order: number; cardReference?: { title: string } }[] }) =>
  card.pions.map(({ order, cardReference }) => [order, cardReference?.title]);

test('a tag is the folder of its title, and lists the folders that carry it', async () => {
  const { anna, bo, home } = household(server);
  const hears = await bo.listen();
  // Of four tags two remain: "kitchen" is the same title as "Kitchen", and a folder cannot carry
  // itself, so "Fridge" drops out. The spaces around the title go too.
  const fridge = await create(anna, home, ' Fridge ', 'Kitchen', 'Item', 'kitchen', 'Fridge');
  assert.deepEqual([fridge.title, titles(fridge.tags)], ['Fridge', ['Kitchen', 'Item']]);
  assert.equal((await fetch(fridge.placeholderImageSvg)).status, 200);
  assert.deepEqual(await hears.next('prefetchCard'), { cardId: fridge.id });

  const [kitchen, item] = fridge.tags;
  await create(bo, home, 'Oven', 'KITCHEN');
  assert.deepEqual(references(await open(bo, kitchen.id)), [
    [0, 'Fridge'],
    [1, 'Oven'],
  ]);

  // Without `knownTags` the list replaces the old one: Kitchen is left out and goes, Cellar is
  // made from its title, and Item counts once though it is given twice.
  const { updateCard } = await anna.call(document('UpdateCardTags'), {
    id: fridge.id,
    tags: [{ title: 'Cellar' }, item, item],
  });
  assert.deepEqual(titles(updateCard.tags), ['Cellar', 'Item']);
  // Oven moves up from 1 to 0 once Fridge is gone, so the places in a tag stay without gaps.
  assert.deepEqual(references(await open(bo, kitchen.id)), [[0, 'Oven']]);

  const elsewhere = server.card(server.home(anna), 'Boat');
  // Anna belongs to both homes, yet a bare id from the other one is refused: a tag has to lie in
  // the home of the folder that carries it.
  const refused = await anna.refused(document('UpdateCardTags'), {
    id: fridge.id,
    tags: [{ id: elsewhere }],
  });
  assert.equal(refused.status, 403);
  // It was moved there after the device last heard of it.
  const moved = [{ id: elsewhere, title: 'Boat' }];
  // With a title beside the foreign id the request is not refused. The title decides, and a new
  // Boat is made in this home, hence the different id below.
  const { card: oar } = await anna.call(document('CreateCard'), { home, title: 'Oar', tags: moved });
  assert.deepEqual(titles(oar.tags), ['Boat']);
  assert.notEqual(oar.tags[0].id, elsewhere);
});

test('tags that two change at once are joined, and what has left the home meanwhile opens and makes nothing', async () => {
  const { anna, bo, home } = household(server);
  const { id, tags } = await create(anna, home, 'Fridge', 'Kitchen', 'Attic', 'Shed');
  const [kitchen, attic, shed] = tags;
  // The tags both devices start from. The server compares each wanted list with these to tell what
  // was added or removed from what the device never heard of.
  const knownTags = tags.map((tag: { id: string }) => tag.id);
  const save = async (person: Person, wanted: object[], known = knownTags) => {
    const saved = await person.call(document('UpdateCardTags'), { id, tags: wanted, knownTags: known });
    return titles(saved.updateCard.tags);
  };
  assert.deepEqual(await save(bo, [...tags, { title: 'Cellar' }]), ['Kitchen', 'Attic', 'Shed', 'Cellar']);
  // Shed now lies in another home and Attic is gone altogether, while Anna's device still lists
  // both.
  await bo.call(document('moveCardsToHome'), { home: server.home(bo), ids: [shed.id] });
  await bo.call(document('DeleteCard'), { id: attic.id });

  // Kitchen was known and is not wanted, so it goes. Cellar was not known to Anna, so it stays.
  // Attic and Shed were known but have left the home, so they are skipped and not made anew from
  // their titles. Garage is new and is added.
  assert.deepEqual(await save(anna, [attic, shed, { title: 'Garage' }]), ['Cellar', 'Garage']);
  assert.deepEqual(await anna.call(document('CardExists'), { homeId: home, title: 'Attic' }), {
    cardExists: false,
  });
  // To add without knowing the list: nothing is known.
  assert.deepEqual(await save(bo, [kitchen], []), ['Cellar', 'Garage', 'Kitchen']);
});

test('a title names one folder of a home', async () => {
  const { anna, home } = household(server);
  const attic = await create(anna, home, 'Attic', 'Room');
  const again = await create(anna, home, 'attic', 'Cold');
  // The second request finds the first folder, since case does not count, and adds Cold after
  // Room. The title stays as it was first written.
  assert.deepEqual([again.id, titles(again.tags)], [attic.id, ['Room', 'Cold']]);
  assert.deepEqual([attic.made, again.made], [true, false]);

  const { cards } = await anna.call(document('CreateCards'), {
    home,
    cards: [{ title: 'Shed' }, { title: 'ATTIC' }, { title: null }, { title: ' ' }],
  });
  // "ATTIC" answers with the folder that exists, under its own spelling. A null title and a blank
  // one both become null, and each makes a separate folder.
  assert.deepEqual(titles(cards), ['Shed', 'Attic', null, null]);
  assert.notEqual(cards[2].id, cards[3].id);

  // Renames the folder Shed. `known` lists the titles the change may replace; null means that the
  // sender makes no such condition.
  const rename = (title: string, ...known: object[]) =>
    anna.send(document('UpdateCard'), { id: cards[0].id, title, known: known.length ? known : null });
  const { status, details } = await rename('attic ');
  // The title is cleaned to "attic" and belongs to another folder. The id in the details lets a
  // device lead the person there.
  assert.deepEqual({ status, details }, { status: 409, details: { existingCardId: attic.id } });
  // One character above the limit of 300.
  assert.equal((await rename('x'.repeat(301))).status, 400);
  // The search by title finds the folder itself here, which is no conflict, so a change of case
  // alone goes through.
  assert.equal((await rename('SHED')).data.card.title, 'SHED');
  // Somebody else has renamed it meanwhile, or it is the same change again.
  assert.equal((await rename('Barn', { title: 'Shed' })).status, 409);
  // The title is "SHED" by now, so "Shed" no longer matches it and Barn was refused above. This
  // one passes all the same, because the folder already has the title that is asked for.
  assert.equal((await rename('SHED', { title: 'Shed' })).status, 200);
  // One match among the known titles is enough, and the space at its end does not count.
  assert.equal((await rename('Shed', { title: 'Barn' }, { title: 'SHED ' })).data.card.title, 'Shed');
  for (const [title, cardExists] of [
    ['shed', true],
    ['Barn', false],
    ['', false],
  ])
    assert.deepEqual(await anna.call(document('CardExists'), { homeId: home, title }), { cardExists });
});

test('what a tab is called means its folder when it is typed as a tag', async () => {
  const { anna, home } = household(server);
  await create(anna, home, 'Fridge', 'Room', 'Sak');
  // Rum stands for Room, and both Saker and Items stand for Sak. Four names therefore end as two
  // tags, and no second folder is made for either tab.
  const oven = await create(anna, home, 'Oven', 'Rum', 'Saker', 'Items', 'Room');
  assert.deepEqual(titles(oven.tags), ['Room', 'Sak']);
  // The person who arranges the tabs names a folder for a new one.
  const { id, made } = await create(anna, home, 'Saker');
  assert.deepEqual([id, made], [oven.tags[1].id, false]);
  // Another word for a thing is a tag of its own.
  assert.deepEqual(titles((await create(anna, home, 'Shelf', 'Pryl')).tags), ['Pryl']);
});

test('one person’s attempts with the same key make one folder, but its tags are not taken for it', async () => {
  const { anna, bo, home } = household(server);
  const attempt = async (person: Person, key: string) => {
    // No title is given, so only the key can tie a second attempt to the first. The tag is made in
    // the same request and must not be mistaken for the folder.
    const variables = { home, tags: [{ title: `Tag ${key}` }] };
    return (await person.send(document('CreateCard'), variables, { 'idempotency-key': key })).data.card;
  };
  const first = await attempt(anna, 'one');
  const again = await attempt(anna, 'one');
  // The null title shows that the untitled folder came back and not "Tag one".
  assert.deepEqual([again.id, again.made, again.title], [first.id, true, null]);
  assert.notEqual((await attempt(anna, 'two')).id, first.id);
  // A key counts for one person: Bo's "one" has nothing to do with Anna's.
  assert.notEqual((await attempt(bo, 'one')).id, first.id);
});

test('lists are sorted and filtered, and their pages join without gaps', async (t) => {
  const { anna, bo, home, pion } = household(server);
  const [oak, attic, egg, bath] = ['Öland', 'attic', 'Ägg', 'Bath'].map((title) => {
    // A second passes before each folder, so that no two share a time of creation and the order by
    // it is certain.
    server.clock.forward(1000);
    return server.card(home, title, anna);
  }) as [string, string, string, string];
  // Ägg carries both tags and Bath only attic, which lets the cases below tell "has this tag" from
  // "has all of these".
  await anna.call(document('UpdateCardTags'), { id: egg, tags: [{ id: attic }, { id: oak }] });
  await anna.call(document('UpdateCardTags'), { id: bath, tags: [{ id: attic }] });
  for (const type of ['note', 'url']) pion(oak, type);
  await anna.call('mutation($card: ID, $ids: [ID]) { movePionsToCard(card: $card, ids: $ids) { id } }', {
    card: egg,
    ids: [pion(null, 'note', {}, { owner_id: bo.id })],
  });
  // Attic is viewed more often and Öland more recently, so the orders "viewed" and "recent" must
  // differ.
  for (const id of [attic, attic, oak]) {
    server.clock.forward(1000);
    await bo.call(document('CardView'), { id, homeId: home });
  }

  // Each list is in ascending order. Under "pions" the folders hold 3, 2, 1 and 0 things: Öland
  // has a note, a url and the tile of Ägg, attic the tiles of Ägg and Bath, and Ägg the moved
  // note. Several tags together narrow the list, so attic with Öland leaves only Ägg.
  const cases: [object, string[]][] = [
    [{ orderBy: 'alphabetical' }, ['attic', 'Bath', 'Ägg', 'Öland']],
    [{ orderBy: 'created' }, ['Öland', 'attic', 'Ägg', 'Bath']],
    [{ orderBy: 'recent' }, ['Öland', 'attic', 'Bath', 'Ägg']],
    [{ orderBy: 'viewed' }, ['attic', 'Öland', 'Bath', 'Ägg']],
    [{ orderBy: 'pions' }, ['Öland', 'attic', 'Ägg', 'Bath']],
    [{ orderBy: 'unread' }, ['Öland', 'Bath', 'Ägg', 'attic']],
    [{ tags: ['Attic'] }, ['Bath', 'Ägg']],
    [{ tags: ['attic', 'Öland'] }, ['Ägg']],
    [{ tags: ['Nowhere'] }, []],
    [{ untagged: true }, ['attic', 'Öland']],
    [{ filter: 'movedPions', orderBy: 'recent' }, ['Ägg']],
  ];
  for (const [query, expected] of cases) {
    await t.test(JSON.stringify(query), async () => {
      for (const orderDirection of ['ASC', 'DESC']) {
        // Descending must be the exact reverse, ties included: Bath and Ägg were never viewed by
        // Bo, yet they change places too. A tie without a fixed order could repeat or skip a
        // folder between pages.
        const wanted = orderDirection === 'ASC' ? expected : expected.toReversed();
        // Offsets move by one while pages hold two, so pages overlap and each boundary is tried.
        // Offset 4 lies past the last of four folders and gives an empty page.
        for (const offset of [0, 1, 2, 3, 4]) {
          const { items, hasNextPage } = await page(bo, {
            homeId: home,
            ...query,
            orderDirection,
            limit: 2,
            offset,
          });
          // With four folders, offset 1 has a next page because 4 is more than 3, and offset 2 has
          // none because 4 is not more than 4.
          assert.deepEqual(
            [titles(items), hasNextPage],
            [wanted.slice(offset, offset + 2), wanted.length > offset + 2],
          );
        }
      }
    });
  }

  server.card(server.home(bo), 'Cabin');
  const { cards } = await bo.call(document('Cards'), { orderBy: 'all' });
  // Without a `homeId` the list spans Bo's homes: four folders here and Cabin in the other.
  assert.equal(cards.items.length, 5);
});

test('a large home comes whole, in as many queries as a small one', async () => {
  const { anna, home, pion, file } = household(server);
  const { db } = server.services;
  const tag = server.card(home, 'Tag');
  // Adds folders, each with a tag, a photo and a cover, and returns how many queries it then takes
  // to list the home.
  const grow = async (from: number, to: number) => {
    db.transaction(() => {
      for (let n = from; n < to; n++) {
        const card = server.card(home, `Box ${n}`, anna);
        pion(tag, 'card', {}, { reference_id: card, reference_position: 0 });
        db.update('cards', card, { image_id: file({ pion_id: pion(card, 'photo') }) });
      }
    });
    // Read after the inserts, so that only the listing is counted.
    const before = db.count;
    const { cards } = await anna.call(document('AllHomeCards'), { homeId: home });
    // The boxes and the folder Tag itself.
    assert.equal(cards.items.length, to + 1);
    return db.count - before;
  };
  // The left side runs first, on 3 folders, and the right side on 451. A query made per folder
  // would show as a difference.
  assert.equal(await grow(0, 2), await grow(2, 450));
  const { items } = await page(anna, { homeId: home, tags: ['Tag'], orderDirection: 'DESC', limit: 2 });
  // By plain letters "Box 99" would lead a descending list, so the boxes are not sorted that way.
  assert.deepEqual(titles(items), ['Box 449', 'Box 448']);
});

test('a device that was away gets only the folders that were changed since, whatever has changed in them', async () => {
  const { anna, home, pion, file } = household(server);
  const { db } = server.services;
  // Gives the folders changed since that time, or the whole home without one, together with `ids`
  // and the `time` to ask with next.
  const all = (changedSince?: string) =>
    anna.call(document('AllHomeCards'), { homeId: home, changedSince }).then(({ cards }) => cards);
  const [boat, shed, roof] = ['Boat', 'Shed', 'Roof'].map((title) => server.card(home, title)) as [
    string,
    string,
    string,
  ];
  const album = pion(shed, 'photo');
  const photo = file({ pion_id: album });
  const note = pion(shed, 'note');
  const cover = file({ home_id: home });
  const { id: tag } = await create(anna, home, 'Tag');
  const make = () => server.card(home, 'Cellar');
  const tagBoat = (...tags: string[]) =>
    anna.call(document('UpdateCardTags'), { id: boat, tags: tags.map((title) => ({ title })) });

  // Steps build on each other, so their order matters. Each names the folders that must come back,
  // sorted by title. Tagging Roof touches both Roof and Tag, and renaming that tag touches Roof,
  // which shows its title. Giving the same tags in another order touches Kayak alone. A deleted
  // folder is not among those returned, but Red and Sea are, as each lost a tile.
  const steps: [() => unknown, string[]][] = [
    [() => {}, []],
    [() => anna.call(document('UpdateCard'), { id: boat, title: 'Kayak' }), ['Kayak']],
    [() => pion(boat, 'note'), ['Kayak']],
    [() => db.update('pions', note, { payload: { title: 'Paint' } }), ['Shed']],
    [() => db.update('files', photo, { status: null, sizes: {} }), ['Shed']],
    [() => db.run('DELETE FROM pions WHERE id = ?', note), ['Shed']],
    [() => db.update('cards', roof, { image_id: cover }), ['Roof']],
    [() => db.update('files', cover, { sizes: {} }), ['Roof']],
    [() => pion(tag, 'card', {}, { reference_id: roof, reference_position: 0 }), ['Roof', 'Tag']],
    [() => anna.call(document('UpdateCard'), { id: tag, title: 'Label' }), ['Label', 'Roof']],
    [() => tagBoat('Sea', 'Red'), ['Kayak', 'Red', 'Sea']],
    [() => tagBoat('Red', 'Sea'), ['Kayak']],
    [() => anna.call(document('ReorderUserPion'), { pion: album, order: 0 }), ['Shed']],
    [make, ['Cellar']],
    [() => db.run('DELETE FROM cards WHERE id = ?', boat), ['Red', 'Sea']],
  ];
  for (const [change, expected] of steps) {
    // Taken before the change, as a device would keep it from its last visit.
    const { time } = await all();
    await change();
    const { items, ids } = await all(time);
    // `ids` names every folder of the home, changed or not. A device learns from it which folders
    // are gone.
    assert.deepEqual([titles(items).sort(), ids.length], [expected, (await all()).items.length]);
  }
  // From before the server's last start an older copy of the data may have been put back.
  const { time, items } = await all();
  const [, number] = time.split('-');
  // A time without its first part, or with a foreign one, cannot be trusted to mark a point in
  // this data, so the whole home is sent.
  for (const before of [number, `another-${number}`])
    assert.equal((await all(before)).items.length, items.length);
});

test('what is new in a folder is counted for each member', async () => {
  const { anna, bo, home, pion } = household(server);
  // A folder counts as unread only when it was made after the member joined, and equal times do
  // not suffice.
  server.clock.forward(1000);
  const { id } = await create(anna, home, 'Dishwasher', 'Item');
  const note = pion(id, 'note');
  pion(id, 'pdf', {}, { owner_id: null, auto_created: true, confirmed: false });
  const news = async (person: Person) => {
    const card = await open(person, id);
    const { read, actionPionsCount, unreadTipPionsCount, unreadVorlaCreatedPionsCount } = card;
    return [
      read,
      actionPionsCount,
      unreadTipPionsCount,
      unreadVorlaCreatedPionsCount,
      card.latestUnreadPion?.id,
    ];
  };
  assert.deepEqual(await news(anna), [true, 1, 1, 1, undefined]);
  // The pdf has no owner and counts as made by the service. Being unconfirmed, it is not the
  // latest unread thing: for Bo that is the note, and for Anna there is none. The to-do and the
  // tip come with the folder, as the test adds neither.
  assert.deepEqual(await news(bo), [false, 1, 1, 1, note]);
  await bo.call(document('CardView'), { id });
  assert.equal((await open(bo, id)).read, true);
});

test('a cover is a picture or a document, and goes with its file', async () => {
  const { anna, bo, home, pion, file } = household(server);
  const id = server.card(home, 'Hall');
  const setCover = (image: string | null) => anna.send(document('CardSetCoverPhoto'), { id, image });
  // A pdf can be a cover because it has pictures of its own in `sizes`. The address checked below
  // is that of such a picture, not of the document.
  const manual = file({ kind: 'pdf', sizes: { medium: { name: 'medium.jpg' } }, pion_id: pion(id, 'pdf') });
  const { image, headerImage } = (await setCover(manual)).data.updateCard;
  assert.deepEqual([image.id, headerImage.id], [manual, manual]);
  assert.match(image.mediumUrl, /medium\.jpg$/);
  assert.equal((await setCover(file({ kind: 'video' }))).status, 400);

  const uploaded = file({});
  await setCover(uploaded);
  // One that comes late takes the place of none that was chosen since.
  const late = { id, image: manual, known: [{ image: null }] };
  // The device believed there was no cover, but one was chosen since. The late change is dropped
  // without an error, unlike a late title, which is refused with 409.
  const { updateCard } = await anna.call(document('CardSetCoverPhoto'), late);
  assert.equal(updateCard.image.id, uploaded);
  await bo.call('mutation($id: ID) { deleteFile(id: $id) }', { id: uploaded });
  // Deleting the file leaves the folder without a cover instead of pointing at nothing.
  assert.equal((await open(bo, id)).image, null);
});

test('a deleted folder takes its content along and leaves what was tagged with it', async () => {
  const { anna, bo, home, pion, file } = household(server);
  const { db } = server.services;
  const kitchen = await create(anna, home, 'Kitchen', 'Room');
  const hall = await create(anna, home, 'Hall', 'Room');
  const oven = await create(anna, home, 'Oven', 'Kitchen');
  const room = kitchen.tags[0].id;
  const photo = file({ pion_id: pion(kitchen.id, 'photo') });
  pion(kitchen.id, 'timeline');
  // Kitchen gets place 1 among Bo's shortcuts and Room place 2.
  for (const [place, card_id] of [kitchen.id, room].entries())
    db.insert('shortcuts', { user_id: bo.id, home_id: home, card_id, position: place + 1 });
  const hears = await bo.listen();

  const answer = await anna.call(document('DeleteCard'), { id: kitchen.id });
  assert.deepEqual(answer.home, { id: home, cards: [{ id: hall.id }, { id: oven.id }, { id: room }] });
  assert.equal((await bo.refused(document('Card'), { id: kitchen.id })).status, 404);
  assert.equal(db.get('SELECT 1 FROM files WHERE id = ?', photo), undefined);
  assert.deepEqual(references(await open(bo, room)), [[0, 'Hall']]);
  // Oven lost its only tag with Kitchen and now counts as untagged, as Room did before.
  assert.deepEqual(titles((await page(bo, { homeId: home, untagged: true })).items), ['Oven', 'Room']);
  // Room's shortcut moved up from 2 to 1 when Kitchen's went.
  assert.deepEqual(db.list('SELECT position FROM shortcuts WHERE home_id = ?', home), [1]);
  // The waiting is the check here; what the notices carry is not compared.
  for (const notice of ['prefetchCard', 'prefetchHome', 'prefetchTimeline'] as const)
    await hears.next(notice);
});

test('a folder moves with its content, and nothing of it stays within reach of the old home', async () => {
  const { anna, bo, home, pion, file } = household(server);
  const { db } = server.services;
  const cia = server.person('Cia');
  // Anna is in both homes and can move folders between them. Bo is not in this one, so he stands
  // for those left behind.
  const cabin = server.home(cia, anna);
  server.card(cabin, 'Sak');
  const boat = await create(anna, home, 'Boat', 'Item', 'Garage');
  const oars = await create(anna, home, 'Oars', 'Boat');
  const motor = await create(anna, home, 'Motor', 'Boat');
  const photo = file({ pion_id: pion(boat.id, 'photo') });
  // Oars borrows a photo that lies in Boat, while Motor below gets an upload of its own. The two
  // kinds of cover fare differently in a move.
  for (const id of [boat.id, oars.id]) await anna.call(document('CardSetCoverPhoto'), { id, image: photo });
  await anna.call(document('CardSetCoverPhoto'), { id: motor.id, image: file({}) });
  const move = (...ids: string[]) => anna.send(document('moveCardsToHome'), { home: cabin, ids });

  const taken = server.card(cabin, 'motor');
  const refusal = await move(boat.id, motor.id);
  // Boat comes first and could have moved, but Motor's title is taken there. Both tags still on
  // Boat show that the refusal undid the whole move and not just Motor's part.
  assert.deepEqual([refusal.status, (await open(bo, boat.id)).tags.length], [400, 2]);
  assert.match(refusal.message ?? '', /"Motor"/);
  db.run('DELETE FROM cards WHERE id = ?', taken);

  const hears = await cia.listen();
  assert.deepEqual((await move(boat.id, motor.id)).data.moveCardsToHome, [{ id: boat.id }, { id: motor.id }]);
  await hears.next('prefetchCard');
  const moved = await open(cia, boat.id);
  // Item finds its folder under the name Sak in the new home. Garage has no match there and is
  // dropped, not made.
  assert.deepEqual([moved.home, moved.image.id, titles(moved.tags)], [cabin, photo, ['Sak']]);
  // The photo keeps place 0. Oars stayed behind, so its tile is gone, while Motor moved along and
  // is still tagged with Boat.
  assert.deepEqual(references(moved), [
    [0, undefined],
    [1, 'Motor'],
  ]);
  assert.equal(moved.pions[0].photos[0].home, cabin);
  assert.notEqual((await open(cia, motor.id)).image, null);

  assert.equal((await bo.refused(document('Card'), { id: boat.id })).status, 403);
  const left = await open(bo, oars.id);
  // Oars loses both its tag and its cover, since each belonged to the folder that left.
  assert.deepEqual([left.tags, left.image], [[], null]);
  // The second tag was Garage, which stayed and no longer lists Boat.
  assert.deepEqual((await open(bo, boat.tags[1].id)).pions, []);
});
