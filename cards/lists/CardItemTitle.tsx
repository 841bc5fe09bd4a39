import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

type Props = {
  title: string;
  /** It stands in for a title that is missing. */
  isPlaceholder?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  /** In place of `titleStyle` on a placeholder. */
  placeholderStyle?: StyleProp<TextStyle>;
};

/** The line under the picture of a folder or an item. */
export const CardItemTitle = memo(function CardItemTitle({
  title,
  isPlaceholder = false,
  titleStyle,
  placeholderStyle,
}: Props) {
  return (
    <Text
      numberOfLines={1}
      ellipsizeMode="tail"
      allowFontScaling={false}
      testID={`CardItemTitle#${title}`}
      style={[styles.title, isPlaceholder ? [styles.dimmed, placeholderStyle] : titleStyle]}
    >
      {title}
    </Text>
  );
});

const styles = StyleSheet.create({
  title: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.BLACK(100), paddingLeft: Padding.MINIMAL },
  dimmed: { opacity: 0.5 },
});
