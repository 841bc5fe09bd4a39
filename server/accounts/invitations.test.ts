/*
 * Follows an invitation to share a home from the mail to its acceptance, refusal or end, through
 * API calls, socket messages and the page behind the mailed link. Knowing the invited address is
 * not enough: an account that signs up with it must first confirm it through a mailed link
 * together with its password. The tests share one server and its clock, which only moves forward
 * here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isSignedIn, PASSWORD, signIn, signUp, visit } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { takeMail } from '../test/mailbox.ts';
import { type Person, testServer } from '../test/server.ts';
import '../test/quickPasswords.ts';

const server = await testServer();

/**
 * Makes a new owner and a new home on each call, so the same address can be invited again without
 * meeting an earlier invitation to that home.
 */
async function invite(email: string, title = 'Storgatan') {
  const owner = server.person('Anna');
  const homeId = (await owner.call(document('CreateHome'), { title })).home.id;
  const { shareHome } = await owner.call(document('ShareHome'), { homeId, email, firstName: 'Bo' });
  return { owner, homeId, inviteId: shareHome.id, mail: await takeMail(server, email) };
}

const idsOf = (list: { id: string }[]) => list.map(({ id }) => id);
/**
 * Invitations that this person could accept; sentBy below gives those that wait for somebody
 * else's answer.
 */
const waitingFor = async (person: Person) =>
  idsOf((await person.call(document('ShareHomeInvites'))).shareHomeInvites);
const sentBy = async (person: Person) =>
  idsOf((await person.call(document('PendingShareHomeInvites'))).pendingShareHomeInvites);
const accept = (person: Person, inviteId: string) =>
  person.send(document('AcceptShareHomeInvite'), { inviteId });
const decline = (person: Person, inviteId: string) =>
  person.send(document('DeclineShareHomeInvite'), { inviteId });

test('the invited person hears of it and joins, however often they accept, with the folders that the home already has', async () => {
  const bo = server.person('Bo', 'sv');
  // Listens before the invitation is made, so that its message cannot be missed.
  const hisSocket = await bo.listen();
  const { owner, homeId, inviteId, mail } = await invite(bo.email);
  assert.equal(mail.subject, 'Anna har bjudit in dig att dela hemmet Storgatan');
  await hisSocket.next('prefetchShareHomeInvites');
  assert.deepEqual(
    [await waitingFor(bo), await sentBy(owner), await sentBy(bo)],
    [[inviteId], [inviteId], []],
  );

  const herSocket = await owner.listen();
  const { home } = (await accept(bo, inviteId)).data.acceptShareHomeInvite;
  assert.deepEqual(idsOf(home.users), [owner.id, bo.id]);
  assert.deepEqual(
    home.tags.map(({ title }: { title: string }) => title),
    ['Room', 'Item'],
  );
  assert.deepEqual(await herSocket.next('prefetchHome'), { homeId });
  await herSocket.next('prefetchShareHomeInvites');
  // Accepting again gives the same home instead of an error, so a repeated request does no harm.
  // For the owner and for the page of the link the invitation is gone by now.
  assert.deepEqual((await accept(bo, inviteId)).data.acceptShareHomeInvite.home, home);
  assert.deepEqual([(await accept(owner, inviteId)).status, (await visit(mail.link)).status], [404, 404]);

  // Capitals make no difference to an address: Bo is a member already and cannot be invited again.
  assert.equal(
    (await owner.send(document('ShareHome'), { homeId, email: bo.email.toUpperCase() })).status,
    400,
  );
  // Being a member is not enough to share the home with others.
  assert.equal((await bo.send(document('ShareHome'), { homeId, email: 'x@example.com' })).status, 403);

  // A used invitation does not let somebody back in who has left the home.
  await bo.call(document('removeUserFromHome'), { id: homeId, userId: bo.id });
  assert.equal((await accept(bo, inviteId)).status, 404);
});

