// How much one request may bring, keep and ask for; and that a household's largest things are within that.
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { request } from 'node:http';
import { test } from 'node:test';
import { message } from '../messages.ts';
import { document } from './documents.ts';
import { household, titles } from './household.ts';
import { checklist } from './notes.ts';
import { doneBy } from './samples.ts';
import { Person, testServer } from './server.ts';

const server = await testServer();
const { db } = server.services;
const TOO_COMPLEX = message('tooComplex', 'en');
const MILLION = 1_000_000;

const times = <T>(count: number, make: (place: number) => T) =>
  Array.from({ length: count }, (_, place) => make(place));

/** As a version without limits could have left it. */
const fillWith = (pionIds: string[], key: string, letters: number) =>
  db.run(
    'UPDATE pions SET payload = json_object(?, ?) WHERE id IN (SELECT value FROM json_each(?))',
    key,
    'x'.repeat(letters),
    pionIds,
  );

test('a request that would multiply what is stored, or be slow to check, is refused', async () => {
  const { anna, home, pion } = household(server);
  const card = server.card(home, 'Kitchen');
  // Only the first id is used, but the other two notes share its card. Five levels of `pions` in
  // the nested case therefore reach 3^5 = 243 payloads of two million letters each.
  const [id] = times(3, () => pion(card, 'note', { drawing: 'x'.repeat(2 * MILLION) }));
  const ofNote = (fields: string) => `{ pion(id: "${id}") { ${fields} } }`;
  // GraphQL takes a single value for a list as a list of one, so the long text below is a valid
  // `$ids` and has to be refused for its size.
  const viewed = 'mutation($ids: [ID]) { pionsView(ids: $ids) }';
  const cases: [what: string, query: string, variables?: Record<string, unknown>][] = [
    ['aliases', ofNote(times(300, (place) => `a${place}: payload`).join(' '))],
    ['aliases in fragments', ofNote(times(4, (place) => `... on Pion { a${place}: payload }`).join(' '))],
    ['few records of many bytes', ofNote(`${'cardInfo { pions { '.repeat(5)} payload ${'} } '.repeat(5)}`)],
    ['one field over and over', ofNote('id '.repeat(2000))],
    ['a long list', viewed, { ids: times(20_000, () => 'a') }],
    ['a long text for an id', viewed, { ids: 'a'.repeat(2 * MILLION) }],
    ['countless values', document('UpdatePion'), { id, payload: { rows: times(500_000, () => 0) } }],
  ];
  for (const [what, query, variables] of cases)
    assert.equal((await anna.refused(query, variables)).message, TOO_COMPLEX, what);
});

test('no more is read for a list than memory holds, and the database goes on', async () => {
  const { anna, home, pion } = household(server);
  const id = server.card(home, 'Heavy');
  // More than the driver reads at a time, so that it is stopped in the middle.
  const notes = db.transaction(() => times(110, () => pion(id, 'note')));
  // 110 notes of 1.4 million letters make 154 million. They are written straight into the table,
  // since saving through the API would refuse far longer items but this test is about reading.
  fillWith(notes, 'drawing', 1.4 * MILLION);
  assert.equal((await anna.refused(`{ card(id: "${id}") { pions { id } } }`)).message, TOO_COMPLEX);
  // The checkpoint answers 0 when nothing blocked it. A read that was stopped but left open would
  // still hold its snapshot and could make this 1.
  assert.equal(db.value('PRAGMA wal_checkpoint(TRUNCATE)'), 0);
  await anna.call(document('DeleteCard'), { id });
});

test('a huge home is answered whole and in order', async () => {
  const { anna, home, pion } = household(server);
  // Padded with zeros so that order by title and order of creation agree: `Folder 0002` comes
  // before `Folder 0010`.
  const names = times(3000, (place) => `Folder ${String(place).padStart(4, '0')}`);
  const content = 'word '.repeat(200);
  db.transaction(() => {
    for (const title of names) pion(server.card(home, title), 'note', { title, content });
  });
  const { cards } = await anna.call(
    `{ cards(homeId: "${home}") { items { title pions { ... on NotePion { title content } } } } }`,
  );
  assert.deepEqual(
    cards.items,
    names.map((title) => ({ title, pions: [{ title, content }] })),
  );
});

test('a note of 2,000 rows is kept and found by its last row; what is far longer is refused with the reason', async () => {
  const { anna, home, pion } = household(server);
  // `send` hands back the status whatever it is, so the same helper serves changes that are kept
  // and those that are refused.
  const change = (id: string, payload: object) => anna.send(document('UpdatePion'), { id, payload });
  const found = async (searchText: string) =>
    titles(
      (await anna.call(document('SearchResultsQuery'), { homeId: home, searchText })).searchResults.pions,
    );

  const { content, richContent } = checklist(2000);
  // The word stands at the very end, so it is found only if the whole text of the list was entered
  // for the search.
  const payload = { title: 'List', content: `${content} crowbar`, richContent };
  const note = await doneBy(anna).create({ home, type: 'note', payload });
  assert.deepEqual(note.richContent, richContent);
  // Here the search is expected to stop early: `ladder` at the start is found, together with
  // `saga` from the title, but `chisel` after 200,000 characters is not.
  pion(null, 'note', { content: `ladder ${'word '.repeat(40_000)} chisel`, title: 'Saga' });
  assert.deepEqual(
    [await found('crowbar'), await found('ladder saga'), await found('chisel')],
    [['List'], ['Saga'], []],
  );

  // `replaces` carries the former payload as well, so the request is about twice the size of the
  // note and must still fit.
  const joined = { id: note.id, payload, replaces: { ...payload, title: 'Old list' } };
  assert.equal((await anna.send(document('UpdatePion'), joined)).status, 200);

  // Three million letters exceed the limit by themselves. The million added to the list does not,
  // so that refusal depends on counting what the note already holds.
  const description = 'x'.repeat(3 * MILLION);
  for (const reply of [
    await change(note.id, { more: 'x'.repeat(MILLION) }),
    await anna.send(document('CreateCrow'), { homeId: home, payload: { description } }),
  ])
    assert.match(reply.message ?? '', /too long to be saved: one item holds 2 MB/);

  // An item that is already above the limit may still be changed if it does not grow: three
  // million letters for three million pass, while a title on top is refused.
  const old = pion(null, 'note');
  fillWith([old], 'content', 3 * MILLION);
  assert.equal((await change(old, { content: 'y'.repeat(3 * MILLION) })).status, 200);
  assert.equal((await change(old, { title: 'More' })).status, 400);
});

