import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const homes: Area = {
  operations: {
    ...notBuilt(
      'Query.homeOptions',
      'Query.homeFeed',
      'Query.generalFeed',
      'Mutation.readHomeFeedArticles',
      'Mutation.reorderHomes',
      'Mutation.createHome',
      'Mutation.updateHome',
      'Mutation.deleteHome',
      'Mutation.removeUserFromHome',
      'Mutation.createUserHomeTag',
      'Mutation.deleteUserHomeTag',
      'Mutation.addToHomeImages',
      'Mutation.deleteFromHomeImages',
      'Mutation.reorderHomeImages',
    ),
    'Query.homes': {
      access: 'session',
      resolve: (_, { db, userId }) =>
        db.all(
          'SELECT homes.* FROM home_members JOIN homes ON homes.id = home_id WHERE user_id = ? ORDER BY position, joined_at',
          userId,
        ),
    },
    'Query.home': {
      access: { home: 'id?' },
      resolve: ({ id }: { id?: string | null }, { db }) => db.get('SELECT * FROM homes WHERE id = ?', id),
    },
  },
  types,
};
