import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const tasks: Area = {
  operations: {
    ...notBuilt(
      'Query.crowLists',
      'Query.tasks',
      'Query.cardCrows',
      'Query.crow',
      'Query.crows',
      'Mutation.createCrowList',
      'Mutation.updateCrowList',
      'Mutation.deleteCrowList',
      'Mutation.createCrow',
      'Mutation.updateCrow',
      'Mutation.updateCrows',
      'Mutation.deleteCrow',
      'Mutation.deleteCrows',
      'Mutation.reorderCrows',
      'Mutation.reorderCrowLists',
      'Mutation.createTemporaryCrowListAccess',
      'Mutation.viewCrows',
    ),
  },
  types,
};
