/*
 * Shows a tab view under a collapsing header, with plain, masonry and sectioned lists as its tabs.
 * The tabs are fixed at module level; the component holds only the home number and the tooltip
 * switch, both changed from buttons in the header. Each tab's list takes the scroll props that the
 * view hands it, and pads its content by the header height so that the first rows start below the
 * header.
 */
import { useRef, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { getCurrentLocale } from '@/core/i18n/translate';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { MasonryList } from '@/ui/lists/MasonryList';
import { SectionedList } from '@/ui/lists/SectionedList';
import { Toast } from '@/ui/overlays/Toast';
import { Row } from '@/ui/rows/Row';
import { SuggestionList } from '@/ui/suggestions/SuggestionList';
import { CollapsibleScrollTabView } from '@/ui/tabs/CollapsibleScrollTabView';
import { TabChip } from '@/ui/tabs/TabChip';
import type { Tab, TabViewHandle } from '@/ui/tabs/types';
import { Color, FontStyle, Padding, rowType, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';
import { idOf, makeThings, shapeOf, type Thing, Tile } from '../listExamples';
import { folderSuggestions } from '../suggestionExamples';

export const title = 'Tabs under a header';

const HEADER_HEIGHT = 140;
const tell = (message: string) => void Toast({ message });

/**
 * Makes a tab with `rows` numbered lines and a strip of suggestions as the footer. The id is the
 * lower-cased name, so 'Rooms' becomes 'rooms', and names must differ even when case is ignored.
 */
const tab = (name: string, rows: number): Tab<string> => ({
  id: name.toLowerCase(),
  key: name,
  tag: name,
  renderTitle: (active) => <TabChip title={name} selected={active} />,
  // The view's scroll props are spread first, so a prop set here wins over one of the same name.
  // The list is an Animated one and must get those props for the view to follow its scrolling.
  render: (scrollViewProps, _distance, _index, headerHeight) => (
    <Animated.FlatList
      {...scrollViewProps}
      data={Array.from({ length: rows }, (_, row) => `${name} ${row + 1}`)}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <Row type={rowType.value} title={item} underline onPress={() => tell(item)} />
        </View>
      )}
      ListFooterComponent={
        <SuggestionList
          fixNestedScrollAndroid
          title="Suggestions"
          data={folderSuggestions}
          onPress={() => tell('Add')}
        />
      }
      ListFooterComponentStyle={styles.footer}
      contentContainerStyle={{ paddingTop: headerHeight }}
    />
  ),
});

/**
 * Made once when the module loads and shared by the masonry and the sectioned tab.
 */
const things = makeThings(5000);
/**
 * Tells the masonry list an item's height from its data: a shape of 1.5 gives 240.
 */
const heightOf = (thing: Thing) => 160 * shapeOf(thing);
/**
 * Kept at module level so that the lists get the same function on each render.
 */
const renderTile = ({ item }: { item: Thing }) => <Tile thing={item} />;
const sections = [{ key: 'all', data: things, header: <Text style={FontStyle.TITLE_MEDIUM}>All</Text> }];

/**
 * Takes id, key, tag and title from `tab` and then replaces its `render`. The spread must come
 * first, or the plain list would win; the 0 has no effect, as that list is never drawn.
 */
const masonryTab: Tab<string> = {
  ...tab('Masonry', 0),
  render: (scrollViewProps, _distance, _index, paddingTop) => (
    <MasonryList
      {...scrollViewProps}
      testID="masonry"
      data={things}
      numColumns={2}
      keyExtractor={idOf}
      getItemHeight={heightOf}
      renderItem={renderTile}
      contentContainerStyle={{ paddingTop }}
    />
  ),
};

/**
 * Built like the masonry tab, but puts all 5000 things under a single header.
 */
const sectionsTab: Tab<string> = {
  ...tab('Sections', 0),
  render: (scrollViewProps, _distance, _index, paddingTop) => (
    <SectionedList
      {...scrollViewProps}
      sections={sections}
      keyExtractor={idOf}
      renderItem={renderTile}
      contentContainerStyle={{ paddingTop }}
    />
  ),
};

/**
 * The lengths differ widely, from 2 rows to 200, so the header meets both a short list and long
 * ones.
 */
const tabs = [
  tab('Rooms', 200),
  masonryTab,
  sectionsTab,
  tab('New', 40),
  tab('Inbox', 2),
  tab('Appliances', 30),
  tab('Documents', 30),
  tab('Garden', 30),
];

export default function Tabs() {
  const view = useRef<TabViewHandle>(null);
  // 'Next home' raises this by one, which turns the view's `currentHomeId` from 'home-1' into
  // 'home-2' while the tabs stay the same.
  const [home, setHome] = useState(1);
  const [tooltip, setTooltip] = useState(false);

  // The maximum header height is the header's own 140 plus the selector bar, so the two parts have
  // to be changed together with what is drawn.
  return (
    <CollapsibleScrollTabView
      ref={view}
      tabs={tabs}
      language={getCurrentLocale()}
      currentHomeId={`home-${home}`}
      headerShadow
      headerMaxHeight={HEADER_HEIGHT + SELECTOR_BAR_HEIGHT}
      gradientColors={[Color.TRANSPARENT_GRADIENT, Color.VORLA_BRIGHT_SAND]}
      showShortcutTooltip={tooltip}
      onTagTabLongPress={(tag) => tell(`Held ${tag}`)}
      renderHeader={() => (
        <View style={styles.header}>
          <Text style={FontStyle.TITLE_HUGE}>Home {home}</Text>
          <View style={styles.buttons}>
            <SelectorButton title="Next home" onPress={() => setHome(home + 1)} />
            <SelectorButton title="Tooltip" active={tooltip} onPress={() => setTooltip(!tooltip)} />
            <SelectorButton title="To the top" onPress={() => view.current?.resetCurrentTabScroll(true)} />
          </View>
        </View>
      )}
    />
  );
}

/**
 * The header is fixed at the same HEADER_HEIGHT that goes into `headerMaxHeight`; a different
 * height here would put the two out of step.
 */
const styles = StyleSheet.create({
  header: { height: HEADER_HEIGHT, justifyContent: 'space-between', padding: 2 * Padding.SMALL },
  buttons: { flexDirection: 'row', gap: Padding.SMALL },
  footer: { marginTop: 2 * Padding.MEDIUM },
  row: { paddingHorizontal: 2 * Padding.SMALL },
});
