import { del, entries, set } from 'idb-keyval';
import { openStore } from './parts/database.web';

type Kept = { text: string; files: [address: string, content: Blob][] };

const store = openStore('vorla.uploads', 'uploads');

/** Such an address leads nowhere once its page has gone. */
const OF_THIS_PAGE = /blob:[^"]+/g;

export async function writeUpload(key: string, text: string): Promise<void> {
  const read = async (address: string): Promise<Kept['files'][number]> => [
    address,
    await (await fetch(address)).blob(),
  ];
  const files = await Promise.all([...new Set(text.match(OF_THIS_PAGE))].map(read));
  await set(key, { text, files } satisfies Kept, store);
}

export const deleteUpload = (key: string): Promise<void> => del(key, store);

export async function readUploads(
  isWanted: (key: string) => boolean,
): Promise<[key: string, text: string][]> {
  const wanted = (await entries<string, Kept>(store)).filter(([key]) => isWanted(key));
  return wanted.map(([key, { text, files }]) => {
    const renew = (all: string, [address, content]: Kept['files'][number]) =>
      all.replaceAll(address, URL.createObjectURL(content));
    return [key, files.reduce(renew, text)];
  });
}
