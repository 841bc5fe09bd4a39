/*
 * Counts how many mails the server sends before it names the daily limit: to one address, and from
 * one person to strangers or to members. The last test checks that names typed by users bring no
 * links into an invitation. The expected numbers come from MOST_A_DAY, so the tests follow when a
 * limit changes.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { MOST_A_DAY } from '../dailyLimits.ts';
import { message } from '../messages.ts';
import { signUp } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { takeMail, takeMails } from '../test/mailbox.ts';
import { type Reply, testServer } from '../test/server.ts';
import '../test/quickPasswords.ts';

const DAY = 24 * 3600_000;
const server = await testServer();
// Started at 18:00 UTC, for example, the clock moves six hours to midnight, so no new day begins
// in the middle of a count.
server.clock.forward(DAY - (Date.now() % DAY)); // a whole day is ahead

function owner(name = 'Anna') {
  const person = server.person(name);
  const homeId = server.home(person);
  const invite = (email: string, firstName = 'Bo') =>
    person.send(document('ShareHome'), { homeId, email, firstName });
  return { person, homeId, invite };
}

/** How many are taken before the limit is named. */
async function takenOf(send: (count: number) => Promise<Reply>) {
  // A refusal at count 5 means that 0 to 4 were taken, so count is the number of successes. The
  // ceiling of 200 ends the loop where no limit appears, and the infinite result then fails the
  // comparison.
  for (let count = 0; count < 200; count++) {
    const reply = await send(count);
    if (reply.status === 200) continue;
    assert.equal(reply.message, message('dailyLimit', 'en'));
    return count;
  }
  return Number.POSITIVE_INFINITY;
}

test('one address gets a few invitations a day, however many accounts send them', async () => {
  const email = 'flooded@example.com';
  // A new owner for each invitation, so no sender's own limit comes first.
  assert.equal(await takenOf(() => owner().invite(email)), MOST_A_DAY.invitationsReceived);
  assert.equal((await takeMails(server, email)).length, MOST_A_DAY.invitationsReceived);
});

test('signing up with an invited address again and again sends it no more than that', async () => {
  const email = 'again@example.com';
  await owner().invite(email);
  // With the invitation above, a mail for each sign-up would make one more than the limit.
  // Deleting the account frees the address for the next round.
  for (let round = 0; round < MOST_A_DAY.invitationsReceived; round += 1) {
    const squatter = await signUp(server, email);
    await squatter.call(document('DeleteUser'), { id: squatter.id });
  }
  assert.equal((await takeMails(server, email)).length, MOST_A_DAY.invitationsReceived);
});

test('one person sends so many mails a day, of whatever kind', async () => {
  const { person, homeId, invite } = owner();
  const askForCode = (newEmail: string) =>
    person.send('mutation($newEmail: String) { changeEmail(newEmail: $newEmail) }', { newEmail });
  // Alternates codes and invitations, each to a new address, so that both kinds fill one count and
  // no address reaches its own limit.
  const toOthers = await takenOf((count) => (count % 2 ? invite : askForCode)(`to${count}@example.com`));
  assert.equal(toOthers, MOST_A_DAY.mailsToOthers);

  const { task: asset } = await person.call(document('CreateCrow'), {
    homeId,
    type: 'asset',
    payload: { assetId: 'A1' },
  });
  // The person has just used up the mails to others, yet those to members are counted apart and
  // start from zero.
  const tell = () => person.send(`mutation { sendEmail(payload: { id: "${asset.id}" }) }`);
  assert.equal(await takenOf(tell), MOST_A_DAY.mailsToMembers);
});

test('an invitation carries no link but its own', async () => {
  const { homeId, invite } = owner('prize.example');
  // The dot in this title is a full-width one, which Unicode normalization turns into a plain dot.
  server.services.db.update('homes', homeId, { title: 'Claim at https://prize．example/now' });
  await invite('reader@example.com', 'www.prize.example');
  const { subject, text, html, link } = await takeMail(server, 'reader@example.com');
  assert.match(subject, /Claim at/);
  // The invitation's own link is taken out first, as it would match too. A name broken up by a
  // space after its dot passes; an unbroken one does not.
  assert.doesNotMatch(`${subject} ${text} ${html}`.replaceAll(link, ''), /:\/\/|prize\S+example/);
});
