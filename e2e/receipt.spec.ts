/*
 * Scans receipts with a staged camera picture, or seeds them on the server, then edits, moves and
 * deletes them by touch. A story starts with begin, which returns the seeded ids and a reader of
 * the server's receipts; scanReceipt then leaves a two-page receipt open while its requests are
 * under way. From that point the tests cut the server off, hold requests or close the page, and
 * compare what is finally stored.
 */
import { mergeTests, type Page } from '@playwright/test';
import { expect, test as story } from './fixtures';
import { paperCamera, showScene } from './gallery/paperCamera';
import type { HomeServer } from './homeServer';
import { makePhoto } from './sampleFiles';
import { attachFile, makeFolder, makeHome, makeItem, makePerson, type Person } from './seed';
import { addToFolder, button, heading, intercept, signIn, tab } from './steps';

/**
 * Joins the fixtures of both, so that one story can ask for the server and the film together.
 */
const test = mergeTests(story, paperCamera);

/**
 * The words drawn on the paper. Their places are listed below, so a change of text or layout has
 * to be made in both.
 */
const TEXT = ['Corner Shop', '2024-05-06', 'Total 1.234,50'];
/** Where a word stands on the scanned page, each way from 0 to 1. */
const WORDS = { Corner: [0.16, 0.285], Shop: [0.34, 0.285], '1.234,50': [0.36, 0.445] } as const;

/**
 * Scales the shares to the picture as it is laid out now. With the picture at (20, 100) and 300 by
 * 400 in size, "Corner" is tapped at x = 20 + 0.16 × 300 = 68 and y = 100 + 0.285 × 400 = 214.
 */
async function tapWord(page: Page, word: keyof typeof WORDS) {
  const picture = page.getByRole('group', { name: 'Receipt' }).first().locator('img').first();
  const { x, y, width, height } = (await picture.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const [across, down] = WORDS[word];
  await page.touchscreen.tap(x + across * width, y + down * height);
}

type Receipt = { payload: { [fact: string]: unknown }; cardInfo?: { title: string } | null; pages: object[] };

/** The home's receipts as the server has them. */
async function readReceipts(server: HomeServer, { token }: Person, home: string) {
  const query = `query ($home: ID) { pions(homeId: $home, type: receipt) { items {
    payload cardInfo { title } ... on ReceiptPion { pages { id } }
  } } }`;
  const items: Receipt[] = (await server.ask(query, { home }, token)).pions.items;
  // Facts that are not set become undefined, which toEqual treats like a missing key. An expected
  // receipt can thus simply leave out its amount or its folder.
  return items.map(({ payload: { vendor, amount }, cardInfo, pages }) => ({
    vendor,
    amount,
    folder: cardInfo?.title,
    pages: pages.length,
  }));
}

/** Anna has signed in, and her home has these folders. */
async function begin(page: Page, server: HomeServer, ...titles: string[]) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const folders = [];
  // Made one after the other, so that the ids stand in the order of the titles and `folders[0]`
  // belongs to the first.
  for (const title of titles) folders.push(await makeFolder(server, anna, home, title));
  await signIn(page, anna);
  return { anna, home, folders, receipts: () => readReceipts(server, anna, home) };
}

async function openKitchen(page: Page) {
  await tab(page, 'Folders').tap();
  await button(page, /^Kitchen/)
    .first()
    .tap();
}

/** Ends as the first request leaves whose kind or text is this. */
async function scanReceipt(page: Page, film: string, awaited = /^multipart/) {
  // The scene is laid before the camera opens, as the pages are captured without a press on any
  // shutter.
  await showScene(film, { shift: 0, text: TEXT });
  await openKitchen(page);
  await addToFolder(page, 'Receipt');
  await button(page, 'Ok').tap();
  const more = button(page, 'Scan more pages');
  await more.tap();
  // The button goes away while the next page is awaited. Together with the caption below, this
  // makes sure that there are two pages before "Done".
  await expect(more).toBeHidden();
  await expect(page.getByText('2 of 2')).toBeVisible();
  // Content type and body are joined into one text. The default pattern is anchored and so looks
  // at the type, as in "multipart/form-data; …", while a pattern such as /CreatePion/ finds its
  // word in the body.
  const sent = page.waitForRequest((request) =>
    awaited.test(`${request.headers()['content-type']} ${request.postData()}`),
  );
  await button(page, 'Done').tap();
  await sent;
}

