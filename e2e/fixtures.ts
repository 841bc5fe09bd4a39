import { type Browser, test as base, expect } from '@playwright/test';
import { HomeServer } from './homeServer';

/** A story presses sooner than a person could. To the app its presses are a second apart, except those of `doubleTap`. */
function spreadPresses() {
  let time = -1e9;
  let gaps: number[] = [];
  addEventListener('doubleTap', () => {
    gaps = [1000, 200];
  });
  const spread = (event: Event) => {
    time += gaps.shift() ?? 1000;
    Object.defineProperty(event, 'timeStamp', { value: time });
  };
  addEventListener('pointerdown', spread, true);
}

type Fixtures = { settings: Record<string, string>; server: HomeServer };

/** Each story has a home server of its own, and fails when the page throws. `page.goto('/')` opens the app. */
export const test = base.extend<Fixtures, { browser: Browser }>({
  browser: [
    async ({ browser }, use) => {
      browser.on('context', (context) => void context.addInitScript(spreadPresses));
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