test('only the invited person accepts, in time; they or the home can end it', async () => {
  const [bo, eve] = [server.person('Bo'), server.person('Eve')];
  // One round for each side that may end an invitation.
  for (const who of ['invited', 'owner']) {
    const { owner, inviteId } = await invite(bo.email);
    // None of these refusals may end the invitation, as the decline below must still find it.
    for (const reply of [
      await accept(eve, inviteId),
      await decline(eve, inviteId),
      await accept(owner, inviteId),
    ])
      assert.equal(reply.status, 403);
    assert.equal((await decline(who === 'owner' ? owner : bo, inviteId)).status, 200);
    assert.deepEqual([await waitingFor(bo), await sentBy(owner)], [[], []]);
  }

  // Inviting the same address again on day 20 renews the invitation and keeps its id. On day 40 it
  // is therefore still waiting, and on day 50, 30 days after the renewal, it is over for both
  // sides.
  const { owner, homeId, inviteId } = await invite(bo.email);
  server.clock.forward(20 * 24 * 3600_000);
  await owner.call(document('ShareHome'), { homeId, email: bo.email });
  server.clock.forward(20 * 24 * 3600_000);
  assert.deepEqual(await waitingFor(bo), [inviteId]);
  server.clock.forward(10 * 24 * 3600_000);
  assert.deepEqual(
    [await waitingFor(bo), await sentBy(owner), (await accept(bo, inviteId)).status],
    [[], [], 404],
  );
});

test('an invitation shows nothing of the home but its name and picture, and runs none of its words', async () => {
  const bo = server.person('Bo');
  const { mail } = await invite(bo.email, '<script>alert(1)</script>');
  // The title must arrive escaped both in the mail and on the page, as it would otherwise run as a
  // script there.
  for (const page of [mail.html, (await visit(mail.link)).text]) assert.match(page, /&lt;script&gt;/);
  // Each query steps from the invitation to something that only members should see, and is
  // refused.
  for (const inside of [
    'home { cards { title } }',
    'home { image { card { title } } }',
    'inviteOwner { image { url } }',
  ])
    await bo.refused(`{ shareHomeInvites { ${inside} } }`);
});

test('who opens the link before signing up is sent to do that, and confirms on the same page', async () => {
  const { inviteId, mail } = await invite('cleo@example.com');
  // The s flag lets the dot cross line breaks: the hint to sign up must come before the password
  // field, on whatever line.
  assert.match((await visit(mail.link)).text, /Create a Vorla account.*type="password"/s);
  assert.match((await visit(mail.link, { password: PASSWORD })).text, /no account with this address yet/);
  const cleo = await signUp(server, 'cleo@example.com');
  // The earlier post found no account and left the link intact, so the same one works now.
  await visit(mail.link, { password: PASSWORD });
  assert.deepEqual(await waitingFor(cleo), [inviteId]);
});

test('who signs up first gets the link again, and the invitation when it is confirmed', async () => {
  const { inviteId } = await invite('dag@example.com');
  const dag = await signUp(server, 'dag@example.com');
  const socket = await dag.listen();
  // Signing up with the address is not enough: until it is confirmed, the list is empty and
  // accepting is refused.
  assert.deepEqual([await waitingFor(dag), (await accept(dag, inviteId)).status], [[], 403]);

  await visit((await takeMail(server, dag.email)).link, { password: PASSWORD });
  await socket.next('prefetchShareHomeInvites');
  assert.equal((await accept(dag, inviteId)).status, 200);
});

test('an older account is confirmed by its password on the page of the link', async () => {
  const finn = await signUp(server, 'finn@example.com');
  // Puts an hour between the sign-up and the invitation, so that the account is not a fresh one.
  server.clock.forward(3600_000);
  const { inviteId, mail } = await invite(finn.email);
  // A wrong password confirms nothing but leaves the link usable for the next try.
  assert.match((await visit(mail.link, { password: 'wrong1' })).text, /That password is incorrect/);
  assert.deepEqual(await waitingFor(finn), []);
  assert.match((await visit(mail.link, { password: PASSWORD })).text, /Your address is confirmed/);
  assert.deepEqual(await waitingFor(finn), [inviteId]);
});

test('opening the link does not hand the home to somebody else who signed up with the address, on the same network', async () => {
  const email = 'gun@example.com';
  const { inviteId, mail } = await invite(email);
  // Opened before the account exists and without a password, so this visit must not count in
  // favour of whoever signs up next.
  await visit(mail.link);
  const squatter = await signUp(server, email);
  const { link } = await takeMail(server, email);
  // Opening the link of the later mail confirms nothing either, as no password comes with it.
  await visit(link);
  assert.deepEqual(
    [(await accept(squatter, inviteId)).status, (await decline(squatter, inviteId)).status],
    [403, 403],
  );

  // The reader of the mailbox takes the account over: this asks for a reset mail, and the new
  // password ends the other session. No further confirmation follows, so a password set through
  // that mail also proves the address.
  await visit(link, { reset: 'yes' });
  await visit((await takeMail(server, email)).link, { password: 'mine-now1', again: 'mine-now1' });
  assert.equal(await isSignedIn(squatter), false);
  assert.equal((await accept(await signIn(server, { email, password: 'mine-now1' }), inviteId)).status, 200);
});
