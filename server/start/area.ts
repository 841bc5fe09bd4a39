import { type Area, notBuilt } from '../operations.ts';

export const start: Area = {
  operations: {
    ...notBuilt(
      'Query.timelines',
      'Query.activity',
      'Query.newContentByHome',
      'Query.favorites',
      'Query.suggestedActions',
      'Mutation.suggestedActionTap',
      'Mutation.addToFavorites',
      'Mutation.deleteFromFavorites',
      'Mutation.reorderFavorites',
      'Mutation.createEvent',
      'Mutation.setDevice',
      'Mutation.unsetDevice',
      'Mutation.resetDeviceBadge',
    ),
  },
};
