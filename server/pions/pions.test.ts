/*
 * Runs the operations on pions against one test server, as two members of one home, and checks
 * answers, stored state and the messages that the other member hears. The server, its database and
 * its clock are shared by all tests, which run one after another. So a test that counts or lists
 * makes a folder or home of its own, and the clock, once moved forward, stays forward for those
 * that follow. Background work is awaited with `settled` before its results are checked.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { doneBy, download, pdf, photo } from '../test/samples.ts';
import { type Person, testServer } from '../test/server.ts';

const DAY = 24 * 3600_000;
const server = await testServer();
const [anna, bo] = [server.person('Anna'), server.person('Bo')];
const home = server.home(anna, bo);
/**
 * These helpers act as Anna; a step by somebody else goes through `doneBy` with that person.
 */
const { create, update, fetch: fetchPion, attach, store } = doneBy(anna);

const folder = (title = 'Folder', homeId = home) => server.card(homeId, title);
/**
 * With null for the folder the note lands in the inbox of the shared home.
 */
const note = (cardId: string | null, title: string) =>
  create({ cardId, home, type: 'note', payload: { title } });

interface Listed {
  id: string;
  type: string;
  title: string;
  order: number;
  read: boolean;
  autoCreated: boolean;
}
const CONTENT = 'query($id: ID) { card(id: $id) { pions { id type title order read autoCreated } } }';
/**
 * The person matters because `read` is answered for the one who asks.
 */
const contentOf = async (id: string, person: Person = anna): Promise<Listed[]> =>
  (await person.call(CONTENT, { id })).card.pions;
/**
 * Gives places and titles as one text, such as "0a 1b", so a gap or a wrong order shows at a
 * glance.
 */
const orderIn = async (id: string) =>
  (await contentOf(id)).map(({ order, title }) => `${order}${title}`).join(' ');

test('a payload is merged key by key, and the other member hears of every change', async () => {
  const cardId = folder();
  const hears = await bo.listen();
  const payload = { brand: 'Asko', model: 'W1', serial: '7', status: 'convert' };
  const made = await create({ cardId, type: 'brand', autoCreated: true, payload });
  // `autoCreated` was sent as true and comes back false: a client cannot pass its own pion off as
  // the server's. The creator has read it from the start.
  assert.deepEqual(
    [made.read, made.confirmed, made.autoCreated, made.createdBy.id],
    [true, true, false, anna.id],
  );
  assert.deepEqual(await hears.next('prefetchCard'), { cardId, createdPionId: made.id });

  // Null removes the serial and the unnamed brand stays. The status sent at creation is missing
  // too, since it is never stored from a payload.
  const changed = await update(made.id, { type: 'brand', payload: { model: 'W2', serial: null } });
  assert.deepEqual([changed.payload, changed.card], [{ brand: 'Asko', model: 'W2' }, cardId]);
  assert.deepEqual(await hears.next('prefetchCard'), { cardId, updatedPionId: made.id });

  // Leaving a folder gives two messages: the folder hears that its content changed, without the id
  // of a pion, and then the pion itself is named.
  assert.equal((await update(made.id, { cardId: null })).card, null);
  assert.deepEqual(await hears.next('prefetchCard'), { cardId });
  assert.deepEqual(await hears.next('prefetchPion'), { pionId: made.id });

  // An event is announced for the timeline of the home instead of for the folder alone.
  const event = await create({ cardId, type: 'timeline', payload: { eventTitle: 'Moved in' } });
  assert.equal(event.cardTitle, 'Folder');
  assert.deepEqual(await hears.next('prefetchTimeline'), { homeId: home, cardId, createdPionId: event.id });
});

