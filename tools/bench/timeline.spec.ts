import type { Browser } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { signIn, tab } from '../../e2e/steps';
import { middle, report } from './measure';

/** The tab is timed in an app that has just started: from the press until the latest event is painted. */
const [FEW, MANY] = [20, 2000];
const YEARS = 40;
const RUNS = 9;
const LATEST = 'Event 0';
const YEAR_LENGTH = 365 * 86_400_000;
const CATEGORIES = ['renovation', 'itemPurchase', 'serviceReparation', 'insurance'];

/** Runs in the page. */
const timeOpening = (pressed: HTMLElement, title: string) =>
  new Promise<number>((resolve) => {
    const started = performance.now();
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-testid=Timeline]')?.textContent?.includes(title)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - started)));
    }).observe(document, { childList: true, subtree: true });
    pressed.click();
  });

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
    const time = await tab(page, 'Timeline').evaluate(timeOpening, LATEST);
    await page.waitForTimeout(2000); // the fetch has ended and is stored before the other home has its turn
    return time;
  };
}

test(`a timeline of ${MANY} events opens like one of ${FEW}`, async ({ server, browser }) => {
  const [openFew, openMany] = [await homeWith(FEW, server, browser), await homeWith(MANY, server, browser)];
  const few: number[] = [];
  const many: number[] = [];
  // In turns, so that whatever else the machine does slows both alike. The first run has nothing stored yet.
  for (let run = 0; run <= RUNS; run++) {
    few.push(await openFew());
    many.push(await openMany());
  }
  const [fewTime, manyTime] = [middle(few.slice(1)), middle(many.slice(1))];
  console.log(
    `the timeline: ${FEW} events ${fewTime.toFixed(0)} ms, ${MANY} events ${manyTime.toFixed(0)} ms`,
  );
  report('the long timeline against the short one', manyTime / fewTime, 2, 'times');
});
