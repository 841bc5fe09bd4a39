import { useMemo } from 'react';
import { VirtualList } from './parts/VirtualList';
import type { ListProps, RenderItem } from './types';

type Props<Item> = ListProps<Item> & {
  data: readonly Item[];
  renderItem: RenderItem<Item>;
  numColumns: number;
  /** With the space below the item. Keep the function, as `renderItem`. */
  getItemHeight: (item: Item) => number;
};

/**
 * Columns of equal width. Each item goes to the shortest, and lies above those that follow it. Items that are all of
 * one height make a plain grid.
 */
export function MasonryList<Item>({ getItemHeight, ...props }: Props<Item>) {
  // Whole numbers, so that a cell measures what was expected of it.
  const heights = useMemo(
    () => props.data.map((item) => Math.round(getItemHeight(item))),
    [props.data, getItemHeight],
  );

  return (
    <VirtualList
      {...props}
      masonry
      heights={heights}
      // The list takes an unseen cell to be as high as others of its type, so cells do not shift when it comes to them.
      getItemType={(_, index) => heights[index]}
      // In a grid, the rounding to pixels must not decide which column is the shortest.
      optimizeItemArrangement={heights.some((height) => height !== heights[0])}
    />
  );
}
