import { logError } from '@/core/errors/report';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { deleteUpload, readUploads, writeUpload } from '@/platform/persistence/uploads';

/**
 * What is to be uploaded stands on the device, with its files, until the server has it or has refused it, or the person
 * gives it up. If the app is ended before that, the next start does the same again: `capture/finishUploads.ts`.
 */
export type Upload = {
  kind: 'photo' | 'album' | 'film' | 'document' | 'pages' | 'scan' | 'picture' | 'gallery' | 'cover' | 'user';
  /** The key under which the server makes it once, however often it is sent. */
  id: string;
  // biome-ignore lint/suspicious/noExplicitAny: it is what the function of its kind takes
  work: any;
};

/** What is written of each upload of this session, in its order. */
const writing = new Map<string, Promise<unknown>>();
/** The folder for which each is meant, until it ends. */
const folders = new Map<string, string | null | undefined>();
beforeSessionEnds(() => {
  writing.clear();
  folders.clear();
});

const ownerOf = () => `${userId(getState())} `;

function write(id: string, change: (key: string) => Promise<void>) {
  const key = ownerOf() + id;
  const written = (writing.get(key) ?? Promise.resolve()).then(() => change(key));
  writing.set(
    key,
    written.catch((error) => logError('[Uploads:notKept]', error)),
  );
}

export function keepUpload(upload: Upload) {
  const { id, work } = upload;
  folders.set(id, work.cardId ?? work.place?.cardId);
  write(id, (key) => writeUpload(key, JSON.stringify(upload)));
}

export function endUpload(id: string) {
  folders.delete(id);
  write(id, deleteUpload);
}

/** The key of the picture that goes with a change. What ends the change without its having been made ends that too. */
export const pictureOf = (key: string) => `${key}.photo`;

/** Whether what has this key stands there. The item for its files is made with them, or not at all. */
export const isUpload = (id: string) => folders.has(id);

/** Whether something may still come into the folder, though perhaps only once the person has answered an alert. */
export const hasUploadsFor = (cardId: string) => [...folders.values()].includes(cardId);

/** What an earlier run or session has left. Null stands for what cannot be sent any more, since its files have gone. */
export async function leftUploads(): Promise<(Upload | null)[]> {
  const owner = ownerOf();
  const isLeft = (key: string) => key.startsWith(owner) && !writing.has(key);
  const left = await readUploads(isLeft).catch(() => []);
  return left.map(([key, text]) => {
    if (text) return JSON.parse(text);
    endUpload(key.slice(owner.length));
    return null;
  });
}
