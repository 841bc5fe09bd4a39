/*
 * Enters, edits and deletes products through the browser and checks what the home server ends up
 * holding. Most stories begin in openKitchen, which seeds the server directly, signs in and hands
 * back a reader of the folder's products. That reader is mostly polled, because a save may reach
 * the server only after the screen has closed. Faults are made by killing the server or by holding
 * or dropping requests picked by a name in them, and these must be in place before the press that
 * sends the request.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeFolder, makeHome, makeItem, makePerson, type Person } from './seed';
import {
  addFolder,
  addToFolder,
  avoidDoubleTap,
  button,
  chooseFromLibrary,
  deferred,
  heading,
  holdAnswer,
  intercept,
  item,
  loseAnswer,
  signIn,
  tab,
} from './steps';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const back = (page: Page) => page.getByTestId('BrandPionScreen.BackButton');
const menu = (page: Page) => page.getByTestId('BrandPionScreen').getByTestId('PionMenu.TimelineMenu');

/**
 * Turns each product into one line of text, so that a test can compare whole folders. The parts
 * keep the order of the query's fields: brand "Asko", model "W2084", no info, serial "7711" and a
 * photo give "Asko W2084 7711 with a photo".
 */
async function productsIn(server: HomeServer, { token }: Person, id: string) {
  const query = `query ($id: ID) { card(id: $id) { pions { ... on BrandPion {
    brand model productInfo serial productPhoto { id }
  } } } }`;
  type Product = Record<'brand' | 'model' | 'productInfo' | 'serial', string | null> & {
    productPhoto: object;
  };
  const { pions }: { pions: Product[] } = (await server.ask(query, { id }, token)).card;
  // Null and empty texts drop out here, as does a missing photo, so an emptied field and one never
  // filled look the same.
  return pions.map(({ productPhoto, ...texts }) =>
    [...Object.values(texts), productPhoto && 'with a photo'].filter(Boolean).join(' '),
  );
}

async function openKitchen(page: Page, server: HomeServer, product?: object) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  // The product has to exist before the page opens the folder, so it is made ahead of the sign-in.
  if (product) await makeItem(server, anna, { home, card, type: 'brand', payload: product });
  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  return { anna, home, card, products: () => productsIn(server, anna, card) };
}

/** The first time, a message covers the lower half. */
async function closeIntroduction(page: Page) {
  await button(page, 'CLOSE').click();
  // Keys typed before the field has the focus would go elsewhere, so callers may type only after
  // this.
  await expect(field(page, 'Brand')).toBeFocused();
}

async function takeOwnPhoto(page: Page) {
  await button(page, 'Add your own').click();
  await chooseFromLibrary(page, 'e2e/gallery/qrCode.png');
  // The changed label tells that the form has taken the picture; leaving earlier could save the
  // product without it.
  await expect(page.getByText('Change image')).toBeVisible();
}

// The ways out are taken in turn: the screen's own back button, the browser's back, and "Done"
// followed by the button of the folder. Each time the server must have the latest texts.
test('a product is entered with the help of the server, and saved on every way out', async ({
  page,
  server,
}) => {
  const { anna, home, card, products } = await openKitchen(page, server);
  await addToFolder(page, 'Brand');
  await closeIntroduction(page);
  // Only two letters are typed. The full "Asko" on the server therefore comes from the suggestion
  // that is pressed next.
  await field(page, 'Brand').pressSequentially('As');
  await button(page, 'Asko').click();
  // The keyboard calls below write into whatever has the focus, so the jump to the model must have
  // happened first.
  await expect(field(page, 'Model')).toBeFocused();
  await page.keyboard.type('W2084');
  await page.keyboard.press('Enter');
  await takeOwnPhoto(page);
  await back(page).click();
  await expect.poll(products).toEqual(['Asko W2084 with a photo']);

  const open = async () => {
    await avoidDoubleTap(page);
    await item(page, /^Brand/)
      .getByText('W2084')
      .click();
  };
  await open();
  await field(page, 'Serial').fill('7711');
  await page.goBack();
  await expect.poll(products).toEqual(['Asko W2084 7711 with a photo']);

  await open();
  // The serial number must vanish from the expected text, which shows that emptying a field is
  // saved too and does not leave the old value.
  await field(page, 'Serial').fill('');
  await field(page, 'Other info').fill('white');
  await button(page, 'Done').click();
  await expect(menu(page)).toBeVisible();
  await button(page, 'Kitchen').last().click();
  await expect.poll(products).toEqual(['Asko W2084 white with a photo']);

  // A second folder gives the next product a list of its own, while the one in the kitchen stays
  // for the deletion at the end.
  const cellar = await makeFolder(server, anna, home, 'Cellar');
  await page.goto(`/?cardId=${cellar}`);
  await addToFolder(page, 'Brand');
  // The screen puts the cursor there once it has opened, and would take it from the next field.
  await expect(field(page, 'Brand')).toBeFocused();
  await field(page, 'Brand').fill('Asko');
  await field(page, 'Model').fill('W2084');
  // Set up before Enter starts the search for photos. `done` yields the function that lets the
  // held answer through, so the placeholders can be examined for as long as needed.
  const { done } = await holdAnswer(page, 'productPhotos');
  await field(page, 'Model').press('Enter');
  const give = await done;
  await expect(button(page, 'Loading')).toHaveCount(3);
  // A press on a placeholder must do no harm: once the answer is given, a photo can still be
  // chosen and is saved.
  await button(page, 'Loading').first().click();
  await give();
  await button(page, 'Product image').click();
  await back(page).click();
  await expect.poll(() => productsIn(server, anna, cellar)).toEqual(['Asko W2084 with a photo']);

  await page.goto(`/?cardId=${card}`);
  await open();
  await menu(page).click();
  await button(page, 'Delete').click();
  await button(page, 'Delete').click();
  await expect.poll(products).toEqual([]);
  await expect(heading(page, 'Kitchen')).toBeVisible();
});

