import type { Page } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import stories from '../../e2e/playwright.config';
import { makeFolder, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { signIn, tab } from '../../e2e/steps';
import { report } from './measure';

/** What a screen leaves behind when it closes adds up over a day. */
const [EARLY, LATE] = [20, 200];
const ITEMS = 30;
/** Each in its turn: a second press on one folder, sooner than a person's, counts as a double tap. */
const FOLDERS = ['Boiler', 'Garage', 'Kitchen'];
const KINDS = ['note', 'photo', 'timeline', 'brand'];

/** What the engine compiles as code gets hot would be counted as memory too. */
const { launchOptions } = stories.use ?? {};
const NO_COMPILING = '--js-flags=--no-opt --no-maglev --no-sparkplug';
test.use({ launchOptions: { ...launchOptions, args: [...(launchOptions?.args ?? []), NO_COMPILING] } });

async function heapOf(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / 1e6;
}

test(`the memory after a folder was opened ${LATE} times`, async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  for (const title of FOLDERS) {
    const card = await makeFolder(server, anna, home, title);
    for (let place = 0; place < ITEMS; place++) {
      const payload = { title: `Item ${place}`, content: 'What is worth knowing.', brand: 'Slate' };
      await makeItem(server, anna, { home, card, type: KINDS[place % KINDS.length] as string, payload });
    }
  }
  await signIn(page, anna);
  await tab(page, 'Folders').click();

  const heaps: number[] = [];
  for (let opened = 1; opened <= LATE; opened++) {
    await page
      .getByText(FOLDERS[opened % FOLDERS.length] as string, { exact: true })
      .first()
      .click();
    await page.getByTestId('PionList').getByText('Item 0', { exact: true }).waitFor();
    await page.goBack();
    await page.getByTestId('PionList').waitFor({ state: 'detached' });
    if (opened === EARLY || opened === LATE) heaps.push(await heapOf(page));
  }
  const [early = 0, late = 0] = heaps;
  console.log(
    `the memory: ${early.toFixed(1)} MB after ${EARLY} folders, ${late.toFixed(1)} MB after ${LATE}`,
  );
  report('the memory after many folders against a few', late / early, 1.1, 'times');
});
