/*
 * Tests the row of tiles from outside: how it pages, how a dismissed item leaves it, and where the
 * tile size comes from. Small builders make the notes and the row, and the clock is faked, so that
 * delayed steps run only when a test calls wait.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { setSectionPlatesSize } from '@/data/quickStart/actions';
import { redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { GenericSquarePlate } from '../frame/GenericSquarePlate';
import type { TileRecord } from '../frame/types';
import { BlockHorizontalScroll, type BlockHorizontalScrollProps } from './BlockHorizontalScroll';

const note = (id: number, fields: Partial<TileRecord> = {}): TileRecord => ({
  id: `${id}`,
  type: 'note',
  title: `Note ${id}`,
  card: 'c',
  ...fields,
});
const notes = (count: number) => Array.from({ length: count }, (_, index) => note(index));
const navigation = { navigate: jest.fn(), push: jest.fn() } as never;
const row = (data: TileRecord[], props: Partial<BlockHorizontalScrollProps> = {}) => (
  <BlockHorizontalScroll {...{ data, navigation }} sectionId="whatsNew" footer="whatsNew" {...props} />
);
/**
 * The titles in the order drawn, which is how the tests tell which tiles are there.
 */
const titles = () => screen.queryAllByText(/^Note /).map(({ props }) => props.children);
/** A second press within half a second would be taken for a slip. */
function showMore() {
  fireEvent.press(screen.getByText('Show more'));
  wait(500);
}

beforeEach(() => void jest.useFakeTimers());

test('ten more are shown at a time, and what stands behind a summary counts for nothing', () => {
  // Of the 26 items one is hidden, so the total reads 25. The third page reaches it, and the
  // button goes.
  renderScreen(row([note(99, { hidden: true }), ...notes(25)]));
  expect(titles()).toHaveLength(10);
  screen.getByText('(10 of 25)');
  showMore();
  screen.getByText('(20 of 25)');
  showMore();
  expect(screen.queryByText('Show more')).toBeNull();
  // The number of open pages outlives new data: three pages of ten show 30 of the 31.
  redrawScreen(row(notes(31)));
  screen.getByText('(30 of 31)');
});

test('a dismissed item is gone at once, and stays gone until there is new data', () => {
  const onItemDismiss = jest.fn();
  // The inbox tile is of a kind that cannot be dismissed, so three items give two buttons.
  const data = [...notes(2), { id: 'inbox', type: 'inbox', count: 5 }];
  renderScreen(row(data, { onItemDismiss }));
  expect(screen.getAllByLabelText('Dismiss')).toHaveLength(2);
  fireEvent.press(screen.getByTestId('NoteSquarePlate#0DismissButton'));
  expect(titles()).toEqual(['Note 1']);
  // The caller is told in a timeout of zero, so the tile is gone before this runs.
  wait(0);
  expect(onItemDismiss).toHaveBeenCalledWith(data[0]);
  // A copy with the same items is enough to count as new data, since the row compares the arrays
  // by identity.
  redrawScreen(row([...data], { onItemDismiss }));
  expect(titles()).toEqual(['Note 0', 'Note 1']);
});

test('the tiles are as large as was chosen for the section, unless the row says otherwise', () => {
  const state = stateAfter(setSectionPlatesSize({ homeId: 'h', sectionId: 'whatsNew', size: 29 }));
  const size = () => screen.UNSAFE_getByType(GenericSquarePlate).props.size;
  renderScreen(row(notes(1), { homeId: 'h' }), state);
  expect(size()).toBe(320);
  redrawScreen(row(notes(1), { homeId: 'h', size: 128 }));
  expect(size()).toBe(128);
});
