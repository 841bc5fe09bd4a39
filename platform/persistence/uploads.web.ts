import { del, entries, keys, set } from 'idb-keyval';
import { claimsOf } from './parts/claims.web';
import { openStore } from './parts/database.web';

/** Bytes have their type beside them. */
type KeptFile = readonly [address: string, content: Blob | ArrayBuffer, type?: string];
type Kept = { text: string; files: KeptFile[] };

const store = openStore('vorla.uploads', 'uploads');

/** Such an address leads nowhere once its page has gone. */
const OF_THIS_PAGE = /blob:[^"]+/g;

/** A larger film that is kept as bytes would take its size in memory several times over. */
const LARGEST_AS_BYTES = 50 * 1024 * 1024;

const { own, claim } = claimsOf('vorla.uploads');

export async function writeUpload(key: string, text: string): Promise<void> {
  own.set(key, 0);
  const read = async (address: string) => [address, await (await fetch(address)).blob()] as const;
  const files = await Promise.all([...new Set(text.match(OF_THIS_PAGE))].map(read));
  await set(key, { text, files } satisfies Kept, store).catch(async (error) => {
    // In a private window WebKit refuses a Blob, though not its bytes.
    if (files.some(([, { size }]) => size > LARGEST_AS_BYTES)) throw error;
    const bytes = files.map(
      async ([address, blob]) => [address, await blob.arrayBuffer(), blob.type] as const,
    );
    await set(key, { text, files: await Promise.all(bytes) } satisfies Kept, store);
  });
}

export function deleteUpload(key: string): Promise<void> {
  own.delete(key);
  return del(key, store);
}

/** Without those that another window is sending: they would arrive twice. */
export async function readUploads(
  isWanted: (key: string) => boolean,
): Promise<[key: string, text: string][]> {
  // Else the files would be read as well, also those that this window is sending.
  if (!(await keys<string>(store)).some(isWanted)) return [];
  const wanted = (await entries<string, Kept>(store)).filter(([key]) => isWanted(key));
  const claimed = await claim(wanted.map(([key]) => key));
  const left = wanted.filter(([key]) => claimed.includes(key));
  return left.map(([key, { text, files }]) => {
    const renew = (all: string, [address, content, type]: KeptFile) =>
      all.replaceAll(
        address,
        URL.createObjectURL(content instanceof Blob ? content : new Blob([content], { type })),
      );
    return [key, files.reduce(renew, text)];
  });
}
