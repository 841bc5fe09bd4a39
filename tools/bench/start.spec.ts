import { execFileSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { expect, test } from '../../e2e/fixtures';
import { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeHome, makeItem, makePerson } from '../../e2e/seed';
import { button, heading, signIn, tab } from '../../e2e/steps';
import { middle, report } from './measure';

/**
 * Each run starts a browser on a profile that has been used before. The page is timed from its first request until
 * the title is painted in its font and the page answers again: the launch of the browser is not this code's doing.
 */
const FOLDERS = 1000;
const ITEMS_A_FOLDER = 4;
const HOME = 'Birch Road 12';
/** A browser keeps the compiled script from its third visit on. */
const WARM_UPS = 3;
const RUNS = 9;
const ROOT = join(__dirname, '..', '..');
const SCRIPTS = join(ROOT, 'dist/web/_expo/static/js/web');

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

async function storeLargeHome(server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  for (let folder = 0; folder < FOLDERS; folder++) {
    const card = await makeFolder(server, anna, home, `Folder ${folder}`);
    for (let item = 0; item < ITEMS_A_FOLDER; item++) {
      const payload = {
        title: `Note ${item}`,
        content: 'What it is, where it was bought and who fitted it.',
      };
      await makeItem(server, anna, { home, card, type: 'note', payload });
    }
  }
  await inBrowser('app', async (page) => {
    await signIn(page, anna, server.url);
    await expect(heading(page, HOME)).toBeVisible();
    // This tab fetches the whole home; that of the folders a page at a time.
    await tab(page, 'Files').click();
    await expect.poll(() => page.evaluate(countStoredFolders), { timeout: 30_000 }).toBe(FOLDERS);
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
  const first = readdirSync(SCRIPTS).filter((name) => /^(index|start)-\w+\.js\.gz$/.test(name));
  return first.reduce((sum, name) => sum + statSync(join(SCRIPTS, name)).size / 1000, 0);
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

test(`the start with a stored home of ${FOLDERS} folders`, async ({ server }) => {
  await storeLargeHome(server);
  const emptyServer = await serveEmptyPage();
  const app: number[] = [];
  const empty: number[] = [];
  try {
    // In turns, so that whatever else the machine does slows both alike.
    for (let run = 0; run < WARM_UPS + RUNS; run++) {
      app.push(await start('app', server.url, HOME));
      empty.push(await start('empty', emptyServer.url, 'Empty'));
    }
  } finally {
    await emptyServer.remove();
  }

  const [appTime, emptyTime] = [middle(app.slice(WARM_UPS)), middle(empty.slice(WARM_UPS))];
  console.log(`the start: ${appTime.toFixed(0)} ms, an empty page ${emptyTime.toFixed(0)} ms`);
  report('the scripts before the first screen', sizeOfFirstScripts(), 1600, 'kB');
  report('the start against an empty page', appTime / emptyTime, 5, 'times');
});
