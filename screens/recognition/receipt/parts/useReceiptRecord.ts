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
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import { getCardById } from '@/data/cards/selectors';
import { getCardlessPionById } from '@/data/information/selectors';
import { getPionContentPhotoPages, getRecognizedImage } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { useItemAfterGap } from '@/pions/frame/useItemAfterGap';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useLatest } from '@/ui/hooks/useLatest';
import { type Load, useRequest } from '@/ui/hooks/useRequest';
import type { PageRecord } from '../../page/ContentThumbnail';

export type ReceiptParams = NonNullable<RouteParams['Receipt']>;

/** The receipt that the route names, and what belongs to it. */
export function useReceiptRecord({ pion: given, pionId, cardId, homeId: wantedHome, uris }: ReceiptParams) {
  const homeInView = useSelector(currentHomeId);
  const card = useSelector((state: RootState) => getCardById(state, cardId));
  const stored = useSelector((state: RootState) =>
    cardId
      ? getPionByIdFromCard(state, cardId, pionId)
      : getCardlessPionById(state, wantedHome ?? homeInView, pionId),
  );
  // While it moves, and in a folder that this device does not know yet, the store has it nowhere.
  const lastStored = useRef<ImmutablePion>(undefined);
  if (stored) lastStored.current = stored;
  const pion = given ?? stored ?? lastStored.current ?? null;

  const isMissing = Boolean(cardId && pionId && !given && !stored);
  const { status, retry } = useRequest(
    CardsActionTypes.CARD,
    isMissing && cardRequest.fetch({ id: cardId as string }),
    { once: true },
  );
  useItemAfterGap(stored && pionId, cardId);
  const load: Load = { status: isMissing && status === 'done' ? 'failed' : status, retry };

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
  // Page by page they reach the server, and are shown as they are here until the last one has.
  const pages: readonly PageRecord[] = uris && storedPages.length < uris.length ? uris : storedPages;
  const firstKey = storedPages[0]?.remoteKey;
  const words = useSelector((state: RootState) => getRecognizedImage(state, firstKey));
  const homeId = wantedHome ?? pion?.get('home') ?? card?.get('home') ?? homeInView;

  return { pion, card, homeId, pages, storedPages, words, load };
}
