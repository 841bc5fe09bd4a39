import type { Browser, Page } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolders, makeHome, makePerson } from '../../e2e/seed';
import { signIn, tab } from '../../e2e/steps';
import { middle, report } from './measure';

/** The tab is timed in an app that has just started: from the press until the first folder is painted. */
const [FEW, MANY] = [50, 5000];
const RUNS = 9;
const CARDS = '[data-testid^="Card#"]';

const titleOf = (place: number) => `Folder ${String(place).padStart(4, '0')}`;

/** Runs in the page. */
const timeOpening = (pressed: HTMLElement, label: string) =>
  new Promise<number>((resolve) => {
    const started = performance.now();
    new MutationObserver((_, observer) => {
      if (!document.querySelector(`[aria-label="${label}"]`)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - started)));
    }).observe(document, { childList: true, subtree: true });
    pressed.click();
  });

async function homeWith(count: number, server: HomeServer, browser: Browser) {
  const person = await makePerson(server, `Owner${count}`);
  const home = await makeHome(server, person, 'Birch Road 12');
  await makeFolders(
    server,
    person,
    home,
    Array.from({ length: count }, (_, place) => titleOf(place)),
  );
  const page = await browser.newPage();
  await signIn(page, person, server.url);
  const open = async () => {
    await page.reload({ waitUntil: 'networkidle' });
    const time = await tab(page, 'Folders').evaluate(timeOpening, titleOf(0));
    await page.waitForTimeout(1000); // the fetch has ended and is stored before the other home has its turn
    await tab(page, 'Start').click();
    return time;
  };
  return { page, open };
}

/** Answers the most folders that were mounted on the way. Each rest of the list brings a page. */
async function scrollToEnd(page: Page, last: string) {
  await tab(page, 'Folders').click();
  await page.locator(CARDS).first().hover();
  let most = 0;
  while ((await page.getByRole('button', { name: last }).count()) === 0) {
    await page.mouse.wheel(0, 5000);
    await page.waitForTimeout(150);
    most = Math.max(most, await page.locator(CARDS).count());
  }
  return most;
}

test(`a home of ${MANY} folders opens like one of ${FEW}`, async ({ server, browser }) => {
  test.setTimeout(600_000);
  const [few, many] = [await homeWith(FEW, server, browser), await homeWith(MANY, server, browser)];
  const times = { few: [] as number[], many: [] as number[] };
  // In turns, so that whatever else the machine does slows both alike. The first run has nothing stored yet.
  for (let run = 0; run <= RUNS; run++) {
    times.few.push(await few.open());
    times.many.push(await many.open());
  }
  const [fewTime, manyTime] = [middle(times.few.slice(1)), middle(times.many.slice(1))];
  console.log(`the folders: ${FEW} in ${fewTime.toFixed(0)} ms, ${MANY} in ${manyTime.toFixed(0)} ms`);
  report('the large home against the small one', manyTime / fewTime, 1.5, 'times');

  const mounted = await scrollToEnd(many.page, titleOf(MANY - 1));
  report(`scrolling through ${MANY} folders mounts at once`, mounted, 99, 'folders');
});
