/*
 * Fills in the settings of a Swedish house in a real browser and checks what the page shows and
 * what the server has kept. Both stories begin with `makeSwedishHouse`, which builds the home over
 * the API and hands back a reader for it, and then `openFacts`, which brings the page to the form.
 * The first goes through the whole form and opens it again on a second device; the second types
 * while the server is down and just before a reload.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeHome, makePerson, type Person } from './seed';
import { answerAlert, button, signIn } from './steps';

/**
 * Exact, since Playwright otherwise accepts a longer name that merely contains this one.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/** A row is called by its title and what stands at its right. */
const row = (page: Page, title: string, value = '') => button(page, new RegExp(`^${title}.*${value}`));

async function openFacts(page: Page, person: Person) {
  await signIn(page, person);
  await button(page, 'Account').click();
  await button(page, 'Home settings').click();
  // Callers start typing at once, so the form has to be there before this returns.
  await expect(page.getByText('Living area')).toBeVisible();
}

/**
 * Country and type of home are set over the API before the browser signs in, so the form already
 * belongs to a Swedish house when it is first opened.
 */
async function makeSwedishHouse(server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const id = await makeHome(server, anna, 'Birch Road 12');
  const ask = (query: string) => server.ask(query, { id }, anna.token);
  await ask(
    'mutation ($id: ID) { updateHome(id: $id, countryISO: "SWE", basicInfo: { homeType: "house" }) { id } }',
  );
  // Takes just the selection inside `home` and unwraps the answer: `facts('propertyName')` gives
  // `{ propertyName: ... }`, ready to be compared.
  const facts = async (selection: string) =>
    (await ask(`query ($id: ID) { home(id: $id) { ${selection} } }`)).home;
  return { anna, facts };
}

/** An empty row becomes a field once it is pressed. */
async function typeIn(page: Page, title: string, text: string) {
  await row(page, title).click();
  // Keys go to whatever has the focus, so typing before the field has taken it would lose the
  // first letters.
  await expect(field(page, title)).toBeFocused();
  await page.keyboard.type(text);
  await page.keyboard.press('Tab');
}

async function turn(page: Page, title: string, steps: number) {
  await row(page, title).click();
  // One press for each step. Three for 'Bedrooms' bring 'Total rooms: 3', so an empty row counts
  // from nought.
  for (let step = 0; step < steps; step += 1) await page.getByRole('spinbutton').press('ArrowUp');
  await button(page, 'Done').click();
}

async function choose(page: Page, title: string, answer: string) {
  await row(page, title).click();
  await page.getByRole('radio', { name: answer, exact: true }).click();
  await expect(row(page, title, answer)).toBeVisible();
}

/**
 * Enter takes a known company by its proper name, as 'nordea' ends up as 'Nordea', but keeps a
 * name like 'My uncle' as it was typed.
 */
async function search(page: Page, title: string, text: string) {
  await row(page, title).click();
  await page.getByPlaceholder('Search or enter').fill(text);
  await page.keyboard.press('Enter');
}

