/*
 * Joins the epics that open a search result, fetch all folders and items, and fill the phone's own
 * index. Both fetches end in a success action, whether or not the server answered, and `indexAll`
 * waits for these two in turn. The records reach the index through the store, not through the
 * actions.
 */
import { combineEpics, ofType } from 'redux-observable';
import { map, switchMap, take } from 'rxjs';
import { requestEpic, untilSignOut } from '@/core/request/epics';
import type { AppEpic } from '@/core/store/types';
import { allCards } from '../cards/actions';
import { CardsActionTypes } from '../cards/actionTypes';
import { getCardsJs } from '../cards/selectors';
import { getHomesJs } from '../homes/selectors';
import { Pions } from '../information/documents';
import { navigateBehindSplashEpic, switchHomeEpic } from '../navigation/switchEpics';
import { allPions } from '../pions/actions';
import { PionsActionTypes } from '../pions/actionTypes';
import { getPionsJs } from '../pions/selectors';
import { index } from './actions';
import { NAVIGATE, SWITCH_AND_NAVIGATE_TO_CARD, SWITCH_AND_NAVIGATE_TO_PION } from './actionTypes';
import { AllUserCardsQuery } from './documents';
import { indexItems } from './searchIndex';

/** The phone's own search is filled anew once all folders and then all items of the person have come. */
const indexAll: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType(CardsActionTypes.ALL_CARDS.SUCCESS),
    switchMap(() => action$.pipe(ofType(PionsActionTypes.ALL_PIONS.SUCCESS), take(1), untilSignOut(action$))),
    map(() => {
      // Reducers run before epics, so this state already holds what the last success brought. Read
      // any earlier, it would lack the items.
      const state = state$.value;
      indexItems({ homes: getHomesJs(state), cards: getCardsJs(state), pions: getPionsJs(state) });
      return index.success();
    }),
  );

// What could not be fetched counts as nothing, so that the index is made of what is stored.

const fetchAllUserCards = requestEpic({
  on: CardsActionTypes.ALL_CARDS.FETCH,
  latest: true,
  document: AllUserCardsQuery,
  variables: () => ({ orderBy: 'all' }),
  done: ({ cards }) => allCards.success({ cards: cards?.items ?? [] }),
  // `indexAll` listens for success alone, so an error action here would leave it waiting.
  failed: () => allCards.success({ cards: [] }),
});

/**
 * The items must arrive after the folders: `indexAll` starts to listen for them only then, and
 * misses a success that came before. A new success of the folders starts that wait again.
 */
const fetchAllUserPions = requestEpic({
  on: PionsActionTypes.ALL_PIONS.FETCH,
  latest: true,
  document: Pions,
  variables: () => undefined,
  done: ({ pions }) => allPions.success({ pions: pions?.items ?? [] }),
  failed: () => allPions.success({ pions: [] }),
});

export const searchEpic: AppEpic = combineEpics(
  navigateBehindSplashEpic({ on: NAVIGATE, failed: (error) => index.error({ error }) }),
  switchHomeEpic({ on: SWITCH_AND_NAVIGATE_TO_CARD, opened: CardsActionTypes.CARD.FETCH }),
  switchHomeEpic({ on: SWITCH_AND_NAVIGATE_TO_PION, opened: PionsActionTypes.PION.SUCCESS }),
  indexAll,
  fetchAllUserCards,
  fetchAllUserPions,
);
