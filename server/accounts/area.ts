/*
 * Gathers the account operations, object types, jobs and two linked web pages into one Area. The
 * pages for resetting a password and for invitations are added in routes, at paths that come from
 * the parts with the matching operations.
 */
import type { Area } from '../operations.ts';
import { types } from './objects.ts';
import { credentials, RESET_PATH } from './parts/credentials.ts';
import { accountDeletion } from './parts/deleting.ts';
import { invitationPage } from './parts/invitationPage.ts';
import { INVITATION_PATH, invitations } from './parts/invitations.ts';
import { addLinkPage } from './parts/pages.ts';
import { profile } from './parts/profile.ts';
import { resetPage } from './parts/resetPage.ts';
import { signIn } from './parts/signIn.ts';
import { statusMail } from './parts/statusMail.ts';

/**
 * Should two parts name the same operation, the one spread later replaces the other silently.
 */
export const accounts: Area = {
  operations: { ...signIn, ...credentials, ...profile, ...invitations, ...statusMail },
  types,
  jobs: accountDeletion.jobs,

  routes(app, services) {
    addLinkPage(app, services, RESET_PATH, resetPage);
    addLinkPage(app, services, INVITATION_PATH, invitationPage);
  },
};
