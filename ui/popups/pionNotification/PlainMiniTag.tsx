/*
 * Draws a small tag that can be pressed, with its title as both the visible text and the label of
 * the touchable.
 */
import { type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/components/touchables/Touchable';
import { MicroTagsStyles } from '@/ui/tokens';

type Props = {
  title: string;
  onPress?: () => void;
  /**
   * Both styles come after the shared ones, so what they set wins.
   */
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export const PlainMiniTag = ({ title, onPress, containerStyle, textStyle }: Props) => (
  <Touchable label={title} onPress={onPress} style={[MicroTagsStyles.container, containerStyle]}>
    <Text style={[MicroTagsStyles.tagTextDefault, textStyle]}>{title}</Text>
  </Touchable>
);
