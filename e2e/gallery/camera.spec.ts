/*
 * Tests taking stills and films, reading codes and choosing files on gallery pages, with a fake
 * camera that looks at a QR code. A test opens a page, works its switches and buttons, and then
 * reads what the page prints as its result. Where a file comes out, its bytes are decoded with
 * sharp, so that the description the page gives is compared with the picture itself. Camera access
 * has to be granted before the page is opened, since it is refused otherwise.
 */
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect } from '../fixtures';
import { CODE, choose, FRAME, HOME_NETWORK, plain, press, test } from './fakeCamera';
import { openPage } from './fixtures';
import { readResultFile } from './resultFile';

const flip = (page: Page, name: string) => page.getByRole('switch', { name }).click();
const expectStatus = (page: Page, status: string) =>
  expect(page.getByText(`Status: ${status}`)).toBeVisible();
const expectResult = (page: Page, text: string) => expect(page.getByTestId('result')).toContainText(text);

/** The first file of the result, once that holds `text`. */
async function resultFile(page: Page, text: string) {
  // Waiting comes first, because the result of an earlier step may still be shown. Pass a text
  // which that earlier result does not contain.
  await expectResult(page, text);
  return readResultFile(page);
}

/**
 * Name and type say JPEG, but the bytes cannot be decoded, so a check of the type alone lets it
 * through.
 */
const BROKEN = { name: 'broken.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no picture') };

test('a still is a JPEG at full resolution, and a code is read without the internet', async ({
  page,
  context,
  server,
}) => {
  const elsewhere: string[] = [];
  // Listens before the page is opened, so that requests made while loading count too. The right
  // side of `||` runs for addresses outside the test server.
  context.on('request', (request) => request.url().includes(server.url) || elsewhere.push(request.url()));
  await context.grantPermissions(['camera']);
  await openPage(page, 'camera');
  await expectStatus(page, 'live');

  await press(page, 'Take picture');
  const { file, bytes } = await resultFile(page, 'image/jpeg');
  // The size in the description must equal the number of bytes received, and the next line reads
  // the dimensions from the picture: 2560 by 1920 both times.
  expect(file).toMatchObject({ ...FRAME, size: bytes.length, name: expect.stringMatching(/\.jpg$/) });
  expect(await sharp(bytes).metadata()).toMatchObject({ ...FRAME, format: 'jpeg' });

  await flip(page, 'Codes');
  await expect(page.getByText(`Code: ${CODE}`)).toBeVisible();
  expect(elsewhere).toEqual([]);
});

test('without the server no code can be read, until the camera is opened again', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['camera']);
  await openPage(page, 'camera');
  await expectStatus(page, 'live');

  // Blocked only once the camera is live, so the page itself has loaded and just the scripts
  // fetched for reading codes fail.
  await page.route('**/*.js', (route) => route.abort());
  await flip(page, 'Codes');
  await expectStatus(page, 'unavailable');

  await page.unroute('**/*.js');
  // Closes and opens the camera while "Codes" stays on, which must start a fresh attempt at
  // loading.
  await flip(page, 'Open');
  await flip(page, 'Open');
  await expect(page.getByText(`Code: ${CODE}`)).toBeVisible();
});

test('a film ends at its limit, also without a microphone; closing hands on nothing and frees the camera', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['camera']);
  await openPage(page, 'camera');
  await flip(page, 'Video');
  await expectStatus(page, 'live');

  await press(page, 'Record');
  // Nothing stops the recording by hand; the film has to end by itself, at a duration of 5000.
  const { file, bytes } = await resultFile(page, 'video/');
  expect(file).toMatchObject({ duration: 5000, size: bytes.length });

  // The handle keeps hold of the stream, so that it can still be asked after closing, when the
  // video element may be gone. A stream is no longer active once all its tracks have ended.
  const stream = await page
    .locator('video')
    .evaluateHandle((video: HTMLVideoElement) => video.srcObject as MediaStream);
  await press(page, 'Record');
  await flip(page, 'Open');
  await expectResult(page, 'Nothing');
  expect(await stream.evaluate(({ active }) => active)).toBe(false);
});

test('a refused camera says so', async ({ page }) => {
  await openPage(page, 'camera');
  await expectStatus(page, 'refused');
  await press(page, 'Take picture');
  await expectResult(page, 'Failed');
});

test('on plain http the shutter opens the camera of the device', async ({ page, server }) => {
  // The same server and port under a host name that is not localhost. Browsers offer the camera to
  // secure contexts only, so over plain http the page has to fall back on the file dialog.
  await page.goto(`http://${HOME_NETWORK}:${new URL(server.url).port}/?page=camera`);
  await expectStatus(page, 'dialog');

  // Orientation 6 says that the 400 by 300 pixels are to be shown turned by a quarter, so the
  // result must measure 300 by 400.
  const buffer = await plain(400, 300, 'red').withMetadata({ orientation: 6 }).jpeg().toBuffer();
  const lyingOnItsSide = { name: 'image.jpg', mimeType: 'image/jpeg', buffer };
  expect(await choose(page, 'Take picture', [lyingOnItsSide])).toEqual({ capture: 'environment' });
  const { bytes } = await resultFile(page, 'image/jpeg');
  expect(await sharp(bytes).metadata()).toMatchObject({ width: 300, height: 400 });

  // No files means that the dialog is cancelled, which must be told apart from a file that cannot
  // be read.
  await choose(page, 'Take picture', []);
  await expectResult(page, 'Nothing');
  await choose(page, 'Take picture', [BROKEN]);
  await expectResult(page, 'Failed');
});

test('all photos that are chosen come if they are photos, and can be edited unless they are broken', async ({
  page,
}) => {
  await openPage(page, 'filePickers');
  // Covers the left 300 of 600 pixels, giving a picture that is black on the left and transparent
  // on the right.
  const leftHalf = { input: await plain(300, 200, 'black').png().toBuffer(), left: 0, top: 0 };
  const buffer = await plain(600, 200, 'transparent').composite([leftHalf]).png().toBuffer();
  const photos = ['a', 'b', 'c', 'd'].map((name) => ({ name: `${name}.png`, mimeType: 'image/png', buffer }));

  await choose(page, 'Three photos', photos);
  await expectResult(page, 'd.png');

  await press(page, 'Rotate');
  const { file, bytes } = await resultFile(page, 'a.jpg');
  expect(file).toMatchObject({ mime: 'image/jpeg', width: 200, height: 600 });
  const grey = await sharp(bytes).greyscale().raw().toBuffer();
  // A quarter turn clockwise brings the black left half to the top, so the first pixel is 0. JPEG
  // has no transparency, and the other half must come out white, 255, and not black.
  expect({ top: grey.at(0), bottom: grey.at(-1) }).toEqual({ top: 0, bottom: 255 });

  await choose(page, 'One photo', [BROKEN]);
  // A photo that cannot be measured is still handed on, with width 0; the failure comes when it is
  // to be edited.
  await expectResult(page, '"width": 0');
  await press(page, 'Shrink');
  await expectResult(page, 'Failed: The file is no picture');
  await choose(page, 'Documents', [{ ...BROKEN, name: 'notes.txt', mimeType: 'text/plain' }]);
  await expectResult(page, 'Failed: Only files');
});
