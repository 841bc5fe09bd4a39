/** Lets the monkey loose in a filled home: `npm run monkey -- 7 2000` takes the seed 7 and 2000 steps. */
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { openStage, startHome } from '../tour/open';
import { pressAround } from './monkey';

const PICTURE = join(__dirname, '../../test-results/monkey.png');
const CAMERA = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'];

async function main() {
  const [seed = Date.now() % 10_000, steps = 1000] = process.argv.slice(2).map(Number);
  console.log(`Seed ${seed}, ${steps} steps`);
  const { server, anna } = await startHome('en');
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: CAMERA });
  const { page } = await openStage(browser, server.url, anna, 'en');
  try {
    await pressAround(page, { seed, steps });
    console.log('Nothing broke.');
  } catch (error) {
    await page.screenshot({ path: PICTURE });
    console.error(`${(error as Error).message}\nThe screen is in ${PICTURE}`);
    process.exitCode = 1;
  } finally {
    await browser.close();
    await server.remove();
  }
}

main();
