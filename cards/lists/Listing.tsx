/*
 * Turns an immutable list of folders into a scrolling list, laid out according to `viewMode`. The
 * mode selects the card component, the matching placeholder and, by its column count, either
 * `MasonryList` or `LongList`; both receive the same props object. Paging runs beside this: the
 * view's layout, the content's size and the end of a scroll are reported to `usePagesOnDemand`,
 * which holds `fetchMore`. The preview of a selected folder and the spinner are laid over the
 * list.
 */
import type { List } from 'immutable';
import { type ComponentType, type ReactElement, type Ref, useCallback, useMemo } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MiniCardsViewMode } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import type { ImmutableCard } from '@/data/records';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { useLatest } from '@/ui/hooks/useLatest';
import { useListWidth } from '@/ui/layers/useFrame';
import { LongList } from '@/ui/lists/LongList';
import { MasonryList } from '@/ui/lists/MasonryList';
import type { ListProps, LongListHandle, RenderItem } from '@/ui/lists/types';
import { usePagesOnDemand } from '@/ui/lists/usePagesOnDemand';
import {
  getCardHeight,
  getCardPreviewPosition,
  getContentContainerStyle,
  isMicrocardsGrid,
} from '@/ui/looks/cardLayout';
import { Color, Padding } from '@/ui/tokens';
import { CardPreview, type CardPreviewProps } from './CardPreview';
import {
  CARD_PLACEHOLDER_TYPES,
  type CardPlaceholderType,
  CreateCardPlaceholder,
  type CreateNewItem,
} from './CreateCardPlaceholder';
import { LargeCard } from './LargeCard';
import { ListCardItem } from './ListCardItem';
import { MicroCard } from './MicroCard';
import { MiniCard } from './MiniCard';
import type { CardViewProps } from './parts/cardParts';

/**
 * `columns` is left out for layouts of one column, and its absence is what selects `LongList`.
 */
type Layout = { Card: ComponentType<CardViewProps>; placeholder: CardPlaceholderType; columns?: number };

/**
 * Keyed by plain strings, so the compiler doesn't catch an unknown mode. The lookups below check
 * for a missing entry themselves.
 */
const LAYOUTS: Record<string, Layout> = {
  [MiniCardsViewMode.LIST]: { Card: ListCardItem, placeholder: CARD_PLACEHOLDER_TYPES.TINYCARD },
  [MiniCardsViewMode.LARGE]: { Card: LargeCard, placeholder: CARD_PLACEHOLDER_TYPES.LARGE },
  [MiniCardsViewMode.GRID]: { Card: MiniCard, placeholder: CARD_PLACEHOLDER_TYPES.MINICARD, columns: 2 },
  [MiniCardsViewMode.MICROCARDS]: {
    Card: MicroCard,
    placeholder: CARD_PLACEHOLDER_TYPES.MICROCARD,
    columns: 4,
  },
};

export type ListingItem = ImmutableCard | TypedMap<CreateNewItem>;

type Props = Pick<CardPreviewProps, 'onPressCardPreviewCancel' | 'onPressCardPreviewConfirm' | 'copyPion'> & {
  data: List<ListingItem>;
  viewMode: string;
  /** There are more pages. One is asked for when the list comes to rest, or while it does not fill its place. */
  hasMore?: boolean;
  fetchMore?: () => void;
  isLoading?: boolean;
  onCardPress?: CardViewProps['onPress'];
  /** Without it nothing in `data` stands for a new folder. */
  onAddNewPress?: () => void;
  /** Shows the question whether it is the right folder. */
  selectedCard?: ImmutableCard | null;
  /**
   * This and the next two are called as plain functions while `Listing` renders, not mounted as
   * components. A hook used inside one would count as a hook of `Listing`.
   */
  renderHeader?: () => ReactElement | null;
  renderFooter?: () => ReactElement | null;
  renderEmptyList?: () => ReactElement | null;
  onScrollStart?: () => void;
  onScrollRest?: () => void;
  onContentSizeChange?: (width: number, height: number) => void;
  /** Of a tab, or other settings of the scroll view. */
  scrollViewProps?: Partial<ListProps<ListingItem>>;
  contentContainerStyle?: ViewStyle;
  style?: StyleProp<ViewStyle>;
  showSpinner?: boolean;
  spinnerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<LongListHandle>;
};

/**
 * A real folder has no such field, so `get` gives undefined and the answer is false.
 */
const isCreateNew = (item: ListingItem): item is TypedMap<CreateNewItem> =>
  Boolean((item as TypedMap<CreateNewItem>).get('createNewPlaceholder'));

/** By which the list's `scrollToItem` knows it. */
export const keyOf = (item: ListingItem) =>
  isCreateNew(item) ? 'createNew' : `${item.get('title')}:${item.get('id')}`;

