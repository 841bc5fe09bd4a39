import {
  appendFileSync,
  existsSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { copyEarlierVersions } from './copyFiles.js';
import { appFingerprint, environment, FOR_BROWSER, root, run } from './project.mjs';

const webFolder = join(root, 'dist', 'web');
const MARK = '.built-from';

/** The home server sends a `.gz` in place of its neighbour. Browsers take nothing denser over plain http. */
function compress(folder) {
  for (const name of readdirSync(folder, { recursive: true })) {
    const file = join(folder, name);
    if (/\.(m?js|ttf|wasm)$/.test(name))
      writeFileSync(`${file}.gz`, gzipSync(readFileSync(file), { level: 9 }));
  }
}

/**
 * The entry fetches the rest of the app as a second script (`shell/index.ts`). The page is made to ask for that one
 * at once, and the script to start the app as its last line: a browser keeps only what it has compiled by then.
 * What finds a page in a photo comes along, since people scan without the server too.
 */
function hastenStart(folder) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const entry = readFileSync(join(folder, html.match(/<script src="([^"]+)"/)[1]), 'utf8');
  const [, moduleId, script] = entry.match(/"(\d+)":"([^"]+\/start-\w+\.js)"/) ?? [];
  if (!script) throw new Error('The built entry does not name the script of shell/start.ts');
  const app = readFileSync(join(folder, script), 'utf8');
  if (/\(\?<[!=]/.test(app))
    throw new Error('A pattern has a look-behind. iOS before 16.4 would refuse the whole script for it.');
  appendFileSync(join(folder, script), `\n__r(${moduleId});`);
  const [, scanner] = app.match(/"([^"]+\/scanic-\w+\.js)"/) ?? [];
  if (!scanner) throw new Error('The built app does not name the script of the scanner');
  const tags = [
    `<link rel="preload" as="script" href="${script}">`,
    `<script src="${scanner}" defer></script>`,
  ];
  writeFileSync(page, html.replace('</body>', `${tags.join('\n')}\n</body>`));
}

/**
 * Builds for the browser into `folder`, unless what stands there was built from the same sources. Each worker first
 * loads and warms up the compiler anew, so a few build as fast as many, and one is enough for what a test waits for.
 */
async function ensureBuilt({
  name,
  folder,
  fingerprint,
  env = environment,
  workers = 1,
  options = [],
  finish,
}) {
  const mark = join(folder, MARK);
  if (existsSync(mark) && readFileSync(mark, 'utf8') === fingerprint) return true;
  console.log(`Building the ${name}…`);
  const next = `${folder}-next`;
  rmSync(next, { recursive: true, force: true });
  const { code, output } = await run(
    'expo',
    ['export', '--platform', 'web', '--output-dir', next, '--max-workers', String(workers), ...options],
    { env: { ...env, ...FOR_BROWSER } },
  );
  if (code !== 0) {
    console.error(output);
    return false;
  }
  finish?.(next);
  writeFileSync(join(next, MARK), fingerprint);
  rmSync(folder, { recursive: true, force: true });
  renameSync(next, folder);
  return true;
}

function finish(folder) {
  hastenStart(folder);
  compress(folder);
  copyEarlierVersions(webFolder, folder);
}

export const ensureWebApp = () =>
  ensureBuilt({ name: 'browser app', folder: webFolder, fingerprint: appFingerprint(), workers: 4, finish });

/** For the stories of `e2e/partner.spec.ts`. The links on its things lead to the address in the picture of a code. */
export const ensurePartnerApp = () =>
  ensureBuilt({
    name: 'partner edition',
    folder: join(root, 'dist', 'partner'),
    fingerprint: appFingerprint(),
    env: {
      ...environment,
      EXPO_PUBLIC_EDITION: 'kavlo',
      EXPO_PUBLIC_ASSET_LINKS_URL: 'https://example.org',
      EXPO_PUBLIC_PARTNER_NEWS_LINK: 'https://news.example.org/',
      EXPO_PUBLIC_SUPPORT_MAIL: 'support@example.org',
    },
    options: ['--no-minify'],
  });

/** For the tests of `e2e/gallery/`. */
export const ensureGallery = () =>
  ensureBuilt({
    name: 'gallery',
    folder: join(root, 'dist', 'gallery'),
    fingerprint: appFingerprint(['tools/gallery']),
    env: { ...environment, ENTRY: 'tools/gallery/index.tsx' },
  });
