import { RouteNames } from '@/core/routeNames';
import { currentHomeId, isAuthenticated } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import {
  acceptPrivacy,
  acceptSharedHome,
  checkHomeInvites,
  homesCount,
  onboarding,
  signedUp,
} from '@/data/general/selectors';

/**
 * Somebody who has just made an account has a token, but stays on the sign-up screen for the welcome and their
 * invitations. That ends when the sign-up says so or an invitation is accepted, and does not outlast a restart.
 */
const isSigningUp = (state: RootState) => checkHomeInvites(state) && !acceptSharedHome(state);

/** When this turns, every screen is thrown away and the app begins anew at `initialScreen`. */
export const hasEnteredApp = (state: RootState) => isAuthenticated(state) && !isSigningUp(state);

export function initialScreen(state: RootState) {
  if (isSigningUp(state)) return RouteNames.INTRO;

  const signedIn = isAuthenticated(state);
  const homeless = !currentHomeId(state);
  const shouldCreateHome = homeless && signedIn && !homesCount(state);
  const isNew = signedIn || (signedUp(state) && !acceptSharedHome(state));
  const isOnboarding = homeless && onboarding(state) && acceptPrivacy(state) && isNew;

  if (shouldCreateHome || isOnboarding) return RouteNames.ONBOARDING_HOME;
  return signedIn && acceptPrivacy(state) ? RouteNames.MAIN : RouteNames.INTRO;
}