test('a text replaces only one that its writer knew', async () => {
  const { id } = await create({ home, type: 'note', payload: { title: 'Roof', content: 'Tiles' } });
  // Uses `send` and not `call`, because the status of a refusal is what is checked.
  const change = async (person: Person, payload: object, knownTexts: object) =>
    (await person.send(document('UpdatePion'), { id, payload, knownTexts })).status;
  const known = { title: ['Roof'], content: ['Tiles'] };
  assert.equal(await change(bo, { content: 'Slates' }, known), 200);
  // Bo has made the content "Slates", which Anna's list does not hold. The whole change is
  // refused, so "House" is not stored either.
  assert.equal(await change(anna, { title: 'House', content: 'Turf' }, known), 409);
  // The list for the content is still out of date, but a key that the payload leaves alone is not
  // checked. That the title "Roof" is accepted also proves that the refusal above wrote nothing.
  assert.equal(await change(anna, { title: 'House' }, known), 200);
  // The answer to this one was lost, and it is sent again with more.
  assert.equal(await change(anna, { title: 'Barn' }, { title: ['Roof', 'House'] }), 200);
  // A bare text in place of a list is a malformed request, and so 400 and not 409.
  assert.equal(await change(anna, { title: 'Shed' }, { title: 'House' }), 400);
  // Half of a picture letter, as a cut leaves it, is kept as another letter.
  assert.equal(await change(anna, { title: 'Hut \ud83d\0' }, { title: ['Barn'] }), 200);
  // The known text is the one that was sent, not the one that was stored. It matches only because
  // both go through the same cleaning before they are compared.
  assert.equal(await change(anna, { title: 'Barn' }, { title: ['Hut \ud83d\0'] }), 200);
  const { title, content } = await fetchPion(id);
  assert.deepEqual([title, content], ['Barn', 'Slates']);
});

test('what two write in one item is joined, and a change that is sent again is done once', async () => {
  const before = { title: 'Roof', description: 'Tiles', expenseTypes: ['roof'], vendor: 'Ek' };
  const { id } = await create({ home, type: 'receipt', payload: before });
  // The key is the same by default for both people and for different changes, so it cannot tell a
  // repetition by itself.
  const change = async (person: Person, payload: object, replaces?: object, key = 'one') => {
    const headers = { 'idempotency-key': key };
    return (await person.send(document('UpdatePion'), { id, payload, replaces }, headers)).data.pion.payload;
  };
  const his = { description: 'Tiles, slates', expenseTypes: ['roof', 'house'], vendor: 'Alm' };
  const hers = { description: 'Red tiles', expenseTypes: ['garden'], vendor: 'Bok' };
  await change(bo, his, before);
  const both = { description: 'Red tiles, slates', expenseTypes: ['house', 'garden'], vendor: 'Bok' };
  // Both started from "Tiles": he appended ", slates" and she put "Red" in front, and both edits
  // survive. In the list he added "house" while she replaced "roof" by "garden", which leaves
  // "house" and "garden". A vendor is a single value, so the later writer wins.
  assert.deepEqual(await change(anna, hers, before), { ...before, ...both, files: [] });

  await update(id, { payload: { description: 'Turf' } });
  // The repeated change answers with the item as it is now. Joining it once more would bring her
  // old description back over "Turf".
  assert.equal((await change(anna, hers, before)).description, 'Turf');
  // Older apps send different changes with one key.
  assert.equal((await change(anna, { description: 'Straw' })).description, 'Straw');

  // A clock may jump, and is set right.
  server.clock.forward(400 * DAY);
  // A change under another key is carried out at the later time, and afterwards the old one must
  // still be known as done.
  await change(anna, {}, {}, 'two');
  assert.equal((await change(anna, hers, before)).description, 'Straw');
});

