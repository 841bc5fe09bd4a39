/*
 * Turns changes of folders and loose pions into counts for the tabs. An answer with folders leads
 * to a full recount, while a single added pion raises one count by one. Loose pions are also
 * fetched here, and their list and counts are sent together. Counts of filed pions and of
 * `cardless` ones travel in separate actions, so that one does not overwrite the other.
 */
import { combineEpics } from 'redux-observable';
import { toPlain } from '@/core/immutable';
import { followEpic, requestEpic } from '@/core/request/epics';
import { currentHomeId } from '@/core/session/selectors';
import type { AppEpic } from '@/core/store/types';
import type { AllHomeCardsAnswer } from '../cards/actions';
import { CardsActionTypes } from '../cards/actionTypes';
import { cardsOfHome } from '../cards/selectors';
import { SHORTCUTS_PION_TYPES_ARRAY } from '../filesTab';
import { getPionTypesCounters } from '../pionHelpers';
import { isShowable } from '../pions/selectors';
import { CARDLESS_PIONS, CARDLESS_PIONS_CACHE, cardlessPions, shortcuts } from './actions';
import { Pions } from './documents';

/** The folders say whose they are: another home may be in view by the time they arrive. */
const setInfoShortcutsEpic = followEpic(
  CardsActionTypes.ALL_HOME_CARDS.SUCCESS,
  ({ cards, isPart, ...answer }: AllHomeCardsAnswer, state) => {
    // A full answer takes the home of its first card, so an empty one gives no home and sends
    // nothing.
    const homeId = (isPart && answer.homeId) || cards[0]?.home;
    if (!homeId) return null;
    // An update replaces the stored count, so counting the changed folders alone would lose the
    // rest. Reducers run before epics, so the store already holds the new ones.
    const all = isPart ? cardsOfHome(state, homeId).map((card) => toPlain(card)) : cards;
    return shortcuts.update({
      shortcutTags: getPionTypesCounters(all.flatMap((card) => card.pions ?? []).filter(isShowable)),
      homeId,
    });
  },
);

const hasShortcut = (pionType: string) => SHORTCUTS_PION_TYPES_ARRAY.includes(pionType);

/**
 * The home in view gets the count, as the action is not asked for one.
 */
const addCardPionTypeToShortcutsEpic = followEpic(
  CardsActionTypes.CACHE.ADD_CARD_PION,
  ({ createdPion }, state) =>
    hasShortcut(createdPion?.type) &&
    shortcuts.add({ pionType: createdPion.type, homeId: currentHomeId(state) }),
);

/** A pion that comes as a map of the store has only been changed there, and is not counted again. */
const addCardlessPionTypeToShortcutsEpic = followEpic(
  CARDLESS_PIONS_CACHE.UPDATE_PION,
  ({ pion, homeId }) =>
    hasShortcut(pion?.type) && shortcuts.add({ pionType: pion.type, homeId, cardless: true, active: true }),
);

const fetchCardlessPionsEpic = requestEpic({
  on: CARDLESS_PIONS.FETCH,
  document: Pions,
  variables: ({ homeId }) => ({ homeId, cardless: true }),
  // Null items send nothing, but an empty array is truthy and so empties the list and its counts.
  // The list keeps pions that `isShowable` refuses; the counts leave them out.
  done: ({ pions }, { homeId }) =>
    pions?.items && [
      cardlessPions.success({ pions: pions.items, homeId }),
      shortcuts.update({
        shortcutTags: getPionTypesCounters(pions.items.filter(isShowable)),
        homeId,
        cardless: true,
      }),
    ],
  failed: cardlessPions.error,
});

export const informationEpic: AppEpic = combineEpics(
  setInfoShortcutsEpic,
  addCardPionTypeToShortcutsEpic,
  addCardlessPionTypeToShortcutsEpic,
  fetchCardlessPionsEpic,
);
