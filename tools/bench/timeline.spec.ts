import type { Browser } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { signIn, tab } from '../../e2e/steps';
import { compareOpenings, timeOpening } from './openings';

/** The tab is timed in an app that has just started: from the press until the latest event is painted. */
const [FEW, MANY] = [20, 2000];
const YEARS = 40;
const LATEST = 'Event 0';
const YEAR_LENGTH = 365 * 86_400_000;
const CATEGORIES = ['renovation', 'itemPurchase', 'serviceReparation', 'insurance'];

/** Gives a function that starts the app anew and answers how long its timeline took to open. */
async function homeWith(count: number, server: HomeServer, browser: Browser) {
  const person = await makePerson(server, `Owner${count}`);
  const home = await makeHome(server, person, 'Birch Road 12');
  const card = await makeFolder(server, person, home, 'Boiler');
  for (let place = 0; place < count; place++) {
    const payload = {
      eventTitle: `Event ${place}`,
      description: 'What was done, and by whom.',
      startDate: new Date(Date.now() - (place / count) * YEARS * YEAR_LENGTH).toISOString(),
      timeGranularity: 'date',
      eventTypes: [CATEGORIES[place % CATEGORIES.length]],
    };
    await makeItem(server, person, { home, card, type: 'timeline', payload });
  }
  const page = await browser.newPage();
  await signIn(page, person, server.url);
  return async () => {
    await page.reload({ waitUntil: 'networkidle' });
    const time = await tab(page, 'Timeline').evaluate(timeOpening, { list: 'Timeline', text: LATEST });
    await page.waitForTimeout(2000); // the fetch has ended and is stored before the other home has its turn
    return time;
  };
}

test(`a timeline of ${MANY} events opens like one of ${FEW}`, async ({ server, browser }) => {
  const [openFew, openMany] = [await homeWith(FEW, server, browser), await homeWith(MANY, server, browser)];
  await compareOpenings('the timeline', { count: FEW, open: openFew }, { count: MANY, open: openMany });
});
