/*
 * Leads the scanner page from a staged camera scene through capture and review to the files it
 * hands over, then decodes those files to check their size and colours. Pages capture themselves,
 * so each scene has to be in place before the step that starts the next capture. The other tests
 * cover a picture taken by the device's own camera, leaving by Back, and the type plate, which is
 * captured by a button.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { choose, HOME_NETWORK, press } from './fakeCamera';
import { openPage } from './fixtures';
import { FRAME, photo, showScene, test } from './paperCamera';
import { decode, readResultFiles } from './resultFile';

/**
 * Each stamp has a different strongest channel, so a page can be told by its colour.
 */
const RED = [200, 30, 30];
const GREEN = [30, 160, 30];
const BLUE = [30, 30, 200];
const MORE = 'Scan more pages';

/** The review shows this page. The camera's side counts the pages too, but offers no more. */
async function expectReview(page: Page, caption: string) {
  await expect(page.getByText(caption)).toBeVisible();
  await expect(page.getByRole('button', { name: MORE })).toBeVisible();
}
/** The camera and two JPEG files change a colour a little. */
const WITHIN_FIFTY = -2;

/**
 * The files are read once, without retrying, so the wait for the dialog to go has to come first.
 */
async function resultOf(page: Page) {
  await expect(page.getByRole('dialog')).toHaveCount(0);
  return Promise.all((await readResultFiles(page)).map(({ bytes }) => decode(bytes)));
}

test('pages capture themselves, and each is kept once, as it was last shown and at its full size', async ({
  page,
  film,
}) => {
  await showScene(film, { shift: 0, stamp: RED });
  await openPage(page, 'scanner');
  await press(page, 'Document');
  // For a single page the button's own text stands in as the caption; counts are checked from the
  // second page on.
  await expectReview(page, MORE);

  for (const [caption, stamp] of [
    ['2 of 2', GREEN],
    ['3 of 3', BLUE],
  ] as const) {
    await showScene(film, { shift: 0, stamp });
    await press(page, MORE);
    await expectReview(page, caption);
  }

  // The third page is on show, so only it turns to natural colours. The first page is expected in
  // grey below, which shows that the choice did not spread to it.
  await press(page, 'Colour type');
  await page.getByRole('radio', { name: 'Natural' }).tap();
  await press(page, 'Done');

  // From page 3 back to page 2, the green one. Once it is deleted, the blue page is '2 of 2'.
  await page.getByRole('group').press('ArrowLeft');
  await expectReview(page, '2 of 3');
  await press(page, 'Delete page');
  await expectReview(page, '2 of 2');

  await page.getByRole('group').press('ArrowLeft');
  await expectReview(page, '1 of 2');
  // The deletion folds the menu away.
  await page.getByRole('button', { name: 'Menu', expanded: false }).tap();
  await press(page, 'Rotate');
  await press(page, 'Done');

  const [first, second, ...others] = await resultOf(page);
  expect(others).toEqual([]);
  // The stamp lies at (0.7, 0.75) of an upright page.
  expect(first?.size.width).toBeGreaterThan(900);
  // A quarter turn clockwise takes (x, y) to (1 - y, x), so the stamp moves from (0.7, 0.75) to
  // (0.25, 0.7). Equal channels below 100 mean that it is a dark grey there.
  const [red = 0, green = 0, blue = 0] = first?.colorAt(0.25, 0.7) ?? [];
  expect(red).toBeLessThan(100);
  expect([green, blue]).toEqual([red, red]);
  expect(second?.size.height).toBeGreaterThan(900);
  // closeTo takes a number of digits n and allows a difference below 10^-n / 2. With -2 that is
  // 50, so a blue channel of 200 may come back as 160 but not as 140.
  expect(second?.colorAt(0.7, 0.75)).toEqual(BLUE.map((value) => expect.closeTo(value, WITHIN_FIFTY)));
});

test("on plain http the page is cut from the picture of the device's own camera", async ({
  page,
  server,
}) => {
  // Browsers open the camera to a page only in a secure context, which plain http on a network
  // host is not. The port is that of the test's own server.
  await page.goto(`http://${HOME_NETWORK}:${new URL(server.url).port}/?page=scanner&language=en`);
  await press(page, 'Document');
  // Handing over no picture must leave the button usable, so the same button is pressed again with
  // one.
  await choose(page, 'Scan', []);
  await choose(page, 'Scan', [
    { name: 'image.jpg', mimeType: 'image/jpeg', buffer: await photo({ shift: 0 }) },
  ]);
  await expectReview(page, MORE);
  await press(page, 'Done');
  const [scan] = await resultOf(page);
  expect(scan?.size.height).toBeGreaterThan(900);
  expect(scan?.size.width).toBeLessThan(FRAME.width / 2);
});

test('Back leaves without a result, and a type plate is cut to its frame', async ({ page, film }) => {
  await showScene(film, { shift: 0 });
  await openPage(page, 'scanner');
  await press(page, 'Type plate');
  await press(page, 'Never show again');
  await page.goBack();
  await expect(page.getByTestId('result')).toHaveText('Nothing');

  // 'Never show again' was pressed in the first round, so this time 'Take picture' follows at
  // once.
  await press(page, 'Type plate');
  await press(page, 'Take picture');
  await press(page, 'Done');
  const [plate] = await resultOf(page);
  // The frame spans the full width of the picture and cuts only its height.
  expect(plate?.size.width).toBe(FRAME.width);
  expect(plate?.size.height).toBeLessThan(0.9 * FRAME.height);
});