/** Folders in one of the four layouts. Every list of folders in the app is drawn by it. */
export function Listing({
  data,
  viewMode,
  hasMore = false,
  fetchMore,
  isLoading = false,
  onCardPress,
  onAddNewPress,
  selectedCard,
  copyPion,
  onPressCardPreviewCancel,
  onPressCardPreviewConfirm,
  renderHeader,
  renderFooter,
  renderEmptyList,
  onScrollStart,
  onScrollRest,
  onContentSizeChange,
  scrollViewProps,
  contentContainerStyle,
  style,
  showSpinner = false,
  spinnerStyle,
  ref,
}: Props) {
  const width = useListWidth();
  const { imageSizes } = useCardMeasures();
  const items = useMemo(() => data.toArray(), [data]);
  // Cards receive this wrapper instead of `onCardPress` itself, so `renderItem` doesn't list the
  // caller's handler among its dependencies.
  const press = useLatest((...pressed: Parameters<NonNullable<CardViewProps['onPress']>>) =>
    onCardPress?.(...pressed),
  );
  const addNew = useLatest(() => onAddNewPress?.());
  // Reduced to a boolean because `renderItem` needs to know just whether there is a handler. A
  // caller passing a new function on each render doesn't change this value.
  const offersNew = Boolean(onAddNewPress);
  // `count` is the length of `data`, so a "new folder" item in it is counted too.
  const pages = usePagesOnDemand({ count: items.length, hasMore, isLoading, fetchMore });

  const renderItem: RenderItem<ListingItem> = useCallback(
    ({ item, column }) => {
      const layout = LAYOUTS[viewMode];
      if (!layout) return null;
      const { Card, placeholder } = layout;
      // Past this line the item is known to be the placeholder. It draws nothing when there is no
      // `onAddNewPress`.
      if (!isCreateNew(item)) return <Card card={item} column={column} onPress={press} />;
      return offersNew ? <CreateCardPlaceholder card={item} type={placeholder} onPress={addNew} /> : null;
    },
    [viewMode, offersNew, press, addNew],
  );

  // Lets `MasonryList` know heights from the image data. The sizes must be those the card draws
  // with: `MICROCARDS` for the four-column grid, `DEFAULT` for the other. A placeholder has no
  // picture and is measured with null.
  const getItemHeight = useCallback(
    (item: ListingItem) => {
      const image = isCreateNew(item) ? null : toPlain(item.get('image'));
      return getCardHeight({ image }, imageSizes[isMicrocardsGrid(viewMode) ? 'MICROCARDS' : 'DEFAULT']);
    },
    [viewMode, imageSizes],
  );

  // A style from the caller replaces the computed one entirely; the two are not merged.
  const content = contentContainerStyle ?? getContentContainerStyle(viewMode, width);
  const inset = content.paddingHorizontal ?? 0;
  // Negative margins cancel the content's side padding, so header and footer span the full width.
  // A padding for one side goes before `paddingHorizontal`: with `paddingLeft` 4 and
  // `paddingHorizontal` 12 the margins are -4 and -12. The paddings have to be numeric for this.
  const fromEdgeToEdge = {
    marginLeft: -Number(content.paddingLeft ?? inset),
    marginRight: -Number(content.paddingRight ?? inset),
  };
  // Order matters. `scrollViewProps` may change `keyboardDismissMode`, but the entries after it
  // win, which keeps the data, keys and paging callbacks in place. `ref` and `style` are combined
  // with it by hand.
  const list: ListProps<ListingItem> & { data: ListingItem[]; renderItem: RenderItem<ListingItem> } = {
    keyboardDismissMode: 'on-drag',
    ...scrollViewProps,
    ref: ref ?? scrollViewProps?.ref,
    data: items,
    renderItem,
    keyExtractor: keyOf,
    ListHeaderComponent: renderHeader?.(),
    ListHeaderComponentStyle: fromEdgeToEdge,
    ListFooterComponent: renderFooter?.(),
    ListFooterComponentStyle: fromEdgeToEdge,
    ListEmptyComponent: renderEmptyList?.(),
    contentContainerStyle: content,
    style: [styles.list, scrollViewProps?.style, style],
    onScrollStart,
    // The caller hears of the rest first, then the next page is considered.
    onScrollRest: () => {
      onScrollRest?.();
      pages.askAtRest();
    },
    onContentSizeChange: (...size) => {
      onContentSizeChange?.(...size);
      pages.measureContent(...size);
    },
  };
  // 2 or 4 for the grids, undefined otherwise. The mode is also the list's key below, so switching
  // layouts mounts a fresh list, even from one grid to the other.
  const columns = LAYOUTS[viewMode]?.columns;

  return (
    <View style={styles.list} onLayout={pages.measureView}>
      {columns ? (
        <MasonryList key={viewMode} {...list} numColumns={columns} getItemHeight={getItemHeight} />
      ) : (
        <LongList key={viewMode} {...list} />
      )}
      {selectedCard && (
        <CardPreview
          key={`${viewMode}:${selectedCard.get('id')}`}
          card={selectedCard}
          copyPion={copyPion}
          onPressCardPreviewCancel={onPressCardPreviewCancel}
          onPressCardPreviewConfirm={onPressCardPreviewConfirm}
          containerStyle={getCardPreviewPosition(0, viewMode, width)}
        />
      )}
      {showSpinner && isLoading && (
        <ActivityIndicator
          size="large"
          color={Color.BLACK_30}
          aria-label={t('controls.loading')}
          style={[styles.spinner, spinnerStyle]}
        />
      )}
    </View>
  );
}

/**
 * The spinner floats over the end of the list and lets touches through, so scrolling goes on while
 * a page loads.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  spinner: { position: 'absolute', left: 0, right: 0, bottom: 2 * Padding.SMALL, pointerEvents: 'none' },
});
