/*
 * Draws the scrolling tile grid of one kind of item in a home, with the rest of the tab hung above
 * and below it. KindList reads its content through useKindContent, picks a grid from the stored
 * view mode and hands both to MasonryList; section rows, heading and sorting bar make up the list
 * header, suggestions the footer. A change of view mode or order is not kept here: it is
 * dispatched to the store and comes back through `viewSelector`. What other code gets is KindList
 * wrapped by lazyPage.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TabSorting } from '@/cards/lists/TabSorting';
import { INFORMATION_MODES } from '@/cards/lists/viewModes';
import { MiniCardsViewMode, SortByDirections, type SortByType } from '@/core/constants/lists';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { DEFAULT_SHORTCUTS, INFORMATION_TAB_SECTIONS } from '@/data/filesTab';
import { viewShortcut } from '@/data/information/actions';
import type { Pion } from '@/data/records';
import { TILE_FONT_SCALE } from '@/tiles/frame/measures';
import type { TileRecord } from '@/tiles/frame/types';
import { RowTile } from '@/tiles/rows/RowTile';
import { FAB_SIZE } from '@/ui/buttons/FAB';
import { LoadNotice } from '@/ui/components/LoadNotice';
import type { Load } from '@/ui/hooks/useRequest';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { usePageWidth } from '@/ui/layers/useFrame';
import { MasonryList } from '@/ui/lists/MasonryList';
import type { RenderItem } from '@/ui/lists/types';
import { getSquarePlateSizes } from '@/ui/looks/tileSizes';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { lazyPage } from '@/ui/tabs/lazyPage';
import type { PageScrollProps } from '@/ui/tabs/types';
import { FontStyle, Padding } from '@/ui/tokens';
import { KindSuggestions } from './parts/KindSuggestions';
import { SectionRows } from './parts/SectionRows';
import type { NewPion } from './parts/useCapture';
import { useKindContent } from './parts/useKindContent';

/**
 * `size` has to be a key of what getSquarePlateSizes returns, so a layout that names a size it
 * lacks does not compile.
 */
type Layout = { columns: number; size: keyof ReturnType<typeof getSquarePlateSizes> };
const TWO_COLUMNS: Layout = { columns: 2, size: 'HALF' };
/**
 * Partial, because the view mode arrives as a plain string: a mode without an entry gives
 * undefined, and useTileGrid then falls back to two columns.
 */
const LAYOUTS: Partial<Record<string, Layout>> = {
  [MiniCardsViewMode.LARGE]: { columns: 1, size: 'FULL' },
  [MiniCardsViewMode.GRID]: TWO_COLUMNS,
  [MiniCardsViewMode.MICROCARDS]: { columns: 3, size: 'THIRD' },
};

/**
 * Room for this many lines is kept under each square even if the title is shorter, as all tiles
 * share one height.
 */
const CAPTION_LINES = 2;
/** So that the add button covers no tile for good. */
const ROOM_FOR_BUTTON = FAB_SIZE + 6 * Padding.SMALL;

/** All tiles of a layout are of one size, so they make a plain grid. */
function useTileGrid(view: string = MiniCardsViewMode.GRID) {
  // The squares are measured from the width of the page, not of the window; the window is asked
  // only for the font scale.
  const sizes = getSquarePlateSizes(usePageWidth());
  const { fontScale } = useWindowDimensions();
  const { columns, size } = LAYOUTS[view] ?? TWO_COLUMNS;
  // The caption grows with the system font, but no further than TILE_FONT_SCALE. With a line
  // height of 20, a font scale of 1.5 and a cap of 1.2, it takes 2 * 20 * 1.2 = 48.
  const caption = CAPTION_LINES * FontStyle.TEXT_SMALL.lineHeight * Math.min(fontScale, TILE_FONT_SCALE);
  // The height is worked out, not measured: the square, the caption and three small paddings.
  // Whoever changes the text or spacing of the tiles has to adjust this sum as well.
  return { columns, size: sizes[size], height: sizes[size] + caption + 3 * Padding.SMALL };
}

type Props = {
  homeId: string;
  /** The kind of the items. */
  tabId: string;
  /** It is the tab on screen. */
  active: boolean;
  /** Of all that the home holds. */
  load: Load;
  scrollViewProps: PageScrollProps;
  /**
   * Goes on the content and not on the list itself, so that tiles can scroll through this strip.
   */
  topPadding: number;
  onItemDismiss: (item: TileRecord) => void;
  /**
   * Called from the footer, which exists only for the kinds in DEFAULT_SHORTCUTS.
   */
  onAddSuggestion: (pion: NewPion) => void;
};

/**
 * The id alone tells tiles apart, so two items with the same id in one list would clash.
 */
