/*
 * Works through an album on the photo screen, with the server running and with it stopped, and
 * checks each change against the photos that the server lists. openPhotos seeds the album and
 * opens its second photo, and the tests go on from there. Page numbers start at 1 and the stored
 * list at 0, so page 3 is the photo at index 2. Changes arrive after the press, which is why they
 * are polled.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePhoto } from './sampleFiles';
import { attachFile, makeFolder, makeHome, makeItem, makePerson } from './seed';
import { answerAlert, button, chooseForPicture, inView, signIn } from './steps';

const PHOTOS = `query ($id: ID) { pion(id: $id) {
  ... on PhotoPion { photos { id caption description width height } }
} }`;

type Photo = {
  id: string;
  caption: string | null;
  description: string | null;
  width: number;
  height: number;
};

/** Anna has an album of ten photos open at the second. */
async function openPhotos(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const id = await makeItem(server, anna, { home, card, type: 'photo', payload: { title: 'The tap' } });
  // The red value runs from 25 to 250, within a byte, so that no two photos are alike.
  for (let number = 1; number <= 10; number++)
    await attachFile(server, anna, id, await makePhoto({ r: number * 25, g: 120, b: 120 }));
  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  const album = page.getByTestId(`Pions.PhotoPion#${id}`).first();
  await album.getByRole('button', { name: 'Photo 2', exact: true }).click();
  // Ten photos make eleven pages: there is one page more than photos, here and in the counts after
  // each deletion.
  await expect(pageOf(page, 2, 11)).toBeVisible();
  const stored = async (): Promise<Photo[]> => (await server.ask(PHOTOS, { id }, anna.token)).pion.photos;
  return { stored, album };
}

const pageOf = (page: Page, number: number, count: number) =>
  page.getByRole('group', { name: `Page ${number} of ${count}` });
const field = (page: Page, name: string) => inView(page, page.getByRole('textbox', { name, exact: true }));

/**
 * Opens the fields and types, but does not save. The caller decides how the text goes out, by Done
 * or by leaving.
 */
async function caption(page: Page, text: string) {
  await inView(page, page.getByTestId('PhotoPionScreenSubmitButton')).click();
  await field(page, 'Add caption').fill(text);
}

test('photos are browsed, captioned, turned and deleted', async ({ page, server }) => {
  const { stored, album } = await openPhotos(page, server);
  const before = await stored();

  await caption(page, 'Under the sink');
  // Enter leads from the caption to the description, so "See " lands there. The tap that follows
  // must keep it and let the link go on behind it.
  await page.keyboard.press('Enter');
  await page.keyboard.type('See ');
  await field(page, 'Add description').tap();
  await page.keyboard.type('https://parts.example');
  await button(page, 'Done').click();
  await expect(page.getByRole('link', { name: 'https://parts.example' })).toBeVisible();
  await expect
    .poll(async () => (await stored())[1])
    .toMatchObject({
      caption: 'Under the sink',
      description: 'See https://parts.example',
    });

  await page.keyboard.press('ArrowRight');
  await expect(pageOf(page, 3, 11)).toBeVisible();
  await chooseForPicture(page, 'Rotate');
  await expect.poll(async () => (await stored())[2]).toMatchObject({ width: 40, height: 60 });

  await chooseForPicture(page, 'Delete');
  await expect(pageOf(page, 3, 10)).toBeVisible();
  // After the first deletion the next photo moves up to page 3, so the same press now removes the
  // one that was at index 3. The indexes 2 and 3 are therefore left out of the expected list, and
  // eight photos remain.
  await chooseForPicture(page, 'Delete');
  await expect(pageOf(page, 3, 9)).toBeVisible();
  const left = before.filter((_, index) => index !== 2 && index !== 3).map(({ id }) => id);
  await expect.poll(async () => (await stored()).map(({ id }) => id)).toEqual(left);

  // A caption that is being typed is saved by the way out.
  await caption(page, 'Behind the stove');
  await button(page, 'Back').last().click();
  await expect.poll(async () => (await stored())[2]?.caption).toBe('Behind the stove');
  await expect(album.getByRole('button', { name: 'Behind the stove' })).toBeVisible();
});

test('what could not be changed is told of, and nothing typed is lost', async ({ page, server }) => {
  const { stored } = await openPhotos(page, server);
  const before = await stored();
  await caption(page, 'Under the sink');
  await server.kill();
  await button(page, 'Done').click();
  await answerAlert(page, 'Not saved');
  await chooseForPicture(page, 'Rotate');
  await answerAlert(page, 'Not saved');
  // A deletion that fails must leave the photo in its place, so the screen still says page 2 of
  // 11.
  await chooseForPicture(page, 'Delete');
  await answerAlert(page, 'Not saved');
  await expect(pageOf(page, 2, 11)).toBeVisible();

  await button(page, 'Back').last().click();
  // Leaving with an unsaved caption brings the alert once more. Here its other choice is taken,
  // which returns to the photo with the typed text still in the field.
  await answerAlert(page, 'Not saved', 'Open again');
  await expect(field(page, 'Add caption')).toHaveValue('Under the sink');
  await server.start();
  // Read as soon as the server is back: none of the three failed changes may have got through. The
  // caption is saved by the next Done.
  expect(await stored()).toEqual(before);
  await field(page, 'Add caption').click();
  await button(page, 'Done').click();
  await expect.poll(async () => (await stored())[1]?.caption).toBe('Under the sink');

  await chooseForPicture(page, 'Delete');
  await expect(pageOf(page, 2, 10)).toBeVisible();
  // Ten pages on the screen go with nine stored photos.
  await expect.poll(async () => (await stored()).length).toBe(9);
});
