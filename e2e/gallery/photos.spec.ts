/*
 * Checks taking photos: one shot, a series, files from the library, a refused camera, and a page
 * on plain http. The gallery page lists the types of the photos it was handed, or "Nothing", and
 * the tests read that line after the dialog has done its work.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { choose, HOME_NETWORK, plain, press, test } from './fakeCamera';
import { openPage } from './fixtures';

const SHUTTER = 'Take picture';
const LIBRARY = 'Fetch from Camera roll';

const camera = (page: Page) => page.getByRole('dialog');
const series = (page: Page) => page.getByRole('button', { name: 'Remove photo' });
const expectHandedOver = (page: Page, types: string) => expect(page.getByTestId('result')).toHaveText(types);
const png = async (name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: await plain(40, 30, 'red').png().toBuffer(),
});

async function openLive(page: Page, mode: string) {
  await press(page, mode);
  await expect(page.getByRole('button', { name: SHUTTER })).toBeEnabled();
}

test.describe('with leave to use the camera', () => {
  test.use({ permissions: ['camera'] });
  test.beforeEach(({ page }) => openPage(page, 'photos'));

  test('one shot closes it, and so does Escape, with nothing', async ({ page }) => {
    await openLive(page, 'One photo');
    await press(page, SHUTTER);
    await expectHandedOver(page, 'image/jpeg');
    await expect(camera(page)).toHaveCount(0);

    await openLive(page, 'One photo');
    await page.keyboard.press('Escape');
    await expectHandedOver(page, 'Nothing');
  });

  test('a series is gathered, thinned out and handed over; the library ends one at once', async ({
    page,
  }) => {
    await openLive(page, 'Series');
    for (const count of [1, 2, 3]) {
      await press(page, SHUTTER);
      // Waits for each shot to arrive before the next, so that "Remove photo 3" has something to
      // press.
      await expect(series(page)).toHaveCount(count);
    }
    await press(page, 'Remove photo 3');
    await press(page, 'Use the photos');
    await expectHandedOver(page, 'image/jpeg image/jpeg');

    await openLive(page, 'Series');
    // Leaving the library with no choice must not end the series: the next line needs the same
    // button again.
    await choose(page, LIBRARY, []);
    // Two files are handed over without "Use the photos".
    await choose(page, LIBRARY, [await png('a.png'), await png('b.png')]);
    await expectHandedOver(page, 'image/png image/png');
  });
});

// Stands outside the group above, so the camera permission is not given here.
test('a refused camera says what to do, and can be left', async ({ page }) => {
  await openPage(page, 'photos');
  await press(page, 'One photo');
  await expect(camera(page)).toContainText("Allow it in your browser's settings");
  await press(page, 'Back');
  await expect(camera(page)).toHaveCount(0);
});

test("on plain http it hands back the picture of the device's own camera", async ({ page, server }) => {
  // The same server under another host. Over plain http browsers give live camera access only to
  // the device itself, such as localhost.
  await page.goto(`http://${HOME_NETWORK}:${new URL(server.url).port}/?page=photos&language=en`);
  await press(page, 'One photo');
  await choose(page, SHUTTER, []);
  // Goes in as PNG and comes out as JPEG, while the library's files above kept their type.
  await choose(page, SHUTTER, [await png('image.png')]);
  await expectHandedOver(page, 'image/jpeg');
});
