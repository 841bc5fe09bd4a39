/*
 * Drives the account page in a browser against a real server: name, picture, language, signing
 * out, and all of these with the server gone. Each test starts in `openAccount`, which signs Anna
 * in and opens the page. What was saved is mostly read through `stored`, which asks the server
 * directly, so a page that merely looks right does not pass. The last test stops and starts the
 * server itself, and its steps depend on that order.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import type { Person } from './seed';
import { annaAtHome, answerAlert, button, heading, signIn, signOut, tab } from './steps';

// Granted beforehand, so that no permission prompt of the browser stands in the way of taking a
// picture.
test.use({ permissions: ['camera'] });

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const picture = (page: Page) => page.getByTestId('SettingsPicture').locator('img');

/**
 * Asks with the person's own token and past the page, so the answer holds only what has reached
 * the server.
 */
async function stored(server: HomeServer, { id, token }: Person) {
  const query = 'query ($id: ID) { user(id: $id) { firstName lastName language { label } image { url } } }';
  return (await server.ask(query, { id }, token)).user;
}

async function openAccount(page: Page, server: HomeServer) {
  const { anna } = await annaAtHome(page, server);
  await button(page, 'Account').click();
  return anna;
}

test('a name is changed, changed back, and saved by closing the page or signing out', async ({
  page,
  server,
}) => {
  const anna = await openAccount(page, server);
  // Gives a fresh poll at each call, since saving may end some time after the key press.
  const savedName = () => expect.poll(async () => (await stored(server, anna)).firstName);

  // The last name comes first, because the button that opens the fields again is found by the full
  // name.
  await field(page, 'Last name').fill('Berg');
  await page.keyboard.press('Enter');
  // The second round returns to the first value. A form that still compared with the name it was
  // opened with would see no change and save nothing.
  for (const [from, to] of [
    ['Anna', 'Annie'],
    ['Annie', 'Anna'],
  ] as const) {
    await button(page, `${from} Berg`).click();
    await expect(field(page, 'First name')).toBeFocused();
    await field(page, 'First name').fill(to);
    await page.keyboard.press('Enter');
    await savedName().toBe(to);
  }

  await button(page, 'Anna Berg').click();
  await field(page, 'First name').fill('Ann');
  // Enter is not pressed here: leaving the page has to save the name by itself.
  await page.goBack();
  await savedName().toBe('Ann');
  await button(page, 'Account').click();
  await expect(button(page, 'Ann Berg')).toBeVisible();

  await button(page, 'Ann Berg').click();
  await field(page, 'First name').fill('Anne');
  // The first press only brings up the question; the second one, below, confirms it. The new name
  // is still unsaved at this point.
  await button(page, 'Log out').click();
  await expect(page.getByText('log out from this device?')).toBeVisible();
  // Checked only once the question is visible, as a count of zero would also hold before anything
  // has appeared.
  await expect(page.getByText('has not been saved yet')).toHaveCount(0);
  await button(page, 'Log out').click();
  await signIn(page, anna);
  await button(page, 'Account').click();
  await expect(button(page, 'Anne Berg')).toBeVisible();
});

test('a link opens the camera, and its picture becomes the account’s', async ({ page, server }) => {
  const anna = await openAccount(page, server);
  await page.goto('/?updateUserImage');
  await button(page, 'Take picture').click();
  await expect(button(page, 'Change the picture')).toBeVisible();
  // The address comes from the server, so the `src` compared below must be that of the uploaded
  // picture and not of a local preview.
  const { url } = (await stored(server, anna)).image;

  // The second time the picture comes from the browser's cache, and must drop in all the same.
  await button(page, 'Close').click();
  await tab(page, 'Files').click();
  await button(page, 'Account').click();
  await expect(picture(page)).toHaveAttribute('src', url);
  await expect(picture(page)).toBeInViewport({ ratio: 0.99 });
});

test('the language changes on the page and below it, and stays after signing out', async ({
  page,
  server,
}) => {
  const anna = await openAccount(page, server);
  await button(page, /^Language/).click();
  await page.getByRole('radio', { name: 'Swedish' }).click();
  await expect(button(page, 'Mina hem')).toBeVisible();
  // Read once, without polling: by the time the page shows Swedish, the server must already have
  // the language.
  expect((await stored(server, anna)).language.label).toBe('sv');

  await button(page, /^Notiser/).click();
  await expect(heading(page, 'Notiser')).toBeVisible();
  await page.goBack();
  await tab(page, 'Mappar').click();
  await button(page, 'Konto').click();
  await button(page, 'Om Vorla').click();
  await expect(page.getByText('Lär dig hur Vorla fungerar')).toBeVisible();
  await button(page, 'Konto').click();
  await button(page, 'Logga ut').click();
  // The cancel button shows that the question is open, so the next press confirms instead of
  // asking again.
  await expect(button(page, 'Avbryt')).toBeVisible();
  await button(page, 'Logga ut').click();
  await expect(button(page, 'Logga in')).toBeVisible();
});

test('with the server gone the page shows what is stored, offers a name again, and still signs out', async ({
  page,
  server,
}) => {
  const anna = await openAccount(page, server);
  // Waits for the page to be filled before the server goes away.
  await expect(button(page, 'Change password')).toBeVisible();
  await server.kill();

  await button(page, /^Language/).click();
  // The wait has to begin before the click, or a request that fails at once would be missed.
  await Promise.all([
    page.waitForEvent('requestfailed'),
    page.getByRole('radio', { name: 'Swedish' }).click(),
  ]);
  await answerAlert(page, 'Not saved');
  // The choice must fall back to the language that is still stored.
  await expect(page.getByRole('radio', { name: 'English' })).toBeChecked();

  await button(page, 'Add a picture').click();
  await button(page, 'Take picture').click();
  await answerAlert(page, 'upload', 'Discard');
  await expect(button(page, 'Add a picture')).toBeVisible();

  await field(page, 'First name').click();
  await field(page, 'First name').fill('Annie');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // The server returns while the alert is still open, so that trying again can succeed with the
  // name already typed.
  await server.start();
  await answerAlert(page, 'Not saved', 'Try again');
  await expect.poll(async () => (await stored(server, anna)).firstName).toBe('Annie');

  // Signing out must work without an answer from the server.
  await server.kill();
  await signOut(page);
  await expect(button(page, 'Log in')).toBeVisible();
});
