/*
 * Takes the pictures of a home from the camera or the library to the server, and through what can
 * cut them off on the way: a reload, a killed server, an aborted call, a closed window. Each story
 * starts with `openHome`, whose `countOf` asks the server, so a picture counts only when it has
 * been stored. In the app the pictures are pages in a row, found by number and total, which makes
 * a turn of the page a check of the total as well.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePhoto } from './sampleFiles';
import {
  annaAtHome,
  answerAlert,
  answerOf,
  button,
  chooseForPicture,
  chooseFromLibrary,
  countStored,
  intercept,
  inView,
} from './steps';

/**
 * The cover and the other pictures are separate: `countOf` looks at `images` alone, so a cover
 * does not raise it.
 */
const HOME = `query ($id: ID!) { home(id: $id) { image { id } images { ... on ImageFile { id } } } }`;

/** Anna looks at a home without pictures. */
async function openHome(page: Page, server: HomeServer) {
  const { anna, home: id } = await annaAtHome(page, server);
  // A function and not a value, so that each poll asks the server anew.
  const stored = async () => (await server.ask(HOME, { id }, anna.token)).home;
  return { anna, stored, countOf: async () => (await stored()).images.length };
}

/**
 * Two pages are there besides the pictures: a home without any has 2, one with three has 5.
 */
const pageOf = (page: Page, number: number, count: number) =>
  inView(page, page.getByRole('group', { name: `Page ${number} of ${count}` })).first();
/**
 * The key goes to the page that is named, so this waits until that page and that total are there.
 * `turn(page, 'ArrowRight', 1, 2)` leads from the first page to the last of an empty home.
 */
const turn = async (page: Page, key: string, number: number, count: number) => {
  await pageOf(page, number, count).press(key);
};
const addPhotos = (page: Page) => inView(page, page.getByTestId('HomeImageCaptureButton')).last();

/** With the app's own camera, from the last page of the pictures. */
async function addPictures(page: Page, count: number) {
  await addPhotos(page).click();
  const photos = await Promise.all(Array.from({ length: count }, () => makePhoto()));
  await chooseFromLibrary(page, photos);
}

test('a home gets its pictures, which are looked at over the whole screen and taken down', async ({
  page,
  server,
}) => {
  const { countOf } = await openHome(page, server);
  const fullScreen = page.getByRole('dialog');
  await turn(page, 'ArrowRight', 1, 2);
  await button(page, 'Learn more about this').click();
  await expect(page.getByText('Show your home')).toBeVisible();
  await inView(page, button(page, 'Back')).click();
  await button(page, 'Ok').click();

  await addPictures(page, 3);
  // Three pictures and the two other pages make 5, and the view stands on page 2, the first of the
  // new ones.
  await expect(page.getByText('2/5', { exact: true })).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  // The page can be ahead of the server, so the server is asked as well.
  await expect.poll(countOf).toBe(3);

  await turn(page, 'ArrowRight', 2, 5);
  await button(page, 'Photo 3').click();
  await expect(fullScreen.getByText('3/5', { exact: true })).toBeVisible();
  await chooseForPicture(page, 'Delete');
  // The number stays and the total falls: the next picture has moved into the place of the deleted
  // one.
  await expect(fullScreen.getByText('3/4', { exact: true })).toBeVisible();
  await expect.poll(countOf).toBe(2);

  // Page 4 of 4 is the last, and the button for adding is there.
  await fullScreen.getByRole('group', { name: 'Page 3 of 4' }).press('ArrowRight');
  await addPictures(page, 1);
  await expect.poll(countOf).toBe(3);
  await fullScreen.getByRole('button', { name: 'Back', exact: true }).click();
  await button(page, 'Birch Road 12').first().click();
  await expect(pageOf(page, 1, 5)).toBeVisible();
});

test('pictures that a restart cuts off arrive after it, and those that do not reach the server can be sent again', async ({
  page,
  server,
}) => {
  const { countOf } = await openHome(page, server);
  await turn(page, 'ArrowRight', 1, 2);
  await button(page, 'Ok').click();
  // Files travel as multipart forms, so the content type tells an upload from the other calls.
  const isHeld = (headers: Record<string, string>) => headers['content-type']?.startsWith('multipart');
  // A handler that does nothing leaves the request hanging, neither sent nor refused, while the
  // other calls pass on.
  await page.route('**/graphql', (route) =>
    isHeld(route.request().headers()) ? undefined : route.fallback(),
  );
  await addPictures(page, 1);
  await expect(page.getByRole('progressbar')).toBeVisible();
  // The picture has to be in the browser's store before the reload, or nothing would be left to
  // send after it.
  await expect.poll(() => countStored(page, 'vorla.uploads', 'uploads')).toBe(1);
  // Listens before the reload, since the app may send the picture as soon as it starts.
  const added = answerOf(page, 'AddToHomeImages');
  // 'commit' returns when the new document begins, so the hold can be lifted while the app is
  // still loading.
  await page.reload({ waitUntil: 'commit' });
  // Sooner, what is held would go on to the server and be answered before the restart.
  await page.unrouteAll();
  await added;
  // No poll is needed after the answer. Exactly 1 also shows that the picture was not stored
  // twice.
  expect(await countOf()).toBe(1);

  await turn(page, 'ArrowRight', 1, 3);
  await turn(page, 'ArrowRight', 2, 3);
  await server.kill();
  await addPictures(page, 2);
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await server.start();
  await answerAlert(page, 'went wrong while uploading', 'Try again');
  // The one from before the restart and the two that were sent again.
  await expect.poll(countOf).toBe(3);
});

