import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { expect, test } from '../../e2e/fixtures';
import { HomeServer } from '../../e2e/homeServer';
import { button, heading, makeFolder, makeHome, makeItem, makePerson, signIn, tab } from '../../e2e/steps';
import { middle, report } from './measure';

/**
 * A press on the icon starts a process, so each run starts a browser, on a profile that has been used before. It is
 * timed until the title is painted in its font and the page answers again. The page's own share, without the start
 * of the browser, is printed too: that is the part which this code decides.
 */
const FOLDERS = 1000;
const ITEMS_A_FOLDER = 4;
const HOME = 'Birch Road 12';
/** A browser keeps the compiled script from its third visit on. */
const WARM_UPS = 3;
const RUNS = 9;
const LIMIT = 1.5;

type Start = { fromIcon: number; pageAlone: number };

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
      const done = () => resolve({ at: Date.now(), pageAlone: performance.now() });
      afterPaint(() =>
        document.fonts.status === 'loaded' ? done() : document.fonts.ready.then(() => afterPaint(done)),
      );
    }).observe(document, { childList: true, subtree: true });
  });
  Object.assign(window, { usable });
}

function start(profile: string, url: string, title: string): Promise<Start> {
  const pressed = Date.now();
  return inBrowser(profile, async (page) => {
    await page.addInitScript(noteWhenUsable, title);
    await page.goto(url, { waitUntil: 'commit' });
    const { at, pageAlone } = await page.evaluate<{ at: number; pageAlone: number }>('usable');
    return { fromIcon: at - pressed, pageAlone };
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
    await tab(page, 'Folders').click();
    await button(page, 'Folder 0').waitFor();
    await expect.poll(() => page.evaluate(countStoredFolders), { timeout: 30_000 }).toBe(FOLDERS);
  });
}

function serveEmptyPage() {
  const folder = test.info().outputPath('empty-page');
  const cli = require.resolve('expo/bin/cli');
  execFileSync(process.execPath, [cli, 'export', '--platform', 'web', '--output-dir', folder], {
    cwd: join(__dirname, '..', '..'),
    env: { ...process.env, ENTRY: 'tools/bench/emptyPage.tsx' },
  });
  return HomeServer.started({ WEB_DIR: folder });
}

test(`the start with a stored home of ${FOLDERS} folders`, async ({ server }) => {
  await storeLargeHome(server);
  const emptyServer = await serveEmptyPage();
  const app: Start[] = [];
  const empty: Start[] = [];
  try {
    // In turns, so that whatever else the machine does slows both alike.
    for (let run = 0; run < WARM_UPS + RUNS; run++) {
      app.push(await start('app', server.url, HOME));
      empty.push(await start('empty', emptyServer.url, 'Empty'));
    }
  } finally {
    await emptyServer.remove();
  }

  const compare = (what: string, measure: keyof Start) => {
    const time = (starts: Start[]) => middle(starts.slice(WARM_UPS).map((each) => each[measure]));
    const ratio = time(app) / time(empty);
    console.log(
      `${what}: ${time(app).toFixed(0)} ms, an empty page ${time(empty).toFixed(0)} ms, ${ratio.toFixed(2)} times`,
    );
    return ratio;
  };
  compare('the page alone', 'pageAlone');
  report('the start against an empty page', compare('from the icon', 'fromIcon'), LIMIT, 'times');
});
