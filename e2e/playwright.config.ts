import { join } from 'node:path';
import { defineConfig } from '@playwright/test';

/** Whole stories in a browser the size of a phone, each against a home server of its own. */
export default defineConfig({
  testDir: '.',
  testMatch: '*.spec.ts',
  // So much only a fault takes, also where the machine is busy.
  timeout: 300_000,
  expect: { timeout: 20_000 },
  workers: '65%',
  fullyParallel: true,
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-GB',
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: process.env.CHROMIUM_PATH && join(__dirname, 'chromium.sh') },
  },
});
