/*
 * Tries out password resets, password changes and address changes against a test server, through
 * API calls as well as the pages that mails link to. The tests share one server with its database,
 * clock and mailboxes, so they depend on their order: time that one test moves forward stays moved
 * for the next, and an account made early still holds its address later. Each test therefore works
 * with people of its own.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isSignedIn, PASSWORD, signIn, signUp, visit } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { takeMail, takeMails } from '../test/mailbox.ts';
import { type Person, testServer } from '../test/server.ts';
import '../test/quickPasswords.ts';

const server = await testServer();
const nobody = server.nobody();
const NEW = 'grön dörr 8';
const TWICE = { password: NEW, again: NEW };
const YEAR = 365 * 24 * 3600_000;

/**
 * Asked for without a session, as by somebody who has forgotten the password.
 */
async function resetLink({ email }: Person) {
  await nobody.call(document('ResetPassword'), { email });
  return (await takeMail(server, email)).link;
}

/**
 * The code is read from the mail to the new address: six digits that stand alone.
 */
async function codeFor(person: Person, newEmail: string) {
  await person.call(document('ChangeEmail'), { newEmail });
  return /\b\d{6}\b/.exec((await takeMail(server, newEmail)).text)?.[0] ?? '';
}

/**
 * Uses send, whose reply carries the status, so that a test can look at refusals as well as
 * successes.
 */
const complete = (person: Person, newEmail: string, confirmationCode: string, password = PASSWORD) =>
  person.send(document('CompleteChangeEmailMutation'), { newEmail, confirmationCode, password });

test('the mailed link sets a new password once, lifts the lock and signs every device out', async () => {
  const anna = await signUp(server, 'anna@example.com');
  // A minute ahead by the server's own clock, which the tests can move. The lock is written
  // straight into the table, which spares ten failed sign-ins.
  const locked_until = new Date(server.clock.now().getTime() + 60_000).toISOString();
  server.services.db.insert('login_tries', { user_id: anna.id, tries: 10, locked_until });
  await nobody.refused(document('LoginUser'), { email: anna.email, password: PASSWORD });
  const link = await resetLink(anna);
  assert.match(link, /complete-reset/);
  assert.match((await visit(link)).text, /Choose a new password/);
  // Neither differing passwords nor one that is too short may use up the link, since the posts
  // below still need it.
  assert.match(
    (await visit(link, { ...TWICE, again: 'other1' })).text,
    /role="alert">The two passwords differ/,
  );
  assert.equal((await visit(link, { password: 'short', again: 'short' })).status, 400);

  // Two posts at the same time, of which exactly one may win. Either can come first, hence the
  // sorting.
  const both = await Promise.all([visit(link, TWICE), visit(link, TWICE)]);
  assert.deepEqual(both.map(({ status }) => status).sort(), [200, 404]);
  assert.equal(await isSignedIn(anna), false);
  await nobody.refused(document('LoginUser'), { email: anna.email, password: PASSWORD });
  // The clock has not been moved past the minute of the lock, so this works only because the reset
  // has lifted it.
  await signIn(server, { email: anna.email, password: NEW });
});

test('a reset link speaks the language of its reader and lasts an hour', async () => {
  const bo = server.person('Bo', 'sv');
  await nobody.call(document('ResetPassword'), { email: bo.email });
  const { subject, link } = await takeMail(server, bo.email);
  assert.equal(subject, 'Återställ ditt lösenord');
  // Once the hour is over, even a valid pair of passwords gets a 404.
  server.clock.forward(3600_000);
  const { status, text } = await visit(link, TWICE, { 'accept-language': 'sv-SE' });
  assert.equal(status, 404);
  assert.match(text, /Länken fungerar inte längre/);
});

test('asking for a reset tells nothing about an address and floods no mailbox', async () => {
  for (const [email, mails] of [
    ['unknown@example.com', 0],
    [server.person('Cleo').email, 5],
  ] as const) {
    // Both addresses get the same answer all seven times, so it does not give away which one has
    // an account. The known one gets five mails, and the two requests beyond that are dropped
    // without a word.
    for (let time = 0; time < 7; time++)
      assert.deepEqual(await nobody.call(document('ResetPassword'), { email }), { passwordReset: true });
    assert.equal((await takeMails(server, email)).length, mails);
  }
});