test('one copy or move takes 200 things, but not more, nor many of the longest', async () => {
  const { anna, home, pion, file } = household(server);
  const [from, cardId] = [server.card(home, 'From'), server.card(home, 'To')];
  // One more than the 200 that are allowed.
  const many = db.transaction(() => times(201, () => pion(from, 'note')));
  // Just two things, but four million letters together, so the copy is refused for its size and
  // not for its number.
  const long = times(2, () => pion(from, 'note', { drawing: 'x'.repeat(2 * MILLION) }));
  const manuals = times(6, () => pion(from, 'pdf'));
  for (const pion_id of manuals) file({ kind: 'pdf', pion_id, description: 'word '.repeat(20_000) });
  const elsewhere = server.home(anna);
  const folders = db.transaction(() => times(201, (place) => server.card(home, `Folder ${place}`)));
  const cases: [name: string, variables: Record<string, unknown>][] = [
    ['MovePion', { cardId, pionIds: many }],
    ['CopyPions', { cardId, pionIds: many }],
    ['CopyPions', { cardId, pionIds: long }],
    ['moveCardsToHome', { home: elsewhere, ids: folders }],
  ];
  for (const [name, variables] of cases)
    assert.equal((await anna.refused(document(name), variables)).message, message('tooManyAtOnce', 'en'));
  // Six manuals and 201 - 7 = 194 notes make exactly 200. The 100,000 characters that each
  // manual's file carries do not stop the move.
  const moved = await anna.call(document('MovePion'), { cardId, pionIds: [...manuals, ...many.slice(7)] });
  assert.equal(moved.movePionsToCard.length, 200);
});

test('long texts move to another home, alone or with their folder, and are then found there only; copies too', async () => {
  const { anna, home, pion, file } = household(server);
  const [cabin, flat] = [server.home(anna), server.home(anna)];
  const folder = server.card(home, 'Manuals');
  const manuals = times(12, () => pion(folder, 'pdf'));
  for (const pion_id of manuals) file({ kind: 'pdf', pion_id, description: 'filter '.repeat(14_000) });
  pion(folder, 'note', { content: 'Rinse the filter' });
  async function found() {
    // Texts are entered for the search by jobs that run after the answer, so counting before they
    // settle could show the old state.
    await server.services.jobs.settled();
    const count = async (id: string) =>
      (await anna.call(`{ search(homeId: "${id}", searchText: "filter") { allPionsCount } }`)).search
        .allPionsCount;
    return Promise.all([home, cabin, flat].map(count));
  }

  // Moves eight of the twelve manuals. Four stay in the folder with the note, hence 5 in the first
  // home and 8 in the cabin.
  await anna.call(document('MovePion'), { cardId: server.card(cabin, 'Far'), pionIds: manuals.slice(4) });
  assert.deepEqual(await found(), [5, 8, 0]);
  // The second move comes before the texts of the first are entered.
  const move = (id: string) => `moveCardsToHome(home: "${id}", ids: ["${folder}"]) { id }`;
  // Mutation fields run one after the other, so the folder passes through the cabin and ends in
  // the flat. Its five things must leave no trace on the way: the cabin stays at 8 instead of 13.
  await anna.call(`mutation { first: ${move(cabin)} second: ${move(flat)} }`);
  assert.deepEqual(await found(), [0, 8, 5]);

  const filters = { content: 'filter '.repeat(14_000) };
  const notes = times(6, () => pion(null, 'note', filters));
  await anna.call(document('CopyPions'), { cardId: server.card(flat, 'Copies'), pionIds: notes });
  // The six originals stay in the first home, and the flat gets six copies on top of its five.
  assert.deepEqual(await found(), [6, 8, 11]);
});

test('without a session, variables are not looked at and only a small body is taken', async () => {
  // An object is no valid id and would be refused as bad input if it were checked. The 401 shows
  // that the session is looked at first.
  const signedOut = new Person(server.url, '', '', 'a-token-that-has-ended');
  assert.equal((await signedOut.send(document('Card'), { id: { not: 'an id' } })).status, 401);

  const body = JSON.stringify({
    query: document('ResetPassword'),
    variables: { email: 'a'.repeat(100_000) },
  });
  for (const announced of [true, false]) {
    // With a length given, the server can refuse by that number alone. Without it, the body goes
    // out in chunks and the server has to count while it reads.
    const headers = {
      'content-type': 'application/json',
      ...(announced && { 'content-length': body.length }),
    };
    const sending = request(`${server.url}/graphql`, { method: 'POST', headers });
    sending.flushHeaders();
    if (!announced) sending.end(body); // otherwise the refusal must come without any of it
    const [{ statusCode }] = await once(sending, 'response');
    assert.equal(statusCode, 401);
    // The announced body is never sent, so the request has to be cut off here or its connection
    // would stay open.
    sending.destroy();
  }
});
