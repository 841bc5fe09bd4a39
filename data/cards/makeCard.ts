import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { type CreatedCard, createCard, type NewCard } from './actions';
import { CardsActionTypes } from './actionTypes';

/** `createCard.fetch` for whoever needs the new folder, or to hear of a failure. Others may be made at the same time. */
export const makeCard = (card: NewCard): Promise<CreatedCard> =>
  outcomeOf(createCard.fetch(card, null, makeUID()), CardsActionTypes.CREATE_CARD);
