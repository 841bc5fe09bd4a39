import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { ensureChromium, ensureWebKit } from './browsers.mjs';
import { environment, root, run } from './project.mjs';
import { ensureGallery, ensurePartnerApp, ensureWebApp } from './webApp.mjs';

const isTest = (path) => /^(?!.*\b(node_modules|dist)\/).*\.(test|spec)\.tsx?$/.test(path);

/** A test file itself, or all tests in a folder. What has none is tested from the nearest folder above that has some. */
export function testsOf(path) {
  if (isTest(path)) return existsSync(join(root, path)) ? [path] : [];
  // What lies in `parts/` is tested through what stands above it.
  const place = path.replace(/\/parts\b.*/, '');
  const isFolder = statSync(join(root, place), { throwIfNoEntry: false })?.isDirectory();
  const tests = isFolder ? readdirSync(join(root, place), { recursive: true }).filter(isTest) : [];
  if (tests.length) return tests.map((name) => join(place, name));
  const above = dirname(place);
  return above === '.' ? [] : testsOf(above);
}

const show = async (command, args, env = environment) =>
  (await run(command, args, { show: true, env })).code === 0;

async function runStories(files) {
  const env = ensureChromium();
  const has = (start) => files.some((file) => file.startsWith(start));
  if (has('e2e/webkit')) ensureWebKit();
  return (
    (await ensureWebApp()) &&
    (!has('e2e/partner') || (await ensurePartnerApp())) &&
    (!has('e2e/gallery') || (await ensureGallery())) &&
    show('playwright', ['test', '--config', 'e2e/playwright.config.ts', ...files], env)
  );
}

/** Who runs the tests below a folder; the first that fits does. */
const RUNNERS = [
  [/^server\b/, (files) => show(process.execPath, ['--import', 'tsx', '--test', ...files])],
  [/^e2e\/data\b/, (files) => show('jest', ['--config', 'e2e/data/jest.config.js', ...files])],
  [/^e2e\/android\b/, (files) => show('jest', ['--config', 'e2e/android/jest.config.js', ...files])],
  [/^e2e\b/, runStories],
  [/^/, (files) => show('jest', ['--runTestsByPath', ...files])],
];

async function runTestsOf(paths) {
  let left = [...new Set(paths.flatMap(testsOf))];
  let passed = true;
  for (const [folder, runTests] of RUNNERS) {
    const own = left.filter((file) => folder.test(file));
    left = left.filter((file) => !own.includes(file));
    if (own.length && !(await runTests(own))) passed = false;
  }
  return passed;
}

/**
 * Since the last commit. The app's tests are found by what they import. Those of the server and the stories start the whole
 * program, so of them only the changed files' own are taken.
 */
async function runChanged() {
  const list = execFileSync('git', ['status', '--porcelain', '--untracked-files=all', '--no-renames'], {
    cwd: root,
    encoding: 'utf8',
  });
  const others = list
    .split('\n')
    .map((line) => line.slice(3))
    .filter((path) => /^server\/.*\.ts$/.test(path) || (path.startsWith('e2e/') && isTest(path)));
  const passed = await show('jest', ['--onlyChanged']);
  return (await runTestsOf(others)) && passed;
}

const inProject = (path) => relative(root, resolve(path));

export const namesTests = (word) =>
  word === 'changed' || (existsSync(word) && testsOf(inProject(word)).length > 0);

/** Shows them as they run, and answers whether all have passed. */
export const runSomeTests = (words) =>
  words.includes('changed') ? runChanged() : runTestsOf(words.map(inProject));
