import { test as base, expect } from '@playwright/test';
import { HomeServer } from './homeServer';

/** Each story has a home server of its own, and fails when the page throws. `page.goto('/')` opens the app. */
export const test = base.extend<{ settings: Record<string, string>; server: HomeServer }>({
  settings: [{}, { option: true }],
  server: async ({ settings }, use) => {
    const server = await HomeServer.started(settings);
    await use(server);
    await server.remove();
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
    await maps.remove();
  },
  settings: ({ maps }, use) => use({ MAPS_KEY: 'key', MAPS_URL: `${maps.url}/outside` }),
});

export { expect };
