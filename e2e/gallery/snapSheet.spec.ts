/*
 * Moves a bottom sheet between its snap points by finger, mouse, keyboard and its owner's buttons,
 * and checks the height where it comes to rest. Heights are polled, because the sheet slides, and
 * the 'result' element tells which callback came last. Each test starts with the sheet open at
 * 160; the buttons 'Point 1', 'Point 2' and 'Point 4' lead to 160, 210 and 310, and 'Point 0'
 * closes it.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { button } from '../steps';
import { DESKTOP, openPage, test } from './fixtures';
import { centreOf } from './gestures';
import { FINGER, HANDS, settled } from './hands';

/** Slow enough not to be a fling. */
const SLOWLY = { steps: 40 };

const handle = (page: Page) => page.getByRole('slider', { name: 'Height of the sheet' });
const result = (page: Page) => page.getByTestId('result');
/**
 * The distance from the top of the handle to the bottom of the viewport: with a viewport 844 high
 * and the handle at 684, it is 160.
 */
const heightOf = async (page: Page) =>
  Math.round((page.viewportSize()?.height ?? 0) - ((await handle(page).boundingBox())?.y ?? 0));
const expectHeight = (page: Page, height: number) => expect.poll(() => heightOf(page)).toBe(height);

async function expectClosed(page: Page) {
  await expect(result(page)).toHaveText('onCloseEnd []');
  await expect(handle(page)).toHaveCount(0);
}

/** React draws between the presses, but nothing is laid out. Then the device is busy for longer than a slide. */
const snapInOneFrame = (page: Page, ...points: number[]) =>
  page.evaluate(async (indexes) => {
    for (const index of indexes) {
      document.querySelector<HTMLElement>(`[aria-label="Point ${index}"]`)?.click();
      // Lets work that the click queued as microtasks run. The browser cannot draw a frame until
      // the whole task has ended, so the presses fall into one frame.
      await Promise.resolve();
    }
    // The frame callback runs before drawing and the timeout after it, so the busy loop starts
    // only once a frame with the new target had its turn. The loop then blocks the main thread for
    // 300 ms.
    await new Promise(requestAnimationFrame);
    await new Promise((resolve) => setTimeout(resolve));
    for (const start = Date.now(); Date.now() < start + 300; );
  }, points);

test.beforeEach(async ({ page }) => {
  await openPage(page, 'snapSheet');
  await expectHeight(page, 160);
});

for (const { name, device, drag, tap } of HANDS) {
  test.describe(`by ${name}`, () => {
    test.use(device);

    test('it is dragged by a row without pressing it, and closed by its handle', async ({ page }) => {
      // 160 plus 170 is 330, past the highest point, so the sheet settles at 310. The slow steps
      // keep the speed at release from deciding where it goes.
      await drag(button(page, 'Brand'), { y: -170, ...SLOWLY });
      await expectHeight(page, 310);
      await expect(page.getByTestId('position')).toHaveText('0.00');
      await expect(result(page)).not.toContainText('onPress');
      await tap(page, await centreOf(button(page, 'Serial')));
      await expect(result(page)).toHaveText('onPress ["Serial"]');

      // 310 less 270 leaves 40, nearer to closed than to the lowest point at 160.
      await drag(handle(page), { y: 270 });
      await expectClosed(page);
    });
  });
}

test('its owner opens, raises and closes it, and may change its mind on the way', async ({ page }) => {
  await button(page, 'Point 4').tap();
  await expectHeight(page, 310);
  await button(page, 'Done').tap();
  await expectClosed(page);

  await button(page, 'Point 2').tap();
  await expect(result(page)).toHaveText('onOpenStart []');
  await expectHeight(page, 210);

  // The closing is called off before it ends. The result still reads onOpenStart, so no onCloseEnd
  // was reported on the way.
  await snapInOneFrame(page, 0, 1);
  await expectHeight(page, 160);
  await expect(result(page)).toHaveText('onOpenStart []');

  await snapInOneFrame(page, 0);
  await expectClosed(page);
  await snapInOneFrame(page, 1, 0);
  await expectClosed(page);
  // The later of two targets wins, even when the sheet starts out closed.
  await snapInOneFrame(page, 1, 4);
  await expectHeight(page, 310);
});

test('it is at its height again after its screen was hidden', async ({ page }) => {
  await handle(page).press('ArrowUp');
  await expectHeight(page, 210);
  await FINGER.drag(handle(page), { y: -150 });
  await expectHeight(page, 310);
  // Without display the sheet has no layout, so its height must be found again once the page is
  // shown.
  await page.evaluate(() => document.body.style.setProperty('display', 'none'));
  await expect(page.getByText('Serial')).toHaveCount(0);
  await page.evaluate(() => document.body.style.removeProperty('display'));
  await expectHeight(page, 310);
  // No callback may have been reported at all, neither for the moves nor for hiding and showing.
  await expect(result(page)).not.toContainText(/^on/);
});

test('a sheet higher than the screen lets its last row be reached', async ({ page }) => {
  await button(page, 'Done').tap();
  await expectClosed(page);
  await button(page, 'Lists').tap();
  await expectHeight(page, 563);
  // The height of the surrounding area is the most that the sheet can take up.
  const room = Math.round((await page.getByTestId('lists').boundingBox())?.height ?? 0);
  await FINGER.drag(button(page, 'List 8'), { y: -400 });
  await expectHeight(page, room);
  // The sheet is as high as it can be, so this drag scrolls its rows instead of raising it.
  await FINGER.drag(button(page, 'List 15'), { y: -700 });
  await expect(button(page, 'List 25')).toBeInViewport({ ratio: 0.9 });
  await expectHeight(page, room);
});

test.describe('at a desk', () => {
  test.use(DESKTOP);

  test('arrows step it, Tab raises it, Escape closes it and gives the focus back', async ({ page }) => {
    // Closes the sheet first, so that 'Point 1' is the button that opens it and gets the focus
    // back.
    await button(page, 'Point 0').press('Enter');
    await expectClosed(page);
    await button(page, 'Point 1').press('Enter');
    await expectHeight(page, 160);
    await handle(page).press('ArrowUp');
    await expectHeight(page, 210);
    // Tab moves on from the handle into the sheet, which rises from 210 to 310 for it.
    await page.keyboard.press('Tab');
    await expectHeight(page, 310);
    await page.keyboard.press('Escape');
    await expectClosed(page);
    await expect(button(page, 'Point 1')).toBeFocused();
  });

  test('a field keeps the focus while a row is chosen', async ({ page }) => {
    await button(page, 'Done').click();
    await expectClosed(page);
    const field = page.getByPlaceholder('Typing goes on');
    await field.click();
    await button(page, 'Lists').click();
    // A click aimed at a row that still slides could land beside it.
    await settled(handle(page));
    await button(page, 'List 2').click();
    await expect(result(page)).toHaveText('onPress ["List 2"]');
    await expect(field).toBeFocused();
  });
});
