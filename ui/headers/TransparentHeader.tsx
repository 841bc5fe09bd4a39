import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { usePageWidth } from '@/ui/layers/useFrame';
import { Color, NAVIGATION_BAR_HEIGHT, Padding, TOP_BAR_HEIGHT } from '@/ui/tokens';
import { OUT_OF_SIGHT, OVER_THE_TOP, SLOTS_APART } from './parts/looks';
import { type BarProps, EmptySide, Middle, titleElement } from './parts/slots';

const TOP_SHADOW = require('@/src/images/elements/shadows/top_section.png');

type Props = BarProps & {
  withShadow?: boolean;
  /** The room that each side has beside a title. */
  sideWidth?: number;
  backgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  barStyles?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The bar of editors and lists. It lies over the content, which leaves `NAVIGATION_BAR_HEIGHT` free for it. */
export function TransparentHeader({
  title,
  left,
  right,
  withShadow = true,
  sideWidth,
  backgroundColor = Color.TRANSPARENT,
  containerStyle,
  barStyles,
  hidden = false,
  testID = 'TransparentHeader',
}: Props) {
  const width = usePageWidth();
  // Both sides are equally wide, so that the title stays in the middle. A short one leaves them more room.
  const minWidth = sideWidth ?? width / 4 + Padding.MEDIUM;
  const side = title && (left || right) ? [styles.side, { minWidth }] : null;

  return (
    <View testID={testID} aria-hidden={hidden} style={[styles.header, hidden && OUT_OF_SIGHT]}>
      <View style={[StyleSheet.absoluteFill, containerStyle, { backgroundColor }]}>
        <View style={[styles.bar, barStyles]}>
          <View style={[styles.left, side]}>{left || <EmptySide />}</View>
          <Middle>{titleElement(title, true)}</Middle>
          <View style={[styles.right, side]}>{right || <EmptySide />}</View>
        </View>
      </View>
      {withShadow && (
        <View style={styles.shadow}>
          <Image
            aria-hidden
            source={TOP_SHADOW}
            resizeMode="stretch"
            style={{ width, height: Padding.SMALL }}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...OVER_THE_TOP, height: NAVIGATION_BAR_HEIGHT },
  bar: { ...SLOTS_APART, flex: 1, marginTop: TOP_BAR_HEIGHT, paddingRight: Padding.SMALL },
  // Alone in the bar, Back may carry a long name. It gives way to what is at the right.
  left: { flexShrink: 1 },
  side: { flexGrow: 1, flexShrink: 0, flexBasis: 0 },
  right: { alignItems: 'flex-end' },
  shadow: { position: 'absolute', bottom: -Padding.SMALL, pointerEvents: 'none' },
});
