import { del, entries, set } from 'idb-keyval';
import { openStore } from './parts/database.web';

type Kept = { text: string; files: [address: string, content: Blob][] };

const store = openStore('vorla.uploads', 'uploads');

/** Such an address leads nowhere once its page has gone. */
const OF_THIS_PAGE = /blob:[^"]+/g;

/** In milliseconds. */
const ANSWER_TIME = 500;

/** What this window has written, and so is sending. Others ask for it by a message that says nothing. */
const own = new Set<string>();
const otherWindows = new BroadcastChannel('vorla.uploads');
otherWindows.addEventListener('message', ({ data }) => data ?? otherWindows.postMessage([...own]));

async function sentElsewhere() {
  const sent: string[] = [];
  const note = ({ data }: MessageEvent<string[] | null>) => sent.push(...(data ?? []));
  otherWindows.addEventListener('message', note);
  otherWindows.postMessage(null);
  await new Promise((resolve) => setTimeout(resolve, ANSWER_TIME));
  otherWindows.removeEventListener('message', note);
  return sent;
}

export async function writeUpload(key: string, text: string): Promise<void> {
  own.add(key);
  const read = async (address: string): Promise<Kept['files'][number]> => [
    address,
    await (await fetch(address)).blob(),
  ];
  const files = await Promise.all([...new Set(text.match(OF_THIS_PAGE))].map(read));
  await set(key, { text, files } satisfies Kept, store);
}

export function deleteUpload(key: string): Promise<void> {
  own.delete(key);
  return del(key, store);
}

/** Without those that another window is sending: they would arrive twice. */
export async function readUploads(
  isWanted: (key: string) => boolean,
): Promise<[key: string, text: string][]> {
  const wanted = (await entries<string, Kept>(store)).filter(([key]) => isWanted(key));
  const sent = wanted.length ? await sentElsewhere() : [];
  const left = wanted.filter(([key]) => !sent.includes(key));
  return left.map(([key, { text, files }]) => {
    const renew = (all: string, [address, content]: Kept['files'][number]) =>
      all.replaceAll(address, URL.createObjectURL(content));
    return [key, files.reduce(renew, text)];
  });
}
