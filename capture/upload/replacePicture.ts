import { showUploadErrorAlert } from '@/core/alerts/alerts';
import type { SaveOutcome } from '@/core/alerts/saveWithRetry';
import { logError } from '@/core/errors/report';
import { requireRecord } from '@/core/request/epics';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import type { FileDescriptor } from './types';
import { upload } from './upload';

export type Pictures = {
  /** Of the home or the person. */
  id: string;
  images: readonly FileDescriptor[];
  caption?: string;
  /** Only of what an ended app has left: the pictures that it may replace. The server lets one chosen since stay. */
  known?: readonly { image: string | null }[];
};

export type Place = {
  kind: 'cover' | 'user';
  /** The id of the picture there. */
  shown?: string | null;
  /** Has the server put a stored picture there. */
  save: (change: { id: string; image: string; known?: Pictures['known'] }) => Promise<SaveOutcome>;
  /** Without it nobody is told of a failure. */
  tryAgain?: () => void;
};

/** By place, what was chosen last. On a slow line an earlier picture may arrive later. */
const newest = new Map<string, Pictures>();

/**
 * Uploads the first of these pictures to where there is only one: the cover of a home, or the picture of a person. Gives
 * null if that fails, and else how it is `saved`, which may take longer.
 */
export async function replacePicture(pictures: Pictures, { kind, shown = null, save, tryAgain }: Place) {
  const { id, images, caption, known } = pictures;
  const key = `${kind} ${id}`;
  const sender = userId(getState());
  const isWanted = () => newest.get(key) === pictures && userId(getState()) === sender;
  const end = () => {
    if (isWanted()) endUpload(key);
  };
  const replaced = known ?? [{ image: shown }];
  const keep = (known: Pictures['known']) => keepUpload({ kind, id: key, work: { ...pictures, known } });

  newest.set(key, pictures);
  keep(replaced);
  try {
    const [file] = await upload(images, caption);
    const image = requireRecord(file).id;
    if (!isWanted()) return { saved: false };
    // Only the answer may be lost.
    keep([...replaced, { image }]);
    const saved = save({ id, image, known }).then((outcome) => outcome === 'saved');
    void saved.then(end);
    return { saved };
  } catch (error) {
    logError('[Pictures:uploadFailed]', error);
    if (!tryAgain) end();
    else if (isWanted()) showUploadErrorAlert(error, tryAgain, end);
    return null;
  }
}
