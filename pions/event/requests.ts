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

type OnFailed = (error: unknown) => void;

/** Nothing on the screen waits for these requests, so each says itself when it has failed. */
function send(
  request: AppAction,
  family: { SUCCESS: string; ERROR: string },
  knownBy: 'requestId' | 'id',
  onFailed: OnFailed = showNotSavedAlert,
) {
  const stop = watchActions(({ type, payload }) => {
    if (![family.SUCCESS, family.ERROR].includes(type) || payload[knownBy] !== request.payload[knownBy])
      return;
    stop();
    if (type === family.ERROR) onFailed(payload.error);
  });
  dispatch(request);
}

export const createEvent = (event: NewPion, onFailed?: OnFailed) =>
  send(createPion.fetch(event, makeUID()), Types.CREATE_PION, 'requestId', onFailed);

export const updateEvent = (edit: PionEdit, onFailed?: OnFailed) =>
  send(updatePion.fetch(edit, undefined, makeUID()), Types.UPDATE_PION, 'requestId', onFailed);

export const deleteEvent = (event: DeletedPion) => send(deletePion.fetch(event), Types.DELETE_PION, 'id');
