import { createContext, type KeyboardEvent, memo, type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { revealFocus } from '@/platform/input/focus';

/** An item is at its place this long after it was given one. */
const PLACED = 120;

export type RenderSortItem<Item> = (info: { item: Item; index: number; isActive: boolean }) => ReactNode;

type Props<Item> = {
  item: Item;
  itemKey: string;
  label: string;
  index: number;
  count: number;
  columns: number;
  isActive: boolean;
  byGrip: boolean;
  renderItem: RenderSortItem<Item>;
  onMove: (key: string, to: number) => void;
};

/** The properties that make an item's grip the control by which keys and screen readers move the item. */
export const MoveControl = createContext<ViewProps>({});

function Cell<Item>(props: Props<Item>) {
  const { item, itemKey, label, index, count, columns, isActive, byGrip, renderItem, onMove } = props;
  const cell = useRef<View>(null);
  const grip = useRef<View>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new place may lie out of sight
  useEffect(() => {
    if (!isWeb) return;
    const timer = setTimeout(() => revealFocus(cell.current), PLACED);
    return () => clearTimeout(timer);
  }, [index]);

  const moveBy = (steps: number) => onMove(itemKey, Math.min(count - 1, Math.max(0, index + steps)));
  const moveByKey = (event: KeyboardEvent) => {
    const steps = {
      ArrowUp: -columns,
      ArrowDown: columns,
      ArrowLeft: -1,
      ArrowRight: 1,
      Home: -count,
      End: count,
    }[event.key];
    if (!steps) return;
    event.preventDefault();
    event.stopPropagation();
    moveBy(steps);
  };
  // A grip may be there only while its row is typed in, and would be gone before Tab reaches it.
  const moveFromWithin = (event: KeyboardEvent) => {
    if (grip.current && event.altKey && ['ArrowUp', 'ArrowDown'].includes(event.key)) moveByKey(event);
  };

  const inBrowser: object = { role: 'slider', tabIndex: 0, ref: grip, onKeyDown: moveByKey };
  const onPhone: ViewProps = {
    accessibilityActions: [
      ...(index > 0 ? [{ name: 'moveUp', label: t('controls.moveUp') }] : []),
      ...(index < count - 1 ? [{ name: 'moveDown', label: t('controls.moveDown') }] : []),
    ],
    onAccessibilityAction: ({ nativeEvent }) => moveBy(nativeEvent.actionName === 'moveUp' ? -1 : 1),
  };
  const control: ViewProps = {
    accessible: true,
    'aria-label': t('controls.move', { name: label }),
    'aria-valuemin': 1,
    'aria-valuemax': count,
    'aria-valuenow': index + 1,
    'aria-valuetext': t('controls.place', { place: index + 1, count }),
    ...(isWeb ? inBrowser : onPhone),
  };

  return (
    <View ref={cell} {...(isWeb && { onKeyDownCapture: moveFromWithin })}>
      <MoveControl value={control}>{renderItem({ item, index, isActive })}</MoveControl>
      {!byGrip && <View {...control} style={styles.control} />}
    </View>
  );
}

/** One item of a `DragSortList`. Where it has no grip, an unseen control over it serves keys and screen readers. */
export const SortItem = memo(Cell) as typeof Cell;

const styles = StyleSheet.create({
  control: { ...StyleSheet.absoluteFill, pointerEvents: 'none', outlineOffset: -2 },
});
