/*
 * Takes password accounts through sign-up, login, lockout, blocking and sign-out, by sending
 * requests to one test server. The database is read directly to see what was kept, and written
 * directly to block an account. All tests share the server and its clock, so each uses addresses
 * of its own, and time moved forward in the lockout test stays so for those after it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CONSENTS, isSignedIn, PASSWORD, signIn, signUp } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { testServer } from '../test/server.ts';

const server = await testServer();
const { db } = server.services;
const nobody = server.nobody();

const reasonOf = async (email: string, password: string) =>
  (await nobody.refused(document('LoginUser'), { email, password })).details[0].reason;

test('somebody signs up in their language, signs in and makes a first home', async () => {
  const account = { email: ' Anna@Example.com', password: PASSWORD };
  for (const step of [{ email: account.email }, account])
    assert.deepEqual(await nobody.call(document('ValidateSignUpData'), step), { validateSignUpData: true });
  // A source of "hidden:bot" is expected back as null, and the header decides the language that
  // the login shows later.
  const created = await nobody.send(
    document('SignupUser'),
    { ...account, ...CONSENTS, source: 'hidden:bot' },
    { 'accept-language': 'sv' },
  );
  assert.deepEqual(created.data.user, {
    email: 'anna@example.com',
    firstName: null,
    lastName: null,
    source: null,
    ...CONSENTS,
  });

  const { user } = await nobody.call(document('LoginUser'), account);
  assert.deepEqual([user.homesCount, user.language.label, user.acceptPrivacy], [0, 'sv', true]);
  // Whole rows are searched as text, so a password or token in any column of these two tables
  // would be found.
  const kept = JSON.stringify([db.all('SELECT * FROM users'), db.all('SELECT * FROM sessions')]);
  assert.ok(!kept.includes(PASSWORD) && !kept.includes(user.token));

  await (await signIn(server, account)).call(document('CreateHome'), { title: 'Storgatan' });
  assert.equal((await nobody.call(document('LoginUser'), account)).user.homesCount, 1);
});

test('what cannot become an account is refused, and an address makes only one', async () => {
  const good = { email: 'bo@example.com', password: PASSWORD, ...CONSENTS };
  // Each change spoils one field of a good sign-up. "lettersonly" has 11 characters and is still
  // refused, so length alone is not enough.
  for (const [change, expected] of [
    [{ email: 'bo@example.com, eve@example.com' }, /valid e-mail/],
    [{ email: 'lost-1@vorla.invalid' }, /valid e-mail/], // kept for who has lost theirs
    [{ password: 'ab1' }, /at least 6/],
    [{ password: 'lettersonly' }, /at least 6/],
    [{ password: undefined }, /at least 6/],
    [{ acceptPrivacy: false }, /consent/],
  ] as const)
    assert.match(
      (await nobody.refused(document('SignupUser'), { ...good, ...change })).message ?? '',
      expected,
    );

  // The app has words of its own for this reason alone.
  const { details } = await nobody.refused(document('ValidateSignUpData'), { email: 'bo' });
  assert.deepEqual(details, [{ reason: 'emailIsEmpty' }]);

  // Both are sent before either is answered, so a check made ahead of the insert is not enough to
  // pass. Which of them wins is open, hence the sorting.
  const twice = await Promise.all([good, good].map((data) => nobody.send(document('SignupUser'), data)));
  assert.deepEqual(twice.map(({ status }) => status).sort(), [200, 400]);
  for (const name of ['ValidateSignUpData', 'SignupUser']) {
    const { message, details } = await nobody.refused(document(name), { ...good, email: 'BO@example.com' });
    assert.deepEqual([message, details], ['User already exists', [{ reason: 'accountAlreadyExists' }]]);
  }
});

test('ten wrong passwords, wherever they are typed, lock the account for 15 minutes', async () => {
  const cleo = await signUp(server, 'cleo@example.com');
  // Seven attempts at once must each be counted. With the one through CheckPassword they make
  // eight, so the ninth gets the warning and the tenth the lock; a lost count would shift both.
  const atOnce = await Promise.all(Array.from({ length: 7 }, () => reasonOf(cleo.email, 'wrong1')));
  assert.deepEqual([...new Set(atOnce)], ['wrongCombination']);
  const checked = await cleo.refused(document('CheckPassword'), { password: 'wrong1' });
  assert.deepEqual([checked.status, checked.details], [400, [{ reason: 'wrongPassword' }]]);
  assert.equal(await reasonOf(cleo.email, 'wrong1'), 'accountLockWarning');
  assert.equal(await reasonOf(cleo.email, 'wrong1'), 'accountIsLocked');

  // After 14 minutes even the right password is refused; one more minute completes the 15.
  server.clock.forward(14 * 60_000);
  assert.equal(await reasonOf(cleo.email, PASSWORD), 'accountIsLocked');
  server.clock.forward(60_000);
  // A wrong password is again just wrong, which shows that the count began afresh. The session
  // from the sign-up has outlived the lock, as the next call uses it.
  assert.equal(await reasonOf(cleo.email, 'wrong1'), 'wrongCombination');
  assert.deepEqual(await cleo.call(document('CheckPassword'), { password: PASSWORD }), {
    checkPassword: true,
  });
});

test('no password opens an unknown, a passwordless or a blocked account', async () => {
  assert.equal(await reasonOf('unknown@example.com', PASSWORD), 'wrongCombination');
  // An account without a password must not be opened by an empty one.
  assert.equal(await reasonOf(server.person('Dag').email, ''), 'wrongCombination');
  const eve = await signUp(server, 'eve@example.com');
  db.update('users', eve.id, { blocked: true });
  assert.equal(await reasonOf(eve.email, PASSWORD), 'blockedAccount');
});

test('signing out ends this session with its socket and its push messages, and no other', async () => {
  const phone = await signUp(server, 'finn@example.com');
  const laptop = await signIn(server, { email: phone.email, password: PASSWORD });
  await phone.call('mutation { setDevice(deviceId: "d", deviceType: "android", deviceToken: "t") { user } }');
  const { socket } = await phone.listen();
  // Listening starts before the sign-out, since the socket may close before its answer arrives.
  const closed = new Promise((resolve) => socket.on('disconnect', resolve));

  assert.equal((await phone.call(document('LogoutUser'))).logoutUser.email, phone.email);
  await closed;
  assert.deepEqual([await isSignedIn(phone), await isSignedIn(laptop)], [false, true]);
  // Only the phone had set a device, so an empty list for this person means that the phone's is
  // gone.
  assert.deepEqual(db.all('SELECT * FROM devices WHERE user_id = ?', phone.id), []);
});
