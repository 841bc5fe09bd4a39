/*
 * Runs the whole collapsible tab view with fake lists and checks the header's place, the selected
 * tab and the scroll calls that lists receive. `scroll` plays a list's own scroll event, while the
 * `scrollTo` mock records what the view asks of a list. Timers are fake, so delayed work runs only
 * in `wait`. The last tests take `barOffset` and the bar's tooltip by themselves.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { fromJS } from 'immutable';
import { type ComponentProps, createRef, useImperativeHandle, useState } from 'react';
import { Text, View } from 'react-native';
import { hintCounterById } from '@/data/general/selectors';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { CollapsibleScrollTabView } from './CollapsibleScrollTabView';
import { barOffset } from './parts/barOffset';
import { TabBar } from './TabBar';
import type { PageScrollProps, Tab, TabViewHandle } from './types';

// As in a browser, so that the header's place can be read.
jest.mock('@/ui/hooks/animatedValues', () => ({
  ...jest.requireActual('@/ui/hooks/animatedValues'),
  NATIVE_DRIVER: { useNativeDriver: false },
}));
jest.mock('expo-image', () => ({ Image: Object.assign(() => null, { prefetch: jest.fn() }) }));

/**
 * Pages other than the current one are hidden from ordinary queries, yet some tests have to scroll
 * them.
 */
const HIDDEN_TOO = { includeHiddenElements: true };
/**
 * Heights of 200 and 60 leave 140 to collapse, and the header slides one point further: -140 - 1.
 */
const COLLAPSED = -141;
const view = createRef<TabViewHandle>();
const onTabChange = jest.fn();
const scrollTo = jest.fn();

function List({ id, ref, onScroll }: PageScrollProps & { id: string }) {
  // Offers only `scrollToOffset`, so `PageScroll` takes its second way of scrolling. The object is
  // kept in state because a new one on each draw would pass for a replaced list and put the page
  // back to 0.
  const [list] = useState({ scrollToOffset: ({ offset }: { offset: number }) => scrollTo(id, offset) });
  useImperativeHandle(ref, () => list, [list]);
  return <View testID={`list ${id}`} {...{ onScroll }} />;
}

/**
 * Another `listKey` mounts a new list while the tab's key stays, which is how a test swaps the
 * list within a page.
 */
const tabsOf = (ids: string, listKey = ''): Tab<string>[] =>
  ids.split(' ').map((id) => ({
    id,
    key: id,
    tag: id === 'b' ? 'tag b' : undefined,
    renderTitle: () => <Text>{id}</Text>,
    render: (scrolling) => <List key={listKey} id={id} {...scrolling} />,
  }));

const tabView = (props: Partial<ComponentProps<typeof CollapsibleScrollTabView<string>>> = {}) => (
  <CollapsibleScrollTabView
    ref={view}
    tabs={tabsOf('a b c')}
    language="en"
    headerMaxHeight={200}
    headerMinHeight={60}
    renderHeader={() => null}
    onTabChange={onTabChange}
    {...props}
  />
);

const tab = (name: string) => screen.getByRole('tab', { name });
const choose = (name: string) => {
  fireEvent.press(tab(name));
  // The item and the bar each put a press off by a frame, so nothing has switched yet when the
  // event returns.
  wait(100);
};
const scroll = (id: string, y: number) =>
  act(() =>
    screen.getByTestId(`list ${id}`, HIDDEN_TOO).props.onScroll({ nativeEvent: { contentOffset: { y } } }),
  );
const expectHeaderAt = (translateY: number) =>
  expect(screen.getByTestId('CollapsibleScrollTabView.Header')).toHaveStyle({ transform: [{ translateY }] });

beforeEach(() => {
  jest.useFakeTimers();
  // Drops mock implementations as well as calls, so a `scrollTo` that throws in one test does not
  // throw in the next.
  jest.resetAllMocks();
});

