import { type Browser, test as base, expect, type Page } from '@playwright/test';
import { HomeServer } from './homeServer';

/**
 * For a moment after a layer has closed or a screen has come into view the app takes no press. A story waits for that, as
 * a person does: the runner would scroll its target about meanwhile, and so turn the page of a carousel.
 */
const waitForShield = (page: Page) =>
  void page.addLocatorHandler(page.getByTestId('DoubleTapShield').first(), async () => {});

type Fixtures = { settings: Record<string, string>; server: HomeServer };

/** Each story has a home server of its own, and fails when the page throws. `page.goto('/')` opens the app. */
export const test = base.extend<Fixtures, { browser: Browser }>({
  browser: [
    async ({ browser }, use) => {
      browser.on('context', (context) => context.on('page', waitForShield));
      await use(browser);
    },
    { scope: 'worker' },
  ],
  settings: [{}, { option: true }],
  server: async ({ settings }, use) => {
    const server = await HomeServer.started(settings);
    await use(server);
    await server.release();
  },
  baseURL: ({ server }, use) => use(server.url),
  context: async ({ context }, use) => {
    const thrown: Error[] = [];
    context.on('weberror', (failure) => thrown.push(failure.error()));
    await use(context);
    expect(thrown).toEqual([]);
  },
});

/** The same where addresses can be searched. A second server stands in for the maps service. */
export const testWithMaps = test.extend<{ maps: HomeServer }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads from the pattern that it needs nothing
  maps: async ({}, use) => {
    const maps = await HomeServer.started();
    await use(maps);
    await maps.release();
  },
  settings: ({ maps }, use) => use({ MAPS_KEY: 'key', MAPS_URL: `${maps.url}/outside` }),
});

export { expect };
