/*
 * Checks how `suggestionRows` deals titles into rows and which titles it lets through.
 */
import { suggestionRows } from './suggestionRows';

/**
 * Spread from a string, "ABC" gives three suggestions titled A, B and C.
 */
const titled = (...titles: string[]) => titles.map((title) => ({ title }));

test.each([
  [
    'two rows are read in columns',
    'ABCDE',
    {},
    [
      ['A', 'C', 'E'],
      ['B', 'D'],
    ],
  ],
  ['one row keeps the order', 'ABC', { maxRows: 1 as const }, [['A', 'B', 'C']]],
  ['a single one needs no second row', 'A', {}, [['A']]],
])('%s', (_, letters, options, rows) => {
  // A case's own options come last and replace the two-row default.
  const all = { query: '', exclude: [], maxRows: 2 as const, ...options };
  expect(suggestionRows(titled(...letters), all)).toEqual(rows.map((row) => titled(...row)));
});

test('letter case counts for those to leave out, not for what is typed', () => {
  const fitting = (...exclude: string[]) =>
    suggestionRows(titled('Alpha', 'alpine', 'Beta'), {
      query: 'aL',
      exclude: titled(...exclude),
      maxRows: 1,
    });
  // "aL" fits both "Alpha" and "alpine", while excluding "alpha" removes neither.
  expect(fitting('alpha')).toEqual([titled('Alpha', 'alpine')]);
  expect(fitting('Alpha')).toEqual([titled('alpine')]);
});
