import { ensureChromium } from './lib/browsers.mjs';
import { ensureInstalled, run } from './lib/project.mjs';
import { ensureWebApp } from './lib/webApp.mjs';

/** Presses, types and goes back at random in a filled home: `npm run monkey -- 7 2000` for a seed and so many steps. */
ensureInstalled();
const env = ensureChromium();
if (!(await ensureWebApp())) process.exit(1);
const { code } = await run(
  process.execPath,
  ['--import', 'tsx', 'tools/monkey/index.ts', ...process.argv.slice(2)],
  { show: true, env },
);
process.exitCode = code;
