/*
 * Drives file uploads through a browser and checks both what the page shows and what the server
 * has stored. The tests start from a seeded folder with an empty album, and three of them hold the
 * multipart GraphQL requests back, so that files are still on their way while the test cancels,
 * reloads, leaves or kills the server. The hold has to be in place before files are added, and
 * nothing held moves until the function that came back from it is called. Counts on the page are
 * retried by Playwright, while counts on the server are asked for afresh with Anna's token.
 */
import { readFileSync } from 'node:fs';
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { addMember, makeFolder, makeHome, makeItem, makePerson } from './seed';
import { answerAlert, button, chooseFiles, countStored, deferred, holdAnswer, item, signIn } from './steps';

// The third test takes pictures with the browser's camera, which needs this permission up front.
test.use({ permissions: ['camera'] });

/**
 * Read once and shared: each upload spreads it and adds a name of its own. The path is relative,
 * so it depends on the directory the tests are run from.
 */
const PHOTO = { mimeType: 'image/png', buffer: readFileSync('e2e/gallery/qrCode.png') };
const UPLOAD_FAILED = 'Something went wrong while uploading your files';

/**
 * A document of one page, 9 by 9 units large, built in memory so that no sample file is needed on
 * disk.
 */
const PDF = {
  name: 'oven.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from(
    '%PDF-1.4\n1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj\n2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj\n3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 9 9]>>endobj\ntrailer<</Root 1 0 R>>',
  ),
};
/**
 * Just the opening box of an MP4 file: four bytes of length, ftyp, isom and four zero bytes make
 * the 16 that the length 0x10 announces. It has a film's type but no frames.
 */
const FILM = { name: 'leak.mp4', mimeType: 'video/mp4', buffer: Buffer.from('\0\0\0\x10ftypisom\0\0\0\0') };

/** Anna has an empty album open. `stored` counts its photos on the server. */
async function openAlbum(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const id = await makeItem(server, anna, { home, card, type: 'photo', payload: { title: 'The tap' } });
  const address = `/?cardId=${card}`;
  await signIn(page, anna);
  await page.goto(address);
  const query = 'query ($id: ID) { pion(id: $id) { ... on PhotoPion { photos { id } } } }';
  // Asks the server on each call instead of reading the page, so it also works as a poll after the
  // album has left the screen.
  const stored = async () => (await server.ask(query, { id }, anna.token)).pion.photos.length;
  // Whoever looks on also has it in a notice, which stands last.
  const albumOn = (seen: Page) => seen.getByTestId(`Pions.PhotoPion#${id}`).first();
  return { anna, home, id, address, stored, albumOn };
}

/**
 * The end anchor keeps the two states apart: "Photo 3" matches here, while "Photo 3 is being
 * uploaded" matches only the pattern below.
 */
const photosIn = (album: Locator) => album.getByRole('button', { name: /^Photo \d+$/ });
const waitingIn = (album: Locator) => album.getByRole('button', { name: /is being uploaded$/ });

/**
 * Chooses all the photos in one go, named 0.png, 1.png and so on. It returns without waiting for
 * any upload, so callers check the tiles themselves.
 */
async function addPhotos(page: Page, album: Locator, count: number) {
  await album.getByRole('button', { name: 'Add photos' }).click();
  const photos = Array.from({ length: count }, (_, n) => ({ ...PHOTO, name: `${n}.png` }));
  await chooseFiles(button(page, 'Files').last(), photos);
}

/** Keeps files from the server until `release`; those whose order `isCut` names never arrive. */
async function holdUploads(page: Page, isCut = (_order: number) => false) {
  // One promise serves all the requests of this hold, so a single release lets them go together,
  // and a request that comes later no longer waits.
  const { promise: released, resolve: release } = deferred();
  await page.route('**/graphql', async (route) => {
    const request = route.request();
    // Files travel as multipart bodies. Other GraphQL requests fall through, so the page can still
    // load and cancel while the uploads are held.
    if (!request.headers()['content-type']?.startsWith('multipart')) return route.fallback();
    // Without an order in the body this stays undefined, Number makes it NaN, and a test such as
    // order === 0 is false, so the request goes on.
    const order = request.postData()?.match(/"order":(\d+)/)?.[1];
    await released;
    // The page may have gone, or the person may have cancelled it.
    await (isCut(Number(order)) ? route.abort() : route.continue()).catch(() => {});
  });
  return release;
}

