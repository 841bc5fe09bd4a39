/*
 * Plays actions through the state and reads the outcome with the selectors: the link outlives a
 * sign-out, the intro time does not.
 */
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { stateAfter } from '@/tools/jest/state';
import { initialDLParams, setIntroScrLoadedTime } from './actions';
import { getInitialDLParams, getIntroScrLoadedTime } from './selectors';

const link = { campaign: 'spring' };
const launched = [initialDLParams.set(link), setIntroScrLoadedTime(7)];

// At first both fields are null in the state, but the link's selector turns null into undefined.
test.each([
  ['at first', [], [undefined, null]],
  ['after a link without parameters', [...launched, initialDLParams.set()], [link, 7]],
  ['after signing out', [...launched, requestAction(DEAUTHENTICATE)()], [link, null]],
])('what is known of the first launch %s', (_, happened, expected) => {
  const state = stateAfter(...happened);
  expect([getInitialDLParams(state), getIntroScrLoadedTime(state)]).toEqual(expected);
});
