/*
 * Checks links inside a text, and copying and pasting with and without the browser's clipboard
 * interface. What the page does is read from a list kept in the page or from its result line.
 */
import { expect } from '../fixtures';
import { DESKTOP, openPage, test } from './fixtures';

test.use(DESKTOP);

test('a link opens once, by mouse or by key, and what lies around it is not pressed', async ({ page }) => {
  await openPage(page, 'links');
  const opened = await page.evaluateHandle(() => {
    const addresses: unknown[] = [];
    // No window is opened; the addresses are only noted, in order, so a link that opened twice
    // would show up as a third entry.
    Object.assign(window, { open: (address: string) => addresses.push(address) });
    return addresses;
  });
  await page.getByRole('link', { name: 'vorla.example' }).click();
  await page.getByRole('link', { name: 'www.example.com' }).press('Enter');

  await expect
    .poll(() => opened.jsonValue())
    .toEqual(['https://vorla.example/manual?page=2', 'http://www.example.com']);
  await expect(page.getByTestId('result')).not.toContainText('note');
});

test('on plain http a text is copied all the same, and the field keeps its focus', async ({ page }) => {
  // Must run before the page's own scripts. `navigator.clipboard` is then undefined, as browsers
  // leave it outside a secure context.
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'clipboard'));
  await openPage(page, 'links');
  const field = page.getByLabel('Paste here');
  await field.click();
  await page.getByRole('button', { name: 'Copy' }).click();
  await expect(page.getByTestId('result')).toHaveText('copied [true]');
  // The key goes to whatever has the focus, so this proves both that the text was copied and that
  // the field was not left.
  await page.keyboard.press('ControlOrMeta+V');
  await expect(field).toHaveValue('Åsa\nKitchen');

  await page.getByRole('button', { name: 'Paste' }).click();
  await expect(page.getByTestId('result')).toHaveText('read [null]');
});
