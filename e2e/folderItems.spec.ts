/*
 * Drives the contents of one folder through the browser, against a server that a test can kill and
 * start again. A test first seeds people, a home and folders on the server, then signs Anna in,
 * opens the folder by its `cardId` in the address and works on the page as she would. What the
 * page shows is checked with locators, and the first test also asks the server, so that a change
 * seen on screen is known to be stored. Seeding has to come before the page is opened, except
 * where a change is meant to arrive while Anna is looking.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { addMember, makeFolder, makeHome, makeItem, makePerson, type Person, readTasks } from './seed';
import {
  addToFolder,
  answerAlert,
  answerOf,
  button,
  folderMenu,
  heading,
  inView,
  item,
  signIn,
} from './steps';

/**
 * Looks inside the sheet alone, since a title such as "Pressure" also stands in the folder behind
 * it.
 */
const inSheet = (page: Page, title: string) => page.getByTestId('PionSuggestions').getByText(title);

/**
 * Call this before the step that sends the request and await it afterwards, because an event that
 * has already passed is not seen. The operation is found by its name in the posted body, and a
 * request without a body does not match.
 */
const failureOf = (page: Page, operation: string) =>
  page.waitForEvent('requestfailed', (request) => Boolean(request.postData()?.includes(operation)));

async function itemsIn(server: HomeServer, { token }: Person, id: string): Promise<string[]> {
  const query = 'query ($id: ID) { card(id: $id) { pions { payload } } }';
  const { pions } = (await server.ask(query, { id }, token)).card;
  // Keeps the order of the server's answer, which the callers compare too. An item without payload
  // or title becomes undefined and so fails the comparison instead of throwing here.
  return pions.map(({ payload }: { payload?: { title?: string } }) => payload?.title);
}

test('things come into a folder from the sheet and the inbox, are shared and deleted', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Boiler');
  // Without a folder `card` is undefined and the note belongs to the home alone, which is how the
  // three later notes get into the inbox.
  const add = (title: string, folder?: string) =>
    makeItem(server, anna, { home, card: folder, type: 'note', payload: { title, content: 'Text' } });
  for (const title of ['Pressure', 'Service']) await add(title, card);
  for (const title of ['Filter', 'Valve', 'Hose']) await add(title);
  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);

  await addToFolder(page, 'Tasks');
  // The locator matches only while the field has the focus, so the two checks after Enter also
  // prove that the next task could be typed at once.
  const newTask = page.getByPlaceholder('Write new task').and(page.locator(':focus'));
  await newTask.fill('Bleed the radiators');
  await newTask.press('Enter');
  await expect(newTask).toHaveValue('');
  await expect(newTask).toBeInViewport({ ratio: 1 });
  await newTask.blur();
  // The server is asked repeatedly, as the save may still be under way after the blur. An array in
  // `toMatchObject` must also have the same length, so a second, empty task would fail here.
  await expect
    .poll(() => readTasks(server, anna, home))
    .toMatchObject([{ title: 'Bleed the radiators', cards: ['Boiler'] }]);

  await button(page, 'Add file').click();
  await button(page, 'Fetch from Inbox, 3').click();
  // "Hose" stays behind, so the list below shows that the chosen notes come in and the rest of the
  // inbox does not.
  for (const title of ['Filter', 'Valve']) await inSheet(page, title).click();
  await button(page, 'Done').click();
  await expect(item(page, 'Valve')).toBeInViewport();
  expect(await itemsIn(server, anna, card)).toEqual(['Pressure', 'Service', 'Filter', 'Valve']);

  await folderMenu(page).click();
  await page.getByText('Share', { exact: true }).click();
  await button(page, 'Selected').click();
  // Pressing a title here takes it out of what is shared: the public page must hold "Valve" but
  // not "Pressure".
  await inSheet(page, 'Pressure').click();
  const answer = answerOf(page, 'createTemporaryCardAccess');
  await button(page, 'Done').click();
  const { cardPublicUrl } = (await (await answer).json()).data.createTemporaryCardAccess;
  // Fetched from the test process and not from the page, so Anna's session in the browser plays no
  // part.
  const shared = await (await fetch(cardPublicUrl)).text();
  expect(shared).toContain('Valve');
  expect(shared).not.toContain('Pressure');

  const remove = async () => {
    await item(page, 'Valve').getByTestId('Pions.GenericPion.BrandPionMenu').click();
    await page.getByText('Delete', { exact: true }).click();
    await button(page, 'Delete').click();
  };
  const failure = failureOf(page, 'DeletePion');
  await server.kill();
  await remove();
  await failure;
  await answerAlert(page, 'Not saved');
  // After the failed deletion the note must stand there again with its text, in full view. The
  // same steps are then repeated with the server running.
  await expect(item(page, 'Valve').getByText('Text')).toBeInViewport({ ratio: 1 });
  await server.start();
  await remove();
  await expect(item(page, 'Valve')).toHaveCount(0);
  expect(await itemsIn(server, anna, card)).toEqual(['Pressure', 'Service', 'Filter']);
});

test('the menu of an item closes when a notice leads to another folder', async ({ page, server }) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, 'Birch Road 12');
  await addMember(server, anna, home, bo);
  const [kitchen, garage] = [
    await makeFolder(server, anna, home, 'Kitchen'),
    await makeFolder(server, anna, home, 'Garage'),
  ];
  // Bo makes the notes, so that to Anna they are the work of somebody else.
  const add = (card: string, title: string) =>
    makeItem(server, bo, { home, card, type: 'note', payload: { title } });
  await add(kitchen, 'Paint');
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);
  await item(page, 'Paint').getByTestId('Pions.GenericPion.BrandPionMenu').click();
  await expect(page.getByTestId('PION_PICKER')).toBeVisible();

  // Comes while Anna has the menu open in the other folder. Made any earlier, the note would not
  // test that following its notice closes that menu.
  await add(garage, 'Tyres');
  await page.getByRole('log').getByRole('button', { name: 'Tyres' }).click();
  await expect(page.getByTestId('PION_PICKER')).toBeHidden();
  await expect(inView(page, item(page, 'Tyres'))).toHaveCount(1);
});

test('a folder suggests what to do, and new folders that belong to it', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const query =
    'mutation ($home: ID, $tags: JSON) { createCard(home: $home, title: "Kitchen", tags: $tags) { id } }';
  const card = (await server.ask(query, { home, tags: [{ title: 'Item' }] }, anna.token)).createCard.id;
  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);

  const todo = page.getByRole('group', { name: 'BRAND AND MODEL' });
  await todo.getByRole('button', { name: 'Add', exact: true }).click();
  await expect(todo).toHaveCount(0);
  await page.getByText('Enter manually').click();
  await expect(page.getByTestId('PionList')).toBeHidden();
  await page.goBack();

  const failure = failureOf(page, 'CreateCard');
  await server.kill();
  await button(page, 'Add Oven').click();
  await failure;
  // The suggestion must outlast the failed request, since the test presses the same button again
  // once the server runs.
  await expect(button(page, 'Add Oven')).toBeVisible();
  await server.start();
  await button(page, 'Add Oven').click();
  await expect(heading(page, 'TAGGED WITH KITCHEN')).toBeVisible();
  await expect(button(page, 'Add Oven')).toHaveCount(0);
  await expect(page.getByText('Oven')).toBeVisible();
});
