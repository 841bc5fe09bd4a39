import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { test as story } from '../fixtures';
import { HomeServer } from '../homeServer';

const GALLERY = join(__dirname, '..', '..', 'dist', 'gallery');

/** The shared pieces, each on its page of the gallery, as the home server serves them. They share one server. */
export const test = story.extend<object, { galleryServer: HomeServer }>({
  galleryServer: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads from this pattern which fixtures are needed
    async ({}, use) => {
      const server = await HomeServer.started({ WEB_DIR: GALLERY });
      await use(server);
      await server.remove();
    },
    { scope: 'worker' },
  ],
  server: ({ galleryServer }, use) => use(galleryServer),
});

/** For `test.use`: a desk with a mouse, in place of the phone with its touch screen. */
export const DESKTOP = { viewport: { width: 1440, height: 900 }, hasTouch: false };

export const openPage = (page: Page, name: string) => page.goto(`/?page=${name}&language=en`);
