/*
 * Mounts the long lists, the carousel and the collapsible row under fake timers, and feeds them
 * the scroll and layout events that a device would send. `swipe` and `send` find their target by
 * the test ID 'list', and `texts` reads what a user could reach afterwards. Around every test the
 * console is watched, so a warning or an error fails it even if its own expectations hold.
 */
import { measureFirstChildLayout } from '@shopify/flash-list/dist/recyclerview/utils/measureLayout';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, createRef } from 'react';
import { Animated, Text } from 'react-native';
import { wait } from '@/tools/jest/popups';
import { CollapsibleRow, type CollapsibleRowHandle } from './Collapsible';
import { LongList } from './LongList';
import { MasonryList } from './MasonryList';
import { type CarouselHandle, PagedCarousel } from './PagedCarousel';
import { SectionedList } from './SectionedList';
import type { LongListHandle } from './types';

/**
 * By default the queries here pass over pages that are mounted but out of reach; this counts them
 * too.
 */
const HIDDEN_TOO = { includeHiddenElements: true };
const WIDTH = 400;

const ids = (count: number) => Array.from({ length: count }, (_, index) => `${index}`);
const itself = (id: string) => id;
/**
 * JSX such as `{a} in {b}` gives an array of children, so these are joined into one string. Throws
 * when no text is in reach.
 */
const texts = () => screen.getAllByText(/./).map(({ props }) => [props.children].flat().join(''));

/**
 * The height is that of 5000 items in two columns, each 100 high: 2500 × 100.
 */
const scrollEvent = (contentOffset: { x?: number; y?: number }) => ({
  nativeEvent: {
    contentOffset: { x: 0, y: 0, ...contentOffset },
    contentSize: { width: WIDTH, height: 250_000 },
    layoutMeasurement: { width: WIDTH, height: 900 },
  },
});
const send = (name: string, offset: { x?: number; y?: number }) =>
  fireEvent(screen.getByTestId('list'), name, scrollEvent(offset));

/**
 * No momentum events follow the release, so the list has to find out from these events and the
 * pause that it has come to rest.
 */
function swipe(offset: { x?: number; y?: number }) {
  send('scrollBeginDrag', {});
  send('scroll', offset);
  send('scrollEndDrag', offset);
  wait(200);
}

beforeEach(() => {
  jest.useFakeTimers();
  // The spies still print; they record the calls for the check after the test.
  jest.spyOn(console, 'error');
  jest.spyOn(console, 'warn');
});
// Leftover timers run first, while the spies still listen, so that late warnings count. Restoring
// the console earlier would lose the calls.
afterEach(() => {
  wait(1000);
  expect(console.error).not.toHaveBeenCalled();
  expect(console.warn).not.toHaveBeenCalled();
  jest.restoreAllMocks();
});

test('a masonry list mounts what is near, tells each cell its column, and reports a swipe once', () => {
  const [onScrollStart, onScrollRest] = [jest.fn(), jest.fn()];
  const y = new Animated.Value(0);
  render(
    <MasonryList
      testID="list"
      data={ids(5000)}
      numColumns={2}
      keyExtractor={itself}
      getItemHeight={() => 100}
      renderItem={({ item, column }) => <Text>{`${item} in ${column}`}</Text>}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { y } } }], { useNativeDriver: true })}
      {...{ onScrollStart, onScrollRest }}
    />,
  );
  wait(100);
  expect(texts().slice(0, 3)).toEqual(['0 in 0', '1 in 1', '2 in 0']);

  // At 100 a row, 100,000 is the top of row 1000, which holds the items 2000 and 2001.
  swipe({ y: 100_000 });
  expect(texts()).toContain('2001 in 1');
  expect(texts().length).toBeLessThan(100);
  expect(onScrollStart).toHaveBeenCalledTimes(1);
  expect(onScrollRest).toHaveBeenCalledTimes(1);
});

test('a header that grows tells where it has pushed the rows, though the list is no longer than before', () => {
  const ref = createRef<LongListHandle>();
  let top: number | undefined;
  render(
    <LongList
      data={ids(3)}
      keyExtractor={itself}
      renderItem={({ item }) => <Text>{item}</Text>}
      ListHeaderComponent={<Text>Header</Text>}
      onArranged={() => {
        // Read inside the callback, so `top` changes only if the list calls `onArranged` again,
        // and shows whether the offsets were already up to date by then.
        top = ref.current?.getItemOffset('1');
      }}
      ref={ref}
    />,
  );
  wait(100);
  expect(top).toBe(100);

  // Must be set before the layout event, which makes the list measure again. The rows now begin at
  // 150, and '1' lies one row of 100 further down: 250.
  jest.mocked(measureFirstChildLayout).mockReturnValue({ x: 0, y: 150, width: WIDTH, height: 900 });
  fireEvent(screen.getByText('Header'), 'layout', { nativeEvent: { layout: { height: 150 } } });
  expect(top).toBe(250);
});

