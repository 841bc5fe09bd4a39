import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const cards: Area = {
  operations: {
    ...notBuilt(
      'Query.cards',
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
    'Query.card': {
      access: { card: 'id' },
      resolve: ({ id }: { id?: string | null }, { db }) => db.get('SELECT * FROM cards WHERE id = ?', id),
    },
  },
  types,
};
