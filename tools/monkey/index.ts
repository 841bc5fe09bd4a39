/**
 * Lets the monkey loose in a filled home: `npm run monkey -- 7 2000` takes the seed 7 and 2000 steps. Options:
 * `--language sv`, `--size 360x740`, `--mouse`, and `--unsteady`, where the server goes away every now and then.
 */
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { openStage, startHome } from '../tour/open';
import { pressAround } from './monkey';

/**
 * Chromium plays a made-up camera and microphone and grants access itself, so no permission prompt
 * stops the walk.
 */
const CAMERA = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'];
const OUTAGE = 5000;

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    language: { type: 'string', default: 'en' },
    size: { type: 'string', default: '390x844' },
    mouse: { type: 'boolean', default: false },
    unsteady: { type: 'boolean', default: false },
  },
});

async function main() {
  // Without a seed the clock gives one from 0 to 9999. The log line below names it, so that a
  // failed walk can be taken again with the same seed.
  const [seed = Date.now() % 10_000, steps = 1000] = positionals.map(Number);
  const [width = 0, height = 0] = values.size.split('x').map(Number);
  const language = values.language === 'sv' ? 'sv' : 'en';
  const picture = join(__dirname, `../../test-results/monkey-${seed}.png`);
  console.log(`Seed ${seed}, ${steps} steps`);

  const { server, anna } = await startHome(language);
  let restarted = Promise.resolve();
  const restartServer = async () => {
    // The start is left to run on its own, so the walk goes on through the outage of five seconds.
    // A second outage waits here first, or it would kill a server that is not up yet.
    await restarted;
    await server.kill();
    restarted = pause(OUTAGE).then(() => server.start());
  };
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: CAMERA });
  const device = { viewport: { width, height }, hasTouch: !values.mouse };
  const { page } = await openStage(browser, server.url, anna, language, device);
  try {
    await pressAround(page, { seed, steps, disturb: values.unsteady ? restartServer : undefined });
    console.log('Nothing broke.');
  } catch (error) {
    // The picture must be taken here, as `finally` closes the browser.
    await page.screenshot({ path: picture });
    console.error(`${(error as Error).message}\nThe screen is in ${picture}`);
    process.exitCode = 1;
  } finally {
    await browser.close();
    // A start that is still pending would otherwise come after the server has been removed.
    await restarted;
    await server.remove();
  }
}

main();
