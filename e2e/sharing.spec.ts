/*
 * Follows Bo as Anna's invitations and additions reach his open page, and in the last test Anna as
 * an addition of Bo's reaches hers. One person uses the page; the other acts by requests straight
 * to the server. An invitation runs through `inviteBo`, then `confirmInvited`, then an offer on
 * the page to accept or decline. Confirming once is enough here: invitations made after it are
 * offered without another.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { addMember, confirmInvited, makeFolder, makeHome, makeItem, makePerson, type Person } from './seed';
import { button, heading, intercept, loseAnswer, signIn, tab, titleField } from './steps';

const BO = 'bo@example.com';

/**
 * A name given as a string matches any part of the heading, so the inviter's name may stand before
 * these words.
 */
const offer = (page: Page, home: string) =>
  page.getByRole('heading', { name: `has invited you to share the home ${home}` });
const anyOffer = (page: Page) => page.getByText('has invited you');

/** Anna makes a home and invites Bo to it. Answers the home and the invitation. */
async function inviteBo(server: HomeServer, anna: Person, title: string) {
  const home = await makeHome(server, anna, title);
  const query = 'mutation ($home: ID!, $email: String) { shareHome(homeId: $home, email: $email) { id } }';
  const { shareHome } = await server.ask(query, { home, email: BO }, anna.token);
  return { home, inviteId: shareHome.id as string };
}

test('an invitation reaches Bo while he is making a home, and outlasts an Accept that fails', async ({
  page,
  server,
}) => {
  await signIn(page, await makePerson(server, 'Bo'));
  // Waits until the form for a new home is up. Otherwise the invitation could be there first, and
  // the test would not show that it reaches a page already in use.
  await expect(button(page, 'Enter address manually')).toBeVisible();
  await inviteBo(server, await makePerson(server, 'Anna'), 'Birch Road 12');
  await confirmInvited(server, BO);
  await expect(offer(page, 'Birch Road 12')).toContainText('Bo, Anna');
  await button(page, 'What does this mean?').click();
  await expect(heading(page, 'You are invited')).toBeVisible();
  await page.goBack();

  // With the server gone the first Accept has to fail. The offer must survive that, as the same
  // button is pressed again once the server is back.
  await server.kill();
  await button(page, 'Accept').click();
  await expect(page.getByRole('alertdialog')).toContainText('cannot be reached');
  await button(page, 'OK').click();
  await server.start();
  await button(page, 'Accept').click();
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
  await expect(button(page, 'Enter address manually')).toHaveCount(0);
});

test('what came while the page was closed is offered in turn; what is recalled goes', async ({
  page,
  server,
}) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  await makeHome(server, bo, 'The flat');
  await signIn(page, bo);
  await expect(heading(page, 'The flat')).toBeVisible();
  // Leaving for an empty page stops the app but keeps the browser's storage, so Bo is still signed
  // in when he returns.
  await page.goto('about:blank');
  // Both are made before the one confirmation. They are then offered one at a time, the older
  // first, and declining the boat brings up the cottage.
  await inviteBo(server, anna, 'The boat');
  await inviteBo(server, anna, 'The cottage');
  await confirmInvited(server, BO);

  await page.goto('/');
  await expect(offer(page, 'The boat')).toBeVisible();
  await button(page, 'Decline').click();
  await expect(offer(page, 'The cottage')).toBeVisible();
  let tries = 0;
  // `tries++` gives 0 for the first request, which goes to `loseAnswer`, and 1 or more for later
  // ones, which pass through. Accept is clicked once, so the page has to reach the cottage without
  // Bo's help.
  await intercept(page, 'AcceptShareHomeInvite', (route) => (tries++ ? route.fallback() : loseAnswer(route)));
  await button(page, 'Accept').click();
  await expect(heading(page, 'The cottage')).toBeVisible();
  const { homes, shareHomeInvites } = await server.ask(
    '{ homes { title } shareHomeInvites { id } }',
    {},
    bo.token,
  );
  // Asked of the server, not read from the page: the cottage was joined exactly once, and neither
  // the declined nor the accepted invitation is left.
  expect([homes, shareHomeInvites]).toEqual([[{ title: 'The flat' }, { title: 'The cottage' }], []]);

  const { inviteId } = await inviteBo(server, anna, 'The shed');
  // The offer must be seen before it is recalled. A count of zero would also pass if it had never
  // come up.
  await expect(offer(page, 'The shed')).toBeVisible();
  await server.ask(
    'mutation ($inviteId: ID) { declineShareHomeInvite(inviteId: $inviteId) }',
    { inviteId },
    anna.token,
  );
  await expect(anyOffer(page)).toHaveCount(0);
});

