import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { test as story } from '../fixtures';

/** The shared pieces, each on its page of the gallery, as the home server serves them. */
export const test = story.extend({ settings: { WEB_DIR: join(__dirname, '..', '..', 'dist', 'gallery') } });

/** For `test.use`: a desk with a mouse, in place of the phone with its touch screen. */
export const DESKTOP = { viewport: { width: 1440, height: 900 }, hasTouch: false };

export const openPage = (page: Page, name: string) => page.goto(`/?page=${name}&language=en`);
