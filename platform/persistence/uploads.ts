import { Directory, File, Paths } from 'expo-file-system';
import { uniqueStamp } from '../parts/fileNames';
import { readEntry, writeEntry } from './storage';

const ENTRY = 'vorla.uploads';
const FILE = /(?<="(?:path|uri)":")file:[^"]+/g;
const filesIn = (text: string) => [...new Set(text.match(FILE))];

let reading: Promise<Map<string, string>> | undefined;

function stored() {
  reading ??= readEntry(ENTRY).then((text) => {
    // Now or never: nothing is copied before this is read.
    if (text) removeUnnamed(text).catch(() => {});
    return new Map(JSON.parse(text ?? '[]'));
  });
  return reading;
}

const write = async () => writeEntry(ENTRY, JSON.stringify([...(await stored())]));

/** Pictures lie in the cache, which the system may clear at any time. What is kept is copied to here. */
const folder = () => new Directory(Paths.document, 'uploads');
const isCopy = (uri: string) => uri.startsWith(folder().uri);

/** An app that was ended while it copied has left what nothing names. */
async function removeUnnamed(text: string) {
  if (!folder().exists) return;
  for (const copy of folder().list()) {
    // An address has "%20" for a blank in the ending.
    const [stamp = ''] = copy.name.split('.');
    if (!text.includes(stamp)) copy.delete();
  }
}

async function withCopies(text: string): Promise<string> {
  folder().create({ idempotent: true, intermediates: true });
  let copied = text;
  for (const uri of filesIn(text).filter((file) => !isCopy(file))) {
    const copy = new File(folder(), `${uniqueStamp()}${new File(uri).extension}`);
    await new File(uri).copy(copy);
    copied = copied.replaceAll(uri, copy.uri);
  }
  return copied;
}

/** The copies that this text alone has named. */
async function removeCopies(text = '') {
  const others = [...(await stored()).values()];
  for (const uri of filesIn(text).filter(isCopy))
    if (!others.some((other) => other.includes(uri)) && new File(uri).exists) new File(uri).delete();
}

/** Keeps what a text says of an upload, with the files whose addresses stand in it. */
export async function writeUpload(key: string, text: string): Promise<void> {
  const texts = await stored();
  const before = texts.get(key);
  texts.set(key, text);
  await write();
  // Where there is no room for a copy, the file stays where it is.
  texts.set(key, await withCopies(text).catch(() => text));
  await write();
  await removeCopies(before);
}

export async function deleteUpload(key: string): Promise<void> {
  const texts = await stored();
  const text = texts.get(key);
  texts.delete(key);
  await write();
  await removeCopies(text);
}

const hasFiles = (text: string) => filesIn(text).every((uri) => new File(uri).exists);

/** By their keys. The text is null where a file has gone since. */
export async function readUploads(
  isWanted: (key: string) => boolean,
): Promise<[key: string, text: string | null][]> {
  const wanted = [...(await stored())].filter(([key]) => isWanted(key));
  return wanted.map(([key, text]) => [key, hasFiles(text) ? text : null]);
}
