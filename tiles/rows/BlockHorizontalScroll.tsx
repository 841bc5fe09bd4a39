import { NavigationContext } from '@react-navigation/native';
import { use, useMemo, useState } from 'react';
import {
  FlatList,
  LayoutAnimation,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useSelector } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getShortcutPlatesSize } from '@/data/information/selectors';
import { START_TAB_SECTIONS } from '@/data/quickStart/constants';
import { getSectionPlatesSize } from '@/data/quickStart/selectors';
import { getSquarePlateSize } from '@/data/tiles';
import { letMouseDrag } from '@/platform/input/scrolling';
import { useLatest } from '@/ui/hooks/useLatest';
import { Padding } from '@/ui/tokens';
import { RING_ROOM } from '../frame/measures';
import type { TileRecord } from '../frame/types';
import { RowTile, rowStyles } from './RowTile';
import { ShowMoreSquarePlate } from './ShowMoreSquarePlate';

export type BlockHorizontalScrollProps = {
  data?: readonly TileRecord[];
  sectionId: string;
  homeId?: string | null;
  /** The row stands under a shortcut of the Files tab, which has a tile size of its own. */
  pionType?: PionType;
  /** The side of a tile, in place of the section's own. */
  size?: number;
  /** Ends the row with a tile that shows more. Callers give the section's id. */
  footer?: string;
  homeTitle?: string;
  /** Gives the tiles a button that takes them off the row. */
  onItemDismiss?: (item: TileRecord) => void;
  /** Takes the place of what a tile opens. Only a home's pictures hand themselves over. */
  onItemPress?: (item?: TileRecord) => void;
  hideIcon?: boolean;
  hideTag?: boolean;
  navigation?: ScreenNavigation;
  contentContainerStyle?: StyleProp<ViewStyle>;
  squarePlateStyle?: StyleProp<ViewStyle>;
  /** Draws all tiles of the first page, where a list inside a list would fail. */
  withScrollViewReplication?: boolean;
};

const PAGE_SIZE = 10;
const CLOSING_UP = { ...LayoutAnimation.Presets.easeInEaseOut, duration: 200 };

const keyOf = ({ id, sortingType }: TileRecord) => `HorizontalRow_${id ?? sortingType}`;

/** What the caller gave, less what stands behind a summary and what was dismissed since. New data starts afresh. */
function useItems(data: readonly TileRecord[]) {
  const [dismissed, setDismissed] = useState({ from: data, keys: [] as string[] });
  const gone = dismissed.from === data ? dismissed.keys : EMPTY_ARRAY;
  const items = useMemo(
    () => data.filter((item) => !item.hidden && !gone.includes(keyOf(item))),
    [data, gone],
  );
  const dismiss = (item: TileRecord) =>
    setDismissed(({ from, keys }) => ({ from: data, keys: [...(from === data ? keys : []), keyOf(item)] }));
  return { items, dismiss };
}

/** The step that was chosen for the section, or for the shortcut that the row stands under. */
const useSectionSize = ({ homeId, pionType, sectionId }: BlockHorizontalScrollProps) =>
  getSquarePlateSize(
    useSelector((state: RootState) =>
      pionType
        ? getShortcutPlatesSize(state, homeId, pionType, sectionId)
        : getSectionPlatesSize(state, homeId, sectionId),
    ),
  );

/** A section's items as tiles in a row, ten at a time. */
export function BlockHorizontalScroll(props: BlockHorizontalScrollProps) {
  const { data = EMPTY_ARRAY, sectionId, footer, homeTitle = '', onItemDismiss, onItemPress } = props;
  const ownNavigation = use(NavigationContext) as ScreenNavigation | undefined;
  const navigation = props.navigation ?? ownNavigation;
  const sectionSize = useSectionSize(props);
  const size = props.size ?? sectionSize;
  const { items, dismiss } = useItems(data);
  const [pages, setPages] = useState(1);
  const shown = items.slice(0, pages * PAGE_SIZE);
  const isWhatsNew = sectionId === START_TAB_SECTIONS.WHATS_NEW;

  const onDismiss = useLatest((item: TileRecord) => {
    LayoutAnimation.configureNext(CLOSING_UP);
    dismiss(item);
    // The row closes up first, however long the caller takes.
    setTimeout(() => onItemDismiss?.(item));
  });
  const onPress = useLatest((item?: TileRecord) => onItemPress?.(item));
  const showMore = () => {
    LayoutAnimation.configureNext(CLOSING_UP);
    setPages(pages + 1);
  };

  if (!navigation) return null;

  // Each of these stays the same from one drawing to the next, so that one changed item redraws one tile.
  const look = {
    size,
    homeTitle,
    navigation,
    hideIcon: Boolean(props.hideIcon || props.pionType),
    hideTag: props.hideTag,
    hideBadge: sectionId === START_TAB_SECTIONS.RECENT,
    fromWhatsNew: isWhatsNew,
    containerStyle: props.squarePlateStyle,
    onDismiss: onItemDismiss && onDismiss,
    onPress: onItemPress && onPress,
  };
  const scroll: ScrollViewProps = {
    horizontal: true,
    nestedScrollEnabled: true,
    showsHorizontalScrollIndicator: false,
    overScrollMode: 'never',
    style: styles.row,
    contentContainerStyle: [styles.content, props.contentContainerStyle],
  };

  if (props.withScrollViewReplication) {
    return (
      <ScrollView {...scroll} ref={letMouseDrag}>
        {shown.map((item) => (
          <RowTile key={keyOf(item)} data={item} {...look} />
        ))}
      </ScrollView>
    );
  }

  const length = Padding.SMALL + size;
  const hasMore = footer && shown.length < items.length;
  return (
    <FlatList
      {...scroll}
      ref={letMouseDrag}
      key={`HorizontalBlock:${sectionId}`}
      data={shown}
      keyExtractor={keyOf}
      renderItem={({ item }) => <RowTile data={item} {...look} />}
      getItemLayout={(_, index) => ({ length, offset: index * length, index })}
      initialNumToRender={PAGE_SIZE}
      maxToRenderPerBatch={PAGE_SIZE}
      ListFooterComponent={
        hasMore ? (
          <ShowMoreSquarePlate
            size={size}
            onPress={showMore}
            containerStyle={[rowStyles.tile, props.squarePlateStyle]}
            bottomText={
              isWhatsNew
                ? t('quickStartScreen.pagination', { shown: shown.length, total: items.length })
                : undefined
            }
          />
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  row: { marginTop: -RING_ROOM },
  content: { paddingTop: RING_ROOM, paddingRight: Padding.SMALL },
});
