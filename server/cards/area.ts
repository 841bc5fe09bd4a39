import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const cards: Area = {
  operations: {
    ...notBuilt(
      'Query.cards',
      'Query.card',
      'Query.cardExists',
      'Query.search',
      'Query.suggestions',
      'Query.productBrands',
      'Mutation.createCard',
      'Mutation.createCards',
      'Mutation.updateCard',
      'Mutation.deleteCard',
      'Mutation.moveCardsToHome',
      'Mutation.cardView',
      'Mutation.createTemporaryCardAccess',
      'Mutation.dismissSuggestions',
    ),
  },
  types,
};
