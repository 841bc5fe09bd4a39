import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { type CreatedCard, createCard, type NewCard } from './actions';
import { CardsActionTypes } from './actionTypes';

/**
 * `createCard.fetch` for whoever needs the new folder, or to hear of a failure. Others may be made at the same
 * time. With the `creationId` of an earlier attempt, it is made once.
 */
export const makeCard = (card: NewCard, creationId = makeUID()): Promise<CreatedCard> =>
  outcomeOf(createCard.fetch(card, null, creationId), CardsActionTypes.CREATE_CARD);
