/*
 * Checks number fields under Swedish settings: how a number is shown at rest, how it is edited,
 * and what is accepted as typed.
 */
import { expect } from '../fixtures';
import { button } from '../steps';
import { test } from './fixtures';

test('a number is selected, corrected and typed anew as any other text', async ({ page }) => {
  await page.goto('/?page=numbers&language=sv');
  const area = page.getByRole('textbox', { name: 'Area' });
  // The click lands at the left edge, yet the 5 goes to the end.
  await area.click({ position: { x: 2, y: 20 } });
  await page.keyboard.type('5');
  await expect(area).toHaveValue('1205');
  const price = page.getByRole('textbox', { name: 'Price' });
  await expect(price).toHaveValue('2 450 000');
  // Selects the whole number, not just the group of digits under the mouse; otherwise some of 2
  // 450 000 would be left beside 899.
  await price.dblclick({ position: { x: 30, y: 20 } });
  await page.keyboard.type('899');
  await expect(price).toHaveValue('899');
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.type('1234,5');
  await page.keyboard.press('Tab');
  await expect(area).toHaveValue('1234.5 m2');

  await button(page, 'From a receipt').click();
  const amount = page.getByPlaceholder('0,00');
  await expect(amount).toBeFocused();
  await expect(amount).toHaveValue('1 234,50');
  // Takes the 1 away and puts a 7 there. The gap between the thousands is gone while the number is
  // edited.
  for (const key of ['Home', 'Delete', '7']) await page.keyboard.press(key);
  await expect(amount).toHaveValue('7234,50');
  await button(page, 'Sudda').click();
  await amount.tap();
  await expect(amount).toBeFocused();
  // "Sudda" took the last 0, and the gap is back.
  await expect(amount).toHaveValue('7 234,5');
  await amount.dblclick();
  await page.keyboard.type('499:-');
  await button(page, 'Klar').click();
  await expect(page.getByText(/499.*EUR/)).toBeVisible();
});
