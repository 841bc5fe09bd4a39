/*
 * Draws a title in the large style that the editable field shares. Here the case is kept by
 * default, and the text may wrap over several lines.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { LARGE_TITLE } from './parts/largeTitle';
import { applyTitleCase, TitleFrame, type TitleProps } from './parts/TitleFrame';

type Props = TitleProps & {
  subtitle?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Upper case, unless it is "regular". */
  titleCase?: string;
  /**
   * Leaves out the growing and shrinking, so the title takes its own size in a row.
   */
  noFlex?: boolean;
  longPressDelay?: number;
};

/** The large title of a folder, on every platform. */
export function TitleIOS({
  title,
  titleStyle,
  titleCase = 'regular',
  noFlex,
  testID = 'Title',
  ...frame
}: Props) {
  return (
    <TitleFrame {...frame} testID={testID} style={!noFlex && styles.filling}>
      <Text allowFontScaling={false} style={[LARGE_TITLE, titleStyle]}>
        {applyTitleCase(title, titleCase)}
      </Text>
    </TitleFrame>
  );
}

const styles = StyleSheet.create({ filling: { flexGrow: 1, flexShrink: 1, outlineOffset: -3 } });
