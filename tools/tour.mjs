import { ensureChromium } from './lib/browsers.mjs';
import { ensureInstalled, run } from './lib/project.mjs';
import { ensureWebApp } from './lib/webApp.mjs';

/** Takes the pictures of the tutorials and of the README from the running app. */
ensureInstalled();
const env = ensureChromium();
if (!(await ensureWebApp())) process.exit(1);
const { code } = await run(
  process.execPath,
  ['--import', 'tsx', 'tools/tour/index.ts', ...process.argv.slice(2)],
  { show: true, env },
);
process.exitCode = code;
