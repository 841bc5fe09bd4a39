import { makeUID } from '@/core/localIds';
import { addToOutbox, callOf, removeFromOutbox } from '@/core/request/outbox';
import { outcomeOf } from '@/core/request/outcome';
import { type CreatedCard, createCard, type NewCard } from './actions';
import { CardsActionTypes } from './actionTypes';
import { CreateCard, UpdateCard } from './documents';

/**
 * `createCard.fetch` for whoever needs the new folder, or to hear of a failure. Others may be made at the same
 * time. With the `creationId` of an earlier attempt, it is made once.
 */
export async function makeCard(card: NewCard, creationId?: string): Promise<CreatedCard> {
  const key = creationId ?? makeUID();
  try {
    return await outcomeOf(createCard.fetch(card, null, key), CardsActionTypes.CREATE_CARD);
  } catch (error) {
    // Another attempt has another key. The next start would make this one beside it, or though nobody wants it any more.
    if (!creationId) removeFromOutbox(key);
    throw error;
  }
}

/** Has the next start make a folder with its title, should the app end before it is made. Gives what takes that back. */
export const keepTitled = (id: string, card: NewCard) =>
  addToOutbox({
    ...callOf(UpdateCard, { id, title: card.title }),
    otherwise: [callOf(CreateCard, card)],
  });
