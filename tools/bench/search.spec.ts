import type { Browser, Page } from '@playwright/test';
import { expect, test } from '../../e2e/fixtures';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeFolders, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { button, signIn, tab } from '../../e2e/steps';
import { middle, report } from './measure';

/**
 * From the last letter of a word until a match is painted. The whole home is stored on the device, which then has the
 * most to look through, and the search screen is opened anew each time.
 */
const [FEW, MANY] = [1000, 100_000];
const ITEMS_A_FOLDER = 100;
const RUNS = 9;
/** One matches a single item, the other one item in ten. */
const WORDS = ['Stopcock', 'Garden'];

/** The items of one folder are copied into all others, which is how so many can be made in a minute or two. */
async function fillHome(server: HomeServer, count: number) {
  const person = await makePerson(server, `Owner${count}`);
  const home = await makeHome(server, person, 'Birch Road 12');
  const first = await makeFolder(server, person, home, 'Box');
  const ids: string[] = [];
  for (let place = 0; place < ITEMS_A_FOLDER; place++) {
    const payload = {
      title: place % 10 ? `Thing ${place}` : `Garden ${place}`,
      content: 'What it is, where it was bought and who fitted it.',
    };
    ids.push(await makeItem(server, person, { home, card: first, type: 'note', payload }));
  }
  const titles = Array.from({ length: count / ITEMS_A_FOLDER - 1 }, (_, place) => `Box ${place}`);
  await makeFolders(server, person, home, titles);
  const { cards } = await server.ask(
    'query ($home: ID) { cards(homeId: $home, orderBy: all) { items { id } } }',
    { home },
    person.token,
  );
  const copy = 'mutation ($card: ID, $ids: [ID]) { copyPionsToCard(card: $card, ids: $ids) { id } }';
  for (const { id: card } of cards.items)
    if (card !== first) await server.ask(copy, { card, ids }, person.token);
  await makeItem(server, person, { home, card: first, type: 'note', payload: { title: 'Stopcock' } });
  return person;
}

async function openHome(server: HomeServer, browser: Browser, count: number) {
  const person = await fillHome(server, count);
  const page = await browser.newPage();
  page.setDefaultTimeout(60_000);
  const fetched = page.waitForResponse((answer) =>
    Boolean(answer.request().postData()?.includes('AllHomeCards')),
  );
  await signIn(page, person, server.url);
  await tab(page, 'Files').click();
  await fetched;
  await tab(page, 'Folders').click();
  await expect(button(page, 'Search')).toBeVisible({ timeout: 60_000 });
  return page;
}

/** Runs in the page, before the word is typed: `shown` becomes the time from its last letter until it is painted. */
function noteWhenShown(field: HTMLElement | SVGElement, word: string) {
  const typed = new Promise<number>((resolve) => {
    field.addEventListener('input', () => resolve(performance.now()), { once: true });
  });
  const painted = new Promise<number>((resolve) => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-testid="SearchAllList"]')?.textContent?.includes(word)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    }).observe(document, { childList: true, subtree: true, characterData: true });
  });
  Object.assign(window, { shown: Promise.all([typed, painted]).then(([start, end]) => end - start) });
}

async function search(page: Page, word: string) {
  await button(page, 'Search').click();
  const field = page.getByTestId('SearchField');
  await expect(field).toBeFocused();
  await page.waitForTimeout(500); // nobody types sooner
  await field.evaluate(noteWhenShown, word);
  await field.fill(word.toLowerCase());
  const time = await page.evaluate<number>('shown');
  await page.waitForTimeout(1000); // the server's answer has come too, before the other home has its turn
  await button(page, 'Cancel').click();
  return time;
}

test(`a search in a home of ${MANY} items shows its results like one in a home of ${FEW}`, async ({
  server,
  browser,
}) => {
  const [small, large] = [await openHome(server, browser, FEW), await openHome(server, browser, MANY)];
  for (const word of WORDS) {
    const times: [number[], number[]] = [[], []];
    // In turns, so that whatever else the machine does slows both alike.
    for (let run = 0; run < RUNS; run++) {
      times[0].push(await search(small, word));
      times[1].push(await search(large, word));
    }
    const [smallTime, largeTime] = [middle(times[0]), middle(times[1])];
    console.log(`"${word}": ${smallTime.toFixed(0)} ms, in the large home ${largeTime.toFixed(0)} ms`);
    report(
      `a search for "${word}": the large home against the small one`,
      largeTime / smallTime,
      1.5,
      'times',
    );
  }
});
