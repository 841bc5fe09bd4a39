/*
 * Draws a round button of the toolbar's size with a glyph, a picture or both in it. The outer disc
 * clips the blur to a circle, and the touchable lies over the blur. Props not picked out by name,
 * such as label and onPress, go on to the touchable as they are.
 */
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ExpandedTouchable } from '@/ui/buttons/touchables/ExpandedTouchable';
import type { TouchableProps } from '@/ui/buttons/touchables/Touchable';
import { Blur } from '@/ui/components/Blur';
import { GlyphIcon, type GlyphName } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, TOOLBAR_BUTTON_SIZE } from '@/ui/tokens';

type Props = Pick<TouchableProps, 'disabled' | 'guarded' | 'testID'> & {
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  /**
   * Does not exclude imagePath: with both given, both are drawn, the glyph first.
   */
  iconName?: GlyphName;
  iconSize?: number;
  imagePath?: ImageSourcePropType;
  /**
   * The only size the picture is given here; one loaded from an address has none of its own and
   * needs it.
   */
  imageStyle?: StyleProp<ImageStyle>;
  /** On a disc of frosted glass. */
  withBlur?: boolean;
  /**
   * Reaches the outer disc only, so it can place the button but does not resize the touchable
   * inside.
   */
  style?: StyleProp<ViewStyle>;
};

/** A white button for over a camera's picture. */
export function BlurIcon({
  iconName,
  iconSize = 24,
  imagePath,
  imageStyle,
  withBlur = true,
  style,
  testID = 'BlurIcon',
  ...touch
}: Props) {
  return (
    <View style={[styles.disc, style]}>
      {withBlur && <Blur tint="light" strength={2} />}
      <ExpandedTouchable
        {...touch}
        testID={testID}
        touchContainerStyle={styles.touchArea}
        style={[styles.disc, withBlur && styles.shaded]}
      >
        {iconName && <GlyphIcon name={iconName} size={iconSize} color={Color.WHITE} />}
        {imagePath ? <Image aria-hidden source={imagePath} style={imageStyle} /> : null}
      </ExpandedTouchable>
    </View>
  );
}

/**
 * Half the side makes a circle. The disc and the touch area share it, so the focus ring follows
 * the same curve.
 */
const ROUND = { borderRadius: TOOLBAR_BUTTON_SIZE / 2 };

const styles = StyleSheet.create({
  disc: { ...ROUND, ...CENTRED, width: TOOLBAR_BUTTON_SIZE, height: TOOLBAR_BUTTON_SIZE, overflow: 'hidden' },
  // The disc would cut off a browser's focus ring.
  touchArea: { ...ROUND, outlineOffset: -2 },
  shaded: { backgroundColor: Color.BLACK_20 },
});