async function moveReceipt(page: Page, from: string, to: string) {
  // The header shows the folder too.
  await button(page, from).last().tap();
  const field = page.getByTestId('TaggingOverlay.TagTextField');
  // The same steps serve both cases: the name of an existing folder moves the receipt there, and
  // an unknown one, like "Car", makes the folder as well.
  await field.fill(to);
  await field.press('Enter');
}

test('a scanned receipt gets its facts from the words on it, and moves to an old and a new folder', async ({
  page,
  server,
  film,
}) => {
  const { receipts } = await begin(page, server, 'Kitchen', 'Boiler');
  await scanReceipt(page, film);

  // This date is offered as soon as the words are known.
  await button(page, 'Purchase date').tap();
  await button(page, '6 May 2024').tap();
  // No field is chosen before these taps, yet the words end up as the store. The second is added
  // to the first, so each has to show before the next tap: "Corner", then "Corner Shop".
  for (const word of ['Corner', 'Shop'] as const) {
    await tapWord(page, word);
    await expect(button(page, word === 'Shop' ? 'Corner Shop' : word)).toBeVisible();
  }
  await button(page, 'Store').tap();
  await expect(page.getByRole('textbox')).toBeFocused();
  await button(page, 'Amount').tap();
  // The paper writes the amount with a point for thousands and a comma for decimals. It is read as
  // 1234.5 and shown in the British way as 1,234.50.
  await tapWord(page, '1.234,50');
  await expect(button(page, '1,234.50')).toBeVisible();

  await moveReceipt(page, 'Kitchen', 'Boiler');
  // Only the folder is compared here; the facts are checked in full at the end.
  await expect.poll(receipts).toMatchObject([{ folder: 'Boiler' }]);
  await moveReceipt(page, 'Boiler', 'Car');
  await expect.poll(receipts).toMatchObject([{ folder: 'Car' }]);

  await button(page, 'Car').first().tap();
  await expect(heading(page, 'Car')).toBeVisible();
  await expect(page.getByText('Corner Shop')).toBeVisible();
  await expect(page.getByText('1,234.50 SEK')).toBeVisible();
  expect(await receipts()).toEqual([{ vendor: 'Corner Shop', amount: 1234.5, folder: 'Car', pages: 2 }]);
});

test('a receipt that the server misses is kept until it is there again, with what was typed', async ({
  page,
  server,
  film,
}) => {
  const { receipts } = await begin(page, server, 'Kitchen');
  await scanReceipt(page, film);
  // The first upload has left by now, but the server is gone before the receipt is finished.
  await server.kill();

  await button(page, 'Cancel').tap();
  await button(page, 'Tap receipt or Enter').tap();
  await page.getByRole('textbox', { name: 'Store' }).fill('Corner Shop');
  await button(page, 'Back').tap();
  await expect(page.getByText('Not saved')).toBeVisible();
  await server.start();
  await button(page, 'Open again').tap();
  await expect(button(page, 'Corner Shop')).toBeVisible();
  await button(page, 'Back').tap();
  // Both pages must be there as well as the typed store, although the server was away while the
  // form was closed.
  await expect.poll(receipts).toEqual([{ vendor: 'Corner Shop', folder: 'Kitchen', pages: 2 }]);
});

