import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const accounts: Area = {
  operations: {
    ...notBuilt(
      'Query.validateSignUpData',
      'Mutation.loginUser',
      'Mutation.createUser',
      'Mutation.passwordReset',
      'Mutation.updateUser',
      'Mutation.updateUserSettings',
      'Mutation.changePassword',
      'Mutation.checkPassword',
      'Mutation.changeEmail',
      'Mutation.completeChangeEmail',
      'Mutation.logoutUser',
      'Mutation.deleteUser',
      'Mutation.sendEmail',
      'Query.pendingShareHomeInvites',
      'Query.shareHomeInvites',
      'Mutation.shareHome',
      'Mutation.acceptShareHomeInvite',
      'Mutation.declineShareHomeInvite',
    ),
    'Query.user': {
      access: { self: 'id' },
      resolve: (_, { db, userId }) => db.get('SELECT * FROM users WHERE id = ?', userId),
    },
  },
  types,
};