test('two who write in one note get one note, with every row, tick and picture', async () => {
  const row = (id: string, text: string, isCheckboxDone = false, picture?: string) => ({
    id,
    value: [
      { component: 'text', content: [{ text, stype: [], tag: 'body' }] },
      ...(picture ? [{ component: 'image', imageId: picture }] : []),
    ],
    withCheckBox: true,
    isCheckboxDone,
  });
  // `replaces` is the note as the writer opened it, the common ground from which both edits are
  // worked out.
  const change = (person: Person, id: string, payload: object, replaces: object) =>
    doneBy(person).update(id, { payload, replaces });
  const picture = (await store(await photo())).id;
  const before = {
    richContent: [row('a', 'milk'), row('b', 'eggs', false, picture), row('c', 'tea')],
    files: [picture],
  };
  const { id } = await create({ home, type: 'note', payload: before });
  // Bo ticks the milk, removes the eggs with their picture, and adds salt.
  await change(
    bo,
    id,
    { richContent: [row('a', 'milk', true), row('d', 'salt'), row('c', 'tea')], files: [] },
    before,
  );
  const hers = [row('a', 'oat milk'), row('b', 'six eggs', false, picture), row('c', 'tea', true)];
  const note = await change(anna, id, { richContent: hers, files: [picture] }, before);
  // The first row has her text and his tick. The eggs that he removed return because she wrote in
  // them, his salt stays, and her tick on the tea counts.
  assert.equal(note.content, '▣ oat milk\n□ salt\n□ six eggs\n\n▣ tea');
  // His empty list of files does not take the picture away, since the row that shows it is back.
  assert.deepEqual(note.files, [{ id: picture }]);

  // A note from a mail has no rows. Both have opened it as one.
  const mail = await create({ home, type: 'note', payload: { content: 'Plumber\nFriday' } });
  // The plain text is opened as a single row with the id "text", so the two edits meet inside one
  // row and have to be joined within its text.
  const opened = { richContent: [row('text', 'Plumber\nFriday')] };
  await change(bo, mail.id, { richContent: [row('text', 'Plumber Ek\nFriday')] }, opened);
  const joined = await change(anna, mail.id, { richContent: [row('text', 'Plumber\nFriday 8')] }, opened);
  assert.equal(joined.content, 'Plumber Ek\nFriday 8');
});

test('an item that is sent again with its key is made once, and keeps its photo', async () => {
  const cardId = folder();
  const file = (await store(await photo())).id;
  const make = async (key: string, person = anna) =>
    (
      await person.send(
        document('CreatePion'),
        { cardId, type: 'brand', payload: { brand: 'Asko', file } },
        { 'idempotency-key': key },
      )
    ).data.pion;
  // Sent together, neither may find the other's pion at the first look. The second look, made when
  // the files are committed, is what then keeps it to one.
  const [first, again] = await Promise.all([make('one'), make('one')]);
  assert.deepEqual([again.id, (await make('one')).id], [first.id, first.id]);
  assert.equal(first.productPhoto.id, file);

  await make('two');
  // The same key from another person is another item.
  await make('one', bo);
  // One for each of Anna's two keys and one for Bo's.
  assert.equal((await contentOf(cardId)).length, 3);
});

test('what is read and typed on a type plate goes to the product of its folder that is meant, or to a new one, and either remembers the plate', async () => {
  const cardId = folder();
  const make = async (key: string, item: object) =>
    (await bo.send(document('CreatePion'), { cardId, ...item }, { 'idempotency-key': key })).data.pion;
  // The plate differs from the one used first unless it is named, as with a second photo of the
  // same plate.
  const write = (key: string, payload: object, plate = 'LocalID-another') =>
    make(key, { type: 'brand', payload: { ...payload, plate } });
  const { id } = await create({ cardId, type: 'brand', payload: { brand: 'Asko' } });
  await attach(id, await photo());
  const { productPhoto } = await fetchPion(id);
  const read = { brand: 'ASKO', model: 'W1' };
  const file = (await doneBy(bo).store(await photo())).id;
  const typed = { ...read, serial: '7711', productInfo: 'Left', file };
  for (const _ of ['sent', 'sent again']) {
    // The second round repeats key and content, and must give the same product with the same
    // values.
    const { payload } = await write('LocalID-one', typed, 'LocalID-plate');
    const all = {
      brand: 'Asko',
      productInfo: 'Left',
      model: 'W1',
      serial: '7711',
      plate: 'LocalID-plate',
    };
    // What the product had stays: "Asko" is not overwritten by "ASKO", and its photo is kept over
    // the one sent. Only the open fields are filled.
    assert.deepEqual(payload, { ...all, file: productPhoto.id });
  }
  // Written before the answer to that.
  const corrected = { id: 'LocalID-one', payload: { serial: '7712' }, replaces: { serial: '7711' } };
  // The app knows the item only by the key that it sent, and that key still leads to the product
  // that took the values in.
  assert.equal((await bo.call(document('UpdatePion'), corrected)).pion.id, id);
  // Sending the creation again must not undo the correction made in between.
  assert.equal((await write('LocalID-one', typed, 'LocalID-plate')).payload.serial, '7712');

  // It was photographed again.
  const again = await write('LocalID-two', { ...read, serial: '7712' });
  // Brand, model and serial agree, so it is the same product although key and plate are new. The
  // plate remembered first is not replaced.
  assert.deepEqual([again.id, again.payload.plate], [id, 'LocalID-plate']);
  // This change names a plate other than the remembered one, so it may concern another product.
  // The 404 tells the app to have one made.
  const late = { id, payload: { model: 'W2', plate: 'LocalID-another' }, replaces: { model: null } };
  assert.equal((await bo.send(document('UpdatePion'), late)).status, 404);
});

