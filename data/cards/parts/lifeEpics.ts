import { reasonOr, showPlainAlert } from '@/core/alerts/alerts';
import { SortByTypes } from '@/core/constants/lists';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { showOverlay } from '@/core/overlays';
import { type EpicContext, requestEpic, requireRecord } from '@/core/request/epics';
import { isAlreadyShown } from '@/core/request/failure';
import type { AppAction, RootState } from '@/core/store/types';
import { type ShownChange, shownChange, takeBack } from '@/core/takeBack';
import { HttpError } from '@/platform/connection/http';
import { fetchHomeTimeline, generalCache } from '../../general/actions';
import { home } from '../../homes/actions';
import { prefetchCard } from '../../notification/actions';
import { actionPions, tipPions } from '../../pions/actions';
import { homeFavorites } from '../../quickStart/actions';
import type { Card, ImmutableCard } from '../../records';
import { tellNotSaved } from '../../tellNotSaved';
import { cache, card, createCard, deleteCard, moveCard } from '../actions';
import { CardsActionTypes as Types } from '../actionTypes';
import { CreateCard, DeleteCard, moveCardsToHome } from '../documents';
import { isTabTitle, newCardActions } from '../newCard';
import { currentTab, getCardById } from '../selectors';

// How a folder comes into a home, and how it leaves.

/** The list in view takes a new folder when it shows the recent ones, or those with one of the folder's tags. */
const getCreatedCardCriteria = (card: Card, state: RootState): string | null | undefined => {
  const tab = currentTab(state);
  const isOnCard = (title: string) => card.tags?.some((tag) => tag.title === title);
  const belongs =
    tab.get('criteria')?.includes(SortByTypes.RECENT) ||
    tab.get('tags')?.some((tag) => Boolean(isOnCard(tag.get('title'))));
  return belongs ? tab.get('criteria') : null;
};

export const createCardEpic = requestEpic({
  on: Types.CREATE_CARD.FETCH,
  document: CreateCard,
  variables: ({ card }) => ({ home: card.home, title: card.title, tags: card.tags }),
  options: ({ card, requestId }) =>
    requestId ? { headers: { 'Idempotency-Key': requestId }, isBlank: !card.title } : undefined,
  done: (
    answer,
    { card: { createdFromSuggestion, addToListEnd = false }, criteria, requestId },
    { state },
  ) => {
    const { made, ...createdCard } = requireRecord(
      answer.card?.id ? answer.card : null,
      'Card not created on server',
    );
    const { id, title } = createdCard;
    const list = title ? criteria || getCreatedCardCriteria(createdCard, state) : null;
    return [
      ...newCardActions(createdCard, state, {
        criteria: list,
        addToListEnd,
        isGuided: Boolean(createdFromSuggestion),
      }),
      !createdFromSuggestion && actionPions.fetch({ card: id }),
      !createdFromSuggestion && tipPions.fetch({ card: id }),
      createCard.success({ createdCard, made, requestId }),
    ];
  },
  failed: ({ error }, { requestId }) => {
    logError(ERRORS.CARD.CREATE, error, { report: true, tag: { name: TAGS.CARD, value: error?.message } });
    return createCard.error({ error, requestId });
  },
});

type Deletion = { id: string; title?: string | null; home: string };

const forgetDeleted = ({ id, title, home: homeId }: Deletion) => {
  return [
    generalCache.deleteCard({ id }),
    generalCache.clearTimelinesByDeletedCard({ cardId: id, homeId }),
    isTabTitle(title) && home.fetch({ id: homeId }),
  ];
};

/** For a stored folder that the server turns out not to have for this person. */
export const forgetCard = (folder?: ImmutableCard): AppAction[] => {
  if (!folder) return [];
  const id = folder.get('id');
  return [
    cache.deleteCard({ id }),
    ...forgetDeleted({ id, home: folder.get('home') as string }).filter((action) => !!action),
  ];
};

const restoreRefused = (error: unknown, { id }: Deletion, { remembered }: EpicContext<ShownChange>) => {
  if (!isAlreadyShown(error)) showPlainAlert({ message: reasonOr(error, 'card.deleteFailed') });
  // It may be only the answer that was lost.
  return [deleteCard.error({ error }), takeBack(remembered), prefetchCard({ id })];
};

/** The folder goes at once. Each deletion is followed to its end, since a refused one brings its folder back. */
export const deleteCardEpic = requestEpic({
  on: Types.DELETE_CARD.FETCH,
  remember: shownChange,
  first: ({ id }: Deletion) => [deleteCard.success({ id }), cache.deleteCard({ id })],
  document: DeleteCard,
  variables: ({ id }) => ({ id }),
  done: (answer, deletion, context) => {
    if (!answer) return restoreRefused(null, deletion, context);
    // A fetch that was on its way may have brought the folder back.
    const { id } = deletion;
    return [getCardById(context.state, id) && cache.deleteCard({ id }), ...forgetDeleted(deletion)];
  },
  failed: ({ error }, deletion, context) => {
    const wasGoneAlready = error instanceof HttpError && error.status === 404;
    return wasGoneAlready ? forgetDeleted(deletion) : restoreRefused(error, deletion, context);
  },
});

export const moveCardEpic = requestEpic({
  on: Types.MOVE_CARD.FETCH,
  latest: ({ cardId }) => cardId,
  document: moveCardsToHome,
  variables: ({ cardId, newHomeId }) => ({ ids: [cardId], home: newHomeId }),
  done: (answer, { cardId: id, oldHomeId, newHomeId }) => {
    if (!answer?.moveCardsToHome?.[0]?.id) return null;
    showOverlay('cardMoved');
    return [
      moveCard.success({ id }),
      cache.deleteCard({ id }),
      generalCache.deleteCard({ id }),
      home.fetch({ id: oldHomeId }),
      generalCache.clearTimelinesByDeletedCard({ cardId: id, homeId: oldHomeId }),
      // The server has changed its tags. It tells only the others to fetch it.
      card.fetch({ id }),
      fetchHomeTimeline.fetch({ homeId: newHomeId }),
      homeFavorites.fetch({ homeId: newHomeId }),
    ];
  },
  // The folder's screen has been left by then.
  failed: tellNotSaved(moveCard.error),
});
