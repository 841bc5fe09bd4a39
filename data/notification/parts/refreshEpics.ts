import { combineEpics, ofType } from 'redux-observable';
import { exhaustMap, filter, groupBy, identity, map, mergeMap, take, takeWhile } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { followEpic, untilSignOut } from '@/core/request/epics';
import { userId } from '@/core/session/selectors';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import { card, cardCrows } from '../../cards/actions';
import { CardsActionTypes } from '../../cards/actionTypes';
import { getCardLoading } from '../../cards/selectors';
import { actionPions, TOGGLE_ACTION_PION, tipPions } from '../../pions/actions';
import { getPionLoading } from '../../pions/selectors';
import type { Card, Pion } from '../../records';
import * as types from '../actions';

/**
 * Fetches a folder again once nothing else is loading. The running fetch may be older than the change, so a refresh
 * waits and is never passed over; a folder waits only once, however many notices name it.
 */
const refreshWhenFree =
  (type: string, idField: 'id' | 'cardId', isBusy: (state: RootState) => boolean): AppEpic =>
  (action$, state$) =>
    action$.pipe(
      ofType(type),
      map(({ payload }): string => payload[idField]),
      filter(Boolean),
      groupBy(identity),
      mergeMap(
        exhaustMap((id) => {
          const person = userId(state$.value);
          return state$.pipe(
            // A sign-out ends all loading too.
            takeWhile(() => userId(state$.value) === person),
            filter(() => !isBusy(state$.value)),
            take(1),
            map(() => card.fetch({ id })),
          );
        }),
      ),
    );

const prefetchCardEpic = refreshWhenFree(types.PREFETCH_CARD, 'id', getCardLoading);
const prefetchPionEpic = refreshWhenFree(types.PREFETCH_PION, 'cardId', getPionLoading);

// What the socket or a push message asks for becomes the action that a screen would have sent.

const fetchActionPionsEpic = followEpic(types.FETCH_ACTION_PIONS, actionPions.fetch);
const fetchTipPionsEpic = followEpic(types.FETCH_TIP_PIONS, (payload) =>
  tipPions.fetch({ ...payload, showNotification: true }),
);
const fetchCardCrowsEpic = followEpic(types.FETCH_CARD_CROWS, cardCrows.fetch);
const dismissActionPionEpic = followEpic(types.DISMISS_ACTION_PION, ({ cardId, actionPionType }) =>
  requestAction(TOGGLE_ACTION_PION)({ id: cardId, actionPionType, dismiss: true }),
);

const hasContent = (pion?: Pion) =>
  Object.values(pion?.payload ?? {}).some((value) => (Array.isArray(value) ? value.length : value));

/** News is what somebody else has made, and a new pion only once something is in it. */
function isNews(
  { pions }: Card,
  { createdPionId, updatedPionId, skipInternal }: types.InfoData,
  me: string | null,
) {
  const id = createdPionId || updatedPionId;
  if (skipInternal || !id) return false;
  const pion = pions?.find((candidate) => candidate.id === id);
  return (!createdPionId || hasContent(pion)) && pion?.createdBy?.id !== me;
}

/** Looks at the next folder that arrives, and at that one only. */
const addCreatedCardToNotifyEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType(types.PREFETCH_CARD),
    mergeMap(({ payload: { id, infoData } }) =>
      action$.pipe(
        ofType(CardsActionTypes.CARD.SUCCESS),
        take(1),
        untilSignOut<AppAction>(action$),
        filter(
          ({ payload }) =>
            id && payload.card?.id === id && isNews(payload.card, infoData ?? {}, userId(state$.value)),
        ),
        map(() => types.addCardToNotify(id, infoData)),
      ),
    ),
  );

export const refreshEpics = combineEpics(
  prefetchCardEpic,
  prefetchPionEpic,
  fetchActionPionsEpic,
  fetchTipPionsEpic,
  dismissActionPionEpic,
  addCreatedCardToNotifyEpic,
  fetchCardCrowsEpic,
);
