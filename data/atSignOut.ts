import type { Handler, Handlers } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';

/** The rows of a reducer for the end of a session: the person signs out, or deletes the account. */
export const atSignOut = <State>(change: Handler<State>): Handlers<State> => ({
  [DEAUTHENTICATE.REQUEST]: change,
  [DELETE_USER.REQUEST]: change,
});
