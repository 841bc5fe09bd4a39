import type { FlashListProps } from '@shopify/flash-list';
import type { ReactElement, ReactNode, Ref } from 'react';
import type { ScrollView, ScrollViewProps, StyleProp, ViewStyle } from 'react-native';

export type LongListHandle = {
  /**
   * Brings the item's top to `viewOffset` below the list's. Call it once: it waits until the list is laid out and in
   * sight. An unknown key does nothing.
   */
  scrollToItem: (key: string, options?: { viewOffset?: number; animated?: boolean }) => void;
  scrollToOffset: (to: { offset: number; animated?: boolean }) => void;
  /** Where the line of this index lies, from the top of what is in sight. Estimated while it was never mounted. */
  getItemBox: (index: number) => { top: number; height: number } | undefined;
  /** How far the item's top lies below that of the content. Estimated while it was never mounted. */
  getItemOffset: (key: string) => number | undefined;
  scrollBy: (distance: number) => void;
  /** The list's own scroll view. */
  getScrollResponder: () => ScrollView | null;
  getScrollableNode: () => unknown;
};

/** What all long lists take. A tab's `scrollViewProps` fit, and `onScroll` may be an `Animated.event`. */
export type ListProps<Item> = Omit<
  ScrollViewProps,
  'children' | 'horizontal' | 'onLayout' | 'maintainVisibleContentPosition'
> &
  Pick<FlashListProps<Item>, 'onEndReached' | 'onEndReachedThreshold'> & {
    /** Unique, and the same for as long as the item lives. */
    keyExtractor: (item: Item) => string;
    /** Lies above the cells, where it reaches over them, unless its style gives a `zIndex`. */
    ListHeaderComponent?: ReactElement | null;
    ListHeaderComponentStyle?: StyleProp<ViewStyle>;
    ListFooterComponent?: ReactElement | null;
    ListFooterComponentStyle?: StyleProp<ViewStyle>;
    ListEmptyComponent?: ReactElement | null;
    /** The room to keep free between a focused field and the keyboard, as far as the content reaches. */
    keyboardGap?: number;
    /** Cells have found their place, or were pushed to another by the header, which may leave the content's size. */
    onArranged?: () => void;
    /** The person began to scroll. */
    onScrollStart?: () => void;
    /** The list has stopped: the moment to ask for more. A browser sends no drag or momentum events. */
    onScrollRest?: () => void;
    ref?: Ref<LongListHandle>;
  };

/** Another function draws every mounted cell again: keep it with `useCallback`. */
export type RenderItem<Item> = (cell: { item: Item; column: number }) => ReactNode;
