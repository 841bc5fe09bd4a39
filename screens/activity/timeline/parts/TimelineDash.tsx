import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Color } from '@/ui/tokens';

export const DASH_VERTICAL_THICKNESS = 3;
const MIDDLE = DASH_VERTICAL_THICKNESS / 2;
const DASH_AND_GAP = [4, 3];

/** A piece of the line, in the middle of its parent: solid in the past, dashed in the future. `style` gives its height. */
export const TimelineDash = ({
  isFuture = false,
  style,
}: {
  isFuture?: boolean;
  style: StyleProp<ViewStyle>;
}) => (
  <View
    testID={isFuture ? 'DashedLine' : 'SolidLine'}
    style={[styles.line, !isFuture && styles.solid, style]}
  >
    {isFuture && (
      <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
        <Line
          x1={MIDDLE}
          x2={MIDDLE}
          y1={0}
          y2="100%"
          stroke={Color.VORLA_BRIGHT_SAND}
          strokeWidth={DASH_VERTICAL_THICKNESS}
          strokeDasharray={DASH_AND_GAP}
        />
      </Svg>
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { width: DASH_VERTICAL_THICKNESS, alignSelf: 'center', pointerEvents: 'none' },
  solid: { backgroundColor: Color.VORLA_BRIGHT_SAND },
});
