import { defineConfig } from '@playwright/test';
import stories from '../../e2e/playwright.config';

/** What is measured in a browser: in that of the stories, but one thing at a time. */
export default defineConfig({
  ...stories,
  testDir: '.',
  testMatch: '*.spec.ts',
  timeout: 600_000,
  workers: 1,
  use: { ...stories.use, screenshot: 'off' },
});
