import { cpSync, existsSync, mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findPermissionFaults } from './lib/androidPermissions.mjs';
import { findReleaseKey } from './lib/androidSigning.mjs';
import { ensureChromium, ensureWebKit } from './lib/browsers.mjs';
import { compileServer } from './lib/homeServer.mjs';
import { ensureInstalled, environment, root, run } from './lib/project.mjs';
import { findImportsPastTheRules } from './lib/rooms.mjs';
import { namesTests, runSomeTests, testsOf } from './lib/someTests.mjs';
import { ensureGallery, ensurePartnerApp, ensureWebApp } from './lib/webApp.mjs';

/**
 * Everything that must hold before a change is good. `npm test -- types lint` runs only the named checks,
 * `npm test -- ui/forms` and `npm test -- changed` only some tests.
 */
const node = process.execPath;

const ANDROID_MANIFEST = 'src/main/AndroidManifest.xml';
/** Where other apps share with this one. */
const SHARE_ACTIVITY = 'src/main/java/app/vorla/home/ShareActivity.kt';
const ANDROID_PAGES = `src/main/assets/${process.env.EXPO_PUBLIC_EDITION ?? 'vorla'}/Web.bundle`;

const ANDROID_SOURCES = [
  'app.json',
  'app.config.js',
  'package.json',
  'src',
  'platform',
  'tools/legal',
  'tools/lib',
  'Web.bundle',
];

/** The generated Android project, made in a scratch folder, so that a wrong setting shows before a phone does. */
async function androidProject() {
  const scratch = mkdtempSync(join(tmpdir(), 'vorla-android-'));
  try {
    for (const name of ANDROID_SOURCES) {
      if (existsSync(join(root, name))) cpSync(join(root, name), join(scratch, name), { recursive: true });
    }
    symlinkSync(join(root, 'node_modules'), join(scratch, 'node_modules'));
    const result = await run('expo', ['prebuild', '--platform', 'android', '--no-install'], {
      cwd: scratch,
      env: { ...environment, CI: '1' },
    });
    const pages = readdirSync(join(root, 'Web.bundle')).map((name) => `${ANDROID_PAGES}/${name}`);
    const missing = ['build.gradle', ANDROID_MANIFEST, SHARE_ACTIVITY, ...pages].filter(
      (file) => !existsSync(join(scratch, 'android/app', file)),
    );
    const faults = missing.length
      ? [`Missing in android/app: ${missing.join(', ')}`]
      : findPermissionFaults(join(scratch, 'android/app', ANDROID_MANIFEST));
    if (!missing.length && !findReleaseKey(join(scratch, 'android'))?.endsWith('debug.keystore'))
      faults.push(
        'The release is no longer signed with the debug key. Correct what tools/android.mjs says of it.',
      );
    return { code: result.code || faults.length, output: [result.output, ...faults].join('\n') };
  } finally {
    rmSync(scratch, { recursive: true, force: true });
  }
}

/** The other lanes keep all cores busy, so what the engine does on further threads costs more than it saves. */
const LEAN = ['--single-threaded', '--min-semi-space-size=16', '--max-semi-space-size=64'];

const jest = (options, env) =>
  run(node, [...LEAN, 'node_modules/jest/bin/jest.js', '--maxWorkers=40%', '--silent', ...options], { env });

async function stories(folder) {
  const env = { ...environment, ...(await compileServer()) };
  return jest(['--config', `${folder}/jest.config.js`], env);
}

async function browserTests() {
  const env = { ...ensureChromium(), ...(await compileServer()) };
  ensureWebKit();
  // The gallery is made of the same modules as the app, and finds them ready.
  const gallery = () => ensureWebApp().then((isBuilt) => isBuilt && ensureGallery());
  const built = await Promise.all([gallery(), ensurePartnerApp()]);
  if (built.includes(false)) return { code: 1, output: 'What the stories open could not be built.' };
  return run('playwright', ['test', '--config', 'e2e/playwright.config.ts'], { env });
}

async function lint() {
  const { code, output } = await run('biome', ['ci', '--colors=off', '--max-diagnostics=50', '.']);
  const strays = findImportsPastTheRules();
  return { code: code || strays.length, output: [output, ...strays].join('\n') };
}

/** One worker, since each warms up the compiler anew. */
const ANDROID_EXPORT = ['export', '--platform', 'android', '--output-dir', 'dist/android', '--max-workers=1'];

/** What still runs after ten minutes waits for what never comes. It is ended, or nobody would hear of it. */
const TEST = ['--test', '--test-timeout=600000', '--test-force-exit'];

const checks = {
  lint,
  unused: () => run('knip', ['--no-progress']),
  packages: () => run('expo', ['install', '--check']),
  types: () => run('tsc', ['-p', '.']),
  'server types': () => run('tsc', ['-p', 'server']),
  'android project': androidProject,
  unit: () => jest([]),
  server: () =>
    run(node, [...LEAN, '--import', 'tsx', ...TEST, '--test-concurrency=2', ...testsOf('server')]),
  'data story': () => stories('e2e/data'),
  'android story': () => stories('e2e/android'),
  'android bundle': () => run(node, [...LEAN, 'node_modules/expo/bin/cli', ...ANDROID_EXPORT]),
  browser: browserTests,
};

/**
 * What stands in one lane runs in turn, beside the other lanes, and all three take about the same time. The unit tests
 * leave the transformed files ready for the stories in their lane.
 */
const lanes = [
  ['browser'],
  ['lint', 'unused', 'packages', 'types', 'server types', 'unit', 'android story', 'data story'],
  ['android project', 'server', 'android bundle'],
];

const JEST_COUNTS = /Tests:.*?(?:(?<failed>\d+) failed, )?(?:\d+ skipped, )?(?<passed>\d+) passed/;
const COUNTS = {
  unit: JEST_COUNTS,
  'data story': JEST_COUNTS,
  'android story': JEST_COUNTS,
  server: /# pass (?<passed>\d+)[\s\S]*?# fail (?<failed>\d+)/,
  browser: /(?:(?<failed>\d+) failed[\s\S]*?)?(?<passed>\d+) passed/,
};

ensureInstalled();
const only = process.argv.slice(2);
const unknown = only.filter((name) => !checks[name]);
if (unknown.length && only.every(namesTests)) process.exit((await runSomeTests(only)) ? 0 : 1);
if (unknown.length) {
  console.error(`No such check, and no tests there: ${unknown.join(', ')}`);
  console.error(`The checks are: ${Object.keys(checks).join(', ')}`);
  process.exit(2);
}

const total = { passed: 0, failed: 0 };

async function perform(name) {
  const started = Date.now();
  const { code, output } = await checks[name]();
  const seconds = ((Date.now() - started) / 1000).toFixed(0);
  const counts = COUNTS[name]?.exec(output)?.groups;
  total.passed += counts ? Number(counts.passed ?? 0) : Number(code === 0);
  total.failed += counts ? Number(counts.failed ?? 0) || Number(code !== 0) : Number(code !== 0);
  console.log(`${code === 0 ? '✔' : '✘'} ${name} (${seconds} s${counts ? `, ${counts.passed} passed` : ''})`);
  if (code !== 0) console.log(`\n${output.trim()}\n`);
}

await Promise.all(
  lanes.map(async (lane) => {
    for (const name of lane) if (!only.length || only.includes(name)) await perform(name);
  }),
);
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
