import { File } from 'expo-file-system';
import { readEntry, writeEntry } from './storage';

const ENTRY = 'vorla.uploads';
const FILE = /(?<="path":")file:[^"]+/g;

let reading: Promise<Map<string, string>> | undefined;

function stored() {
  reading ??= readEntry(ENTRY).then((text) => new Map(JSON.parse(text ?? '[]')));
  return reading;
}

const write = async () => writeEntry(ENTRY, JSON.stringify([...(await stored())]));

/** Keeps what a text says of an upload, with the files whose addresses stand in it. Here they stay where they are. */
export async function writeUpload(key: string, text: string): Promise<void> {
  (await stored()).set(key, text);
  await write();
}

export async function deleteUpload(key: string): Promise<void> {
  (await stored()).delete(key);
  await write();
}

const hasFiles = (text: string) => (text.match(FILE) ?? []).every((uri) => new File(uri).exists);

/** By their keys. The text is null where a file has gone since: the phone may clear what is only cached. */
export async function readUploads(
  isWanted: (key: string) => boolean,
): Promise<[key: string, text: string | null][]> {
  const wanted = [...(await stored())].filter(([key]) => isWanted(key));
  return wanted.map(([key, text]) => [key, hasFiles(text) ? text : null]);
}
