/*
 * Follows a photographed type plate from the picture to the product that it fills in its folder.
 * The tests share the steps that scan a plate and reach its fields, and read the outcome from the
 * server with itemsIn. Between the two they hold or lose answers, stop the server or reload the
 * page, because a product is made while its fields can still be edited. The recurring question is
 * whether what was read or typed ends up in exactly one product, the right one.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePhoto, makeTypePlate } from './sampleFiles';
import { attachFile, makeFolder, makeHome, makeItem, makePerson, type Person } from './seed';
import {
  addToFolder,
  button,
  chooseFromLibrary,
  holdAnswer,
  intercept,
  loseAnswer,
  signIn,
  turn,
} from './steps';

/**
 * Lists the items of one type in a folder. Details are asked for products only, so an item of
 * another type comes back with its type alone and is good just for counting.
 */
async function itemsIn(server: HomeServer, { token }: Person, id: string, wanted = 'brand') {
  const query = `query ($id: ID) { card(id: $id) { pions { type
    ... on BrandPion { brand model productInfo serial productPhoto { id } }
  } } }`;
  const { pions } = (await server.ask(query, { id }, token)).card;
  return pions.filter(({ type }: { type: string }) => type === wanted);
}

/**
 * Needs the folder to be open, and ends once the picture is chosen. The reading goes on after
 * that, so callers wait for a field or a button before they continue.
 */
async function scanPlate(page: Page) {
  await addToFolder(page, 'Type plate');
  await button(page, 'Ok').tap();
  await chooseFromLibrary(page, await makeTypePlate());
}

const field = (page: Page, name: string) => page.getByTestId(`TypePlateField.${name}`);
const word = (page: Page, text: string) => page.getByTestId(`Word#${text}`);

/** The page takes the tap, not the mark over the word. */
async function tapWord(page: Page, text: string) {
  // The box is null when the word is not visible, and the error then names the word. The tap goes
  // to the middle: a word 40 wide that starts at 100 is tapped at 120.
  const box = await word(page, text).boundingBox();
  if (!box) throw new Error(`There is no ${text} on the page.`);
  await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
}

test('a photographed type plate fills the product of its folder', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen');
  const cabin = await makeFolder(server, anna, home, 'The cabin');
  // The same brand and model as on the plate, in another folder and with a photo. This is what
  // lets the app offer a product image for the new plate.
  const payload = { brand: 'Bosch', model: 'SMV46KX' };
  const known = await makeItem(server, anna, { home, card: cabin, type: 'brand', payload });
  await attachFile(server, anna, known, await makePhoto());
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);

  await scanPlate(page);
  await expect(field(page, 'brand')).toContainText('Bosch');
  await expect(field(page, 'model')).toContainText('SMV46KX');
  // The household has photographed the same product before.
  const making = await holdAnswer(page, 'CreatePion');
  await button(page, 'Product image').tap();
  // The request for the product has been caught, but its answer is still held. Serial number and
  // other info are entered in this gap and have to reach the product even so.
  const giveAnswer = await making.done;

  // The tap picks the field that the next tapped word goes into.
  await field(page, 'serial').tap();
  await tapWord(page, '123456789');
  await expect(field(page, 'serial')).toContainText('123456789');
  await field(page, 'productInfo').tap();
  await page.getByRole('textbox', { name: 'Other info' }).fill('under the sink');
  await page.getByTestId('ContentScreen.BackButton').tap();
  await expect(button(page, 'Add file')).toBeVisible();
  // Comes after the screen has been left, so the late fields must be saved without it.
  await giveAnswer();

  await expect
    .poll(() => itemsIn(server, anna, kitchen))
    .toMatchObject([
      {
        brand: 'Bosch',
        model: 'SMV46KX',
        productInfo: 'under the sink',
        serial: '123456789',
        productPhoto: {},
      },
    ]);
  await expect(page.getByTestId(/^Pions.BrandPion#/)).toContainText('SMV46KX');
});

test('a plate and its fields outlast a server that is away', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen');
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);
  let giveAnswers = await intercept(page, 'CreatePion', loseAnswer);
  await scanPlate(page);
  const retry = button(page, 'Try again');
  await expect(retry).toBeVisible();
  // Answers have to come through again before the next press, or that try would be lost as well.
  await giveAnswers();
  await retry.tap();
  await expect(field(page, 'model')).toContainText('SMV46KX');
  // The first request did reach the server, though its answer was lost. Trying again must take up
  // that plate and not make another.
  expect(await itemsIn(server, anna, kitchen, 'typePlate')).toHaveLength(1);
  // No photo of the product is known, so only one's own is offered.
  await expect(button(page, 'Add your own')).toBeVisible();
  await button(page, 'Skip this now').tap();

  await server.kill();
  // With the server gone, the way out cannot save. The alert then offers the way back, and the
  // fields must still show what was read.
  await page.getByTestId('ContentScreen.BackButton').tap();
  await button(page, 'Open again').tap();
  await expect(field(page, 'model')).toContainText('SMV46KX');
  await server.start();

  // The product is made all the same, and is found again instead of made twice.
  giveAnswers = await intercept(page, 'CreatePion', loseAnswer);
  await page.getByTestId('ContentScreen.BackButton').tap();
  await expect(button(page, 'Open again')).toBeVisible();
  await giveAnswers();
  await button(page, 'Open again').tap();
  // Waits until the product appears in the folder behind the screen, so that the app knows of it
  // before the screen is left for good.
  await expect(page.getByTestId(/^Pions.BrandPion#/)).toBeAttached();
  await page.getByTestId('ContentScreen.BackButton').tap();
  await expect
    .poll(() => itemsIn(server, anna, kitchen))
    .toMatchObject([{ brand: 'Bosch', model: 'SMV46KX' }]);
});

