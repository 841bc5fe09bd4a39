/*
 * Tests the folder's list from two sides. The first tests render a folder and read the visible
 * texts before and after a first row is laid out; the last one calls `moveWithin` directly with
 * plain lists.
 */
import { screen } from '@testing-library/react-native';
import { List } from 'immutable';
import { toImmutable } from '@/core/immutable';
import { actionPions, tipPions } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { anItem, layOutFirstRow, renderFolder } from '@/tools/jest/folder';
import { moveWithin } from './parts/moveWithin';

/**
 * Joins the pieces of a text's children, so `['Note ', 0]` reads as `Note 0`.
 */
const texts = () => screen.getAllByText(/./).map(({ props }) => [props.children].flat().join(''));

test('a folder opens with a few items, and shows all its sections once a first row is laid out', () => {
  // Handed over unsorted on purpose: the note with order 3 comes first here, yet is the one held
  // back at first.
  const notes = [3, 1, 0, 2].map((order) => anItem(`Note ${order}`, order));
  const [todo, read, unread] = [
    anItem('Do it', 0, 'action'),
    { ...anItem('Old tip', 0, 'tip'), read: true },
    anItem('New tip', 0, 'tip'),
  ];
  renderFolder(
    notes,
    actionPions.success({ card: 'kitchen', actionPions: [todo] }),
    tipPions.success({ card: 'kitchen', cardTipPions: [read, unread] }),
  );
  expect(texts()).toEqual(expect.arrayContaining(['Top', 'DO IT', 'NEW TIP', 'Note 0', 'Note 2']));
  expect(texts()).not.toContain('Note 3');
  expect(texts()).not.toContain('Add file');

  // Stands in for the layout event, which the test has to trigger itself.
  layOutFirstRow();
  expect(texts()).toEqual(expect.arrayContaining(['Note 3', 'Add file', 'TIPS', 'TAGGED WITH KITCHEN']));
});

test('a folder that is being made offers only to add something', () => {
  renderFolder();
  expect(texts()).toEqual(['Top', 'Add file']);
});

const places = (pions?: List<ImmutablePion>) => pions?.map((pion) => pion.get('order')).toArray();

// The item at place 1 belongs to another folder and is skipped. Moving A down swaps it with B,
// giving 2, 1, 0, 3, while place 1 stays put. Undefined means that there is no neighbour on that
// side, or no such item.
test.each([
  ['A', 'UP', undefined, undefined],
  ['A', 'DOWN', 2, [2, 1, 0, 3]],
  ['C', 'UP', 2, [0, 1, 3, 2]],
  ['C', 'DOWN', undefined, undefined],
  ['gone', 'UP', undefined, undefined],
] as const)('%s goes %s to %s', (id, direction, order, newPlaces) => {
  const pions = List(
    ['A', 'another folder', 'B', 'C'].map((title, place) => toImmutable(anItem(title, place))),
  );
  // `delete(1)` takes out the item at index 1, which leaves A, B and C as the visible rows.
  const move = moveWithin(pions, pions.delete(1), id, direction);
  expect([move?.order, places(move?.newOrderedPionsList)]).toEqual([order, newPlaces]);
});
