import { List } from 'immutable';
import { idsWithout, shownChanges } from './takeBack';

const list = (ids: string) => List([...ids]);

test.each([
  ['an addition', 'ab', 'abc', 'abcd', 'abd'],
  ['a removal', 'abc', 'ac', 'acd', 'abcd'],
  ['a removal, its neighbour gone too', 'abc', 'ab', 'b', 'bc'],
  ['an order', 'abc', 'cab', 'cabd', 'abcd'],
  ['an order that is no longer there', 'abc', 'cab', 'bca', 'bca'],
  ['an exchange', 'ab', 'cb', 'cbd', 'abd'],
  ['nothing twice', 'ab', 'a', 'ba', 'ba'],
])('takes back %s, and only that', (_, before, after, now, expected) => {
  expect(idsWithout(list(now), { before: list(before), after: list(after) })).toEqual(list(expected));
});

test('several orders in a row go back to the first', () => {
  const orders = shownChanges(idsWithout);
  const changes = [orders.begin(list('abc'), list('bac')), orders.begin(list('bac'), list('bca'))];
  const now = changes.reduce((ids, change) => idsWithout(ids, orders.takeBack(change)), list('bca'));
  expect(now).toEqual(list('abc'));
});
