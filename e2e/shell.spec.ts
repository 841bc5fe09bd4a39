/*
 * Walks through the frame around the app's content: homes, tabs, Back, signing out, and what is
 * still shown when the server is gone. The first test does its work through the page. The second
 * fills a home by requests, visits it tab by tab, and then stops the server, so its later checks
 * rest on what the earlier steps have opened.
 */
import { expect, test } from './fixtures';
import { makeFolder, makeHome, makeItem, makePerson } from './seed';
import {
  avoidDoubleTap,
  button,
  createHome,
  doubleTap,
  heading,
  invite,
  item,
  signIn,
  signOut,
  tab,
} from './steps';

test('somebody without a home makes one, adds another, switches back and signs out', async ({
  page,
  server,
}) => {
  await signIn(page, await makePerson(server, 'Anna'));
  await createHome(page, 'Birch Road 12');

  await button(page, 'Home settings').click();
  await button(page, 'Add another home').click();
  await createHome(page, 'The cottage');
  // The button bears the name of the home in view; pressing it brings up the other home to choose.
  await button(page, 'The cottage').click();
  await page.getByText('Birch Road 12').click();
  await expect(heading(page, 'Birch Road 12')).toBeVisible();

  await invite(page, 'bo@example.com', 'Bo');
  await expect(button(page, 'Stop invitation, Bo')).toBeVisible();
  await button(page, 'Close').click();

  await signOut(page);
  await expect(button(page, 'Log in')).toBeVisible();
  // A reload starts the app anew, so a session left in the browser's storage would show here.
  await page.reload();
  await expect(button(page, 'Log in')).toBeVisible();
});

test('the tabs show the home, Back retraces the way, and what was seen outlasts the server', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Boiler');
  await makeItem(server, anna, {
    home,
    card,
    type: 'note',
    payload: { title: 'Pressure', content: '1.5 bar' },
  });
  const event = {
    eventTitle: 'New roof',
    startDate: '2020-05-04',
    timeGranularity: 'date',
    showOnTimeline: true,
  };
  await makeItem(server, anna, { home, type: 'timeline', payload: event });
  const task = 'mutation ($home: ID, $payload: JSON) { createCrow(homeId: $home, payload: $payload) { id } }';
  // The task names no list, which is why it is looked for under "Unsorted Tasks" further down.
  await server.ask(task, { home, payload: { title: 'Oil the deck' } }, anna.token);

  await signIn(page, anna);
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
  await tab(page, 'Folders').click();
  await button(page, 'Boiler').click();
  // The second tap finds nothing to go back from, and presses nothing else.
  await doubleTap(page.getByTestId('CardScreen.CardScreenBackButton'));
  await avoidDoubleTap(page);
  await button(page, 'Boiler').click();
  await button(page, /^Pressure/).click();
  // The note's own page lies over that of its folder, which shows the text too.
  await expect(page.getByText('1.5 bar').last()).toBeVisible();
  // The way in was home, Folders, Boiler, Pressure. Each Back takes off one step, so the headings
  // come in the opposite order.
  for (const title of ['Boiler', 'Folders', 'Birch Road 12']) {
    await page.goBack();
    await expect(heading(page, title)).toBeVisible();
  }

  await tab(page, 'Files').click();
  await tab(page, 'Notes').click();
  await expect(item(page, 'Pressure')).toBeVisible();
  await tab(page, 'Timeline').click();
  await expect(page.getByText('New roof')).toBeVisible();
  await tab(page, 'Tasks').click();
  await button(page, /^Unsorted Tasks/).click();
  await expect(page.getByText('Oil the deck')).toBeVisible();

  // The keys go through the tab in view, and not through the others behind it.
  await tab(page, 'Files').click();
  await expect(item(page, 'Pressure')).toBeVisible();
  for (let step = 0; step < 3; step++) await page.keyboard.press('Shift+Tab');
  // Exactly one element must have the focus. Without this the next check would also pass when
  // nothing has it.
  await expect(page.locator(':focus')).toHaveCount(1);
  await expect(page.locator('[aria-hidden="true"] :focus')).toHaveCount(0);

  await tab(page, 'Tasks').click();
  await page.reload();
  await expect(tab(page, 'Tasks')).toHaveAttribute('aria-selected', 'true');

  await server.kill();
  // Gathers the addresses of pictures that had to be fetched and failed. Other requests are left
  // out, since they are bound to fail while the server is down.
  const emptyPictures: string[] = [];
  page.on('requestfailed', (request) => {
    if (request.url().includes('/assets/')) emptyPictures.push(request.url());
  });
  await tab(page, 'Folders').click();
  await expect(page.getByRole('alert')).toContainText('cannot be reached');
  // Folders has not been opened since the reload, so Boiler has to come from what the browser
  // kept.
  await expect(button(page, 'Boiler')).toBeVisible();
  // Its icons are shown for the first time.
  await button(page, 'Account').click();
  await expect(button(page, 'Log out')).toBeVisible();
  expect(emptyPictures).toEqual([]);
  await button(page, 'Close').click();
  await server.start();
  // Nothing is pressed here: the page has to notice by itself that the server is back, hence the
  // longer wait.
  await expect(page.getByRole('alert')).toHaveCount(0, { timeout: 30_000 });
});
