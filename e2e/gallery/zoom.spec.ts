/*
 * Zooms, pans and taps a picture by finger, mouse, wheel and keyboard. The 'scale' element shows
 * the zoom and the 'result' element the last callback, while numbered cells serve as landmarks for
 * what lies where. Positions are polled or left to settle before the next gesture, because the
 * picture and its pages slide.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { DESKTOP, openPage, test } from './fixtures';
import { centreOf, dragByTouch } from './gestures';
import { FINGER, HANDS, settled } from './hands';

const picture = (page: Page) => page.getByRole('group', { name: 'A picture' });
/**
 * Exact, or 1 would also match 13.
 */
const cell = (page: Page, number: number) => picture(page).getByText(`${number}`, { exact: true });
const scale = (page: Page) => page.getByTestId('scale');
const result = (page: Page) => page.getByTestId('result');

test.beforeEach(({ page }) => openPage(page, 'zoom'));

for (const { name, device, drag, tap } of HANDS) {
  test.describe(`by ${name}`, () => {
    test.use(device);

    test('a double tap zooms, a drag pans, and a tap names what lies under it', async ({ page }) => {
      const at = await centreOf(cell(page, 7));
      // Both taps are sent without waiting for the first to finish, so they follow closely enough
      // to count as one double tap.
      const tapTwice = () => Promise.all([tap(page, at), tap(page, at)]);
      await tapTwice();
      await expect(scale(page)).toHaveText('2.5');

      await drag(picture(page), { x: -120, y: -120 });
      await settled(cell(page, 13));
      // Cell 7 has gone left with the drag. The limit of 80 leaves some slack below the 120
      // dragged.
      expect((await centreOf(cell(page, 7))).x).toBeLessThan(at.x - 80);
      await expect(result(page)).not.toContainText('onTap');
      await tap(page, await centreOf(cell(page, 13)));
      await expect(result(page)).toHaveText('onTap [13]');

      // The same place on the screen as before, though another cell may lie there now; a double
      // tap on the zoomed picture goes back to 1.
      await tapTwice();
      await expect(scale(page)).toHaveText('1');
    });
  });
}

test('two fingers zoom in and back to exactly 1; then one finger turns the page and scrolls it', async ({
  page,
}) => {
  const { x, y } = await centreOf(picture(page));
  // The fingers move in mirror image about the centre, and from and to are their distances from
  // it. 30 to 120 spreads them from 60 to 240 apart, four times as far.
  const pinch = (from: number, to: number) =>
    dragByTouch(
      page,
      [-1, 1].map((side) => [
        { x: x + side * from, y },
        { x: x + side * to, y },
      ]),
    );
  await pinch(30, 120);
  await expect.poll(async () => Number(await scale(page).textContent())).toBeGreaterThan(2);
  // The fingers close to less than a seventh of their distance, far more than is needed, so the
  // scale has to stop at exactly 1.
  await pinch(150, 20);
  await expect(scale(page)).toHaveText('1');

  const second = page.getByRole('group', { name: 'A page that scrolls' });
  // At scale 1 a sideways drag turns to the next page, whose centre then stands where the first
  // one's was.
  await FINGER.drag(cell(page, 15), { x: -300 });
  await expect.poll(async () => (await centreOf(second)).x).toBe(x);
  // A finger that lands while the page still slides into place takes hold of the slide.
  await settled(second);
  await FINGER.drag(second, { y: -150 });
  await expect.poll(async () => (await centreOf(second)).y).toBeLessThan(y - 50);
  await expect(result(page)).not.toContainText('onTap');
});

test.describe('at a desk', () => {
  test.use(DESKTOP);

  test('the wheel zooms about the pointer, unless it has a page to scroll', async ({ page }) => {
    const at = await centreOf(cell(page, 7));
    await page.mouse.move(at.x, at.y);
    await page.mouse.wheel(0, -150);
    await expect(scale(page)).toContainText('1.41');
    const after = await centreOf(cell(page, 7));
    // The cell under the pointer stays within 2 pixels while everything around it grows.
    expect(Math.hypot(after.x - at.x, after.y - at.y)).toBeLessThan(2);
    await page.getByRole('button', { name: 'Reset' }).click();
    await expect(scale(page)).toHaveText('1');

    await picture(page).press('ArrowRight');
    // Puts the pointer over the page that scrolls; there the plain wheel moves the content, and
    // only with Control does it zoom.
    await page.getByRole('group', { name: 'A page that scrolls' }).hover();
    await page.mouse.wheel(0, 100);
    await expect.poll(() => page.getByTestId('page').evaluate((view) => view.scrollTop)).toBe(100);
    await page.keyboard.down('Control');
    // With Control, 100 of wheel travel zooms as far as 150 did without it.
    await page.mouse.wheel(0, -100);
    await expect(scale(page)).toContainText('1.41');
  });

  test('keys zoom, pan and tap', async ({ page }) => {
    await picture(page).press('+');
    await expect(scale(page)).toHaveText('1.5');
    const { y } = await centreOf(cell(page, 13));
    await page.keyboard.press('ArrowDown');
    // One press of the arrow moves the view down, so the cell goes up by 60.
    await expect.poll(async () => Math.round(y - (await centreOf(cell(page, 13))).y)).toBe(60);
    await page.keyboard.press('0');
    await expect(scale(page)).toHaveText('1');
    await page.keyboard.press('Enter');
    await expect(result(page)).toHaveText('onTap [13]');
  });
});
