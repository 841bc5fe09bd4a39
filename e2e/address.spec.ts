/*
 * Changes the address of a home, once with a maps service that suggests places and once by typing
 * every field. `openAddress` leads to the form and hands back a function that reads the home from
 * the server, which the tests poll after pressing Done. The first test also stops the maps service
 * halfway, to see that what was typed outlives a failed lookup.
 */
import type { Page } from '@playwright/test';
import { expect, test, testWithMaps } from './fixtures';
import type { HomeServer } from './homeServer';
import { annaAtHome, button } from './steps';

/**
 * The second test compares the whole answer with `toEqual`, so a field added here must be added to
 * its expectations too.
 */
const HOME =
  'query ($id: ID!) { home(id: $id) { title addressLine1 addressLine2 zipCode city country countryISO } }';

/** Anna is about to change the address of her home. */
async function openAddress(page: Page, server: HomeServer) {
  const { anna, home: id } = await annaAtHome(page, server);
  await button(page, 'Home settings').click();
  // The heading of the section, which folds it, may come before its rows.
  await expect(button(page, 'Address')).toHaveCount(2);
  await button(page, 'Address').last().click();
  // A function rather than a value, so that each poll asks the server anew.
  return async () => (await server.ask(HOME, { id }, anna.token)).home;
}

const field = (page: Page) => page.getByTestId('OnBoardingHomeScreen.ManualInput');
const places = (page: Page) => page.getByTestId('OnBoardingHomeScreen.ManualPlaceButton');

testWithMaps('an address is found by its street, then by its number', async ({ page, server, maps }) => {
  const stored = await openAddress(page, server);
  // Typed key by key, as a person would, for suggestions that follow the typing.
  await field(page).pressSequentially('Storgatan');
  await places(page).first().click();
  // The space at the end lets the number be typed right after the street.
  await expect(field(page)).toHaveValue('Storgatan ');
  await expect(page.getByText('Uppsala, Sweden', { exact: true }).first()).toBeVisible();
  await field(page).press('Enter');
  await expect(page.getByText("Don't forget the street number!")).toBeVisible();

  await maps.kill();
  // Goes to whatever has the focus, so it also shows that the field kept it after the reminder.
  await page.keyboard.type('12');
  await button(page, 'Done').click();
  // Waits until the failed lookup is over; only then does the value below show that the text has
  // survived it.
  await expect(places(page).locator('..').locator('..')).not.toHaveAttribute('aria-busy', 'true');
  await expect(field(page)).toHaveValue('Storgatan 12');

  await maps.start();
  await button(page, 'Done').click();
  await expect(field(page)).toHaveCount(0);
  // Zip code and city were never typed: they come from the place that was found.
  await expect
    .poll(stored)
    .toMatchObject({ addressLine1: 'Storgatan 12', zipCode: '753 31', city: 'Uppsala' });
});

test('without a maps service the address is typed by hand, and later corrected', async ({ page, server }) => {
  const stored = await openAddress(page, server);
  await page.getByPlaceholder('Street address and number').fill('Skogsvägen 4');
  await page.getByPlaceholder('City').fill('Esbo');
  await button(page, /^Country/).click();
  // Three letters from the middle of `Finland` must be enough to find it.
  await page.getByTestId('SearchField').last().fill('inl');
  await button(page, 'Finland').click();
  await button(page, 'Done').click();
  const address = { addressLine1: 'Skogsvägen 4', city: 'Esbo', country: 'Finland', countryISO: 'FIN' };
  // Fields left empty are stored as null, and the country's code comes with the choice from the
  // list.
  await expect
    .poll(stored)
    .toEqual({ ...address, title: 'Birch Road 12', addressLine2: null, zipCode: null });

  // Only the two empty fields are filled this time; the rest of the address must survive the
  // second save.
  await button(page, /Skogsvägen 4$/).click();
  await page.getByPlaceholder('Zip').fill('02100');
  await page.getByPlaceholder('(Extra address line if needed)').fill('Stairs B');
  await button(page, 'Done').click();
  await expect
    .poll(stored)
    .toEqual({ ...address, title: 'Birch Road 12', addressLine2: 'Stairs B', zipCode: '02100' });
});