test('a switch of tab brings page and header into line, no further down than where the header is collapsed', () => {
  const onScroll = jest.fn();
  renderScreen(tabView({ onScroll }));
  scroll('a', 900);
  expectHeaderAt(COLLAPSED);
  // The caller hears the real offset, though the header stops at its limit.
  expect(onScroll).toHaveBeenCalledWith(900, 0);

  choose('b');
  expectHeaderAt(0);
  expect(screen.queryByTestId('list a')).toBeNull();
  choose('b');
  choose('a');
  expectHeaderAt(COLLAPSED);
  act(() => view.current?.resetCurrentTabScroll());
  expectHeaderAt(0);

  // Page b goes to its remembered 0, and choosing it twice adds no call. Page a comes back at
  // min(900, 140) = 140, and the reset then sends it to 0.
  expect(scrollTo.mock.calls.join(' ')).toBe('b,0 a,140 a,0');
  expect(onTabChange.mock.calls).toEqual([['b'], ['a']]);
});

test('only the page in sight moves the header, and a list that replaces its own begins at the top', () => {
  renderScreen(tabView());
  // Page b is out of sight, so its offset is multiplied by 0 in the sum that moves the header.
  scroll('b', 900);
  expectHeaderAt(0);
  scroll('a', 900);
  act(() => view.current?.resetTab(1));
  expectHeaderAt(COLLAPSED);
  // Tab a keeps its key and so its `PageScroll`, whose ref now meets a different list and sets the
  // offset to 0.
  redrawScreen(tabView({ tabs: tabsOf('a b c', 'as a grid') }));
  expectHeaderAt(0);
});

test('tabs that do not exist are ignored, a swipe too far ends on the last, and a broken page stops nothing', () => {
  // Stands for a list that is being unmounted. `PageScroll` catches the error, so the switch of
  // tab still goes through.
  scrollTo.mockImplementation(() => {
    throw new Error('Unmounted');
  });
  renderScreen(tabView());
  // One before the first and one past the last of the three tabs.
  for (const index of [-1, 3]) {
    view.current?.handleTabPress(index);
    view.current?.resetTab(index);
  }
  wait(100);
  const pages = screen.getByTestId('CollapsibleScrollTabView.Pages');
  fireEvent.scroll(pages, { nativeEvent: { contentOffset: { x: 99_999 } } });
  wait(200);
  // The ignored indexes report nothing; the one call comes from the swipe.
  expect(onTabChange.mock.calls).toEqual([['c']]);
});

// Each row starts at index 1 with c chosen. Without `keepTab`, new keys lead back to index 1 even
// if c is still there, hence y in "x y c"; a lone x has no index 1, so the view falls back to 0.
test.each([
  ['nothing new', {}, 'c'],
  ['another home', { currentHomeId: 'h2' }, 'b'],
  ['other keys', { tabs: tabsOf('x y c') }, 'y'],
  ['too few tabs for the initial one', { tabs: tabsOf('x') }, 'x'],
  ['other tabs beside one that is kept', { tabs: tabsOf('x c y'), keepTab: true }, 'c'],
  ['the end of one that was kept', { tabs: tabsOf('a b'), keepTab: true }, 'b'],
])('after %s, the view shows the right tab', (_, change, id) => {
  renderScreen(tabView({ initialTabIndex: 1 }));
  choose('c');
  redrawScreen(tabView({ initialTabIndex: 1, ...change }));
  expect(view.current?.getCurrentTabId()).toBe(id);
  expect(tab(id)).toBeSelected();
});

test('a tab that was chosen as others came before it is the one that shows', () => {
  renderScreen(tabView({ keepTab: true }));
  // The tabs change before the delayed switch runs, and c moves from index 2 to 3. Had the index
  // been held instead of the key, b would show.
  view.current?.moveToTabId('c');
  redrawScreen(tabView({ keepTab: true, tabs: tabsOf('a x b c') }));
  wait(100);
  expect(tab('c')).toBeSelected();
});

