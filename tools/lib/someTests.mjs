import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import { ensureChromium, ensureWebKit } from './browsers.mjs';
import { environment, root, run } from './project.mjs';
import { ensureGallery, ensurePartnerApp, ensureWebApp } from './webApp.mjs';

const isTest = (path) => /\.(test|spec)\.tsx?$/.test(path);

/** A test file itself; for any other file the folder whose tests hold it. */
const testsOf = (path) => (isTest(path) ? path : path.replace(/\/parts\/.*$|\/[^/]+\.\w+$/, ''));

const filesIn = (path) =>
  isTest(path)
    ? [path]
    : readdirSync(join(root, path), { recursive: true })
        .filter(isTest)
        .map((name) => join(path, name));

const show = async (command, args, env = environment) =>
  (await run(command, args, { show: true, env })).code === 0;

async function runStories(paths) {
  const env = ensureChromium();
  const has = (story) => paths.some((path) => path.startsWith(story) || story.startsWith(path));
  if (has('e2e/webkit')) ensureWebKit();
  return (
    (await ensureWebApp()) &&
    (!has('e2e/partner') || (await ensurePartnerApp())) &&
    (!has('e2e/gallery') || (await ensureGallery())) &&
    show('playwright', ['test', '--config', 'e2e/playwright.config.ts', ...paths], env)
  );
}

/** Who runs the tests below a folder; the first that fits does. */
const RUNNERS = [
  [/^server\b/, (paths) => show(process.execPath, ['--import', 'tsx', '--test', ...paths.flatMap(filesIn)])],
  [/^e2e\/data\b/, (paths) => show('jest', ['--forceExit', '--config', 'e2e/data/jest.config.js', ...paths])],
  [/^e2e\/android\b/, (paths) => show('jest', ['--config', 'e2e/android/jest.config.js', ...paths])],
  [/^e2e\b/, runStories],
  [/^/, (paths) => show('jest', paths)],
];

async function runTestsOf(files) {
  let left = [...new Set(files.map(testsOf))];
  let passed = true;
  for (const [folder, runTests] of RUNNERS) {
    const own = left.filter((path) => folder.test(path));
    left = left.filter((path) => !own.includes(path));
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
    .filter((path) => /^server\/.*\.ts$/.test(path) || (path.startsWith('e2e/') && isTest(path)))
    .filter((path) => existsSync(join(root, testsOf(path))));
  const passed = await show('jest', ['--onlyChanged']);
  return (await runTestsOf(others)) && passed;
}

export const namesTests = (word) => word === 'changed' || existsSync(word);

/** Shows them as they run, and answers whether all have passed. */
export const runSomeTests = (words) =>
  words.includes('changed') ? runChanged() : runTestsOf(words.map((path) => relative(root, resolve(path))));