test('a new password ends every old token and link', async () => {
  const dag = await signUp(server, 'dag@example.com');
  const laptop = await signIn(server, { email: dag.email, password: PASSWORD });
  const link = await resetLink(dag);
  const change = { oldPassword: PASSWORD, newPassword: NEW, newPasswordConfirm: NEW };
  // Each round spoils one field of a change that is otherwise right; being spread last, the wrong
  // value wins.
  for (const wrong of [{ oldPassword: 'wrong1' }, { newPasswordConfirm: 'other1' }])
    assert.equal((await dag.send(document('ChangePasswordMutation'), { ...change, ...wrong })).status, 400);

  const { changePassword } = await dag.call(document('ChangePasswordMutation'), change);
  // Even the session that asked for the change ends. It goes on only with the new token from the
  // reply, which is why that is put into dag below.
  assert.deepEqual([await isSignedIn(dag), await isSignedIn(laptop)], [false, false]);
  assert.equal((await visit(link)).status, 404);
  dag.token = changePassword.token;
  await dag.call(document('CheckPassword'), { password: NEW });
});

test('the address changes with the password and the code that went to the new one', async () => {
  const eve = await signUp(server, 'eve@example.com');
  // Apart from its capital, this is the address that the first test signed up, so that test must
  // have run before.
  const taken = await eve.send(
    document('ChangeEmail'),
    { newEmail: 'Anna@example.com' },
    { 'accept-language': 'sv' },
  );
  // The answer is in English although the header asks for Swedish.
  assert.deepEqual([taken.status, taken.message], [400, 'The email is already in use']);

  const link = await resetLink(eve);
  const code = await codeFor(eve, 'eve@example.org');
  // A wrong password and a code meant for another address are both refused, and neither spoils the
  // code, which works right after.
  assert.equal((await complete(eve, 'eve@example.org', code, 'wrong1')).status, 400);
  assert.equal((await complete(eve, 'not-hers@example.org', code)).status, 400);
  const { data } = await complete(eve, 'eve@example.org', code);
  assert.equal(await isSignedIn(eve), false);
  // The reset link went to the old address, so it must not outlive the change.
  assert.equal((await visit(link)).status, 404);
  eve.token = data.completeChangeEmail.token;
  assert.equal((await eve.call(document('FetchUser'), { id: eve.id })).user.email, 'eve@example.org');
});

test('a code has five tries and 15 minutes, and new ones do not come without end', async () => {
  const finn = await signUp(server, 'finn@example.com');
  const address = 'finn@example.org';
  // This is the right code, kept to show that after five wrong tries it is refused too. The tries
  // run at once, so they must be counted correctly even when they overlap.
  const guessed = await codeFor(finn, address);
  await Promise.all(Array.from({ length: 5 }, () => complete(finn, address, 'guess!')));
  assert.equal((await complete(finn, address, guessed)).status, 400);

  let last = '';
  // With the one asked for above, these four make five codes; the sixth request is refused.
  for (let sent = 1; sent < 5; sent++) last = await codeFor(finn, address);
  assert.match(
    (await finn.refused(document('ChangeEmail'), { newEmail: address })).message ?? '',
    /Too many/,
  );
  // The same 15 minutes that end the last code also make room for a new one.
  server.clock.forward(15 * 60_000);
  assert.equal((await complete(finn, address, last)).status, 400);
  assert.equal((await complete(finn, address, await codeFor(finn, address))).status, 200);
});

test('a clock that ran a year ahead keeps nobody out once it is set right', async () => {
  const gus = await signUp(server, 'gus@example.com');
  server.clock.forward(YEAR);
  // Five codes and ten wrong passwords, all recorded with times a year ahead. Once the clock is
  // back, those times lie in the future, and a limit that simply waited for them to pass would
  // keep gus out for a year.
  for (let sent = 0; sent < 5; sent++) await codeFor(gus, 'gus@example.org');
  const wrong = { email: gus.email, password: 'wrong1' };
  for (let tries = 0; tries < 10; tries++) await nobody.refused(document('LoginUser'), wrong);
  server.clock.forward(-YEAR);
  await signIn(server, { email: gus.email, password: PASSWORD });
  await codeFor(gus, 'gus@example.org');
});
