/*
 * Builds a state from a list of actions and asks the gate two things of it: which screen comes
 * first, and whether the person has entered the app. Both answers are read from the same state, so
 * a row also shows where they part. The order of a row's actions matters, since later ones act on
 * what earlier ones left.
 */
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { AUTHENTICATE, acceptSharedHomeActions, type LoginResult, SIGNED_UP } from '@/data/general/actions';
import { home } from '@/data/homes/actions';
import { stateAfter } from '@/tools/jest/state';
import { hasEnteredApp, initialScreen } from './gate';

const login = (more: Partial<LoginResult>) =>
  requestAction(AUTHENTICATE)({ userId: 'anna', token: 'secret', acceptPrivacy: true, ...more });
/**
 * The token is there, but `checkHomeInvites` holds the person at Intro until a sign-up end or an
 * accepted invitation.
 */
const signUp = login({ homesCount: 0, checkHomeInvites: true });
const enterHome = home.set({ id: 'birch' });

it.each([
  ['nobody', [], 'Intro', false],
  ['somebody with homes', [login({ homesCount: 2 })], 'Main', true],
  ['somebody without a home', [login({ homesCount: 0, acceptPrivacy: false })], 'OnboardingHome', true],
  ['somebody with homes but no consent', [login({ homesCount: 1, acceptPrivacy: false })], 'Intro', true],
  ['an account that was just made', [signUp], 'Intro', false],
  ['the same, whatever else changes', [signUp, enterHome], 'Intro', false],
  ['a finished sign-up', [signUp, requestAction(SIGNED_UP)()], 'OnboardingHome', true],
  [
    'an invitation accepted in the sign-up',
    [signUp, acceptSharedHomeActions.success(), enterHome],
    'Main',
    true,
  ],
  [
    'somebody who has left',
    [login({ homesCount: 1 }), enterHome, requestAction(DEAUTHENTICATE)()],
    'Intro',
    false,
  ],
])('%s', (_, happened, screen, inside) => {
  // With one home but no consent the answers are Intro and true.
  const state = stateAfter(...happened);
  expect([initialScreen(state), hasEnteredApp(state)]).toEqual([screen, inside]);
});
