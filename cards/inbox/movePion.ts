import { enterAdd } from '@/capture/upload/adds';
import { Filters } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import { isGone } from '@/core/request/failure';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { type CardListQuery, cache, card } from '@/data/cards/actions';
import { cardThatHolds } from '@/data/cards/pionSelectors';
import { getCardById, getCardsCacheKey, getCardTitleById } from '@/data/cards/selectors';
import { cardlessPionsCache } from '@/data/information/actions';
import { getHomeOfCardlessPion } from '@/data/information/selectors';
import { pion } from '@/data/pions/actions';
import { MovePion } from '@/data/pions/documents';
import { recent } from '@/data/quickStart/actions';
import type { ImmutablePion, Pion } from '@/data/records';
import { whyNotFiled } from './whyNotFiled';

type Move = {
  /** The folder that takes the items. */
  cardId: string;
  pionIds: readonly string[];
  /** The key of the list of folders that items were moved to. */
  criteria?: string | null;
  /** Chosen on the folder's own screen, which shows the items once it is fetched again. */
  selectedInCard?: boolean;
  /** Moves only what still lies in the inbox: others may have filed it elsewhere meanwhile. */
  fromInbox?: boolean;
  /** Gets the reason, in words for the person, when some of the items were not moved, and which. */
  tell?: (reason: string, left: readonly string[]) => void;
};

/** The key of the list of folders to which items were moved lately. */
export const getMovedPionCriteria = ({
  homeId,
  orderBy,
  orderDirection,
}: Pick<CardListQuery, 'homeId' | 'orderBy' | 'orderDirection'>) =>
  getCardsCacheKey({ homeId, orderBy, orderDirection, filter: Filters.MOVED_PIONS });

function store(moved: Pion) {
  const { id, type, card: newCardId, home: homeId = null } = moved;
  // Others may have moved it since the person began to choose, and it may have come from another home.
  const oldCardId = cardThatHolds(getState(), id, newCardId);
  const oldHomeId = getCardById(getState(), oldCardId)?.get('home') ?? getHomeOfCardlessPion(getState(), id);
  if (oldCardId && oldCardId !== newCardId) {
    dispatch(cache.deleteCardPion({ id, cardId: oldCardId, type }));
    dispatch(recent.remove({ id, homeId: oldHomeId }));
  }
  // In this order: a favourite that lies nowhere any more is dropped.
  dispatch(cache.addCardPion({ createdPion: moved }));
  dispatch(cardlessPionsCache.deletePion({ id, homeId: oldHomeId }));
  dispatch(recent.add({ item: moved, homeId }));
}

async function run(move: Move): Promise<ImmutablePion | null> {
  const { cardId, pionIds, criteria, selectedInCard, fromInbox, tell } = move;
  const title = getCardTitleById(getState(), cardId);
  try {
    const { data } = await client.mutate({ mutation: MovePion, variables: { cardId, pionIds, fromInbox } });
    const moved = (data?.movePionsToCard ?? []).filter((pion) => pion !== null);
    // One that an ended app has left to make has another id by now.
    const areAllThere = moved.length === pionIds.length;
    const left = areAllThere ? [] : pionIds.filter((id) => !moved.some((pion) => pion.id === id));
    if (left.length) tell?.(t(fromInbox ? 'inboxAddInfoPicker.filed' : 'pion.gone'), left);
    if (!moved[0]) return null;
    for (const pion of moved) store(pion);
    dispatch(cache.addCardToRecentlyMoved({ cardId, criteria }));
    if (selectedInCard) dispatch(card.fetch({ id: cardId }));
    return toImmutable(moved[0]);
  } catch (error) {
    tell?.(whyNotFiled(error, title), pionIds);
    // The folder or an item. Its own answer tells, and takes what is gone out of the lists.
    if (isGone(error)) {
      dispatch(card.fetch({ id: cardId }));
      for (const id of pionIds) dispatch(pion.fetch({ id }));
    }
    return null;
  }
}

/** Moves items into a folder. Gives the first of them, or null when none was moved; it never fails. */
export const movePion = (move: Move) => enterAdd(move.cardId, run(move));

export const withMovePionsToCard = withProps({ movePion });