test('the product of a type plate is the first of its folder that has no other brand and model, where nothing typed is lost', async () => {
  const plate = 'LocalID-plate';
  const bosch = { brand: 'Bosch', model: 'SMV46KX' };
  // Each row holds what the folder's product says, what the new plate says, and whether they are
  // one product. "SMV 46-KX01E" counts as "SMV46KX" despite its space, hyphen and ending. Serials
  // "1" and "12" contradict each other, so filling in would lose one of them, and a new product is
  // made.
  for (const [stored, given, isSame] of [
    [{ ...bosch, productInfo: 'red' }, { ...bosch, serial: '1' }, true],
    [{ brand: 'BOSCH', model: 'SMV 46-KX01E', plate: 'another' }, bosch, true],
    [{ brand: 'Bosch' }, { brand: null, model: 'SMV46KX' }, true],
    [{ brand: 'Asko', model: 'W1' }, { serial: '1' }, true],
    [{ brand: 'Asko', model: 'W1' }, bosch, false],
    [{ ...bosch, serial: '1' }, { ...bosch, serial: '12' }, false],
    // Typed for a plate that is still to be read.
    [{ serial: '1', plate: 'another' }, bosch, false],
    [{ serial: '1', plate }, bosch, true],
  ] as const) {
    const cardId = folder();
    // Candidates are looked for within one folder, so every row needs a fresh one.
    const { id } = await create({ cardId, type: 'brand', payload: stored });
    const made = await create({ cardId, type: 'brand', payload: { plate, ...given } });
    assert.equal(made.id === id, isSame, JSON.stringify([stored, given]));
    // The later spread wins: stored values go over those given, and a plate already stored goes
    // over the new one. With "Bosch" stored and a brand of null given, the brand stays "Bosch".
    if (isSame) assert.deepEqual(made.payload, { plate, ...given, ...stored });
  }
});

test('what cannot be meant is refused with the right status', async () => {
  const cardId = folder();
  const { id } = await note(cardId, 'a');
  const gone = (await note(cardId, 'b')).id;
  await anna.call(document('DeletePion'), { id: gone });
  const cy = server.person('Cy');
  // One home is enough to place a pion without naming it. The second home, made after the check,
  // leaves the choice open, and the same request is then expected to give 400 below.
  server.home(cy);
  assert.ok((await doneBy(cy).create({ type: 'note' })).home, 'the only home needs no naming');
  server.home(cy);
  const hers = await doneBy(cy).store(await photo());
  const files = [(await store(await photo())).id, (await store(await photo())).id];
  // An album of two photos cannot become a receipt when the request lists no files, because the
  // sender may have seen only one of them.
  const album = await create({ cardId: folder(), type: 'photo', payload: { files } });
  // Person, document, variables and the expected status. Deleting what is gone counts as done and
  // gives 200, while fetching or changing it gives 404.
  const cases: [Person, string, Record<string, unknown>, number][] = [
    [anna, 'UpdatePion', { id: album.id, type: 'receipt' }, 409],
    [cy, 'CreatePion', { type: 'note' }, 400],
    [anna, 'CreatePion', { cardId }, 400],
    [anna, 'CreatePion', { cardId, type: 'tip' }, 400],
    [anna, 'CreatePion', { cardId, type: 'note', payload: 'text' }, 400],
    [anna, 'CreatePion', { cardId, type: 'pdf', payload: { file: (await store(await photo())).id } }, 400],
    [anna, 'CreatePion', { cardId, type: 'brand', payload: { file: 'http://192.168.0.1/secret.jpg' } }, 400],
    [anna, 'CreatePion', { cardId, type: 'brand', payload: { file: hers.id } }, 403],
    [
      anna,
      'CreatePion',
      { cardId, type: 'brand', payload: { file: hers.payload.thumbnails[0].s3_url } },
      403,
    ],
    [anna, 'UpdatePion', { id, type: 'receipt' }, 400],
    [anna, 'UpdatePion', { id: gone, payload: {} }, 404],
    [anna, 'FetchPion', { id: gone }, 404],
    [anna, 'DeletePion', { id: gone }, 200],
    [anna, 'DeleteCardTask', { pendingPionId: id }, 404],
  ];
  // The position is compared along with the status, so a failure shows which case it was.
  for (const [place, [person, name, variables, status]] of cases.entries())
    assert.deepEqual([place, (await person.send(document(name), variables)).status], [place, status]);
  // None of the refused creations left anything in the folder.
  assert.equal(await orderIn(cardId), '0a');
});

