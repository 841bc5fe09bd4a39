import { dispatch } from '@/core/store/storeRef';
import { prefetchPion } from '@/data/notification/actions';
import { pion } from '@/data/pions/actions';
import { useAfterGap } from '@/ui/hooks/useAfterGap';

type Id = string | null | undefined;

/** Fetches the item of a screen again after a gap in the line, with its folder if it lies in one, as a notice would. */
export function useItemAfterGap(id: Id, cardId: Id) {
  useAfterGap(() => {
    if (id) dispatch(cardId ? prefetchPion({ cardId, pionId: id }) : pion.fetch({ id }));
  });
}
