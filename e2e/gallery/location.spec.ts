/*
 * Checks the three answers that a question for the position can have: refused, found and timed
 * out. The page writes the answer as JSON.
 */
import type { Page } from '@playwright/test';
import { expect } from '../fixtures';
import { openPage, test } from './fixtures';

const ask = (page: Page) => page.getByRole('button', { name: 'Find me' }).click();

test('a position is refused, then granted', async ({ page, context }) => {
  await openPage(page, 'location');
  // An empty list grants nothing, and Chromium then refuses instead of asking.
  await context.grantPermissions([]);
  await ask(page);
  await expect(page.getByTestId('result')).toHaveText('position ["refused"]');

  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 59.3, longitude: 18.1 });
  await ask(page);
  await expect(page.getByTestId('result')).toHaveText('position ["found",59.3,18.1]');
});

test('a question that stays unanswered times out', async ({ page }) => {
  await page.clock.install();
  await page.addInitScript(() => {
    // Calls neither callback, so only the page's own time limit can end the wait.
    navigator.geolocation.getCurrentPosition = () => {};
  });
  await openPage(page, 'location');
  await ask(page);
  await page.clock.fastForward(12_000);
  await expect(page.getByTestId('result')).toHaveText('position ["timedOut"]');
});
