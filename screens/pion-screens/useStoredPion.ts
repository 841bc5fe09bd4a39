import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { useSelector } from 'react-redux';
import type { PionType } from '@/core/constants/pions';
import type { RouteParams } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { card } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { CARDLESS_PIONS, cardlessPions } from '@/data/information/actions';
import { findPion } from '@/data/pions/findPion';
import { useItemAfterGap } from '@/pions/frame/useItemAfterGap';
import { useRequest } from '@/ui/hooks/useRequest';

type Params = Pick<NonNullable<RouteParams['Photo']>, 'id' | 'cardId' | 'pion'>;

/**
 * The item of a screen. Its route may carry a copy, which grows old with every change, so that counts only until the
 * store has the item; what the store lacks is fetched.
 */
export function useStoredPion(type: PionType, { id: wanted, cardId, pion: given }: Params) {
  const id = wanted ?? given?.get('id');
  const found = useSelector((state: RootState) => findPion(state, id, cardId));
  const stored = found?.get('type') === type ? found : undefined;

  const home = given?.get('home');
  const fetchMissing = cardId ? card.fetch({ id: cardId }) : home && cardlessPions.fetch({ homeId: home });
  const load = useRequest(cardId ? CardsActionTypes.CARD : CARDLESS_PIONS, !found && fetchMissing);
  useItemAfterGap(found && id, found?.get('card'));

  // One that was deleted stays in sight until its screen has left. One that was turned into another kind has lost nothing
  // that is read here, and stays.
  const last = useRef(stored);
  if (stored) last.current = stored;
  const isLeaving = !useIsFocused();
  const copy = given?.get('id') === id ? given : undefined;
  const standIn = last.current ? (found || isLeaving) && last.current : copy;

  return { pion: stored ?? (standIn || undefined), load };
}
