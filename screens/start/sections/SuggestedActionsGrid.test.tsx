/*
 * Checks how many plates the grid draws and which button it offers, at first and after its data
 * has grown, and which actions its short form picks.
 */
import { screen } from '@testing-library/react-native';
import type { SuggestedAction } from '@/data/quickStart/records';
import { redrawScreen, renderScreen } from '@/tools/jest/popups';
import { getPinnedActions, SuggestedActionsGrid } from './SuggestedActionsGrid';

const actions = (count: number, pinned = 0): SuggestedAction[] =>
  Array.from({ length: count }, (_, place) => ({
    id: `${place}`,
    title: `Action ${place}`,
    pinToBottom: place < pinned,
  }));
const grid = (count: number) => <SuggestedActionsGrid data={actions(count)} handleTap={jest.fn()} />;
const shown = () => screen.getAllByTestId('SuggestedActionPlate').length;
const buttons = () => ['Show all', 'Show fewer'].filter((name) => screen.queryByLabelText(name));

// A grid begins short above 6, but a change of length sets that limit anew at more than 10. So 4
// to 11 stays open and offers to show fewer, while 8 to 9 opens up and loses its button.
test.each([
  { begins: 6, shows: 6, button: [] },
  { begins: 7, shows: 6, button: ['Show all'] },
  { begins: 4, grows: 8, shows: 8, button: [] },
  { begins: 4, grows: 11, shows: 11, button: ['Show fewer'] },
  { begins: 8, grows: 9, shows: 9, button: [] },
])('a grid of $begins that becomes one of $grows shows $shows', ({ begins, grows, shows, button }) => {
  renderScreen(grid(begins));
  if (grows) redrawScreen(grid(grows));
  expect(shown()).toBe(shows);
  expect(buttons()).toEqual(button);
});

test('the short form keeps what is pinned, and makes room for it', () => {
  const ids = (count: number, pinned: number) =>
    getPinnedActions(actions(count, pinned))
      .map(({ id }) => id)
      .join('');
  // With two of eight pinned, four others fit before them: 2345, then 01. Seven pinned leave no
  // room for others, and all seven stay.
  expect([ids(8, 2), ids(10, 7)]).toEqual(['234501', '0123456']);
});