test('the order has no gaps after adding, swapping, deleting and moving', async () => {
  const [here, there] = [folder(), folder()];
  const made = [];
  // Made one after another, because the order follows the time of adding.
  for (const title of 'abcde') made.push((await note(here, title)).id);
  const [a, b, c, d, e] = made;
  await note(there, 'x');

  const reorder = async (pion: string, order: number) =>
    (await anna.call(document('ReorderUserPion'), { pion, order })).reorderUserPion;
  assert.deepEqual(await reorder(a, 2), { pion: a, order: 2 });
  // A place beyond the end becomes the last one, here 4 of 0 to 4.
  assert.equal((await reorder(d, 99)).order, 4);
  // Moving swaps two pions and does not shift those between: a and c change places, which gives c
  // b a d e, and then d and e do.
  assert.equal(await orderIn(here), '0c 1b 2a 3e 4d');

  // An id that does not exist is left out of the answer and does not stop the rest.
  assert.deepEqual((await bo.call(document('DeletePions'), { ids: [b, 'gone'] })).deletePions, [{ id: b }]);
  const { movePionsToCard } = await anna.call(document('MovePion'), { cardId: there, pionIds: [e, c] });
  assert.deepEqual(
    movePionsToCard.map((pion: { card: string }) => pion.card),
    [there, there],
  );
  // Without b the folder is c a e d, and taking out e and c leaves a and d, numbered anew. In the
  // other folder they come after x in the order of the request, e before c.
  assert.deepEqual([await orderIn(here), await orderIn(there)], ['0a 1d', '0x 1e 2c']);
});

test('what is fetched from the inbox is only what still lies there, also when it is asked for again', async () => {
  const [here, there] = [folder(), folder()];
  const [bill, plan] = [await note(null, 'bill'), await note(null, 'plan')];
  // Bo is faster and files the bill elsewhere before Anna's request arrives.
  await bo.call(document('MovePion'), { cardId: there, pionIds: [bill.id] });
  const move = { cardId: here, pionIds: [bill.id, plan.id], fromInbox: true };
  // The second round finds the plan in its folder already and still names it, so a phone that
  // missed the answer gets the same one. The bill is named in neither.
  for (const _ of ['first', 'again']) {
    const { movePionsToCard } = await anna.call(document('MovePion'), move);
    assert.deepEqual(
      movePionsToCard.map(({ id }: { id: string }) => id),
      [plan.id],
    );
  }
  assert.deepEqual([await orderIn(here), await orderIn(there)], ['0plan', '0bill']);
});

test('a pion that moves to another home takes its photos out of reach of the old one', async () => {
  // The second home has Anna as its only member, so Bo loses sight of what goes there.
  const [cardId, hers] = [folder(), folder('Cottage', server.home(anna))];
  const { id, photos } = await attach((await create({ cardId, type: 'photo' })).id, await photo());
  // Made the cover first, so that the old folder still points at the photo when it leaves.
  await anna.call(document('CardSetCoverPhoto'), { id: cardId, image: photos[0].id });
  await anna.call(document('MovePion'), { cardId: hers, pionIds: [id] });
  // Access to a picture follows its pion, so Bo is refused although he could reach it a moment
  // ago.
  assert.equal((await bo.refused(document('RotateImage'), { id: photos[0].id })).status, 403);
  assert.equal(
    (await bo.call('query($id: ID) { card(id: $id) { image { id } } }', { id: cardId })).card.image,
    null,
  );
});

