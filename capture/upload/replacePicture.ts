import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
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

/** By place, what was chosen last. On a slow line an earlier picture may arrive later. */
const newest = new Map<string, string>();
/** The same for its last change: only one at a time is answered. */
const saving = new Map<string, Promise<unknown>>();

/** Puts the first of these pictures where there is only one: on the cover of a home, or into the picture of a person. */
export function replacePicture(
  pictures: Pictures,
  { kind, shown = null, save, show = (saving) => saving }: Place,
): Promise<void> {
  const { id, images, caption, creationId = makeUID(), known = [{ image: shown }] } = pictures;
  const place = `${kind} ${id}`;
  if (!pictures.known) newest.set(place, creationId);

  let image: string | undefined;
  const send = async () => {
    image ??= requireRecord((await upload(images, caption, undefined, creationId))[0]).id;
    const change = { id, image, known: newest.get(place) === creationId ? undefined : known };
    const saved = Promise.resolve(saving.get(place)).then(() => save(change));
    saving.set(
      place,
      saved.catch(() => {}),
    );
    await saved;
  };
  const work = { ...pictures, known };
  return uploadWithRetry({ kind, id: creationId, work }, () => show(send()));
}
