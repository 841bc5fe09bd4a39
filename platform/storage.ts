import Storage from 'expo-sqlite/kv-store';

/** The device's key-value store. Entries of many megabytes are fine. */
export const readEntry = (key: string): Promise<string | null> => Storage.getItem(key);
export const writeEntry = (key: string, value: string): Promise<void> => Storage.setItem(key, value);
export const removeEntry = async (key: string): Promise<void> => {
  await Storage.removeItem(key);
};
