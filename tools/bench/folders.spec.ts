import type { Page } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import { makeFolders } from '../../e2e/seed';
import { tab } from '../../e2e/steps';
import { report } from './measure';
import { compareOpenings, timeOpening } from './openings';

/** The tab is timed in an app that has just started: from the press until the first folder is painted. */
const [FEW, MANY] = [50, 5000];
const CARDS = '[data-testid^="Card#"]';

const titleOf = (place: number) => `Folder ${String(place).padStart(4, '0')}`;

/** Answers the most folders that were mounted on the way. Each rest of the list brings a page. */
async function scrollToEnd(page: Page, last: string) {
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
  const largeHome = await compareOpenings('the folders', [FEW, MANY], {
    server,
    browser,
    fill: (_, person, home, count) =>
      makeFolders(
        server,
        person,
        home,
        Array.from({ length: count }, (_, place) => titleOf(place)),
      ),
    open: (page) =>
      tab(page, 'Folders').evaluate(timeOpening, { list: 'CardListing#homeAll', text: titleOf(0) }),
    limit: 1.5,
  });

  const mounted = await scrollToEnd(largeHome, titleOf(MANY - 1));
  report(`scrolling through ${MANY} folders mounts at once`, mounted, 99, 'folders');
});