test('a scanned plate leaves the other products of its folder and their photos alone', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen');
  const oven = await makeItem(server, anna, {
    home,
    card: kitchen,
    type: 'brand',
    payload: { brand: 'Asko' },
  });
  await attachFile(server, anna, oven, await makePhoto());
  // The brand of the plate but another model. Such a near match in the same folder must not be
  // taken for the product on the plate.
  const payload = { brand: 'Bosch', model: 'HBG635' };
  await makeItem(server, anna, { home, card: kitchen, type: 'brand', payload });
  const before = await itemsIn(server, anna, kitchen);
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);

  await scanPlate(page);
  await button(page, 'Add your own').tap();
  await chooseFromLibrary(page, await makePhoto());
  await expect(field(page, 'brand')).toContainText('Bosch');
  // The page goes to the background and returns while the product is still being edited. The brand
  // is changed afterwards, and there must still be a single new product.
  await turn(page, 'hidden');
  await turn(page, 'visible');
  await field(page, 'brand').tap();
  await page.getByRole('textbox', { name: 'Brand' }).fill('Siemens');
  await page.getByTestId('ContentScreen.BackButton').tap();
  const another = { brand: 'Siemens', model: 'SMV46KX', productPhoto: { id: expect.any(String) } };
  // The earlier products are compared with their state before the scan, photos included, and the
  // new one follows them. One product too many would change the length and fail.
  await expect.poll(() => itemsIn(server, anna, kitchen)).toMatchObject([...before, another]);
});

test('what was read on a plate is saved when the app ends on its screen, and shown there again', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen');
  const payload = { brand: 'Asko', model: 'W1', serial: 'A-55' };
  // The extra plate field ties the product to a different plate, so the scan has to make its own.
  // itemsIn does not ask for that field, which is why the expected list uses the payload without
  // it.
  const ofAnother = { ...payload, plate: 'another' };
  await makeItem(server, anna, { home, card: kitchen, type: 'brand', payload: ofAnother });
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);
  await scanPlate(page);
  await expect(field(page, 'model')).toContainText('SMV46KX');
  // The reload ends the app while the fields are still open, with no way out taken that could save
  // them.
  await page.reload();
  await expect
    .poll(() => itemsIn(server, anna, kitchen))
    .toMatchObject([payload, { brand: 'Bosch', model: 'SMV46KX' }]);

  await page.goto(`/?cardId=${kitchen}`);
  // The plate is opened from its folder this time, and has to lead back to the details already
  // read.
  await page.getByTestId(/^Pions.TypePlatePion#/).tap();
  await button(page, 'Add details').tap();
  await expect(field(page, 'brand')).toContainText('Bosch');
});

test('what is typed before the product of a folder is known goes to that', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen');
  await makeItem(server, anna, { home, card: kitchen, type: 'brand', payload: { brand: 'Asko' } });
  // Made without a folder. It is marked as a favourite below, so that it can be reached from the
  // start page and placed in Kitchen by hand.
  const plate = await makeItem(server, anna, { home, type: 'typePlate', payload: {} });
  await attachFile(server, anna, plate, await makePhoto());
  const favourite = 'mutation ($id: ID) { addToFavorites(objectId: $id, objectType: pion) }';
  await server.ask(favourite, { id: plate }, anna.token);
  await signIn(page, anna);
  await page.getByTestId(/^TypePlateSquarePlate#/).tap();
  await button(page, 'Place in folder').tap();
  await page.getByText('Kitchen', { exact: true }).tap();
  await button(page, 'Move here').tap();

  // The request is recognised by a piece of its body. Its answer is never let through, so the app
  // cannot learn from it which product the folder holds while the text is typed.
  const folder = await holdAnswer(page, '"value":"Card"');
  await button(page, 'Stay').tap();
  await folder.done;
  await button(page, 'Add details').tap();
  // The first press chooses the field for words on the plate.
  for (const _ of ['chosen', 'typed']) await field(page, 'productInfo').tap();
  await page.getByRole('textbox', { name: 'Other info' }).fill('under the sink');
  await page.reload();
  // The text must join the product already in Kitchen: one item, still with its brand Asko.
  await expect
    .poll(() => itemsIn(server, anna, kitchen))
    .toMatchObject([{ brand: 'Asko', productInfo: 'under the sink' }]);
});
