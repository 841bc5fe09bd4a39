import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import type { RouteParams } from '@/core/navigation/types';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { card as cardRequest } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getCardById } from '@/data/cards/selectors';
import { CARDLESS_PIONS, cardlessPions } from '@/data/information/actions';
import { pion as pionRequest } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { findPion } from '@/data/pions/findPion';
import { getPionContentPhotoPages, getRecognizedImage } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { useItemAfterGap } from '@/pions/frame/useItemAfterGap';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useLatest } from '@/ui/hooks/useLatest';
import { type Load, useRequest } from '@/ui/hooks/useRequest';

export type ReceiptParams = NonNullable<RouteParams['Receipt']>;

/** The receipt that the route names, and what belongs to it. A record in the route counts until the store has one. */
export function useReceiptRecord(params: ReceiptParams) {
  const { pion: given, pionId } = params;
  const homeInView = useSelector(currentHomeId);
  const stored = useSelector((state: RootState) => findPion(state, pionId, params.cardId));
  const cardId = stored?.get('card') ?? params.cardId ?? given?.get('card');
  const card = useSelector((state: RootState) => getCardById(state, cardId));
  // While it moves, and in a folder that this device does not know yet, the store has it nowhere.
  const lastStored = useRef<ImmutablePion>(undefined);
  if (stored) lastStored.current = stored;
  const pion = stored ?? lastStored.current ?? given ?? null;
  const homeId = params.homeId ?? pion?.get('home') ?? card?.get('home') ?? homeInView;

  const isUnknown = pionId && !stored;
  const place = cardId ? cardRequest.fetch({ id: cardId }) : homeId && cardlessPions.fetch({ homeId });
  const { status, retry } = useRequest(
    cardId ? CardsActionTypes.CARD : CARDLESS_PIONS,
    isUnknown && !lastStored.current && place,
    { once: true },
  );
  const load: Load = { status: pionId && !pion && status === 'done' ? 'failed' : status, retry };
  useItemAfterGap(stored && pionId, cardId);

  // Nobody should go on writing in one that somebody else has deleted.
  const { isGone } = useRequest(
    PionsActionTypes.PION,
    isUnknown && lastStored.current && pionRequest.fetch({ id: pionId }),
    { once: true },
  );

  // One that is only made now needs no mark.
  const [wasThere] = useState(Boolean(pionId));
  const isOpened = wasThere && Boolean(pion);
  const view = useLatest(() => {
    updatePionViewStatus({ pion, cardId });
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type: PionTypes.RECEIPT });
  });
  useEffect(() => {
    if (isOpened) view();
  }, [isOpened, view]);

  const storedPages = useSelector((state: RootState) => getPionContentPhotoPages(state, pion));
  const firstKey = storedPages[0]?.remoteKey;
  const words = useSelector((state: RootState) => getRecognizedImage(state, firstKey));
  return { pion, cardId, card, homeId, storedPages, words, load, isGone };
}
