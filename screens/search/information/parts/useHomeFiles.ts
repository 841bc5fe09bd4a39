import { allHomeCards } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { CARDLESS_PIONS, cardlessPions } from '@/data/information/actions';
import { combineLoads, type Load, useRequest } from '@/ui/hooks/useRequest';

/** Fetches all that a home holds, in its folders and outside them, when the home comes into view. */
export function useHomeFiles(homeId: string | null): Load {
  const once = { once: true };
  return combineLoads(
    useRequest(CardsActionTypes.ALL_HOME_CARDS, homeId && allHomeCards.fetch({ homeId }), once),
    useRequest(CARDLESS_PIONS, homeId && cardlessPions.fetch({ homeId }), once),
  );
}
