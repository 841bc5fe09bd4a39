import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { toPlain } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import { fetchHomeTimeline } from '@/data/general/actions';
import { getTimelineEvent } from '@/data/general/timelineSections';
import { getCardlessPionById } from '@/data/information/selectors';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';
import type { EventRecord } from '../eventRecord';

type Given = { id: string; homeId: string; cardId?: string | null; event: EventRecord };

/** One that was taken off the timeline is found where it lies. */
const findEvent = (state: RootState, { id, homeId, cardId, event: { card = cardId } }: Given) =>
  (getTimelineEvent(state, id, homeId) ??
    toPlain(card ? getPionByIdFromCard(state, card, id) : getCardlessPionById(state, homeId, id))) as
    | EventRecord
    | undefined;

/** The event as it is stored now. What the opener has only fills in, and what was known last stays of a deleted one. */
export function useStoredEvent(given: Given): EventRecord {
  const { id, homeId, event } = given;
  const found = useSelector((state: RootState) => findEvent(state, given));
  const last = useRef(event);
  if (found) last.current = found;

  // A gap in the line may have ended while another screen was in view, which then fetched only what it shows.
  const fetchTimeline = useLatest(() => {
    if (!isLocalId(id)) dispatch(fetchHomeTimeline.fetch({ homeId }));
  });
  useEffect(fetchTimeline, [fetchTimeline]);
  useAfterGap(fetchTimeline);

  return last.current;
}
