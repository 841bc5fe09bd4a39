/**
 * How photos reach a photo item. Into a folder each goes by itself, behind a placeholder of its own (`uploadPhoto`).
 * Without a folder they go together, into a new item of the home's inbox. Nothing here fails: the person is told.
 */
import { requestAction } from '@/core/actions/toolkit';
import { showPlainAlert, showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { mayWorkLater } from '@/core/request/failure';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache, uploadPhoto } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import { UpdatePion } from '@/data/pions/documents';
import { fetchPion } from '@/data/pions/fetchPion';
import { findPion } from '@/data/pions/findPion';
import { makeAnew } from '@/data/pions/makeAnew';
import { recent } from '@/data/quickStart/actions';
import type { Pion } from '@/data/records';
import { hideOverlay, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { captureService } from './captureService';
import { createPionMutation } from './createPionMutation';
import { dispatchForSender } from './forSender';
import { multipartUpload } from './multipartUpload';
import { changeStoredPhotos, type PionPlace, storedPion } from './parts/storedPion';
import { showWhileMade } from './showWhileMade';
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

const showNotMade = () => showFailure('creation photo pion');

/** Makes an empty photo item in a folder. Gives nothing after a failure. */
export const savePhotoPion = (album: NewAlbum) => makeAlbum(album).catch(showNotMade);

/** The same, stored in its folder. Gives it, or fails. */
async function addPhotoPion(cardId: string, creationId?: string): Promise<Pion> {
  const { data } = await makeAlbum({ cardId, title: null, creationId }).catch((error) => {
    // Otherwise the caller offers to try again.
    if (!mayWorkLater(error)) showNotMade();
    throw error;
  });
  const pion = requireRecord(data?.pion);
  dispatch(cache.addCardPion({ createdPion: { ...pion, payload: {} } }));
  return pion;
}

/** The album as it is now. While the photos were taken, somebody may have moved or deleted it. */
async function currentAlbum(id: string, card: PionPlace['cardId']): Promise<Pion> {
  const stored = findPion(getState(), id, card);
  if (stored) return toPlain(stored);
  const lost = { id, card, type: PionTypes.PHOTO };
  return requireRecord(await fetchPion(id).catch((error) => makeAnew(lost, error)));
}

async function uploadToCard(
  images: readonly CapturedImage[],
  { cardId, pionId }: PionPlace,
  creationId: string,
) {
  const album = await (pionId
    ? currentAlbum(pionId, cardId)
    : addPhotoPion(requireRecord(cardId), creationId));
  if (!album.card) return fillInInbox(album, images, creationId);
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

/** Gives the item with all its photos, which only the answer to the last that arrived has. */
async function fillPion(pionId: string, files: readonly CapturedImage[], creationId: string) {
  const pions = (await multipartUpload({ files, pionId, creationId })).map(({ data }) =>
    requireRecord(data?.pion),
  );
  const photosIn = ({ photos }: Pion) => photos?.length ?? 0;
  return requireRecord(pions.sort((a, b) => photosIn(b) - photosIn(a))[0]);
}

async function fillInInbox(album: Pion, images: readonly CapturedImage[], creationId: string): Promise<void> {
  const store = dispatchForSender();
  const waiting = waitInInbox(album, store);
  try {
    const pion = await fillPion(album.id, images, creationId);
    if (waiting.end(pion)) store(recent.add({ item: pion, homeId: pion.home ?? null }));
  } catch (error) {
    waiting.end();
    const anew = await makeAnew(album, error, creationId);
    if (anew) await fillInInbox(anew, images, creationId);
  }
}

async function uploadToHome(images: readonly CapturedImage[], homeId: string, creationId: string) {
  const { data } = await showWhileMade(
    createPionMutation({ homeId, title: null, type: PionTypes.PHOTO, creationId }),
  );
  await fillInInbox(requireRecord(data?.pion), images, creationId);
}

function giveUp(place: PionPlace, error: unknown, tryAgain?: () => void, discard?: () => void) {
  changeStoredPhotos(place, (photos) => photos.filterNot((photo) => Boolean(photo?.get('uploading'))));
  showUploadErrorAlert(error, tryAgain, discard);
}

type Photos = PhotoTarget & {
  images?: readonly CapturedImage[] | null;
  /** The key of an earlier attempt, so that a new item is not made twice. */
  creationId?: string;
};

/** Ends once the photos are handed to a folder's uploads, or have arrived in the inbox. */
export async function uploadAssociate({ images, homeId, creationId = makeUID(), ...place }: Photos) {
  if (!images?.length) return;
  const album = { images, homeId, creationId, ...place };
  // An album that is there takes them at once, and from then on each is kept by itself.
  if (!storedPion(place)) keepUpload({ kind: 'album', id: creationId, work: album });
  const end = () => endUpload(creationId);
  try {
    await (homeId && !place.cardId
      ? uploadToHome(images, homeId, creationId)
      : uploadToCard(images, place, creationId));
    end();
  } catch (error) {
    giveUp(place, error, () => uploadAssociate(album), end);
  }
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
    giveUp(target, error);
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
