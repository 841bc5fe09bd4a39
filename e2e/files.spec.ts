/*
 * Moves, copies and adds items through the app's own screens, then compares what the page shows
 * with what the server holds. A story seeds its people, homes, folders and items on the server
 * first and signs in after that. Some helpers press their way through the move screen and an
 * item's menu, others query the server and boil the answer down to titles by folder. Those queries
 * go to the same server that one story takes down, so it has to run again before the contents are
 * asked for.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePdf } from './sampleFiles';
import { makeFolder, makeHome, makeItem, makePerson, type Person } from './seed';
import { answerAlert, button, chooseFiles, doubleTap, heading, intercept, item, signIn, tab } from './steps';

const HOME = 'Birch Road 12';

type Folder = { title: string | null; pions: { payload?: { title?: string } }[] };

async function readFolders(server: HomeServer, { token }: Person, home: string): Promise<Folder[]> {
  const query = 'query ($home: ID) { cards(homeId: $home, limit: 50) { items { title pions { payload } } } }';
  return (await server.ask(query, { home }, token)).cards.items;
}

/** The titles of the items in each folder that has any. */
async function filed(server: HomeServer, anna: Person, home: string) {
  // An item without a title adds nothing to its list. Folders of the same title would share one
  // key, the last one winning, so at most one filled folder of each title can be told apart.
  const contents = (await readFolders(server, anna, home)).map(({ title, pions }) => [
    title ?? 'untitled',
    pions.flatMap(({ payload }) => payload?.title ?? []),
  ]);
  // Empty folders drop out here: with Pressure in Boiler and nothing in Attic the result is {
  // Boiler: ['Pressure'] }, which is why the exact comparisons below need not mention Attic.
  return Object.fromEntries(contents.filter(([, titles]) => titles?.length));
}

const moveScreen = (page: Page) => page.getByTestId('MovePionScreen');

/**
 * Looks inside the move screen only, so that a button of the same name on a screen beneath it is
 * not pressed.
 */
async function chooseFolder(page: Page, title: string) {
  await moveScreen(page).getByRole('button', { name: title, exact: true }).click();
}

/** The tabs beside the one in view have such a button too. */
const addNewFolder = (page: Page, timeout?: number) =>
  button(page, 'Add new folder').first().click({ timeout });

/**
 * The title must fit a single item on the page, since a click on a locator with two matches fails.
 * The entry is looked for on the whole page, not within the item.
 */
async function openMenu(page: Page, title: string, entry: string) {
  await item(page, title).getByTestId('Pions.GenericPion.BrandPionMenu').click();
  await page.getByText(entry, { exact: true }).click();
}

