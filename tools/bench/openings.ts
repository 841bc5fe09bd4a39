import type { Browser, Page } from '@playwright/test';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeHome, makeItem, makePerson, type Person } from '../../e2e/seed';
import { signIn } from '../../e2e/steps';
import { middle, report } from './measure';

const RUNS = 9;

/** Runs in the page: from the press until the text is painted in the list with this test id. */
export const timeOpening = (
  pressed: HTMLElement | SVGElement,
  { list, text }: { list: string; text: string },
) =>
  new Promise<number>((resolve) => {
    const started = performance.now();
    new MutationObserver((_, observer) => {
      if (!document.querySelector(`[data-testid="${list}"]`)?.textContent?.includes(text)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - started)));
    }).observe(document, { childList: true, subtree: true });
    (pressed as HTMLElement).click();
  });

type Opening = {
  server: HomeServer;
  browser: Browser;
  /** Puts so many rows into a new home. */
  fill: (server: HomeServer, person: Person, home: string, count: number) => Promise<void>;
  /** Opens the list in an app that has just started, and answers how long it took. */
  open: (page: Page) => Promise<number>;
  /** How many times as long as the short list the long one may take. */
  limit?: number;
};

/** For `fill`: a folder "Boiler" with these items. */
export const folderOf =
  (itemAt: (place: number, count: number) => { type: string; payload: object }): Opening['fill'] =>
  async (server, person, home, count) => {
    const card = await makeFolder(server, person, home, 'Boiler');
    for (let place = 0; place < count; place++)
      await makeItem(server, person, { home, card, ...itemAt(place, count) });
  };

async function openHome(count: number, { server, browser, fill }: Opening) {
  const person = await makePerson(server, `Owner${count}`);
  await fill(server, person, await makeHome(server, person, 'Birch Road 12'), count);
  const page = await browser.newPage();
  await signIn(page, person, server.url);
  return { page, times: [] as number[] };
}

/** Holds that a list with many rows opens almost as fast as one with few. Answers the page of the long one. */
export async function compareOpenings(what: string, [few, many]: [number, number], opening: Opening) {
  const [short, long] = [await openHome(few, opening), await openHome(many, opening)];
  // In turns, so that whatever else the machine does slows both alike. The first run has nothing stored yet.
  for (let run = 0; run <= RUNS; run++)
    for (const { page, times } of [short, long]) {
      await page.goto(opening.server.url, { waitUntil: 'networkidle' });
      times.push(await opening.open(page));
      await page.waitForTimeout(2000); // the fetch has ended and is stored before the other home has its turn
    }
  const [shortTime, longTime] = [middle(short.times.slice(1)), middle(long.times.slice(1))];
  console.log(`${what}: ${few} rows ${shortTime.toFixed(0)} ms, ${many} rows ${longTime.toFixed(0)} ms`);
  report(`${what}: the long one against the short one`, longTime / shortTime, opening.limit ?? 2, 'times');
  return long.page;
}
