/*
 * Starts one test server and talks to it over real HTTP: most requests go to `/graphql`, some to
 * the addresses of stored files. The tests share its database, its clock and the person Anna with
 * her home, so rows and files left by one test are there for the next. Only the test that restarts
 * a server starts its own. Ordinary questions go through the helpers of a person; where a body
 * must be broken, late, cut off or only announced, the request is written by hand. `until` waits
 * for what happens after an answer, such as the emptying of the `incoming` folder.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import fs from 'node:fs';
import { readdir } from 'node:fs/promises';
import { request } from 'node:http';
import { connect } from 'node:net';
import path from 'node:path';
import { json, text } from 'node:stream/consumers';
import { test } from 'node:test';
import { parse } from 'graphql';
import { newId } from '../db/ids.ts';
import { files } from '../files/area.ts';
import type { Upload } from '../files/store.ts';
import { commitFiles } from '../files/storeFile.ts';
import { log } from '../log.ts';
import { message } from '../messages.ts';
import { testServer } from '../test/server.ts';
import { answerText } from './answerText.ts';

// Tells what the reader of forms hands to an operation, and keeps one of the files.
files.operations['Mutation.createPDF'] = {
  access: 'session',
  // Keeps only the first file, but names the row after all of them, so that an answer shows what
  // the reader of forms handed over. The bytes are kept under the key before `commitFiles` gets
  // the callback that inserts the row pointing to them.
  async perform({ upload }: { upload: Upload[] }, context) {
    const { db, files: store, userId, now } = context;
    const [first] = upload as [Upload];
    const key = store.newKey();
    await store.keep(key, 'original.pdf', first);
    const time = now().toISOString();
    const id = newId();
    // Size as well as name, since a file cut short on its way would keep its name: eight bytes in
    // `kök å.jpg` and three in `b.jpg` give `kök å.jpg:8 b.jpg:3`.
    const name = upload.map((file) => `${file.name}:${file.size}`).join(' ');
    commitFiles(context, [{ key }], () =>
      db.insert('files', {
        id,
        key,
        kind: 'pdf',
        owner_id: userId,
        name,
        original: 'original.pdf',
        mime: first.mime,
        size: first.size,
        created_at: time,
        updated_at: time,
      }),
    );
    return db.find('files', id);
  },
};

const server = await testServer();
const { db } = server.services;
const nobody = server.nobody();
const anna = server.person('Anna');
const home = server.home(anna);
const incoming = path.join(server.dataDir, 'incoming');

/** Asks again until it is so, and fails after half a minute. */
async function until(isSo: () => Promise<boolean>) {
  // `performance.now` goes on while a test has `setTimeout` mocked, so the limit holds there too.
  // The loop itself never pauses: `isSo` has to wait for a real answer or a read of the disk, or
  // nothing else in this process would get its turn.
  const end = performance.now() + 30_000;
  // A function put into a text gives its source, so the failure shows which condition never came
  // true.
  while (!(await isSo())) assert.ok(performance.now() < end, `Waited in vain for ${isSo}`);
}

/**
 * Asks for lists within lists and for fields of several kinds of pions, so that a field that is
 * looked up item by item would show in the number of queries.
 */
const CARD = `query Card($id: ID!) { card(id: $id) { id title read owner tags { id title } createdBy { id firstName }
  image { id tinyUrl } placeholderImageSvg backgroundColor actionPionsCount latestUnreadPion { id type }
  pions { id type order read payload createdBy { id firstName role }
    ... on PhotoPion { title photos { id url tinyUrl payload } }
    ... on ReceiptPion { title files { id ... on PDFFile { url pages } } pages { id remoteKey } detectedWords }
    ... on CardPion { cardReference { id title tags { title } pions { type ... on PDFPion { autoCreated } } } } } } }`;

/**
 * Writes the rows straight into the database, with the three types in turn: a size of 3 gives one
 * of each, 60 gives twenty of each. The title in the payload is an object where a text would be
 * expected, and the card must still be answered in full.
 */
function fill(card: string, size: number) {
  const time = server.clock.now().toISOString();
  for (let position = 0; position < size; position += 1) {
    const type = (['photo', 'receipt', 'note'] as const)[position % 3];
    db.insert('pions', {
      id: newId(),
      home_id: home,
      card_id: card,
      type,
      position,
      payload: { title: { odd: true } },
      created_at: time,
      updated_at: time,
    });
  }
}

