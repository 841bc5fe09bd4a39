import type { RootState } from '@/core/store/types';
import { cardThatHolds, getPionByIdFromCard, getPionsByCardId } from '../cards/pionSelectors';
import { getCardsSelector } from '../cards/selectors';
import { hasId } from '../entries';
import { getCardlessPionById, getHomeOfCardlessPion } from '../information/selectors';
import type { ImmutablePion } from '../records';

type Id = string | null | undefined;

/** The item as it is stored now, in a folder or in the inbox. It may have been moved since `cardId` was known. */
export function findPion(state: RootState, id: Id, cardId?: Id): ImmutablePion | undefined {
  if (!id) return undefined;
  return (
    getPionByIdFromCard(state, cardId, id) ??
    getCardlessPionById(state, getHomeOfCardlessPion(state, id), id) ??
    getPionByIdFromCard(state, cardThatHolds(state, id, cardId), id)
  );
}

/** The item of a folder in which this photo lies, or this map of a room. */
export const pionWithFile = (state: RootState, fileId: Id): ImmutablePion | undefined =>
  getCardsSelector(state)
    .keySeq()
    .flatMap((cardId) => getPionsByCardId(state, cardId))
    .find((pion) => [pion.get('scene'), ...(pion.get('photos') ?? [])].some(hasId(fileId)));