test('a house is described from its plot to its price, and another device shows all of it', async ({
  page,
  server,
  browser,
}) => {
  const { anna, facts } = await makeSwedishHouse(server);
  await openFacts(page, anna);

  await field(page, 'Property designation / Cadaster ID').fill('Luthagen 1:2');
  // The comma is a decimal sign here. The other device shows the same number as '1,250.5 m2',
  // where it parts the thousands.
  await field(page, 'Plot size').fill('1250,5');
  // The row behind the title takes the press.
  await page.getByText('Living area').click({ force: true });
  await page.keyboard.type('120');
  await field(page, 'Ancillary area').fill('30.5');
  // 120 and 30.5 make 150.5: the plot is left out of the sum.
  await expect(page.getByText('Total area: 150.5 m2')).toBeVisible();
  await turn(page, 'Bedrooms', 3);
  await expect(page.getByText('Total rooms: 3')).toBeVisible();

  await typeIn(page, 'Society name', 'The Birches');
  // Tab has asked for a ring's room, which is less than what the bar takes.
  await field(page, 'Plot size').evaluate((input) => input.scrollIntoView());
  const bar = await button(page, 'Close').boundingBox();
  // The field must start below the lower edge of the Close button, or the bar would cover it.
  // Without a box for the button, Infinity makes the check fail instead of pass.
  expect((await field(page, 'Plot size').boundingBox())?.y).toBeGreaterThan(
    bar ? bar.y + bar.height : Infinity,
  );
  await field(page, 'Society website').fill('birches.example');
  await choose(page, 'Built by house manufacturer', 'Yes');
  await field(page, 'House supplier').fill('Birch & Sons');
  await choose(page, 'Main fuse size', '20 A');
  await search(page, 'Electricity company', 'vattenfall');
  await choose(page, 'Heating system', 'Heat pump');
  await choose(page, 'Pump type', 'Air to water');
  await typeIn(page, 'Water hardness', '7,5');
  await search(page, 'Insurance company', 'My uncle');
  await typeIn(page, 'Insurance number', 'A-17');
  await search(page, 'Mortgage provider', 'nordea');
  // Pressed key by key, the digits 325 become 3.25.
  await field(page, 'Interest rate').pressSequentially('325');
  await field(page, 'Purchase price').pressSequentially('1250.50');
  await button(page, 'Currency SEK').click();
  await button(page, 'EUR').click();
  // The focus has to be back in the price, since the Tab below is meant to leave that field.
  await expect(field(page, 'Purchase price')).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(field(page, 'Purchase price')).toHaveValue('1,250.50');

  // Polled, as nothing on the page says when the saving is over. The rate is kept as a number, the
  // price as text with a decimal comma.
  await expect
    .poll(() => facts('mortgage { mortgageCompany interestRate } valuation { purchasePrice { value unit } }'))
    .toEqual({
      mortgage: { mortgageCompany: 'mortgageSwedenNordea', interestRate: 3.25 },
      valuation: [{ purchasePrice: { value: '1250,50', unit: 'EUR' } }],
    });
  // A new context shares neither cookies nor storage with the first page, so what it shows has
  // come from the server.
  const elsewhere = await (await browser.newContext({ baseURL: server.url })).newPage();
  await openFacts(elsewhere, anna);
  // Values as the form writes them, not as they were typed: '7,5' reads '7.5' here.
  for (const [name, value] of Object.entries({
    'Property designation / Cadaster ID': 'Luthagen 1:2',
    'Plot size': '1,250.5 m2',
    'Society name': 'The Birches',
    'Society website': 'birches.example',
    'House supplier': 'Birch & Sons',
    'Electricity company': 'Vattenfall',
    'Water hardness': '7.5',
    'Insurance company': 'My uncle',
    'Insurance number': 'A-17',
    'Mortgage provider': 'Nordea',
    'Interest rate': '(%) 3.25',
    'Purchase price': '1,250.50',
  }))
    await expect(field(elsewhere, name)).toHaveValue(value);
  await expect(row(elsewhere, 'Pump type', 'Air to water')).toBeVisible();
  await elsewhere.context().close();
});

test('what is typed is kept while the server is away, and when the page is reloaded', async ({
  page,
  server,
}) => {
  const { anna, facts } = await makeSwedishHouse(server);
  await openFacts(page, anna);
  server.kill();
  await field(page, 'Living area').pressSequentially('120');
  // Moving on to the next field ends the entry, and the alert tells that it could not be saved.
  await field(page, 'Plot size').focus();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await expect(field(page, 'Living area')).toHaveValue('120 m2');

  // The server comes back on the same port and data folder, so the open page can go on with it.
  await server.start();
  await answerAlert(page, /cannot be reached/, 'Try again');
  // Enter in an empty field must store null and not a size of nought.
  await field(page, 'Plot size').press('Enter');
  await expect
    .poll(() => facts('roomsAndFloors { livingArea { value } } property { plotSize { value } }'))
    .toEqual({
      roomsAndFloors: { livingArea: { value: 120 } },
      property: { plotSize: null },
    });

  await field(page, 'Property designation / Cadaster ID').fill('Luthagen 1:2');
  // The field has not been left yet, so the reload itself must not cost what was typed.
  await page.reload();
  await expect.poll(() => facts('propertyName')).toEqual({ propertyName: 'Luthagen 1:2' });
});
