/*
 * Scans three pages into a folder while the server is down, stores them once it is back, and looks
 * at the result as a second member of the household. The membership has to be in place before that
 * member signs in.
 */
import { mergeTests, type Page } from '@playwright/test';
import { expect, test as story } from './fixtures';
import { paperCamera, showScene } from './gallery/paperCamera';
import { addMember, makeFolder, makeHome, makePerson, type Person } from './seed';
import { button, heading, signIn, tab } from './steps';

const test = mergeTests(story, paperCamera);

async function openFolder(page: Page, person: Person, title: string) {
  await signIn(page, person);
  await tab(page, 'Folders').tap();
  await button(page, new RegExp(`^${title}`))
    .first()
    .tap();
  await expect(heading(page, title)).toBeVisible();
}

test('three scanned pages become one document in the folder, which the household sees', async ({
  page,
  browser,
  server,
  film,
}) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolder(server, anna, home, 'Boiler');
  await addMember(server, anna, home, bo);
  await showScene(film, { shift: 0 });

  await openFolder(page, anna, 'Boiler');
  // An open app has all that finds a page, also while the server is updated.
  await expect(button(page, 'Add file')).toBeVisible();
  // From here to the restart, the camera and the page finder must work with what the app has
  // already loaded.
  await server.kill();
  await button(page, 'Add file').tap();
  await page.getByText('Document & Scan').tap();
  // Each page captures itself.
  const more = button(page, 'Scan more pages');
  // The button hides during a capture and returns after it. Seeing both keeps the next press from
  // falling into the capture before; with the first page, two rounds make three.
  for (const caption of ['2 of 2', '3 of 3']) {
    await more.tap();
    await expect(more).toBeHidden();
    await expect(more).toBeVisible();
    await expect(page.getByText(caption)).toBeVisible();
  }
  await server.start();
  await button(page, 'Done').tap();
  await expect(page.getByText('3 pages')).toBeVisible();

  // A page with a context of its own, so Bo's sign-in does not touch Anna's.
  const elsewhere = await browser.newPage({ baseURL: server.url });
  await openFolder(elsewhere, bo, 'Boiler');
  await expect(elsewhere.getByText('3 pages')).toBeVisible();
  await elsewhere.close();
});
