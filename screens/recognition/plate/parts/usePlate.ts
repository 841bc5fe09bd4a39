import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import type { RouteParams } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { card as folder } from '@/data/cards/actions';
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import { getCardById, isCardFetched } from '@/data/cards/selectors';
import { getCardlessPionById, getHomeOfCardlessPion } from '@/data/information/selectors';
import { getPionContentPhotoPages } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { useItemAfterGap } from '@/pions/frame/useItemAfterGap';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import type { PageRecord } from '../../page/ContentThumbnail';

export type PlateParams = NonNullable<RouteParams['CaptureContentScreen']>;

function findPion(state: RootState, cardId: string | null | undefined, id: string | null | undefined) {
  if (!id) return undefined;
  return cardId
    ? getPionByIdFromCard(state, cardId, id)
    : getCardlessPionById(state, getHomeOfCardlessPion(state, id), id);
}

export type Plate = ReturnType<typeof usePlate>;

/** The item that the screen shows, with its pages and its folder. Each is as the store has it, once it is there. */
export function usePlate({ type, uris, cardId, pionId, pion: given }: PlateParams) {
  const id = pionId ?? given?.get('id');
  const stored = useSelector((state: RootState) => findPion(state, cardId, id));
  // Somebody else may move or delete it meanwhile, and it stays in view.
  const [last, setLast] = useState<ImmutablePion | null | undefined>(stored ?? given);
  if (stored && stored !== last) setLast(stored);
  const pion = stored ?? last;

  const storedPages = useSelector((state: RootState) => getPionContentPhotoPages(state, pion));
  const pages: readonly PageRecord[] = storedPages.length > 0 ? storedPages : (uris ?? storedPages);
  const card = useSelector((state: RootState) => getCardById(state, cardId));
  const isFetched = isCardFetched(card);

  // A folder into which the plate was just put may be known by that alone.
  useEffect(() => {
    if (cardId) dispatch(folder.fetch({ id: cardId }));
  }, [cardId]);

  useItemAfterGap(stored && id, cardId);

  const isNew = Boolean(uris?.length);
  const isFound = Boolean(pion);
  // biome-ignore lint/correctness/useExhaustiveDependencies: seen once, when it is there to be seen
  useEffect(() => {
    if (!pion || isNew) return;
    updatePionViewStatus({ pion, cardId });
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type: pion.get('type') });
  }, [isFound]);

  return {
    pion,
    pages,
    remoteKey: pages[0]?.remoteKey,
    cardId: cardId ?? undefined,
    card: card?.get('id') ? card : undefined,
    /** The folder's items are known. */
    isFetched,
    /** Nobody is known to have taken it out of the folder. One that is still to be made belongs there too. */
    isInFolder: Boolean(cardId && (stored || !id || (card && !isFetched))),
    isTypePlate: (pion?.get('type') ?? type) === PionTypes.TYPE_PLATE,
  };
}
