// The server as a person starts it: a process of its own, and what it says in the terminal.
import assert from 'node:assert/strict';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { type AddressInfo, createServer } from 'node:net';
import os from 'node:os';
import path from 'node:path';
import { text } from 'node:stream/consumers';
import { after, test } from 'node:test';
import { SetupError } from './errors.ts';
import { readSettings } from './settings.ts';
import { Person, testServer } from './test/server.ts';

const root = mkdtempSync(path.join(os.tmpdir(), 'home-'));
after(() => rmSync(root, { recursive: true, force: true }));
const newFolder = () => mkdtempSync(path.join(root, 'data-'));

/** A data folder that holds the folder of a stored file, and this as its database. */
function folderWith(database?: string) {
  const folder = newFolder();
  mkdirSync(path.join(folder, 'files', 'k'.repeat(43)), { recursive: true });
  if (database !== undefined) writeFileSync(path.join(folder, 'home.db'), database);
  return folder;
}

const takenPort = new URL((await testServer()).url).port;

const itself = [process.execPath, '--import', 'tsx', path.join(import.meta.dirname, 'index.ts')];

function launch(settings: Record<string, string>, [program = '', ...args] = itself) {
  const child = spawn(program, args, {
    env: { PATH: process.env.PATH, PORT: '0', HOST: '127.0.0.1', DATA_DIR: newFolder(), ...settings },
  });
  const ended = Promise.all([text(child.stderr), once(child, 'close')]).then(([log, [code]]) => ({
    log,
    code,
  }));
  const greeting = Promise.race([once(child.stdout, 'data').then(String), ended.then(({ log }) => log)]);
  return {
    child,
    /** Resolves once all programs that it has started are gone too. */
    ended,
    greeting,
    /** Its exit code and its log; one that is running is killed. */
    async end() {
      await greeting;
      child.kill('SIGKILL');
      return ended;
    },
  };
}

const addressIn = (greeting: string) => /Address here: +(\S+)/.exec(greeting)?.[1] ?? greeting;

/** Starts it, asks it twice at the address that it gives, and answers all it said. */
async function visit(settings: Record<string, string>) {
  const server = launch(settings);
  const greeting = await server.greeting;
  try {
    const visitor = new Person(addressIn(greeting), '', '', null);
    // A request is logged after its answer, so only the next one shows that this has happened.
    for (const _ of [1, 2]) await visitor.call('mutation { passwordReset(email: "nobody@example.com") }');
  } finally {
    await server.end();
  }
  return { greeting, ...(await server.end()) };
}

test('it says where it answers, where the data lies and where mails go, and nothing of requests', async () => {
  const DATA_DIR = newFolder();
  const { greeting, log } = await visit({ DATA_DIR });
  assert.match(greeting, /phones: +none, since HOST is 127/);
  assert.ok(greeting.includes(`${DATA_DIR}\n`) && greeting.includes(path.join(DATA_DIR, 'mail')), greeting);
  assert.equal(log, '');
});

test('its greeting follows the settings without their secrets, and requests are logged on demand', async () => {
  const { greeting, log } = await visit({
    LOG: 'requests',
    PUBLIC_URL: 'https://home.example',
    SMTP_URL: 'smtps://anna:secret@mail.example:465',
  });
  assert.match(greeting, /phones: +https:\/\/home\.example\n.*through mail\.example:465/s);
  assert.doesNotMatch(greeting, /secret/);
  assert.match(log, /"operation":"Mutation.passwordReset","status":200/);
});

test('it gives the address that shows the app, or says that there is no app to show', async () => {
  const missing = launch({ WEB_DIR: newFolder() });
  const developing = launch({ DEV_APP_URL: 'http://localhost:8081' });
  assert.match(await missing.greeting, /not built yet.* npm start/);
  assert.match(await developing.greeting, /here: +http:\/\/localhost:8081\n.*phones: +none/);
  await Promise.all([missing.end(), developing.end()]);
});

