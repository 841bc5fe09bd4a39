/**
 * What the menu does to the photos of an item. Which photos it has is found out when the request is sent: an older copy
 * would take out those that have arrived meanwhile, and bring back those that were deleted.
 */
import { lastValueFrom } from 'rxjs';
import { addItem } from '@/capture/upload/adds';
import { requestAction } from '@/core/actions/toolkit';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { isUploading } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { removeFromOutbox } from '@/core/request/outbox';
import { outcomeOf } from '@/core/request/outcome';
import { RequestQueue } from '@/core/request/queue';
import { watchActions } from '@/core/store/actionLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { DELETE_FILE } from '@/data/general/actions';
import { asReceiptDescription } from '@/data/pionHelpers';
import { deletePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { changePion } from '@/data/pions/changePion';
import { fetchPion } from '@/data/pions/fetchPion';
import { findPion } from '@/data/pions/findPion';
import { getPionPhotos } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { editsOf } from '@/ui/forms/edits';
import type { CaptionTexts } from '../captions';

const photosOf = (pion?: ImmutablePion) => getPionPhotos(getState(), pion);
const storedNow = (pion: ImmutablePion) => findPion(getState(), pion.get('id'), pion.get('card'));
const isFilling = (pion?: ImmutablePion) =>
  Boolean(pion?.get('uploading')) || photosOf(pion).some(isUploading);

/** Resolves once no photo is on its way into the item. */
const filled = (pion: ImmutablePion) =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (isFilling(storedNow(pion))) return;
      stop();
      resolve();
    };
    const stop = watchActions(check);
    check();
  });

const changes = new RequestQueue();

/**
 * One after another, so that none names a photo that the one before has taken out. The list tells the server what is to
 * stay, so it begins with what the server has: others may have added photos of which this device has not heard. What they
 * add while it is on its way stays too, as it says what it replaces. An album of the inbox goes with its last photo.
 */
function takeOut(pion: ImmutablePion, fileId: string): Promise<unknown> {
  const send = async () => {
    await filled(pion);
    const { id, type, card, photos } = await fetchPion(pion.get('id'));
    // Without the list it is a receipt by now, which would lose all its pages.
    const known = requireRecord(photos).map((photo) => photo.id);
    const files = known.filter((other) => other !== fileId);
    if (!files.length && !card && type === PionTypes.PHOTO) {
      const deletion = deletePion.fetch({ id, type, deletedFromActivity: true });
      return outcomeOf(deletion, PionsActionTypes.DELETE_PION, 'id');
    }
    // With anything beside it, the list would only add to the photos.
    return changePion({ id, payload: { files }, replaces: { files: known } });
  };
  return lastValueFrom(changes.take([pion.get('id')], send));
}

/** Takes one photo out of its item, and then deletes it. */
export async function deletePhoto(pion: ImmutablePion, fileId: string): Promise<void> {
  try {
    await takeOut(pion, fileId);
    editsOf(fileId).drop();
    dispatch(requestAction(DELETE_FILE)({ id: fileId }));
  } catch (error) {
    logError(ERRORS.PIONS.ADD_PHOTO, error, { report: true });
    showNotSavedAlert(error);
  }
}

/** An item becomes a receipt with its only photo. Of several photos this one moves to a new receipt. */
export async function convertToReceipt(pion: ImmutablePion, fileId: string): Promise<void> {
  logPionMenuOptionPressed(pion.get('type'), ACTIONS.CONVERT_TO_RECEIPT);
  const key = makeUID();
  try {
    await filled(pion);
    const { id, photos } = await fetchPion(pion.get('id'));
    const photo = photos?.find((one) => one.id === fileId);
    if (!photo) throw new Error('Photo was not found');
    // Also what is still being saved.
    const description = asReceiptDescription({ ...photo, ...editsOf<CaptionTexts>(fileId).getShown() });
    if (photos?.length === 1) {
      await changePion({ id, type: PionTypes.RECEIPT, payload: { description } });
      return;
    }
    const payload = { files: [fileId], title: pion.get('title'), description };
    const place = { cardId: pion.get('card'), home: pion.get('home') };
    await addItem({ ...place, type: PionTypes.RECEIPT, payload }, key);
    await takeOut(pion, fileId);
  } catch (error) {
    removeFromOutbox(key); // or the next start would make the receipt, though they are told of a failure
    logError(ERRORS.PIONS.CONVERT, error);
    showNotSavedAlert(error);
  }
}
