/*
 * A radio group that keeps its own mark: a press moves the mark to that segment and then reports
 * the segment's value. The owner sets where the mark begins but does not steer it afterwards.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * Labels serve as React keys and as names for a screen reader, so they must differ within one
 * switch.
 */
type Props<Value> = {
  options: readonly { value: Value; label: string; testID?: string }[];
  /** The index of the segment that is marked at first; none by default. */
  initial?: number;
  onPress?: (value: Value) => void;
  ref?: Ref<View>;
};

/** A few choices side by side on one track. */
export function SegmentedSwitch<Value>({ options, initial = -1, onPress, ref }: Props<Value>) {
  // `initial` is read at the first render only; a later change of the prop does not move the mark.
  const [marked, setMarked] = useState(initial);

  return (
    <View ref={ref} role="radiogroup" style={styles.track}>
      {options.map(({ value, label, testID }, index) => (
        <Touchable
          key={label}
          role="radio"
          label={label}
          aria-checked={index === marked}
          testID={testID}
          style={styles.touchArea}
          onPress={() => {
            // The mark moves whether or not anyone listens. Pressing the marked segment reports
            // its value once more.
            setMarked(index);
            onPress?.(value);
          }}
        >
          <View style={[styles.segment, index === marked && styles.marked]}>
            <Text allowFontScaling={false} style={index === marked ? styles.markedText : styles.text}>
              {label}
            </Text>
          </View>
        </Touchable>
      ))}
    </View>
  );
}

/**
 * Shared by the track and its segments, whose corners are a little tighter because they lie inside
 * it.
 */
const RADIUS = 10;
const INSET = Padding.TINY;

const styles = StyleSheet.create({
  track: { flexDirection: 'row', borderRadius: RADIUS, backgroundColor: Color.DEFAULT_BACKGROUND_2 },
  touchArea: { flex: 1, padding: INSET },
  segment: { ...CENTRED, height: 36, borderRadius: RADIUS - INSET / 2 },
  marked: { backgroundColor: Color.WHITE },
  text: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_70 },
  markedText: { ...FontStyle.TITLE_TINY, color: Color.BLACK_100 },
});