test('a copy has pictures of its own, and outlives what it was made from', async () => {
  const content = await photo();
  const picture = await store(content);
  // The address in the block is out of date on purpose: only the id of the image may count.
  const richContent = [
    { blocks: [{ component: 'image', imageId: picture.id, url: 'http://old-address/x.jpg' }] },
  ];
  const { id } = await create({ home, type: 'note', payload: { richContent, files: [picture.id] } });
  const { copyPionsToCard } = await bo.call(document('CopyPions'), { cardId: folder(), pionIds: [id] });
  // With the original deleted and the files swept, a copy that merely pointed at the same file
  // would have lost its picture.
  await anna.call(document('DeletePion'), { id });
  await server.services.files.sweep();

  const copy = await fetchPion(copyPionsToCard[0].id);
  const [block] = copy.richContent[0].blocks;
  // The block has been rewritten to the id of the copied file, and the copy belongs to the person
  // who made it.
  assert.deepEqual([copy.files, copy.createdBy.id], [[{ id: block.imageId }], bo.id]);
  assert.deepEqual(await download(block.url), content);
});

test('a note that somebody deletes while another writes in it takes its pictures along when it is made anew', async () => {
  const picture = await store(await photo());
  const written = { home, type: 'note', payload: { files: [picture.id] } };
  // The sweep comes between deleting and making anew, so the picture has to outlast a time in
  // which no pion holds it.
  await bo.call(document('DeletePion'), { id: (await create(written)).id });
  await server.services.files.sweep();
  assert.deepEqual((await create(written)).payload.files, [picture.id]);
  assert.equal((await fetch(picture.url)).status, 200);
});

test('a list of files from a phone that is behind loses nobody’s photo', async () => {
  const { id } = await create({ cardId: folder(), type: 'photo' });
  const [mine] = (await attach(id, await photo())).payload.files;
  // The place 1 puts his photo after hers.
  const [, his] = (await doneBy(bo).attach(id, await photo(), 1)).payload.files;
  const filesAfter = async (payload: object) => (await update(id, { payload })).payload.files;
  // Her list has never heard of his photo. Without `replaces` a missing file cannot be told from
  // an unknown one, so it stays.
  assert.deepEqual(await filesAfter({ title: 'Hall', files: [mine] }), [mine, his]);
  const more = (await store(await photo())).id;
  // The listed files come first in their order, and the one that the list leaves out follows.
  assert.deepEqual(await filesAfter({ files: [mine, more] }), [mine, more, his]);

  // The app makes a receipt of one photo among several, then takes it out and deletes it.
  const receipt = await create({ home, type: 'receipt', payload: { files: [more] } });
  // Here leaving out `more` does take it away, unlike before: the receipt made of that picture
  // exists by now.
  assert.deepEqual(await filesAfter({ files: [his, mine] }), [his, mine]);
  await anna.call(document('DeleteFile'), { id: more });
  // Deleting the file from the album must leave the receipt its page.
  assert.equal((await fetch((await fetchPion(receipt.id)).pages[0].url)).status, 200);

  // Another comes while the list is on its way.
  const newest = (await doneBy(bo).attach(id, await photo(), 2)).payload.files[2];
  // `replaces` tells what the phone knew. `mine` is in it and not in the new list, so it was
  // removed; the newest photo is in neither, so it stays.
  const change = { payload: { files: [his] }, replaces: { files: [his, mine] } };
  assert.deepEqual((await update(id, change)).payload.files, [his, newest]);
});

test('each member has seen marks of their own', async () => {
  const cardId = folder();
  const [a, b] = [await note(cardId, 'a'), await note(cardId, 'b'), await note(cardId, 'c')];
  // Gives the titles that Bo has not read, as one text.
  const unread = async () =>
    (await contentOf(cardId, bo)).flatMap(({ read, title }) => (read ? [] : title)).join('');
  await anna.call(document('SetAllCardPionsViewed'), { cardId });
  // Anna marking the folder as seen leaves Bo's marks alone.
  assert.equal(await unread(), 'abc');
  assert.equal((await bo.call(document('PionView'), { id: a.id })).pionView, true);
  assert.equal((await bo.call(document('PionView'), { id: 'gone' })).pionView, false);
  // An unknown id among others does no harm; the known one is still marked.
  await bo.call(document('PionsView'), { ids: [b.id, 'gone'], homeId: home });
  assert.equal(await unread(), 'c');
  assert.equal((await bo.call(document('SetAllCardPionsViewed'), { cardId })).setAllCardPionsViewed, true);
  assert.equal(await unread(), '');
});

