/*
 * Finds a Chromium for the tests, from `CHROMIUM_PATH` or `PATH`, and turns to apt-get and then
 * playwright when there is none.
 */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { root } from './project.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function find() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  // The name outranks the folder: `chromium` in the last folder of `PATH` wins over
  // `google-chrome` in the first.
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find((path) =>
    existsSync(path),
  );
}

const tries = (command, args) => spawnSync(command, args, { cwd: root, stdio: 'ignore' }).status === 0;

/** The browser for the tests: one that is here, or Debian's package, or the test tool's own. */
export function ensureChromium() {
  const found = find();
  if (found) return found;
  console.log('Installing a browser for the tests…');
  // Windows has no `getuid`, so the call gives undefined there and apt-get is skipped, as for
  // anyone but root.
  if (process.getuid?.() === 0 && tries('apt-get', ['update', '-qq'])) {
    tries('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium']);
  }
  const installed = find();
  if (!installed) tries(join(root, 'node_modules', '.bin', 'playwright'), ['install', 'chromium']);
  return installed;
}
