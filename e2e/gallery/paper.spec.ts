/*
 * Checks the scanner against pictures drawn by the test itself, so that every colour and corner is
 * known. A scene is written to the film that the browser's fake camera plays, the page is opened,
 * and the picture it gives is decoded and sampled at places given as shares of its width and
 * height. The film has to be written first, since the browser reads it when the camera starts.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { openPage } from './fixtures';
import { DARK_WOOD, FRAME, LIGHT_WOOD, type Scene, showScene, test } from './paperCamera';
import { decode, readResultFile } from './resultFile';

/** In decimal places. */
const WITHIN_FIVE = -1;

async function pointCamera(page: Page, film: string, outline: 'steady' | 'none', scene: Scene = {}) {
  await showScene(film, scene);
  await openPage(page, 'paper');
  await expect(page.getByText(`Outline: ${outline}`)).toBeVisible();
}

/** Presses a button, and reads the picture that it gives. */
async function pictureFrom(page: Page, name: string) {
  const result = page.getByTestId('result');
  // The result of an earlier picture may still stand there; waiting for another text keeps it from
  // being read twice.
  const before = (await result.textContent()) ?? '';
  await page.getByRole('button', { name }).tap();
  await expect(result).not.toHaveText(before);
  const { file, bytes } = await readResultFile(page);
  const { size, colorAt } = await decode(bytes);
  expect(file).toMatchObject({ ...size, mime: 'image/jpeg' });
  return { size, colorAt };
}

for (const [shade, table] of Object.entries({ dark: DARK_WOOD, light: LIGHT_WOOD }))
  test(`a skewed page comes out straight and without the ${shade} table, and nothing is fetched for it`, async ({
    page,
    film,
    server,
  }) => {
    const fetched: string[] = [];
    // Listens before the page is opened, so that its first requests count too.
    page.on('request', (request) => fetched.push(request.url()));
    await pointCamera(page, film, 'steady', { table, shift: 0 });

    const { size, colorAt } = await pictureFrom(page, 'Scan');
    expect(size.height).toBeGreaterThan(900);
    // Three places along each of the four edges, just inside the picture. Paper is 230 in every
    // channel, while even the light table reaches only 195, so a limit of 200 tells wood from
    // paper.
    const rim = [0.01, 0.5, 0.99].flatMap((along) =>
      [0.003, 0.997].flatMap((side) => [...colorAt(along, side), ...colorAt(side, along)]),
    );
    expect(Math.min(...rim)).toBeGreaterThan(200);
    // The cut runs just inside the page, which moves the rule up a little.
    const rule = [0.12, 0.5, 0.88].flatMap((across) => colorAt(across, 0.195));
    // The ink rule runs from 0.1 to 0.9 across and is only 0.02 high, so a page left askew would
    // put one of the three places on white paper.
    expect(Math.max(...rule)).toBeLessThan(60);
    expect(fetched.filter((url) => url.startsWith('http') && !url.startsWith(server.url))).toEqual([]);
  });

// Shifted by 390, the lower right corner is seen at 800 + 390 + (720 + 150 - 435) / 1 = 1625,
// beyond the frame's 1600. Without a shift no page is drawn at all.
for (const [scene, shift] of [
  ['an empty table', undefined],
  ['a page that is partly out of view', 390],
] as const)
  test(`${scene} has no outline, and is kept whole`, async ({ page, film }) => {
    await pointCamera(page, film, 'none', { shift });
    expect((await pictureFrom(page, 'Scan')).size).toEqual(FRAME);
  });

for (const hasFilter of [true, false])
  test(`colours are saved at the size of the scan, by a canvas ${hasFilter ? 'with' : 'without'} filters`, async ({
    page,
    film,
  }) => {
    // Removed before the page's scripts run, so that they find a canvas without this property.
    if (!hasFilter) await page.addInitScript('delete CanvasRenderingContext2D.prototype.filter');
    await pointCamera(page, film, 'steady', { shift: 0 });
    const scan = await pictureFrom(page, 'Scan');

    // The camera has changed the colours a little, so the presets are held against the scan.
    const stamp = scan.colorAt(0.7, 0.75);
    const [red = 0, green = 0, blue = 0] = stamp;
    // For the stamp as drawn, 170, 90, 80, this gives about 106 in each channel; "B & W" then
    // makes it 128 + 1.4 * (106 - 128), about 97.
    const grey = stamp.map(() => 0.21 * red + 0.72 * green + 0.07 * blue);
    const presets = {
      'B & W': grey.map((value) => 128 + 1.4 * (value - 128)),
      Greyscale: grey,
      Graphics: stamp.map((value) => 128 + 1.5 * (value - 128)),
      Natural: stamp,
    };

    for (const [preset, color] of Object.entries(presets)) {
      const { size, colorAt } = await pictureFrom(page, preset);
      expect(size).toEqual(scan.size);
      expect(colorAt(0.7, 0.75), preset).toEqual(color.map((value) => expect.closeTo(value, WITHIN_FIVE)));
    }
  });

test('a broken file fails, and says why', async ({ page, film }) => {
  await pointCamera(page, film, 'none');
  await page.getByRole('button', { name: 'Broken file' }).tap();
  await expect(page.getByTestId('result')).toContainText('Failed: The file is no picture');
});
