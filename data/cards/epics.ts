import { combineEpics } from 'redux-observable';
import { delay } from 'rxjs';
import { showFailedAlert } from '@/core/alerts/alerts';
import { followEpic, requestEpic, requireRecord } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import type { AppEpic } from '@/core/store/types';
import { gone } from '../quickStart/actions';
import {
  allHomeCards,
  type CardListQuery,
  type CardPage,
  card,
  cards,
  createTemporaryCardAccess,
  moreCards,
  viewCard,
} from './actions';
import { CardsActionTypes as Types } from './actionTypes';
import { AllHomeCards, Card, Cards, CardView, CreateTemporaryCardAccess } from './documents';
import {
  fetchNewTags,
  reorderUserPion,
  showLeftTitle,
  updateCardCoverPhotoEpic,
  updateCardTagsEpic,
  updateCardTagsWithCardEpic,
  updateCardTitleEpic,
  updateCardTitleSuccess,
} from './parts/editEpics';
import { createCardEpic, deleteCardEpic, forgetCard, moveCardEpic } from './parts/lifeEpics';
import { cancelPhotoUpload, cancelVideoUpload, uploadPhotoEpic, uploadVideoEpic } from './parts/uploadEpics';
import {
  cardsOfHome,
  getCardById,
  getCardsCacheKey,
  getListedCardIds,
  getTimeOfHomeCards,
  getUnconfirmedCardIds,
} from './selectors';

const MOST_ASKED_FOR = 20;

/** A folder that no page of the list has brought may be gone, or may have changed. Its own answer tells. */
const askForTheRest = ({ items }: CardPage, unconfirmed: readonly string[]) => {
  const sent = new Set(items.map(({ id }) => id));
  return unconfirmed
    .filter((id) => !sent.has(id))
    .slice(0, MOST_ASKED_FOR)
    .map((id) => card.fetch({ id }));
};

const fetchCards = requestEpic({
  on: Types.CARDS.FETCH,
  document: Cards,
  remember: (query: CardListQuery, state) => getListedCardIds(state, query).toArray(),
  done: ({ cards: page }, query, { remembered: listed }) => [
    cards.success({ cards: requireRecord(page), criteria: getCardsCacheKey(query), query, listed }),
    ...(page.hasNextPage ? [] : askForTheRest(page, listed)),
  ],
  failed: cards.error,
});

const fetchMoreCards = requestEpic({
  on: Types.MORE_CARDS.FETCH,
  document: Cards,
  done: ({ cards: page }, query: CardListQuery, { state }) => [
    moreCards.success({ cards: requireRecord(page), criteria: getCardsCacheKey(query) }),
    ...(page.hasNextPage ? [] : askForTheRest(page, getUnconfirmedCardIds(state, query).toArray())),
  ],
  failed: moreCards.error,
});

/** Another sorting is another list, whose first page the server has to give. */
const sortCardsEpic = followEpic(Types.SORT_CARDS, cards.fetch);

const fetchAllHomeCards = requestEpic({
  on: Types.ALL_HOME_CARDS.FETCH,
  document: AllHomeCards,
  // A large home is tens of megabytes, so it comes whole only once a start.
  variables: ({ homeId }, state) => ({ homeId, changedSince: getTimeOfHomeCards(state, homeId) }),
  remember: ({ homeId }, state) => ({
    known: cardsOfHome(state, homeId),
    isPart: Boolean(getTimeOfHomeCards(state, homeId)),
  }),
  // A folder that was known before the question and is not in the answer has gone while nobody listened. Its new home
  // may have told of it meanwhile.
  done: ({ cards: page }, { homeId }, { state, remembered: { known, isPart } }) => {
    if (!page?.items) return null;
    const present = new Set(page.ids);
    const isHere = (id: string) => getCardById(state, id)?.get('home') === homeId;
    const missing = known.filter((folder) => !present.has(folder.get('id')) && isHere(folder.get('id')));
    return [
      ...missing.flatMap(forgetCard),
      allHomeCards.success({ cards: page.items, homeId, time: page.time, isPart }),
    ];
  },
  failed: allHomeCards.error,
});

const fetchCard = requestEpic({
  on: Types.CARD.FETCH,
  document: Card,
  variables: ({ id }) => ({ id }),
  done: ({ card: fetched }, { addToRecent }) =>
    fetched ? card.success({ card: fetched, addToRecent }) : card.error({ error: null }),
  // That is how the server tells of a folder that somebody else has deleted or moved away.
  failed: ({ error }, { id }, { state }) =>
    isGone(error)
      ? [card.error({ error, id }), gone({ id }), ...forgetCard(getCardById(state, id))]
      : card.error({ error }),
});

/** The folder's own content is asked for first. */
const VIEW_DELAY = 300;

const viewCardEpic = requestEpic({
  on: Types.VIEW_CARD.FETCH,
  pace: delay(VIEW_DELAY),
  document: CardView,
  options: { isApart: true },
  done: (_, viewed) => viewCard.success(viewed),
  failed: viewCard.error,
});

const createTemporaryCardAccessEpic = requestEpic({
  on: Types.CREATE_TEMPORARY_CARD_ACCESS.FETCH,
  latest: true,
  document: CreateTemporaryCardAccess,
  done: ({ createTemporaryCardAccess: access }, { cardId }) =>
    access && createTemporaryCardAccess.success({ createdTemporaryCardAccess: { ...access, cardId } }),
  failed: ({ error }) => {
    showFailedAlert(error);
    return createTemporaryCardAccess.error({ error });
  },
});

export const cardsEpic: AppEpic = combineEpics(
  fetchCards,
  fetchMoreCards,
  sortCardsEpic,
  fetchCard,
  createCardEpic,
  viewCardEpic,
  createTemporaryCardAccessEpic,
  updateCardTitleEpic,
  showLeftTitle,
  updateCardTitleSuccess,
  updateCardTagsEpic,
  updateCardTagsWithCardEpic,
  fetchNewTags,
  updateCardCoverPhotoEpic,
  reorderUserPion,
  deleteCardEpic,
  uploadPhotoEpic,
  uploadVideoEpic,
  cancelVideoUpload,
  cancelPhotoUpload,
  moveCardEpic,
  fetchAllHomeCards,
);
