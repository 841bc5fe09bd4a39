/**
 * What is on its way into each folder: items that are being made, filled or moved there. It is kept outside React, as
 * an add outlives the screen that it was started from. A new folder that looks untouched is deleted when it is left,
 * so that screen waits for these first: an add that is not entered here can be lost with its folder.
 */
import type { NewPion } from '@/data/pions/actions';
import { makePion } from '@/data/pions/makePion';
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

/** Makes an item for whoever needs it, or needs to hear of a failure. It is entered here. */
export const addItem = (item: NewPion, requestId?: string): Promise<Pion> =>
  enterAdd(item.cardId, makePion(item, requestId));
