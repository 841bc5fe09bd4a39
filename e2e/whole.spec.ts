/*
 * One long story takes a home from its first sign-up to a second member who finds a receipt in it.
 * The steps build on each other: they share `page`, and each starts on the screen where an earlier
 * one left it, so they can be neither reordered nor run alone. Anna acts in `page`, while the
 * neighbour and Bo get browser contexts of their own. The many rooms are made directly on the
 * server.
 */
import { mergeTests } from '@playwright/test';
import { expect as expectSoon, test as story } from './fixtures';
import { paperCamera, showScene } from './gallery/paperCamera';
import { makeFolders, makeItem, PASSWORD, signInElsewhere } from './seed';
import {
  addEvent,
  addTask,
  addToFolder,
  button,
  createHome,
  folderMenu,
  heading,
  invite,
  item,
  signUp,
  tab,
  titleField,
} from './steps';

const test = mergeTests(story, paperCamera);
// Granted beforehand, as nobody answers a prompt here: the camera scans the receipt, and the
// clipboard carries the link from Anna to the neighbour.
test.use({ permissions: ['camera', 'clipboard-read', 'clipboard-write'] });

const ANNA = 'anna@example.com';
const BO = 'bo@example.com';
/** Pictures, mails and news of others pass through here, and each may take its time on a busy machine. */
const expect = expectSoon.configure({ timeout: 30_000 });

test('Anna records her boiler, a neighbour looks at the folder, and Bo finds the receipt on his phone', async ({
  page,
  browser,
  server,
  film,
}) => {
  await test.step('Anna signs up and makes a home', async () => {
    await page.goto('/');
    await signUp(page, ANNA, 'Anna');
    await page.getByPlaceholder('Last name').press('Enter');
    await createHome(page, 'Birch Road 12');
  });

  await test.step('she scans the receipt of the boiler into a new folder', async () => {
    // The paper has to be in view before the scanner opens, because no press triggers the capture.
    await showScene(film, { shift: 0, text: ['Corner Shop', 'Boiler', 'Total 1.234,50'] });
    await tab(page, 'Folders').tap();
    await button(page, 'Add').tap();
    await page.getByTestId('DYNAMIC_PICKER').getByRole('button', { name: 'Item' }).tap();
    await titleField(page).fill('Boiler');
    await titleField(page).press('Enter');
    // It comes last, and moves the button below it.
    await expect(page.getByRole('group', { name: 'BRAND AND MODEL' })).toBeVisible();
    await addToFolder(page, 'Receipt');
    await button(page, 'Ok').tap();
    // The page captures itself.
    await expect(button(page, 'Scan more pages')).toBeVisible();
    await button(page, 'Done').tap();
    await button(page, 'Tap receipt or Enter').tap();
    // Typed by hand, so the later steps don't depend on what is read from the paper. The folder,
    // the neighbour's page and Bo's search all look for this store.
    await page.getByRole('textbox', { name: 'Store' }).fill('Corner Shop');
    await button(page, 'Back').tap();
    await expect(item(page, /^Receipt/)).toContainText('Corner Shop');
  });

  await test.step('and adds a note, an event and a task', async () => {
    await addToFolder(page, 'Note');
    await page.getByRole('textbox', { name: 'Add note' }).fill('Refill at 1 bar');
    // The note is left without any press to save, and its text must still show in the folder.
    await page.goBack();
    await expect(item(page, /^Note/)).toContainText('Refill at 1 bar');

    await addEvent(page, 'New boiler');
    await addTask(page, 'Book a service');
    for (const text of ['New boiler', 'Book a service']) await expect(page.getByText(text)).toBeVisible();
  });

  await test.step('a neighbour opens the link to the folder, without an account', async () => {
    await page.goBack();
    await tab(page, 'Items').tap();
    await button(page, 'Boiler').tap();
    await folderMenu(page).tap();
    await page.getByText('Share', { exact: true }).tap();
    await button(page, 'Everything').tap();
    await expect(page.getByRole('alert', { name: /copied/i })).toBeVisible();
    // `browser.newPage` opens a context of its own, without Anna's session or storage. Closing the
    // page closes that context too.
    const neighbour = await browser.newPage();
    await neighbour.goto(await page.evaluate(() => navigator.clipboard.readText()));
    await expect(heading(neighbour, 'Boiler')).toBeVisible();
    for (const text of ['Corner Shop', 'Refill at 1 bar', 'New boiler'])
      await expect(neighbour.getByText(text)).toBeVisible();
    await neighbour.close();
  });

  await test.step('in a year the home comes to hold so much that it offers a search', async () => {
    const anna = await signInElsewhere(server, ANNA);
    const { homes } = await server.ask('{ homes { id } }', {}, anna.token);
    const home = homes[0].id;
    // "Room 0" to "Room 9", used once for folders and once for notes.
    const rooms = Array.from({ length: 10 }, (_, place) => `Room ${place}`);
    await makeFolders(server, anna, home, rooms);
    for (const title of rooms) await makeItem(server, anna, { home, type: 'note', payload: { title } });
  });

  await test.step('Bo signs up from the mail that invites him, and finds the receipt', async () => {
    // The step before worked only through the server, so Anna's page still shows the folder she
    // shared.
    await page.goBack();
    await invite(page, BO, 'Bo');
    const phone = await browser.newContext();
    const mail = await phone.newPage();
    await mail.goto(await server.printedLink(BO, '/public/invitation/'));
    // The wait for the new page is set up before the click, since a page that opened earlier than
    // the wait would be missed. Both pages belong to one context and so share their storage.
    const [bo] = await Promise.all([phone.waitForEvent('page'), mail.getByRole('link').click()]);
    await signUp(bo, BO, 'Bo');
    await bo.getByPlaceholder('Last name').press('Enter');
    await mail.getByLabel('Password').fill(PASSWORD);
    await button(mail, 'Confirm').click();
    await button(bo, 'Accept').click();
    await expect(heading(bo, 'Birch Road 12')).toBeVisible();

    await button(bo, 'Search').click();
    // The keys go to whatever has the focus, so the search must focus its field by itself.
    // "corner" is found through the store "Corner Shop", as neither "Receipt" nor "Boiler"
    // contains it.
    await bo.keyboard.type('corner');
    await bo.getByTestId('SearchScreen').getByRole('group', { name: 'Receipt' }).click();
    await expect(heading(bo, 'Boiler')).toBeVisible();
    await phone.close();
  });
});
