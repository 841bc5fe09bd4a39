/*
 * Takes a new person through the steps that make a first home, while the server is down, slow, or
 * loses its answer, or the page closes too early. The tests disturb single requests by the name of
 * their operation, go on through the steps and mostly ask the server at the end which homes exist,
 * since a repeated request must not leave a second one. The last group adds a maps service and a
 * fixed position.
 */
import type { Page } from '@playwright/test';
import { expect, test, testWithMaps } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeHome, makePerson, type Person } from './seed';
import {
  answerAlert,
  button,
  chooseFromLibrary,
  deferred,
  heading,
  holdAnswer,
  intercept,
  loseAnswer,
  signIn,
  tab,
} from './steps';

/**
 * The maps test compares a home as a whole, so a field added here has to be added to its expected
 * object too. The other comparisons name only the fields they care for.
 */
const FIELDS =
  'title type ownershipType apartmentNumber addressLine1 addressLine2 zipCode city countryISO lat lon image { id }';
const homesOf = async (server: HomeServer, { token }: Person) =>
  (await server.ask(`{ homes { ${FIELDS} } }`, {}, token)).homes;

const tick = (page: Page, name: string) => page.getByLabel(name, { exact: true }).click();

test('a typed address outlasts a server that is down and an answer that is lost, and makes one home', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  await signIn(page, anna);
  await expect(button(page, "I'm home now")).toHaveCount(0);
  await button(page, 'Enter address manually').click();
  await page.getByLabel('Street address and number').fill('Birch Road 12');
  await page.goBack();
  await button(page, 'Enter address manually').click();
  await expect(page.getByLabel('Street address and number')).toHaveValue('Birch Road 12');
  await page.getByLabel('City').fill('Leeds');
  await button(page, 'Done').click();

  await expect(button(page, 'Ok, continue')).toBeVisible();
  await server.kill();
  await button(page, 'Ok, continue').click();
  await answerAlert(page, 'cannot be reached');
  await server.start();

  // The answer is lost only after 'House' is ticked, so the tick falls into the time when the home
  // is asked for but not confirmed. The next try must still show it, and the server must end up
  // with one home.
  const { promise: ticked, resolve: lose } = deferred();
  const end = await intercept(page, 'CreateHome', (route) => ticked.then(() => loseAnswer(route)));
  await button(page, 'Ok, continue').click();
  await tick(page, 'House');
  lose();
  await answerAlert(page, 'cannot be reached');
  await end();

  await button(page, 'Ok, continue').click();
  await expect(page.getByLabel('House', { exact: true })).toBeChecked();
  // The later choice has to replace the earlier one, so `ownershipType` must end as `owned`.
  await tick(page, 'Rented');
  await tick(page, 'Owned');
  await page.goBack();
  await button(page, 'Done').click();
  await button(page, 'Change image').click();
  await chooseFromLibrary(page, 'e2e/gallery/qrCode.png');
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
  await expect(tab(page, 'Start')).toBeVisible();

  expect(await homesOf(server, anna)).toEqual([
    expect.objectContaining({
      title: 'Birch Road 12',
      addressLine1: 'Birch Road 12',
      city: 'Leeds',
      type: ['house'],
      ownershipType: 'owned',
      image: { id: expect.any(String) },
    }),
  ]);
});

test('a home and its first answers outlast a page that closes before the server has answered', async ({
  page,
  context,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  await signIn(page, anna);
  await button(page, 'Enter address manually').click();
  await page.getByLabel('Street address and number').fill('Birch Road 12');
  await button(page, 'Done').click();
  // This promise never settles, so the request is neither passed on nor answered, and the server
  // hears nothing of the home from this page.
  await intercept(page, 'CreateHome', () => new Promise(() => {}));
  await button(page, 'Ok, continue').click();
  await tick(page, 'House');
  await tick(page, 'Owned');
  await button(page, 'Done').click();
  await expect(button(page, 'Change image')).toBeVisible();
  await page.close();

  // The interception belonged to the closed page. This one is free to send, and has to make the
  // home and its two answers from what was stored.
  const next = await context.newPage();
  await next.goto('/');
  await expect(heading(next, 'Birch Road 12')).toBeVisible();
  await expect
    .poll(() => homesOf(server, anna))
    .toEqual([expect.objectContaining({ type: ['house'], ownershipType: 'owned' })]);
});

test('two quick presses make one home, and answers wait for a slow server', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  await signIn(page, anna);
  await button(page, 'Create home without address').click();
  await button(page, 'Create home with address').click();
  await button(page, 'Enter address manually').click();
  await page.getByLabel('Street address and number').fill('Storgatan 1');
  await button(page, 'Done').click();

  // `done` gives the function that releases the answer. Until it is called the steps can be walked
  // to their end, but the Start tab must not appear.
  const { done } = await holdAnswer(page, 'CreateHome');
  // Two presses in a row while no answer has come; the list at the end must still hold exactly one
  // home.
  await button(page, 'Ok, continue').dblclick();
  const giveAnswer = await done;
  await tick(page, 'Apartment');
  await button(page, 'Done').click();
  await button(page, 'Use this image').click();
  await expect(tab(page, 'Start')).toHaveCount(0);
  await giveAnswer();
  await expect(heading(page, 'Storgatan 1')).toBeVisible();
  // The type was chosen before the home was confirmed and may reach the server after the heading
  // shows, so the question is repeated until it fits.
  await expect(async () =>
    expect(await homesOf(server, anna)).toEqual([
      expect.objectContaining({ type: ['apartment'], image: null }),
    ]),
  ).toPass();
});

