import assert from 'node:assert/strict';
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { after, test } from 'node:test';
import sharp from 'sharp';
import { countDailyUse, MOST_A_DAY } from '../dailyLimits.ts';
import { document } from '../test/documents.ts';
import { type Person, testServer } from '../test/server.ts';

const maps = '/outside/maps/api';
const DAY = 24 * 3600_000;

// biome-ignore lint/suspicious/noExplicitAny: each service has its own answer
const json = (answer: Response): Promise<any> => answer.json();

const bearer = ({ token }: Person) => ({ authorization: `Bearer ${token}` });

/** An outside service. Without an `answer` it refuses every call. */
async function service(answer?: () => object) {
  // The caller gets this very array, and it grows as requests come in. A request is added once its
  // body is complete and before it is answered, so it is there when the relay's reply arrives.
  const calls: { request: IncomingMessage; body: string }[] = [];
  const server = createServer(async (request, response) => {
    let body = '';
    for await (const part of request) body += part;
    calls.push({ request, body });
    // The cookie is there to be lost: a test checks that the relay does not hand it on.
    response.writeHead(answer ? 200 : 403, { 'content-type': 'application/json', 'set-cookie': 'a=b' });
    // `answer` is called anew for each request, so a test can change what the service says between
    // two calls.
    response.end(JSON.stringify(answer?.() ?? { status: 'REQUEST_DENIED' }));
  }).listen(0);
  after(() => server.close());
  await new Promise((resolve) => server.once('listening', resolve));
  return { calls, url: `http://127.0.0.1:${(server.address() as AddressInfo).port}` };
}

test('a home can be found by its address without any outside service', async () => {
  const { url } = await testServer();
  const get = async (path: string) => json(await fetch(`${url}${maps}${path}`));

  const { predictions } = await get(
    '/place/autocomplete/json?input=storg%2012%20upp&radius=100&types=address&key=x',
  );
  assert.deepEqual(predictions[0].structured_formatting, {
    main_text: 'Storgatan 12',
    secondary_text: 'Uppsala, Sweden',
  });
  const withLetter = await get('/place/autocomplete/json?input=Storgatan%2012%20B');
  assert.equal(withLetter.predictions[0].structured_formatting.main_text, 'Storgatan 12B');
  // The description from the search is used to find the place, and the coordinates of that place
  // must lead back to the same result.
  const found = (await get(`/geocode/json?address=${encodeURIComponent(predictions[0].description)}`))
    .results[0];
  assert.equal(found.formatted_address, 'Storgatan 12, 753 31 Uppsala, Sweden');
  const { lat, lng } = found.geometry.location;
  assert.deepEqual((await get(`/geocode/json?latlng=${lat},${lng}`)).results[0], found);

  // The app writes the address its own way when it asks for the picture of the street.
  const view = encodeURIComponent('High Street 7, OX1 4DB Oxford, United Kingdom');
  assert.equal((await get(`/streetview/metadata?size=600x400&location=${view}`)).status, 'OK');
  assert.equal((await get('/streetview/metadata?size=600x400&location=Nowhere%201')).status, 'ZERO_RESULTS');
  for (const path of [
    `/streetview?size=320x480&location=${view}`,
    '/staticmap?size=320x480&center=59.3,18.1',
  ]) {
    const picture = await fetch(`${url}${maps}${path}`);
    const { format, width, height } = await sharp(await picture.arrayBuffer()).metadata();
    assert.deepEqual({ format, width, height }, { format: 'png', width: 320, height: 480 });
  }
});

