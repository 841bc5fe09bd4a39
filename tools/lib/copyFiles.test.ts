/*
 * Makes eight small builds in a scratch folder, each taking over earlier scripts from the one
 * before, and checks what the last one holds.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { copyEarlierVersions } from './copyFiles';

const scratch = mkdtempSync(join(tmpdir(), 'vorla-builds-'));
afterAll(() => rmSync(scratch, { recursive: true }));

const UNCHANGED = `js/scanic-${'0'.repeat(32)}.js`;
/**
 * The number must stay a single digit, or the name would have more than the 32 characters of a
 * fingerprint.
 */
const scriptOf = (build: number) => `js/start-${`${build}`.repeat(32)}.js`;

function build(number: number) {
  const folder = join(scratch, `${number}`);
  mkdirSync(join(folder, 'js'), { recursive: true });
  for (const name of ['index.html', UNCHANGED, scriptOf(number)]) {
    writeFileSync(join(folder, name), `${number}`);
    // The number serves as the file's time in seconds, so the builds have a clear order of age.
    utimesSync(join(folder, name), number, number);
  }
  return folder;
}

test('a build serves the scripts of the five before it, and all else as it is now', () => {
  let last = build(1);
  for (let number = 2; number <= 8; number++) {
    const next = build(number);
    copyEarlierVersions(last, next);
    last = next;
  }
  const served = [1, 2, 3, 4, 5, 6, 7, 8].filter((number) => existsSync(join(last, scriptOf(number))));
  // Build 7 holds the scripts 2 to 7. The newest five, 7 to 3, join build 8's own, and 2 is left
  // behind.
  expect(served).toEqual([3, 4, 5, 6, 7, 8]);
  expect(readFileSync(join(last, 'index.html'), 'utf8')).toBe('8');
  expect(readFileSync(join(last, UNCHANGED), 'utf8')).toBe('8');
});
