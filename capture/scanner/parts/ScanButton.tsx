/*
 * Draws a round shutter whose ring fills as `progress` grows. A white circle is the track, and a
 * coloured one over it shows the part reached as a single dash. Both share the measures in `RING`,
 * so they cover each other exactly.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CENTRED, Color, Padding } from '@/ui/tokens';
import { ShutterGlass } from '../../camera/Shutter';

const DIAMETER = 8 * Padding.SMALL;
const LINE_WIDTH = 4;
/**
 * A stroke lies half inside and half outside its radius, so the radius leaves room for it. With a
 * diameter of 80, r is 38 and the outer edge falls at 38 + 2 = 40, just inside the drawing.
 */
const RING = {
  cx: DIAMETER / 2,
  cy: DIAMETER / 2,
  r: (DIAMETER - LINE_WIDTH) / 2,
  strokeWidth: LINE_WIDTH,
  fill: 'none',
};
/**
 * The full way round the ring. At a progress of 0.25 the dash covers a quarter of it, and the gap,
 * a whole round long, keeps a second dash from appearing. The turn by -90 degrees starts the dash
 * at the top instead of the right.
 */
const LENGTH = 2 * Math.PI * RING.r;

/**
 * At 0 the coloured circle is left out, since its round line ends could still show as a dot.
 */
type Props = {
  /** From 0 to 1: how soon the page is captured without a press. */
  progress?: number;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The shutter for documents. */
export const ScanButton = ({ progress = 0, disabled, onPress, style }: Props) => (
  <Touchable
    label={t('scan.scanButtonLabel')}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, style]}
  >
    <Svg width={DIAMETER} height={DIAMETER} style={styles.ring}>
      <Circle {...RING} stroke={Color.WHITE} />
      {progress > 0 && (
        <Circle
          {...RING}
          stroke={Color.SELECTOR}
          strokeLinecap="round"
          strokeDasharray={[progress * LENGTH, LENGTH]}
          transform={`rotate(-90 ${RING.cx} ${RING.cy})`}
        />
      )}
    </Svg>
    <ShutterGlass />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { ...CENTRED, width: DIAMETER, height: DIAMETER },
  ring: { position: 'absolute' },
});