test('the maps service gets the key of the server, the listed parameters and nothing else', async () => {
  const { calls, url: mapsUrl } = await service();
  const { url, person } = await testServer({ mapsUrl, mapsKey: 'secret' });

  // The address decodes to `A&key=b`. It must be encoded again on its way out, or its end would
  // become a parameter of its own. `key=mine` gives way to the server's key, and `components` is
  // not listed for this path.
  const answer = await fetch(`${url}${maps}/geocode/json?address=A%26key%3Db&key=mine&components=x`, {
    headers: bearer(person('Anna')),
  });
  assert.equal(answer.status, 403);
  assert.deepEqual(await answer.json(), { status: 'REQUEST_DENIED' });
  assert.equal(answer.headers.get('set-cookie'), null);
  assert.equal(calls[0]?.request.url, '/maps/api/geocode/json?address=A%26key%3Db&key=secret');
  assert.equal(calls[0]?.request.headers.authorization, undefined);

  // `fetch` itself resolves the `..` before sending. The encoded path decodes to `geocode/json?x`,
  // which is not a key of the map, and `constructor` would be found on a plain object but not in a
  // `Map`.
  for (const path of [
    '/directions/json',
    '/geocode/../directions/json',
    '/geocode%2Fjson%3Fx',
    '/constructor',
  ])
    assert.equal((await fetch(`${url}${maps}${path}`)).status, 404, path);
  assert.equal(calls.length, 1);
});

test('only people who are signed in may ask, and the service does not learn who they are', async () => {
  // `max_tokens` and `user` are sent along to show that the relay takes nothing but the prompt
  // from the body.
  const ask = (url: string, token: string | null, engine: string, prompt: string) =>
    fetch(`${url}/outside/completion/v1/engines/${engine}/completions`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...(token && { authorization: `Bearer ${token}` }) },
      body: JSON.stringify({ prompt, max_tokens: 100_000, user: 'device' }),
    });
  const text = async (answer: Response) => (await json(answer)).choices[0].text;

  const alone = await testServer();
  const anna = alone.person('Anna');
  assert.equal((await ask(alone.url, null, 'text-davinci-002', 'Hello')).status, 401);
  assert.equal((await ask(alone.url, anna.token, 'another', 'Hello')).status, 404);
  const filter = (question: string) => `<|endoftext|>${question}\n--\nLabel:`;
  assert.equal(
    await text(await ask(alone.url, anna.token, 'content-filter-alpha', filter('Clean the oven?'))),
    '0',
  );
  assert.notEqual(
    await text(await ask(alone.url, anna.token, 'content-filter-alpha', filter('A bomb?'))),
    '0',
  );
  assert.match(
    await text(await ask(alone.url, anna.token, 'text-davinci-002', 'Hur rengör jag ugnen?')),
    /såpa/,
  );

  const { calls, url: completionUrl } = await service();
  const connected = await testServer({ completionUrl, completionKey: 'secret' });
  const bo = connected.person('Bo');
  // The service refuses each call here, and its 403 comes through unchanged. What was sent is then
  // read from the recorded call.
  assert.equal((await ask(connected.url, bo.token, 'text-davinci-002', 'Hello')).status, 403);
  const sent = JSON.parse(calls[0]?.body ?? '{}');
  assert.equal(calls[0]?.request.headers.authorization, 'Bearer secret');
  assert.equal(sent.messages.at(-1).content, 'Hello');
  // The limit is the engine's own, not the 100,000 of the caller. `user` must be filled, but with
  // neither the id, the email nor what the caller wrote.
  assert.equal(sent.max_tokens, 256);
  assert.ok(sent.user && ![bo.id, bo.email, 'device'].includes(sent.user));
});

test('the engines that the app asks for are answered by a chat with the model of the settings', async () => {
  let answer: string | null = '0';
  const { calls, url: completionUrl } = await service(() => ({
    choices: [{ message: { content: answer } }],
  }));
  const server = await testServer({ completionUrl, completionKey: 'secret', completionModel: 'small' });
  const headers = { 'content-type': 'application/json', ...bearer(server.person('Anna')) };
  const ask = async (engine: string, prompt: string) => {
    const url = `${server.url}/outside/completion/v1/engines/${engine}/completions`;
    const reply = await fetch(url, { method: 'POST', headers, body: JSON.stringify({ prompt }) });
    return (await json(reply)).choices[0].text;
  };
  const filter = () => ask('content-filter-alpha', '<|endoftext|>Clean the oven?\n--\nLabel:');

  assert.equal(await filter(), '0');
  const { model, messages } = JSON.parse(calls[0]?.body ?? '{}');
  // Only the question itself goes to the model; the frame around it has been taken off.
  assert.deepEqual([model, messages.at(-1).content], ['small', 'Clean the oven?']);
  answer = ' 0\n';
  assert.equal(await filter(), '0');
  // The loop assigns the variable that the service reads. After trimming, only an exact `0` lets a
  // question pass, so a longer answer, an empty one and none at all count as sensitive.
  for (answer of ['2', '0, I think', '', null]) assert.notEqual(await filter(), '0', String(answer));

  answer = 'Use soft soap.';
  assert.equal(await ask('text-davinci-002', 'Clean the oven?'), answer);
});