test('photos that are still in the open camera when the app is ended join the pictures at its next start', async ({
  page,
  context,
  server,
}) => {
  await context.grantPermissions(['camera']);
  const { countOf } = await openHome(page, server);
  await turn(page, 'ArrowRight', 1, 2);
  await button(page, 'Ok').click();
  await addPhotos(page).click();
  for (const photo of ['Remove photo 1', 'Remove photo 2']) {
    await button(page, 'Take picture').click();
    // The first photo must be there before the next is taken, or the second press could come too
    // early.
    await expect(button(page, photo)).toBeVisible();
  }
  // The event that a browser sends when a page goes away. Sent by hand, it leaves the page open,
  // so the store can be looked at before the reload.
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));
  // Both photos wait in a single record.
  await expect.poll(() => countStored(page, 'vorla.uploads', 'uploads')).toBe(1);
  await page.reload();
  await expect.poll(countOf).toBe(2);
});

test('pictures that wait for the line in a window that is closed are sent by the one that stays open', async ({
  page,
  context,
  server,
}) => {
  const { countOf } = await openHome(page, server);
  // Pages of one context share their storage, so this window can find what the other leaves
  // behind.
  const other = await context.newPage();
  await other.goto('/');
  await expect(pageOf(other, 1, 2)).toBeVisible();
  await turn(page, 'ArrowRight', 1, 2);
  await button(page, 'Ok').click();
  await server.kill();
  await addPictures(page, 2);
  await button(page, 'Try again').click();
  // The first window has to have told that the pictures are kept before it is closed.
  await expect(page.getByRole('alertdialog')).toContainText('saved by itself');
  await page.close();
  // Starts only after the first window has gone, so `other` alone is left to send them.
  await server.start();
  await expect.poll(countOf).toBe(2);
});

test('a change of the pictures that the server does not hear of is taken back and told of, and a new one is offered again', async ({
  page,
  server,
}) => {
  const { countOf } = await openHome(page, server);
  await turn(page, 'ArrowRight', 1, 2);
  await button(page, 'Ok').click();
  // Stops this one call while the server keeps running; `allow` lifts the block again.
  const allow = await intercept(page, 'AddToHomeImages', (route) => route.abort());
  await addPictures(page, 1);
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // Two pages mean no picture: the one that failed has been taken out again.
  await expect(pageOf(page, 2, 2)).toBeAttached();
  await allow();
  const added = answerOf(page, 'AddToHomeImages');
  await answerAlert(page, 'went wrong while uploading', 'Try again');
  await added;
  expect(await countOf()).toBe(1);
  await button(page, 'Photo 2').click();
  await server.kill();
  await chooseForPicture(page, 'Delete');
  await answerAlert(page, 'Not saved');
  // Had the deletion stood, there would be 2 pages. The total of 3 shows that the picture is back,
  // whichever page is in view.
  await expect(page.getByRole('dialog').getByRole('group', { name: /of 3$/ })).toBeVisible();
});

test('the tiles in the settings of a home give it a cover, then more pictures, and one that is replaced joins them', async ({
  page,
  server,
}) => {
  const { stored, countOf } = await openHome(page, server);
  await button(page, 'Home settings').click();
  const allow = await intercept(page, 'UpdateHomeImage', (route) => route.abort());
  await button(page, 'Add a picture').click();
  await chooseFromLibrary(page, await makePhoto());
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await allow();
  await answerAlert(page, 'went wrong while uploading', 'Try again');
  await expect.poll(async () => (await stored()).image).toBeTruthy();

  // The cover and the tile for adding more.
  await expect(page.getByTestId(/HomeImageSquarePlate/)).toHaveCount(2);
  await page.getByTestId('HomeImageSquarePlate#capture').click();
  await chooseFromLibrary(page, [await makePhoto(), await makePhoto('red')]);
  await expect(page.getByTestId(/HomeImageSquarePlate/)).toHaveCount(4);
  // There are four tiles but two `images`, as neither the cover nor the tile for adding is among
  // them.
  await expect.poll(countOf).toBe(2);

  // Read before the change, since afterwards the server would name the new cover here.
  const { image } = await stored();
  await button(page, 'Change the picture').click();
  await chooseFromLibrary(page, await makePhoto('green'));
  // Replacing adds a tile: the new cover, three pictures with the old cover among them, and the
  // tile for adding.
  await expect(page.getByTestId(/HomeImageSquarePlate/)).toHaveCount(5);
  await page.getByTestId(`HomeImageSquarePlate#${image.id}`).click();
  await expect(page.getByRole('group', { name: 'Photo 4' })).toBeVisible();
});