test('a reset forgets the positions; a header that cannot collapse is not drawn', () => {
  renderScreen(tabView());
  scroll('b', 100);
  redrawScreen(tabView({ currentHomeId: 'h2' }));
  choose('b');
  // Without the reset, b would be taken to its old 100. The single call also shows that no other
  // page was scrolled.
  expect(scrollTo.mock.calls).toEqual([['b', 0]]);
  // More than the full height of 200, so the distance to collapse would be -1.
  redrawScreen(tabView({ headerMinHeight: 201 }));
  expect(screen.queryByRole('tab')).toBeNull();
});

test.each([
  ['HomeStart', true],
  ['Browse', false],
])('on %s, a collapsed tab shows the sticky view when asked: %s', (name, shown) => {
  renderScreen(tabView({ screen: name }));
  // Exactly the collapse distance, the least offset at which the header counts as collapsed.
  scroll('a', 140);
  act(() => view.current?.toggleStickyHeader(0));
  expect(Boolean(screen.queryByTestId('CollapsibleScrollTabView.StickyHeader'))).toBe(shown);
});

test('the bar counts what is new in the current home, reports a held tag and leaves the edit tab alone', () => {
  const whatsNew = fromJS([
    { type: 'note', card: 'c1' },
    { type: 'action', card: 'c1' },
    { __typename: 'FeedArticle' },
    ...Array(1500).fill({ type: 'pdf', source: 'email' }),
  ]);
  const state = stateAfter()
    .setIn(['general', 'currentHomeId'], 'h1')
    .setIn(['quickStart', 'data', 'whatsNew', 'h1'], whatsNew);
  const onTagTabLongPress = jest.fn();
  renderScreen(tabView({ tabs: tabsOf('new todo inbox articles tips b edit'), onTagTabLongPress }), state);

  const tabs = screen.getAllByRole('tab');
  // Seven entries but six tabs, as the edit entry is drawn without the role.
  expect(tabs).toHaveLength(6);
  // The text is the id followed by the badge: 1500 documents are capped at 999, and tips, with
  // nothing waiting, has no number.
  ['new1', 'todo1', 'inbox999', 'articles1', 'tips', 'b'].forEach((text, index) => {
    expect(tabs[index]).toHaveTextContent(text);
  });
  for (const each of tabs) fireEvent(each, 'longPress');
  // `tabsOf` gives a tag to b alone, so the other five long presses are dropped.
  expect(onTagTabLongPress.mock.calls).toEqual([['tag b']]);
});

// Half the window is 200. Three tabs make 300, less than the window, so 0. Of eight, tab 1 has its
// centre at 150, before the half, so 0; tab 4 at 450 gives 450 - 200 = 250; tab 7 at 750 lies
// beyond 800 - 200, so the bar goes to its end, 800 + 20 - 400 = 420.
test.each([
  [2, 3, 0],
  [1, 8, 0],
  [4, 8, 250],
  [7, 8, 420],
])('tab %i of %i scrolls the bar to %i', (index, count, x) => {
  expect(barOffset(index, { widths: Array(count).fill(100), padding: 10, windowWidth: 400 })).toBe(x);
});

test('the tooltip opens its hint only when it is pressed, and is then used up', () => {
  const bar = (shown: boolean) => (
    <TabBar currentTabIndex={0} onTabPress={jest.fn()} showShortcutTooltip={shown} />
  );
  const { store } = renderScreen(bar(true));
  // Nobody presses: the tooltip goes by itself, no hint opens and the counter stands at 1.
  for (const time of [2000, 8000, 250]) wait(time);
  expect(screen.queryByRole('button')).toBeNull();
  expect(hintCounterById(store.getState(), 'SHORTCUT')).toBe(1);

  // Taking the tooltip out and putting it back mounts it anew, so it shows once more.
  redrawScreen(bar(false));
  redrawScreen(bar(true));
  wait(2000);
  fireEvent.press(screen.getByText(/These are shortcuts!/));
  press(/Close$/);
  wait(250);
  expect(screen.queryByRole('button')).toBeNull();
  expect(hintCounterById(store.getState(), 'SHORTCUT')).toBe(10);
});
