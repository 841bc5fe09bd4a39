import { File, Paths } from 'expo-file-system';
import { Share } from 'react-native';
import FileShare from 'react-native-share';

export type ShareWords = { title?: string; message?: string };
/** A file of the server, fetched to this device. */
export type LocalCopy = { uri: string; type: string };

/** Where there is no share sheet, the text is copied instead. An iPhone's browser refuses both long after a press. */
export type WordsOutcome = 'shared' | 'copied' | 'refused';

export async function shareWords({ title, message = '' }: ShareWords): Promise<WordsOutcome> {
  await Share.share({ title, message }, { dialogTitle: title });
  return 'shared';
}

/** Writes over a copy of the same name in the cache. Any answer but a good one fails, and leaves no file. */
export async function downloadCopy(url: string, fileName: string, type: string): Promise<LocalCopy> {
  const file = new File(Paths.cache, fileName);
  try {
    await File.downloadFileAsync(url, file, { headers: { 'Cache-Control': 'no-store' }, idempotent: true });
  } catch (error) {
    if (file.exists) file.delete();
    throw error;
  }
  return { uri: file.uri, type };
}

/**
 * Leaving the sheet without a choice is no failure. The copies stay: the other app reads them after the sheet has
 * answered.
 */
export async function shareCopies(copies: LocalCopy[], words: ShareWords = {}): Promise<void> {
  const [first] = copies;
  const files = first && copies.length === 1 ? { url: first.uri } : { urls: copies.map(({ uri }) => uri) };
  // The module widens the type where others among them have another.
  await FileShare.open({ ...words, ...files, type: first?.type, failOnCancel: false });
}
