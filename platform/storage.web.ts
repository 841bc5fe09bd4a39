import { del, get, set } from 'idb-keyval';

/** The browser's database, since its text store ends at five megabytes. */
export const readEntry = async (key: string): Promise<string | null> => (await get<string>(key)) ?? null;
export const writeEntry = (key: string, value: string): Promise<void> => set(key, value);
export const removeEntry = (key: string): Promise<void> => del(key);