test('a document comes as text or as its syntax tree, with more variables than it declares', async () => {
  const id = server.card(home, 'Kök', anna);
  // `CARD` declares only `$id`, so `homeId` and `source` are the surplus variables; they must not
  // lead to a refusal in either form.
  for (const query of [CARD, parse(CARD)]) {
    const { card } = await anna.call(query, { id, homeId: 'x', source: { a: 1 } });
    assert.equal(card.title, 'Kök');
  }
  const { home: answer } = await anna.call(
    'query($id: ID) { home(id: $id) { title tags { id } roomsAndFloors { floors } } }',
    { id: home },
  );
  assert.deepEqual(answer, { title: 'Home', tags: [], roomsAndFloors: { floors: null } });
});

test('a list costs the same number of queries, however long it is', async () => {
  const costs = [];
  // Both sizes hold all three types, so the same kinds of lookups are needed and only the length
  // of the lists differs.
  for (const size of [3, 60]) {
    const id = server.card(home, `Folder ${size}`, anna);
    fill(id, size);
    // Read after `fill`, so that its inserts, one for each pion, are not counted.
    const before = db.count;
    const { card } = await anna.call(CARD, { id });
    costs.push(db.count - before);
    assert.equal(card.pions.length, size);
  }
  assert.equal(costs[0], costs[1]);
});

test('a long answer, which is written in parts, reads as if it were written in one go', () => {
  // `JSON.stringify` leaves out a property that is undefined but writes null for an undefined item
  // of a list, and the parts have to do the same. The long text is 40,000 characters but 80,000
  // bytes in UTF-8, so the two lengths cannot be mixed up unnoticed.
  const body = { data: { missing: undefined, long: 'å'.repeat(40_000), list: [undefined, { text: '"' }] } };
  assert.equal(String(answerText(body, 0)), JSON.stringify(body));
});

test('what goes wrong is told with the right status, in the language of the app', async () => {
  // This home exists but Anna is no member of it, which must give 403; an id that does not exist
  // gives 404.
  const other = server.home(server.person('Bo'));
  const ask = 'query($id: ID) { home(id: $id) { id } }';
  // Each case has its name, the request, the status and a pattern for the message. Where the
  // pattern is `/./` any message will do, as long as there is one.
  const cases: [string, () => Promise<{ status: number; message?: string }>, number, RegExp][] = [
    ['no session', () => nobody.send(ask, { id: home }), 401, /^Unauthorized$/],
    ['not a member', () => anna.send(ask, { id: other }), 403, /no access/],
    ['in Swedish', () => anna.send(ask, { id: other }, { 'accept-language': 'sv' }), 403, /inte tillgång/],
    ['gone', () => anna.send(CARD, { id: 'x' }), 404, /no longer exists/],
    ['unknown field', () => anna.send('{ homes { nonsense } }'), 400, /^Cannot query field/],
    ['wrong type of variable', () => anna.send(ask, { id: { a: 1 } }), 400, /ID cannot represent/],
    ['no document', () => anna.send(undefined), 400, /could not be read/],
    ['a broken tree', () => anna.send({ kind: 'Document', definitions: [{ kind: 'Field' }, 7] }), 400, /./],
    [
      'a file as text',
      () =>
        anna.send('mutation($upload: [UploadType]) { createPDF(upload: $upload) { id } }', {
          upload: ['/etc/passwd'],
        }),
      400,
      /./,
    ],
  ];
  for (const [what, send, status, text] of cases) {
    const reply = await send();
    assert.equal(reply.status, status, what);
    assert.match(reply.message ?? '', text, what);
  }
});

