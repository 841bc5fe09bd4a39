/*
 * Checks how a page follows the on-screen keyboard: when it counts as shown, what stands on top of
 * it, and where the focus goes. Every test starts on the same gallery page, which writes the
 * keyboard's state and what was saved as text, and the tests read those lines.
 */
import { expect } from '../fixtures';
import { openPage, test } from './fixtures';

test.beforeEach(({ page }) => openPage(page, 'keyboard'));

test('the keyboard is shown from field to field, and hidden when the last is taken off the page', async ({
  page,
}) => {
  const keyboard = page.getByTestId('keyboard');
  await page.getByLabel('Room 1', { exact: true }).tap();
  await expect(keyboard).toHaveText('Shown, 0 high');

  // The final text alone would not show a flicker in between, so an observer in the page notes
  // each change. The handle points to the live array, which `jsonValue` reads at the end.
  const changes = await keyboard.evaluateHandle((line) => {
    const texts: unknown[] = [];
    new MutationObserver(() => texts.push(line.textContent)).observe(line, {
      subtree: true,
      characterData: true,
    });
    return texts;
  });
  await page.getByLabel('Name', { exact: true }).tap();
  await page.getByLabel('Name', { exact: true }).fill('Cellar');
  await page.getByRole('button', { name: 'Show the field' }).tap();

  await expect(keyboard).toHaveText('Hidden');
  // Going from one field to the other must leave no entry: a short "Hidden" and "Shown" between
  // them would make three.
  expect(await changes.jsonValue()).toEqual(['Hidden']);
  await expect(page.getByTestId('saves')).toHaveText('Saved: Cellar');
});

test('a bar stands on the keyboard and keeps the focus; Cancel saves nothing, Enter once', async ({
  page,
}) => {
  const [bar, vendor] = [page.getByTestId('bar'), page.getByRole('textbox', { name: 'Vendor' })];
  await page.getByRole('button', { name: 'Corner shop' }).tap();
  await vendor.fill('Dropped');
  await page.evaluate(() => {
    // An own property hides the getter of the prototype. The view is now 300 pixels shorter than
    // the window, as if a keyboard covered them, and the event tells the page to measure again.
    Object.defineProperty(visualViewport, 'height', { value: innerHeight - 300 });
    visualViewport?.dispatchEvent(new Event('resize'));
  });
  await expect
    .poll(() => bar.evaluate((view) => innerHeight - view.getBoundingClientRect().bottom))
    .toBe(300);

  // Near the corner, to touch the bar itself and not a control on it.
  await bar.tap({ position: { x: 2, y: 2 } });
  await expect(vendor).toBeFocused();
  await page.getByRole('button', { name: 'Cancel' }).tap();

  await page.getByRole('button', { name: 'Corner shop' }).tap();
  await vendor.fill('Bakery');
  await vendor.press('Enter');
  await expect(bar).toBeHidden();
  await expect(page.getByTestId('saves')).toHaveText('Saved: Bakery');
});

test('the Tab key reaches a bar that is drawn only while the keyboard is shown', async ({ page }) => {
  await page.clock.install();
  await page.getByLabel('Room 10').press('Tab');
  // Fires the timers due within a second without waiting for them.
  await page.clock.runFor(1000);
  await expect(page.getByRole('button', { name: 'Put away' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('keyboard')).toHaveText('Hidden');
});
