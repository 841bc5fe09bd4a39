/*
 * Draws a section's closing text, a component of the caller's below it, or both. An empty title
 * counts as none.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

type Props = {
  title?: string | null;
  titleStyle?: StyleProp<TextStyle>;
  align?: TextStyle['textAlign'];
  footerComponent?: ReactNode;
};

/** The small print below a section. */
export function TableFooter({ title, titleStyle, align = 'left', footerComponent }: Props) {
  if (!title && !footerComponent) return null;
  // `titleStyle` comes last in the text's styles, so a `textAlign` in it wins over `align`.
  return (
    <View>
      {title ? <Text style={[styles.title, { textAlign: align }, titleStyle]}>{title}</Text> : null}
      {footerComponent}
    </View>
  );
}

const styles = StyleSheet.create({
  title: {
    ...FontStyle.TEXT_SMALL,
    color: Color.BLACK(60),
    marginHorizontal: 2 * Padding.SMALL,
    marginTop: Padding.SMALL,
  },
});
