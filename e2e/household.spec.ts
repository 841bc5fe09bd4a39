/*
 * Plays one long story with two members of the same home: Anna acts on `page`, while `bo`, a
 * second page, is mostly watched for what arrives there. The helpers before the test each take a
 * page and carry out one sequence of gestures, so the test can list some of them as data and loop
 * over them. The steps share one server and one folder, which is filled, renamed, moved, shared
 * and deleted in turn, so a stage needs the state that the one before it has left.
 */
import { type Locator, mergeTests, type Page } from '@playwright/test';
import { expect, test as story } from './fixtures';
import { paperCamera, showScene } from './gallery/paperCamera';
import { makePdf, makePhoto } from './sampleFiles';
import { addMember, attachFile, makeFolder, makeHome, makeItem, makePerson } from './seed';
import {
  addEvent,
  addTask,
  addToFolder,
  button,
  chooseFiles,
  folderMenu,
  heading,
  item,
  signIn,
  tab,
  titleField,
} from './steps';

const test = mergeTests(story, paperCamera);
test.use({ permissions: ['camera', 'microphone', 'clipboard-read', 'clipboard-write'] });

async function makeTaggedFolder(page: Page, tag: string, title: string) {
  await tab(page, 'Folders').tap();
  await button(page, 'Add').tap();
  await page.getByTestId('DYNAMIC_PICKER').getByRole('button', { name: tag }).tap();
  await titleField(page).fill(title);
  await titleField(page).press('Enter');
  await expect(heading(page, title)).toBeVisible();
}

async function addPhoto(page: Page) {
  await addToFolder(page, 'Images');
  await button(page, 'Take picture').tap();
  await button(page, 'Use the photos').tap();
}

async function addScan(page: Page) {
  await addToFolder(page, 'Document & Scan');
  // The page captures itself.
  await expect(button(page, 'Scan more pages')).toBeVisible();
  await button(page, 'Done').tap();
}

async function addFile(page: Page) {
  await addToFolder(page, 'Document & Scan');
  await chooseFiles(button(page, 'Add from Files'), await makePdf());
}

async function addLink(page: Page) {
  await addToFolder(page, 'Link');
  const address = page.getByRole('textbox', { name: 'Enter web address' });
  await address.fill('tiles.example');
  await address.press('Enter');
}

async function addFilm(page: Page) {
  await addToFolder(page, 'Video');
  await button(page, 'Record a video').tap();
  // Both taps go to a button of the same name; `last()` takes the one latest in the page, as the
  // first may still be there.
  await button(page, 'Record a video').last().tap();
  // Gives the film some length before it is stopped. The check has to catch this reading while it
  // stands, as the timer runs on.
  await expect(page.getByRole('timer')).toHaveText('0:03');
  await button(page, 'Stop recording').tap();
}

async function rename(page: Page, title: string) {
  await titleField(page).fill(title);
  await titleField(page).press('Enter');
}

async function chooseInMenu(page: Page, menu: Locator, line: string) {
  await menu.tap();
  await page.getByTestId('PopupSheet').getByText(line, { exact: true }).tap();
}

/**
 * An item's accessible name ends in a comma and its title. The leading comma keeps titles apart:
 * `, Paint` is not found in a name that ends in `, Old Paint`.
 */
const itemMenu = (page: Page, title: string) =>
  item(page, `, ${title}`).getByRole('button', { name: 'Menu' });

/** The newest item of the open folder is moved up, gets another title and is deleted, while `other` looks on. */
async function handleItem(page: Page, other: Page, title: string) {
  // A locator is looked up anew at each check, so `last` is whichever item stands at the end by
  // then. That shows the move: first the name ends in the title, after 'Up' another item is last.
  // The folder must therefore hold at least one other item.
  const last = item(other, /./).last();
  await expect(last).toHaveAccessibleName(new RegExp(`, ${title}$`));
  await chooseInMenu(page, itemMenu(page, title), 'Up');
  await expect(last).not.toHaveAccessibleName(new RegExp(`, ${title}$`));

  await chooseInMenu(page, itemMenu(page, title), 'Title');
  await rename(page, `Old ${title}`);
  // Seen first and counted as zero later. Without the first check the zero could pass just because
  // the new title had not arrived yet.
  const renamed = item(other, `, Old ${title}`);
  await expect(renamed).toBeVisible();

  await chooseInMenu(page, itemMenu(page, `Old ${title}`), 'Delete');
  await button(page, 'Delete').tap();
  await expect(renamed).toHaveCount(0);
}

async function switchHome(page: Page, title: string) {
  await heading(page, 'Folders').tap();
  await page.getByText(title).last().tap();
  // The app cannot be used until the home is there.
  await expect(page.getByTestId('ActionOverlay')).toHaveCount(0);
}

/**
 * `taken` must be the title of another folder in the home, or the offer to go there does not come;
 * the test seeds 'Cellar' for this.
 */
async function renameFolder(page: Page, title: string, taken: string, free: string) {
  await heading(page, title).getByRole('button').tap();
  await rename(page, taken);
  await expect(page.getByText(`or go to ${taken}`)).toBeVisible();
  await button(page, 'Edit title').tap();
  await rename(page, free);
}

