import { get, promisifyRequest } from 'idb-keyval';
import { closeWithoutAsking } from '../lifecycle/closing.web';
import { claimsOf } from './parts/claims.web';
import { openStore } from './parts/database.web';

/** The browser's database, since its text store ends at five megabytes. */
const entries = openStore('keyval-store', 'keyval');

const otherTabs = new BroadcastChannel('vorla.entries');
let mustRestart = false;
export const isOutdated = () => mustRestart;

export const watchEntries = (listener: (key: string) => void) =>
  otherTabs.addEventListener('message', ({ data: key }) => key === null || listener(key));

/** In milliseconds. */
const LONGEST_WRITE = 1000;

otherTabs.addEventListener('message', async ({ data: key }) => {
  if (key !== null) return;
  mustRestart = true;
  closeWithoutAsking();
  // The forms save what is typed. A page that closes meanwhile may take that with it, and whoever reads waits for it.
  dispatchEvent(new Event('pagehide'));
  const end = new Promise((resolve) => setTimeout(resolve, LONGEST_WRITE));
  await new Promise((resolve) => setTimeout(resolve));
  await Promise.race([end, readEntry('').catch(() => {})]);
  location.reload();
});

export function restartOtherWindows() {
  // Else this one follows another, where somebody may be signing in by now.
  if (!mustRestart) otherTabs.postMessage(null);
}

export const readEntry = async (key: string): Promise<string | null> =>
  (await get<string>(key, entries)) ?? null;

const { own, claim } = claimsOf('vorla.sending');

/** Without those that another open window has written, or taken up. */
export async function readEntries(prefix: string): Promise<[key: string, value: string][]> {
  const found = await entries('readonly', async (store) => {
    const range = IDBKeyRange.bound(prefix, `${prefix}\uffff`);
    const [keys, values] = await Promise.all([
      promisifyRequest(store.getAllKeys(range)),
      promisifyRequest(store.getAll(range)),
    ]);
    return keys.map((key, index): [string, string] => [String(key), values[index]]);
  });
  const claimed = await claim(found.map(([key]) => key));
  return found.filter(([key]) => claimed.includes(key));
}

export const writeEntry = (key: string, value: string | null): Promise<void> =>
  entries('readwrite', (store) => {
    value === null ? store.delete(key) : store.put(value, key);
    value === null ? own.delete(key) : own.set(key, 0);
    // Left to itself the browser waits for the page before it commits, and a page that is closing never answers.
    store.transaction.commit?.();
    // Whoever reads it now waits for that.
    otherTabs.postMessage(key);
    return promisifyRequest(store.transaction);
  });

const OWN = 'vorla.own';
export const readOwnEntry = async () => sessionStorage.getItem(OWN);
export const writeOwnEntry = async (value: string) => sessionStorage.setItem(OWN, value);
