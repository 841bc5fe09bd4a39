import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const pions: Area = {
  operations: {
    ...notBuilt(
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
    'Query.pion': {
      access: { pion: 'id?' },
      resolve: ({ id }: { id?: string | null }, { db }) => db.get('SELECT * FROM pions WHERE id = ?', id),
    },
  },
  types,
};
