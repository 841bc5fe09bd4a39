/**
 * What is on its way into each folder: items that are being made, filled or moved there. It is kept outside React, as
 * an add outlives the screen that it was started from. A new folder that looks untouched is deleted when it is left,
 * so that screen waits for these first: an add that is not entered here can be lost with its folder.
 */
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { createPion, type NewPion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { getCreatedPion } from '@/data/pions/selectors';
import type { Pion } from '@/data/records';

type Id = string | null | undefined;

const underWay = new Map<string, Set<Promise<unknown>>>();

/** Enters what adds something to the folder until it has ended, and gives it back. */
export function enterAdd<Result>(cardId: Id, add: Promise<Result>): Promise<Result> {
  if (!cardId) return add;
  const adds = underWay.get(cardId) ?? new Set();
  underWay.set(cardId, adds.add(add));
  const leave = () => {
    adds.delete(add);
    if (!adds.size) underWay.delete(cardId);
  };
  add.then(leave, leave);
  return add;
}

/** Resolves once nothing is on its way into the folder, also if what was there has failed. */
export async function addsEnded(cardId: string): Promise<void> {
  for (let adds = underWay.get(cardId); adds; adds = underWay.get(cardId)) await Promise.allSettled(adds);
}

/** The store keeps a new item for the screen that watches it there. Whoever asks here is given it, so it is cleared. */
async function create(item: NewPion) {
  const { createdPion } = await outcomeOf<{ createdPion: Pion }>(
    createPion.fetch(item, makeUID()),
    PionsActionTypes.CREATE_PION,
  );
  if (getCreatedPion(getState())?.get('id') === createdPion.id) dispatch(createPion.reset());
  return createdPion;
}

/**
 * `createPion.fetch` for whoever needs the new item, or to hear of a failure. It is entered here. An item that lies in
 * no folder goes to the home in view, unless it names another.
 */
export const addItem = (item: NewPion): Promise<Pion> =>
  enterAdd(
    item.cardId,
    create(item.cardId || item.home ? item : { ...item, home: currentHomeId(getState()) }),
  );
