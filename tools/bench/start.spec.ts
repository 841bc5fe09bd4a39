import { execFileSync } from 'node:child_process';
import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { expect, test } from '../../e2e/fixtures';
import { HomeServer } from '../../e2e/homeServer';
import { makeFolders, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { button, heading, signIn, tab } from '../../e2e/steps';
import { middle, report } from './measure';

/**
 * Each run starts a browser on a profile that has been used before. The page is timed from its first request until
 * the title is painted in its font and the page answers again: the launch of the browser is not this code's doing.
 */
const HOMES = [
  { folders: 1000, limit: 5 },
  { folders: 3000, limit: 7 },
];
const ITEMS_A_FOLDER = 4;
/** Filled together, so that the server need not wait for the next request. */
const FOLDERS_AT_ONCE = 5;
const HOME = 'Birch Road 12';
/** A browser keeps the compiled script from its third visit on. */
const WARM_UPS = 3;
const RUNS = 9;
const ROOT = join(__dirname, '..', '..');
const WEB = join(ROOT, 'dist/web');

async function inBrowser<Result>(profile: string, visit: (page: Page) => Promise<Result>) {
  const { launchOptions, viewport, locale } = test.info().project.use;
  const options = { ...launchOptions, viewport, locale };
  const browser = await chromium.launchPersistentContext(test.info().outputPath(profile), options);
  try {
    return await visit(browser.pages()[0] ?? (await browser.newPage()));
  } finally {
    await browser.close();
  }
}

/** Runs in the page, before its own script. */
function noteWhenUsable(title: string) {
  const usable = new Promise((resolve) => {
    new MutationObserver((_, observer) => {
      if (document.querySelector('[role=heading]')?.textContent !== title) return;
      observer.disconnect();
      const afterPaint = (then: () => void) => requestAnimationFrame(() => setTimeout(then));
      const done = () => resolve(performance.now());
      afterPaint(() =>
        document.fonts.status === 'loaded' ? done() : document.fonts.ready.then(() => afterPaint(done)),
      );
    }).observe(document, { childList: true, subtree: true });
  });
  Object.assign(window, { usable });
}

function start(profile: string, url: string, title: string): Promise<number> {
  return inBrowser(profile, async (page) => {
    await page.addInitScript(noteWhenUsable, title);
    await page.goto(url, { waitUntil: 'commit' });
    return page.evaluate<number>('usable');
  });
}

/** Runs in the page: how many folders are written to the browser's database. */
async function countStoredFolders() {
  const answer = <Value>(request: IDBRequest<Value>) =>
    new Promise<Value>((resolve) => request.addEventListener('success', () => resolve(request.result)));
  const database = await answer(indexedDB.open('keyval-store'));
  const text = await answer<string | undefined>(
    database.transaction('keyval').objectStore('keyval').get('vorlacards'),
  );
  return text?.match(/"title":"Folder \d+"/g)?.length ?? 0;
}

async function storeLargeHome(server: HomeServer, folders: number) {
  const owner = await makePerson(server, `Owner${folders}`);
  const home = await makeHome(server, owner, HOME);
  const titles = Array.from({ length: folders }, (_, place) => `Folder ${place}`);
  await makeFolders(server, owner, home, titles);
  const query = 'query ($home: ID) { cards(homeId: $home) { ids } }';
  const cards: string[] = (await server.ask(query, { home }, owner.token)).cards.ids;
  const payload = { title: 'Note', content: 'What it is, where it was bought and who fitted it.' };
  for (let begin = 0; begin < cards.length; begin += FOLDERS_AT_ONCE) {
    const some = cards.slice(begin, begin + FOLDERS_AT_ONCE);
    const items = some.flatMap((card) => Array(ITEMS_A_FOLDER).fill({ home, card, type: 'note', payload }));
    await Promise.all(items.map((item) => makeItem(server, owner, item)));
  }
  await inBrowser(`home-${folders}`, async (page) => {
    await signIn(page, owner, server.url);
    await expect(heading(page, HOME)).toBeVisible();
    // This tab fetches the whole home; that of the folders a page at a time.
    await tab(page, 'Files').click();
    await expect.poll(() => page.evaluate(countStoredFolders), { timeout: 60_000 }).toBe(folders);
  });
}

function serveEmptyPage() {
  const folder = test.info().outputPath('empty-page');
  const cli = require.resolve('expo/bin/cli');
  execFileSync(process.execPath, [cli, 'export', '--platform', 'web', '--output-dir', folder], {
    cwd: ROOT,
    env: { ...process.env, ENTRY: 'tools/bench/emptyPage.tsx' },
  });
  return HomeServer.started({ WEB_DIR: folder });
}

/** In kilobytes, as the server sends them: those that the page asks for before its first screen. */
function sizeOfFirstScripts() {
  const page = readFileSync(join(WEB, 'index.html'), 'utf8');
  const first = page.match(/[^"]+\/(index|start)-\w+\.js/g) ?? [];
  return first.reduce((sum, file) => sum + statSync(join(WEB, `${file}.gz`)).size / 1000, 0);
}

test('a first visit', async ({ page, server }) => {
  const network = await page.context().newCDPSession(page);
  let sent = 0;
  network.on('Network.loadingFinished', ({ encodedDataLength }) => {
    sent += encodedDataLength;
  });
  await network.send('Network.enable');
  await page.goto(server.url, { waitUntil: 'networkidle' });
  await expect(button(page, 'Log in')).toBeVisible();
  report('all that is sent before somebody can sign in', sent / 1000, 1900, 'kB');
});

test('the start with a large home that is stored', async ({ server }) => {
  for (const { folders } of HOMES) await storeLargeHome(server, folders);
  const emptyServer = await serveEmptyPage();
  const empty: number[] = [];
  const homes = HOMES.map((home) => ({ ...home, times: [] as number[] }));
  try {
    // In turns, so that whatever else the machine does slows all alike.
    for (let run = 0; run < WARM_UPS + RUNS; run++) {
      for (const { folders, times } of homes) times.push(await start(`home-${folders}`, server.url, HOME));
      empty.push(await start('empty', emptyServer.url, 'Empty'));
    }
  } finally {
    await emptyServer.remove();
  }

  report('the scripts before the first screen', sizeOfFirstScripts(), 1600, 'kB');
  const emptyTime = middle(empty.slice(WARM_UPS));
  console.log(`an empty page: ${emptyTime.toFixed(0)} ms`);
  for (const { folders, limit, times } of homes) {
    const time = middle(times.slice(WARM_UPS));
    console.log(`the start with ${folders} folders: ${time.toFixed(0)} ms`);
    report(`the start with ${folders} folders against an empty page`, time / emptyTime, limit, 'times');
  }
});
