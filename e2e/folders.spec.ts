/*
 * Tests the lists of folders in a home: paging, sorting, layouts, suggestions, and what happens
 * while the server is away. Most tests start from `openFolders`, which seeds Anna's home and
 * leaves the page on the Folders tab; the people and ids it hands back let a test change data on
 * the server behind the page's back. Lost connections are real ones, made by killing and starting
 * the server, and after a restart the page has to recover without being reloaded.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { addMember, makeFolder, makeHome, makeItem, makePerson, makeTask, makeTaskList } from './seed';
import { annaAtHome, avoidDoubleTap, button, heading, inView, item, signIn, tab } from './steps';

/**
 * Runs from "Box 00" to "Box 69". The padding makes the order of the text equal to that of the
 * numbers; without it "Box 10" would sort before "Box 2".
 */
const TITLES = Array.from({ length: 70 }, (_, place) => `Box ${String(place).padStart(2, '0')}`);

const folders = (page: Page) => page.locator('[data-testid^="Card#"]');
/**
 * Gives the labels in document order, and just those of folders that are mounted at the moment.
 */
const shown = (page: Page) =>
  folders(page).evaluateAll((all) => all.map((one) => one.getAttribute('aria-label')));

/** Anna has the Folders tab of a home with these folders open. */
async function openFolders(page: Page, server: HomeServer, titles: string[]) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const ids: string[] = [];
  // Made one after another, so that `ids` lines up with `titles` and the order of creation is
  // known.
  for (const title of titles) ids.push(await makeFolder(server, anna, home, title));
  await signIn(page, anna);
  await tab(page, 'Folders').click();
  // The first title has to be on screen without scrolling, so pass at least one title, and first
  // the one that the list starts with. The cast is for the type checker and checks nothing at run
  // time.
  await expect(button(page, titles[0] as string)).toBeVisible();
  return { anna, home, ids };
}

/** Turns the wheel until the folder is mounted, as its page comes when the list rests. */
async function scrollTo(page: Page, title: string) {
  // The wheel acts on whatever lies under the pointer, so the pointer must be over the list first.
  await folders(page).first().hover();
  // The whole block is repeated until it passes: a look of half a second that finds nothing leads
  // to another turn of 1500 pixels. It goes downwards only, so the list must not already be past
  // the folder.
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(button(page, title)).toBeVisible({ timeout: 500 });
  }).toPass();
}

