/*
 * Runs the app the way another device on the network reaches it, and checks that signing up,
 * inviting, pictures and the session work there too. The first story takes two people from sign-up
 * to the same photo; the second looks at what one session opens, in which tabs and on which ports,
 * and how it ends. Content is made over the API by the helpers, while the pages are driven by
 * hand, so a page also has to show what it did not make itself.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePhoto } from './sampleFiles';
import { attachFile, makeFolder, makeHome, makeItem, makePerson, PASSWORD, signInElsewhere } from './seed';
import {
  button,
  chooseFiles,
  countStored,
  createHome,
  heading,
  invite,
  signIn,
  signOut,
  signUp,
  tab,
} from './steps';

// The server as a phone's browser meets it: under a name that is not localhost, on plain http, with nothing set.

const LAPTOP = 'laptop.test';
const HOME = 'Birch Road 12';
const [ANNA, BO] = ['anna@example.com', 'bo@example.com'];

test.use({
  settings: { HOST: '' },
  baseURL: ({ server }, use) => use(server.url.replace('localhost', LAPTOP)),
});

/** It has loaded, and from where the page came: on another device no other address would answer. */
async function expectShown(picture: Locator) {
  const files = `${new URL(picture.page().url()).origin}/files/`;
  await expect(picture).toHaveAttribute('src', new RegExp(`^${files}`));
  // An image has a natural width of 0 until it has loaded, and keeps it when loading fails, so the
  // address alone would prove nothing.
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);
}

const keptTokens = (page: Page) => countStored(page, 'vorla.credentials', 'entries');

/**
 * The page made the home, so its id has to be asked for first. Then the order is fixed: the item
 * needs the folder's id, and the file needs the item's.
 */
async function annaFilesPhoto(server: HomeServer) {
  const anna = await signInElsewhere(server, ANNA);
  const home = (await server.ask('{ homes { id } }', {}, anna.token)).homes[0].id;
  const card = await makeFolder(server, anna, home, 'Boiler');
  const id = await makeItem(server, anna, { home, card, type: 'photo', payload: { title: 'Valve' } });
  await attachFile(server, anna, id, await makePhoto());
}

async function seePhoto(page: Page) {
  await tab(page, 'Folders').click();
  await button(page, 'Boiler').click();
  await button(page, /^Valve/).click();
  await expectShown(page.getByRole('group', { name: 'Photo 1' }).locator('img'));
}

test('Anna signs up, adds photos and stays in; Bo comes by the printed link and sees hers', async ({
  page,
  browser,
  server,
}) => {
  await page.goto('/');
  // Browsers count localhost as secure even on plain http. This makes sure that the story runs
  // without that privilege.
  expect(await page.evaluate('isSecureContext')).toBe(false);
  await signUp(page, ANNA, 'Anna');
  await page.getByPlaceholder('Last name').press('Enter');
  await createHome(page, HOME);

  await button(page, 'Account').click();
  await button(page, 'Add a picture').click();
  const portrait = await makePhoto();
  await chooseFiles(button(page, 'Take picture'), portrait);
  await expectShown(page.getByTestId('SettingsPicture').locator('img'));
  await annaFilesPhoto(server);

  // Anna must still be signed in after the reload, or `seePhoto` would find no tabs.
  await page.reload();
  await seePhoto(page);
  await page.goto('/');
  await invite(page, BO);

  // A context of his own, so nothing of Anna's session can help Bo.
  const hisPhone = await browser.newContext();
  const invitation = await hisPhone.newPage();
  await invitation.goto(await server.printedLink(BO, '/public/invitation/'));
  // The wait is set up before the click, or the new page could open unnoticed.
  const [bo] = await Promise.all([hisPhone.waitForEvent('page'), invitation.getByRole('link').click()]);
  await signUp(bo, BO, 'Bo');
  await bo.getByPlaceholder('Last name').press('Enter');
  // Back on the page of the printed link, which has stayed open: the password is confirmed there
  // before Accept is pressed in the app.
  await invitation.getByLabel('Password').fill(PASSWORD);
  await button(invitation, 'Confirm').click();
  await button(bo, 'Accept').click();
  await expect(heading(bo, HOME)).toBeVisible();
  await seePhoto(bo);
  // Only her socket can have told her.
  await expect(page.getByTestId(/^InvitedUser#/).filter({ hasText: 'Bo' })).toBeVisible();
  await expect(page.getByTestId(/^PendingHomeInvite/)).toHaveCount(0);
  await hisPhone.close();
});

test('the session serves every tab and no other port, and ends also while the server is away', async ({
  page,
  context,
  server,
  baseURL,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  // Listens before the sign-in starts, since the answer may come before `signIn` returns.
  const signedIn = page.waitForResponse((answer) => /loginUser/.test(answer.request().postData() ?? ''));
  await signIn(page, anna);
  const [readable] = /(?<="token":")[^"]+/.exec(await (await signedIn).text()) ?? [];
  // The token that a script can read is not enough: sent without the cookie, it is answered with
  // 401.
  await expect(server.ask('{ homes { id } }', {}, readable)).rejects.toThrow('401');
  // Empty although a cookie is set, as the neighbour below shows: scripts cannot read it.
  expect(await page.evaluate('document.cookie')).toBe('');

  // Answers with the very cookies it was sent, on a free port that the system picks for 0.
  const neighbour = createServer(({ headers }, response) => response.end(headers.cookie)).listen(
    0,
    '127.0.0.1',
  );
  await once(neighbour, 'listening');
  const second = await context.newPage();
  await second.goto(`http://${LAPTOP}:${(neighbour.address() as AddressInfo).port}`);
  neighbour.close().closeAllConnections();
  await expect(second.getByText('vorla_key=')).toBeVisible();
  // Cookies know no ports, and a form needs no leave to be sent.
  const [forged] = await Promise.all([
    second.waitForResponse('**/graphql'),
    second.evaluate((url) => {
      // Browsers send a multipart form to another origin without asking first. In `no-cors` mode
      // the page cannot read the answer, so the status is taken from Playwright's own view of it.
      const body = new FormData();
      body.append('operations', JSON.stringify({ query: 'mutation { logoutUser { id } }' }));
      void fetch(url, { method: 'POST', mode: 'no-cors', credentials: 'include', body }).catch(() => {});
    }, `${baseURL}/graphql`),
  ]);
  expect(forged.status()).toBe(401);

  await makeFolder(server, anna, home, 'Boiler');
  // This tab has not signed in itself; it lives on the session of the first.
  await second.goto('/');
  await tab(second, 'Folders').click();
  await expect(button(second, 'Boiler')).toBeVisible();

  await signOut(page);
  // Signing out and in again in one tab has to show in the other without a reload.
  await expect(button(second, 'Log in')).toBeVisible();
  await signIn(page, anna);
  await expect(heading(second, HOME)).toBeVisible();
  await second.close();

  expect(await keptTokens(page)).toBe(1);
  await server.kill();
  await signOut(page);
  await expect(button(page, 'Log in')).toBeVisible();
  // The button may appear before the store has been emptied, hence the poll.
  await expect.poll(() => keptTokens(page)).toBe(0);
  await server.start();
  // With the server back, the page must not slip into the old session again.
  await page.reload();
  await expect(button(page, 'Log in')).toBeVisible();
});