test('a home without an address is made at the second try, when the first has failed', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  await signIn(page, anna);
  await button(page, 'Create home without address').click();
  await server.kill();
  await button(page, 'Continue without address').click();
  await answerAlert(page, 'cannot be reached');
  await server.start();
  // The first one may have been given up.
  await page.reload();
  await button(page, 'Create home without address').click();
  await button(page, 'Continue without address').dblclick();
  await expect(heading(page, 'Home')).toBeVisible();
  // Counts both the try that failed while the server was down and the double press after it:
  // together they may leave one home.
  expect(await homesOf(server, anna)).toHaveLength(1);
});

test('a home that was made on another device is found here too', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  await signIn(page, anna);
  await expect(button(page, 'Enter address manually')).toBeVisible();
  await makeHome(server, anna, 'Birch Road 12');
  // The page was showing the first steps when the home was made elsewhere, and the new start has
  // to find it.
  await page.reload();
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
});

test('what was not saved is told, also when the steps are over', async ({ page, server }) => {
  await signIn(page, await makePerson(server, 'Anna'));
  await button(page, 'Enter address manually').click();
  await button(page, 'Cancel').click();
  await button(page, 'Enter address manually').click();
  await page.getByLabel('Street address and number').fill('Birch Road 12');
  await button(page, 'Done').click();
  await button(page, 'Ok, continue').click();

  const { promise: ended, resolve: fail } = deferred();
  // This request is held until `fail` is called and then aborted, while the upload below fails at
  // once. So one failure is told during the steps and the other when the Start tab is already
  // there.
  const end = await intercept(page, 'UpdateHome', (route) => ended.then(() => route.abort()));
  await intercept(page, 'CreateFile', (route) => route.abort());
  await button(page, 'Done').click();
  await button(page, 'Change image').click();
  await chooseFromLibrary(page, 'e2e/gallery/qrCode.png');
  await answerAlert(page, 'Something went wrong', 'Discard');
  await expect(tab(page, 'Start')).toBeVisible();
  fail();
  await expect(page.getByRole('alertdialog')).toContainText('cannot be reached');
  // Ends the interception before 'Try again' is pressed, so the new attempt is not aborted as
  // well.
  await end();
  await answerAlert(page, 'cannot be reached', 'Try again');
});

testWithMaps.describe('with a maps service', () => {
  testWithMaps.use({ geolocation: { latitude: 59.3293, longitude: 18.0686 }, permissions: ['geolocation'] });

  testWithMaps(
    'the address is found by the position, undone, and replaced whole',
    async ({ page, server }) => {
      const anna = await makePerson(server, 'Anna');
      await signIn(page, anna);
      await button(page, "I'm home now").click();
      await expect(heading(page, 'Drottninggatan 66 Stockholm')).toBeVisible();
      await button(page, 'Next street number').click();
      await expect(heading(page, 'Drottninggatan 67 Stockholm')).toBeVisible();
      await button(page, 'Correct').click();
      await button(page, 'Undo and go back').click();
      await button(page, 'No, let me do it manually').click();

      // The place chosen here replaces the one found by the position, and the exact comparison at
      // the end would show anything left over from Drottninggatan.
      await page.getByPlaceholder('Enter Street name and number').fill('Nygatan 4');
      await page.getByTestId('OnBoardingHomeScreen.ManualPlaceButton').first().click();
      await button(page, 'Ok, continue').click();
      await tick(page, 'Apartment');
      await button(page, 'Done').click();
      await expect(page.getByLabel('Enter the apartment number for Nygatan')).toBeFocused();
      // Seven digits are typed but six are stored: `0011017` becomes `001101`.
      await page.keyboard.type('0011017');
      await page.keyboard.press('Enter');
      await button(page, 'Use this image').click();
      await expect(tab(page, 'Start')).toBeVisible();
      expect(await homesOf(server, anna)).toEqual([
        {
          title: 'Nygatan',
          type: ['apartment'],
          ownershipType: null,
          apartmentNumber: '001101',
          addressLine1: 'Nygatan 4',
          addressLine2: null,
          zipCode: '702 11',
          city: 'Örebro',
          countryISO: 'SWE',
          lat: 59.2755,
          lon: 15.2134,
          image: { id: expect.any(String) },
        },
      ]);
    },
  );
});
