import { createStore, get, promisifyRequest } from 'idb-keyval';

/** The browser's database, since its text store ends at five megabytes. */
const entries = createStore('keyval-store', 'keyval');

export const readEntry = async (key: string): Promise<string | null> =>
  (await get<string>(key, entries)) ?? null;

export const writeEntry = (key: string, value: string): Promise<void> =>
  entries('readwrite', (store) => {
    store.put(value, key);
    // Left to itself the browser waits for the page before it commits, and a page that is closing never answers.
    store.transaction.commit?.();
    return promisifyRequest(store.transaction);
  });
