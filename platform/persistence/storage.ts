import Storage from 'expo-sqlite/kv-store';

/** The device's key-value store. Entries of many megabytes are fine. */
export const readEntry = (key: string): Promise<string | null> => Storage.getItem(key);

let lastWrite: Promise<unknown> = Promise.resolve();

/** An entry is replaced whole or not at all, and writes land in the order in which they were asked for. */
export function writeEntry(key: string, value: string): Promise<void> {
  const written = lastWrite.then(() => Storage.setItem(key, value));
  lastWrite = written.catch(() => {});
  return written;
}

/** Has the other windows that share these entries start afresh from them. A phone has only one. */
export const restartOtherWindows = () => {};
