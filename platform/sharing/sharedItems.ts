import { applicationId } from 'expo-application';
import { File } from 'expo-file-system';
import { clearSharedPayloads, getResolvedSharedPayloadsAsync, getSharedPayloads } from 'expo-sharing';
import { BackHandler } from 'react-native';

/** What another app shares with this one. `shareActivity.plugin.js` makes the activity that takes it. */
export type SharedItem = { text: string } | SharedFile;
/** A copy in this app's cache. Of a text file, `text` is what stands in it. */
export type SharedFile = { uri: string; name: string; mime: string; text?: string };

const PLAIN_TEXT = 'text/plain';
/** The star stands for a text file whose sender does not say more, as `shareActivity.plugin.js` asks for one. */
const TEXT_FILE = /^text\/(plain|\*)$/;

/** The provider of a stream, which may stand behind a user of the phone. Android reads anything odder in ways of its own. */
const STREAM = /^content:\/\/(?:\d+@)?([\w.-]+)(?:\/|$)/;

/** Only streams of other apps are read: this app may open its own files, which nobody may have sent from outside. */
function isForeignStream(address: string) {
  const provider = STREAM.exec(address)?.[1];
  return provider !== undefined && !`${provider}.`.startsWith(`${applicationId}.`);
}

/** Fails when one of the things cannot be taken. */
export async function getSharedItems(): Promise<SharedItem[]> {
  const sent = getSharedPayloads();
  const isText = ({ value, mimeType }: (typeof sent)[number]) =>
    mimeType === PLAIN_TEXT && !value.startsWith('content://');
  if (sent.every(isText)) return sent.map(({ value }) => ({ text: value }));
  if (!sent.every(({ value }) => isForeignStream(value)))
    throw new Error('The app was sent a file of its own.');

  const copies = await getResolvedSharedPayloadsAsync();
  return Promise.all(
    copies.map(async ({ value, contentUri, originalName, contentMimeType }) => {
      // A text may begin like the address of a stream.
      if (!contentUri) return { text: value };
      const uri = contentUri.replace(/^file:\/*/, 'file:///');
      const mime = contentMimeType ?? '';
      const text = TEXT_FILE.test(mime) ? await new File(uri).text() : undefined;
      return { uri, name: originalName ?? '', mime, text };
    }),
  );
}

/** Forgets them, and deletes the copies. */
export const clearSharedItems = (): void => clearSharedPayloads();

/** Closes the activity in front, and gives the screen back to the app that shared. */
export const closeShareSheet = (): void => BackHandler.exitApp();
