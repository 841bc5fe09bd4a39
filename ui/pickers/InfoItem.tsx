/*
 * Draws one picker line as a button with a picture and a text, and beside it an optional part on
 * the right. The picture may be a drawn icon, an image or neither, and both kinds take their size
 * from one default that the caller can override. The divider style goes on the text and the right
 * part, but not on the picture.
 */
import type { ComponentType, ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { RING_INSIDE } from '@/platform/input/focus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import type { DrawingProps } from '@/ui/icons/drawings/Drawing';
import { ROW_LINE, ROW_MINHEIGHT } from '@/ui/tokens';
import { lineStyles, ONE_UNSCALED_LINE } from './parts/lineStyles';

export const HOME_ITEM_HEIGHT = ROW_MINHEIGHT;
const ICON = { width: 32, height: 32 };

export type InfoItemProps = {
  text: string;
  onPress?: () => void;
  icon?: ComponentType<DrawingProps>;
  image?: ImageSourcePropType;
  /** A drawing takes only its width and height. */
  iconStyle?: ImageStyle & Pick<DrawingProps, 'width' | 'height'>;
  hasDivider?: boolean;
  /**
   * A falsy node such as null, 0 or an empty string leaves out the whole right part, its divider
   * included.
   */
  right?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One line of a bottom picker. */
export function InfoItem({
  text,
  onPress,
  icon: Icon,
  image,
  iconStyle,
  hasDivider = true,
  right,
  containerStyle,
  testID = 'InfoItem',
}: InfoItemProps) {
  // iconStyle is spread last, so { width: 20 } gives a drawing of 20 by 32. A key that is present
  // with the value undefined also replaces its default.
  const { width, height } = { ...ICON, ...iconStyle };
  return (
    <View style={[styles.item, containerStyle]}>
      <Touchable
        {...RING_INSIDE}
        label={text}
        testID={testID}
        onPress={onPress}
        style={[lineStyles.line, styles.touchable]}
      >
        <View style={lineStyles.picture}>
          {Icon && <Icon width={width} height={height} />}
          {image ? <Image source={image} style={[ICON, iconStyle]} /> : null}
        </View>
        <View style={[lineStyles.textBlock, hasDivider && ROW_LINE]}>
          <Text {...ONE_UNSCALED_LINE} style={lineStyles.text}>
            {text}
          </Text>
        </View>
      </Touchable>
      {/* Beside the line's button, not in it: what stands here may be a button of its own. */}
      {right ? <View style={[styles.right, hasDivider && ROW_LINE]}>{right}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row' },
  touchable: { flex: 1 },
  right: { justifyContent: 'center' },
});
