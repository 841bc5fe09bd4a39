/*
 * Tries both lock settings in a browser: the one for the app start is refused and stays off, the
 * other covers the page while it is hidden. A dialog that is open at that moment serves as the
 * probe, since it has to vanish under the cover and be back once the page is visible.
 */
import { expect, test } from './fixtures';
import { addMember, makeHome, makePerson } from './seed';
import { button, heading, signIn, turn } from './steps';

test('a browser cannot be locked, but covers a hidden page, dialogs and all', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const bo = await makePerson(server, 'Bo');
  // The home is Bo's and Anna is merely added to it, which is why her attempt to invite ends in
  // the dialog that names Bo.
  await addMember(server, bo, await makeHome(server, bo, 'Birch Road 12'), anna);
  await signIn(page, anna);
  await button(page, 'Account').click();
  await button(page, /^App lock/).click();
  await page.getByRole('switch', { name: 'On app start' }).click();
  await expect(page.getByText('does not support App Lock')).toBeVisible();
  await button(page, 'Ok').click();
  await expect(page.getByRole('switch', { name: 'On app start' })).not.toBeChecked();
  await page.getByRole('switch', { name: 'In app switcher' }).click();
  await button(page, 'Activate').click();
  await button(page, 'Back').click();

  await button(page, 'Home settings').click();
  await button(page, 'Invite').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await turn(page, 'hidden');
  await expect(heading(page, 'Vorla is locked')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // The cover has to hold for keys too: Tab must not bring the focus to a button of the page
  // beneath.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button').and(page.locator(':focus'))).toHaveCount(0);

  await turn(page, 'visible');
  await expect(page.getByRole('alertdialog')).toContainText('Only Bo can invite');
});
