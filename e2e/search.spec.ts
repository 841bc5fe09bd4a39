/*
 * Searches a seeded home by text and by kind, first with the server and then without it. Both
 * tests start in openSearch, whose items are worded so that each query has a known number of hits;
 * a changed title or content there shifts the counts expected below. The kind that is chosen stays
 * in force when the text changes, so each choice names the kind left by the one before.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePhoto } from './sampleFiles';
import { attachFile, makeFolder, makeFolders, makeHome, makeItem, makePerson } from './seed';
import { button, heading, item, signIn, tab } from './steps';

const TINS = 12;

const field = (page: Page) => page.getByRole('textbox', { name: 'Search in Birch Road 12' });
/** A text of the search itself: the Start tab below may show the same item. */
const hit = (page: Page, text: string) => page.getByTestId('SearchScreen').getByText(text, { exact: true });

/**
 * `from` is the kind in force now, since the button carries its name.
 */
async function chooseKind(page: Page, from: string, to: RegExp) {
  await button(page, from).click();
  await page.getByTestId('PionSuggestions').getByRole('button', { name: to }).click();
}

/** Anna searches a home of paint: tins, a picture and an event in folders, and a shopping list in none. */
async function openSearch(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  // Only a home that holds much offers a search.
  const others = Array.from({ length: 10 }, (_, place) => `Box ${place}`);
  await makeFolders(server, anna, home, others);
  const card = await makeFolder(server, anna, home, 'Paint shed');
  // Without a folder, `card` is undefined and the item lies in the home alone.
  const add = (type: string, payload: object, folder?: string) =>
    makeItem(server, anna, { home, card: folder, type, payload });
  for (let tin = 1; tin <= TINS; tin++)
    await add('note', { title: `Tin ${tin}`, content: 'White paint' }, card);
  const photo = await add('photo', { title: 'Paint on the wall' }, card);
  await attachFile(server, anna, photo, await makePhoto());
  await add('timeline', { eventTitle: 'Painted the fence', startDate: '2021-05-04T12:00:00.000Z' }, card);
  await add('note', { title: 'Paint to buy', content: 'Blue' });

  await signIn(page, anna);
  await tab(page, 'Files').click();
  await tab(page, 'Folders').click();
  await button(page, 'Search').click();
  // Opening the search must put the cursor in the field, so that typing can start at once.
  await expect(field(page)).toBeFocused();
  return { anna, home };
}

test('what is typed is found, also by kind, and each hit opens where it lies', async ({ page, server }) => {
  await openSearch(page, server);

  // Typed key by key with pauses, so the search meets the half-written words too.
  await field(page).pressSequentially('shed', { delay: 60 });
  await button(page, 'Paint shed').click();
  await expect(heading(page, 'Paint shed')).toBeVisible();
  await button(page, 'Search').click();

  await field(page).fill('white');
  // Five hits show at first, so the button offers the other 12 - 5 = 7.
  await button(page, `Show ${TINS - 5} more`).click();
  await expect(button(page, /^Show/)).toHaveCount(0);
  await button(page, 'Files').click();
  await expect(item(page, /Tin/)).toHaveCount(0);
  // All twelve tins contain "White paint", and the shopping list, with "Blue", does not match.
  await chooseKind(page, 'All', /^Note • 12$/);
  await expect(hit(page, '12')).toBeVisible();
  await field(page).fill('tin 7');
  // The count follows the text while the kind stays: of the notes, just "Tin 7" fits.
  await expect(hit(page, '1')).toBeVisible();
  await item(page, /Tin 7/).click();
  await expect(heading(page, 'Paint shed')).toBeVisible();
  // The folder holds more than fits on the screen of a phone, so it has to open scrolled to the
  // hit.
  await expect(item(page, /Tin 7/)).toBeInViewport();
  await page.goBack();

  await field(page).fill('fence');
  await chooseKind(page, 'Note', /^Timeline event • 1$/);
  await hit(page, 'Painted the fence').click();
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('Painted the fence');
  await page.getByRole('textbox', { name: 'Title' }).fill('Painted the fence again');
  await button(page, 'Search').last().click();
  // The results show the new title, so going back must not bring up the old answer.
  await expect(hit(page, 'Painted the fence again')).toBeVisible();

  await field(page).fill('wall');
  await chooseKind(page, 'Timeline event', /^Images • 1$/);
  await page.getByTestId('SearchImageList').getByRole('button').click();
  await expect(heading(page, 'Paint shed')).toBeVisible();
  await page.goBack();

  await field(page).fill('');
  await expect(page.getByTestId('MicroCard')).toHaveCount(1);
  await field(page).fill('to buy');
  await item(page, /Paint to buy/).click();
  await expect(page.getByTestId('NotePionScreen').getByText('Blue')).toBeVisible();
  await page.goBack();
  // Coming back from a hit keeps the text that led to it.
  await expect(field(page)).toHaveValue('to buy');
});

test('without the server the device answers, and says what it cannot know', async ({ page, server }) => {
  await openSearch(page, server);
  // Killed after the tabs have been visited and the search is open, so the answers have to come
  // from what the device holds by then.
  await server.kill();

  await field(page).fill('paint');
  await expect(button(page, 'Paint shed')).toBeVisible();
  // The number is left open, as this test does not fix how many hits the device finds by itself.
  await button(page, /^Show \d+ more$/).click();
  await expect(button(page, /^Show/)).toHaveCount(0);
  await expect(item(page, /Tin 5/)).toBeVisible();

  await chooseKind(page, 'All', /^Images/);
  // For pictures the device can't tell whether there are any. It must say so, and not claim that
  // nothing was found.
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByText('No results found')).toHaveCount(0);
  await server.start();
  // The search catches up by itself once the server is back; nothing is typed or pressed in
  // between.
  await expect(page.getByTestId('SearchImageList').getByRole('button')).toHaveCount(1);

  await field(page).fill('nothing of the kind');
  // With the server there, an empty result is a fact and may be stated.
  await expect(page.getByText('No results found')).toBeVisible();
});
