import { existsSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { appFingerprint, root, run } from './project.mjs';

export const webFolder = join(root, 'dist', 'web');
const mark = join(webFolder, '.built-from');

/** Builds the browser app, unless the one that stands there was built from the same sources. */
export async function ensureWebApp() {
  const fingerprint = appFingerprint();
  if (existsSync(mark) && readFileSync(mark, 'utf8') === fingerprint) return true;
  console.log('Building the browser app…');
  const next = `${webFolder}-next`;
  rmSync(next, { recursive: true, force: true });
  const { code, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', next]);
  if (code !== 0) {
    console.error(output);
    return false;
  }
  writeFileSync(join(next, '.built-from'), fingerprint);
  rmSync(webFolder, { recursive: true, force: true });
  renameSync(next, webFolder);
  return true;
}