test('of ten photos two are cancelled and one fails: the others arrive, also for whoever looks on', async ({
  page,
  browser,
  server,
}) => {
  const { anna, home, address, stored, albumOn } = await openAlbum(page, server);
  const bo = await makePerson(server, 'Bo');
  await addMember(server, anna, home, bo);
  // A page made straight from the browser gets a context of its own, so Bo's session does not
  // replace Anna's. It needs the base address handed to it and is closed by hand below.
  const other = await browser.newPage({ baseURL: server.url });
  await signIn(other, bo);
  await other.goto(address);
  await expect(albumOn(other)).toBeVisible();

  const album = albumOn(page);
  const release = await holdUploads(page, (order) => order === 0);
  await addPhotos(page, album, 10);
  await album.getByText('Show more').click();
  await expect(waitingIn(album)).toHaveCount(10);
  // The higher number goes first: even if the tiles were renumbered after a cancel, Photo 2 would
  // still be the same one.
  for (const number of [9, 2]) {
    await button(page, `Photo ${number} is being uploaded`).click();
    await button(page, 'Cancel').click();
  }
  await expect(waitingIn(album)).toHaveCount(8);
  release();

  await answerAlert(page, UPLOAD_FAILED, 'Discard');
  // Seven is ten less the two cancelled and the one with order 0, which was cut. No tile may be
  // left waiting either, so the discarded photo has to be gone too.
  const isWhole = async (seen: Page) => {
    await expect(photosIn(albumOn(seen))).toHaveCount(7);
    await expect(waitingIn(albumOn(seen))).toHaveCount(0);
  };
  await isWhole(page);
  // Needs no poll, because the page has already shown seven arrived photos.
  expect(await stored()).toBe(7);
  await albumOn(other).getByText('Show more').click();
  await isWhole(other);
  await other.close();

  // Loads the page anew to show that the discarded photo neither comes back as a waiting tile nor
  // raises its alert again.
  await page.goto(address);
  await album.getByText('Show more').click();
  await isWhole(page);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a photo that is cut off on its way goes on after a reload or is offered again, and one whose folder is left arrives', async ({
  page,
  server,
}) => {
  const { address, stored, albumOn } = await openAlbum(page, server);
  const album = albumOn(page);
  const release = await holdUploads(page);
  await addPhotos(page, album, 1);
  await expect(waitingIn(album)).toHaveCount(1);
  // Leaving the page any earlier could lose the photo before it was kept in the browser, and there
  // would be nothing to go on with after the reload.
  await expect.poll(() => countStored(page, 'vorla.uploads', 'uploads')).toBe(1);
  await page.goto(address);
  await expect(waitingIn(album)).toHaveCount(1);
  // The server has to be down before the release, or the held request could still arrive and no
  // alert would come.
  await server.kill();
  release();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await expect(waitingIn(album)).toHaveCount(0);
  await server.start();
  await answerAlert(page, UPLOAD_FAILED, 'Try again');
  await expect(photosIn(album)).toHaveCount(1);

  // Clears the earlier handler, whose promise is already resolved, so that the new hold alone
  // decides when the next photo leaves.
  await page.unrouteAll();
  const releaseLast = await holdUploads(page);
  await addPhotos(page, album, 1);
  await expect(waitingIn(album)).toHaveCount(1);
  await page.goBack();
  // The album must be off the screen before the release; otherwise the arrival would not show that
  // an upload outlives its folder being left.
  await expect(album).toHaveCount(0);
  releaseLast();
  await expect.poll(stored).toBe(2);
  await page.goto(address);
  await expect(photosIn(album)).toHaveCount(2);
  await expect(waitingIn(album)).toHaveCount(0);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('the camera of an album that somebody else deletes stays open, and its photos get another album', async ({
  page,
  server,
}) => {
  const { anna, id, albumOn } = await openAlbum(page, server);
  await albumOn(page).getByRole('button', { name: 'Add photos' }).click();
  await button(page, 'Camera').last().click();
  await button(page, 'Take picture').click();
  await server.ask('mutation ($id: ID) { deletePion(id: $id) { id } }', { id }, anna.token);
  // Waits until the page has taken in the deletion, so that the second picture is surely taken
  // without the album. Both pictures, the one before and the one after, must then be in the new
  // one.
  await expect(albumOn(page)).toHaveCount(0);
  await button(page, 'Take picture').click();
  await button(page, 'Use the photos').click();
  await expect(photosIn(item(page, 'Images'))).toHaveCount(2);
});

test('a document and a film that do not arrive are offered again, and leave nothing behind that waits', async ({
  page,
  server,
}) => {
  const { address } = await openAlbum(page, server);
  // The row is part of a test id: 'PDF' looks for
  // CardScreen.AddInformationPicker.PDFPionSuggestion. The film goes in by the 'Youtube' row.
  const add = async (row: string, source: Locator, file: typeof PDF) => {
    await button(page, 'Add file').click();
    await page.getByTestId(`CardScreen.AddInformationPicker.${row}PionSuggestion`).click();
    await chooseFiles(source, file);
  };
  const addDocument = () => add('PDF', button(page, 'Add from Files'), PDF);
  const documents = page.getByRole('group', { name: 'Document', exact: true });
  const films = page.getByRole('group', { name: 'Video', exact: true });

  const release = await holdUploads(page);
  await addDocument();
  await expect(documents.getByRole('progressbar')).toBeVisible();
  await add('Youtube', page.getByTestId('AddFromGallery'), FILM);
  await expect(films.getByRole('progressbar')).toBeVisible();
  await server.kill();
  release();
  await expect(page.getByRole('alertdialog')).toContainText(UPLOAD_FAILED);
  await server.start();
  // Either may come first, and the other waits for the answer.
  for (const _ of [PDF, FILM]) await button(page, 'Try again').click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(documents.getByRole('button', { name: 'Document', exact: true })).toBeVisible();
  await expect(films).toBeVisible();
  await expect(documents.or(films).getByRole('progressbar')).toHaveCount(0);

  // The server takes the next one, but its answer is lost.
  const { done } = await holdAnswer(page, 'CreateAndAssociateFile');
  await addDocument();
  await done;
  await page.goto(address);
  // One document is from the first half and one is the upload whose answer was lost. A third would
  // mean that the lost one had been sent and stored twice.
  await expect(documents.getByRole('button', { name: 'Document', exact: true })).toHaveCount(2);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});