test('items go from the Files tab, from the inbox and from a folder into old and new folders', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  const boiler = await makeFolder(server, anna, home, 'Boiler');
  await makeFolder(server, anna, home, 'Attic');
  // Without a `card` the item lies in no folder. Only Invoice gets a `source`, and it is filed
  // from its own screen further down.
  const add = (title: string, card?: string, source?: string) =>
    makeItem(server, anna, { home, card, type: 'note', payload: { title, content: 'Text', source } });
  await add('Pressure', boiler);
  await add('Paint');
  await add('Invoice', undefined, 'email');
  const contents = () => filed(server, anna, home);

  await signIn(page, anna);
  await tab(page, 'Files').click();
  await tab(page, 'Notes').click();
  await button(page, 'No folder').click();
  await chooseFolder(page, 'Boiler');
  await button(page, 'Move here').click();
  await button(page, 'Go there').click();
  await expect(heading(page, 'Boiler')).toBeVisible();
  await expect(item(page, 'Paint')).toBeVisible();
  expect(await contents()).toEqual({ Boiler: ['Pressure', 'Paint'] });

  await openMenu(page, 'Pressure', 'Duplicate');
  await addNewFolder(page);
  await expect(moveScreen(page)).toHaveCount(0);
  await expect(item(page, 'Pressure')).toBeVisible();
  // The original stays in Boiler. The copy lies in the folder just made, which has no title yet
  // and therefore counts as 'untitled'.
  expect(await contents()).toEqual({ Boiler: ['Pressure', 'Paint'], untitled: ['Pressure'] });
  await page.goBack();
  await button(page, 'Exit anyway').click();

  await openMenu(page, 'Paint', 'Duplicate');
  await chooseFolder(page, 'Boiler');
  // The second click presses nothing in the folder below.
  await doubleTap(button(page, 'Add here'));
  await expect(item(page, 'Paint')).toHaveCount(2);

  await openMenu(page, 'Pressure', 'Duplicate');
  // A piece from the middle of the title, so the search has to match more than beginnings.
  await page.getByPlaceholder('Search destination').fill('ttic');
  await page.getByTestId('FoundFolders').getByRole('button', { name: 'Attic' }).click();
  await button(page, 'Add here').click();
  await expect(heading(page, 'Boiler')).toBeVisible();
  // Polled, as the heading of Boiler does not tell whether the server has the copy yet. Only Attic
  // is compared, because Boiler holds a second Paint by now.
  await expect.poll(contents).toMatchObject({ Attic: ['Pressure'] });
  await page.goBack();

  await item(page, 'Invoice').click();
  await button(page, 'Save in folder').click();
  await chooseFolder(page, 'Attic');
  await button(page, 'Move here').click();
  await button(page, 'Stay').click();
  await expect(heading(page, 'Files')).toBeVisible();
  // Read once, without polling: the server must have the item by the time the app offers to stay.
  expect(await contents()).toMatchObject({ Attic: ['Pressure', 'Invoice'] });
});

test('who looks for a folder in another home is back in their own afterwards', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  await makeFolder(server, anna, await makeHome(server, anna, 'The cottage'), 'Boathouse');
  for (const title of ['Paint', 'Lamp', 'Oars'])
    await makeItem(server, anna, { home, type: 'note', payload: { title, content: 'Text' } });

  await signIn(page, anna);
  await page.goto(`/?homeId=${home}`);
  await tab(page, 'Files').click();
  // The order matters. The first two ways leave Oars without a folder, so the next round finds its
  // 'No folder' button again; the third files it in the Boathouse and has to come last.
  const waysBack = [
    () => page.goBack(),
    () => button(page, 'Cancel').last().click(),
    async () => {
      await chooseFolder(page, 'Boathouse');
      await button(page, 'Move here').click();
      await button(page, 'Stay').click();
    },
  ];
  for (const leave of waysBack) {
    await tab(page, 'Notes').click();
    await item(page, 'Oars').getByRole('button', { name: 'No folder' }).click();
    await moveScreen(page).getByTestId('SwitchHomeButton').click();
    await page.getByText('The cottage', { exact: true }).last().click();
    // Waits until the other home's folders are there. Otherwise the way back could be taken before
    // the switch had happened, and the story would prove nothing.
    await expect(moveScreen(page).getByRole('button', { name: 'Boathouse', exact: true })).toBeVisible();
    await leave();
    await expect(moveScreen(page)).toHaveCount(0);
  }
  await tab(page, 'Notes').click();
  // Paint exists only in the first home, so seeing it means that the app is back there.
  await expect(item(page, 'Paint')).toBeVisible();
});

