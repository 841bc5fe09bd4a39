/*
 * Sends touches to a phone-sized page to check which of them count as a tap, a swipe or a double
 * tap. The stories get a browser of their own, and their touches are given as points, since where
 * and for how long a finger rests is what matters. `boxOf` supplies these points once a target has
 * come to rest, and `swipesUpFrom` uses it again to see that the page has moved.
 */
import type { Browser, Locator, Page } from '@playwright/test';
import { expect, test as story } from './fixtures';
import { dragByTouch, type Point } from './gallery/gestures';
import { settled } from './gallery/hands';
import { makeFolders, makeTaskList, readTaskLists } from './seed';
import { annaAtHome, button, heading, tab } from './steps';

/** A phone's browser that hears of each touch when it happens. */
const test = story.extend<object, { browser: Browser }>({
  browser: [
    async ({ playwright, launchOptions }, use) => {
      // Lives as long as the worker and is shared by the tests that run in it; it is closed when
      // `use` returns.
      const browser = await playwright.chromium.launch(launchOptions);
      await use(browser);
      await browser.close();
    },
    { scope: 'worker' },
  ],
});
test.use({ isMobile: true });

/**
 * Runs from "Room 10" to "Room 39". With two digits throughout, the order by text is also the
 * order by number, and no name begins another.
 */
const ROOMS = Array.from({ length: 30 }, (_, index) => `Room ${index + 10}`);

/**
 * A drag from a point to itself in no steps: the finger comes down, rests for `holdFor` and lifts.
 */
const tap = (page: Page, at: Point, holdFor: number) => dragByTouch(page, [[at, at]], { holdFor, steps: 0 });

/** To the page its taps are 0.2 s apart, also where the machine is busy. */
async function doubleTap(page: Page, at: Point) {
  const session = await page.context().newCDPSession(page);
  const now = Date.now() / 1000;
  // The protocol counts in seconds, hence the division above. Both times lie in the past and 0.2 s
  // apart, so a slow run does not stretch the gap that the page sees.
  for (const timestamp of [now - 0.3, now - 0.1]) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [at], timestamp });
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  }
  await session.detach();
}

/**
 * A box that is measured during a transition would send the touch beside its target, so the
 * element has to settle first. `boundingBox` gives null for what is not visible, which ends the
 * test with the name of the target.
 */
async function boxOf(target: Locator) {
  await settled(target);
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not shown`);
  return box;
}

async function swipesUpFrom(page: Page, from: Point, moved: Locator) {
  const before = await boxOf(moved);
  await dragByTouch(page, [[from, { x: from.x, y: from.y - 150 }]]);
  // The finger goes 150 px, but the page need not follow over the whole way; more than 50 px tells
  // a scroll from a small shift.
  await expect.poll(async () => (await boxOf(moved)).y).toBeLessThan(before.y - 50);
}

test('taps that last or miss the middle count, as do swipes between the buttons; a double tap presses once', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  await makeTaskList(server, anna, home, { title: 'Garden', tasks: ['Rake', 'Sow', 'Water'] });
  await makeFolders(server, anna, home, ROOMS);

  await tab(page, 'Folders').tap();
  // It comes above the folders, and moves them.
  await expect(button(page, 'Ascending order')).toBeVisible();
  const row = await boxOf(button(page, 'Room 10'));
  // Held for a while and only 3 px from the left edge of the row, this still has to count as a
  // tap.
  await tap(page, { x: row.x + 3, y: row.y + 30 }, 200);
  await expect(heading(page, 'Room 10')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Room 10')).toHaveCount(0);

  const place = { x: row.x + 100, y: row.y + 20 };
  // The list still rolls as the finger comes down, so the swipe that follows begins on another row.
  await button(page, 'Room 20').evaluate((other) => {
    // `once` limits the scroll to the next touch; the swipe after it must not move the list in
    // this way again.
    addEventListener('touchstart', () => other.scrollIntoView({ block: 'center' }), { once: true });
  });
  await tap(page, place, 200);
  await swipesUpFrom(page, place, button(page, 'Room 20'));

  await tab(page, 'Tasks').tap();
  await button(page, /^Garden/).tap();
  const box = await boxOf(page.getByRole('checkbox', { name: 'Rake' }));
  const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  // After the first tap "Rake" is ticked and another row may come under the finger. "Sow" must
  // stay open, as the stored list shows.
  await doubleTap(page, middle);
  await page.getByRole('checkbox', { name: 'Water' }).tap();
  await expect
    .poll(async () => (await readTaskLists(server, anna))[0]?.tasks)
    .toEqual(['✓ Rake', 'Sow', '✓ Water']);
  await page.goBack();

  await tab(page, 'Start').tap();
  await button(page, 'Account').tap();
  const preferences = button(page, 'Personal preferences');
  const { x, y } = await boxOf(preferences);
  // Begins 8 px above the button, in the gap, where a swipe has to scroll as well.
  await swipesUpFrom(page, { x: x + 150, y: y - 8 }, preferences);
});

test('a finger on the header scrolls the page too, and still turns its pictures and presses', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  await makeFolders(server, anna, home, ROOMS);
  for (const name of ['Articles', 'Start']) await page.getByText(name, { exact: true }).first().tap();
  const welcome = page.getByText('Welcome home!').first();
  const picture = { x: 300, y: 300 };
  const { y } = await boxOf(welcome);
  await page.mouse.move(picture.x, picture.y);
  await page.mouse.wheel(0, 40);
  // The wheel moves the page by exactly its 40 px, with the pointer over the header.
  await expect.poll(async () => (await boxOf(welcome)).y).toBe(y - 40);

  await swipesUpFrom(page, picture, welcome);
  // Brings the page back down, so that the picture is under the finger again for the swipe to the
  // side.
  await dragByTouch(page, [[picture, { x: picture.x, y: 700 }]]);
  // 250 px to the left and only 5 px down: a slightly slanted swipe still turns the picture
  // instead of scrolling.
  await dragByTouch(page, [[picture, { x: 50, y: picture.y + 5 }]]);
  await expect(page.getByText('Home gallery')).toBeVisible();
});