const keyOf = ({ id }: Pion) => `HorizontalRow_${id}`;

/**
 * The two callbacks stay in `props` and are passed straight on, one to the rows in the header and
 * one to the footer.
 */
function KindList({ homeId, tabId, active, load, scrollViewProps, topPadding, ...props }: Props) {
  const navigation = useNavigation<ScreenNavigation>();
  const content = useKindContent({ homeId, tabId, active });
  const { pions, homeTitle, viewSelector } = content;
  const { columns, size, height } = useTileGrid(viewSelector.view);

  // The function stays the same until the size, home title or navigation changes, so a redraw for
  // another reason, such as a new load state, gives the list no new renderer.
  const renderItem: RenderItem<Pion> = useCallback(
    ({ item }) => (
      <RowTile hideIcon data={item as TileRecord} size={size} homeTitle={homeTitle} navigation={navigation} />
    ),
    [size, homeTitle, navigation],
  );
  // The item is ignored, since one height holds for all. A new height makes a new function, which
  // is how the list can notice it.
  const getItemHeight = useCallback(() => height, [height]);

  // Turns ASC into DESC and anything else into ASC, so an order that was never set becomes
  // ascending on the first press. The result is stored per home and kind, not for all tabs at
  // once.
  const turnOrder = () => {
    const { ASC, DESC } = SortByDirections;
    const orderDirection = viewSelector.orderDirection === ASC ? DESC : ASC;
    dispatch(viewShortcut.updateOrderDirection({ homeId, pionType: tabId, orderDirection }));
  };

  // Includes the header that came with `scrollViewProps`, because the ListHeaderComponent set
  // below replaces that one. The notice and the rows are drawn even for an empty kind; the heading
  // and the sorting bar need at least one item.
  const header = (
    <>
      {scrollViewProps.ListHeaderComponent}
      <View style={styles.notice}>
        <LoadNotice load={load} hasContent={pions.length > 0} />
      </View>
      <SectionRows homeId={homeId} tabId={tabId} content={content} onItemDismiss={props.onItemDismiss} />
      {pions.length > 0 && (
        <SectionHeader
          id={INFORMATION_TAB_SECTIONS.ALL}
          title={t(`informationScreen.pions.${tabId}.all` as TextKey)}
          icon={PION_ICONS[tabId]?.free}
          containerStyle={styles.heading}
        />
      )}
      {pions.length > 0 && content.showViewSelectors && (
        <TabSorting
          selected={viewSelector.view}
          orderDirection={viewSelector.orderDirection}
          orderBy={viewSelector.orderBy as SortByType}
          modes={INFORMATION_MODES}
          onViewModeChange={(view) =>
            dispatch(viewShortcut.updateViewMode({ homeId, pionType: tabId, view }))
          }
          onChangeOrderDirection={turnOrder}
        />
      )}
    </>
  );

  // `scrollViewProps` is spread first, so the props after it win. Moved to the end, it could
  // replace the header and the content style that are set here.
  return (
    <MasonryList
      {...scrollViewProps}
      testID={`PionInformationSectionList#${tabId}`}
      data={pions}
      keyExtractor={keyOf}
      renderItem={renderItem}
      numColumns={columns}
      getItemHeight={getItemHeight}
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={header}
      ListHeaderComponentStyle={styles.fromEdgeToEdge}
      ListFooterComponent={
        DEFAULT_SHORTCUTS.includes(tabId) ? (
          <KindSuggestions
            homeId={homeId}
            tabId={tabId}
            active={active}
            pions={pions}
            onAddSuggestion={props.onAddSuggestion}
          />
        ) : null
      }
      ListFooterComponentStyle={styles.fromEdgeToEdge}
      contentContainerStyle={[styles.content, { paddingTop: topPadding }]}
    />
  );
}

/** What a home holds of one kind: rows of what matters now, all of it, and what it still lacks. */
export const PionInformationSectionList = lazyPage(KindList);

/**
 * The negative margins of `fromEdgeToEdge` undo the side paddings of `content`, so header and
 * footer span the full width. With a small padding of 8, the tiles are inset by 8 on the left and
 * 16 on the right, and the header is pulled out by the same 8 and 16. Change one pair and the
 * other has to follow.
 */
const styles = StyleSheet.create({
  // With the left margin that a tile has, they stand in the middle.
  content: {
    paddingLeft: Padding.SMALL,
    paddingRight: 2 * Padding.SMALL,
    paddingBottom: ROOM_FOR_BUTTON,
  },
  fromEdgeToEdge: { marginLeft: -Padding.SMALL, marginRight: -2 * Padding.SMALL },
  notice: { marginHorizontal: 2 * Padding.SMALL },
  heading: { paddingHorizontal: 2 * Padding.SMALL, marginBottom: Padding.SMALL },
});