test('an item stays in hand until the server has it in its folder', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  const boiler = await makeFolder(server, anna, home, 'Boiler');
  await makeFolder(server, anna, home, 'Attic');
  await makeItem(server, anna, { home, card: boiler, type: 'note', payload: { title: 'Pressure' } });
  const contents = () => filed(server, anna, home);
  const notSaved = page.getByText('problems while saving');

  await signIn(page, anna);
  await page.goto(`/?cardId=${boiler}`);
  await openMenu(page, 'Pressure', 'Move');
  await chooseFolder(page, 'Attic');

  // The server goes down with the move on its way.
  const takeMoves = await intercept(page, 'MovePion', async (route) => {
    // The server must be gone before the request goes on; the other way round it could still take
    // the move.
    await server.kill();
    await route.continue();
  });
  await button(page, 'Move here').click();
  await expect(notSaved).toBeVisible();
  await button(page, 'OK').click();
  // Cancel takes back the choice of Attic here, but the move screen stays: folders are chosen on
  // it further down without opening it again.
  await button(page, 'Cancel').last().click();
  await addNewFolder(page);
  await expect(notSaved).toBeVisible();
  await button(page, 'OK').click();
  await takeMoves();

  await server.start();
  // Neither the move to Attic nor the one to a new folder got through, and the item kept its old
  // place.
  expect(await contents()).toEqual({ Boiler: ['Pressure'] });

  // New folders can be made, but not filled.
  const untitled = async () => (await readFolders(server, anna, home)).filter(({ title }) => !title).length;
  const moveAgain = await intercept(page, 'MovePion', (route) => route.abort());
  for (const _ of ['once', 'again']) {
    // A press that follows the last one too soon counts as its double; once the alert is there, nothing else can be pressed.
    await expect(async () => {
      // The short timeouts let a failed try end soon, as `toPass` runs the block again only after
      // it has thrown. Looking for the alert first avoids a press when the last try's alert was
      // merely late.
      if (!(await notSaved.isVisible())) await addNewFolder(page, 1000);
      await expect(notSaved).toBeVisible({ timeout: 1000 });
    }).toPass();
    await button(page, 'OK').click();
    // Still 1 in the second round: another failed press must not leave another empty folder
    // behind.
    expect(await untitled()).toBe(1);
  }
  await moveAgain();

  await chooseFolder(page, 'Attic');
  await button(page, 'Move here').click();
  await button(page, 'Go there').click();
  await expect(item(page, 'Pressure')).toBeVisible();
  expect(await contents()).toEqual({ Attic: ['Pressure'] });
  // Once the item has gone to Attic, the empty folder from the failed tries goes as well, not
  // necessarily at the same moment.
  await expect.poll(untitled).toBe(0);

  await server.kill();
  await openMenu(page, 'Pressure', 'Duplicate');
  await chooseFolder(page, 'Boiler');
  await button(page, 'Add here').click();
  // Unlike a move, a copy does not keep the screen open until the server has answered: it closes
  // although the server is down, and the alert follows.
  await expect(moveScreen(page)).toHaveCount(0);
  await expect(notSaved).toBeVisible();
});

test('the add button of the Files tab and a link make items there', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);

  await signIn(page, anna);
  await tab(page, 'Files').click();
  // The second click chooses nothing from the sheet, and does not close it.
  await doubleTap(button(page, 'Add'));
  await button(page, 'Add Document').click();
  await chooseFiles(button(page, 'Add from Files'), await makePdf());
  await expect(page.getByTestId(/^PDFSquarePlate/)).toBeVisible();

  // One that cannot be read leaves no empty document.
  await button(page, 'Add').click();
  await button(page, 'Add Document').click();
  // The spread keeps the other fields of the sample PDF and replaces its content alone, so the
  // choosing works as before and the reading fails.
  await chooseFiles(button(page, 'Add from Files'), { ...(await makePdf()), buffer: Buffer.from('') });
  await answerAlert(page, 'cannot be read');
  const query = 'query ($home: ID) { pions(homeId: $home, cardless: true) { count } }';
  // The one item counted is the document added first. Polling allows for an item that is made for
  // the unreadable file and then taken away again.
  await expect.poll(async () => (await server.ask(query, { home }, anna.token)).pions.count).toBe(1);

  await button(page, 'Add').click();
  await page.getByTestId('DYNAMIC_PICKER').getByRole('button', { name: 'Brand' }).click();
  await expect(page.getByTestId('CardScreen')).toHaveCount(1);

  // The address alone names the tab and the action, so the recorder has to open without a press.
  await page.goto('/?tab=Information&action=addVideo');
  await expect(page.getByTestId('RecordVideo')).toBeVisible();
});
