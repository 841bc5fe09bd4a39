import { ensureChromium } from './lib/browsers.mjs';
import { ensureInstalled, run } from './lib/project.mjs';
import { ensureWebApp } from './lib/webApp.mjs';

/** What must stay fast, measured one after the other. `npm run bench -- server` runs only the named ones. */
const show = { show: true };

async function browser() {
  const env = ensureChromium();
  if (!(await ensureWebApp())) return { code: 1 };
  return run('playwright', ['test', '--config', 'tools/bench/playwright.config.ts'], { ...show, env });
}

const benchmarks = {
  data: () => run('jest', ['--config', 'tools/bench/jest.config.js', '--runInBand'], show),
  server: () => run(process.execPath, ['--import', 'tsx', 'server/bench/index.ts'], show),
  browser,
};

ensureInstalled();
const only = process.argv.slice(2);
for (const [name, measure] of Object.entries(benchmarks)) {
  if (only.length && !only.includes(name)) continue;
  console.log(`\n${name}`);
  if ((await measure()).code !== 0) process.exitCode = 1;
}
