/*
 * Checks two things about texts on the popups page: that a label shrinks to fit its box at several
 * screen widths, and that language, pressed state and images are marked up for screen readers.
 */
import { expect } from '../fixtures';
import { button } from '../steps';
import { openPage, test } from './fixtures';

test('a text that is too wide by a fraction of a pixel shrinks, and loses no letters', async ({ page }) => {
  await page.goto('/?page=popups&language=sv');
  await button(page, 'Without a folder').tap();

  const later = page.getByText('Kanske senare');
  for (const width of [390, 389, 388, 375]) {
    await page.setViewportSize({ width, height: 844 });
    const overflow = () =>
      later.evaluate((text) => {
        // A range measures the letters themselves, which can reach past the box of their element.
        // Letters ending at 200.4 in a box ending at 200 give 0.4, too much for the limit below.
        const letters = document.createRange();
        letters.selectNodeContents(text);
        return letters.getBoundingClientRect().right - text.getBoundingClientRect().right;
      });
    await expect.poll(overflow).toBeLessThan(0.01);
  }
});

test('a screen reader learns the language and which button is on, and passes decoration by', async ({
  page,
}) => {
  await openPage(page, 'popups');
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
  await button(page, 'sv').tap();
  await expect(page.locator('html')).toHaveAttribute('lang', 'sv');
  // A list of one text also demands exactly one match, so no second button may be on.
  await expect(page.getByRole('button', { pressed: true })).toContainText(['sv']);
  await expect(page.locator('button[aria-selected]')).toHaveCount(0);

  await button(page, 'In a folder').tap();
  // Waits for an image first; on a page without images the next check would pass for nothing.
  await expect(page.locator('[data-expoimage] img').first()).toBeAttached();
  await expect(page.locator('img:not([alt])')).toHaveCount(0);
});
