import { logError } from '@/core/errors/report';
import { endsSession } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { watchActions } from '@/core/store/actionLog';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { deleteUpload, readUploads, writeUpload } from '@/platform/persistence/uploads';
import { sessionOver } from './failure';

/**
 * What is to be uploaded stands on the device, with its files, until the server has it or the person gives it up. If the app
 * or the session is ended before that, the next one of the same person sends it: `capture/finishUploads.ts`.
 */
export type Upload = {
  kind:
    | 'photo'
    | 'album'
    | 'video'
    | 'film'
    | 'document'
    | 'pages'
    | 'scan'
    | 'picture'
    | 'gallery'
    | 'series'
    | 'cover'
    | 'user';
  /** The key under which the server makes it once, however often it is sent. */
  id: string;
  // biome-ignore lint/suspicious/noExplicitAny: it is what the function of its kind takes
  work: any;
};

/** What this session has to send. */
let kept = new Map<string, Upload['work']>();
/** What is being written of each. */
const writing = new Map<string, Promise<unknown>>();
/** Those that an earlier run or session has left, and that this session has taken up. */
const left = new Set<string>();
/** Not before: what is in a camera then is still to be kept for this person. */
watchActions((action) => {
  if (!endsSession(action)) return;
  kept = new Map();
  writing.clear();
  left.clear();
});

const ownerOf = () => `${userId(getState())} `;

function write(id: string, change: (key: string) => Promise<void>, after: Iterable<Promise<unknown>> = []) {
  const key = ownerOf() + id;
  const written = Promise.all([writing.get(key), ...after]).then(() => change(key));
  writing.set(
    key,
    written.catch((error) => logError('[Uploads:notKept]', error)),
  );
}

/** Also for what is known of it only later. Tells from then on whether this session still has to send it. */
export function keepUpload(upload: Upload): () => boolean {
  const { id, work } = upload;
  const own = kept;
  own.set(id, work);
  write(id, (key) => writeUpload(key, JSON.stringify(upload)));
  return () => own === kept && own.has(id);
}

/** Resolves once the device has its files, or cannot keep them. Until then closing would lose them, so a browser asks. */
export async function whenKept(id: string) {
  const own = kept;
  askBeforeClosing(true, id);
  await writing.get(ownerOf() + id);
  askBeforeClosing(false, id);
  if (own !== kept) throw sessionOver();
}

/** The server has it, or the person has given it up. What takes its place stands on the device before it goes. */
export function endUpload(id: string) {
  kept.delete(id);
  write(id, deleteUpload, writing.values());
}

/** The key of the picture that goes with a change. What ends the change without its having been made ends that too. */
export const pictureOf = (key: string) => `${key}.photo`;

/** Whether what has this key stands there. The item for its files is made with them, or not at all. */
export const isUpload = (id: string) => kept.has(id);

export const workOf = (id: string): Upload['work'] => kept.get(id);

/** Whether something may still come into the folder, though perhaps only once the person has answered an alert. */
export const hasUploadsFor = (cardId: string) =>
  [...kept.values()].some(({ cardId: folder, place }) => (folder ?? place?.cardId) === cardId);

/** The pictures that are still to go into this item, or that were chosen for this home or person. */
export const picturesFor = (ownerId: string) =>
  [...kept].flatMap(([id, work]) => ((work.edit ?? work).id === ownerId ? id : []));

/** Whether an earlier run or session may have sent it, without hearing of its end. */
export const wasLeft = (id: string) => left.has(ownerOf() + id);

/**
 * What an earlier run or session has left, or a window that was closed since: each once. Null stands for what cannot be sent
 * any more, since its files have gone.
 */
export async function leftUploads(): Promise<(Upload | null)[]> {
  const owner = ownerOf();
  const isLeft = (key: string) => key.startsWith(ownerOf()) && !writing.has(key) && !left.has(key);
  const found = await readUploads(isLeft).catch(() => []);
  // Meanwhile another call may have found the same, or the session have ended.
  const uploads = found.filter(([key]) => isLeft(key));
  return uploads.map(([key, text]) => {
    left.add(key);
    if (text) return JSON.parse(text);
    endUpload(key.slice(owner.length));
    return null;
  });
}
