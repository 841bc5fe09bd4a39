import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import { keepUpload } from '@/core/request/keptUploads';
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
  /** Only of what an ended app has left: the pictures that it may replace. The server lets one chosen since stay. */
  known?: readonly { image: string | null }[];
  /** The stored one, once there is one: it need not go again. */
  image?: string;
};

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
  let { image } = pictures;
  const kept = () => ({ kind, id: creationId, work: { ...pictures, known, image } });

  const send = async () => {
    if (!image) {
      image = requireRecord((await upload(images, caption))[0]).id;
      keepUpload(kept());
    }
    const change = { id, image, known: newest.get(place) === creationId ? undefined : known };
    const saved = Promise.resolve(saving.get(place)).then(() => save(change));
    saving.set(
      place,
      saved.catch(() => {}),
    );
    await saved.catch((error) => {
      if (isGone(error)) image = undefined; // the server keeps none for long that lies nowhere
      throw error;
    });
  };
  return uploadWithRetry(kept(), () => show(send()));
}
