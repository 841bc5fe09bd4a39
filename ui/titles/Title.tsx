/*
 * Draws a title, cased by `applyTitleCase`, on one line of fixed width. The subtitle and the press
 * handlers pass through `frame` to `TitleFrame`.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Typography } from '@/ui/tokens';
import { applyTitleCase, TitleFrame, type TitleProps } from './parts/TitleFrame';
import { titleWidth } from './titleWidth';

type Props = TitleProps & {
  subtitle?: string;
  unified?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  /** Upper case, unless it is "regular". */
  titleCase?: string;
};

/** One centred line in the middle of a bar. */
export function Title({ title, unified, titleStyle, titleCase, testID = 'Title', ...frame }: Props) {
  // With no `titleCase`, "Kitchen" is shown as "KITCHEN". A missing title gives an empty line, not
  // an error.
  return (
    <TitleFrame {...frame} testID={testID} style={{ width: titleWidth(unified) }}>
      <Text numberOfLines={1} style={[styles.title, titleStyle]}>
        {applyTitleCase(title, titleCase)}
      </Text>
    </TitleFrame>
  );
}

const styles = StyleSheet.create({
  title: { ...Typography.TITLE, textAlign: 'center' },
});
