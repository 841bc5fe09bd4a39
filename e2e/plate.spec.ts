import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeFolder, makeHome, makePerson, type Person } from './seed';
import { addToFolder, button, chooseFiles, holdAnswer, signIn } from './steps';

// Reading text takes a while on a busy machine.
test.slow();
const READING = { timeout: 20_000 };

const LINES = ['BOSCH', 'Model: SMV46KX', 'Serial No: 123456789', '230V 50Hz 2400W'];

/** Of a picture like this the server knows brand and model. */
function typePlate() {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="800" font-family="sans-serif" font-size="56">
    <rect width="1200" height="800" fill="#dcdfe2"/>
    ${LINES.map((line, place) => `<text x="150" y="${220 + place * 110}" fill="#222">${line}</text>`).join('')}</svg>`;
  return sharp(Buffer.from(drawing)).jpeg().toBuffer();
}

/** A product of the household, with a photo. */
async function makeProduct(server: HomeServer, { token }: Person, card: string, payload: object) {
  const photo = await sharp({ create: { width: 300, height: 300, channels: 3, background: 'teal' } })
    .jpeg()
    .toBuffer();
  const { file } = await server.ask(
    'mutation ($upload: UploadType) { file: createFile(upload: $upload) { id } }',
    {},
    token,
    new File([new Uint8Array(photo)], 'photo.jpg', { type: 'image/jpeg' }),
  );
  const query = `mutation ($card: ID, $payload: JSON) {
    createPion(card: $card, type: brand, payload: $payload) { id }
  }`;
  await server.ask(query, { card, payload: { ...payload, file: file.id } }, token);
}

async function productsIn(server: HomeServer, { token }: Person, id: string) {
  const query = `query ($id: ID) { card(id: $id) { pions { type
    ... on BrandPion { brand model productInfo serial productPhoto { id } }
  } } }`;
  const { pions } = (await server.ask(query, { id }, token)).card;
  return pions.filter(({ type }: { type: string }) => type === 'brand');
}

async function scanPlate(page: Page) {
  await addToFolder(page, 'Type plate');
  await button(page, 'Ok').tap();
  await chooseFiles(button(page, 'Fetch from Camera roll'), {
    name: 'plate.jpg',
    mimeType: 'image/jpeg',
    buffer: await typePlate(),
  });
}

/** The server does what it is asked, and its answer is lost. Gives back what ends that. */
async function loseAnswers(page: Page, operation: string) {
  const requests = /\/graphql|\/files/;
  await page.route(requests, async (route) => {
    if (!route.request().postData()?.includes(operation)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  return () => page.unroute(requests);
}

const field = (page: Page, name: string) => page.getByTestId(`TypePlateField.${name}`);
const word = (page: Page, text: string) => page.getByTestId(`Word#${text}`);

/** The page takes the tap, not the mark over the word. */
async function tapWord(page: Page, text: string) {
  const box = await word(page, text).boundingBox();
  if (!box) throw new Error(`There is no ${text} on the page.`);
  await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
}

test('a photographed type plate fills the product of its folder', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen');
  const cabin = await makeFolder(server, anna, home, 'The cabin');
  await makeProduct(server, anna, cabin, { brand: 'Bosch', model: 'SMV46KX' });
  await signIn(page, anna);
  await page.goto(`/?cardId=${kitchen}`);

  await scanPlate(page);
  await expect(field(page, 'brand')).toContainText('Bosch', READING);
  await expect(field(page, 'model')).toContainText('SMV46KX');
  // The household has photographed the same product before.
  const making = await holdAnswer(page, 'CreatePion');
  await button(page, 'Product image').tap();
  const giveAnswer = await making.done;

  await field(page, 'serial').tap();
  await tapWord(page, '123456789');
  await expect(field(page, 'serial')).toContainText('123456789');
  await field(page, 'productInfo').tap();
  await page.getByRole('textbox', { name: 'Other info' }).fill('under the sink');
  await page.getByTestId('ContentScreen.BackButton').tap();
  await expect(button(page, 'Add file')).toBeVisible();
  await giveAnswer();

  await expect
    .poll(() => productsIn(server, anna, kitchen))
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
  let giveAnswers = await loseAnswers(page, 'CreatePion');
  await scanPlate(page);
  const retry = button(page, 'Try again');
  await expect(retry).toBeVisible();
  await giveAnswers();
  await retry.tap();
  await expect(field(page, 'model')).toContainText('SMV46KX', READING);

  await server.kill();
  await page.getByTestId('ContentScreen.BackButton').tap();
  await button(page, 'Open again').tap();
  await expect(field(page, 'model')).toContainText('SMV46KX');
  await server.start();

  // The product is made all the same, and is found again instead of made twice.
  giveAnswers = await loseAnswers(page, 'CreatePion');
  await page.getByTestId('ContentScreen.BackButton').tap();
  await expect(button(page, 'Open again')).toBeVisible();
  await giveAnswers();
  await button(page, 'Open again').tap();
  await expect(page.getByTestId(/^Pions.BrandPion#/)).toBeAttached();
  await page.getByTestId('ContentScreen.BackButton').tap();
  await expect
    .poll(() => productsIn(server, anna, kitchen))
    .toMatchObject([{ brand: 'Bosch', model: 'SMV46KX' }]);
});
