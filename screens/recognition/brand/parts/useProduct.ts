import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import type { RouteParams } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { card } from '@/data/cards/actions';
import { createPion, pion as pionActions, updatePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { findPion } from '@/data/pions/findPion';
import { getPion, getUpdatedPion } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { brands } from '@/data/suggestions/actions';
import { useItemAfterGap } from '@/pions/frame/useItemAfterGap';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useRequest } from '@/ui/hooks/useRequest';

type Params = NonNullable<RouteParams['Brand']>;

/** In its folder, in the inbox, or saved or fetched alone. What was saved or fetched last may be another. */
export function findProduct(state: RootState, { id, cardId }: Params) {
  if (!id) return undefined;
  return (
    findPion(state, id, cardId) ??
    [getUpdatedPion(state), getPion(state)].find((answer) => answer?.get('id') === id) ??
    undefined
  );
}

/** A list of many kinds leaves out the serial number, unless it has the payload. */
const isWhole = (pion?: ImmutablePion | null) => Boolean(pion?.has('serial') || pion?.has('payload'));

/** The product that the screen was opened for, none for a new one; fetches what the screen was not given. */
export function useProduct(params: Params) {
  const { id, cardId, pion: given } = params;
  const stored = useSelector((state: RootState) => findProduct(state, params));
  const [opened] = useState(stored);
  // As whoever opened the screen has it, until the store knows more of it, or hears anything newer.
  const isNewest = stored === opened && (isWhole(given) || !isWhole(stored));
  // One that is deleted while somebody writes in it is made anew as it was.
  const last = useRef(given);
  if (stored) last.current = isNewest ? (given ?? stored) : stored;
  const pion = last.current;
  const missing = !isWhole(pion) && id;
  const load = useRequest(PionsActionTypes.PION, missing && pionActions.fetch({ id: missing }), {
    once: true,
  });

  useItemAfterGap(stored && id, cardId);

  const begin = useLatest(() => {
    if (!given && cardId) dispatch(card.fetch({ id: cardId }));
    if (!given) return;
    updatePionViewStatus({ pion: given, cardId });
    const [type, brand, model] = [given.get('type'), given.get('brand'), given.get('model')];
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type, brand, model });
  });
  const end = useLatest(() => {
    dispatch(id ? updatePion.reset() : createPion.reset());
    dispatch(pionActions.reset());
    dispatch(brands.reset());
  });
  useEffect(() => {
    begin();
    return end;
  }, [begin, end]);

  return { pion: pion ?? undefined, load };
}
