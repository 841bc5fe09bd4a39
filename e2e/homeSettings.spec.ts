/*
 * Changes, shares, leaves and deletes homes through their settings, and checks that the page and
 * the server agree afterwards. Saving is made to fail by killing the server or aborting one call;
 * the alert then decides whether the change is dropped, sent again or opened again. In other
 * stories a second person acts, over the API or in a browser of their own, and the open page has
 * to follow without a reload.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { addMember, makeHome, makePerson, signInElsewhere } from './seed';
import { annaAtHome, answerAlert, button, heading, intercept, inView, invite, signIn, tab } from './steps';

const openSettings = (page: Page) => inView(page, button(page, 'Home settings')).click();
const municipality = (page: Page) => page.getByRole('textbox', { name: 'Municipality' });

test('a home that moves to Sweden keeps its own name, and its municipality is chosen from the list', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  await openSettings(page);
  await button(page, 'Birch Road 12').last().click();
  // Typed at the end of the name that is there, which gives 'Birch Road 12 B'; `fill` would have
  // replaced it.
  await page.keyboard.type(' B');
  await page.keyboard.press('Enter');
  await expect(button(page, 'Birch Road 12 B')).toBeVisible();
  // Free text while the home is not yet in Sweden; the move must not wipe it out.
  await municipality(page).fill('Leeds');

  await button(page, 'Address').last().click();
  await page.getByPlaceholder('Street address and number').fill('Storgatan 5');
  await page.getByPlaceholder('City').fill('Uppsala');
  await button(page, /^Country/).click();
  await page.getByPlaceholder('Search').fill('Swed');
  await page.getByText('Sweden', { exact: true }).click();
  await button(page, 'Done').click();
  await expect(page.getByText('Uppsala, Sweden')).toBeVisible();
  await button(page, /Storgatan 5/).click();
  await page.getByPlaceholder('Street address and number').fill('Storgatan 6');
  // The address is left by going back, not with 'Done', and the new number 6 must be kept all the
  // same.
  await page.goBack();
  await expect(page.getByPlaceholder('Street address and number')).toHaveCount(0);
  await expect(button(page, 'Birch Road 12 B')).toBeVisible();
  await expect(municipality(page)).toHaveValue('Leeds');

  // For a Swedish home the municipality is a button that opens a list, named by its title and its
  // present value.
  await button(page, 'Municipality, Leeds').click();
  await page.getByPlaceholder('Search').fill('upps');
  await page.getByText('Uppsala kommun').click();
  await expect(municipality(page)).toHaveValue('Uppsala kommun');

  const phone = await signInElsewhere(server, anna.email);
  const query = 'query ($id: ID!) { home(id: $id) { title addressLine1 countryISO municipality } }';
  // The server keeps a key and not the words of the list: 'Uppsala kommun' is stored as
  // 'municipalitySwedenUppsalakommun'.
  await expect
    .poll(async () => (await server.ask(query, { id: home }, phone.token)).home)
    .toEqual({
      title: 'Birch Road 12 B',
      addressLine1: 'Storgatan 6',
      countryISO: 'SWE',
      municipality: 'municipalitySwedenUppsalakommun',
    });
});

test('what could not be saved is offered again, also after the page has closed', async ({ page, server }) => {
  const { anna, home } = await annaAtHome(page, server);
  await openSettings(page);
  const chooseType = async (type: string) => {
    await button(page, /^Type of home/).click();
    // Searched inside the picker alone, so that the same word elsewhere on the page is not
    // pressed.
    await page.getByTestId('GLobalPicker').getByText(type).click();
  };

  await server.kill();
  await chooseType('Boat');
  await answerAlert(page, 'Not saved', 'Discard');
  // No type had been saved before, so discarding leads back to 'Select'.
  await expect(button(page, 'Type of home, Select')).toBeVisible();
  await municipality(page).fill('Leeds');
  // The settings are closed right after the typing, so the alert has to come without the form it
  // is about.
  await button(page, 'Close').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();

  await server.start();
  // The value has to outlive its form: 'Leeds' is sent from here, with the settings closed.
  await answerAlert(page, 'Not saved', 'Try again');
  const query = 'query ($id: ID!) { home(id: $id) { municipality } }';
  await expect
    .poll(async () => (await server.ask(query, { id: home }, anna.token)).home.municipality)
    .toBe('Leeds');
});

test('an invitation that was not sent opens again as it was typed', async ({ page, server }) => {
  await annaAtHome(page, server);
  await server.kill();
  await invite(page, 'bo@example.com', 'Bo');
  await answerAlert(page, 'Not saved', 'Open again');
  await server.start();
  // Enter is pressed without typing anything, so the address and the name must both have come back
  // with the form.
  await page.getByPlaceholder('Email').press('Enter');
  await expect(page.getByTestId(/^PendingHomeInvite#/)).toContainText('Bo');
});

test('the settings of a home close when somebody else has deleted it', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const bo = await makePerson(server, 'Bo');
  // Each owner makes one home, and Anna is then added to Bo's, so she has two to lose.
  const homes = [await makeHome(server, anna, 'Birch Road 12'), await makeHome(server, bo, 'The boat')];
  await addMember(server, bo, homes[1] ?? '', anna);
  await signIn(page, anna);
  await expect(heading(page, 'Birch Road 12')).toBeVisible();

  // Pairs each home with its owner's token: first Anna's own, then Bo's. The second round opens
  // the settings of the home that is left.
  for (const [index, owner] of [anna, bo].entries()) {
    await openSettings(page);
    await expect(page.getByText('Users with access')).toBeVisible();
    // Deleted over the API while the settings are open, so the page has to learn of it from the
    // server.
    await server.ask('mutation ($id: ID!) { deleteHome(id: $id) { id } }', { id: homes[index] }, owner.token);
    await expect(page.getByText('Users with access')).toHaveCount(0);
  }
  // With both homes gone, the app asks for the address of a new one.
  await expect(button(page, 'Enter address manually')).toBeVisible();
});

test('the only home stays in view until the server has deleted it, and then a new one is asked for', async ({
  page,
  server,
}) => {
  const { anna } = await annaAtHome(page, server);
  const deleteHome = async () => {
    await openSettings(page);
    await button(page, 'Delete home').click();
    // Small letters will do, although the home is called 'Birch Road 12'.
    await page.getByRole('textbox', { name: 'Delete Home' }).fill('birch road 12');
    await button(page, 'Delete Home').click();
    // The settings close whether or not the deletion succeeds, so this alone says nothing about
    // the outcome.
    await expect(page.getByText('Users with access')).toHaveCount(0);
  };

  const allow = await intercept(page, 'DeleteHome', (route) => route.abort());
  await deleteHome();
  await answerAlert(page, 'Not saved');
  // The call never reached the server, so the home has to be in view still.
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
  await allow();
  await deleteHome();
  await expect(tab(page, 'Folders')).toHaveCount(0);
  await expect(inView(page, button(page, 'Log out'))).toBeVisible();
  // Shows that the home is gone from the server and not just from the page.
  expect((await server.ask('{ homes { id } }', {}, anna.token)).homes).toEqual([]);
});

test('a member leaves, and the owner sees it', async ({ page, browser, server }) => {
  const anna = await makePerson(server, 'Anna');
  const bo = await makePerson(server, 'Bo');
  // Bo has a home of his own, so there is one to show him after he has left Anna's.
  await makeHome(server, bo, 'The boat');
  await addMember(server, anna, await makeHome(server, anna, 'Birch Road 12'), bo);
  await signIn(page, anna);
  await openSettings(page);
  const people = page.getByTestId(/^InvitedUser#/);
  // Two with the owner, who is listed too.
  await expect(people).toHaveCount(2);

  // A page made from the browser has a context of its own, so both can be signed in at once.
  const his = await browser.newPage({ baseURL: server.url });
  await signIn(his, bo);
  await button(his, 'The boat').click();
  await his.getByText('Birch Road 12').click();
  await expect(heading(his, 'Birch Road 12')).toBeVisible();
  await openSettings(his);
  await button(his, 'Leave home').click();
  await button(his, 'Leave Home').click();
  await expect(heading(his, 'The boat')).toBeVisible();
  // Anna's page has not been touched since: the list falls from 2 to 1 by itself.
  await expect(people).toHaveCount(1);
  await his.close();
});