for (const [what, settings, advice] of [
  ['a taken port', { PORT: takenPort }, /is taken.* set PORT/],
  ['a taken port for mail', { MAIL_IN_PORT: takenPort }, /is taken.* set MAIL_IN_PORT/],
  ["another machine's address", { HOST: '203.0.113.9' }, /set HOST/],
  ['a folder that cannot be made', { DATA_DIR: path.join(import.meta.filename, 'data') }, /set DATA_DIR/],
  ['a folder where the system allows none', { DATA_DIR: '/proc/home/data' }, /set DATA_DIR/],
  ['a lost database', { DATA_DIR: folderWith() }, /home\.db is missing.* run `npm run restore/],
  ['an empty database', { DATA_DIR: folderWith('') }, /or empty.* run `npm run restore/],
  [
    'a damaged database',
    { DATA_DIR: folderWith('no database') },
    /home\.db is damaged\. With the server stopped, run `npm run restore/,
  ],
  ['a bad setting', { PORT: 'eighty' }, /PORT must be a whole number/],
  ['a missing key file', { PUSH_SERVICE_ACCOUNT: 'missing.json' }, /PUSH_SERVICE_ACCOUNT must name/],
] as const) {
  test(`${what} ends it with one sentence`, async () => {
    const { code, log } = await launch(settings).end();
    assert.match(log, advice);
    assert.match(log, /^.*\.\n$/);
    assert.equal(code, 1);
  });
}

test('a setting that would be misread is refused by its name, and no password is repeated', () => {
  for (const [name, value] of [
    ['PORT', '70000'],
    ['TRUST_PROXY', 'true'],
    ['FETCH_OUTSIDE', 'no'],
    ['SMTP_URL', 'anna:secret@mail.example'],
    ['PUBLIC_URL', 'home.example'],
    ['MAPS_URL', 'maps.example'],
  ] as const)
    assert.throws(
      () => readSettings({ [name]: value }),
      (error) =>
        error instanceof SetupError && error.message.startsWith(name) && !/secret/.test(error.message),
    );
});

/** A request that goes on for as long as the caller likes, once the server has taken it up. */
async function hold(url: string) {
  const headers = { 'content-type': 'application/json', expect: '100-continue' };
  const held = request(`${url}/graphql`, { method: 'POST', headers });
  held.flushHeaders();
  await once(held, 'continue');
  return held;
}

/** Has a mail sent to somebody new. */
async function causeMail(url: string) {
  const nobody = new Person(url, '', '', null);
  const user = 'email: "anna@example.com", firstName: "Anna", lastName: "Ek", password: "a long one 1"';
  await nobody.call(`mutation { createUser(${user}, acceptTerms: true, acceptPrivacy: true) { id } }`);
  await nobody.call('mutation { passwordReset(email: "anna@example.com") }');
}

test('one Ctrl+C, which comes from the terminal and again from npm, lets a request finish', async () => {
  const { child, greeting, ended } = launch({});
  const url = addressIn(await greeting);
  const held = await hold(url);
  child.kill('SIGINT');
  child.kill('SIGTERM');
  while (await fetch(url).catch(() => null)); // it stops: nobody new is let in
  held.end('{"query":"mutation { passwordReset(email: \\"nobody@example.com\\") }"}');
  const [answer] = await once(held, 'response');
  assert.equal(await text(answer), '{"data":{"passwordReset":true}}');
  assert.equal((await ended).code, 0);
});

test('a server whose terminal was closed goes on, also when it has something to print', async () => {
  const { child, greeting, end } = launch({});
  const url = addressIn(await greeting);
  child.stdout.destroy();
  child.kill('SIGHUP');
  try {
    await causeMail(url);
    await fetch(url);
  } finally {
    assert.equal((await end()).log, '');
  }
});

test('mails that are lost with a stop are counted, also when something else holds it up', async (t) => {
  const silent = createServer().listen(0, '127.0.0.1');
  t.after(() => silent.close());
  await once(silent, 'listening');
  const SMTP_URL = `smtp://127.0.0.1:${(silent.address() as AddressInfo).port}`;
  const { child, greeting, ended } = launch({ SMTP_URL });
  const url = addressIn(await greeting);
  await causeMail(url);
  const held = await hold(url);
  held.on('error', () => {}); // cut off
  const impatient = setInterval(() => child.kill(), 100);
  const { log } = await ended.finally(() => clearInterval(impatient));
  assert.match(log, /"lost":1}\n$/);
});

test('a service manager that stops npm alone stops the server too', { timeout: 60_000 }, async () => {
  const { child, greeting, ended } = launch({}, ['npm', 'run', 'server', '--silent']);
  await greeting;
  child.kill();
  await ended;
});

test('a folder is kept from a second server for as long as the first one lives', async () => {
  const DATA_DIR = newFolder();
  const first = launch({ DATA_DIR });
  try {
    await first.greeting;
    const upload = path.join(DATA_DIR, 'incoming', 'upload');
    writeFileSync(upload, 'half a film');
    assert.match((await launch({ DATA_DIR }).end()).log, /^A home server is already running.*\n$/);
    rmSync(path.join(DATA_DIR, 'server.lock')); // somebody takes it for a leftover
    for (const _ of [1, 2])
      assert.match((await launch({ DATA_DIR }).end()).log, /^A home server is already running.*\n$/);
    assert.ok(existsSync(upload));
  } finally {
    await first.end();
  }
  await visit({ DATA_DIR });
});
