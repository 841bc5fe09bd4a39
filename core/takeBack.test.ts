/*
 * Checks that a refused change can be taken back without losing what came after it: first
 * `without` on lists of letters, then on records, then `shownChange` and `takeBack` on two changes
 * in a row. Each table row gives the states before and after the change and what has happened
 * since. The last test relies on both changes being remembered in the order they were made.
 */
import { List } from 'immutable';
import { toImmutable } from './immutable';
import type { RootState } from './store/types';
import { shownChange, takeBack, without } from './takeBack';

const list = (ids: string) => List([...ids]);

// In the third row "c" was removed and "a" went later: "a" is not brought back, and "c" returns
// behind "b", giving "bc".
test.each([
  ['an addition', 'ab', 'abc', 'abcd', 'abd'],
  ['a removal', 'abc', 'ac', 'acd', 'abcd'],
  ['a removal, its neighbour gone too', 'abc', 'ab', 'b', 'bc'],
  ['an order', 'abc', 'cab', 'cabd', 'abcd'],
  ['an order that is no longer there', 'abc', 'cab', 'bca', 'bca'],
  ['an exchange', 'ab', 'cb', 'cbd', 'abd'],
  ['nothing twice', 'ab', 'a', 'ba', 'ba'],
])('takes back %s in a list, and only that', (_, before, after, now, expected) => {
  expect(without(list(now), list(before), list(after))).toEqual(list(expected));
});

const home = { id: 'h', title: 'Villa', cover: { id: 'c', url: 'c' }, images: [{ id: 'i', order: 0 }] };
const [moved, movedAndNamed] = [
  { id: 'i', order: 1 },
  { id: 'i', order: 1, title: 'Roof' },
];

// biome-ignore format: one row a case
test.each([
  ['a field returns', { title: 'Cabin' }, {}, { title: 'Villa' }],
  ['a field that was changed again stays', { title: 'Cabin' }, { title: 'Barn' }, { title: 'Barn' }],
  ['a list that was missing is missing again', { tags: ['roof'] }, {}, { tags: undefined }],
  ['unless others have added to it', { tags: ['roof'] }, { tags: ['roof', 'sauna'] }, { tags: ['sauna'] }],
  ['another record goes, whatever is known of it now', { cover: { id: 'd' } }, { cover: { id: 'd', url: 'd' } }, {}],
  ['a listed record keeps what it got since', { images: [moved] }, { images: [movedAndNamed] }, { images: [{ ...movedAndNamed, order: 0 }] }],
])('without a change, %s', (_, change, since, expected) => {
  const after = { ...home, ...change };
  const [old, shown, now] = [home, after, { ...after, ...since }].map((value) => toImmutable<object>(value));
  // `toEqual` passes over undefined fields, so `tags: undefined` matches a record whose `tags` key
  // was deleted.
  expect(without(now, old, shown)?.toJS()).toEqual({ ...home, ...expected });
});

test('what was changed on top of a refused change goes back to before that', () => {
  const states = ['abc', 'bac', 'bca'].map((ids) => toImmutable({ ids: [...ids] }) as unknown as RootState);
  const [first, second, third] = states as [RootState, RootState, RootState];
  const changes = [shownChange(null, second, first), shownChange(null, third, second)];
  // Taking back the first change rewrites the second one's `before` from "bac" to "abc", so the
  // second step ends at "abc".
  const now = changes.reduce((state, change) => {
    const { before, after } = takeBack(change).payload;
    return without(state, before, after);
  }, third);
  expect(now.toJS()).toEqual({ ids: ['a', 'b', 'c'] });
});
