/*
 * Checks the PDF viewer: which pages are drawn and how sharply, how a page number is typed, how
 * zooming behaves, and what happens when a document or one of the viewer's scripts cannot be had.
 * Each test starts on the same gallery page and chooses a document by its button; the result line
 * tells the current page and the number of pages.
 */
import type { Page } from '@playwright/test';
import { version } from 'pdfjs-dist/package.json';
import { expect } from '../fixtures';
import { button } from '../steps';
import { DESKTOP, openPage, test } from './fixtures';
import { dragByTouch } from './gestures';

const choose = (page: Page, name: string) => button(page, name).click();
const sheet = (page: Page, number: number) =>
  page.getByRole('region', { name: `Page ${number}`, exact: true });

/** How wide the page is shown, and how many pixels were drawn for each that is shown. */
const measure = (page: Page, number: number) =>
  sheet(page, number)
    .locator('canvas')
    .evaluate((canvas: HTMLCanvasElement) => ({
      width: canvas.offsetWidth,
      sharpness: canvas.width / canvas.offsetWidth,
    }));

test.beforeEach(({ page }) => openPage(page, 'pdf'));

test('of 100 pages only those near the view are drawn, and a pinch draws them sharp', async ({ page }) => {
  await choose(page, '100 pages');
  await expect(sheet(page, 1)).toContainText('Chapter 1');

  await page.getByRole('textbox', { name: 'Page' }).fill('57');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('result')).toHaveText('page [57,100]');
  await expect(sheet(page, 57)).toContainText('Chapter 57');
  // Drawn canvases are few even after a jump from page 1 to 57, so those left behind are given up.
  expect(await page.locator('canvas').count()).toBeLessThan(8);

  const at = (x: number) => ({ x, y: 400 });
  // The fingers part from 80 to 240 pixels, three times as far, around a middle that stays at 195.
  // The page must become three times 390 wide, with one drawn pixel for each shown.
  await dragByTouch(page, [
    [at(155), at(75)],
    [at(235), at(315)],
  ]);
  await expect.poll(() => measure(page, 57)).toEqual({ width: 3 * 390, sharpness: 1 });
  await expect(page.getByTestId('result')).toHaveText('page [57,100]');
});

test('a digit begins a new page number wherever the cursor stands, and Backspace corrects one', async ({
  page,
}) => {
  await choose(page, '100 pages');
  const field = page.getByRole('textbox', { name: 'Page' });
  // Each row starts from the number the last one left. After 12, the keys 2 and 5 give 25, not
  // 1225, although the cursor is at the end; Backspace then leaves 2. In the last row Backspace
  // takes only the 5 just typed, and Tab confirms as Enter does.
  for (const [keys, number] of [
    [['1', '2', 'Enter'], 12],
    [['End', '2', '5', 'Enter'], 25],
    [['End', 'Backspace', 'Enter'], 2],
    [['4', '5', 'Backspace', '7', 'Tab'], 47],
  ] as const) {
    await field.click();
    for (const key of keys) await page.keyboard.press(key);
    await expect(page.getByTestId('result')).toHaveText(`page [${number},100]`);
  }
});

test('a document that cannot be shown says why', async ({ page }) => {
  const reasons = { Locked: /password/, Broken: /damaged/, Missing: /no longer exists/ };
  for (const [name, reason] of Object.entries(reasons)) {
    await choose(page, name);
    await expect(page.getByRole('alert')).toHaveText(reason);
  }
});

test('a download that stalls is given up', async ({ page }) => {
  await page.clock.install();
  // The handler neither answers nor aborts, so the request hangs.
  await page.route('**/manual.pdf', () => {});
  // The wait is set up together with the press, or a quick request could be missed. The clock may
  // move only once the download is under way.
  await Promise.all([page.waitForRequest('**/manual.pdf'), choose(page, 'Missing')]);
  await page.clock.fastForward('01:00');
  await expect(page.getByRole('alert')).toHaveText(/could not be fetched/);
});

for (const script of ['pdf.min.mjs', 'pdf.worker.min.mjs']) {
  test(`a second try works after ${script} failed to load`, async ({ page, context }) => {
    // Both scripts are tried in turn, since either may be the one that fails, and a failed load
    // must not be remembered.
    await context.route(`**/${script}`, (route) => route.abort());
    await choose(page, '100 pages');
    await expect(page.getByRole('alert')).toHaveText(/could not be fetched/);
    await context.unrouteAll();
    await choose(page, 'Try again');
    await expect(sheet(page, 1)).toContainText('Chapter 1');
  });
}

test('a second try works after an update of the server has brought another version', async ({
  page,
  context,
}) => {
  await choose(page, '100 pages');
  await expect(sheet(page, 1)).toContainText('Chapter 1');
  // The viewer has already loaded the real scripts. From here on, those fetched anew name version
  // 99.0.0, so old and new could meet in one page.
  await context.route('**/vendor/pdf/scripts/*', async (route) => {
    const response = await route.fetch();
    // Keeps the status and headers of the real answer and changes the body alone.
    return route.fulfill({ response, body: (await response.text()).replaceAll(version, '99.0.0') });
  });
  await choose(page, 'Missing');
  await choose(page, '100 pages');
  await choose(page, 'Try again');
  await expect(sheet(page, 1)).toContainText('Chapter 1');
});

test.describe('at a desk', () => {
  test.use(DESKTOP);

  test('the keys scroll and zoom, and a narrower window keeps the place', async ({ page }) => {
    await choose(page, '100 pages');
    // The width at the first zoom is the measure for the step that "+" takes, half as much again.
    const { width } = await measure(page, 1);
    await page.keyboard.press('End');
    await expect(page.getByTestId('result')).toHaveText('page [100,100]');
    await page.keyboard.press('+');
    await expect.poll(() => measure(page, 100)).toEqual({ width: 1.5 * width, sharpness: 1 });

    await page.getByRole('textbox', { name: 'Page' }).fill('40');
    await page.keyboard.press('Enter');
    await page.setViewportSize({ width: 320, height: 900 });
    // The zoom of 1.5 is kept and applied to the new width: 1.5 * 320 = 480.
    await expect.poll(() => measure(page, 40)).toEqual({ width: 1.5 * 320, sharpness: 1 });
    await expect(page.getByTestId('result')).toHaveText('page [40,100]');
  });
});