test('what Bo begins in a home comes there, though he accepts an invitation to another first', async ({
  page,
  server,
}) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, bo, 'The flat');
  // This invitation is there to be confirmed and declined, so that the later ones appear as soon
  // as they are made.
  await inviteBo(server, anna, 'The shed');
  await confirmInvited(server, BO);
  await signIn(page, bo);
  await button(page, 'Decline').click();

  // Opens the menu for adding in one tab and waits for it before inviting, so the offer arrives
  // over an open menu. After Accept the choice is made in that same menu, which still has to
  // belong to the flat.
  const beginDuringOffer = async (place: string, screen: string, kind: string, invitedTo: string) => {
    await tab(page, place).click();
    await page.getByTestId(screen).getByTestId('FAB').click();
    await expect(button(page, kind)).toBeVisible();
    await inviteBo(server, anna, invitedTo);
    await button(page, 'Accept').click();
    await button(page, kind).click();
  };
  await beginDuringOffer('Folders', 'BrowseScreen', 'Item', 'The boat');
  await titleField(page).fill('Sauna');
  await titleField(page).press('Enter');
  await expect(heading(page, 'Sauna')).toBeVisible();
  await page.goBack();
  await beginDuringOffer('Files', 'InformationScreen', 'Note', 'The cottage');
  // Keys go to whatever has the focus, so typing any earlier could lose letters.
  await expect(page.getByRole('textbox').last()).toBeFocused();
  await page.keyboard.type('Stones');
  await page.goBack();
  await expect(page.getByText('Stones')).toBeVisible();

  const query = `query ($home: ID) {
    cards(homeId: $home) { items { title } } pions(homeId: $home, cardless: true) { items { payload } }
  }`;
  // Polled, because the page may show the entries before the server has them. The answer keeps the
  // order of the query, cards before cardless items, so "Sauna" has to come before "Stones".
  await expect
    .poll(async () => JSON.stringify(await server.ask(query, { home }, bo.token)))
    .toMatch(/Sauna.*Stones/);
});

test('what Anna adds comes down over Bo’s screen, to be swiped away or opened', async ({ page, server }) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const { home } = await inviteBo(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Boiler');
  await confirmInvited(server, BO);
  // Installed before the page loads, so that the app's timers run on this clock from the start.
  await page.clock.install();
  await signIn(page, bo);
  await button(page, 'Accept').click();
  await expect(heading(page, 'Birch Road 12')).toBeVisible();

  // A popover goes by itself within seconds, so from here on time passes only when the story says so.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);
  const animate = () => page.clock.runFor(300);
  const popovers = page.getByRole('log').getByRole('button');
  const annaAdds = async (title: string) => {
    await makeItem(server, anna, { home, card, type: 'note', payload: { title, content: 'Checked today' } });
    await expect(popovers.first()).toHaveAccessibleName(title);
    // Each round gives the page 300 ms of its own time, then looks for up to 200 ms of real time,
    // until the newest popover is wholly in view.
    await expect(async () => {
      await animate();
      await expect(popovers.first()).toBeInViewport({ ratio: 1, timeout: 200 });
    }).toPass();
  };
  // Takes hold 150 px from the left and 10 px from the top of the popover, so `drag(100, 0)` ends
  // 250 px from its left edge. The clock stands still otherwise; the 20 ms set the press and the
  // move apart in time.
  const drag = async (right: number, down: number) => {
    await popovers.first().hover({ position: { x: 150, y: 10 } });
    const { x = 0, y = 0 } = (await popovers.first().boundingBox()) ?? {};
    await page.mouse.down();
    await page.clock.runFor(20);
    await page.mouse.move(x + 150 + right, y + 10 + down);
    await page.mouse.up();
    await animate();
  };

  await annaAdds('Pressure');
  // A pull of 30 px downwards must leave the popover, while 100 px to the right sends it away. The
  // heading afterwards shows that neither was taken for a tap.
  await drag(0, 30);
  await expect(popovers).toHaveCount(1);
  await drag(100, 0);
  await expect(popovers).toHaveCount(0);
  await expect(heading(page, 'Birch Road 12')).toBeVisible();

  await annaAdds('Filter');
  await annaAdds('Service');
  await popovers.first().tap();
  await expect(async () => {
    await animate();
    await expect(heading(page, 'Boiler')).toBeVisible({ timeout: 200 });
  }).toPass();
  await expect(popovers).toHaveCount(0);
});

test('who follows a notice leaves the sheet that was meant for another folder', async ({ page, server }) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, 'Birch Road 12');
  await addMember(server, anna, home, bo);
  const [kitchen, garden] = [
    await makeFolder(server, anna, home, 'Kitchen'),
    await makeFolder(server, anna, home, 'Garden'),
  ];
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);
  await button(page, 'Add file').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  // The sheet was opened for the kitchen and this note lies in the garden. If the sheet stayed
  // open after the notice is followed, it would lie over the wrong folder.
  await makeItem(server, bo, { home, card: garden, type: 'note', payload: { title: 'Hedge' } });
  await page.getByRole('log').getByRole('button', { name: 'Hedge' }).click();
  await expect(heading(page, 'Garden')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
