import type { List } from 'immutable';
import { MOVE_PION_DIRECTIONS } from '@/data/cards/actionTypes';
import { hasId } from '@/data/entries';
import type { ImmutablePion } from '@/data/records';

export type Direction = keyof typeof MOVE_PION_DIRECTIONS;

/**
 * The request that lets an item change places with its neighbour among `shown`, or null at an end. `pions` is all that
 * the folder holds: references to other folders are counted in the same order, and shown elsewhere.
 */
export function moveWithin(
  pions: List<ImmutablePion>,
  shown: List<ImmutablePion>,
  id: string,
  direction: Direction,
) {
  const index = shown.findIndex(hasId(id));
  const place = index + (direction === MOVE_PION_DIRECTIONS.UP ? -1 : 1);
  const [moved, neighbour] = [shown.get(index), place < 0 ? undefined : shown.get(place)];
  if (index < 0 || !moved || !neighbour) return null;

  const orders = new Map([
    [id, neighbour.get('order')],
    [neighbour.get('id'), moved.get('order')],
  ]);
  const newOrderedPionsList = pions.map((pion) =>
    orders.has(pion.get('id')) ? pion.set('order', orders.get(pion.get('id'))) : pion,
  );
  return { newOrderedPionsList, pion: id, order: neighbour.get('order') ?? place };
}
