/*
 * Checks that the getters read the right facts out of one flat list of pressed answers. The list
 * is built by sending presses through the real `choose` with the real rows of options.
 */
import { tList } from '@/core/i18n/translate';
import { choose } from './home/panels/choose';
import {
  getHomeType,
  getOwnershipTiming,
  getOwnershipType,
  getPeopleInHome,
  hasOtherProperties,
} from './tempHomeData';

/**
 * Each press gets the selection that the one before it left, so the order of the keys matters.
 */
const press = (...keys: string[]) =>
  keys.reduce<string[]>((selection, key) => choose(tList('onboardingHome.bubbles'), selection, key), []);

// A second `owned` stays chosen, while a second `morePeople` is taken back.
test.each([
  ['nothing', press(), [undefined, undefined, undefined, false, false]],
  [
    'another answer in a row of alternatives takes the place of the first',
    press('house', 'rented', 'apartment', 'owned', 'owned', 'morePeople'),
    [['apartment'], 'owned', undefined, true, false],
  ],
  [
    'what can go together is kept in its order, and a second press takes it back',
    press('soonSell', 'justBought', 'otherProperties', 'morePeople', 'morePeople'),
    [undefined, undefined, ['soonSell', 'justBought'], false, true],
  ],
])('%s', (_, selection, facts) => {
  expect([
    getHomeType(selection),
    getOwnershipType(selection),
    getOwnershipTiming(selection),
    getPeopleInHome(selection),
    hasOtherProperties(selection),
  ]).toEqual(facts);
});