test('an amount can be typed as soon as its sheet is opened, and a text goes on behind the old one', async ({
  page,
  server,
}) => {
  // Installed before the app is loaded, so that the app's timers run on the clock that the test
  // can stop.
  await page.clock.install();
  const { anna, home, folders } = await begin(page, server, 'Kitchen');
  const payload = { vendor: 'Corner Shop', description: 'A pan' };
  const receipt = { home, card: folders[0], type: 'receipt', payload };
  // The receipt is made first, as the inner call, because the photo needs its id.
  await attachFile(server, anna, await makeItem(server, anna, receipt), await makePhoto());
  await openKitchen(page);
  await button(page, 'Receipt').first().tap();
  await button(page, 'Amount').tap();

  // Time stands still from here. What the app has put off with a timer does not run unless the
  // test moves the clock.
  await page.clock.pauseAt(Date.now() + 60_000);
  await button(page, 'Amount').tap();
  // A single millisecond passes before the typing starts. If the field took the focus only after
  // an animation, the first digits would be lost.
  await page.clock.runFor(1);
  await page.keyboard.type('1234,50');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('1234,50');
  await page.clock.resume();
  await page.keyboard.press('Enter');
  await expect(button(page, '1,234.50')).toBeVisible();

  await button(page, 'A pan').tap();
  // Typing starts without clearing or moving the cursor, so the result shows that the cursor
  // stands behind "A pan", with a space between old and new.
  await page.keyboard.type('and a lid');
  await page.keyboard.press('Enter');
  await expect(button(page, 'A pan and a lid')).toBeVisible();
  for (const _ of ['chosen', 'opened']) await button(page, 'Store').tap();
  await button(page, 'Done').last().tap();
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('what is typed in a receipt that is still being made outlasts the end of the app', async ({
  page,
  server,
  film,
}) => {
  const { receipts } = await begin(page, server, 'Kitchen');
  // The creation never gets an answer, so the receipt counts as still being made when the page
  // closes.
  await intercept(page, 'CreatePion', async () => {});
  await scanReceipt(page, film, /CreatePion/);
  await button(page, 'Tap receipt or Enter').tap();
  await page.getByRole('textbox', { name: 'Store' }).fill('Corner Shop');
  await page.close();
  await (await page.context().newPage()).goto('/');
  // One receipt with both pages, sent by the new page from what the old one had kept in the shared
  // browser context.
  await expect.poll(receipts).toEqual([{ vendor: 'Corner Shop', folder: 'Kitchen', pages: 2 }]);
});

test('what is typed in a receipt whose folder goes while its pages are sent outlasts the end of the app', async ({
  page,
  server,
  film,
}) => {
  const { anna, folders, receipts } = await begin(page, server, 'Kitchen');
  // Uploads are left hanging while all other requests pass, so the receipt itself can be made and
  // changed but its pages do not arrive.
  await page.route('**/graphql', async (route) => {
    if (!route.request().headers()['content-type']?.startsWith('multipart')) await route.continue();
  });
  await scanReceipt(page, film);
  // Sent straight to the server, so the app is not told that the folder has gone.
  await server.ask('mutation ($id: ID!) { deleteCard(id: $id) { id } }', { id: folders[0] }, anna.token);
  await button(page, 'Tap receipt or Enter').tap();
  // Listens before the typing, so as not to miss the answer. The page may close only when it has
  // come, or the text might be tested in an earlier state.
  const saved = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes('CreatePion')),
  );
  await page.getByRole('textbox', { name: 'Store' }).fill('Corner Shop');
  await button(page, 'Back').tap();
  await saved;
  await page.close();
  await (await page.context().newPage()).goto('/');
  // The receipt outlives its folder and belongs to none, hence no `folder` here.
  await expect.poll(receipts).toEqual([{ vendor: 'Corner Shop', pages: 2 }]);
});

test('a receipt that cannot be moved stays in its folder, and a deleted one saves nothing', async ({
  page,
  server,
}) => {
  const { anna, home, folders, receipts } = await begin(page, server, 'Kitchen');
  const [card] = folders;
  const id = await makeItem(server, anna, { home, card, type: 'receipt', payload: {} });
  await attachFile(server, anna, id, await makePhoto());
  await openKitchen(page);
  await button(page, 'Receipt').first().tap();

  // Fails the request as a broken connection would, so the app has to take the move back.
  await intercept(page, 'MovePion', (route) => route.abort());
  await moveReceipt(page, 'Kitchen', 'Boiler');
  await expect(page.getByText('Ooops')).toBeVisible();
  await button(page, 'OK').tap();
  // The header and the receipt both name the folder again, which makes two.
  await expect(button(page, 'Kitchen')).toHaveCount(2);

  // The second press lands on the page, from which the sheet has gone.
  await button(page, 'Tap receipt or Enter').dblclick();
  await page.getByRole('textbox', { name: 'Store' }).fill('Corner Shop');
  const question = page.waitForEvent('dialog');
  // The reload is put off by a timer so that evaluate can return first; the question it raises
  // would otherwise hold up the call.
  await page.evaluate(() => void setTimeout(() => location.reload()));
  // Dismissing it keeps the page, with the text still in the field.
  await (await question).dismiss();
  await page.keyboard.press('Enter');
  // Counts from here on: once the deletion is under way, no update for the receipt may follow it.
  const saves: string[] = [];
  page.on('request', (request) => {
    if (request.postData()?.includes('UpdatePion')) saves.push(request.url());
  });
  await button(page, 'Menu').last().tap();
  await button(page, 'Delete').tap();
  await button(page, 'Delete').tap();
  await expect(heading(page, 'Kitchen')).toBeVisible();
  await expect.poll(receipts).toEqual([]);
  expect(saves).toEqual([]);
});
