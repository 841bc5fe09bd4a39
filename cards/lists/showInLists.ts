import { dispatch, getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { getCardsCacheKey } from '@/data/cards/selectors';
import type { Card } from '@/data/records';
import { getTabQuery } from './tabQuery';

/**
 * Puts a folder that was just made into every stored list that shows it: those of its tags and that of all folders.
 * `listedIn` is the key of a list that has it already.
 */
export function showInLists(card: Card, listedIn?: string | null) {
  dispatch(cache.updateCardTags({ updatedCard: card }));
  const criteria = getCardsCacheKey(getTabQuery(getState(), { homeId: card.home }));
  if (criteria !== listedIn) dispatch(cache.addCardByCriteria({ card, criteria }));
}
