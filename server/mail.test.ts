/*
 * Runs the mailer inside a whole test server, once without a mail server, once with one that
 * cannot be reached and once with one that stays silent. Each test starts with `watched`, which
 * catches the printed lines in an array, then has Anna cause a mail and checks what was printed,
 * written or logged.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { readdir, readFile } from 'node:fs/promises';
import { type AddressInfo, createServer } from 'node:net';
import path from 'node:path';
import { test } from 'node:test';
import { log } from './log.ts';
import { document } from './test/documents.ts';
import { takeMail } from './test/mailbox.ts';
import { testServer } from './test/server.ts';

async function watched(smtpUrl: string | null) {
  const server = await testServer({ smtpUrl });
  const printed: string[] = [];
  server.services.mail.print = (line) => printed.push(line);
  return { server, printed, anna: server.person('Anna') };
}

test('without a mail server a mail is one printed line, and a file in which its link is whole', async () => {
  const { server, printed, anna } = await watched(null);
  const homeId = server.home(anna);
  // The line break and the escape character each become one blank in the printed line, hence the
  // two blanks before "[2J" below.
  server.services.db.update('homes', homeId, { title: 'Sjövik\n\u001b[2J' });
  await anna.call(document('ShareHome'), { homeId, email: 'bo@example.com' });
  await server.settled();
  const folder = path.join(server.dataDir, 'mail');
  // The list of names turns into a path only while it holds a single file, so this comes before
  // the second mail.
  const file = await readFile(path.join(folder, `${await readdir(folder)}`), 'utf8');
  const { link, text } = await takeMail(server, 'bo@example.com');
  assert.ok(file.includes(`\n${link}\n`) && file.includes(`href="${link}"`));
  assert.match(text, /Sjövik/);

  await anna.call('mutation { changeEmail(newEmail: "new@example.com") }');
  const code = /\d{6}/.exec((await takeMail(server, 'new@example.com')).text);
  assert.deepEqual(printed, [
    `Mail to bo@example.com: Anna has invited you to share the home Sjövik  [2J, ${link}`,
    `Mail to new@example.com: Your verification code, ${code}`,
  ]);
});

test('with a mail server nothing is printed, also when it does not answer', async () => {
  const { server, printed, anna } = await watched('smtp://127.0.0.1:1');
  await anna.call(`mutation { passwordReset(email: "${anna.email}") }`);
  // A failed first try ends the wait, since the next one is left to a timer.
  await server.settled();
  assert.deepEqual(printed, []);
});

// A stop gives mails 3 seconds; one that waited for the silent server to time out would run past
// these 20.
test('a mail server that never answers does not hold up a stop, and its mail is told as lost', {
  timeout: 20_000,
}, async (t) => {
  const silent = createServer().listen(0, '127.0.0.1');
  t.after(() => silent.close());
  await once(silent, 'listening');
  const { server, anna } = await watched(`smtp://127.0.0.1:${(silent.address() as AddressInfo).port}`);
  // Listens before the mail is caused, or the connection could be missed.
  const asked = once(silent, 'connection');
  await anna.call(`mutation { passwordReset(email: "${anna.email}") }`);
  const [socket] = await asked;
  t.after(() => socket.destroy());
  const logged = t.mock.method(log, 'error', () => {});
  const { mail } = server.services;
  await server.restart();
  mail.reportLost();
  assert.deepEqual(logged.mock.calls.at(-1)?.arguments.at(-1), { lost: 1 });
});
