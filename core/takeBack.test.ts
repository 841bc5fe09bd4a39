import { toImmutable } from './immutable';
import { takeBack } from './takeBack';

const list = (ids: string) => toImmutable([...ids].map((id) => ({ id })));

test.each([
  ['an addition', 'ab', 'abc', 'abcd', 'abd'],
  ['a removal', 'abc', 'ac', 'acd', 'abcd'],
  ['a removal, its neighbour gone too', 'abc', 'ab', 'b', 'bc'],
  ['an order', 'abc', 'cab', 'cabd', 'abcd'],
  ['an order that is no longer there', 'abc', 'cab', 'bca', 'bca'],
  ['a cover that changed places with another picture', 'ab', 'cb', 'cbd', 'abd'],
  ['nothing twice', 'ab', 'a', 'ba', 'ba'],
])('takes back %s, and only that', (_, before, after, now, expected) => {
  expect(takeBack(list(now), list(before), list(after))).toEqual(list(expected));
});
