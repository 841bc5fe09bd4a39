/*
 * Checks that a playable film runs without a further press, that an unplayable one raises an
 * alert, and that an embedded video site can fail and then load on a second attempt. The answers
 * for that site come from routes set in the test.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { openPage, test } from './fixtures';

const VIDEO_SITE = 'https://www.youtube-nocookie.com/**';

const choose = (page: Page, name: string) => page.getByRole('button', { name }).click();

test.beforeEach(({ page }) => openPage(page, 'player'));

test('a film starts at once, and what is no film says so', async ({ page }) => {
  await choose(page, 'A film');
  // A position above 0 proves that the film runs; a video that is merely loaded stays at 0.
  const played = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(played).toBeGreaterThan(0);
  await expect(page.getByRole('progressbar')).toBeHidden();

  await choose(page, 'No film');
  await expect(page.getByRole('alert')).toHaveText('This video cannot be played.');
});

test('a video site that cannot be reached says so, and can be tried again', async ({ page }) => {
  await page.route(VIDEO_SITE, (route) => route.abort());
  await choose(page, 'The video site');
  await expect(page.getByRole('alert')).toHaveText(/cannot be reached/);

  // Playwright asks the newest matching route first, so this answer wins over the abort registered
  // above.
  await page.route(VIDEO_SITE, (route) => route.fulfill({ contentType: 'text/html', body: 'Playing' }));
  await choose(page, 'Try again');
  await expect(page.frameLocator('iframe').getByText('Playing')).toBeVisible();
  await expect(page.getByRole('progressbar')).toBeHidden();
});
