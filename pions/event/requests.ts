import { addItem } from '@/capture/upload/adds';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { type NewPion, type PionEdit, updatePion } from '@/data/pions/actions';
import { PionsActionTypes as Types } from '@/data/pions/actionTypes';

type OnFailed = (error: unknown) => void;

// Nothing on the screen waits for these requests, so each says itself when it has failed.

export const createEvent = (event: NewPion, onFailed: OnFailed = showNotSavedAlert) =>
  void addItem(event).catch(onFailed);

export const updateEvent = (edit: PionEdit, onFailed: OnFailed = showNotSavedAlert) =>
  void outcomeOf(updatePion.fetch(edit, undefined, makeUID()), Types.UPDATE_PION).catch(onFailed);
