/*
 * Swipes rows sideways to uncover a button or to set off their action, and checks that scrolling
 * and the keyboard work beside that. The row's offset is measured against its container, and the
 * 'result' element shows which callback was reported. The swipe tests run once for each entry of
 * HANDS, with that entry's own device, drag and tap.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { openPage, test } from './fixtures';
import { centreOf } from './gestures';
import { FINGER, HANDS, settled } from './hands';

const NAME = 'Add a manual';
const tile = (page: Page, name = NAME) => page.getByRole('button', { name });
const result = (page: Page) => page.getByTestId('result');
/**
 * 0 at rest, positive when the row has slid to the right, negative to the left.
 */
const slidBy = async (page: Page) =>
  (await centreOf(tile(page))).x - (await centreOf(page.getByTestId(NAME))).x;

test.beforeEach(({ page }) => openPage(page, 'swipeRow'));

for (const { name, device, drag, tap } of HANDS) {
  test.describe(`by ${name}`, () => {
    test.use(device);

    test('a short swipe shows the button and presses nothing; a tap on the row only closes it', async ({
      page,
    }) => {
      // A fixed point of the screen, measured at rest. Later taps go there wherever the row has
      // slid to meanwhile.
      const middle = await centreOf(tile(page));
      await drag(tile(page), { x: 100 });
      // The drag covers only 100, but the row goes on to 120 and stays open there.
      await expect.poll(() => slidBy(page)).toBe(120);
      await tap(page, middle);
      await expect.poll(() => slidBy(page)).toBe(0);
      await expect(result(page)).not.toContainText(NAME);

      await drag(tile(page), { x: -100 });
      await expect.poll(() => slidBy(page)).toBe(-120);
      await tap(page, await centreOf(page.getByTestId(NAME).getByRole('button', { name: 'Dismiss' })));
      await expect(result(page)).toHaveText(`action ["${NAME}"]`);

      // After the action the row slides back; a tap before it rests might count as closing it
      // instead of pressing it.
      await settled(tile(page));
      await tap(page, middle);
      await expect(result(page)).toHaveText(`onPress ["${NAME}"]`);
    });

    test('a long swipe acts by itself, and a row without an action stays', async ({ page }) => {
      await drag(tile(page), { x: 360 });
      await expect(result(page)).toHaveText(`action ["${NAME}"]`);

      const stays = tile(page, 'Stays');
      await stays.scrollIntoViewIfNeeded();
      // Measured after scrolling, which itself moves the row.
      const before = await centreOf(stays);
      await drag(stays, { x: -150 });
      expect(await centreOf(stays)).toEqual(before);
    });
  });
}

test('a finger scrolls past the rows', async ({ page }) => {
  // A low screen leaves the page something to scroll.
  await page.setViewportSize({ width: 390, height: 500 });
  const before = await centreOf(tile(page));
  await FINGER.drag(tile(page, 'Add a photo'), { y: -150 });
  await expect.poll(async () => (await centreOf(tile(page))).y).toBeLessThan(before.y - 50);
  // A drag straight up belongs to the page, so the row must not have moved sideways.
  expect(await slidBy(page)).toBe(0);
});

test('Tab shows the button, and Enter presses it', async ({ page }) => {
  await tile(page).focus();
  // The focus reaches the button behind the row, and the row slides aside to show it.
  await page.keyboard.press('Tab');
  await expect.poll(() => slidBy(page)).toBe(-120);
  await page.keyboard.press('Enter');
  await expect(result(page)).toHaveText(`action ["${NAME}"]`);
  await page.keyboard.press('Tab');
  await expect(tile(page, 'Add a photo')).toBeFocused();
});
