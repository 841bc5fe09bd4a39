/*
 * Tests sorting a list by dragging and by keys, on a gallery page that shows rows, tiles or rows
 * with grips. `open` picks the kind and waits until the list has come to rest; after that a test
 * moves an item and reads the new order from the result that the page prints. The drag tests run
 * once for every entry in `HANDS`, with that entry's device and gestures. Distances are given in
 * rows or measured on the page, so the list must be still before a drag begins.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { DESKTOP, openPage, test } from './fixtures';
import { centreOf } from './gestures';
import { FINGER, HANDS, settled } from './hands';

/** A row and the gap below it. */
const ROW = 56;
/**
 * How long a row or tile is held before it is dragged. Grips are dragged after 50, and a finger
 * that does not hold at all scrolls the list.
 */
const HOLD = 400;

/**
 * Without `exact`, "Move Item 1" would also match "Move Item 10".
 */
const item = (page: Page, number: number) =>
  page.getByRole('slider', { name: `Move Item ${number}`, exact: true });
/**
 * Compares the start of the order. The comma at the end closes the last number, so that 4 is not
 * taken for the beginning of 40.
 */
const expectOrder = (page: Page, start: string) =>
  expect(page.getByTestId('result')).toContainText(`onReorder [${start},`);
const scrolled = (page: Page) => page.getByTestId('list').evaluate((list) => list.scrollTop);

async function open(page: Page, kind: string) {
  await openPage(page, 'dragSort');
  await page.getByRole('button', { name: kind }).click();
  // The list can be dragged once it has measured its items and placed them itself.
  await page.getByTestId('list').locator('[style*="position: absolute"]').first().waitFor();
  await settled(item(page, 2));
}

for (const { name, device, drag, tap } of HANDS) {
  test.describe(`by ${name}`, () => {
    test.use(device);

    test('a held row is moved without being pressed, and can be pressed afterwards', async ({ page }) => {
      await open(page, 'Rows');
      // Two rows down takes item 1 past 2 and 3, hence 2,3,1,4.
      await drag(item(page, 1), { y: 2 * ROW, holdFor: HOLD });
      await expectOrder(page, '2,3,1,4');
      await settled(item(page, 1));
      // The place is measured after the row has settled, as a tap during the movement could land
      // on another row.
      await tap(page, await centreOf(item(page, 1)));
      await expect(page.getByTestId('result')).toHaveText('onPress ["Item 1"]');
    });

    test('a tile moves across the grid', async ({ page }) => {
      await open(page, 'Grid');
      // Item 5 is carried by the measured distance to item 1 and takes its place, while 1 to 4
      // each move on by one.
      const [from, to] = [await centreOf(item(page, 5)), await centreOf(item(page, 1))];
      await drag(item(page, 5), { x: to.x - from.x, y: to.y - from.y, holdFor: HOLD });
      await expectOrder(page, '5,1,2,3,4,6');
    });

    test('a grip moves its row while typing goes on', async ({ page }) => {
      await open(page, 'Grips');
      await page.getByLabel('Text 2', { exact: true }).fill('Milk');
      await drag(item(page, 1), { y: 3 * ROW, holdFor: 50 });
      await expectOrder(page, '2,3,4,1,5');
      // The grip is named after the text, so row 2 is now "Move Milk". It stands first after the
      // previous drag, and one row down gives 3,2,4,1,5.
      await drag(page.getByRole('slider', { name: 'Move Milk' }), { y: ROW, holdFor: 50 });
      await expectOrder(page, '3,2,4,1,5');
      // Typed without going back to the field: the text arrives there only if the focus has
      // outlasted both drags.
      await page.keyboard.type(' and tea');
      await expect(page.getByLabel('Text 2', { exact: true })).toHaveValue('Milk and tea');
    });

    test('the list scrolls under a row that is dragged to its edge', async ({ page }) => {
      await open(page, 'Rows');
      const bottom = page.viewportSize()?.height ?? 0;
      const { y } = await centreOf(item(page, 10));
      // Ends 10 pixels above the lower edge of the window: with a height of 800 and a centre at
      // 600 the row travels 190. The many small steps keep the drag going near the edge.
      await drag(item(page, 10), { y: bottom - 10 - y, holdFor: HOLD, steps: 40 });
      await expect(page.getByTestId('result')).toContainText('onReorder');
      expect(await scrolled(page)).toBeGreaterThan(0);
    });
  });
}

for (const kind of ['Rows', 'Grips']) {
  test(`a finger that does not wait scrolls the ${kind.toLowerCase()}`, async ({ page }) => {
    await open(page, kind);
    // With grips the finger starts on the text field and not on the grip, where a drag would move
    // the row.
    const row = kind === 'Rows' ? item(page, 8) : page.getByLabel('Text 8');
    await FINGER.drag(row, { y: -300, steps: 6 });
    await expect.poll(() => scrolled(page)).toBeGreaterThan(100);
    // The result would begin with "on" after a press or a reorder, so scrolling must have caused
    // neither.
    await expect(page.getByTestId('result')).not.toContainText(/^on/);
  });
}

test.describe('by keys', () => {
  test.use(DESKTOP);

  test('a tile keeps the focus and stays in sight from move to move', async ({ page }) => {
    await open(page, 'Grid');
    await item(page, 1).focus();
    await page.keyboard.press('ArrowDown');
    // One step down goes from the first to the fourth place, as a line of the grid holds three
    // tiles. The arrow to the left then goes back by one place.
    await expectOrder(page, '2,3,4,1,5');
    await page.keyboard.press('ArrowLeft');
    await expectOrder(page, '2,3,1,4,5');
    await page.keyboard.press('End');
    await expect(item(page, 1)).toHaveAttribute('aria-valuetext', '30 of 30');
    await expect(item(page, 1)).toBeInViewport();
  });

  test('a new row is typed in at once, and Alt with an arrow moves it', async ({ page }) => {
    await open(page, 'Grips');
    await page.getByRole('button', { name: 'Add' }).click();
    // The list starts with 30 items, so the added one is number 31.
    const field = page.getByLabel('Text 31');
    await expect(field).toBeFocused();
    await page.keyboard.press('Alt+ArrowUp');
    // The closing bracket ties the check to the end of the order: 31 has moved above 30, and the
    // next key brings it back.
    await expect(page.getByTestId('result')).toContainText('29,31,30]');
    await page.keyboard.press('Alt+ArrowDown');
    await expect(page.getByTestId('result')).toContainText('29,30,31]');
    await expect(field).toBeFocused();
  });
});
