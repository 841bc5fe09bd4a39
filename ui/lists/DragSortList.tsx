import {
  createContext,
  type ReactNode,
  type Ref,
  use,
  useCallback,
  useImperativeHandle,
  useState,
} from 'react';
import { type ScrollView, type ScrollViewProps, View } from 'react-native';
import Animated, { useAnimatedRef, useSharedValue } from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import { listenToPresses, separateDragFromClick } from '@/platform/input/pointer';
import { HapticFeedback } from '@/ui/device/haptics';
import { useLatest } from '@/ui/hooks/useLatest';
import { type RenderSortItem, SortItem } from './parts/SortItem';

/** A finger that moves further than this before the item is lifted wants to scroll. A mouse never does. */
const FINGER_DRIFT = 8;
const ANY_DRIFT = Number.MAX_SAFE_INTEGER;
const SETTLE = 150;

type Props<Item> = Omit<ScrollViewProps, 'children'> & {
  data: Item[];
  keyExtractor: (item: Item) => string;
  /** Draws the lifted look too, while `isActive`. If it stays the same function, only changed items are drawn again. */
  renderItem: RenderSortItem<Item>;
  /** An item's name, for "Move …" in a screen reader. */
  getLabel: (item: Item) => string;
  /** The new order, which must come back as `data`. Not called for an item that is dropped where it was. */
  onReorder: (data: Item[]) => void;
  /** An item was lifted, or let go. A move by keys or screen reader is no drag. */
  onDragStart?: (item: Item) => void;
  onDragEnd?: (item: Item) => void;
  /** What lifts an item: holding it for so many milliseconds, or the `DragGrip` that it draws. Set once. */
  liftBy: number | 'grip';
  /** More than one make a grid, whose items share the width. */
  columns?: number;
  gap?: number;
  /** Nothing can be dragged, as while a row is typed in: there a long press selects text. */
  disabled?: boolean;
  /** The list scrolls when an item is dragged to its edge. */
  autoScroll?: boolean;
  /** These scroll with the items. What sticks out of the header lies behind them. */
  header?: ReactNode;
  footer?: ReactNode;
  ref?: Ref<ScrollView>;
};

/**
 * Draws the item of a key. The package hands items on in an effect, so a field in a row would be drawn with its old text
 * once after each letter. It only gets the keys therefore, and the items come with the owner's own update.
 */
const DrawItem = createContext<(key: string) => ReactNode>(() => null);
const Slot = ({ itemKey }: { itemKey: string }) => use(DrawItem)(itemKey);
const renderSlot = ({ item }: { item: string }) => <Slot itemKey={item} />;
const keyOfSlot = (key: string) => key;

/**
 * A scroll view of rows or tiles that can be put in another order: by dragging, by the arrow keys, by a screen reader.
 * Every item is mounted. A new one is mounted just after the owner's effects, so it must take the focus by itself.
 */
export function DragSortList<Item>({
  data,
  keyExtractor,
  renderItem,
  getLabel,
  onReorder,
  onDragStart,
  onDragEnd,
  liftBy,
  columns = 1,
  gap = 0,
  disabled = false,
  autoScroll = true,
  header,
  footer,
  ref,
  ...scroll
}: Props<Item>) {
  const byGrip = liftBy === 'grip';
  const scrollView = useAnimatedRef<Animated.ScrollView>();
  const [activeKey, setActiveKey] = useState<string>();
  const canLift = useSharedValue(true);
  const drift = useSharedValue(FINGER_DRIFT);
  useImperativeHandle(ref, () => scrollView.current as ScrollView, [scrollView]);

  const watchPresses = useCallback(
    (view: View | null) => {
      const stopClicks = separateDragFromClick(view);
      const stopPresses = listenToPresses(view, (source) => {
        // The gesture kit takes a held Space or Enter for a held finger.
        canLift.set(source === 'touch' || source === 'mouse');
        drift.set(source === 'mouse' ? ANY_DRIFT : FINGER_DRIFT);
      });
      return () => {
        stopClicks?.();
        stopPresses?.();
      };
    },
    [canLift, drift],
  );

  // By key, since `data` may have changed during a drag.
  const keys = data.map(keyExtractor);
  const find = (key: string) => data[keys.indexOf(key)];
  const move = useLatest((key: string, to: number) => {
    const item = find(key);
    if (item === undefined || data[to] === item) return;
    const others = data.filter((other) => other !== item);
    onReorder([...others.slice(0, to), item, ...others.slice(to)]);
  });
  const lift = ({ key }: { key: string }) => {
    const item = find(key);
    setActiveKey(key);
    HapticFeedback.trigger(byGrip ? undefined : 'impactLight');
    if (item !== undefined) onDragStart?.(item);
  };
  const drop = ({ key, toIndex }: { key: string; toIndex: number }) => {
    const item = find(key);
    setActiveKey(undefined);
    move(key, toIndex);
    if (item !== undefined) onDragEnd?.(item);
  };

  const drawItem = (key: string) => {
    const item = find(key);
    if (item === undefined) return null;
    return (
      <SortItem
        {...{ item, columns, byGrip, renderItem }}
        index={keys.indexOf(key)}
        itemKey={key}
        label={getLabel(item)}
        count={data.length}
        isActive={key === activeKey}
        onMove={move}
      />
    );
  };

  return (
    <Animated.ScrollView keyboardShouldPersistTaps="handled" {...scroll} ref={scrollView}>
      {header}
      <View ref={watchPresses} style={ABOVE_FOOTER}>
        <DrawItem value={drawItem}>
          <Sortable.Grid
            {...PLAIN_LOOK}
            data={keys}
            keyExtractor={keyOfSlot}
            renderItem={renderSlot}
            columns={columns}
            columnGap={gap}
            rowGap={gap}
            overDrag={columns > 1 ? 'both' : 'vertical'}
            sortEnabled={!disabled && canLift}
            customHandle={byGrip}
            dragActivationDelay={byGrip ? 0 : liftBy}
            dragActivationFailOffset={byGrip ? ANY_DRIFT : drift}
            scrollableRef={scrollView}
            autoScrollEnabled={autoScroll}
            onDragStart={lift}
            onDragEnd={drop}
          />
        </DrawItem>
      </View>
      {footer}
    </Animated.ScrollView>
  );
}

const ABOVE_FOOTER = { zIndex: 1 };

/** The items draw their own look, and slide only to make way for a dragged one: a row that is typed in must not lag. */
const PLAIN_LOOK = {
  activeItemScale: 1,
  activeItemShadowOpacity: 0,
  inactiveItemOpacity: 1,
  enableActiveItemSnap: false,
  activationAnimationDuration: SETTLE,
  dropAnimationDuration: SETTLE,
  itemEntering: null,
  itemExiting: null,
  itemsLayoutTransitionMode: 'reorder',
} as const;
