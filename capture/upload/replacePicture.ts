import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { keepUpload, picturesFor, workOf } from '@/core/request/keptUploads';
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

/**
 * Puts the first of these pictures where there is only one: on the cover of a home, or into the picture of a person. Those that
 * were to go there and have not arrived replace nothing any more: a cover joins the pictures behind the one that is there.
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
    const isOutdated = !workOf(creationId).known.length;
    // The answer may be lost, and the next that is chosen must know what it replaces.
    if (!isOutdated) keepUpload({ ...kept, work: { ...pictures, known: [...replaced, { image }] } });
    await save({ id, image, known: isOutdated ? [] : known });
  };
  const sending = uploadWithRetry(kept, () => show(send()));
  for (const key of earlier) keepUpload({ kind, id: key, work: { ...workOf(key), known: [] } });
  return sending;
}
