import { allHomeCards } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { CARDLESS_PIONS, cardlessPions } from '@/data/information/actions';
import { type Load, useRequest } from '@/ui/hooks/useRequest';

/** From what the person must hear of first. */
const STATUSES = ['offline', 'failed', 'loading', 'done'] as const;

/** Fetches all that a home holds, in its folders and outside them, when the home comes into view. */
export function useHomeFiles(homeId: string | null): Load {
  const once = { once: true };
  const loads = [
    useRequest(CardsActionTypes.ALL_HOME_CARDS, homeId && allHomeCards.fetch({ homeId }), once),
    useRequest(CARDLESS_PIONS, homeId && cardlessPions.fetch({ homeId }), once),
  ];
  return {
    status: STATUSES.find((status) => loads.some((load) => load.status === status)) ?? 'done',
    retry: () => {
      for (const load of loads) load.retry();
    },
  };
}
