import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const homes: Area = {
  operations: {
    ...notBuilt(
      'Query.homes',
      'Query.home',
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
  },
  types,
};
