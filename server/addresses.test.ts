/*
 * Checks which origin the server puts before the addresses it hands out: the name the caller used,
 * the machine's network address or PUBLIC_URL. Servers with different settings get the same
 * queries under different Host headers, and the origins are picked out of the raw answers and
 * mails. The choice of network address and the reading of PUBLIC_URL are tested as plain
 * functions, without a request.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import { test } from 'node:test';
import { networkHost } from './addresses.ts';
import { log } from './log.ts';
import { readSettings } from './settings.ts';
import { uploadPicture } from './test/accounts.ts';
import { takeMail } from './test/mailbox.ts';
import { type Person, testServer } from './test/server.ts';

const [plain, proxied, named] = [
  await testServer({ host: '0.0.0.0' }),
  await testServer({ trustProxy: true }),
  await testServer({ publicUrl: 'https://home.example' }),
];
const onNetwork = plain.url.replace('localhost', networkHost('0.0.0.0'));
const FORWARDED = { host: 'inner:4000', 'x-forwarded-host': 'outer.example', 'x-forwarded-proto': 'https' };

/** `fetch` lets nobody choose the Host header. */
async function askAt(headers: Record<string, string>, { url, token }: Person, query: string) {
  const asking = request(`${url}/graphql`, {
    method: 'POST',
    headers: { ...headers, authorization: `Bearer ${token}`, 'content-type': 'application/json' },
  }).end(JSON.stringify({ query }));
  return text((await once(asking, 'response'))[0]);
}

/**
 * Without any address in the answer this is an empty list, so the comparisons below fail instead
 * of passing unnoticed.
 */
const originsIn = (answer: string) => [...new Set(answer.match(/https?:\/\/[^/]+/g))];

// `passedOn` is given only where a share link must differ from the caller's own addresses.
// "localhost:80" comes back without its port because 80 is the default for http.
for (const [name, server, headers, own, passedOn = own] of [
  ['the name that was asked', plain, { host: 'laptop.local:4000' }, 'http://laptop.local:4000'],
  ['localhost, but for a link to pass on', plain, { host: 'localhost:80' }, 'http://localhost', onNetwork],
  ['the network address when the name is none', plain, { host: 'a"><b/@c' }, onNetwork],
  ['nothing that an unknown proxy says', plain, FORWARDED, 'http://inner:4000'],
  ['what a trusted proxy says', proxied, FORWARDED, 'https://outer.example'],
  ['PUBLIC_URL when it is set', named, { host: 'laptop.local' }, 'https://home.example'],
] as const) {
  test(`the addresses in an answer begin with ${name}`, async () => {
    const anna = server.person('Anna');
    const card = server.card(server.home(anna), 'Kitchen');
    server.services.db.update('cards', card, { image_id: await uploadPicture(anna) });
    const folder = `{ card(id: "${card}") { placeholderImage image { url smallUrl payload } } }`;
    const answer = await askAt(headers, anna, folder);
    // Makes sure that both the placeholder and the uploaded picture are in the answer before their
    // origins are compared.
    assert.match(answer, /\/drawings\/.*\/files\//);
    assert.deepEqual(originsIn(answer), [own]);
    const share = `mutation { createTemporaryCardAccess(cardId: "${card}", entries: { pions: { all: true } }) { cardPublicUrl } }`;
    assert.deepEqual(originsIn(await askAt(headers, anna, share)), [passedOn]);
  });
}

test('links in mails lead to this machine, whatever name the caller gave it', async () => {
  const anna = plain.person('Anna');
  const bo = plain.person('Bo');
  const invite = `shareHome(homeId: "${plain.home(anna)}", email: "${bo.email}") { id }`;
  // Both mails go to Bo while the caller picks the Host header, so that name must not reach him.
  for (const change of [invite, `passwordReset(email: "${bo.email}")`]) {
    await askAt({ host: 'evil.example' }, anna, `mutation { ${change} }`);
    const { text, html } = await takeMail(plain, bo.email);
    assert.deepEqual(originsIn(text + html), [onNetwork]);
  }
});

test('the network address is one that a phone in the home can reach', () => {
  const at = (address: string, internal = false) => [{ address, internal, family: 'IPv4' as const }];
  const alone = { lo: at('127.0.0.1', true), eth1: at('169.254.3.4') };
  // By rank, docker0 gets 2 as a virtual interface, ppp0 gets 1 for an address outside the private
  // ranges and wlan0 gets 0, so it wins although it is last. lo and eth1 are dropped before
  // ranking, which leaves `alone` with nothing but localhost.
  const laptop = { ...alone, docker0: at('172.17.0.1'), ppp0: at('100.64.0.7'), wlan0: at('192.168.1.20') };
  for (const [host, interfaces, expected] of [
    ['0.0.0.0', laptop, '192.168.1.20'],
    ['::', alone, 'localhost'],
    ['127.0.0.1', laptop, 'localhost'],
    ['fd00::5', laptop, '[fd00::5]'],
  ] as const)
    assert.equal(networkHost(host, interfaces), expected);
});

test('PUBLIC_URL must be a whole address', () => {
  // "laptop:4000" does parse as an address, but with "laptop:" as its scheme.
  for (const PUBLIC_URL of ['192.168.1.20:4000', 'laptop:4000', 'ftp://home', 'http://', 'http://home/?a'])
    assert.throws(() => readSettings({ PUBLIC_URL }), /PUBLIC_URL .* http:\/\//, PUBLIC_URL);
  assert.equal(readSettings({ PUBLIC_URL: 'https://Home.example/' }).publicUrl, 'https://home.example');
});

test('a proxy that is not trusted is pointed out once', async ({ mock }) => {
  const warn = mock.method(log, 'warn');
  // The trusting server has nothing to point out, and the second request to `plain` must not
  // repeat the warning.
  for (const server of [proxied, plain, plain])
    await fetch(`${server.url}/graphql`, { headers: { 'x-forwarded-for': '203.0.113.9' } });
  assert.equal(warn.mock.callCount(), 1);
  assert.match(`${warn.mock.calls[0]?.arguments[0]}`, /TRUST_PROXY=on/);
});
