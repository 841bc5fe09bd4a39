import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { environment, root } from './project.mjs';

const CHROMIUM = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const WEBKIT = ['WebKitWebDriver', 'xvfb-run', 'xauth'];

const find = (program) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, program))
    .find((path) => existsSync(path));
const findChromium = () => process.env.CHROMIUM_PATH || CHROMIUM.map(find).find(Boolean);

const tries = (command, args) => spawnSync(command, args, { cwd: root, stdio: 'ignore' }).status === 0;

function installFromDebian(packages) {
  if (process.getuid?.() !== 0 || !tries('apt-get', ['update', '-qq'])) return;
  tries('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages]);
}

/** The environment of programs that open a browser: one that is here, or Debian's package, or the test tool's own. */
export function ensureChromium() {
  if (!findChromium()) {
    console.log('Installing a browser for the tests…');
    installFromDebian(['chromium']);
    if (!findChromium()) tries(join(root, 'node_modules', '.bin', 'playwright'), ['install', 'chromium']);
  }
  return { ...environment, CHROMIUM_PATH: findChromium() };
}

/** What `e2e/webkit.ts` drives. Where it cannot be installed, its stories are skipped. */
export function ensureWebKit() {
  if (WEBKIT.every(find)) return;
  console.log('Installing WebKit for the tests…');
  installFromDebian(['webkit2gtk-driver', 'xvfb', 'xauth']);
  if (!WEBKIT.every(find)) console.log('It cannot be installed here. The stories in WebKit are skipped.');
}
