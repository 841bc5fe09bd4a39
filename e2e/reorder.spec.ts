/*
 * Seeds three task lists, drags the last one to the top by touch and checks the order before and
 * after a reload. The second check shows that the order was stored and not just drawn.
 */
import { expect, test } from './fixtures';
import { FINGER, settled } from './gallery/hands';
import { makeHome, makePerson, makeTaskList } from './seed';
import { button, signIn, tab } from './steps';

test('task lists are dragged into another order, and stay in it', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  for (const title of ['Garden', 'Cellar', 'Shop']) await makeTaskList(server, anna, home, { title });
  await signIn(page, anna);
  await tab(page, 'Tasks').click();
  // The pattern fits all three titles, so the texts come back in the order on the screen.
  const lists = button(page, /^(Garden|Cellar|Shop)/);
  await expect(lists).toHaveText([/^Garden/, /^Cellar/, /^Shop/]);

  await button(page, 'Reorder').click();
  const shop = page.getByRole('slider', { name: 'Move Shop' });
  await settled(shop);
  // Right after the list has opened a drag moves nothing, and nothing shows when it would.
  await page.waitForTimeout(600);
  const below = (await page.getByRole('slider', { name: 'Move Garden' }).boundingBox())?.y ?? 0;
  // The distance is negative, as the drag goes upwards: with "Garden" at 200 and "Shop" at 320, y
  // is 200 - 320 = -120.
  await FINGER.drag(shop, { y: below - ((await shop.boundingBox())?.y ?? 0), holdFor: 400 });
  await settled(shop);
  await button(page, 'Confirm').click();
  await expect(lists).toHaveText([/^Shop/, /^Garden/, /^Cellar/]);

  await page.reload();
  await expect(lists).toHaveText([/^Shop/, /^Garden/, /^Cellar/]);
});
