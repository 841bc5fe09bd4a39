import { addItem } from '@/capture/upload/adds';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import type { NewPion, PionEdit } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';

type OnFailed = (error: unknown) => void;

// Nothing on the screen waits for these requests, so each says itself when it has failed.

export const createEvent = (event: NewPion, onFailed: OnFailed = showNotSavedAlert) =>
  void addItem(event).catch(onFailed);

export const updateEvent = (edit: PionEdit, onFailed: OnFailed = showNotSavedAlert) =>
  void changePion(edit).catch(onFailed);