// Brand and model are on the server from the start, so only the serial number and the photo are at
// stake when it goes away.
test('what does not reach the server opens again, with its photo', async ({ page, server }) => {
  const { products } = await openKitchen(page, server, { brand: 'Asko', model: 'W2084' });
  await item(page, /^Brand/)
    .getByText('W2084')
    .click();
  await closeIntroduction(page);
  await button(page, 'Search again').click();
  await takeOwnPhoto(page);
  await field(page, 'Serial').fill('7711');
  // Killed before the form is left, so that the save on the way out has nowhere to go.
  await server.kill();
  // While the form still waits for its photo, it may tell of the texts first.
  await page.addLocatorHandler(button(page, 'OK'), (ok) => ok.click());
  await back(page).click();
  await expect(button(page, 'Open again')).toBeVisible();
  await server.start();
  await button(page, 'Open again').click();
  await expect(field(page, 'Serial')).toHaveValue('7711');
  await expect(page.getByText('Change image')).toBeVisible();
  await back(page).click();
  await expect.poll(products).toEqual(['Asko W2084 7711 with a photo']);
  // Nothing may still be complaining once the second attempt has been stored.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a photo that is on its way as the app ends stands in its product after the next start', async ({
  page,
  server,
}) => {
  const { products } = await openKitchen(page, server);
  await addToFolder(page, 'Brand');
  await closeIntroduction(page);
  await field(page, 'Brand').fill('Asko');
  await field(page, 'Model').fill('W2084');
  await page.keyboard.press('Enter');
  await takeOwnPhoto(page);
  // A handler that does nothing leaves the request hanging: it neither fails nor gets an answer,
  // as if the photo were still on its way.
  await intercept(page, 'CreateFile', async () => {});
  // Waiting begins before the press, as a request that left earlier would be missed.
  const sent = page.waitForRequest((request) => Boolean(request.postData()?.includes('CreateFile')));
  await back(page).click();
  await sent;
  await page.close();
  // The new page shares the browser context, and with it the stored data of the closed one. The
  // product can only be completed from there.
  await (await page.context().newPage()).goto('/');
  await expect.poll(products).toEqual(['Asko W2084 with a photo']);
});

test('a new product whose answer was lost is made once, and is as it was left the second time', async ({
  page,
  server,
}) => {
  const { products } = await openKitchen(page, server);
  await addToFolder(page, 'Brand');
  await field(page, 'Brand').fill('Asko');
  await field(page, 'Serial').fill('7711');
  // The message goes by itself, and leaves whoever types under it where they are.
  await expect(button(page, 'CLOSE')).toHaveCount(0);
  await expect(field(page, 'Serial')).toBeFocused();
  // The server carries out the request but the app never hears of it. That is why the product is
  // found there although the app says "Not saved".
  const giveAnswers = await intercept(page, 'CreatePion', loseAnswer);
  await back(page).click();
  await expect(page.getByRole('alertdialog')).toContainText('Not saved');
  expect(await products()).toEqual(['Asko 7711']);

  await giveAnswers();
  await button(page, 'Open again').click();
  await field(page, 'Serial').fill('');
  await field(page, 'Model').fill('W2084');
  await back(page).click();
  // One entry, not two: the second attempt has to change the product already made, with the model
  // added and the serial number gone.
  await expect.poll(products).toEqual(['Asko W2084']);
});

test('a new folder stays for the product that is on its way into it', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolder(server, anna, home, 'Attic');
  await signIn(page, anna);
  await tab(page, 'Folders').click();
  await addFolder(page);
  await addToFolder(page, 'Brand');
  await closeIntroduction(page);
  await field(page, 'Brand').fill('Asko');

  // Holds the creation back until the test has left the new folder, so that the folder is empty on
  // the server while the app walks away from it.
  const { promise: released, resolve: release } = deferred();
  await intercept(page, 'CreatePion', async (route) => {
    await released;
    await route.fallback();
  });
  await back(page).click();
  await button(page, 'Birch Road 12').click();
  await expect(heading(page, 'Folders')).toBeVisible();
  release();

  const query = 'query ($home: ID) { cards(homeId: $home) { items { pions { type } } } }';
  const contents = async () =>
    (await server.ask(query, { home }, anna.token)).cards.items.map(
      ({ pions }: { pions: object[] }) => pions,
    );
  // The attic is empty and adds an empty list, so the check asks only that some folder holds
  // exactly one product, in whatever order the folders come.
  await expect.poll(contents).toContainEqual([{ type: 'brand' }]);
});
