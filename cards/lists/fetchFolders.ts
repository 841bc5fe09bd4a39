import { dispatch, getState } from '@/core/store/storeRef';
import { type CardListQuery, cards, moreCards } from '@/data/cards/actions';
import { getNextOffset, isListFetched } from '@/data/cards/selectors';
import { getCardsAmountPerRequest } from '@/ui/looks/cardLayout';

/** Asks for the next page of a list of folders, which is the first of one that has not been fetched. */
export function fetchFolders(
  query: CardListQuery,
  viewMode: string,
  isFirst = !isListFetched(getState(), query),
) {
  const limit = getCardsAmountPerRequest(viewMode);
  if (isFirst) dispatch(cards.fetch({ ...query, limit }));
  else dispatch(moreCards.fetch({ ...query, limit, offset: getNextOffset(getState(), query) }));
}
