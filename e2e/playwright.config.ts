import { join } from 'node:path';
import { defineConfig } from '@playwright/test';

/** They take a minute or more, and would be waited for if they began last. */
const LONGEST = /(household|whole)\.spec\.ts$/;

/** Whole stories in a browser the size of a phone, each against a home server of its own. */
export default defineConfig({
  testDir: '.',
  projects: [
    { name: 'longest', testMatch: LONGEST },
    { name: 'others', testMatch: '*.spec.ts', testIgnore: LONGEST },
  ],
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
    // Before the story's own end, after which no picture could be taken.
    actionTimeout: 60_000,
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH && join(__dirname, 'chromium.sh'),
      args: [
        // The camera shows a coloured picture.
        '--use-fake-device-for-media-stream',
        // This machine under names that the browser does not trust as it trusts "localhost".
        '--host-resolver-rules=MAP *.test 127.0.0.1',
        '--no-proxy-server',
      ],
    },
  },
});