test('the inbox is listed newest first, in the same number of queries however full it is', async () => {
  // A home of its own, so that the counts below are exact.
  const homeId = server.home(anna);
  const { db } = server.services;
  // Lies in a folder, so the listing of the inbox must pass it over.
  await create({ cardId: folder('Sorted', homeId), type: 'note' });
  const queries = [];
  for (const title of ['older', 'newer']) {
    for (const type of ['photo', 'note', 'photo'])
      await create({ home: homeId, type, payload: { title, files: [(await store(await photo())).id] } });
    // Work left over from creating would otherwise add its own queries to the count.
    await server.settled();
    const before = db.count;
    const { pions } = await anna.call(document('Pions'), { homeId, cardless: true });
    queries.push(db.count - before);
    // Three more items lie there in each round, so the count is 3 and then 6, and the newest title
    // comes first.
    assert.deepEqual([pions.items[0].title, pions.count], [title, 3 * queries.length]);
  }
  // Twice the items for the same number of queries: nothing is looked up item by item.
  assert.equal(queries[0], queries[1]);
  // Without `cardless` the one in the folder counts too. The notes from new to old are "newer",
  // "older" and the untitled one, so an offset of 1 gives "older", while the count ignores the
  // limit.
  const { pions } = await anna.call(document('Pions'), { homeId, type: 'note', limit: 1, offset: 1 });
  assert.deepEqual([pions.count, pions.items.length, pions.items[0].title], [3, 1, 'older']);
});

test('a document becomes a receipt with pages, and can become a document again', async () => {
  const cardId = folder();
  const { id, payload } = await attach(
    (await create({ cardId, type: 'pdf', payload: { source: 'email' } })).id,
    await pdf('One', 'Two'),
  );
  const hears = await anna.listen();
  const convert = (fields?: object) => update(id, { type: 'receipt', payload: fields });
  const cancel = () => update(id, { type: 'pdf', payload: { status: 'convertionCancel' } });

  const begun = await convert();
  // The type changes at once and the status says that the pages are still being made. The source
  // from the mail is kept.
  assert.deepEqual([begun.type, begun.payload.status, begun.source], ['receipt', 'convert', 'email']);
  // Heard when the pages are ready, which can take a while, hence the long wait.
  assert.deepEqual(await hears.next('prefetchPion', 20_000), { pionId: id, cardId });
  // The old type comes without the status that cancels, so it is ignored and the item stays a
  // receipt.
  const done = await update(id, { type: 'pdf', payload: { title: 'From a phone that is behind' } });
  assert.deepEqual([done.type, done.payload.status, done.pages.length], ['receipt', undefined, 2]);
  // Copied while it has its pages, to see later that cancelling leaves those of the copy alone.
  const { copyPionsToCard } = await anna.call(document('CopyPions'), { cardId, pionIds: [id] });

  await cancel();
  await convert({ files: [payload.file], title: 'From a phone that is older' });
  await cancel(); // before the pages are there
  await server.settled();
  const back = await fetchPion(id);
  assert.deepEqual([back.type, back.payload.status, back.file.id], ['pdf', undefined, payload.file]);
  // No page of the document is left, not even from the conversion that was cancelled halfway.
  assert.deepEqual(server.services.db.list('SELECT id FROM files WHERE parent_id = ?', payload.file), []);
  assert.equal((await fetchPion(copyPionsToCard[0].id)).pages.length, 2);

  const convertKnowing = async (time: string | null) => {
    // The request names the last cancelling that it knows of, both as the new value and as the
    // known one.
    const known = { payload: { conversionCancelledAt: time }, knownTexts: { conversionCancelledAt: [time] } };
    return (await anna.send(document('UpdatePion'), { id, type: 'receipt', ...known })).status;
  };
  // Null counts as an empty text, which differs from the stored time, so the late request is
  // refused.
  assert.equal(await convertKnowing(null), 409); // it was cancelled before it arrived
  assert.equal(await convertKnowing(back.payload.conversionCancelledAt), 200);
});

