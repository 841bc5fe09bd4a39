import { cpSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './project.mjs';

const folder = join(root, 'dist', 'server');

async function compile() {
  rmSync(folder, { recursive: true, force: true });
  const options = ['--noEmit', 'false', '--rewriteRelativeImportExtensions', '--outDir', folder];
  const { code, output } = await run('tsc', ['-p', 'server', ...options]);
  if (code !== 0) console.error(output);
  cpSync(join(root, 'server'), folder, { recursive: true, filter: (file) => !file.endsWith('.ts') });
  return { COMPILED_SERVER: join(folder, 'test', 'storyServer.js') };
}

let compiled;

/**
 * Compiles the home server, and answers the setting by which `e2e/homeServer.ts` finds it. From its sources each start
 * would take half as long again.
 */
export function compileServer() {
  compiled ??= compile();
  return compiled;
}
