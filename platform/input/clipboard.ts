import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Where this holds, nobody can look whether there is something to paste: always offer it, and read on the press. */
export const READS_ONLY_ON_PRESS: boolean = false;

/** Whether it worked: confirm a copy only then. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);

/** The text on the clipboard, empty when it holds none; `null` when it cannot be read. */
export const readClipboard = (): Promise<string | null> => getStringAsync().catch(() => null);
