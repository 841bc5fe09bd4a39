import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, FontStyle, Padding, WORDS_OVER_PICTURE } from '@/ui/tokens';

export type TitleSelectorLook = {
  title: string;
  /** Of the triangle. */
  color?: string;
  /** For a place over a photo: the title is white, and it and the triangle cast a shadow. */
  showShadow?: boolean;
  triangleSize?: number;
  /** A plain title, without the triangle. */
  disabled?: boolean;
  textStyle?: StyleProp<TextStyle>;
  triangleStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

type Props = TitleSelectorLook & {
  /** What a screen reader says, where the title does not tell. */
  label?: string;
  onPress?: () => void;
  onLongPress?: () => void;
  testID?: string;
};

/** A large title with a triangle, which says that something else can be chosen. */
export function TitleSelectorButton({
  title,
  label,
  color = Color.WHITE,
  showShadow = true,
  triangleSize = 18,
  disabled = false,
  textStyle,
  triangleStyle,
  containerStyle,
  onPress,
  onLongPress,
  testID = 'Button',
}: Props) {
  const handlePress = () => {
    onPress?.();
    HapticFeedback.trigger('impactHeavy');
  };

  return (
    <Touchable
      label={label ?? title}
      testID={testID}
      disabled={disabled}
      onPress={handlePress}
      onLongPress={onLongPress}
      style={styles.touchable}
    >
      <View style={[styles.row, containerStyle]}>
        {title ? (
          <Text
            role="heading"
            testID={`common.SelectorButton.Title#${title}`}
            numberOfLines={1}
            allowFontScaling={false}
            style={[styles.title, showShadow && [styles.white, styles.shadow], textStyle]}
          >
            {title}
          </Text>
        ) : null}
        {!disabled && (
          <GlyphIcon
            name="triangleBottom"
            size={triangleSize}
            color={color}
            style={[styles.triangle, showShadow && styles.shadow, triangleStyle]}
          />
        )}
      </View>
    </Touchable>
  );
}

const ROOM = WORDS_OVER_PICTURE.textShadowRadius;

const styles = StyleSheet.create({
  touchable: { flexShrink: 1 },
  // The button around it takes the presses: the room for the title's shadow lies over what stands above.
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginRight: 2 * Padding.MEDIUM,
    pointerEvents: 'none',
  },
  title: { ...FontStyle.TITLE_HUGE, color: Color.BLACK_100, flexShrink: 1, marginBottom: Padding.SMALL },
  // A text of one line cuts its shadow off at its edges, so these lie further out.
  white: {
    color: Color.WHITE,
    maxWidth: '200%',
    padding: ROOM,
    margin: -ROOM,
    marginBottom: Padding.SMALL - ROOM,
  },
  shadow: WORDS_OVER_PICTURE,
  triangle: { marginLeft: Padding.SMALL },
});
