import Storage from 'expo-sqlite/kv-store';

/** The device's key-value store. Entries of many megabytes are fine. */
export const readEntry = (key: string): Promise<string | null> => Storage.getItem(key);

/** Those whose keys begin so. */
export async function readEntries(prefix: string): Promise<[key: string, value: string][]> {
  const keys = (await Storage.getAllKeys()).filter((key) => key.startsWith(prefix));
  const entries = await Promise.all(keys.map(async (key) => [key, await readEntry(key)] as const));
  return entries.flatMap(([key, value]) => (value === null ? [] : [[key, value]]));
}

let lastWrite: Promise<unknown> = Promise.resolve();

/** An entry is replaced whole or not at all, null takes it away, and writes land in the order in which they were asked for. */
export function writeEntry(key: string, value: string | null): Promise<void> {
  const written = lastWrite.then(() =>
    value === null ? Storage.removeItem(key) : Storage.setItem(key, value),
  );
  lastWrite = written.catch(() => {});
  return written;
}

/** Calls back with the key of each entry that another window has written. A phone has only one. */
export const watchEntries = (_listener: (key: string) => void) => {};

/** Whether another window has ended the session. The slices of this one must not be written over the next one's. */
export const isOutdated = () => false;

/** Has the other windows that share these entries start afresh from them. */
export const restartOtherWindows = () => {};

/** What a window keeps for itself, over its reloads too. A phone has only one, which finds all in the shared entries. */
export const readOwnEntry = async (): Promise<string | null> => null;
export const writeOwnEntry = async (_value: string): Promise<void> => {};
