import { AnimatedFlashList, type FlashList, type FlashListProps, useLayoutState } from '@shopify/flash-list';
import { type ReactNode, use, useCallback, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { keepReadingOrder } from '@/platform/input/scrolling';
import { SavedTexts } from '@/ui/hooks/useEditing';
import type { ListProps, RenderItem } from '../types';
import { Cell, ColumnContext, ListContext } from './Cell';
import { Scroller } from './Scroller';
import { useListHandle } from './useListHandle';

// The animated form has lost the type of its items.
const List = AnimatedFlashList as unknown as typeof FlashList;

/** On, it scrolls away from an item that is added at the top, and fights a header that folds. */
const NO_ANCHOR = { disabled: true };

type Props<Item> = ListProps<Item> &
  Pick<FlashListProps<Item>, 'masonry' | 'numColumns' | 'optimizeItemArrangement' | 'getItemType'> & {
    data: readonly Item[];
    renderItem: RenderItem<Item>;
    /** Of each cell. Without them a cell is as high as its content. */
    heights?: readonly number[];
  };

type Arrangement = Pick<Props<unknown>, 'numColumns' | 'heights'>;

/** Whether the cells that were there have other sizes now. Cells that come or go at the end change none. */
const isRearranged = (before: Arrangement, now: Arrangement) =>
  before.numColumns !== now.numColumns ||
  before.heights?.some((height, index) => height !== (now.heights?.[index] ?? height));

function Content<Item>({ item, renderItem }: { item: Item; renderItem: RenderItem<Item> }) {
  return renderItem({ item, column: use(ColumnContext) });
}

/** Tells the list when it has pushed the cells up or down, which the list does not notice by itself. */
function Header({ children }: { children: ReactNode }) {
  const [, setHeight] = useLayoutState(0);
  return <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>;
}

/** FlashList, set up once for all the long lists. */
export function VirtualList<Item>({
  renderItem,
  heights,
  ListHeaderComponent: header,
  ListHeaderComponentStyle: headerStyle,
  onArranged,
  ref,
  ...props
}: Props<Item>) {
  const { data, keyExtractor, masonry = false, numColumns } = props;
  const [mounted] = useState(() => new Map<View, number>());
  const [savedTexts] = useState(() => new Map());
  const cells = useMemo(() => ({ mounted, heights, earlierOnTop: masonry }), [mounted, heights, masonry]);
  const handled = useListHandle<Item>(ref, (key) => data.findIndex((item) => keyExtractor(item) === key));
  const keyOf = useRef(keyExtractor);
  keyOf.current = keyExtractor;

  // The list remembers heights by index. Left to find the wrong ones as it scrolls, it would shuffle the columns at each.
  const arrangement = useRef<Arrangement>({ numColumns, heights });
  if (isRearranged(arrangement.current, { numColumns, heights }))
    handled.ref.current?.clearLayoutCacheOnUpdate();
  arrangement.current = { numColumns, heights };

  // Only the box is reused. Without the key, what is typed or folded in one item would pass to the next in that box.
  const renderContent = useCallback(
    ({ item }: { item: Item }) => <Content key={keyOf.current(item)} item={item} renderItem={renderItem} />,
    [renderItem],
  );

  return (
    <SavedTexts value={savedTexts}>
      <ListContext value={cells}>
        <List
          keyboardShouldPersistTaps="handled"
          overScrollMode="never"
          {...props}
          {...handled}
          renderItem={renderContent}
          renderScrollComponent={Scroller}
          CellRendererComponent={Cell}
          ListHeaderComponent={header && <Header>{header}</Header>}
          ListHeaderComponentStyle={[{ zIndex: data.length }, headerStyle]}
          maintainVisibleContentPosition={NO_ANCHOR}
          maxItemsInRecyclePool={0}
          onCommitLayoutEffect={() => {
            keepReadingOrder(mounted);
            onArranged?.();
          }}
        />
      </ListContext>
    </SavedTexts>
  );
}
