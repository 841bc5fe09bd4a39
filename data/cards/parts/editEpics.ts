import { ofType } from 'redux-observable';
import { filter, mergeMap, timer } from 'rxjs';
import { showPlainAlert } from '@/core/alerts/alerts';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import {
  followEpic,
  requestEpic,
  requireRecord,
  showLeft,
  toActions,
  untilSignOut,
} from '@/core/request/epics';
import { serverError } from '@/core/request/failure';
import { knownFields } from '@/core/request/outbox';
import { getState } from '@/core/store/storeRef';
import type { AppAction, AppEpic } from '@/core/store/types';
import { shownChange, takeBack } from '@/core/takeBack';
import { homesCache } from '../../homes/actions';
import { prefetchCard } from '../../notification/actions';
import { actionPions } from '../../pions/actions';
import type { Card } from '../../records';
import {
  cache,
  card,
  movePion,
  reSortCards,
  updateCardCoverPhoto,
  updateCardTags,
  updateCardTagsWithCard,
  updateCardTitle,
} from '../actions';
import { CardsActionTypes as Types } from '../actionTypes';
import { CardSetCoverPhoto, ReorderUserPion, UpdateCard, UpdateCardTags } from '../documents';
import { getCardById } from '../selectors';

/** A folder shows before the server has given it an id. Until then it cannot be changed, and the person is told. */
const onlySaved = (idField: 'id' | 'cardId') =>
  filter(({ payload }: AppAction) => {
    if (payload[idField]) return true;
    const name = ERRORS.CARD.NOT_CREATED;
    showPlainAlert({ title: '', message: t('card.onHoldError') });
    logError(name, new Error(name), { report: true, tag: { name: TAGS.CARD, value: name } });
    return false;
  });

export const updateCardTitleEpic = requestEpic({
  on: Types.UPDATE_CARD_TITLE.FETCH,
  pace: onlySaved('cardId'),
  latest: ({ cardId }) => cardId,
  document: UpdateCard,
  // Of two people who rename it at once, the second is told.
  variables: ({ cardId, title }, _, before) => ({
    id: cardId,
    title,
    known: knownFields(cardId, { title: getCardById(before, cardId)?.get('title') ?? null }),
  }),
  options: ({ requestId = makeUID() }) => ({ headers: { 'Idempotency-Key': requestId } }),
  done: ({ card }, renaming) => updateCardTitle.success({ ...renaming, updatedCard: requireRecord(card) }),
  remember: shownChange,
  failed: ({ error }, { cardId }, { remembered }) => [
    takeBack(remembered),
    updateCardTitle.error({
      error,
      cardId,
      existingCardId: serverError(error).details?.existingCardId ?? null,
    }),
    // It may be only the answer that was lost, and an older title may have been refused unheard.
    prefetchCard({ id: cardId }),
  ],
});

/** A renamed folder stays for a moment where the person is looking. */
const RE_SORT_DELAY = 2000;

export const updateCardTitleSuccess: AppEpic = (action$) =>
  action$.pipe(
    ofType(Types.UPDATE_CARD_TITLE.SUCCESS),
    mergeMap(({ payload }: AppAction) =>
      timer(RE_SORT_DELAY).pipe(
        toActions({
          done: () => {
            const { id, title } = payload.updatedCard;
            return [homesCache.updateHomeTag({ updatedTag: { id, title } }), reSortCards(payload)];
          },
          failed: updateCardTitle.error,
        }),
        untilSignOut(action$),
      ),
    ),
  );

/** A title that an ended app has left shows again before the server has it. */
export const showLeftTitle = showLeft<Card>(UpdateCard, ({ id, title }) =>
  // Tags are changed under the same name.
  title === undefined ? null : cache.updateCard({ updatedCard: { id, title } as Card }),
);

export const updateCardTagsEpic = requestEpic({
  on: Types.UPDATE_CARD_TAGS.FETCH,
  pace: onlySaved('id'),
  latest: ({ id }) => id,
  document: UpdateCardTags,
  variables: ({ id, tags, knownTags }) => ({ id, tags, knownTags }),
  options: ({ requestId = makeUID() }) => ({ headers: { 'Idempotency-Key': requestId } }),
  done: ({ updateCard }, { id }) => {
    const updatedCard = requireRecord(updateCard);
    return [
      actionPions.fetch({ card: id }),
      updateCardTags.success({ updatedCard, id }),
      cache.updateCardTags({ updatedCard }),
    ];
  },
  failed: ({ error }, { id }) => updateCardTags.error({ error, id }),
});

/** As nothing is known of the folder's tags, none is taken from it. */
export const updateCardTagsWithCardEpic = requestEpic({
  on: Types.UPDATE_CARD_TAGS_WITH_CARD.FETCH,
  pace: onlySaved('id'),
  document: UpdateCardTags,
  variables: ({ id, tags }) => ({ id, tags, knownTags: [] }),
  done: ({ updateCard }) => {
    const updatedCard = requireRecord(updateCard);
    return [
      updateCardTagsWithCard.success({ updatedCard }),
      cache.updateCard({ updatedCard }),
      cache.updateCardTags({ updatedCard }),
    ];
  },
  failed: updateCardTagsWithCard.error,
});

/** The server makes a folder of a tag that is new, and tells only the others of it. */
export const fetchNewTags = followEpic<{ updatedCard: Card }>(
  Types.CACHE.UPDATE_CARD_TAGS,
  ({ updatedCard: { tags } }, state) =>
    (tags ?? []).filter(({ id }) => id && !getCardById(state, id)).map(({ id }) => card.fetch({ id })),
);

export const updateCardCoverPhotoEpic = requestEpic({
  on: Types.UPDATE_CARD_COVER_PHOTO.FETCH,
  pace: onlySaved('id'),
  latest: ({ id }) => id,
  document: CardSetCoverPhoto,
  variables: ({ id, image, known }) => ({ id, image, known }),
  options: ({ id, requestId }) =>
    requestId && {
      headers: { 'Idempotency-Key': requestId },
      known: knownFields(id, { image: getCardById(getState(), id)?.get('image')?.get('id') ?? null }),
    },
  done: ({ updateCard }, { id }) => {
    const updatedCard = requireRecord(updateCard);
    return [updateCardCoverPhoto.success({ updatedCard, id }), cache.updateCurrentCard({ updatedCard })];
  },
  failed: ({ error }, { id }) => updateCardCoverPhoto.error({ error, id }),
});

/** Two items change places at once, and go back when that is not saved. */
export const reorderUserPion = requestEpic({
  on: Types.MOVE_PION.FETCH,
  document: ReorderUserPion,
  options: { turn: [Types.MOVE_PION.FETCH] },
  variables: ({ pion, order }) => ({ pion, order }),
  remember: shownChange,
  done: ({ reorderUserPion: moved }) => movePion.success(moved),
  failed: ({ error }, { cardId }, { remembered }) => [
    movePion.error({ error }),
    takeBack(remembered),
    // It may be only the answer that was lost.
    prefetchCard({ id: cardId }),
  ],
});
