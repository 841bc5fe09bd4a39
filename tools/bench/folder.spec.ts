import type { Browser } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { signIn, tab } from '../../e2e/steps';
import { compareOpenings, timeOpening } from './openings';

/** The folder is timed in an app that has just started: from the press until its first item is painted. */
const [FEW, MANY] = [20, 500];
const KINDS = ['note', 'url', 'photo', 'timeline', 'brand', 'youtube', 'typePlate'];

/** Gives a function that starts the app anew and answers how long its folder took to open. */
async function homeWith(count: number, server: HomeServer, browser: Browser) {
  const person = await makePerson(server, `Owner${count}`);
  const home = await makeHome(server, person, 'Birch Road 12');
  const card = await makeFolder(server, person, home, 'Boiler');
  for (let place = 0; place < count; place++) {
    const payload = {
      title: `Item ${place}`,
      content: 'What is worth knowing.',
      url: 'a.example',
      brand: 'Slate',
    };
    await makeItem(server, person, { home, card, type: KINDS[place % KINDS.length] as string, payload });
  }
  const page = await browser.newPage();
  await signIn(page, person, server.url);
  return async () => {
    await page.reload({ waitUntil: 'networkidle' });
    await tab(page, 'Folders').click();
    const folder = page.getByText('Boiler', { exact: true }).first();
    const time = await folder.evaluate(timeOpening, { list: 'PionList', text: 'Item 0' });
    await page.waitForTimeout(2000); // the fetch has ended and is stored before the other home has its turn
    await page.goBack();
    return time;
  };
}

test(`a folder of ${MANY} items opens like one of ${FEW}`, async ({ server, browser }) => {
  const [openFew, openMany] = [await homeWith(FEW, server, browser), await homeWith(MANY, server, browser)];
  await compareOpenings('a folder', { count: FEW, open: openFew }, { count: MANY, open: openMany });
});
