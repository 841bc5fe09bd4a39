import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { steppable } from '@/ui/buttons/steppable';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { tellPressed } from '@/ui/layers/doubleTap';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const ITEM_HEIGHT = 44;
const IN_VIEW = 5;
/** The items above the marked one. */
const MARGIN = ((IN_VIEW - 1) / 2) * ITEM_HEIGHT;
/** So many items on either side of the mark are drawn: enough for a fling, and few of a thousand years. */
const DRAWN = 15;

export type ColumnItem = { value: number; label: string | number };

/** The whole numbers from `first` to `last`. */
export const numberItems = (first: number, last: number): ColumnItem[] =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ value: first + index, label: first + index }));

type Props = {
  /** Its name for a screen reader. */
  label?: string;
  /** Their values count upwards by one. */
  items: readonly ColumnItem[];
  value: number;
  onChange: (value: number) => void;
};

/** A wheel of values. It reports where it comes to rest, not what it passes on the way. */
export function ValueColumn({ label, items, value, onChange }: Props) {
  const min = items[0]?.value ?? 0;
  const within = (index: number) => Math.max(0, Math.min(items.length - 1, Math.round(index) || 0));
  const selected = within(value - min);
  const [marked, setMarked] = useState(selected);
  const column = useRef<View>(null);
  const start = useRef({ x: 0, y: selected * ITEM_HEIGHT }).current;

  const turnTo = (index: number, animated = true) =>
    scroll.ref.current?.scrollTo({ y: index * ITEM_HEIGHT, animated });
  const choose = (index: number) => {
    turnTo(index);
    if (min + index !== value) onChange(min + index);
  };
  const scroll = useScrollRest({
    restsAtTouchElsewhere: true,
    onMove: (offset) => setMarked(within(offset / ITEM_HEIGHT)),
    onRest: (offset) => choose(within(offset / ITEM_HEIGHT)),
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, since a browser knows no `contentOffset`
  useLayoutEffect(() => turnTo(selected, false), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the wheel follows its value
  useEffect(() => turnTo(selected), [selected]);

  const firstDrawn = Math.max(0, marked - DRAWN);
  const text = String(items[selected]?.label ?? '');

  return (
    <View
      ref={column}
      style={styles.column}
      {...steppable('spinbutton', {
        label,
        min,
        max: min + items.length - 1,
        now: min + selected,
        text,
        onChange,
      })}
    >
      <View style={styles.mark} />
      <ScrollView
        {...scroll}
        aria-hidden
        tabIndex={-1}
        testID="ValueColumn"
        contentOffset={start}
        contentContainerStyle={{ height: items.length * ITEM_HEIGHT + 2 * MARGIN }}
        snapToInterval={ITEM_HEIGHT}
        nestedScrollEnabled
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
      >
        {items.slice(firstDrawn, marked + DRAWN + 1).map((item) => {
          const index = item.value - min;
          return (
            <Pressable
              key={item.value}
              tabIndex={-1}
              onPress={() => {
                tellPressed(column.current); // the next value slides under the finger, and may be pressed at once
                choose(index);
              }}
              style={[styles.item, { top: MARGIN + index * ITEM_HEIGHT }]}
            >
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1.2}
                style={[styles.text, index === marked && styles.markedText]}
              >
                {item.label}
              </Text>
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, maxWidth: '33.33%', height: IN_VIEW * ITEM_HEIGHT, borderRadius: 10 },
  mark: {
    position: 'absolute',
    top: MARGIN,
    left: Padding.TINY,
    right: Padding.TINY,
    height: ITEM_HEIGHT,
    borderRadius: 10,
    backgroundColor: Color.DEFAULT_BACKGROUND_2,
  },
  item: { position: 'absolute', left: 0, right: 0, height: ITEM_HEIGHT, justifyContent: 'center' },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_60, textAlign: 'center', userSelect: 'none' },
  markedText: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
});