test('a document with a password is kept, and a receipt has a page that stands for it', async () => {
  const zeros = '00'.repeat(32);
  // A minimal document that declares encryption and has no pages. Its keys are just zeros, for
  // nothing here has to open it.
  const locked = `%PDF-1.4
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[]/Count 0>> endobj
trailer <</Root 1 0 R/ID[<00><00>]/Encrypt<</Filter/Standard/V 1/R 2/P -4/O<${zeros}>/U<${zeros}>>>>>`;
  const { id, file } = await attach((await create({ home, type: 'pdf' })).id, locked);
  // The file is kept as it came, down to the last character.
  assert.equal(String(await download(file.url)), locked);
  await update(id, { type: 'receipt', payload: { files: [file.id] } });
  await server.settled();
  const receipt = await fetchPion(id);
  assert.deepEqual([receipt.payload.status, receipt.pages.length], [undefined, 1]);
  // A receipt takes the same file a second time at another place, and it gets a page of its own
  // there.
  assert.equal((await attach(id, locked, 1)).pages.length, 2);

  // The conversion of one that ended the server at each try fails in a way that the app understands.
  const { db, jobs } = server.services;
  // Puts the receipt back to where a conversion has begun, without going through the app.
  db.update('pions', id, { payload: { files: [file.id], status: 'convert' } });
  // Adding the job and raising its tries happen in one transaction, so that it cannot be started
  // with its count still at zero.
  db.transaction(() => {
    jobs.add('makeReceiptPages', { pionId: id }, { subject: id });
    db.run('UPDATE jobs SET tries = 8 WHERE subject = ?', id);
  });
  await server.settled();
  assert.equal((await fetchPion(id)).payload.status, 'convertionError');
});

test('a search ends with the manual, with a note after a day, or when it is stopped', async () => {
  // Only the name of the file holds the model, and the document lies in the inbox, not in a
  // folder.
  const manual = await attach(
    (await create({ home, type: 'pdf' })).id,
    await pdf('How to'),
    0,
    'asko-W6564.pdf',
  );
  const [found, notFound, stopped] = [folder(), folder(), folder()];
  const search = async (card: string, model: string) =>
    (await anna.call(document('CreateCardTask'), { card, type: 'manual', payload: { brand: 'Asko', model } }))
      .createCardTask;
  // Waits for the searches to run and then gives the types in each folder, where an empty text
  // means an empty folder.
  const kinds = async () => {
    await server.settled();
    const all = await Promise.all([found, notFound, stopped].map((id) => contentOf(id)));
    return all.map((pions) => pions.map(({ type }) => type).join());
  };
  assert.equal((await search(found, 'W6564')).type, 'pending');
  // The same question asked twice in one folder gives the search that is already running.
  assert.equal((await search(notFound, 'X1000')).id, (await search(notFound, 'X1000')).id);
  // Any member of the home may stop it, not only the one who asked.
  await bo.call(document('DeleteCardTask'), { pendingPionId: (await search(stopped, 'X1000')).id });
  assert.deepEqual(await kinds(), ['pdf', 'pending', '']);

  // Brings on the second look, after which the search gives up. The stopped one must not come
  // back.
  server.clock.forward(DAY);
  assert.deepEqual(await kinds(), ['pdf', 'note', '']);
  const [told] = await contentOf(notFound);
  // The note is unread even for Anna, who asked, because the server wrote it.
  assert.deepEqual([told?.title, told?.read, told?.autoCreated], ['Nothing was found', false, true]);

  // Answers with the pion at once and with no pending one, and a model in small letters finds the
  // name in capitals.
  const { pion } = await anna.call(document('FindAndCreatePDFPion'), {
    card: stopped,
    payload: { model: 'w6564' },
  });
  assert.deepEqual([pion.autoCreated, pion.confirmed], [true, false]);
  // The found manual is copied, so deleting either one does not touch the file of the other.
  assert.notEqual(pion.file.id, manual.file.id);
});
