import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..', '..');
const bin = (name) => join(root, 'node_modules', '.bin', name);

export const environment = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_GIT_STATUS: '1',
};

const hasDisplay =
  process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);

/**
 * Where the files wait that only a browser loads: Expo's usual `public/` would be packed into the phone's app too. And
 * without a display no browser is to be opened: Expo would fail over it, and end.
 */
export const FOR_BROWSER = {
  EXPO_PUBLIC_FOLDER: 'dist/public',
  ...(!hasDisplay && { BROWSER: 'none' }),
};

const readJson = (path) => JSON.parse(readFileSync(path, 'utf8'));

/** npm writes it last: where it is missing, a package may be half unpacked. */
const installed = join(root, 'node_modules', '.package-lock.json');

/** Whether every package that the lock file asks for is there in its version. */
function isInstalled() {
  if (!existsSync(installed)) return false;
  const present = readJson(installed).packages;
  return Object.entries(readJson(join(root, 'package-lock.json')).packages).every(
    ([path, wanted]) => !path || wanted.optional || wanted.peer || present[path]?.version === wanted.version,
  );
}

export function ensureInstalled() {
  if (isInstalled()) return;
  console.log('Installing the packages…');
  // `install` changes only what is new, but takes half a package for a whole one. `ci` begins anew.
  const before = existsSync(installed) && readFileSync(installed);
  const command = before ? 'install' : 'ci';
  rmSync(installed, { force: true });
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  // After Ctrl+C npm takes back what it has begun, and the prompt waits for that.
  const wait = () => {};
  process.on('SIGINT', wait);
  const { status } = spawnSync(npm, [command, '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  process.off('SIGINT', wait);
  if (status === 0) return;
  // npm has failed by itself and left all as it was, so an earlier version still starts without a network.
  if (before && status) writeFileSync(installed, before);
  process.exit(status ?? 1);
}

/** Runs a command to its end and gives back its exit code and what it said. */
export function run(command, args, { cwd = root, env = environment, show = false } = {}) {
  return new Promise((resolve) => {
    const child = spawn(existsSync(bin(command)) ? bin(command) : command, args, {
      cwd,
      env,
      stdio: show ? 'inherit' : ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout?.on('data', (text) => {
      output += text;
    });
    child.stderr?.on('data', (text) => {
      output += text;
    });
    child.on('error', (error) => resolve({ code: 1, output: `${output}${error.message}\n` }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

const shell = process.ppid;
const staying = [];
let isStopping = false;

function stopAll() {
  isStopping = true;
  for (const child of staying) child.kill();
}

/** Runs a program that goes on until somebody stops it. Of several, the first that ends takes the others along. */
export function stay(command, args, env = {}) {
  const child = spawn(existsSync(bin(command)) ? bin(command) : command, args, {
    cwd: root,
    env: { ...environment, ...env },
    stdio: 'inherit',
  });
  if (staying.length === 0) {
    for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stopAll);
    // npm passes a SIGTERM on to the shell between us only, and that ends without a word.
    const look = () => !isStopping && process.ppid !== shell && stopAll();
    const watch = process.env.npm_lifecycle_event && setInterval(look, 500).unref();
    // A terminal that is closed tells each program itself, and the server knows whether to go on. npm ends in any case.
    process.on('SIGHUP', () => clearInterval(watch));
  }
  staying.push(child);
  child.on('exit', (code) => {
    process.exitCode ??= code ?? 0;
    if (!isStopping) stopAll();
  });
}

const APP_SOURCES = [
  'Web.bundle',
  'app.json',
  'auth',
  'babel.config.js',
  'capture',
  'cards',
  'core',
  'data',
  'metro.config.js',
  'package-lock.json',
  'partner',
  'pions',
  'platform',
  'screens',
  'shell',
  'src',
  'tasks',
  'tiles',
  'tools/legal/copyPages.js',
  'tools/lib/copyFiles.js',
  'tools/lib/copyVendorFiles.js',
  'tools/lib/webApp.mjs',
  'tsconfig.json',
  'ui',
];

function* filesBelow(path) {
  if (!existsSync(path)) return;
  let entries;
  try {
    entries = readdirSync(path, { withFileTypes: true });
  } catch {
    yield path;
    return;
  }
  for (const entry of entries.sort((a, b) => (a.name < b.name ? -1 : 1))) {
    if (entry.isDirectory()) yield* filesBelow(join(path, entry.name));
    else yield join(path, entry.name);
  }
}

/** A print of everything that the browser app is built from, and of `more` sources. */
export function appFingerprint(more = []) {
  const hash = createHash('sha256');
  for (const source of [...APP_SOURCES, ...more]) {
    for (const file of filesBelow(join(root, source))) {
      hash.update(relative(root, file)).update(readFileSync(file));
    }
  }
  for (const name of Object.keys(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${process.env[name]}`);
  }
  return hash.digest('hex');
}
