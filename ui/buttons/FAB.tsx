/*
 * Places a round image button by measuring from the left edge of the frame, with an optional text
 * to its left. One flag picks between two sets of image, size, margin and spoken name, and the
 * rest of the layout is worked out from that set. The touch area keeps one height in both modes,
 * so the smaller image is centred in it.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AppButtons } from '@/ui/icons/registry';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, circle, FontStyle, Padding, shadow } from '@/ui/tokens';
import { Touchable } from './touchables/Touchable';

export const FAB_SIZE = 7 * Padding.SMALL;
const DONE_IMAGE_SIZE = 40;

const ADD = { image: AppButtons.ADD.big.blue, size: FAB_SIZE, fromRight: 20, name: 'tabbar.add' } as const;
/**
 * In a frame 390 wide this lands at 390 - 40 - 12 = 338 from the left.
 */
const DONE = {
  image: AppButtons.DONE.medium.blue,
  size: DONE_IMAGE_SIZE,
  fromRight: 12,
  name: 'header.done',
} as const;

type Props = {
  onPress: () => void;
  showFABText?: boolean;
  /**
   * Serves as the spoken label even while `showFABText` is false; when empty or absent, the
   * translated name is spoken.
   */
  fabText?: string;
  doneMode?: boolean;
  /** Keeps its place in the layout and is only moved from there; otherwise it floats in its container. */
  enableInnerContainer?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The add button at the bottom right, or the done button in its place. */
export function FAB({
  onPress,
  showFABText = false,
  fabText,
  doneMode = false,
  enableInnerContainer = true,
  style,
  testID = 'FAB',
}: Props) {
  const { image, size, fromRight, name } = doneMode ? DONE : ADD;
  const { width: frameWidth } = useFrame();
  const disc = circle(size);

  // With the add button, the text's width leaves the same margin of 20 at the left of the frame as
  // the disc has at the right. `style` comes last and can override the computed place.
  return (
    <Touchable
      label={fabText || t(name)}
      testID={testID}
      onPress={onPress}
      style={[
        styles.area,
        { width: size, left: frameWidth - size - fromRight },
        !enableInnerContainer && styles.floating,
        style,
      ]}
    >
      {showFABText && (
        <View style={[styles.leftOfImage, { right: size, width: frameWidth - FAB_SIZE - 2 * ADD.fromRight }]}>
          <Text numberOfLines={1} style={styles.text}>
            {fabText}
          </Text>
        </View>
      )}
      <View style={[styles.disc, disc]}>
        <Image source={image} style={disc} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: {
    height: FAB_SIZE,
    borderRadius: FAB_SIZE / 2,
    bottom: 3 * Padding.SMALL,
    justifyContent: 'center',
    zIndex: 105,
  },
  floating: { position: 'absolute' },
  // Android draws a shadow only for what has a ground.
  disc: {
    ...shadow(4, 0.3, 8, 8),
    backgroundColor: Color.BUTTON_BLUE_TEXT_COLOR,
  },
  leftOfImage: {
    position: 'absolute',
    alignItems: 'flex-end',
    pointerEvents: 'box-none',
  },
  text: { ...FontStyle.TITLE_SMALL, color: Color.DEFAULT_BUTTON_TEXT_COLOR, paddingRight: 2 * Padding.SMALL },
});
