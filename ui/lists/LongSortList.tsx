import {
  cloneElement,
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { useLatest } from '@/ui/hooks/useLatest';
import { SortItem } from './parts/SortItem';
import { useRowDrag } from './parts/useRowDrag';
import { SectionedList } from './SectionedList';
import type { ListProps, LongListHandle } from './types';

/** A row that can be moved calls `lift` when it is held. `isActive`: this is its copy, which follows the finger. */
export type RenderSortRow<Item> = (row: { item: Item; lift?: () => void; isActive?: boolean }) => ReactNode;

type Props<Item> = ListProps<Item> & {
  data: readonly Item[];
  /** Keep it, and `keyExtractor` and `getLabel`, the same function. */
  renderItem: RenderSortRow<Item>;
  /** A row's name, for "Move …" in a screen reader. */
  getLabel: (item: Item) => string;
  /** The new order, which must come back as `data`. Not called for a row that is dropped where it was. */
  onReorder: (data: Item[]) => void;
  /** These follow `data` in this order, and cannot be moved. */
  divider?: ReactElement;
  fixedData?: readonly Item[];
};

type Order = {
  keys: readonly string[];
  liftedKey?: string;
  lift: (key: string) => void;
  move: (key: string, to: number) => void;
};
const OrderContext = createContext<Order>({ keys: [], lift: () => {}, move: () => {} });

function withMoved<Item>(data: readonly Item[], from: number, to: number) {
  const others = [...data];
  others.splice(to, 0, ...others.splice(from, 1));
  return others;
}

type RowProps<Item> = { item: Item; itemKey: string; label: string; render: RenderSortRow<Item> };

function MovableRow<Item>({ item, itemKey, label, render }: RowProps<Item>) {
  const { keys, liftedKey, lift, move } = use(OrderContext);
  const liftRow = useCallback(() => lift(itemKey), [lift, itemKey]);
  const renderItem = useCallback(() => render({ item, lift: liftRow }), [render, item, liftRow]);
  return (
    <View collapsable={false} style={itemKey === liftedKey && styles.gap}>
      <SortItem
        {...{ item, itemKey, label }}
        index={keys.indexOf(itemKey)}
        count={keys.length}
        columns={1}
        isActive={false}
        byGrip={false}
        renderItem={renderItem}
        onMove={move}
      />
    </View>
  );
}

/** A long list whose rows can be put in another order: by holding and dragging, by the arrow keys, by a screen reader. */
export function LongSortList<Item>({
  data,
  renderItem,
  getLabel,
  onReorder,
  divider,
  fixedData = EMPTY_ARRAY,
  refreshControl,
  ref,
  ...props
}: Props<Item>) {
  const { keyExtractor } = props;
  const list = useRef<LongListHandle>(null);
  useImperativeHandle(ref, () => list.current as LongListHandle, []);

  // By key, since `data` may change during a drag.
  const keys = useMemo(() => data.map(keyExtractor), [data, keyExtractor]);
  const move = useLatest((key: string, to: number) => {
    const from = keys.indexOf(key);
    if (from >= 0 && from !== to) onReorder(withMoved(data, from, to));
  });
  const { lifted, top, lift, viewProps } = useRowDrag({ list, keys, onDrop: move });
  const liftedFrom = lifted ? keys.indexOf(lifted.key) : -1;
  const liftedItem = data[liftedFrom];

  const order = useMemo(
    () => ({ keys, liftedKey: lifted?.key, lift, move }),
    [keys, lifted?.key, lift, move],
  );
  const sections = [
    {
      key: 'movable',
      data: lifted && liftedFrom >= 0 ? withMoved(data, liftedFrom, lifted.index) : data,
      footer: divider,
    },
    { key: 'fixed', data: fixedData },
  ];

  const renderRow = useCallback(
    ({ item, sectionKey }: { item: Item; sectionKey: string }) =>
      sectionKey === 'fixed' ? (
        renderItem({ item })
      ) : (
        <MovableRow item={item} itemKey={keyExtractor(item)} label={getLabel(item)} render={renderItem} />
      ),
    [renderItem, keyExtractor, getLabel],
  );

  return (
    <View testID="LongSortList" {...viewProps} style={[styles.list, isWeb && lifted && SELECTS_NO_TEXT]}>
      <OrderContext value={order}>
        <SectionedList
          {...props}
          ref={list}
          sections={sections}
          renderItem={renderRow}
          scrollEnabled={isWeb || !lifted}
          refreshControl={refreshControl && cloneElement(refreshControl, { enabled: !lifted })}
        />
      </OrderContext>
      {liftedItem !== undefined && (
        <Animated.View aria-hidden style={[styles.copy, { transform: [{ translateY: top }] }]}>
          {renderItem({ item: liftedItem, isActive: true })}
        </Animated.View>
      )}
    </View>
  );
}

const SELECTS_NO_TEXT: object = { userSelect: 'none' };

const styles = StyleSheet.create({
  list: { flex: 1, overflow: 'hidden' },
  gap: { opacity: 0 },
  copy: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
});