test('a household fills a folder, moves it, shares it and deletes it, and each step reaches the other member', async ({
  page,
  browser,
  server,
  film,
}) => {
  const [anna, member] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, 'Birch Road 12');
  const cottage = await makeHome(server, anna, 'The cottage');
  // Bo joins both homes, because he has to follow the folder when it moves to the cottage.
  for (const id of [home, cottage]) await addMember(server, anna, id, member);
  await makeFolder(server, anna, home, 'Cellar');
  await showScene(film, { shift: 0 });
  // Bo has the folder list open before Anna makes anything, so what he sees has to reach a page
  // that is already running.
  const bo = await browser.newPage({ baseURL: server.url });
  await signIn(bo, member);
  await tab(bo, 'Folders').tap();
  await signIn(page, anna);

  await makeTaggedFolder(page, 'Room', 'Kitchen');
  await button(bo, 'Kitchen').tap();
  await expect(heading(bo, 'Kitchen')).toBeVisible();

  // Each row holds an action, the kind that is counted on Bo's page and the total of that kind
  // afterwards. The totals run on, so the order of rows matters: a scan makes 'Document' 1, and
  // the file after it makes it 2.
  for (const [add, kind, count] of [
    [addPhoto, 'Images', 1],
    [addPhoto, 'Images', 2],
    [addScan, 'Document', 1],
    [addFile, 'Document', 2],
    [addLink, 'Link', 1],
    [addFilm, 'Video', 1],
    [(page: Page) => addEvent(page, 'New floor'), 'Timeline event', 1],
  ] as const) {
    await add(page);
    await expect(item(bo, new RegExp(kind)), add.name).toHaveCount(count);
  }
  await addTask(page, 'Order tiles');
  await expect(page.getByText('Order tiles')).toBeVisible();

  await renameFolder(page, 'Kitchen', 'Cellar', 'New kitchen');
  await expect(heading(bo, 'New kitchen')).toBeVisible();
  await button(page, 'Birch Road 12').tap();
  await button(page, 'New kitchen').tap();
  // The others hear of a task when they open its folder.
  await button(bo, 'Birch Road 12').tap();
  await button(bo, 'New kitchen').tap();
  await expect(bo.getByText('Order tiles')).toBeVisible();

  // A long list holds only what is near. Whether the last rows are, must not hang on how busy the machine is.
  for (const member of [page, bo]) {
    // The wheel acts where the mouse is, so the pointer goes over the list first.
    await item(member, 'Timeline event').hover();
    await member.mouse.wheel(0, 2000);
  }

  // The folder that has the title already.
  const card = await makeFolder(server, anna, home, 'New kitchen');
  // Seeded on the server and not through the page. `handleItem` deletes each one before the next
  // is made, so the new item is the last one every time.
  for (const [type, payload] of [
    ['note', { title: 'Paint', content: 'White' }],
    ['brand', { title: 'Oven', brand: 'Nordvent', model: 'NV-300' }],
    ['receipt', { title: 'Tools', vendor: 'Nails & Co' }],
    ['typePlate', { title: 'Plate' }],
  ] as const) {
    const id = await makeItem(server, anna, { home, card, type, payload });
    if (type === 'receipt' || type === 'typePlate') await attachFile(server, anna, id, await makePhoto());
    await handleItem(page, bo, payload.title);
  }

  await button(bo, 'Back').tap();
  const tile = button(bo, 'New kitchen');
  // Kept from before the change, so the check is that Bo's tile gets another picture, not which
  // one.
  const before = await tile.locator('img').last().getAttribute('src');
  await page.getByTestId('CardHeaderCarousel').press('ArrowRight');
  await page.getByText('Use as Cover photo').tap();
  await expect(tile.locator('img').last()).not.toHaveAttribute('src', before ?? '');

  await chooseInMenu(page, folderMenu(page), 'Move');
  await page.getByText('The cottage').last().tap();
  await button(page, 'Move').tap();
  // Bo's list still shows the first home, so the missing tile tells that the move has reached him
  // before both pages switch.
  await expect(tile).toHaveCount(0);
  for (const one of [page, bo]) await switchHome(one, 'The cottage');

  for (const one of [page, bo]) await button(one, 'New kitchen').tap();
  await chooseInMenu(page, folderMenu(page), 'Share');
  await button(page, 'Everything').tap();
  await expect(page.getByRole('alert', { name: /copied/i })).toBeVisible();
  // A page made by the browser has a context of its own and shares no session with Anna or Bo, so
  // the copied link alone has to open the folder.
  const stranger = await browser.newPage();
  await stranger.goto(await page.evaluate(() => navigator.clipboard.readText()));
  await expect(heading(stranger, 'New kitchen')).toBeVisible();
  await expect(stranger.getByRole('img')).toHaveCount(2);

  await chooseInMenu(page, folderMenu(page), 'Delete');
  await button(page, 'Delete').tap();
  // Bo's notice shows that the deletion has gone through the server; a stranger who reloaded
  // earlier could still be given the folder.
  await expect(bo.getByText('New kitchen is no longer here')).toBeVisible();
  await stranger.reload();
  await expect(heading(stranger, 'New kitchen')).toHaveCount(0);
});
