/**
 * How photos reach a photo item. Into a folder each goes by itself, behind a placeholder of its own (`uploadPhoto`).
 * Without a folder they go together, into a new item of the home's inbox. Nothing here fails: the person is told.
 */
import { requestAction } from '@/core/actions/toolkit';
import { showPlainAlert, showUploadErrorAlert } from '@/core/alerts/alerts';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { dispatchForSender } from '@/core/session/forSender';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache, uploadPhoto } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import { UpdatePion } from '@/data/pions/documents';
import { fetchPion } from '@/data/pions/fetchPion';
import { findPion } from '@/data/pions/findPion';
import { fillOrAnew } from '@/data/pions/makeAnew';
import { recent } from '@/data/quickStart/actions';
import type { Pion } from '@/data/records';
import { hideOverlay, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { showWhileMade } from '@/ui/overlays/showWhileMade';
import { captureService } from './captureService';
import { createPionMutation } from './createPionMutation';
import { multipartUpload } from './multipartUpload';
import { type PionPlace, storedPion } from './parts/storedPion';
import type { CapturedImage } from './types';
import { waitInInbox } from './waitInInbox';

/** This photo item; else a new one in this folder; else a new one in this home. */
export type PhotoTarget = PionPlace & { homeId?: string | null };

const showFailure = (doing: string) =>
  showPlainAlert({ title: 'Ooops', message: `Something went wrong while ${doing}` });

type NewAlbum = { cardId: string; title?: string | null; creationId?: string };

async function makeAlbum(album: NewAlbum) {
  const result = await showWhileMade(
    createPionMutation({ ...album, type: PionTypes.PHOTO, payload: { files: [] } }),
  );
  dispatch(requestAction(TOGGLE_JUST_CREATED)({ id: requireRecord(result.data?.pion).id }));
  return result;
}

/** Makes an empty photo item in a folder. Gives nothing after a failure. */
export const savePhotoPion = (album: NewAlbum) =>
  makeAlbum(album).catch(() => showFailure('creation photo pion'));

/** The same, stored in its folder. Gives it, or fails. */
async function addPhotoPion(cardId: string, creationId?: string): Promise<Pion> {
  const { data } = await makeAlbum({ cardId, title: null, creationId });
  const pion = requireRecord(data?.pion);
  dispatch(cache.addCardPion({ createdPion: { ...pion, payload: {} } }));
  return pion;
}

type Sending = { images: readonly CapturedImage[]; creationId: string };

/** Gives the item with all its photos, which only the answer to the last that arrived has. */
async function fillPion(pionId: string, files: readonly CapturedImage[], creationId: string) {
  const pions = (await multipartUpload({ files, pionId, creationId })).map(({ data }) =>
    requireRecord(data?.pion),
  );
  const photosIn = ({ photos }: Pion) => photos?.length ?? 0;
  return requireRecord(pions.sort((a, b) => photosIn(b) - photosIn(a))[0]);
}

async function fillInInbox(album: Pion, { images, creationId }: Sending) {
  const store = dispatchForSender();
  const waiting = waitInInbox(album, store);
  try {
    const pion = await fillPion(album.id, images, creationId);
    if (waiting.end(pion)) store(recent.add({ item: pion, homeId: pion.home ?? null }));
  } catch (error) {
    waiting.end();
    throw error;
  }
}

async function fillAlbum(album: Pion, sending: Sending) {
  if (!album.card) return fillInInbox(album, sending);
  const { images, creationId } = sending;
  const count = album.photos?.length ?? 0;
  for (const [index, image] of images.entries())
    dispatch(
      uploadPhoto.prepare({
        cardId: album.card,
        image,
        pionId: album.id,
        order: count + index,
        requestId: `${creationId}-${index}`,
      }),
    );
}

async function addToInbox(homeId: string, creationId: string) {
  const making = createPionMutation({ homeId, title: null, type: PionTypes.PHOTO, creationId });
  return requireRecord((await showWhileMade(making)).data?.pion);
}

async function sendPhotos({ cardId, pionId, homeId }: PhotoTarget, sending: Sending) {
  const { creationId } = sending;
  const isForHome = homeId && !cardId;
  if (pionId && !isForHome) {
    // While the photos were taken, somebody may have moved or deleted the album.
    const fill = async ({ id }: Pick<Pion, 'id'>) => {
      const stored = findPion(getState(), id, cardId);
      await fillAlbum(stored ? toPlain(stored) : await fetchPion(id), sending);
    };
    return fillOrAnew({ id: pionId, card: cardId, type: PionTypes.PHOTO }, fill);
  }
  const album = await (isForHome
    ? addToInbox(homeId, creationId)
    : addPhotoPion(requireRecord(cardId), creationId));
  return fillOrAnew(album, (item) => fillAlbum(item, sending), creationId);
}

type Photos = PhotoTarget & {
  images?: readonly CapturedImage[] | null;
  /** The key of an earlier attempt, so that a new item is not made twice. */
  creationId?: string;
};

/** Ends once the photos are handed to a folder's uploads, or have arrived in the inbox. */
export async function uploadAssociate({ images, creationId: earlier, ...target }: Photos) {
  if (!images?.length) return;
  const creationId = earlier ?? makeUID();
  const sending = { images, creationId };
  // An album that is there takes new ones at once, and each is kept by itself.
  if (!earlier && storedPion(target)) await sendPhotos(target, sending);
  else
    await uploadWithRetry({ kind: 'album', id: creationId, work: { ...sending, ...target } }, () =>
      sendPhotos(target, sending),
    );
}

type CaptureRequest = PhotoTarget & {
  /** One of `Options`. Without it the person chooses. */
  captureOption?: string | null;
  multiple?: boolean;
  /** Not called when nothing was picked. */
  onSelect?: (images: CapturedImage[]) => void;
  returnImagesOnly?: boolean;
};

/** Asks the device for photos, then uploads them. */
export async function captureUploadAssociatePion(request: CaptureRequest) {
  const { captureOption, multiple = true, onSelect, returnImagesOnly, ...target } = request;
  try {
    const { capture, captureWithOptions } = captureService;
    const images = requireRecord(
      await (captureOption ? captureWithOptions(captureOption, multiple) : capture()),
    );
    if (!images.length) return;
    onSelect?.(images);
    if (!returnImagesOnly) await uploadAssociate({ ...target, images });
  } catch (error) {
    void showUploadErrorAlert(error);
  }
}

type Association = { id: string; payload?: { files?: readonly string[] }; fileIds: readonly string[] };

/** Adds stored files to those that `payload` lists. */
export const associatePion = ({ id, payload, fileIds }: Association) =>
  client.mutate({
    mutation: UpdatePion,
    variables: { id, payload: { files: [...(payload?.files ?? []), ...fileIds] } },
  });

type StoredFiles = { cardId?: string | null; fileIds?: readonly string[] | null };

/** Makes a photo item in a folder of files that are on the server already. */
export async function createPionAndAssociate({ cardId, fileIds }: StoredFiles) {
  if (!cardId || !fileIds?.length) return;
  showLoadingOverlay({ infiniteLoading: true });
  try {
    const { data } = await associatePion({ id: (await addPhotoPion(cardId)).id, fileIds });
    dispatch(cache.updateCardPion({ updatedPion: requireRecord(data?.pion) }));
    hideOverlay({ success: true });
  } catch {
    showFailure('linking your files');
    hideOverlay({ success: false });
  }
}

export const withAssociatePhotoPion = withProps({ associatePion });

export const withCaptureUploadAssociatePion = withProps({
  captureUploadAssociatePion,
  uploadAssociate,
  savePhotoPion,
  createPionAndAssociate,
});
