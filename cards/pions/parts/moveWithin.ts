import type { List } from 'immutable';
import { MOVE_PION_DIRECTIONS } from '@/data/cards/actionTypes';
import { hasId } from '@/data/entries';
import type { ImmutablePion } from '@/data/records';

export type Direction = keyof typeof MOVE_PION_DIRECTIONS;

/**
 * The request that lets an item change places with its neighbour, or null at an end. `pions` is all that the folder
 * holds, in its order, as the server counts them.
 */
export function moveWithin(pions: List<ImmutablePion>, id: string, direction: Direction) {
  const index = pions.findIndex(hasId(id));
  const step = direction === MOVE_PION_DIRECTIONS.UP ? -1 : 1;
  const order = index + step;
  if (index < 0 || order < 0 || order >= pions.size) return null;
  const shifts = new Map([
    [index, step],
    [order, -step],
  ]);
  const newOrderedPionsList = pions.map((pion, place) => {
    const shift = shifts.get(place);
    return shift ? pion.update('order', (current) => (current ?? 0) + shift) : pion;
  });
  return { newOrderedPionsList, pion: id, order };
}
