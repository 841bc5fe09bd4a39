/*
 * Records a video in the page where the camera is permitted, and through the device's own recorder
 * on plain http. Both ways end in the 'result' element, which describes the film that was handed
 * over.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { choose, HOME_NETWORK, press, test } from './fakeCamera';
import { openPage } from './fixtures';

const RECORD = 'Record a video';
const expectHandedOver = (page: Page, film: RegExp) => expect(page.getByTestId('result')).toHaveText(film);

// Of a large film, a busy machine has no picture ready after three seconds.
test.use({ frame: { width: 640, height: 480 } });

test.describe('with leave to use the camera', () => {
  test.use({ permissions: ['camera', 'microphone'] });

  test('a film is kept among the downloads and handed over; Escape drops one', async ({ page }) => {
    await openPage(page, 'videos');
    await press(page, 'Recorder');
    await press(page, RECORD);
    // Waits for three seconds of film, so that the duration in milliseconds has the four digits
    // expected below.
    await expect(page.getByRole('timer')).toHaveText('0:03');
    // The wait starts together with the press, since a download that begins before anyone listens
    // would be missed.
    const [download] = await Promise.all([page.waitForEvent('download'), press(page, 'Stop recording')]);
    expect(download.suggestedFilename()).toMatch(/\.(webm|mp4)$/);
    await expectHandedOver(page, /"mime":"video\/\w+","size":\d{4,},"duration":\d{4}\b/);

    await press(page, 'Recorder');
    await press(page, RECORD);
    await expect(page.getByRole('timer')).toBeVisible();
    await page.keyboard.press('Escape');
    await expectHandedOver(page, /nothing/);
  });
});

test('on plain http the device records, and the film comes with its size', async ({ page, server }) => {
  await page.goto(`http://${HOME_NETWORK}:${new URL(server.url).port}/?page=videos&language=en`);
  await press(page, 'Recorder');
  // The content need not be a real film, as only its 2000 bytes are checked.
  const film = { name: 'VID_1.mp4', mimeType: 'video/mp4', buffer: Buffer.alloc(2000) };
  // 'environment' asks the device for the camera that faces away from the user.
  expect(await choose(page, RECORD, [film])).toEqual({ capture: 'environment' });
  await expectHandedOver(page, /"size":2000/);
});