test('deep, wide and huge requests are refused before they are worked on', async () => {
  // Sends the body exactly as given, since one of the cases is not valid JSON.
  const post = (body: string) =>
    fetch(`${server.url}/graphql`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${anna.token}` },
      body,
    });
  const document = (query: string) => JSON.stringify({ query });
  // Each fragment from f0 to f29 spreads the next one twice, so f0 stands for 2 to the power of 30
  // copies of f30, over a thousand million, though the text is short. It has to be refused without
  // being unfolded.
  const bomb = Array.from(
    { length: 30 },
    (_, i) => `fragment f${i} on Card { ...f${i + 1} ...f${i + 1} }`,
  ).join(' ');
  // These bodies are small enough to be read, the largest being about 2.4 MB, and are refused for
  // their shape. The deep document puts 27 levels, nine times three, below `homes`; the wide ones
  // have little depth but 5000 fields or 50 operations.
  const cases = {
    'a megabyte of braces': '{'.repeat(1_000_000),
    'nested braces that fit': `{"query":"{homes{id}}","variables":${'{"a":'.repeat(400_000)}1${'}'.repeat(400_000)}}`,
    'a deep document': document(
      `{ homes { ${'cards { pions { cardInfo { '.repeat(9)} id ${'} } }'.repeat(9)} } }`,
    ),
    'lists in lists': document('{ homes { cards { pions { cardInfo { pions { id } } } } } }'),
    'one field a thousand times': document(
      `{ homes { ${Array.from({ length: 5000 }, (_, i) => `a${i}: id`).join(' ')} } }`,
    ),
    'many operations at once': document(
      `{ ${Array.from({ length: 50 }, (_, i) => `a${i}: homes { id }`).join(' ')} }`,
    ),
    'fragments that double': document(`{ homes { cards { ...f0 } } } ${bomb} fragment f30 on Card { id }`),
  };
  // The same message is expected for all of them, so a complaint about syntax or an unknown field
  // would fail the test as well.
  for (const [what, body] of Object.entries(cases)) {
    const answer = await post(body);
    assert.equal(answer.status, 400, what);
    assert.deepEqual(await answer.json(), { errors: [{ message: message('tooComplex', 'en') }] }, what);
  }

  // Only announced: the refusal must come without waiting for any of it.
  const headers = { 'content-type': 'application/json', 'content-length': 10_000_000 };
  // `flushHeaders` sends the headers alone, and no byte of the body follows. A server that first
  // waited for the ten million bytes would never answer, and the `once` below would hang.
  const huge = request(`${server.url}/graphql`, { method: 'POST', headers });
  huge.flushHeaders();
  const [refusal] = await once(huge, 'response');
  assert.deepEqual(await json(refusal), { errors: [{ message: message('tooLarge', 'en') }] });
  // The request was never ended, so its connection has to be broken off here.
  huge.destroy();
});

test('files arrive as parts of a form, keep their names, and can be fetched in pieces until they are deleted', async () => {
  const document =
    'mutation CreatePDF($upload: [UploadType]) { file: createPDF(upload: $upload) { id name url } }';
  // The name of a part is the path of the variable that it fills: `variables.upload.0` takes the
  // place of the first null in the list, `variables.upload.1` that of the second.
  const parts = {
    'variables.upload.0': { name: 'kök å.jpg', content: '%PDF-one' },
    'variables.upload.1': { name: 'b.jpg', content: 'two' },
  };
  const { file } = await anna.upload(parse(document), { upload: [null, null] }, parts);
  assert.equal(file.name, 'kök å.jpg:8 b.jpg:3');
  assert.match(file.url, /\.pdf$/);

  // Both ends of a range count: bytes 5 to 7 of `%PDF-one` are `one`, after the five of `%PDF-`.
  // The foreign origin is there for the header that lets other sites read the file.
  const piece = await fetch(file.url, {
    headers: { range: 'bytes=5-7', origin: 'http://elsewhere.example' },
  });
  assert.deepEqual(
    [piece.status, await piece.text(), piece.headers.get('access-control-allow-origin')],
    [206, 'one', '*'],
  );
  // They are removed right after the answer.
  await until(async () => (await readdir(incoming)).length === 0);

  // Without its row the file is no longer served, even before `sweep` has taken it off the disk.
  // The folder is then expected to be quite empty, so a test that leaves a stored file with its
  // row belongs after this one.
  db.run('DELETE FROM files WHERE id = ?', file.id);
  assert.equal((await fetch(file.url)).status, 404);
  await server.services.files.sweep();
  assert.deepEqual(await readdir(path.join(server.dataDir, 'files')), []);

  assert.equal((await nobody.sendForm(document, {}, parts)).status, 401);
  // The name of this part is no path into the variables, so it must be refused and not be used as
  // a path on the disk.
  assert.equal((await anna.sendForm(document, {}, { '../../x': { name: 'x', content: 'x' } })).status, 400);
});

test('a broken form is refused and a cancelled one forgotten, with no error in the log and nothing left', async (t) => {
  // Without a replacement the mock still calls the real function and only counts the calls; it is
  // undone when the test ends.
  const logged = t.mock.method(log, 'error');
  // A busy disk opens a file late, maybe after its sender has gone.
  const { open } = fs;
  // The real `open` was taken out beforehand; calling `fs.open` from here would call the mock
  // again without end.
  t.mock.method(fs, 'open', (...given: Parameters<typeof open>) => setTimeout(open, 20, ...given));
  // The name comes with its quotes, so that a caller can put a filename behind it.
  const field = (name: string) => `--b\r\nContent-Disposition: form-data; name=${name}\r\n\r\n`;
  // Has no closing `--b--`: the cases add it or leave it out.
  const form = `${field('"operations"')}{"query":"{ homes { id } }"}\r\n${field('"variables.upload"; filename="a"')}bytes`;
  const start = (type: string) =>
    request(`${server.url}/graphql`, {
      method: 'POST',
      headers: { authorization: `Bearer ${anna.token}`, 'content-type': `multipart/form-data${type}` },
    });
  // The first has no boundary in its type and the second one that never occurs in the body. The
  // others are cut: 20 falls in the headers of the first part, which end at 58, 70 in the JSON,
  // 100 in the headers of the file, and the full length after the file's bytes but before the
  // closing boundary.
  const cases = [
    ['', `${form}\r\n--b--`],
    ['; boundary=other', `${form}\r\n--b--`],
    ...[20, 70, 100, form.length].map((length) => ['; boundary=b', form.slice(0, length)]),
  ];
  for (const [type = '', body] of cases) {
    const [answer] = await once(start(type).end(body), 'response');
    // The body stands on both sides only so that a failure shows which case it was.
    assert.deepEqual(
      [body, answer.statusCode, await json(answer)],
      [body, 400, { errors: [{ message: message('badRequest', 'en') }] }],
    );
  }

  // A request that is destroyed before its answer emits an error, which would end the test if
  // nobody listened.
  const cancelled = start('; boundary=b').on('error', () => {});
  // Pads the contents of the file with spaces and never ends it, so the server is left in the
  // middle of a file.
  cancelled.write(form.padEnd(100_000));
  // Cancels only once the file is on the disk; before that, an empty folder would prove nothing
  // about tidying up.
  await until(async () => (await readdir(incoming)).length > 0);
  cancelled.destroy();
  await until(async () => (await readdir(incoming)).length === 0);
  // A whole request goes by before the errors are counted, which also shows that the server still
  // answers.
  await anna.call('{ homes { id } }');
  assert.equal(logged.mock.callCount(), 0);
});

test('a film takes as long to arrive as the line needs, and nothing else more than a minute', async (t) => {
  // The server runs in this process, so its timers stand still too, until `tick` moves them.
  t.mock.timers.enable({ apis: ['setTimeout'] });
  const begin = (type: string, start: string) => {
    // With this header the server answers `100 Continue` once it has the headers, and the client
    // tells that as the event `continue`: a sign that the request has arrived.
    const headers = { authorization: `Bearer ${anna.token}`, 'content-type': type, expect: '100-continue' };
    const sending = request(`${server.url}/graphql`, { method: 'POST', headers });
    sending.write(start);
    return sending;
  };
  const operations = JSON.stringify({
    query: 'mutation ($upload: UploadType) { createFile(upload: $upload) { id } }',
  });
  const part = (name: string) => `--b\r\nContent-Disposition: form-data; name=${name}`;
  // Sends the operation and the beginning of the file in one go, and leaves the form open until
  // after the minute has passed.
  const film = begin(
    'multipart/form-data; boundary=b',
    `${part('operations')}\r\n\r\n${operations}\r\n${part('"variables.upload"; filename="a.mp4"')}\r\n\r\n\0\0\0\x10ftypisom\0\0\0\0`,
  );
  const text = begin('application/json', '{');
  // Listens before the time moves, as the error may come at once and would be thrown if nobody
  // waited for it.
  const cut = once(text, 'error');
  await once(text, 'continue'); // its minute has begun
  // The film has to be under way as well, or the minute would say nothing about it.
  await until(async () => (await readdir(incoming)).length > 0);
  // Exactly the minute that the JSON request gets. The film has waited just as long, yet can still
  // be ended and is answered with 200.
  t.mock.timers.tick(60_000);
  await cut;
  const [answer] = await once(film.end('\r\n--b--\r\n'), 'response');
  assert.equal(answer.statusCode, 200);
});

test('who sends too much at once is asked to send it again, and holds up nobody else', async () => {
  const bo = server.person('Bo');
  // Sends the headers alone and leaves the body open, so each request holds on to the room it has
  // been given.
  const start = ({ token }: typeof anna, headers: object) => {
    const sending = request(`${server.url}/graphql`, {
      method: 'POST',
      headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json', ...headers },
    }).on('error', () => {});
    sending.flushHeaders();
    return sending;
  };
  // Twenty requests announce 8 MB each, 160 MB together, and twenty do not tell their length. The
  // last, at place 39, is one that announces, and it is the one whose refusal is awaited.
  const flood = Array.from({ length: 40 }, (_, place) =>
    start(anna, place % 2 ? { 'content-length': 8_000_000 } : { 'transfer-encoding': 'chunked' }),
  );
  const [refusal] = await once(flood.at(-1) as (typeof flood)[0], 'response');
  // As the app expects it of a proxy: with errors it would take it for an answer.
  assert.deepEqual([refusal.statusCode, await json(refusal)], [503, {}]);

  const long = { text: 'x'.repeat(1_000_000) };
  const sent = async (person: typeof anna, variables: object) =>
    (
      await fetch(`${server.url}/graphql`, {
        method: 'POST',
        headers: { authorization: `Bearer ${person.token}`, 'content-type': 'application/json' },
        body: JSON.stringify({ query: '{ homes { id } }', variables }),
      })
    ).status;
  // While the flood is still open, a small request of Anna's and a megabyte of Bo's are both
  // answered.
  assert.deepEqual([await sent(anna, {}), await sent(bo, long)], [200, 200]);
  for (const sending of flood) sending.destroy();
  // The room comes back some time after the connections have broken, so a large request is
  // repeated until it is no longer turned away with 503.
  await until(async () => (await sent(anna, { text: 'x'.repeat(7_900_000) })) !== 503);
});

// Should the second request never be answered, the connection would stay open, and the time limit
// ends the test.
test('what is refused half read is read to its end, so that the next request on its connection is answered', {
  timeout: 10_000,
}, async () => {
  const long = 'x'.repeat(9_000_000);
  const cases = {
    'multipart/form-data; boundary=b': `--b\r\nContent-Disposition: form-data; name=x; filename=a\r\n\r\n${long}\r\n--b--`,
    'application/json': long,
  };
  for (const [type, body] of Object.entries(cases)) {
    const { hostname, port } = new URL(server.url);
    // A bare socket makes sure that both requests use one connection. Bytes left over from the
    // first body would otherwise be taken for the start of the second request.
    const connection = connect(Number(port), hostname);
    const headers = `host: home\r\nauthorization: Bearer ${anna.token}\r\ncontent-type: ${type}`;
    // The length in characters is right for the header only because these bodies are plain ASCII,
    // one byte each.
    connection.write(`POST /graphql HTTP/1.1\r\n${headers}\r\ncontent-length: ${body.length}\r\n\r\n${body}`);
    // `connection: close` makes the server end the connection after this answer, and only then
    // does `text` below have everything.
    connection.write('GET /graphql HTTP/1.1\r\nhost: home\r\nconnection: close\r\n\r\n');
    assert.deepEqual((await text(connection)).match(/(?<=HTTP\/1.1 )\d+/g), ['400', '200'], type);
  }
});

test('an earlier request that comes late, or twice, undoes nothing, and one that failed is done anew', async () => {
  const id = server.card(home, 'Old', anna);
  // The title serves as the id of the request too, so two calls with one title are the same
  // request sent twice. `more` can add `before`, the earlier requests that are taken along.
  const rename = (title: string, more: object = {}) => ({
    query: 'mutation($id: ID, $title: String) { updateCard(id: $id, title: $title) { title } }',
    variables: { id, title },
    requestId: title,
    ...more,
  });
  // Gives the title in the answer, or undefined if there is no data, as after an error.
  const send = async (body: object, { token } = anna) => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    const options = { method: 'POST', headers, body: JSON.stringify(body) };
    const { data } = (await (await fetch(`${server.url}/graphql`, options)).json()) as {
      data?: { updateCard: { title: string } };
    };
    return data?.updateCard.title;
  };
  const stored = () => db.value('SELECT title FROM cards WHERE id = ?', id);

  // Another card already has this title, so the rename to it fails for now.
  server.card(home, 'Taken', anna);
  const refused = rename('Taken');
  const before = [rename('First'), refused];
  // `First` arrives twice at about the same time, by itself and within `Second`. It must be done
  // before `Second`, and the failure of `Taken` must not hold `Second` up.
  assert.deepEqual(await Promise.all([send(rename('Second', { before })), send(rename('First'))]), [
    'Second',
    'First',
  ]);
  // The late copy gets its first answer again, while the stored title stays as the newer request
  // left it.
  assert.deepEqual([await send(rename('First')), stored()], ['First', 'Second']);

  // With the other card gone the same request can succeed. Had its failure been kept as its
  // answer, it would be repeated here.
  db.run("DELETE FROM cards WHERE title = 'Taken'");
  assert.deepEqual([await send(refused), stored()], ['Taken', 'Taken']);

  // Ids are each person's own.
  const bo = server.person('Bo');
  // Anna has used this id already. Bo must not get her answer, and he has no access to the card,
  // so no data comes back.
  assert.equal(await send(rename('First'), bo), undefined);
});

test('an ended app hands over later what had no answer: that is done once, also after a restart', async () => {
  // A server of its own, because the restart would break the connections and state that the other
  // tests share.
  const own = await testServer();
  const cleo = own.person('Cleo');
  const homeId = own.home(cleo);
  const id = own.card(homeId, 'Old');
  // Each time this is really done it adds a row, so counting the rows shows whether it was done
  // twice.
  const note = {
    query: `mutation { createPion(home: "${homeId}", type: note) { id } }`,
    requestId: 'note',
  };
  const rename = (title: string) => ({
    query: `mutation { updateCard(id: "${id}", title: "${title}") { id } }`,
    requestId: title,
  });
  // Returns the status with the title then stored, since a request can be answered well without
  // having changed anything. The address and the database are read at each call, and so are those
  // after the restart.
  const send = async (body: object, token = cleo.token) => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    const options = { method: 'POST', headers, body: JSON.stringify(body) };
    const { status } = await fetch(`${own.url}/graphql`, options);
    return [status, own.services.db.value('SELECT title FROM cards WHERE id = ?', id)];
  };
  // The query itself changes nothing: a new title can only come from the request taken along.
  const handOver = (title: string) => ({ query: '{ __typename }', before: [rename(title)] });

  // One after the other, so that `Newer` is surely the last to be stored.
  for (const request of [note, rename('Answer lost'), rename('Newer')]) await send(request);
  await own.restart();
  assert.deepEqual(await send(handOver('Answer lost')), [200, 'Newer']);
  // `RequestsDone` has its answers in memory only, so after the restart the first answer cannot be
  // repeated. Sent by itself the request gets 409; taken along, as above, it is passed over and
  // the rest is answered.
  assert.deepEqual(await send(rename('Answer lost')), [409, 'Newer']);
  await send({ query: '{ __typename }', before: [note] });
  assert.equal(own.services.db.value("SELECT count(*) FROM pions WHERE type = 'note'"), 1);
  // An id that the server has not seen is done, even though it comes as an earlier request.
  assert.deepEqual(await send(handOver('Never arrived')), [200, 'Never arrived']);
  assert.deepEqual(await send(handOver('Of an ended session'), 'ended-session'), [401, 'Never arrived']);
});

test('browsers may call from elsewhere, and the server says that it is there', async () => {
  // What a browser sends by itself before a call to another origin; it makes the call only if the
  // answer allows the method and the headers.
  const preflight = await fetch(`${server.url}/graphql`, {
    method: 'OPTIONS',
    headers: { origin: 'http://localhost:8081', 'access-control-request-method': 'POST' },
  });
  assert.equal(preflight.status, 204);
  assert.match(
    preflight.headers.get('access-control-allow-headers') ?? '',
    /Authorization.*Idempotency-Key.*X-Vorla-Device-Id.*X-Vorla-Window.*X-Amzn-Trace-Id/,
  );
  assert.equal((await fetch(`${server.url}/graphql`)).status, 200);
  // The slashes are encoded because `fetch` would resolve a plain `../` itself, and the server
  // would never see it.
  assert.equal((await fetch(`${server.url}/files/..%2f..%2fhome.db/x.jpg`)).status, 404);
  assert.equal((await fetch(`${server.url}/..%2f..%2fpackage.json`)).status, 404);
});
