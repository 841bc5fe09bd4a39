import { type StyleProp, Text, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CHIP_REACH, MicroTagsStyles, Padding } from '@/ui/tokens';

export const MINITAG_HEIGHT = 2 * Padding.SMALL;

type Props = Pick<ViewProps, 'onLayout' | 'testID'> & {
  title: string;
  /** Without it the chip is only a label, and a tap goes to what lies below. */
  onPress?: () => void;
  theme?: 'default' | 'dark';
  /** Of the area around the chip. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

const THEMES = {
  default: { ground: MicroTagsStyles.containerDefault, text: MicroTagsStyles.tagTextDefault },
  dark: { ground: MicroTagsStyles.containerDark, text: MicroTagsStyles.tagTextDark },
};

/** The small chip of a tag, or any short label in its style. */
export function MiniTag({
  title,
  onPress,
  theme = 'default',
  onLayout,
  style,
  containerStyle,
  textStyle,
  testID = 'MiniTags.CardMiniTag',
}: Props) {
  const { ground, text } = THEMES[theme];
  const chip = (
    <View onLayout={onLayout} style={[MicroTagsStyles.container, ground, containerStyle]}>
      <Text numberOfLines={1} allowFontScaling={false} style={[text, textStyle]}>
        {title}
      </Text>
    </View>
  );

  return onPress ? (
    <Touchable guarded {...CHIP_REACH} label={title} testID={testID} onPress={onPress} style={style}>
      {chip}
    </Touchable>
  ) : (
    <View testID={testID} style={style}>
      {chip}
    </View>
  );
}