test('with a key, the maps answer only to a fresh pass of somebody who is still signed in', async () => {
  const { calls, url: mapsUrl } = await service();
  const server = await testServer({ mapsUrl, mapsKey: 'secret' });
  const anna = server.person('Anna');
  const askForPass = (headers = {}) => fetch(`${server.url}/outside/maps/pass`, { method: 'POST', headers });
  const newPass = async (): Promise<string> => (await json(await askForPass(bearer(anna)))).key;
  // Judged by what reached the service, because the status tells nothing: the service answers 403,
  // and so does the relay when a pass does not hold. `splice` empties the record for the next key.
  async function getsThrough(key: string) {
    await fetch(`${server.url}${maps}/staticmap?size=1x1&key=${key}`);
    return calls.splice(0).length > 0;
  }

  assert.equal((await askForPass()).status, 401);
  const pass = await newPass();
  assert.ok(await getsThrough(pass));
  // A pass is good for the maps only and does not work as a session token.
  assert.equal((await askForPass({ authorization: `Bearer ${pass}` })).status, 401);
  // Puts a later end into the middle part of the pass. The signature covers the end, so it no
  // longer fits. The last key in the list below gives `key` twice, which arrives as an array and
  // is no pass.
  const prolonged = pass.replace(/\.\d+\./, '.99999999999999.');
  for (const key of ['', 'mine', prolonged, `${pass}&key=${pass}`]) assert.ok(!(await getsThrough(key)), key);

  // A pass lasts an hour and holds only while its end is later than now, so after exactly 3600
  // seconds the old one is over and the new one holds.
  server.clock.forward(3600_000);
  const next = await newPass();
  assert.deepEqual([await getsThrough(pass), await getsThrough(next)], [false, true]);
  // Logging out ends the pass with the session, though its hour has hardly begun.
  await anna.call(document('LogoutUser'));
  assert.ok(!(await getsThrough(next)));
});

test('each person may spend so much of the keys a day, restart or not', async () => {
  const { calls, url } = await service();
  const server = await testServer({ mapsUrl: url, mapsKey: 'a', completionUrl: url, completionKey: 'b' });
  // At 20:00 UTC this goes four hours forward, to midnight, so that the count does not start again
  // in the middle of the test.
  server.clock.forward(DAY - (Date.now() % DAY)); // a whole day is ahead
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  // The names are those of the daily limits. The address is read at each call, so it is also right
  // after the restart.
  const relays = {
    mapCalls: (person: Person) => fetch(`${server.url}${maps}/geocode/json`, { headers: bearer(person) }),
    completionCalls: (person: Person) =>
      fetch(`${server.url}/outside/completion/v1/engines/text-davinci-002/completions`, {
        method: 'POST',
        headers: { 'content-type': 'application/json', ...bearer(person) },
        body: '{"prompt":"Hello"}',
      }),
  };
  for (const kind of ['mapCalls', 'completionCalls'] as const) {
    const passed = async (...people: Person[]) => {
      await Promise.all(people.map(relays[kind]));
      return calls.splice(0).length;
    };
    // Uses up all but two of Anna's calls without asking the service. Of the four sent at once
    // below, two may therefore get through.
    server.services.db.transaction(() => {
      for (let used = 0; used < MOST_A_DAY[kind] - 2; used++) countDailyUse(server.services, kind, anna.id);
    });
    assert.equal(await passed(anna, anna, anna, anna), 2, kind);
    await server.restart();
    assert.match((await json(await relays[kind](anna))).errors[0].message, /tomorrow/);
    // Anna has nothing left, so the one call that arrives is Bo's: each person has a count of
    // their own.
    assert.equal(await passed(anna, bo), 1, kind);
    server.clock.forward(DAY);
    assert.equal(await passed(anna), 1, kind);
  }
});
