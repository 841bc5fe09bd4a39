/*
 * Changes two items that exist already: an album gets a picture from the device, and a link gets a
 * new address. Both are seeded on the server, edited through the page and read back from the
 * server, so the result is known to be stored and not merely shown.
 */
import { expect, test } from './fixtures';
import { makeFolder, makeHome, makeItem, makePerson } from './seed';
import { button, chooseFiles, signIn } from './steps';

/**
 * One query serves both kinds. Each fragment adds its fields just for its own type, so a link
 * answers with `url` alone and can be compared exactly.
 */
const READ = `query ($id: ID) {
  pion(id: $id) { ... on PhotoPion { photos { id } } ... on UrlPion { url } }
}`;

test('an album takes a picture of the device, and a link a new address', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const add = (type: string, payload: object) => makeItem(server, anna, { home, card, type, payload });
  const album = await add('photo', { title: 'The tap' });
  const link = await add('url', { title: 'Spare parts', url: 'old.example' });
  const read = async (id: string) => (await server.ask(READ, { id }, anna.token)).pion;

  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  const photos = page.getByTestId(`Pions.PhotoPion#${album}`);
  await photos.getByRole('button', { name: 'Add photos' }).click();
  await chooseFiles(button(page, 'Files').last(), 'e2e/gallery/qrCode.png');
  await expect(photos.getByRole('button', { name: 'Photo 1', exact: true })).toBeVisible();
  expect((await read(album)).photos).toHaveLength(1);

  const item = page.getByTestId(`Pions.URLPion#${link}`);
  const address = item.getByRole('textbox', { name: 'Enter web address' });
  await item.getByText('old.example').hover();
  // The mouse button stays down during the focus check, so the field has to take the focus on the
  // press and not first on the release.
  await page.mouse.down();
  await expect(address).toBeFocused();
  await page.mouse.up();
  await address.fill('new.example');
  await address.press('Enter');
  await expect(item.getByRole('progressbar')).toHaveCount(0);
  await expect.poll(() => read(link)).toEqual({ url: 'new.example' });
});
