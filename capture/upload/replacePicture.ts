import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { endUpload, isUpload, keepUpload, picturesFor, workOf } from '@/core/request/keptUploads';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import type { FileDescriptor } from './types';
import { upload } from './upload';

type Change = { id: string; image: string; known?: Pictures['known'] };

export type Pictures = {
  /** Of the home or the person. */
  id: string;
  images: readonly FileDescriptor[];
  caption?: string;
  /** The key of an earlier attempt. */
  creationId?: string;
  /**
   * The pictures that it may replace: those that an ended app has known, or none where the person adds one. The server lets
   * one chosen since stay.
   */
  known?: readonly { image: string | null }[];
};

export const NO_PICTURE = [{ image: null }];

export type Place = {
  kind: 'cover' | 'user';
  /** The id of the picture there. */
  shown?: string | null;
  /** Has the server put a stored picture there. */
  save: (change: Change) => Promise<unknown>;
  /** Shows each try. */
  show?: (saving: Promise<void>) => Promise<void>;
};

/** By home or person, the last change: only one at a time is answered, and none after the end of its session. */
const saving = new Map<string, Promise<unknown>>();
beforeSessionEnds(() => saving.clear());

/**
 * Puts the first of these pictures where there is only one: on the cover of a home, or into the picture of a person. One that
 * was chosen there before and has not arrived is given up.
 */
export function replacePicture(
  pictures: Pictures,
  { kind, shown = null, save, show = (saving) => saving }: Place,
): Promise<void> {
  const { id, images, caption, creationId = makeUID(), known } = pictures;
  const earlier = known ? [] : picturesFor(id);
  const replaced = known ?? [{ image: shown }, ...earlier.flatMap((key) => workOf(key).known)];
  const kept = { kind, id: creationId, work: { ...pictures, known: replaced } };

  let image: string | undefined;
  const send = async () => {
    image ??= requireRecord((await upload(images, caption, undefined, creationId))[0]).id;
    const change = { id, image, known };
    const put = () => {
      if (!isUpload(creationId)) return;
      // The answer may be lost, and the next that is chosen must know what it replaces.
      keepUpload({ ...kept, work: { ...pictures, known: [...replaced, { image }] } });
      return save(change);
    };
    const saved = Promise.resolve(saving.get(id)).then(put, put);
    saving.set(id, saved);
    await saved;
  };
  const sending = uploadWithRetry(kept, () => show(send()));
  earlier.forEach(endUpload);
  return sending;
}