test('folders come page by page, and one that was made while the app was closed finds its place', async ({
  page,
  server,
}) => {
  const { anna, home } = await openFolders(page, server, TITLES);
  await scrollTo(page, 'Box 69');

  // Leaving the app means that no open page can hear of the new folder. It must come from what is
  // fetched on the next visit.
  await page.goto('about:blank');
  await makeFolder(server, anna, home, 'Box 45 and a half');
  await page.goto('/');
  await tab(page, 'Folders').click();
  await scrollTo(page, 'Box 45 and a half');
  await button(page, 'Box 45 and a half').scrollIntoViewIfNeeded();
  // Joining the labels checks the neighbours alone, whatever else is mounted: the new title must
  // stand right between "Box 45" and "Box 46".
  await expect.poll(async () => (await shown(page)).join()).toContain('Box 45,Box 45 and a half,Box 46');

  await tab(page, 'Folders').click();
  await button(page, 'Ascending order').click();
  // The last title is now visible without scrolling, which shows that the order has turned. After
  // the reload the same check proves that the choice was kept.
  await expect(button(page, 'Box 69')).toBeVisible();
  await page.getByRole('radio', { name: 'Small tiles' }).click();
  await page.reload();
  await tab(page, 'Folders').click();
  await expect(button(page, 'Box 69')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Small tiles' })).toBeChecked();
});

test('the list stands in its place from the first frame on', async ({ page, server }) => {
  await annaAtHome(page, server);
  // Not awaited here on purpose: the loop must already be watching when the tab is pressed, or the
  // first frames would be missed.
  const places = page.evaluate(async () => {
    const seen: number[] = [];
    while (seen.length < 30) {
      // The promise passes its resolve function to `requestAnimationFrame` as the callback, so the
      // loop goes on once per frame.
      await new Promise(requestAnimationFrame);
      const texts = document.querySelectorAll('[data-testid="BrowseScreen"] [dir="auto"]');
      const hint = [...texts].find(({ textContent }) => textContent?.startsWith('Here are your folders'));
      // Frames in which the hint is absent or has no height do not count, so the 30 samples begin
      // when it is really laid out.
      if (hint?.clientHeight) seen.push(hint.getBoundingClientRect().top);
    }
    // Reduces the samples to distinct positions. Thirty times 120 gives one entry, while a single
    // jump to 128 gives two and fails the test.
    return [...new Set(seen)];
  });
  await tab(page, 'Folders').click();
  expect(await places).toHaveLength(1);
});

test('a tab keeps its place in another layout, and its folders while no other order can be had', async ({
  page,
  server,
}) => {
  await openFolders(page, server, TITLES);
  await button(page, 'Box 00').hover();
  await page.mouse.wheel(0, 200);
  const sorting = page.getByTestId('SortByTab');
  // The scrolling follows the wheel with a delay, so the test waits for the bar to move up before
  // it notes the position to compare with.
  await expect.poll(async () => (await sorting.boundingBox())?.y).toBeLessThan(350);

  const place = await sorting.boundingBox();
  await page.getByRole('radio', { name: 'Small tiles' }).click();
  await expect(page.getByTestId('MicroCard').first()).toBeVisible();
  await expect.poll(() => sorting.boundingBox()).toEqual(place);

  await server.kill();
  // The new order cannot be fetched now, so the folders already there must stay in view instead of
  // giving way to an empty list.
  await button(page, 'Ascending order').click();
  await expect(page.getByRole('alert').filter({ hasText: 'cannot be reached' })).toBeVisible();
  await expect(button(page, 'Box 00')).toBeVisible();
  // The list is asked for again as soon as the line is back.
  await server.start();
  // "Box 69" on screen shows that the other order has arrived. The longer timeout leaves the page
  // time to find the server again by itself.
  await expect(button(page, 'Box 69')).toBeVisible({ timeout: 30_000 });
});

test('a suggested room is made in place, is listed in each of its tabs and leads to its tag, and a new folder asks for its own', async ({
  page,
  server,
}) => {
  await openFolders(page, server, ['Boiler']);

  await tab(page, 'Rooms').click();
  await button(page, 'Add Living room').click();
  await expect(button(page, 'Living room')).toBeVisible();
  await expect(button(page, 'Add Living room')).toHaveCount(0);
  await tab(page, 'All').click();
  // The Rooms tab lists the same name, so the search is limited to the listing of the All tab.
  const all = page.getByTestId('CardListing#homeAll');
  await expect(all.getByLabel('Living room')).toBeVisible();
  // A name is otherwise matched as a part and without regard to case, so "Room" would also find
  // "Living room".
  await all.getByRole('button', { name: 'Room', exact: true }).click();
  await expect(heading(page, 'Room')).toBeVisible();
  await page.goBack();

  await button(page, 'Add').click();
  await expect(button(page, 'Add without tag')).toBeVisible();
  await page.getByTestId('DYNAMIC_PICKER').getByRole('button', { name: 'Item' }).click();
  await page.goBack();
  await expect(heading(page, 'Folders')).toBeVisible();
});

test('a folder that could not be fetched opens by itself once the server is back', async ({
  page,
  server,
}) => {
  const {
    anna,
    home,
    ids: [boiler],
  } = await openFolders(page, server, ['Boiler']);
  await makeItem(server, anna, { home, card: boiler, type: 'note', payload: { title: 'Pressure' } });
  // Killed before the folder is opened, so that its contents cannot be fetched at the first try.
  await server.kill();
  await button(page, 'Boiler').click();
  // More than one such notice may be up, and a check on several matches would fail, hence the last
  // one.
  await expect(page.getByRole('alert').filter({ hasText: 'cannot be reached' }).last()).toBeVisible();
  await server.start();
  // Nothing is pressed after the restart: the page itself has to ask again and then take its
  // notices away.
  await expect(item(page, 'Pressure')).toBeVisible();
  await expect(page.getByRole('alert').filter({ hasText: 'cannot be reached' })).toHaveCount(0);
});

test('what others do while the line to the server is down shows once it is back', async ({
  page,
  server,
}) => {
  const {
    anna,
    home,
    ids: [boiler],
  } = await openFolders(page, server, ['Boiler']);

  await server.kill();
  await server.start();
  // Made right after the restart, without waiting for the page to be connected again, so the page
  // may have to catch up on what it missed. The second half does the same with an open folder.
  await makeFolder(server, anna, home, 'Cellar');
  await expect(button(page, 'Cellar')).toBeVisible();

  await button(page, 'Boiler').click();
  await expect(heading(page, 'Boiler')).toBeVisible();
  await server.kill();
  await server.start();
  await makeItem(server, anna, { home, card: boiler, type: 'note', payload: { title: 'Pressure' } });
  await expect(item(page, 'Pressure')).toBeVisible();
});

test('whoever presses the edge of a name or a picture gets that, and not the tag or the badge beside it', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const erik = await makePerson(server, 'Erik');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await addMember(server, anna, home, erik);
  const card = await makeFolder(server, anna, home, 'Bathroom', ['Room']);
  const list = await makeTaskList(server, anna, home, { title: 'Every spring' });
  await makeTask(server, anna, home, { title: 'Clean the drain', crow_list_id: list }, [card]);
  // Erik's note gives Anna something unread, which brings up the badge that lies beside the
  // folder's picture.
  await makeItem(server, erik, { home, card, type: 'note', payload: { title: 'Tiles' } });
  // Presses 5 pixels from the left and one above the bottom: in a box 40 high that is y = 39. An
  // element that is not visible has no box, and NaN then stands in for a height that nobody
  // measured.
  const pressLowerEdge = async (target: Locator) => {
    const { height } = (await target.boundingBox()) ?? { height: Number.NaN };
    await target.click({ position: { x: 5, y: height - 1 } });
  };
  await signIn(page, anna);
  await pressLowerEdge(button(page, 'Account'));
  await expect(button(page, 'Log out')).toBeVisible();
  await page.goBack();

  await tab(page, 'Folders').click();
  const folder = button(page, 'Bathroom');
  await expect(button(page, 'New, mark as read')).toBeVisible();
  await folder.click({ position: { x: 25, y: 25 } });
  await expect(heading(page, 'Bathroom')).toBeVisible();
  await page.goBack();
  await avoidDoubleTap(page);
  await pressLowerEdge(folder.getByText('Bathroom'));
  await expect(heading(page, 'Bathroom')).toBeVisible();

  await pressLowerEdge(button(page, 'Clean the drain'));
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('Clean the drain');
  await button(page, 'Edit tags').click();
  await pressLowerEdge(button(page, 'Contact'));
  await button(page, 'Bathroom').first().click();
  await expect(inView(page, button(page, 'Contact'))).toBeVisible();
});
