/*
 * Checks an item whose title is edited in place, and the menu of an unread item. Each test opens a
 * gallery page and works it with real mouse and key events, at a desk.
 */
import { expect } from '../fixtures';
import { DESKTOP, openPage, test } from './fixtures';

test.use(DESKTOP);

test('an item’s title is edited with mouse and keys, and nothing done in the field opens the item', async ({
  page,
}) => {
  await openPage(page, 'itemFrame');
  const item = page.getByTestId('Pions.NotePion#note');
  const field = item.getByRole('textbox', { name: 'Title' });
  const opened = page.getByText('open', { exact: true });

  await item.getByRole('button', { name: 'Dishwasher' }).hover();
  await page.mouse.down();
  // The mouse button is still down here, so the press itself must bring up the field, not the
  // release.
  await expect(field).toBeFocused();
  await page.mouse.up();
  await field.click();
  await page.keyboard.type(' and sink');
  await page.keyboard.press('Enter');
  await expect(item.getByRole('button', { name: 'Dishwasher and sink' })).toBeVisible();
  expect(await opened.count()).toBe(0);

  // With the focus on the item itself Enter does open it, which shows that the count of 0 above
  // could have been otherwise.
  await item.press('Enter');
  await expect(opened).toBeVisible();
});

test('an unread item can be reached by its menu, which lies beside its badge', async ({ page }) => {
  await openPage(page, 'notesAndProducts');
  const note = page.getByTestId('Pions.NotePion#Notes-1');
  await note.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByText('Copy text', { exact: true })).toBeVisible();
});
