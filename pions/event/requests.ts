import { showNotSavedAlert } from '@/core/alerts/alerts';
import { makeUID } from '@/core/localIds';
import { watchActions } from '@/core/store/actionLog';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import {
  createPion,
  type DeletedPion,
  deletePion,
  type NewPion,
  type PionEdit,
  updatePion,
} from '@/data/pions/actions';
import { PionsActionTypes as Types } from '@/data/pions/actionTypes';

/** Nothing on the screen waits for these requests, so each says itself when it has failed. */
function send(
  request: AppAction,
  family: { SUCCESS: string; ERROR: string },
  isOwn: (outcome: AppAction) => boolean,
) {
  const stop = watchActions((action) => {
    if (![family.SUCCESS, family.ERROR].includes(action.type) || !isOwn(action)) return;
    stop();
    if (action.type === family.ERROR) showNotSavedAlert(action.payload.error);
  });
  dispatch(request);
}

export function createEvent(event: NewPion) {
  const requestId = makeUID();
  send(
    createPion.fetch(event, requestId),
    Types.CREATE_PION,
    ({ payload }) => payload.requestId === requestId,
  );
}

/** The failure of an update names no pion. */
export const updateEvent = (edit: PionEdit) =>
  send(
    updatePion.fetch(edit),
    Types.UPDATE_PION,
    ({ payload }) => (payload.updatedPion ?? edit).id === edit.id,
  );

export const deleteEvent = (event: DeletedPion) =>
  send(deletePion.fetch(event), Types.DELETE_PION, ({ payload }) => payload.id === event.id);