test('a section without rows keeps its header and footer, and a change draws only its own row', () => {
  const renderItem = jest.fn(({ item }: { item: string }) => <Text>{item}</Text>);
  const list = (rows: string[]) => (
    <SectionedList
      keyExtractor={itself}
      renderItem={renderItem}
      sections={[
        { key: 'tips', data: [], header: <Text>Tips</Text>, footer: <Text>None</Text> },
        { key: 'items', data: rows, header: <Text>Items</Text> },
      ]}
    />
  );
  render(list(['a', 'b']));
  wait(100);
  expect(texts()).toEqual(['Tips', 'None', 'Items', 'a', 'b']);

  renderItem.mockClear();
  // 'a' and 'b' move down by one and all sections are made anew, but the item, section key and
  // `renderItem` of these rows stay the same, so their memo holds.
  screen.rerender(list(['new', 'a', 'b']));
  expect(renderItem.mock.calls).toEqual([[{ item: 'new', sectionKey: 'items' }]]);
});

describe('a carousel', () => {
  const onPageChange = jest.fn();
  const carousel = (props: Partial<ComponentProps<typeof PagedCarousel<string>>>) => (
    <PagedCarousel
      testID="list"
      data={ids(20)}
      width={WIDTH}
      keyExtractor={itself}
      renderItem={({ item }) => <Text>{item}</Text>}
      onPageChange={onPageChange}
      {...props}
    />
  );
  beforeEach(() => onPageChange.mockClear());

  // With two pages drawn ahead on either side, page 5 mounts 3 to 7, which is five. Page 20 does
  // not exist among 0 to 19, so the first is shown, with 1 and 2 after it.
  test.each([
    [5, '5', 5],
    [20, '0', 3],
  ])('asked to begin on page %i, offers only page %s and mounts %i', (initialPage, shown, count) => {
    render(carousel({ initialPage }));
    expect(texts()).toEqual([shown]);
    expect(screen.getAllByText(/./, HIDDEN_TOO)).toHaveLength(count);
  });

  test('tells of a swipe to another page and of the loss of its page, not of a page that it was sent to', () => {
    const ref = createRef<CarouselHandle>();
    render(carousel({ ref }));
    // 160 of 400 is less than half a page, so page 0 stays and nothing is reported. The next
    // swipe, to 240, turns to page 1.
    swipe({ x: 0.4 * WIDTH });
    swipe({ x: 0.6 * WIDTH });

    act(() => ref.current?.scrollToPage(19));
    // The glide stalls on its way.
    for (const page of [7, 19]) {
      // Resting at page 7 for 200 ms must not make it the current page, since 19 was asked for.
      // Neither stop may call `onPageChange`.
      send('scroll', { x: page * WIDTH });
      wait(200);
    }
    expect(texts()).toEqual(['19']);

    // With 19 items left, page 19 is gone and the last one, 18, takes its place. This is reported,
    // unlike the jump before it.
    screen.rerender(carousel({ ref, data: ids(19) }));
    expect(texts()).toEqual(['18']);
    expect(onPageChange.mock.calls).toEqual([[1], [18]]);
  });
});

test('a row is out of reach while it collapses, can come back, and ends its collapse even when unmounted', async () => {
  const row = createRef<CollapsibleRowHandle>();
  const done = jest.fn();
  const collapse = () => act(() => void row.current?.collapse().then(done));
  // The async form also lets promise callbacks run between timers; without it `done` could still
  // be pending when it is checked.
  const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  render(
    <CollapsibleRow ref={row}>
      <Text>Row</Text>
    </CollapsibleRow>,
  );

  // After 100 ms the row is already out of reach though its collapse has not ended; by 300 ms the
  // promise has resolved.
  collapse();
  await pass(100);
  expect(screen.queryByText('Row')).toBeNull();
  expect(done).not.toHaveBeenCalled();
  await pass(200);
  expect(done).toHaveBeenCalledTimes(1);

  act(() => row.current?.expand());
  await pass(300);
  expect(screen.getByText('Row')).toBeVisible();

  collapse();
  // Unmounted in the middle of the collapse, the row must still resolve its promise, or a caller
  // that awaits it would hang.
  screen.unmount();
  await pass(300);
  expect(done).toHaveBeenCalledTimes(2);
});
