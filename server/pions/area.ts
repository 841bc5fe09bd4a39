import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const pions: Area = {
  operations: {
    ...notBuilt(
      'Query.pion',
      'Query.pions',
      'Query.cardActionPions',
      'Query.cardTipPions',
      'Query.sendDismissActionPionPushNotification',
      'Mutation.reorderUserPion',
      'Mutation.createPion',
      'Mutation.updatePion',
      'Mutation.deletePion',
      'Mutation.deletePions',
      'Mutation.movePionsToCard',
      'Mutation.copyPionsToCard',
      'Mutation.findAndCreatePDFPion',
      'Mutation.createCardTask',
      'Mutation.deleteCardTask',
      'Mutation.pionView',
      'Mutation.pionsView',
      'Mutation.setAllCardPionsViewed',
    ),
  },
  types,
};
