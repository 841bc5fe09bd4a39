/*
 * Draws the tab titles in a row that scrolls sideways and moves it so that the current one is as
 * near the middle as the ends allow. Titles report their widths as they are laid out; the widths
 * gather in a ref, and `showTab` turns them into an offset through `barOffset`. That happens when
 * the current tab changes and when a title is first measured. Presses come up from the items and
 * reach the owner through `press`.
 */
import { useEffect, useRef } from 'react';
import {
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { getFrame } from '@/core/config';
import { RouteNames } from '@/core/routeNames';
import { TABS } from '@/data/cards/actionTypes';
import { useLatest } from '@/ui/hooks/useLatest';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { Color, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';
import { barOffset } from './parts/barOffset';
import { ShortcutTooltip } from './parts/ShortcutTooltip';
import { TabBarItem } from './TabBarItem';
import type { TabTitle } from './types';

/**
 * Used by the row's style and by `barOffset`, which counts it twice for the scroll to the far end.
 * The two must agree, or the last title stops short of or beyond the edge.
 */
const PADDING = 10;

export type TabBarLook = {
  screen?: string;
  /** The titles are drawn again when it changes. */
  language?: string;
  showShortcutTooltip?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  tabsContainerStyle?: StyleProp<ViewStyle>;
};

type Props<Tag> = TabBarLook & {
  tabs?: readonly TabTitle<Tag>[];
  currentTabIndex: number;
  onTabPress: (index: number, id: string) => void;
  /**
   * Only a truthy tag gets here: the item drops a long press on a tab without one.
   */
  onTabLongPress?: (tag: Tag) => void;
};

/** The row of tab titles, which keeps the current one in view. */
export function TabBar<Tag>({
  tabs = [],
  currentTabIndex,
  onTabPress,
  onTabLongPress,
  screen,
  language,
  showShortcutTooltip = false,
  containerStyle,
  tabsContainerStyle,
}: Props<Tag>) {
  const scrolling = useScrollRest({ horizontal: true });
  // By key: a title that only changes its place is not measured again.
  const tabWidths = useRef(new Map<string | undefined, number>()).current;

  const select = useLatest(onTabPress);
  // The item has already waited one frame before it calls this, so the owner hears of a press two
  // frames after it.
  const press = useLatest((index: number, id: string) => requestAnimationFrame(() => select(index, id)));
  // Items handle tags as `unknown`. The cast holds because each tag they hand back came from
  // `tabs`.
  const longPress = useLatest((tag: unknown) => onTabLongPress?.(tag as Tag));

  const showTab = useLatest((index: number, animated: boolean) => {
    // A title not yet measured counts as 0 wide, so an offset worked out early is provisional and
    // is corrected as the layouts come in.
    const widths = tabs.map(({ key }) => tabWidths.get(key) ?? 0);
    const x = barOffset(index, { widths, padding: PADDING, windowWidth: getFrame().width });
    scrolling.ref.current?.scrollTo({ x, animated });
  });
  // The index alone is not enough: when the tabs "a b c" become "x y c", index 1 stays but its key
  // goes from b to y, and the bar must scroll again.
  const currentKey = tabs[currentTabIndex]?.key;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another home's bar may stand in the same place
  useEffect(() => showTab(currentTabIndex, true), [currentTabIndex, currentKey, showTab]);

  const measure = useLatest((index: number, { nativeEvent }: LayoutChangeEvent) => {
    const key = tabs[index]?.key;
    // Read before the new width is stored, or no title would ever count as new. Later changes of
    // width are stored without moving the bar, so it does not jump under a finger.
    const isNew = !tabWidths.get(key);
    tabWidths.set(key, nativeEvent.layout.width);
    // The view may begin with a tab far to the right.
    if (isNew) showTab(currentTabIndex, false);
  });

  // The language is part of the key, so a change of it mounts the titles afresh instead of leaving
  // it to the memoised items to notice.
  const titles = tabs.map(({ key, id, tag, renderTitle }, index) => (
    <TabBarItem
      key={`${key}_${id}_${language}`}
      index={index}
      id={id}
      tag={tag}
      renderTitle={renderTitle}
      active={index === currentTabIndex}
      onPress={press}
      onLongPress={longPress}
      onLayout={measure}
    />
  ));
  // The button that edits the tabs stands behind them, and is none.
  const tabCount = tabs.filter(({ id }) => id !== TABS.EDIT).length;

  // The split by count relies on the edit entry being the last. With six tabs and then the edit
  // entry, `tabCount` is 6: the first six go inside the tablist and the seventh follows it.
  return (
    <View style={[styles.bar, screen === RouteNames.ACTIVITY && styles.plain, containerStyle]}>
      <ScrollView
        {...scrolling}
        testID="CollapsibleScrollToView.TabBar"
        showsHorizontalScrollIndicator={false}
        overScrollMode="never"
        contentContainerStyle={[styles.titles, tabsContainerStyle]}
      >
        <View role="tablist" style={styles.tabs}>
          {titles.slice(0, tabCount)}
        </View>
        {titles.slice(tabCount)}
      </ScrollView>
      {showShortcutTooltip && <ShortcutTooltip />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: SELECTOR_BAR_HEIGHT, backgroundColor: Color.WHITE },
  plain: { borderBottomWidth: 0, marginBottom: 0 },
  tabs: { flexDirection: 'row', alignItems: 'center' },
  titles: { alignItems: 'center', paddingHorizontal: PADDING },
});
