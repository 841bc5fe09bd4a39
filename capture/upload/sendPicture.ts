import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import { isUpload, keepUpload } from '@/core/request/keptUploads';
import type { NewPion, PionEdit } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import { isDeletedHere } from '@/data/pions/makeAnew';
import { makeAnywhere } from '@/data/pions/makePion';
import { storePicture } from './storePicture';
import type { CapturedImage } from './types';

/** A picture for an item that is written, and what becomes of that. */
type Picture = {
  image: CapturedImage;
  /** The same on every attempt. In what is sent it stands for the id of the picture. */
  creationId: string;
  edit: PionEdit;
  /** What is made if the item never was, or is gone. */
  item: NewPion;
};

export const keptPicture = (work: Picture) => ({ kind: 'picture', id: work.creationId, work }) as const;

/** In case the app is ended before its screen has put the picture there. */
export const keepPicture = (work: Picture) => keepUpload(keptPicture(work));

type Stored = { id: string; url?: string; width?: number; height?: number };

/** Puts a stored picture into its item without a screen. */
export async function putPicture(
  { creationId, edit, item }: Picture,
  { id, url, ...size }: Stored,
  /** Hears of the item that takes the place of one that is gone. */
  onMade?: (id: string) => void,
) {
  // The picture's id takes the place of its key. The row of a note also needs its address and size.
  const filled = <Fields>(fields: Fields): Fields =>
    JSON.parse(JSON.stringify(fields), (_, value) => {
      if (value === creationId) return id;
      return value?.imageId === id ? { ...value, url, size } : value;
    });
  await changePion({ ...filled(edit), id: edit.id }, null, creationId).catch(async (error) => {
    if (!isGone(error)) throw error;
    if (isDeletedHere(edit.id)) return;
    const made = await makeAnywhere(filled(item), isLocalId(edit.id) ? edit.id : creationId);
    onMade?.(made.id);
  });
}

export const sendPicture = (
  picture: Picture,
  store: (image: CapturedImage, creationId: string) => Promise<Stored> = storePicture,
  onMade?: (id: string) => void,
) =>
  uploadWithRetry(keptPicture(picture), async () => {
    const { image, creationId } = picture;
    const stored = await store(image, creationId);
    if (isUpload(creationId)) await putPicture(picture, stored, onMade); // else given up meanwhile
  });
